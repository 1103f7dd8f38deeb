/*
 * Gives PassCell the controls of a row under the roles that class works with, and leaves the
 * drawing to it. Only the name of the points is written here.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import type { PassRow } from "./Pass";
import { PassCell, type PassControls } from "./PassCell";
import { RewardType } from "./RewardType";

interface Parts {
  btnGet: ScaleButton;
  tip: Container;
  labPro: Label;
  name: Label;
  ctn: Container;
  act: Container;
  rwd: List;
}

/** A row of the passes that are always there. */
export class RewardBox extends PassCell<Parts> {
  protected override get controls(): PassControls {
    const { btnGet, tip, labPro, ctn, act, rwd } = this.parts;
    return { button: btnGet, dot: tip, goal: labPro, free: ctn, freeGot: act, paid: rwd };
  }

  protected override render(row: PassRow): void {
    super.render(row);
    // Follows the type of the pass, not the name column of its rows: type 1 gets the first text,
    // other types the second.
    this.parts.name.text = row.pass.type === RewardType.DAILY_REWARD ? "日常犒赏点" : "征战犒赏点";
  }
}
