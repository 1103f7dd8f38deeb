import { plainId } from "#client/game/acg/netconnection/wire/payloads";
import type { Pair } from "#client/game/resource/format/lists";
import type { Deed } from "./deeds";
import type { HeroPart } from "./Heroes";
import type { Traits } from "./Items";
import type { Shop } from "./orders";
import type { Player } from "./Player";
import type { Result } from "./refusal";
import type { World } from "./World";

/** Requests that carry nothing stand in no schema. */
type RequestId = keyof netData.Requests | `${number}.${number}`;

/** Where things are kept that don't lie in the bag. */
export interface Keeper {
  add(player: Player, baseId: number, count: number): void;
  /** Whether things find room. Without it there always is some. */
  fits?(player: Player, things: readonly Pair[]): boolean;
  /** How the use of an item is refused when its content finds no room there. */
  full?: number;
}

/** Bags that can be full when something comes back from heroes. */
export type Room = "bag" | "heroes" | "fates" | "stones" | "curios";

interface Hooks {
  /** Gives a new player what he starts with. He isn't in the game yet, so he hears of nothing. */
  begin(player: Player): void;
  /** Sends what the client must know of this feature when the player comes into the game. */
  enter(player: Player): void;
  /** The player goes. Nothing can be sent to him any more. */
  leave(player: Player): void;
  /** Sends the message by which the client sets its clock: before a new day, and when time was set forward. */
  tellTime(player: Player): void;
  /** A new day has begun for a player who is in the game; the client has been told. Others learn it when they enter. */
  midnight(player: Player): void;
  /** A new day has begun in the world, also when nobody is there. */
  newDay(world: World): void;
  /** Hears what players do, whichever feature it belongs to. */
  hears(player: Player, deed: Deed): void;
  /**
   * Features whose state others need on the client enter first, the lowest number before the rest. Infinity comes after all
   * others.
   */
  order: number;
  /** Takes over items that are not kept in the bag, such as hero fragments, by their type in the item table. */
  keeps: Record<number, Keeper>;
  /** What a new thing of a kind has from the beginning, such as a skill; each gets its own. */
  born(player: Player, thing: number): Traits | undefined;
  /** How many cells are free in a bag of its own; below 0 when more lies there than should. */
  rooms: { readonly [Name in Room]?: (player: Player) => number };
  /** What others see of a player by it. All that makes his heroes stronger must be seen. */
  shows(player: Player): netData.Body<netData.stDisplayInfo>;
  /** What the feature has to do with heroes: what they gain by it, and what keeps them busy. */
  heroes: HeroPart;
  /** The goods that the feature sells for money: `shop: sells({ ... })`. */
  shop: Shop;
}

/**
 * Answers a request. What it returns goes out as the generic result; a handler that sends an answer of its own returns
 * nothing.
 */
export type Handler<Id> = (
  player: Player,
  request: Id extends keyof netData.Requests ? netData.Requests[Id] : object,
) => Result | void;

/** A handler whose result goes out as that of another request. */
const resultIds = new WeakMap<Handler<never>, string>();

/** For requests whose result the client expects under another command id: `"7.2": answeredAs("7.3", player => ...)`. */
export function answeredAs<Given extends Handler<never>>(id: string, handler: Given): Given {
  resultIds.set(handler, id);
  return handler;
}

/** The command id under which a request's result goes out. */
export const resultIdOf = (id: string, handler: Handler<never>): string => resultIds.get(handler) ?? id;

type Part<Key> = Key extends keyof Hooks ? Hooks[Key] : Handler<Key>;

/** One feature of the game: its handlers by command id, and what it does when a player enters. */
export class Feature {
  readonly handlers = new Map<string, Handler<unknown>>();
  readonly begin: Hooks["begin"];
  readonly enter: Hooks["enter"];
  readonly leave: Hooks["leave"];
  readonly tellTime?: Hooks["tellTime"];
  readonly midnight?: Hooks["midnight"];
  readonly newDay?: Hooks["newDay"];
  readonly hears?: Hooks["hears"];
  readonly order: number;
  readonly keeps: Hooks["keeps"];
  readonly born?: Hooks["born"];
  readonly rooms: Hooks["rooms"];
  readonly shows?: Hooks["shows"];
  readonly heroes: HeroPart;
  readonly shop?: Shop;

  constructor(parts: Partial<Hooks>) {
    const {
      begin,
      enter,
      leave,
      tellTime,
      midnight,
      newDay,
      hears,
      order = Number.MAX_VALUE,
      keeps = {},
      born,
      rooms = {},
      shows,
      heroes = {},
      shop,
      ...handlers
    } = parts;
    this.begin = begin ?? (() => {});
    this.enter = enter ?? (() => {});
    this.leave = leave ?? (() => {});
    this.tellTime = tellTime;
    this.midnight = midnight;
    this.newDay = newDay;
    this.hears = hears;
    this.order = order;
    this.keeps = keeps;
    this.born = born;
    this.rooms = rooms;
    this.shows = shows;
    this.heroes = heroes;
    this.shop = shop;
    for (const [id, handler] of Object.entries(handlers)) this.handlers.set(plainId(id), handler as Handler<unknown>);
  }
}

export const feature = <Key extends RequestId | keyof Hooks>(parts: { [Name in Key]: Part<Name> }): Feature =>
  new Feature(parts);
