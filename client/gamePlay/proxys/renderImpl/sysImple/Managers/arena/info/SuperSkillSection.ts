/*
 * Lays the learned skills of a hero out over two fixed places, taking them from his record or else
 * from a text in his row.
 */
import { readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { PK5UI } from "#ui/PK5UI";
import type { SkillInfo } from "../../grid/SkillGrid";
import { InfoSection } from "./InfoSection";
import { recordOf, type ShownCard, showcase } from "./ShownCard";

type Learned = Pick<netData.stJueXueInfo, "skillid" | "lev" | "pos">;

/** The skills that he has learned, by their places. */
export class SuperSkillSection extends InfoSection {
  private readonly _superSkill: readonly number[] = [0, 1];

  constructor(ui: PK5UI) {
    super(ui, ui.boxSuperSkill);
  }

  protected override render(hero: ShownCard): void {
    const skills = recordOf(hero)?.juexue ?? readSkills(showcase(hero, "superSkill"));
    // Walking the places instead of the skills keeps the list at two entries; a place without a
    // skill gets an undefined baseInfo. A skill whose pos is neither 0 nor 1 isn't shown.
    this._ui.listSuperSkill.array = this._superSkill.map((place): SkillInfo => {
      const skill = skills.find(({ pos, skillid }) => pos === place && skillid);
      return { baseInfo: skill && QueryTools.getLevelTpl(skill.skillid, skill.lev, "mydb_skillinfo_tbl") };
    });
  }
}

/**
 * An empty text still gives one entry here; render passes over it as long as its skillid is
 * missing or 0.
 */
const readSkills = (text: string): Learned[] =>
  text.split("|").map(entry => {
    const [skillid, lev, pos] = readInts(entry);
    return { skillid, lev, pos };
  });
