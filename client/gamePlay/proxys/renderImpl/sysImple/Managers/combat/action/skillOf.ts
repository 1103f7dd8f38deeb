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
  const prefix = skin && QueryTools.findTpl(skin, skins)?.skillIDOff;
  const own = prefix ? QueryTools.findTpl(Number(`${prefix}${skillid}`), "mydb_skillinfo_tbl") : undefined;
  return own?.[skilllv] ?? QueryTools.getLevelTpl(skillid, skilllv, "mydb_skillinfo_tbl");
}
