import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { ActionInfo } from "../FightRecord";

/** The row of the skill that an action casts. A skin may have a look of its own for it. */
export function skillOf(field: CombatFieldBase, { tmpid, castskills }: ActionInfo): SkillRow | undefined {
  if (!castskills) return undefined;
  const { skillid, skilllv } = castskills;
  const skin = field.getCardObj(tmpid)?.fashion ?? 0;
  const skins = field.isRelic(tmpid) ? "mydb_shenqipifu_tbl" : "mydb_fashion_tbl";
  return dressedSkill(skillid, skilllv, skin && QueryTools.findTpl(skin, skins)?.skillIDOff);
}

/** The row of a skill as somebody shows it whose skin has this number. */
export function dressedSkill(skill: number, level: number, skinNumber?: number): SkillRow | undefined {
  const own = skinNumber ? QueryTools.findTpl(Number(`${skinNumber}${skill}`), "mydb_skillinfo_tbl") : undefined;
  return own?.[level] ?? QueryTools.getLevelTpl(skill, level, "mydb_skillinfo_tbl");
}
