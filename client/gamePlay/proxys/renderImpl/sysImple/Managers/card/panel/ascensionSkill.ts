import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SkillTips } from "../../tips/SkillTips";
import type { Card } from "../cardBase/Card";

/** The last step of a hero's ascension, with the skill that it brings. */
const lastStepOf = ({ CardID }: Card) =>
  QueryTools.getTplList("mydb_feishengjineng_tbl")?.findLast(({ cardID }) => cardID === CardID);

export const hasAscension = (hero: Card): boolean => lastStepOf(hero) !== undefined;

/** Shows what a hero can do at the end of his ascension. */
export function showAscensionSkill(hero: Card): void {
  const { buffID = 0, buffLev = 0 } = lastStepOf(hero) ?? {};
  const baseInfo = QueryTools.getLevelTpl(buffID, buffLev, "mydb_skillinfo_tbl");
  if (baseInfo) SkillTips.getMe().open({ baseInfo, act: true });
}
