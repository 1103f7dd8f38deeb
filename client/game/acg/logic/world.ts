import type { PlayerRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerRole";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import type { Data } from "#client/gamePlay/proxys/logicImpl/Data";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { Point } from "#engine/Container";

/** What the other bundles call of a leader: a command by name, answered at once. */
export interface LogicCommands {
  handleLogicCommand(name: string, body?: unknown, kind?: string): void;
}

/** The side that draws creatures. Ids are the creatures' temporary ones; without an avatar they answer nothing. */
export interface AvatarSide {
  getRole(tmpId: number): { isMoving: boolean; dir: number } | null | undefined;
  getRoleGridPoint(tmpId: number): Point | null | undefined;
  getRolePixPoint(tmpId: number): Point | null | undefined;
  /** The length of one attack motion, in milliseconds. */
  getMasterMotionCycleTime(wieldSingle: unknown): number;
  /** Another map is shown. */
  mapChange(change: object): void;
  /** Lets a creature say something. */
  roleChat(line: { dwTmpId: number; message: string }): void;
  getPlayerUIRole(data: { arModels: ModelArray }): PlayerUIRole;
  getMonsterRole(data: { arModels: ModelArray }): PlayerUIRole;
  getPlayerRole(data: { cret: Cret; arModels: ModelArray }): PlayerRole;
}

/** Model texts by slot, 0 for none; `ModelType` names the slots. */
export type ModelArray = (string | number)[];

/**
 * The player's data and the leaders of the bundles, where everyone reads them. It imports nothing but types, so that
 * creatures, handlers, screens and the ground floor can all use it without importing each other.
 */
class World {
  /** Draws the creatures. */
  avatar?: LogicCommands & { avatarProxy?: AvatarSide | null };
  /** Runs the screens. */
  render?: { logicCommandHandler(name: string, body?: unknown, type?: string): void };
  /** Walks on the world map. */
  map?: LogicCommands;
  /** Loads pictures, sounds and tables. */
  loader?: LogicCommands;

  private _data?: Data;

  /** Made when the game-play code has loaded, before any screen, and never replaced. */
  get data(): Data {
    if (!this._data) throw new Error("the player's data is read before the game-play code has loaded");
    return this._data;
  }
  set data(data: Data) {
    this._data = data;
  }

  /** False only during the first part of the loading. */
  get hasData(): boolean {
    return this._data !== undefined;
  }

  /** Calls every manager that listed the name, before it returns. */
  tellScreens(...call: [name: string, body?: unknown]): void {
    this.render?.logicCommandHandler(...call);
  }

  /** Tells the side that draws the creatures. */
  tellAvatars(...command: Parameters<LogicCommands["handleLogicCommand"]>): void {
    this.avatar?.handleLogicCommand(...command);
  }
}

export const world = new World();
