/*
 * Shows what resetting a curio costs and gives back, and asks the server for the reset when the
 * button is pressed. The returned things come from the backItem list of the curio's chipTpl2,
 * turned into item entries so that currencies and items share one list. Nothing is changed here:
 * the request carries only the curio's onlyid, and the tip closes without waiting for an answer.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { gudong5UI } from "#ui/gudong5UI";
import { single } from "../../../Others/single";
import { StringTpl } from "../../../Others/tpl/StringTpl";
import { CoinType } from "../../../shop/CoinType";
import { TipsBase } from "../../../tips/TipsBase";
import type { Chip } from "../chip";

const TEXT = 1163;
/** Smaller numbers are those of currencies. */
const FIRST_ITEM = 100;
const CELL = 106;
const WIDEST = 540;

/** Takes a curio back to its beginning; all that its levels took comes back. */
export class ChipBackTip extends TipsBase<gudong5UI, Chip> {
  static readonly getMe = single(() => create(ChipBackTip, gudong5UI));

  override renderInfo(): void {
    const { htmltem, labItem, imgItem, listItems } = this._ui;
    htmltem.html = StringTpl.getTipStr(TEXT);
    labItem.text = QueryTools.getConstant(constants.CURIO_RESET_PRICE);
    imgItem.resID = CoinType.getCoinResId(CoinType.YB);
    // A type of 99 is looked up as a currency and replaced by the item that stands for it; 100 and
    // above are already item ids.
    const items = readPairs(this._info.chipTpl2.backItem).map(({ type, value }) =>
      QueryTools.readItemTemplate({ dwBaseId: type < FIRST_ITEM ? CoinType.getCoinItem(type) : type, dwCount: value }),
    );
    listItems.array = items;
    // The last cell needs no gap after it. With a gap of 10, three items take 3 * 116 - 10 = 338;
    // five would take 570 and are held at 540.
    listItems.width = Math.min(WIDEST, items.length * (CELL + listItems.spaceX) - listItems.spaceX);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnResolve) return;
    SysRef.chipManager.reqBack(this._info.chipInfo.onlyid);
    this.closeMe();
  }
}
