/*
 * Moves the level of a chosen treasure to another that the player already owns, of one kind fixed
 * by a constant. The base page supplies the bag and the choice, and `canGive` narrows it to
 * treasures with a level. The receiver isn't chosen: the first piece of the fixed kind without a
 * level is taken. The answer brings the new levels of both, which are applied and shown before the
 * choice is cleared.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { pbQueryYibaoTrans } from "#messages/codes";
import { xianshizi9UI } from "#ui/xianshizi9UI";
import { ItemGetPanel } from "../../../item/ItemGetPanel";
import { JewelTip } from "../../../jewel/JewelTip";
import { applyLevel } from "../../../jewel/levels";
import { hearing } from "../../../ManagerBase";
import type { TabPlace } from "../../ActivityImpl";
import { JewelPage } from "../JewelPage";
import { JewTransCmd } from "../JewTransCmd";

const RULES = 1120;

/** The level of a treasure goes over to one that everybody wants. */
export class LimitJewTransAct extends JewelPage<xianshizi9UI> {
  protected override readonly rules = RULES;
  /** The item of that one. */
  private _targetID = 0;

  constructor(...place: TabPlace) {
    super(xianshizi9UI, place);
  }

  protected override readonly hears = hearing({
    // The answer comes under the id of the request, and is handled only while the page is open.
    [JewTransCmd.REQ_TRANS_TARGET]: result => this.isOpen && this.handleTrans(result),
  });

  protected override renderPanel(): void {
    this._ui.htmlDesc.html = StrTools.formatHTML(this._mainTpl.desc);
    super.renderPanel();
  }

  protected override renderTrans(): void {
    const { btnTrans, imgOpenCard, imgNil, labName0 } = this._ui;
    const { source } = this;
    // This must come first: the target side, the cost and the search for heirs read it, and so
    // does `canGive` when the bag is drawn.
    this._targetID = QueryTools.getConstant(constants.HEIR_TREASURE);
    this.showSide(0, source?.dwBaseId, source?.param1);
    if (!source) labName0.text = "？？？";
    // `showSide` hides this box when there is no treasure, so it's shown again for the question
    // marks.
    labName0.parent!.visible = true;
    // The target is shown with the level it would get. Without a source the level is undefined and
    // the title has no "+".
    this.showSide(1, this._targetID, source?.param1);
    imgOpenCard.visible = !source;
    imgNil.visible = false;
    btnTrans.disabled = !source;
    this.renderCost();
  }

  /** The treasures that could take a level over. */
  private get heirs(): readonly Item[] {
    // A piece that already has a level can't take one over: of three with levels 0, 0 and 4, two
    // count.
    return [...world.data.bag.items.values()].filter(({ dwBaseId, param1 }) => dwBaseId === this._targetID && !param1);
  }

  protected override recount(): void {
    this.renderCost();
  }

  private renderCost(): void {
    const { boxCost } = this._ui;
    boxCost.Icon.itemID = this._targetID;
    // One heir is used for each transfer, so two heirs are shown as 2 owned against 1 needed.
    boxCost.setCost(this.heirs.length, 1);
  }

  protected override canGive({ dwBaseId, param1 }: Item): boolean {
    // A treasure without a level has nothing to hand over, and one of the target kind would be on
    // both sides.
    return param1 > 0 && dwBaseId !== this._targetID;
  }

  // ---- requests and what comes of them

  private reqTrans(): void {
    // The first in the order of the bag. Without one a message is shown and nothing is sent.
    const [heir] = this.heirs;
    if (!heir) return SendMsgTools.message("未找到目标异宝");
    this.sendRpcNotice(JewTransCmd.REQ_TRANS_TARGET, { srcitemonlyid: this._select, targetitemonlyid: heir.i64Id });
  }

  private reqCancel(giveup = true): void {
    this.sendRpcNotice(JewTransCmd.REQ_CANCEL, { giveup });
  }

  private handleTrans({ errcode, ...result }: netData.pbQueryYibaoTrans): void {
    // Gets the code of a success as well as that of a failure, hence before the test.
    SendMsgTools.msgByOper(JewTransCmd.REQ_TRANS_TARGET, errcode);
    if (errcode !== pbQueryYibaoTrans.EC_SUCC) return;
    const levels = [
      [result.srcitemonlyid, result.srcitemnewlev],
      [result.targetitemonlyid, result.taritemnewlev],
    ];
    for (const [treasure, level] of levels) applyLevel(treasure, level);
    // The copies take their level from the answer: with 0 for the source and 5 for the heir, the
    // window shows just these. A treasure that is no longer in the bag is left out.
    const changed = levels.flatMap(([id, jewIntens]) => {
      const treasure = world.data.bag.items.get(id);
      return treasure ? { ...treasure, jewIntens } : [];
    });
    ItemGetPanel.getMe().showPanel(changed);
    // Before the redraw, or the source would still stand on its side.
    this.forgetChoice();
    this.renderTrans();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnTrans, btnBag, btnCancel, btnDone, imgOpenCard, img1, img2 } = this._ui;
    if (target === btnTrans) this.reqTrans();
    if (target === btnBag || target === imgOpenCard) this.bagVis = true;
    if (target === btnCancel || target === btnDone) this.reqCancel(target === btnCancel);
    // The first tip shows the target with the level of the source, the second shows it without
    // one.
    if (target === img1) JewelTip.getMe().openTips({ dwBaseId: this._targetID, param1: this.source?.param1 }, false);
    if (target === img2) JewelTip.getMe().openTips({ dwBaseId: this._targetID }, false);
  }
}
