/*
 * Runs the page on which heroes are traded for others. The rows of the trade table are kept by
 * number, the server's messages fill in how often each can still be made, and drawing the page
 * joins both with the numbers that the activity's first sub-row lists. CardConvertBag is a shared
 * object beside the page: it is reset on each answer of the server and asked again before the list
 * is filled.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readInts, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroTrade } from "#client/gamePlay/rules/exchanges";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { huodongzi15UI } from "#ui/huodongzi15UI";
import { by } from "../../bags/itemOrders";
import { hearing } from "../../ManagerBase";
import type { ColorfulLab } from "../../Others/runtime/ColorfulLab";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { showCountdown } from "../details";
import { CardConvertBag } from "./CardConvertBag";
import type { Trade } from "./CardConvertManBox";
import { CardConvertTpl } from "./CardConvertTpl";

const RULES = 1149;

/** The player gives heroes whom he doesn't need for others. */
export class CardConvertManager extends ActivityImpl<huodongzi15UI> {
  protected override readonly rules = RULES;
  /** The trades by their numbers, in the order of the table. */
  private _convert = new Map<number, HeroTrade>();
  /** How often each can still be made. */
  private readonly _convertNum = new Map<number, number>();

  constructor(...place: TabPlace) {
    super(huodongzi15UI, "", "", false, place);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.RET_CARDCONVERT]: ({ errcode }) => this.updataInfo(errcode),
    [ActivityCmd.MSG_CARDCONVERT]: ({ infos }) => this.infoConvertNum(infos),
  });

  override initManager(): void {
    super.initManager();
    this.registerTplParser("mydb_yingxiongzhihuan_tbl", CardConvertTpl);
  }

  protected override initTpl(): void {
    const rows = QueryTools.getTplList("mydb_yingxiongzhihuan_tbl") ?? [];
    // The map keeps the order of the rows, and renderItem relies on that when it takes the first
    // one. Should two rows share an index, the later row replaces the earlier but stays at its
    // place.
    this._convert = new Map(rows.map(row => [row.index, row]));
  }

  tradeOf(type: number): HeroTrade | undefined {
    return this._convert.get(type);
  }

  // ---- what the server tells

  private updataInfo(errcode: number): void {
    SendMsgTools.msgByOper(ActivityCmd.RET_CARDCONVERT, errcode);
    // Happens whatever errcode says and also while the page is closed; only the drawing depends on
    // isOpen.
    CardConvertBag.getMe().setConvertObj();
    if (this.isOpen) this.renderPanel();
  }

  private infoConvertNum(infos: readonly netData.stBaseItemInfo[]): void {
    // Overwrites just the trades named in the message, so the others keep the count they had.
    for (const { itemid, itemcount } of infos) this._convertNum.set(itemid, itemcount);
    this.renderAgain();
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listCusGoods, this._ui.imgTipDown);
  }

  protected override renderPanel(): void {
    this.renderItem();
    // A number without a row in the table is dropped, yet index still counts its place: "3|9|5"
    // without a row 9 gives the indexes 0 and 2. A trade of which no count has arrived is shown
    // with 0.
    const trades = readInts(this._subTpls[0]?.desc, "|").flatMap((type, index): Trade[] => {
      const tpl = this._convert.get(type);
      return tpl ? [{ tpl, convertNum: this._convertNum.get(type) ?? 0, mainId: this._subid, index }] : [];
    });
    CardConvertBag.getMe().getVals();
    // The first key is 0 while a trade can be made and 1 once it can't, the second is its place in
    // the sub-row. Counts of 0, 2 and 1 give [1,0], [0,1] and [0,2], so that the used-up first
    // trade moves to the end.
    this._ui.listCusGoods.array = trades.sort(by(({ convertNum, index }) => [Number(!convertNum), index]));
  }

  protected override recount(): void {
    this.renderItem();
  }

  private renderItem(): void {
    const { imgIcon, labCnt } = this._ui;
    const [first] = this._convert.values();
    // The first cost of the first trade stands for the whole page. With an empty table, or a row
    // without costs, the icon and the count stay as they are.
    const [material] = readPairs(first?.spendItem);
    if (!material) return;
    imgIcon.resID = `${QueryTools.findTpl(material.type, "mydb_item_base_tbl_utf8")?.icon}.png`;
    labCnt.text = world.data.bag.getItemCountByBaseId(material.type);
  }

  /** Shows what was chosen meanwhile. */
  updataPanel(): void {
    // Redraws the cells over the same array, so the trades are neither built nor sorted again.
    if (this.isOpen) this._ui.listCusGoods.refresh();
  }

  // ---- the time that is left

  protected override get timeLabel(): ColorfulLab {
    return this._ui.labCusCD;
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  protected override showLeft(label: ColorfulLab, left: number): void {
    showCountdown(label, left);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnItemOutput) SysRef.cardCovertGift.showPanel(this._subTpls);
  }
}
