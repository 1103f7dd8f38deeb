import { type AvatarSide, world } from "#client/game/acg/logic/world";

declare module "#client/game/acg/logic/world" {
  /** What plots ask beyond what creatures and the map ask. */
  interface AvatarSide {
    /** With type 1: only the creatures of a plot are seen. */
    hideSomething(setting: { type: number; bHide: boolean }): void;
    roleGoToAndPlay(tmpId: number, loop: boolean, motion: string): void;
  }
}

/** The side that draws creatures, once it is there. */
export const avatars = (): AvatarSide | null | undefined => world.avatar?.avatarProxy;
