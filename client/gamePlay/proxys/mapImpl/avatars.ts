import { type AvatarSide, world } from "#client/game/acg/logic/world";
import type { Point } from "#engine/Container";

declare module "#client/game/acg/logic/world" {
  /** What the map asks beyond what creatures themselves ask. The master is the player's own avatar. */
  interface AvatarSide {
    getMasterGridPoint(): Point | null | undefined;
    getMasterPixPoint(): Point | null | undefined;
    roleCanMove(tmpId: number): boolean;
    /** Whether a creature is on its way to the cell already. */
    cretSameDest(cell: Point, tmpId: number): boolean;
    /** Turns it to one of the eight directions. */
    RoleChangeDir(tmpId: number, dir: number): void;
  }
}

/** The side that draws creatures, once it is there. */
export const avatars = (): AvatarSide | null | undefined => world.avatar?.avatarProxy;
