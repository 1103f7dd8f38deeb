/*
 * Fills the tip window from the one Card handed to it; apart from the skills, the values go
 * straight to labels and lists or through the shared name and colour tables. The skills are
 * rebuilt first, so the tip shows them as active whatever the hero has learned.
 */
import { create } from "#engine/create";
import { page } from "#engine/host/page";
import { single } from "#sys/Managers/Others/single";
import { yingxiongshendian3UI } from "#ui/yingxiongshendian3UI";
import { AttrType } from "../attr/AttrType";
import { QualityType } from "../item/QualityType";
import { TipsBase } from "../tips/TipsBase";
import type { Card, ShownSkill } from "./cardBase/Card";
import { CardJob } from "./type/CardJob";

/** Tells what a hero is like whom the player needn't have. */
export class RawCardTip extends TipsBase<yingxiongshendian3UI, Card> {
  static readonly getMe = single(() =>
    create(RawCardTip, yingxiongshendian3UI, "yingxiongshendian3", "yingxiongshendian.json"),
  );

  override renderInfo(): void {
    const { labCP, labName, labType, labGrade, listAttr, boxCard, listSkill } = this._ui;
    const hero = this._info;
    const skills = learnedSkills(hero);
    labCP.text = hero.Cp;
    labName.text = hero.Name;
    labName.color = QualityType.getDeepColor(hero.Quality);
    labType.text = CardJob.getName(hero.job);
    labGrade.text = `(${hero.Insqua}阶)`;
    listAttr.array = AttrType.getRoundAttrs(hero.Attrs);
    boxCard.dataSource = hero;
    listSkill.array = skills;
  }
}

/** His skills as if he had them all, each once. */
function learnedSkills({ showSkills, CardID }: Card): ShownSkill[] {
  // Keyed by base id, so the first entry wins and a later one with the same id merely raises the
  // alert. Setting act on a copy leaves the card's own entries as they were.
  const skills = new Map<number, ShownSkill>();
  for (const skill of showSkills) {
    if (skills.has(skill.dwBaseId)) page.alert(`技能重复,机器人id->${CardID}`);
    else skills.set(skill.dwBaseId, { ...skill, act: true });
  }
  return [...skills.values()];
}
