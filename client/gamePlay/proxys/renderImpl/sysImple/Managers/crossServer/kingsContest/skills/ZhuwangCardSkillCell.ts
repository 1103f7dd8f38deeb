/*
 * Turns a tap on a hero into the skill screen's selection; the handler reads pos at tap time and
 * leaves ListSelect alone when that hero is already selected.
 */
import { SysRef } from "#sys/SysRef";
import type { CardGrid } from "../../../card/runtime/CardGrid";
import { ListCell } from "../../../Others/ListCell";
import type { TeamHero } from "./ZhuwangCardSkill";

/** A hero whose skills can be chosen. */
export class ZhuwangCardSkillCell extends ListCell<TeamHero, { card: CardGrid }> {
  protected override prepare(): void {
    this.on("click", this, () => {
      const { zhuwangCardSkill: screen } = SysRef;
      const { pos } = this.dataSource!;
      if (pos !== screen.ListSelect) screen.ListSelect = pos;
    });
  }
}
