/*
 * Shows the three leaders of a ranking with the worships each has received, and sends a worship
 * when one is pressed. The leaders come from showPanel and stay until another ranking is passed,
 * while the worship counts and the player's own marks are read afresh from chapionShipManager at
 * each drawing.
 */
import { world } from "#client/game/acg/logic/world";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { pk9UI } from "#ui/pk9UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { ChapionShipCmd } from "./ChapionShipCmd";
import { pressedPlace, showPodium } from "./worshipSteps";

/** The first three of the championship, each of whom the player can worship. */
export class ChapionTop3Panel extends ManagerBase<pk9UI> {
  protected override readonly keepsOthers = true;

  private _first: readonly netData.pbClChartSingle[] = [];

  static readonly getMe = single(() => create(ChapionTop3Panel, pk9UI, "pk9", "pk.json", false));

  /** Shows another ranking, or with `redraw` the same one with other worships. */
  showPanel(ranking?: netData.pbClQueryChart, redraw = false): void {
    if (ranking) this._first = ranking.infos.slice(0, 3);
    if (redraw) this.render();
    else this.openMe();
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    const { selfmobaiInfo: marks = 0, allmobaiInfo: counts = [] } = SysRef.chapionShipManager.mobaiInfo;
    const places = this._first.map((champion, index) => {
      const place = index + 1;
      // The marks hold one bit for each place, starting at bit 1: a value of 6 closes places 1 and
      // 2. The player's own entry is closed too, so he isn't offered a worship of himself.
      const isClosed = (marks & (1 << place)) !== 0 || champion.onlyid === world.data.OnlyId;
      return { ...champion, isClosed, worship: counts.find(({ itemid }) => itemid === place)?.itemcount ?? 0 };
    });
    showPodium(this._ui, places);
  }

  override mouse_click({ target }: ClickEvent): void {
    const nindex = pressedPlace(this._ui, target);
    // Places count from 1, the array from 0; a place that nobody holds sends nothing.
    if (nindex && this._first[nindex - 1]) this.sendRpcNotice(ChapionShipCmd.MSG_MOBAI, { nindex });
  }
}
