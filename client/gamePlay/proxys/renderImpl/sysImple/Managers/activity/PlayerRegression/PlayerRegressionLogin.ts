/*
 * Turns each row into a day and leaves the drawing to `GiftDays`. That object is made once with
 * the screen, begins anew at each opening and gets fresh days with each answer. `checkTip` takes
 * the page's dot from it, so it must exist before then.
 */
import type { ReturningRow } from "#client/gamePlay/rules/returning";
import { hefuzi2UI } from "#ui/hefuzi2UI";
import { ItemTool } from "../../item/ItemTool";
import { type GiftDay, GiftDays } from "../GiftDays";
import { type PagePlace, PlayerRegressionActImpl } from "./PlayerRegressionActImpl";

interface Day extends GiftDay {
  readonly tpl: ReturningRow;
}

/** A gift for each day on which a returned player comes, and another one that is bought. */
export class PlayerRegressionLogin extends PlayerRegressionActImpl<hefuzi2UI> {
  private _days!: GiftDays<Day>;

  constructor(...place: PagePlace) {
    super(hefuzi2UI, "huodong.json", place);
  }

  override initPanel(): void {
    super.initPanel();
    this._days = new GiftDays<Day>({
      screen: this._ui,
      claim: ({ tpl }) => this.claim(tpl),
      // Looking at a gift can put out its dot, so the hub is told without waiting for an answer.
      seen: () => this.checkTip(),
    });
  }

  override afterOpen(): void {
    super.afterOpen();
    this._days.begin();
  }

  protected override renderPanel(): void {
    this._days.show(
      this._tpls.map(tpl => ({
        tpl,
        number: tpl.subID,
        goods: Number(tpl.recId),
        rewards: ItemTool.splitAsItems(tpl.rwd),
        canGet: this.isDue(tpl),
        hasGet: this.isClaimed(tpl),
      })),
    );
  }

  override checkTip(): void {
    this.showTip(this._days.showDots());
  }
}
