/*
 * Makes a row class for the boss table from the column rules in `worldBoss`.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { worldBoss } from "#client/gamePlay/rules/worldBoss";

export class WorldBossTpl extends rowsOf(worldBoss) {}
