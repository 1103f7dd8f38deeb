/*
 * Runs the window in which a player climbs floors and opens a bag on them, by keeping the last
 * state the server sent and drawing it. A tap notes the wanted place and sends a request; the
 * floors change when the state message arrives, and a list that is longer by one entry counts as
 * the answer to the tap. The points and the recharged sum come from that same state, and the cells
 * of the server-wide rewards read them through getters. The first line of the activity picks the
 * floor set, so what is drawn from the tables needs that line to exist.
 */
import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { LuckyFloor } from "#client/gamePlay/rules/luckyBags";
import type { ClickEvent } from "#engine/ClickEvent";
import { emDezhouRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { fudaiUI } from "#ui/fudaiUI";
import { ActFrameManager } from "../../activity/ActFrameManager";
import { ActivityCmd } from "../../activity/cmd/ActivityCmd";
import { linesOf, timeLeft } from "../../activity/details";
import { AfkShopManager } from "../../activity/newSer/afkAct/AfkShopManager";
import { found } from "../../found";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { RDType } from "../../Others/RDType";
import { CoinIcon } from "../../shop/CoinIcon";
import { CoinType } from "../../shop/CoinType";
import type { Floor } from "./floors";
import type { ShownFloor } from "./LuckyWelfareBagBox";
import { LuckyWelfareBagCmd } from "./LuckyWelfareBagCmd";
import { LuckyWelfareBagLog } from "./LuckyWelfareBagLog";
import { LuckyWelfareBagRwd } from "./LuckyWelfareBagRwd";
import { LuckyWelfareBagSvrPoint } from "./LuckyWelfareBagSvrPoint";
import { LuckyWelfareBagTpl } from "./LuckyWelfareBagTpl";

const FAMILY = 17;
/** The kinds of its activities: the bags, the shop, and the rewards for all. */
const BAGS = 1;
const SHOP = 94;
const SHARED = 98;

const RULES = 1060;

/** Bags on floors: the player opens one on each, and takes what one of them held. */
export class LuckyWelfareBagManager extends ActFrameManager<fudaiUI> {
  /**
   * A state message replaces it whole, while a points message is merged into it. The empty lists
   * and zeros let the getters work before the first message.
   */
  private _state: netData.stSyncDezhouData = { datas: [], logs: [], nYb: 0, nVal: 0 };
  /** The bag that he has asked for, until the server has told of it: it doesn't know for which floor a tap was meant. */
  private _asked = 0;

  constructor() {
    super(fudaiUI, "fudai", "huodong.json");
  }

  override get MainID(): readonly number[] {
    return [FAMILY];
  }
  override get ButtonID(): number {
    return BtnID.LUCKY_WELFARE_BAG;
  }
  override get RdType(): number {
    return RDType.LUCKY_WELFARE_BAG;
  }

  override initManager(): void {
    this.registerTplParser("mydb_dezhou_tbl", LuckyWelfareBagTpl);
    this.makeTabs({ [SHOP]: AfkShopManager, [SHARED]: LuckyWelfareBagSvrPoint });
    SendMsgTools.addOperMsgHandler(LuckyWelfareBagCmd.REQ_DEZHOU_PRIZE, (_, code) => {
      // of a bag that was opened the server still tells
      if (code !== emDezhouRet.EC_OPENED) this._asked = 0;
    });
  }

  // ---- notices

  protected override readonly hears = hearing({
    [SERVER_READY]: () => {
      // what was asked before the line dropped is never answered
      this._asked = 0;
    },
    [LuckyWelfareBagCmd.RET_DEZHOU_DATA]: state => this.learn(state),
    // Object.assign overwrites only the fields the message has, so the opened floors and the log
    // survive a message without them.
    [LuckyWelfareBagCmd.RET_DEZHO_SVRPOINT]: points => {
      Object.assign(this._state, points);
      this.showPoints();
    },
    [ActivityCmd.UPDATE_SUB_ACT]: info => {
      if (this.isOpen && !info.thecode && info.subid === this.getSubID(FAMILY, BAGS)) this.Time = timeLeft(info);
    },
  });

  /**
   * The lengths must be compared before the old state is overwritten. With 2 floors known, a
   * message with 3 is a climb, and it is the player's own if a bag was asked for; only then does
   * the list glide and show a fresh bag. A list of equal length, or one reset to empty, is no
   * climb and leaves the request pending. The state is stored even while the window is closed.
   */
  private learn(state: netData.stSyncDezhouData): void {
    const climbs = state.datas.length === this._state.datas.length + 1;
    this._state = state;
    const isOwn = climbs && this._asked > 0;
    if (climbs) this._asked = 0;
    if (!this.isOpen) return;
    this.showFloors(isOwn);
    this.showPoints();
  }

  /** What the whole server has gathered. */
  getSvrPoint(): number {
    return this._state.nVal;
  }

  /** The yuan that the player has paid while it runs. */
  getYB(): number {
    return this._state.nYb;
  }

  /**
   * The mark is repeated inside the window, but it can be sent before the screen has been built.
   */
  protected override sendTip(on: boolean): void {
    super.sendTip(on);
    if (this._ui) this._ui.imgTip.visible = on;
  }

  // ---- the floors

  /** The only line of the event names the set of floors, the currency, and the packs. */
  private get line(): ActivityLine | undefined {
    // Undefined while there are no lines; floors then gives an empty list and the line-bound
    // buttons do nothing.
    return linesOf(this.getSubID(FAMILY, BAGS))[0];
  }

  /**
   * Looks the rows up anew on each read, by the type that the line names in param3.
   */
  private get floors(): LuckyFloor[] {
    return this.line ? TplTable.getTbl("mydb_dezhou_tbl").getTplUnits({ type: this.line.param3 }) : [];
  }

  override initPanel(): void {
    const { listItems, imgArrow } = this._ui;
    UITools.bindListScrollTip(listItems, imgArrow);
  }

  /**
   * Opening the window drops a pending request, so one that was never answered can't keep openBag
   * blocked. An answer that comes after this is still drawn, but without the glide.
   */
  override afterOpen(): void {
    super.afterOpen();
    this._asked = 0;
  }

  /**
   * Draws at once from what is known, while the request sent here brings back the remaining time
   * through UPDATE_SUB_ACT. Without floors there is nothing to draw.
   */
  protected override onSubActChange(): void {
    if (!this.isOpen || !this.floors.length) return;
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: FAMILY, subid: this.getSubID(FAMILY, BAGS) });
    this.updateSubActTip(FAMILY, SHARED, this.getSubTip(FAMILY, SHARED) > 0);
    this.showFloors(false);
    this.showPoints();
    this.showHeld();
  }

  /** @param isNew the last floor was opened just now */
  private showFloors(isNew: boolean): void {
    const { datas } = this._state;
    const opened = datas.length;
    const { listItems } = this._ui;
    // Floor n has its data at index n - 1, and floors not yet opened get undefined. After a climb
    // to 3 opened floors, index 2 alone carries the number of its bag in fresh; the others carry
    // 0.
    listItems.array = this.floors.map((tpl, index): ShownFloor => {
      const floor: Floor = { tpl, floor: index + 1, opened, data: datas[index] };
      return { ...floor, fresh: isNew && index === opened - 1 ? datas[index].nIndex : 0 };
    });
    // Aims at the last opened floor, but stops three rows before the end. With 10 floors and 9
    // opened, min(8, 7) gives row 7; with none opened, -1 is raised to 0.
    const row = Math.max(0, Math.min(opened - 1, listItems.array.length - 3));
    if (isNew) listItems.tweenTo(row, 1000);
    else listItems.scrollTo(row);
  }

  /** Opens a bag of the next floor. */
  openBag(nPos: number): void {
    // One request at a time: further taps are ignored until the mark is cleared.
    if (this._asked) return;
    this._asked = nPos;
    this.sendRpcNotice(LuckyWelfareBagCmd.REQ_DEZHOU_CHOOSE, { nPos });
  }

  // ---- what he has

  private showPoints(): void {
    // A points message calls this without asking whether the window is open, so the screen may not
    // exist yet.
    if (!this._ui) return;
    this._ui.labPoint.text = this.getSvrPoint();
    this._ui.labRecharge.text = `${this.getYB()}元`;
  }

  /**
   * The cost item of the first floor stands for all of them. It needs a non-empty list, which
   * showHeld checks beforehand.
   */
  private get card() {
    return ItemTool.splitAsItem(this.floors[0].costItem);
  }

  protected override recount(): void {
    this.showHeld();
  }

  private showHeld(): void {
    if (!this.floors.length) return;
    const { imgIcon, htmlCost, imgItemIcon, labNum, imgIconPoint } = this._ui;
    const { dwBaseId: card } = this.card;
    // The line exists here, because floors can only be non-empty when it does. Its desc holds the
    // number of the currency as text.
    const coin = Number(this.line!.desc);
    CoinIcon.of(imgIcon).itemID = card;
    htmlCost.text = world.data.bag.getItemCountByBaseId(card);
    CoinIcon.of(imgItemIcon).coinType = coin;
    labNum.text = StrTools.getCurrencyStr(CoinType.getCoinNum(coin));
    CoinIcon.of(imgIconPoint).itemID = ItemTool.splitAsItem(this.floors[0].svrPointItem).dwBaseId;
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnTips, boxCost, btnLookRwd, btnLookLog, btnShop, btnSvrPoint, btnAddItem } = this._ui;
    if (target === btnTips) IntroPanel.getMe().showIntro(RULES);
    if (target === btnLookLog) LuckyWelfareBagLog.getMe().open(this._state.logs);
    if (target === btnShop) this.panelOf(FAMILY, SHOP)?.openMe();
    if (target === btnSvrPoint) this.panelOf(FAMILY, SHARED)?.openMe();
    // The buttons above work without the event's line; those below read the line or the floors
    // found through it.
    if (!this.line) return;
    if (target === btnLookRwd) LuckyWelfareBagRwd.getMe().open(this.floors);
    if (target === boxCost) found("ItemTips")?.getIns().openId(this.card.dwBaseId);
    // A bgRes of "12|15" becomes the list [12, 15].
    if (target === btnAddItem) SysRef.activityMan.openRMBPanel(this.line.bgRes.split("|").map(Number), "福卡礼包");
  }
}

// The cells of the server-wide rewards reach the manager through SysRef by this name.
provideManager("luckyWelfareBagManager", LuckyWelfareBagManager);
