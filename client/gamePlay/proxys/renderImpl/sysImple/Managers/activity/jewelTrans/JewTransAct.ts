/*
 * Lets the player give one of his treasures for one of another kind, at the same level. The choice
 * of his own comes from the bag of the base page and is kept by its own id; the wanted one comes
 * from the target tip and is kept by its item. The button shows only when both are there. A
 * request remembers what it would make, because its answer is only a code; success shows that item
 * and clears both choices. A waiting exchange comes by message and keeps the bag from being opened
 * by a click.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readInts, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { emYibaozhihuanRet } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { xianshizi2UI } from "#ui/xianshizi2UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { ItemInfo } from "../../item/ItemInfo";
import { JewelTip } from "../../jewel/JewelTip";
import { hearing } from "../../ManagerBase";
import type { TabPlace } from "../ActivityImpl";
import { linesOf } from "../details";
import { JewelPage } from "./JewelPage";
import { JewTargetTip } from "./JewTargetTip";
import { JewTransCmd } from "./JewTransCmd";

const RULES = 1065;
const ATTENTION = "1067";

/** One of the player's treasures becomes another one, and keeps its level. */
export class JewTransAct extends JewelPage<xianshizi2UI> {
  protected override readonly rules = RULES;
  /** An exchange whose result waits for the player's choice. */
  private _trans?: netData.stSyncYibaozhihuanData;
  /** The treasure that he wants, by its item; 0 for none. */
  private _select2 = 0;
  /** The place of his own one in the list. */
  private _prev = -1;
  /** What the exchange that was asked for makes. */
  private _made?: ItemInfo;

  constructor(...place: TabPlace) {
    super(xianshizi2UI, place);
  }

  /**
   * The same message id is used twice: here for the data of the waiting exchange, and in
   * `initManager` for the result code of an operation.
   */
  protected override readonly hears = hearing({ [JewTransCmd.MSG_INFO]: waiting => this.updateTrans(waiting) });

  override initManager(): void {
    super.initManager();
    SendMsgTools.addOperMsgHandler(JewTransCmd.MSG_INFO, (_id, code) => this.handleTrans(code));
  }

  override initPanel(): void {
    super.initPanel();
    UITools.playBtnEff(this._ui.btnGift, ATTENTION, "texiao", true);
  }

  override afterClose(): void {
    // The base calls `forgetChoice` in here, so the own treasure is gone before the target is
    // forgotten.
    super.afterClose();
    this.forgetTarget();
  }

  protected override forgetChoice(): void {
    super.forgetChoice();
    // This has to go with the selection, or a later refused pick would jump back to a place from
    // the last visit.
    this._prev = -1;
  }

  private forgetTarget(): void {
    this._select2 = 0;
    JewTargetTip.getMe().clear();
  }

  private updateTrans(waiting: netData.stSyncYibaozhihuanData): void {
    // A target that differs from the last one is stored without a redraw. With 500 stored, a
    // message with 500 or 0 redraws an open page, but one with 600 doesn't.
    const isOther = waiting.tarItemBaseId !== 0 && waiting.tarItemBaseId !== this._trans?.tarItemBaseId;
    this._trans = waiting;
    if (this.isOpen && !isOther) this.renderTrans();
  }

  // ---- the two treasures

  protected override renderTrans(): void {
    const { btnTrans, boxCost, imgOpenCard, imgNil } = this._ui;
    const { source, _select2: target } = this;
    // Level 0 becomes undefined, so that the title gets no "+0"; level 3 puts "+3" on both sides,
    // as the level is kept.
    const level = source?.param1 || undefined;
    this.showSide(0, source?.dwBaseId, level);
    this.showSide(1, target, level);
    imgOpenCard.visible = !source;
    imgNil.visible = !target;
    btnTrans.visible = boxCost.visible = source !== undefined && target !== 0;
    if (target) this.renderCost();
  }

  private renderCost(): void {
    // The price depends on the wanted treasure alone, and just the first pair of its cost is
    // shown.
    const [price] = readPairs(this._transTpls.get(this._select2)?.cost);
    if (price) this._ui.boxCost.dataSource = { itemID: price.type, cost: price.value };
  }

  protected override onJewelSelect(index: number): void {
    const { listBag } = this._ui;
    // The same rule as in `onTargetSelect`, for the case that the target was chosen first: the two
    // sides must be of different items. The list has already moved its mark, so it's put back to
    // the last accepted place.
    if (index >= 0 && this.treasures[index]?.dwBaseId === this._select2) {
      SendMsgTools.message("置换异宝不能前后一致");
      listBag.selectedIndex = this._prev;
      return;
    }
    // A cleared selection comes as -1 and must not overwrite the place to go back to.
    if (index >= 0) this._prev = index;
    super.onJewelSelect(index);
  }

  private onTargetSelect({ dwBaseId }: ItemInfo): void {
    if (this.source?.dwBaseId === dwBaseId) return SendMsgTools.message("置换异宝不能前后一致");
    this._select2 = dwBaseId;
    // The tip is a window of its own and holds this callback, so the choice is stored even when
    // the page isn't open to draw it.
    if (this.isOpen) this.renderTrans();
  }

  // ---- requests and what comes of them

  private reqTrans(): void {
    const level = this.source?.param1;
    // Built before sending, while both choices are still known. The level stands in both fields,
    // `param1` and `jewIntens`.
    this._made = { dwBaseId: this._select2, dwCount: 1, param1: level, jewIntens: level };
    this.sendRpcNotice(JewTransCmd.REQ_TRANS, { itemOnlyId: this._select, targetId: this._select2 });
  }

  private reqCancel(giveup = true): void {
    this.sendRpcNotice(JewTransCmd.REQ_CANCEL, { giveup });
  }

  private handleTrans(code: number): void {
    const { _made: made } = this;
    // Taken out whatever the code is, so that a refused request leaves nothing for a later success
    // to show.
    this._made = undefined;
    if (code !== emYibaozhihuanRet.EYR_SUCC || !this._ui) return;
    if (made) ItemGetPanel.getMe().showPanel([made]);
    this.forgetChoice();
    this.forgetTarget();
    this.renderTrans();
  }

  /** The packs stand in an activity that shows under this one's tab. */
  private openGift(): void {
    const rows = QueryTools.getTplList("mydb_huodongzhu_tbl_utf8") ?? [];
    // The activity with the packs names this one in its `hook`; the ids of the packs stand in the
    // `desc` of its first line, parted by "|".
    const packs = rows.find(({ hook }) => hook === this._mainTpl?.mainID);
    const [line] = packs ? linesOf(packs.mainID) : [];
    if (line) SysRef.activityMan.openRMBPanel(readInts(line.desc, "|"), "玉髓礼包");
  }

  /**
   * Cancel and done send the same request and differ only in `giveup`: true for cancel, false for
   * done. The second picture opens a tip only for the target of a waiting exchange, not for one
   * that is merely chosen.
   */
  override mouse_click({ target }: ClickEvent): void {
    const { btnTrans, btnBag, btnCancel, btnDone, btnGift, imgOpenCard, imgNil, box2, img1 } = this._ui;
    if (target === btnTrans) this.reqTrans();
    if ((target === btnBag || target === imgOpenCard) && !this._trans?.itemOnlyId) this.bagVis = true;
    if (target === btnCancel || target === btnDone) this.reqCancel(target === btnCancel);
    if (target === btnGift) this.openGift();
    if (target === imgNil || target === box2)
      JewTargetTip.getMe().open({ func: item => this.onTargetSelect(item), select: this._select2 });
    if (target === img1 && this._trans?.tarItemBaseId)
      JewelTip.getMe().openTips({ dwBaseId: this._trans.tarItemBaseId }, false);
  }
}
