/*
 * Adds to the fates of GotFates a line that tells how many divinations there were and what they
 * cost. showPanel keeps the price and opens the panel with the fates; renderInfo then lays out
 * words, coin and price.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { create } from "#engine/create";
import { gongxihuode1UI } from "#ui/gongxihuode1UI";
import { single } from "../../Others/single";
import type { FateEntry } from "../fateEntry";
import { GotFates } from "./GotFates";

/** From the words to the price. */
const GAP = 42;

/** What many divinations at once have brought, and what they have cost. */
export class DivineRetPanel extends GotFates {
  private _cost = 0;

  static readonly getMe = single(() => create(DivineRetPanel, gongxihuode1UI, "gongxihuode1", "", false));

  showPanel(fates: readonly FateEntry[], cost: number): void {
    this._cost = cost;
    this.open(fates);
  }

  override renderInfo(): void {
    super.renderInfo();
    const { boxCost, htmlTime, imgCoin, labCost } = this._ui;
    const words = ["总共占卜", this._info.length, "次，消耗阅历"];
    htmlTime.html = words.map(word => RTTool.cStr(word, "#ffffff")).join("");
    labCost.text = this._cost;
    // The html must be set before textWidth is read. With words 200 wide at x 10, the price stands
    // at 252 and a coin 30 wide at 218.
    labCost.x = htmlTime.x + htmlTime.textWidth + GAP;
    imgCoin.x = labCost.x - imgCoin.width - 4;
    boxCost.width = labCost.x + labCost.textWidth;
  }
}
