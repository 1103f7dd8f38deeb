import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";

/** The ids of some effects, and whether they are skeletons or made of pictures. */
export interface EffectList {
  ids: string[];
  isSkeleton: boolean;
}

const isNone = (list: string | undefined): boolean => !list || list === "0";

/** An effect with its middle, and its layer, one of `LayerType`. */
export interface EffectEntry {
  id: string;
  x: number;
  y: number;
  layer: number;
}

/** The effects of "id_x_y_layer|id_x_y_layer". */
export const readEffects = (list: string | undefined): EffectEntry[] =>
  isNone(list)
    ? []
    : list!.split("|").map(entry => {
        const [id, x = 0, y = 0, layer = -1] = entry.split("_");
        return { id, x: Number(x), y: Number(y), layer: Number(layer) };
      });

export const effectIds = (list: string | undefined): string[] => readEffects(list).map(({ id }) => id);

/** The effects of a cast; casters on the right may have their own. */
export const castEffectOf = ({ castEff, foeCastEff }: SkillRow, isAttacker: boolean): string =>
  isAttacker || isNone(foeCastEff) ? castEff : foeCastEff;

/** What whoever is hit shows. The hits of a chain, which are counted from 0, each have their own. */
export function hitEffectsOf(
  { infectionHit, infectionBeatEff, beatEff }: SkillRow,
  infectionIndex = -1,
): EffectEntry[] {
  if (!infectionHit || isNone(infectionBeatEff) || infectionIndex < 0) return readEffects(beatEff);
  const hits = infectionBeatEff.split("|");
  return readEffects(hits[Math.min(hits.length - 1, infectionIndex)].replaceAll(",", "|"));
}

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
