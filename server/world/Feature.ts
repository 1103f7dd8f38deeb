import type { Player } from "./Player";
import type { Result } from "./refusal";

/** Requests that carry nothing stand in no schema. */
type RequestId = keyof netData.Requests | `${number}.${number}`;

interface Hooks {
  /** Gives a new player what he starts with. He isn't in the game yet, so he hears of nothing. */
  begin(player: Player): void;
  /** Sends what the client must know of this feature when the player comes into the game. */
  enter(player: Player): void;
  /** Features whose state others need on the client enter first, the lowest number before the rest. */
  order: number;
  /** Takes over items that are not kept in the bag, such as hero fragments, by their type in the item table. */
  keeps: Record<number, (player: Player, baseId: number, count: number) => void>;
}

/**
 * Answers a request. What it returns goes out as the generic result; a handler that sends an answer of its own returns
 * nothing.
 */
export type Handler<Id> = (
  player: Player,
  request: Id extends keyof netData.Requests ? netData.Requests[Id] : object,
) => Result | void;

type Part<Key> = Key extends keyof Hooks ? Hooks[Key] : Handler<Key>;

/** One feature of the game: its handlers by command id, and what it does when a player enters. */
export class Feature {
  readonly handlers = new Map<string, Handler<unknown>>();
  readonly begin: Hooks["begin"];
  readonly enter: Hooks["enter"];
  readonly order: number;
  readonly keeps: Hooks["keeps"];

  constructor({ begin, enter, order = Number.POSITIVE_INFINITY, keeps = {}, ...handlers }: Partial<Hooks>) {
    this.begin = begin ?? (() => {});
    this.enter = enter ?? (() => {});
    this.order = order;
    this.keeps = keeps;
    // the letters of "3.26x" stay with the client
    for (const [id, handler] of Object.entries(handlers))
      this.handlers.set(id.replace(/x+$/, ""), handler as Handler<unknown>);
  }
}

export const feature = <Key extends RequestId | keyof Hooks>(parts: { [Name in Key]: Part<Name> }): Feature =>
  new Feature(parts as Partial<Hooks>);
