/*
 * Shows the result of a won dungeon fight with two relabelled buttons and no countdown, and
 * remembers in one flag whether the player chose to go back, which giveBack then hands to the
 * combat field.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { create } from "#engine/create";
import type { CombatFieldBase } from "../combat/CombatFieldBase";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { single } from "../Others/single";

const DONE = { x: 207, skin: getFullResUrl("uiACBase", "sbtn_red.png"), label: "确 定" };
const BACK = { x: 542, skin: getFullResUrl("uiACBase", "sbtn_blue.png"), label: "返回" };

/** A victory in the gem dungeon. It stays until the player goes on. */
export class GemInsRetPanel extends ChlgRwdPanel {
  private _goesBack = false;

  static override readonly getMe = single(() => create(GemInsRetPanel));

  protected override get hasNext(): boolean {
    return true;
  }

  override preOpen(): void {
    super.preOpen();
    // The one instance is used again, so the choice from an earlier fight must not linger.
    this._goesBack = false;
    // Set after the base has prepared the buttons, so these values have the last word.
    Object.assign(this._ui.btnDone, DONE);
    Object.assign(this._ui.btnNext, BACK);
  }

  protected override countDown(): void {
    this._ui.labTime.text = "";
  }

  protected override challengeNext(): void {
    this._goesBack = true;
  }

  protected override giveBack(field: CombatFieldBase): void {
    field.checkCloseFieldRelative(this._goesBack || field.isOpen);
  }
}
