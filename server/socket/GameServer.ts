import { resultIdOf } from "../world/Feature";
import type { Player, Role } from "../world/Player";
import { Refusal } from "../world/refusal";
import type { World } from "../world/World";
import type { Connection } from "./Connection";

/** Codes of the generic result that no feature gives. */
export const Failure = { UNKNOWN_REQUEST: 404, SERVER_ERROR: 500 } as const;

/** The client has loaded everything and waits for the state of the game, which it gets once. */
const CLIENT_READY = "2.5";

/** Serves the players in the game: brings their requests to the features and sees to it that they are kept whole. */
export class GameServer {
  /** Requests that no feature answers, and of which that was said. */
  private readonly _unanswered = new Set<string>();

  constructor(private readonly _world: World) {}

  /** Lets a role in. A connection that its account has in the game already ends. */
  enter({ id, account }: Role, connection: Connection): void {
    for (const player of this._world.online) if (player.role.account === account) this.sendAway(player);
    const player = this._world.join(id, connection);
    let isReady = false;
    connection.onRequest = (request, body) => {
      if (request !== CLIENT_READY) return this.answer(player, request, body);
      if (!isReady) this.showGame(player);
      isReady = true;
    };
    connection.onEnd = () => {
      if (player.connection === connection) this._world.leave(player);
    };
    connection.send("1.5", { nErrorCode: 0, nSvrZoneid: 1 });
    connection.send("2.47", {});
  }

  private showGame(player: Player): void {
    this._world.forgetNews(player);
    const features = [...this._world.features];
    try {
      this._world.change(() => {
        for (const feature of features) feature.enter(player);
      });
    } catch {
      // what one can't tell must not keep the others from it
      for (const feature of features) this.attempt(player, CLIENT_READY, () => feature.enter(player));
    }
  }

  private sendAway(player: Player): void {
    const { connection } = player;
    this._world.leave(player);
    connection?.send("1.16", {});
    connection?.end("refused", "logged in elsewhere");
  }

  private attempt(player: Player, id: string, action: () => void): void {
    try {
      this._world.change(action);
    } catch (error) {
      if (error instanceof Refusal) return error.tell(player, id);
      console.error(`"${id}" of ${player.role.name} failed:`, error);
      player.sendResult(id, Failure.SERVER_ERROR);
    }
  }

  private answer(player: Player, id: string, request: object): void {
    const handler = this._world.features.handlerOf(id);
    if (!handler) {
      if (!this._unanswered.has(id)) console.warn(`no feature answers "${id}"`);
      this._unanswered.add(id);
      return player.sendResult(id, Failure.UNKNOWN_REQUEST);
    }
    const resultId = resultIdOf(id, handler);
    this.attempt(player, resultId, () => {
      const result = handler(player, request);
      if (result !== undefined) player.sendResult(resultId, result);
    });
  }
}
