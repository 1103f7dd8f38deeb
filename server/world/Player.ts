import { addUp, type Pair } from "#client/game/resource/format/lists";
import type { Connection } from "../socket/Connection";
import type { Answer, AnswerId } from "../socket/messages";
import type { Deed } from "./deeds";
import type { Keeper } from "./Feature";
import { Heroes } from "./Heroes";
import { Items } from "./Items";
import { sendSpare } from "./letters";
import { type Owner, Records } from "./records";
import { type Result, refuse } from "./refusal";
import { roleRecord } from "./roleRecord";
import { asItem } from "./things";
import { Wallet, WealthType } from "./Wallet";
import type { World } from "./World";

/** A role as it was created. */
export interface Role {
  id: number;
  account: string;
  /** With the prefix of the server, as in "s1.晨星". */
  name: string;
  sex: number;
  /** The moments of the role's creation and of its last entry, in seconds. */
  created: number;
  seen: number;
}

const keptInBag: Keeper = { add: ({ bag }, baseId, count) => bag.add(baseId, count) };

/** A player, in the game or not: what he has, and the way to tell him. */
export class Player implements Owner {
  readonly records: Records;
  readonly wallet = new Wallet(this);
  readonly bag = new Items(this, "bag");
  readonly warehouse = new Items(this, "warehouse");
  readonly treasures = new Items(this, "treasures");
  readonly heroes = new Heroes(this);
  /** Missing while he is away. */
  connection?: Connection;

  constructor(
    readonly world: World,
    readonly role: Role,
  ) {
    this.records = new Records(world.database, role.id, world.touched);
  }

  get id(): number {
    return this.role.id;
  }

  get level(): number {
    return this.wallet.get(WealthType.LEVEL);
  }

  get vipLevel(): number {
    return roleRecord.seenOf(this).vipLevel;
  }

  set vipLevel(level) {
    roleRecord.of(this).vipLevel = level;
  }

  /** Tells all features that he did something; see deeds.ts. */
  did<Name extends keyof Deeds>(
    name: Name,
    count = 1,
    ...[more]: object extends Deeds[Name] ? [] : [Deeds[Name]]
  ): void {
    const deed = { ...(more as object), name, count } as unknown as Deed;
    for (const feature of this.world.features.hearers) feature.hears(this, deed);
  }

  /** Does something at the end of the running change, once however often it was asked for: `player.atEnd(tellScores)`. */
  atEnd(action: (player: Player) => void): void {
    this.world.atEnd(this, action);
  }

  /** Sends a message once everything that the request changes is stored. Players who are away miss it. */
  send<Id extends AnswerId>(id: Id, body: Answer<Id>): void {
    if (this.connection) this.world.send(this.connection, id, body);
  }

  /** Sends the generic result of a request. */
  sendResult(request: string, result: Result): void {
    const [maincmd, subcmd] = request.split(".").map(Number);
    this.send("2.6", { ...(typeof result === "number" ? { code: result } : result), maincmd, subcmd });
  }

  /** Whether the player has all of these currencies and items. */
  has(things: readonly Pair[]): boolean {
    return addUp(things).every(({ type, value }) => {
      const wealth = this.world.wealthOf(type);
      return (wealth ? this.wallet.get(wealth) : this.bag.spare(type)) >= value;
    });
  }

  /** Takes a price of currencies and items; the request is refused with `reason` when something is missing. */
  pay(things: readonly Pair[], reason: Result): void {
    for (const { type, value } of things) {
      const wealth = this.world.wealthOf(type);
      if (!(wealth ? this.wallet.spend(wealth, value) : this.bag.take(type, value))) refuse(reason);
    }
  }

  /** Whether all of these find room, in the bag or wherever else they are kept. */
  fits(things: readonly Pair[]): boolean {
    const keepers = new Set(things.map(({ type }) => this.world.keeperOf(type)));
    const isFree = (keeper: Keeper): boolean =>
      keeper.fits?.(
        this,
        things.filter(({ type }) => this.world.keeperOf(type) === keeper),
      ) ?? true;
    return this.bag.fits(things) && [...keepers].every(keeper => !keeper || isFree(keeper));
  }

  /**
   * Gives currencies and items. What finds no room comes by mail, unless there is a `reason`: then the request is refused
   * with it.
   */
  gain(things: readonly Pair[], reason?: Result): void {
    if (reason !== undefined && !this.fits(things)) refuse(reason);
    const left = things.filter(thing => !this.takeIn(thing));
    if (left.length) sendSpare(this, left);
  }

  /** False when there is no room for it. */
  private takeIn(thing: Pair): boolean {
    const { type, value } = thing;
    const wealth = this.world.wealthOf(type);
    if (wealth) this.wallet.add(wealth, value);
    else if (this.fits([thing])) (this.world.keeperOf(type) ?? keptInBag).add(this, type, value);
    else return false;
    return true;
  }

  /** Shows him what he has got. */
  show(things: readonly Pair[]): void {
    if (things.length) this.send("28.43", { infos: this.asItems(things) });
  }

  /** Gives him things as `gain` does, and shows them. */
  reward(things: readonly Pair[], reason?: Result): void {
    this.gain(things, reason);
    this.show(things);
  }

  /** Gives him one of many small rewards: he is told in passing. What goes into the wallet tells of itself. */
  rewardInPassing(things: readonly Pair[], reason?: Result): void {
    this.gain(things, reason);
    const items = things.filter(({ type }) => !this.world.wealthOf(type));
    if (items.length) this.send("28.43", { infos: this.asItems(items), inPassing: true });
  }

  /** Things as messages carry them: the client shows a currency as the item that stands for it. */
  asItems(things: readonly Pair[]): netData.Body<netData.stBaseItemInfo>[] {
    const currencies = this.world.tables.get("mydb_ziyuanmeiju_tbl");
    const items = things.map(({ type, value }) => ({ type: currencies.find(type)?.number("对应物品") || type, value }));
    return addUp(items).map(asItem);
  }
}
