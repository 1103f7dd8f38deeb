/*
 * Turns the skill text of a hero's template into a list sorted by skill id, and marks which skills
 * are active at his grade.
 */
import { readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { page } from "#engine/host/page";
import type { PK5UI } from "#ui/PK5UI";
import { InfoSection } from "./InfoSection";
import { recordOf, type ShownCard } from "./ShownCard";

type SkillUI = Pick<PK5UI, "boxSkill" | "listSkill">;

/** The skills with which he was born. Those that he is yet to get are grey. */
export class SkillSection extends InfoSection<SkillUI> {
  constructor(ui: SkillUI) {
    super(ui, ui.boxSkill);
  }

  protected override render(hero: ShownCard): void {
    const { id, showSkills } = hero.tpl!;
    // Without a record no grade is known, and infinity makes every skill active.
    const rank = recordOf(hero)?.cardqualev ?? Number.POSITIVE_INFINITY;
    const entries = showSkills.split("|").map(entry => readInts(entry));
    // Entries with id 0 are dropped. Of two with the same id the later one wins, and the smaller
    // map sets off the alert.
    const skills = new Map(entries.filter(([skill]) => skill).map(entry => [entry[0], entry]));
    if (skills.size < entries.filter(([skill]) => skill).length) page.alert(`技能重复,机器人id->${id}`);
    this._ui.listSkill.array = [...skills.values()]
      .sort(([a], [b]) => a - b)
      .map(([dwBaseId, dwLevel, from = 0]) => ({
        baseInfo: QueryTools.getLevelTpl(dwBaseId, dwLevel, "mydb_skillinfo_tbl"),
        act: rank >= from,
      }));
  }
}
