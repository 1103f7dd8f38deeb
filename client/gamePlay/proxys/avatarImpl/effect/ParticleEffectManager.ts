import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { Point } from "#engine/Container";
import { create } from "#engine/create";
import type { ParticleEffect } from "./ParticleEffect";
import { ParticleEffect1 } from "./ParticleEffect1";
import { ParticleEffect2 } from "./ParticleEffect2";
import { ParticleEffect3 } from "./ParticleEffect3";
import { ParticleEffect4 } from "./ParticleEffect4";

type PatternClass = new (id: string, motion: string, centre: Readonly<Point>) => ParticleEffect;

/** By the pattern's number in the table. */
const patterns: readonly (PatternClass | undefined)[] = [
  undefined,
  ParticleEffect1,
  ParticleEffect2,
  ParticleEffect3,
  ParticleEffect4,
];

/** Some effects are bursts of many; a table says which. */
export class ParticleEffectManager {
  /** Starts the burst of an effect where a role stands; false when it is no burst. */
  static play(id: string, motion: string, { x, y }: Readonly<Point>): boolean {
    const row = TplTable.getTbl("mydb_lizitexiao_tbl").getTplInfo(Number(id))?.[motion];
    if (!row) return false;
    const Pattern = patterns[row.type];
    if (Pattern) create(Pattern, id, motion, { x, y });
    return true;
  }
}
