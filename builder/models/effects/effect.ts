/*
 * Turns an effect's plan into a rig. The two kinds that are people go straight to their own
 * makers; for the rest, the function that kinds holds under that name fills a Show, and finish
 * hands back the rig.
 */
import type { Motion } from "#engine/skeleton/SkeletonData";
import { lookOf } from "../../art/heroes/Look";
import { makeFigure } from "../figures/figure";
import { makeStroller } from "../figures/stroll";
import type { Rig } from "../Rig";
import type { EffectPlan } from "./catalogue";
import type { Kind } from "./Kind";
import { kinds } from "./kinds";
import { Show } from "./Show";
import { themes } from "./themes";

export function makeEffect({ kind, theme, size, thing, names }: EffectPlan): Rig {
  if (kind === "figure") return makeFigure(lookOf(thing, undefined, thing));
  if (kind === "stroller") return makeStroller(lookOf(thing, undefined, thing), size);
  const show = new Show(names);
  // Both people have returned by now, so kind can only be a key of kinds here.
  const fill: Kind = kinds[kind];
  fill(show, { theme: themes[theme], size, thing });
  return show.finish();
}

/** What an effect can play; nothing is drawn for the answer. */
export const motionsOf = (plan: EffectPlan): readonly Motion[] => makeEffect(plan).motions;
