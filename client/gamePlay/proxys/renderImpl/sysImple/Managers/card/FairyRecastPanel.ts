/*
 * Shows what an artifact gives back when it is recast, and the price of doing so. Returns and
 * price both come from the row of its present level, so they change with the level. On confirming,
 * the price is checked against the bag, the request is sent and the panel closes without waiting
 * for an answer.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pbXQQuery } from "#messages/codes";
import { xianqichongzhuUI } from "#ui/xianqichongzhuUI";
import { single } from "../Others/single";
import { StringTpl } from "../Others/tpl/StringTpl";
import { CoinType } from "../shop/CoinType";
import { ItemTips } from "../tips/ItemTips";
import { TipsBase } from "../tips/TipsBase";
import { levelRow } from "./fairyEquip/artifactRows";
import { askFor } from "./fairyEquip/request";

const RULES = 1129;
const CELL = 106;

/** An artifact gives back what its levels have taken. */
export class FairyRecastPanel extends TipsBase<xianqichongzhuUI> {
  static readonly getMe = single(() => create(FairyRecastPanel, xianqichongzhuUI));

  override initPanel(): void {
    const { htmlDesc, boxTop } = this._ui;
    // The rules are the same for all artifacts, so they are set once here and not in renderInfo.
    htmlDesc.html = StrTools.formatHTML(StringTpl.getTipStr(RULES));
    boxTop.height = htmlDesc.y + htmlDesc.textHeight + 10;
  }

  /**
   * Only the first entry of recastCost counts as the price. It is undefined if the level has no
   * row or the row lists no cost. Rendering and pressing both read it here, so they go by the same
   * price.
   */
  private get cost(): Pair | undefined {
    return levelRow(this._info)?.recastCost[0];
  }

  override renderInfo(): void {
    const { listRwd, imgItem, labCost } = this._ui;
    const returns = levelRow(this._info)?.recastItems ?? [];
    // Two returns with a spaceX of 10 give 2 * 116 - 10 = 222, without a gap after the last.
    listRwd.width = returns.length * (CELL + listRwd.spaceX) - listRwd.spaceX;
    listRwd.array = returns.map(({ type, value }) => QueryTools.readItemTemplate({ dwBaseId: type, dwCount: value }));
    imgItem.resID = this.cost && CoinType.getItemIcon(this.cost.type);
    labCost.text = this.cost?.value;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { imgItem, btnConfirm } = this._ui;
    // Without a price the amount is 0, so the check below doesn't hold the request back.
    const { type = 0, value = 0 } = this.cost ?? {};
    // A press on the price's icon explains the item that is asked for.
    if (target === imgItem) ItemTips.getIns().openId(type);
    if (target !== btnConfirm) return;
    // When the player has too little, the panel stays open and nothing is sent.
    if (world.data.bag.getItemCountByBaseId(type) < value) return SendMsgTools.message("道具不足");
    askFor(pbXQQuery.QT_CHONGZHU, this._info);
    this.closeMe();
  }
}
