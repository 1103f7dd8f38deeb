import type { Connection } from "../socket/Connection";
import type { Answer, AnswerId } from "../socket/messages";
import type { Player } from "./Player";

/** A message that always tells the whole state of something. */
export interface Bulletin {
  tell(player: Player): void;
  /** Tells a player in the game only what he doesn't know yet: `player.atEnd(progress.tellNews)`. */
  tellNews(player: Player): void;
}

/** Declares such a message: `const progress = bulletin("9.45", player => ({ infos: showAll(player) }))`. */
export function bulletin<Id extends AnswerId>(id: Id, read: (player: Player) => Answer<Id>): Bulletin {
  const told = new WeakMap<Connection, string>();
  const send = (player: Player, onlyNews: boolean): void => {
    const { connection } = player;
    if (!connection) return;
    const state = read(player);
    const text = JSON.stringify(state);
    if (onlyNews && text === told.get(connection)) return;
    told.set(connection, text);
    player.send(id, state);
  };
  return { tell: player => send(player, false), tellNews: player => send(player, true) };
}
