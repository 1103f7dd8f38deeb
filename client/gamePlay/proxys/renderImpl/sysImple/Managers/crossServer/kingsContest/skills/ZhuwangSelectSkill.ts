/*
 * Runs the skill picker for a slot of a hero. The current choice is kept in
 * zhuwangCardSkill.SkillId, which chosen reads and choose writes, while the key tells setSkillId
 * which slot to fill. Closing redraws the hero's list.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { SkillPicker } from "./SkillPicker";
import { skillsOfGrade } from "./slots";
import { NO_SKILL } from "./ZhuwangCardSkill";

/** Chooses a skill for a slot of a hero. An empty slot gets one at once. */
export class ZhuwangSelectSkill extends SkillPicker {
  private _skillKey = "";

  get skillId(): number {
    return this._skillId;
  }
  get skillKey(): string {
    return this._skillKey;
  }

  open(skill: number, grade: number, key: string, slot: number): void {
    this._skillId = skill;
    this._grade = grade;
    this._skillKey = key;
    this._skillPos = slot;
    // Must come before openMe: preOpen decides by this shared value whether the slot is empty, and
    // it may still hold another slot's skill.
    SysRef.zhuwangCardSkill.SkillId = SysRef.zhuwangCardSkill.getSkillId(key);
    this.openMe();
  }

  protected override get chosen(): number {
    return SysRef.zhuwangCardSkill.SkillId;
  }

  protected override choose(id: number): void {
    const { zhuwangCardSkill: heroes } = SysRef;
    const { Team: team, ListSelect: teamPos } = heroes;
    heroes.SkillId = id;
    heroes.setSkillId(this._skillKey, { id, team, teamPos, skillPos: this._skillPos, quality: this._grade });
  }

  override preOpen(): void {
    const [first] = skillsOfGrade(this._grade);
    // A filled slot keeps its skill; if the grade has no skills, an empty slot stays empty.
    if (this.chosen === NO_SKILL && first) this.choose(first.dwBaseId);
  }

  override afterClose(): void {
    SysRef.zhuwangCardSkill.refreshList();
  }
}

provideManager("zhuwangSelectCard", ZhuwangSelectSkill);
