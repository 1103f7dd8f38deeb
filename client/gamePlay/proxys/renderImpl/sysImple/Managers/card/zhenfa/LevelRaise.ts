/*
 * Draws the step to the next level, which all formation arrays share, and builds the request for
 * it, paid with an item and coins or with one scroll. The tick of checkItem alone decides between
 * the two: showPrice reads it for what is shown, order reads it again for what is checked and
 * sent. render fills in the progress first and ends in showPrice, which needs the finished
 * progress text.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { pbZhenFaQuery } from "#messages/codes";
import type { zhenfaUI } from "#ui/zhenfaUI";
import { endOf } from "../../attr/AttrEntry";
import { type FormationArrays, holdsItem } from "./FormationArrays";

const GAP = 15;

const constant = (id: number): number => QueryTools.findTpl(id, "mydb_quanju_tbl")?.value ?? 0;

/** How the level of all arrays is raised: at a price, or by a scroll. */
export class LevelRaise {
  constructor(
    private readonly _ui: zhenfaUI,
    private readonly _arrays: FormationArrays,
  ) {
    _ui.checkItem.on("change", this, this.showPrice);
    YYBling.register(_ui.imgAddExp);
  }

  begin(): void {
    this._ui.checkItem.selected = false;
  }

  render(): void {
    const { checkItem, imgMax, proUp, labUpPro, btnUp } = this._ui;
    const { curTpl, nextTpl, exp } = this._arrays;
    const isHighest = !nextTpl;
    checkItem.visible = !isHighest;
    imgMax.visible = isHighest;
    // The bar stops at full while the text doesn't: 150 of 100 gives 1 here and "150/100" below.
    proUp.value = isHighest ? 1 : Math.min(1, exp / curTpl.reqExp);
    labUpPro.text = isHighest ? "0/0" : `${exp}/${curTpl.reqExp}`;
    btnUp.disabled = isHighest;
    // Only the highest level sets a label; ZhenFaPage.showKind writes the ordinary one before each
    // render.
    if (isHighest) btnUp.label = "已满级";
    this.showPrice();
  }

  private showPrice(): void {
    const { checkItem, boxSrc, boxItem, boxItem1, boxUpCostItem, boxUpCostSrc, imgAddExp, labAddExp, labUpPro } =
      this._ui;
    const { curTpl, nextTpl } = this._arrays;
    const byScroll = checkItem.selected;
    boxSrc.visible = nextTpl !== undefined && !byScroll;
    boxItem.visible = imgAddExp.visible = nextTpl !== undefined && byScroll;
    // Both price boxes are hidden by now, and the highest level has no further price to fill in.
    if (!nextTpl) return;
    const [item] = curTpl.itemCost;
    const [coin] = curTpl.srcCost;
    boxUpCostItem.dataSource = { itemID: item.type, cost: item.value };
    boxUpCostSrc.dataSource = { coinType: coin.type, cost: coin.value };
    boxItem1.dataSource = { itemID: constant(constants.ARRAY_SCROLL), cost: 1 };
    imgAddExp.x = endOf(labUpPro) + GAP;
    labAddExp.text = constant(constants.ARRAY_SCROLL_EXPERIENCE);
  }

  /** The request for the next step; nothing when the player can't pay, as he is told. */
  get order() {
    const byScroll = this._ui.checkItem.selected;
    const canPay = byScroll ? holdsItem({ type: constant(constants.ARRAY_SCROLL), value: 1 }) : this._arrays.hasPrice;
    // Without the scroll, false is spread, which adds nothing, so parm1 is then absent from the
    // request.
    if (canPay) return { querytype: pbZhenFaQuery.QT_UP, ...(byScroll && { parm1: 1 }) };
    SendMsgTools.message(byScroll ? "材料不足" : "资源不足");
    return undefined;
  }
}
