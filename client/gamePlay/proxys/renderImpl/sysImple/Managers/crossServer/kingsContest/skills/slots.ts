import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { skillSlots } from "#client/gamePlay/rules/kingsContest";
import { SysRef } from "#sys/SysRef";
import { readSkill, type StoneSkill } from "../../../Rune/stone";

/** What the slots are called, in full and beside the name of a skill. */
const names = [
  ["神石技能1", "神石1"],
  ["神石技能2", "神石2"],
  ["神石技能3", "神石3"],
  ["神石技能4", "神石4"],
  ["绝学技能1", "绝学1"],
  ["绝学技能2", "绝学2"],
  ["绝学技能3", "绝学3"],
  ["铭文技能", "铭文"],
] as const;

const gradeNames = ["", "初级", "中级", "高级", "超级"];

/** A slot for a skill, as the player's tier has it. */
export interface SkillSlot {
  /** From 0. */
  skillPos: number;
  /** Its grade, 0 while it is closed. */
  quality: number;
  qualityName: string;
  skillName: string;
  skillS1mpleName: string;
  /** The tier that opens it. */
  openRankName: string;
}

export const slotName = (slot: number): string => names[slot]?.[0] ?? "";

/** The grades of the slots in the player's tier. */
export const ownGrades = (): readonly number[] => SysRef.zhuwang.getSkillsById(SysRef.zhuwang.Player.rankId);

/** The slots of every hero, in their order. */
export const ownSlots = (): SkillSlot[] =>
  ownGrades().map((quality, skillPos) => ({
    skillPos,
    quality,
    qualityName: gradeNames[quality] ?? "",
    skillName: names[skillPos][0],
    skillS1mpleName: names[skillPos][1],
    openRankName: SysRef.zhuwang.getTplBySkillPos(skillSlots[skillPos])?.rankName ?? "暂未开放",
  }));

const stoneSkills = () => QueryTools.getTplList("mydb_fuwenjineng_tbl") ?? [];

/** The skills from which a slot of a grade is filled. */
export const skillsOfGrade = (grade: number): StoneSkill[] =>
  stoneSkills()
    .filter(({ quality }) => quality === grade)
    .map(({ id }) => readSkill(id, grade));

/** Whether a slot takes a stone skill: one of its grade or of a lower one. */
export const takesSkill = (grade: number, skill: number): boolean =>
  stoneSkills().some(({ id, quality }) => id === skill && quality <= grade);
