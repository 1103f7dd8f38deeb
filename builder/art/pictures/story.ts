/*
 * Lists finished scene sketches under the names of their pictures and gives them one common
 * canvas; the painting itself is done by the imported sketches.
 */
import { lanternTown, nameless, theWind } from "../story/beginning";
import { bridgeHead } from "../story/bridgeHead";
import { supper, theBrush, traveller } from "../story/ending";
import { summoning } from "../story/summoning";
import { type Drawing, type Sketch, sized } from "./Sketch";

/**
 * Sets the size once, so that the scenes can't drift apart.
 */
const painting = (sketch: Sketch): Drawing => sized(750, 1625, sketch);

/** The paintings of the opening story, and the one on which heroes appear. */
export const storyDrawings: Record<string, Drawing> = {
  story_lanterns: painting(lanternTown),
  story_nameless: painting(nameless),
  story_wind: painting(theWind),
  story_supper: painting(supper),
  story_traveller: painting(traveller),
  story_brush: painting(theBrush),
  25100: painting(bridgeHead),
  bg_zhaohuan1: painting(summoning),
};
