import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";

/** The ids of some effects, and whether they are skeletons or made of pictures. */
export interface EffectList {
  ids: string[];
  isSkeleton: boolean;
}

const isNone = (list: string | undefined): boolean => !list || list === "0";

/** The ids of "id_x_y_layer|id_x_y_layer". */
export const effectIds = (list: string | undefined): string[] =>
  isNone(list) ? [] : list!.split("|").map(entry => entry.split("_")[0]);

/** The effects of a cast; casters on the right may have their own. */
export const castEffectOf = ({ castEff, foeCastEff }: SkillRow, isAttacker: boolean): string =>
  isAttacker || isNone(foeCastEff) ? castEff : foeCastEff;

/** All effects that a skill shows on so many targets. */
export function effectsOfSkill(skill: SkillRow, isAttacker: boolean, targets = Number.POSITIVE_INFINITY): EffectList[] {
  const list = (effects: string, isSkeleton: number): EffectList => ({
    ids: effectIds(effects),
    isSkeleton: Boolean(isSkeleton),
  });
  const { infectionHit, infectionBeatEff } = skill;
  return [
    list(castEffectOf(skill, isAttacker), skill.skCast),
    ...(skill.isRange ? [list(skill.flyEff, skill.skFly)] : []),
    list(skill.explodeEff, skill.skExplode),
    ...(infectionHit && !isNone(infectionBeatEff)
      ? infectionBeatEff.split("|", targets).map(hit => list(hit.replaceAll(",", "|"), 1))
      : [list(skill.beatEff, skill.skBeaten)]),
  ];
}
