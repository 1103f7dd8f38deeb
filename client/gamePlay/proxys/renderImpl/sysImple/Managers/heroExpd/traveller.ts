import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";

const FIGURE = "1043";
const GLIDE = 600;

let figure: SkeletonEffect | undefined;

/** The player on the map: one figure that goes from stage to stage. */
export const traveller = {
  goTo(place: Container): void {
    if (!figure || figure.destroyed) figure = ResGetTools.playSkEffect(place, FIGURE, "texiao", true);
    if (!figure || figure.parent === place) return;
    place.adopt(figure);
    Tween.to<Container>(figure, { x: 0, y: 0 }, GLIDE);
  },
};
