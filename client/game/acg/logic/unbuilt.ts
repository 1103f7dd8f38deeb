import type { AvatarModel } from "#client/gamePlay/proxys/logicImpl/materias/AvatarModel";

declare module "#client/game/acg/render/managers" {
  interface Managers {
    cardBagManager?: { maxStar: number; openMe(): boolean };
  }
}

/**
 * What the logic side calls of classes that are not built yet. When one lands, its line goes from here and its callers
 * import it.
 */
export const unbuilt: {
  DyeTools?: { dye(model: AvatarModel, type: number): void };
  GameAction?: { doAction(id: number, args: object): void };
} = {};
