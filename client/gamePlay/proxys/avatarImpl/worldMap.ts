import { world } from "#client/game/acg/logic/world";
import type { ACGMap } from "#client/game/acg/map/ACGMap";

/** The bundle of the world map, which hears of clicks on creatures and of the player's steps. */
export const worldMap = () => world.map as ACGMap | undefined;
