/*
 * Draws one reward with its title, items, claim button and, where given, a progress bar. The row
 * decides nothing about claiming: `state` sets how the button looks, and a click is passed to the
 * reward's own `press`.
 */
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { type ClaimState, showClaim } from "../Others/showClaim";

/** A reward of the gem dungeon. */
export interface GemReward {
  readonly title: string;
  /** As tables write it. */
  readonly things: string;
  readonly state: ClaimState;
  /** What is done by its button. */
  press(): void;
  /** How far the player is, where the button leads on. */
  readonly progress?: readonly [done: number, needed: number];
}

interface Parts {
  name: Label;
  rwd: List;
  btn: Button;
  tip: Container;
  prog: ProgressBar;
  labProg: Label;
}

export class GemRwdRow extends ListCell<GemReward, Parts> {
  protected override prepare(): void {
    // Reads the data at the time of the click, so a row that is reused for another reward presses
    // the right one.
    this.parts.btn.on("click", this, () => this.dataSource?.press());
  }

  protected override render({ title, things, state, progress }: GemReward): void {
    const { name, rwd, btn, tip, prog, labProg } = this.parts;
    name.text = title;
    rwd.array = ItemTool.splitAsItems(things);
    // Without progress to show, a reward that still waits gets its own text.
    showClaim(btn, tip, state, progress ? {} : { wait: "未达成" });
    prog.visible = labProg.visible = progress !== undefined;
    if (!progress) return;
    const [done, needed] = progress;
    // The bar stops at full while the label keeps the real numbers: 7 of 5 fills it and reads
    // "7/5".
    prog.value = Math.min(1, done / needed);
    labProg.text = `${done}/${needed}`;
  }
}
