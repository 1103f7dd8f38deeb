/*
 * Lists the days of the koi lottery with their winners and their open and locked places. The koi
 * page passes in the numbers sold and the running round; the days are drawn at once from what is
 * known, and again when the service has answered.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { jinlizi1UI } from "#ui/jinlizi1UI";
import { single } from "../../Others/single";
import { findActivity } from "../details";
import { PageWindow } from "../PageWindow";
import type { Place, Winner } from "./KoiLotteryNameCell";
import type { DayOfWinners } from "./KoiLotteryNamesCell";
import { askService, KOI, mostPlaces, placesFor } from "./koi";

/**
 * The keys count days from 1, while rounds count from 0.
 */
type Winners = { readonly [day: string]: readonly Winner[] };

/** Who has won on each day. */
export class KoiLotteryNames extends PageWindow<jinlizi1UI> {
  private _winners: Winners = {};
  private _sold = 0;
  private _round = 0;

  static readonly getMe = single(() => create(KoiLotteryNames, jinlizi1UI));

  /** @param sold the numbers of the round that runs, which is counted from 0 */
  open(sold: number, round: number): void {
    // Both are set before the window opens, because drawing the days reads them.
    this._sold = sold;
    this._round = round;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRound, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this.showDays();
    askService<Winners | null>("/getInfo/AllkoiFishRet.php", "暂无开奖信息", winners => {
      // An empty answer leaves the winners of an earlier one standing.
      this._winners = winners ?? this._winners;
      this.showDays();
    });
  }

  private showDays(): void {
    this._ui.listRound.array = Array.from(
      { length: findActivity(KOI)?.stayTime ?? 0 },
      (_, index): DayOfWinners => ({ round: index + 1, places: this.placesOf(index) }),
    );
  }

  private placesOf(index: number): Place[] {
    const winners = this._winners[index + 1];
    // Only the running round opens places by sales. Another day has as many as it has winners, or
    // one if none are known: of six places, a coming day shows one waiting and five locked.
    const open = index === this._round ? placesFor(this._sold).open : (winners?.length ?? 1);
    const taken: Place[] = [...(winners ?? [])];
    while (taken.length < open) taken.push("waiting");
    while (taken.length < mostPlaces) taken.push("locked");
    return taken;
  }
}
