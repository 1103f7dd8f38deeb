import { type Being, beingOf, lookOfBeing } from "./beings";
import { effectOf } from "./effects/catalogue";
import { makeEffect } from "./effects/effect";
import { actNames, makeFigure } from "./figures/figure";
import { drawFrames } from "./frames";
import type { Rig } from "./Rig";
import { makeRelic } from "./relic";

const pageQuality = 90;

const makeBeing = (being: Being): Rig =>
  being.relic ? makeRelic(being, actNames) : makeFigure(lookOfBeing(being), being.quality);

/** Makes somebody, or an effect; there is one for every id. */
export const makeModel = (kind: "avatar" | "effect", id: string): Rig =>
  kind === "avatar" ? makeBeing(beingOf(id)) : makeEffect(effectOf(id));

/** A skeleton and its page, by their addresses: "avatar/1001/1001.sk" and the picture beside it. */
function drawSkeleton(address: string): Map<string, Buffer> | undefined {
  const [, path, kind, id] = /^((avatar|effect)\/([\w-]+)\/\3)\.(?:sk|webp)$/.exec(address) ?? [];
  if (!id) return undefined;
  const { data, page } = makeModel(kind as "avatar" | "effect", id).make();
  return new Map([
    [`${path}.sk`, Buffer.from(JSON.stringify(data))],
    [`${path}.webp`, page.encodeSync("webp", pageQuality)],
  ]);
}

/**
 * The files that are made together with the one of this address, by their addresses; nothing when it is no model's. Every id
 * has a model, and always the same.
 */
export const drawModel = (address: string): Map<string, Buffer> | undefined =>
  drawSkeleton(address) ?? drawFrames(address);
