/*
 * Keeps one entry for each row of the skin table, merges the server's reports into them and draws
 * the selected one for the relic given to open4Use. The first report also starts a loop that
 * notices when a timed skin runs out; reports and expiries alike redraw the screen and tell the
 * other pages. Activating and wearing only send requests, and the entries change with the report
 * that follows.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { hasAllTasks, type RelicRow, type RelicSkin } from "#client/gamePlay/rules/relics";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { emGodWeaponFeatureRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { shenqipifuUI } from "#ui/shenqipifuUI";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown, stopCountDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { GameAction } from "../Others/GameAction";
import { RelicFashionActPanel } from "./RelicFashionActPanel";
import { RelicFashionCmd } from "./RelicFashionCmd";
import { tellPages } from "./RelicManager";
import { claimedBy } from "./RelicTaskBox";
import { findRelic } from "./relicRows";
import { RelicFashionTpl } from "./tpl/RelicFashionTpl";

/** A skin, and how it stands. */
interface SkinEntry {
  readonly tpl: RelicSkin;
  /** What the server has said last; nothing for one that the player has never touched. */
  ins?: netData.stGodWeaponFeature;
  /** Whether the skin was active when somebody last looked. */
  av: boolean;
}

/** Milliseconds between two looks at the clock. */
const WATCH = 480;
const TIME_LEFT = "到期时间：[day]天[hh]小时[mm]分";
const text = { size: 26, color: "#87655e" };
const colors = { enough: "#15d334", short: "#fa5050" };

/** The skins of relics: what activates them, and which relic wears each. */
export class RelicFashionManager extends ManagerBase<shenqipifuUI> {
  protected override readonly keepsOthers = true;
  /**
   * In the order of the table. `_selected` is a place in this list, not the id of a skin.
   */
  private _skins: readonly SkinEntry[] = [];
  /** The skin that is shown, and the relic for which the screen was opened. */
  private _selected = 0;
  private _relicTpl?: RelicRow;
  private _effect?: ReturnType<typeof ResGetTools.playSkEffect>;
  private _effectId = "";

  constructor() {
    super(shenqipifuUI, "shenqipifu", "shenqi.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.initTpl(),
    [RelicFashionCmd.UPDATE_INFO]: ({ infos }) => this.read(infos),
  });

  override initManager(): void {
    this.registerTplParser("mydb_shenqipifu_tbl", RelicFashionTpl);
    // The answer names the skin in nParam1. Only a successful activation opens the tip; other
    // codes pass without one here.
    SendMsgTools.addOperMsgHandler(RelicFashionCmd.RET_OPER, (_, code, result) => {
      const tpl = QueryTools.findTpl(result?.nParam1 ?? 0, "mydb_shenqipifu_tbl");
      if (code === emGodWeaponFeatureRet.EC_ACTIVATE_SUCC && tpl) RelicFashionActPanel.getMe().showActived(tpl);
    });
  }

  // ---- states

  private initTpl(): void {
    this._skins = (QueryTools.getTplList("mydb_shenqipifu_tbl") ?? []).map(tpl => ({ tpl, av: false }));
  }

  private read(states: readonly netData.stGodWeaponFeature[]): void {
    // Covers a report that comes before the entries have been built, which would otherwise find
    // nothing to update.
    if (!this._skins.length) this.initTpl();
    // only those that have changed may be told
    for (const skin of this._skins) {
      // A new state replaces the old one as a whole, and a skin that isn't mentioned keeps what it
      // had. After a report on skin 2 alone, skin 1 is as before.
      skin.ins = states.find(({ nId }) => nId === skin.tpl.id) ?? skin.ins;
      // Brought up to date here, so that the next checkAv doesn't take this report for a change
      // and tell the pages again.
      skin.av = this.isActive(skin);
    }
    // One loop serves all skins; later reports find it running and leave it alone.
    if (!timer.has(this, this.checkAv)) timer.loop(WATCH, this, this.checkAv);
    this.renderPanel();
    tellPages(-1);
  }

  /**
   * A skin without a state is never active. One that tasks bring needs all of them claimed; one
   * that an item brings lasts for good if avT is 0, and otherwise until dwTimesec. With an end of
   * 1010 it is active at 1009 and no longer at 1010.
   */
  isActive({ tpl, ins }: Pick<SkinEntry, "tpl" | "ins">): boolean {
    if (!ins) return false;
    if (!tpl.actByItem) return hasAllTasks(ins.nTask, tpl.reqTask.length);
    return !tpl.avT || world.data.srvSysSec < ins.dwTimesec;
  }

  /** Timed ones end while the player is there. */
  private checkAv(): void {
    const changed = this._skins.filter(skin => skin.av !== this.isActive(skin));
    // Only entries whose flag disagrees with the clock are in the list, so flipping it makes it
    // right. Left as it was, the same expiry would be told again every 480 ms.
    for (const skin of changed) skin.av = !skin.av;
    if (!changed.length) return;
    this.renderPanel();
    tellPages(-1);
  }

  // ---- the screen

  open4Use(relic: RelicRow): void {
    // Set before opening, because rendering compares it with the relic that wears the skin.
    this._relicTpl = relic;
    this.openMe();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.RELIC_FASHION);
  }

  override initPanel(): void {
    this._ui.labDesc.align = "center";
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  protected override recount(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    const skin = this._skins[this._selected];
    // Reports and the loop call this while the screen is closed too, and the list may still be
    // empty.
    if (!this.isOpen || !skin) return;
    const { imgName, labDesc, boxModel, boxActived, boxItemAct, boxTaskAct } = this._ui;
    const { tpl } = skin;
    this._ui.subject = tpl.id;
    const isActive = this.isActive(skin);
    imgName.skin = getFullResUrl("uiAtlasClip", "shenqi", tpl.nameRes);
    labDesc.html = StrTools.formatHTML(tpl.attrDesc, text.color, text.size);
    this.showEffect(tpl.eff);
    boxModel.gray = !isActive;
    boxActived.visible = isActive;
    // Just one of the three boxes shows: the active one, or the way to activate the skin, by item
    // or by tasks.
    boxItemAct.visible = !isActive && tpl.actByItem !== 0;
    boxTaskAct.visible = !isActive && tpl.actByItem === 0;
    if (isActive) this.renderActive(skin);
    else {
      // The skin shown before may have been a timed one, whose countdown would go on running in
      // the label.
      stopCountDown(this._ui.labRestT);
      if (tpl.actByItem) this.renderReqItem(tpl);
      else this.renderTasks(skin);
    }
  }

  private showEffect(id: string): void {
    // The panel is redrawn with each report; without this check the same effect would start afresh
    // each time.
    if (id === this._effectId) return;
    this._effectId = id;
    this._effect?.dispose();
    this._effect = ResGetTools.playSkEffect(this._ui.boxModel, id, "texiao", true);
  }

  /**
   * Called for active skins only, and isActive is false without a state, which is why `ins` can be
   * taken as present.
   */
  private renderActive({ tpl, ins }: SkinEntry): void {
    const { btnUse, labUsedTip, labRestT } = this._ui;
    // A dwGwId of 0 means that no relic wears the skin. If relic 2 wears it and the screen was
    // opened for relic 1, the button stays on offer.
    const isWorn = ins!.dwGwId !== 0 && ins!.dwGwId === this._relicTpl?.id;
    btnUse.visible = !isWorn;
    labUsedTip.visible = isWorn;
    labUsedTip.text = `已幻化：${findRelic(ins!.dwGwId)?.name ?? ""}`;
    // The redraw at the end asks isActive again, so an expired skin changes over to the box that
    // tells how to get it.
    if (tpl.avT) countDown(labRestT, ins!.dwTimesec, TIME_LEFT, () => this.renderPanel());
    else {
      stopCountDown(labRestT);
      labRestT.text = "永久";
    }
  }

  private renderReqItem({ reqItem: [item, count], getItemDesc }: RelicSkin): void {
    const { imgReqItem, labReqItemNum, labReqDesc, btnItemOper } = this._ui;
    const held = world.data.bag.getItemCountByBaseId(item);
    UITools.fillIcon2Ctn(item, imgReqItem);
    labReqDesc.text = getItemDesc;
    labReqItemNum.text = `${held}/${count}`;
    labReqItemNum.color = held >= count ? colors.enough : colors.short;
    // Uses the same comparison as useItem, so that the label matches what the click does.
    btnItemOper.label = held >= count ? "激活" : "前往获取";
  }

  private renderTasks({ tpl, ins }: SkinEntry): void {
    const { listTask, progTask, labTaskNum } = this._ui;
    // fashionID and taskIndex travel with each task, as RelicFashionTaskCell sends them back when
    // it is claimed.
    listTask.array = claimedBy(ins?.nTask ?? 0, tpl.reqTask).map((task, taskIndex) => ({
      ...task,
      fashionID: tpl.id,
      taskIndex,
    }));
    const all = tpl.reqTask.length;
    // Bit n of nTask stands for the task at place n. With four tasks and nTask 5, places 0 and 2
    // are claimed, which gives a progress of 0.5 and "2/4".
    const claimed = tpl.reqTask.filter((_, place) => (ins?.nTask ?? 0) & (1 << place)).length;
    progTask.value = claimed / all;
    labTaskNum.text = `${claimed}/${all}`;
  }

  // ---- clicks

  private turn(by: number): void {
    const count = this._skins.length;
    // Adding count keeps the remainder from going negative: of three skins, one step back from 0
    // gives (0 - 1 + 3) % 3 = 2, the last.
    this._selected = (this._selected + by + count) % count;
    this.renderPanel();
  }

  private useItem({ id, reqItem: [item, count], actID }: RelicSkin): void {
    // Counted again at the click, since the bag may have changed after the label was drawn. With
    // too few items the player is led to actID instead of sending a request.
    if (world.data.bag.getItemCountByBaseId(item) >= count) this.sendRpcNotice(RelicFashionCmd.REQ_ACTIVE, { nId: id });
    else GameAction.doAction(actID);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnItemOper, btnNext, btnPre, btnUse } = this._ui;
    const { tpl } = this._skins[this._selected];
    if (target === btnNext) this.turn(1);
    else if (target === btnPre) this.turn(-1);
    else if (target === btnItemOper) this.useItem(tpl);
    else if (target === btnUse)
      this.sendRpcNotice(RelicFashionCmd.REQ_USE, { nId: tpl.id, nGodWeaponId: this._relicTpl?.id });
  }
}

provideManager("relicFashionManager", RelicFashionManager);
