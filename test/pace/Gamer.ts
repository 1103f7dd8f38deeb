import { join } from "node:path";
import { type Hero, HeroBook, type Player, seconds, today, WealthType } from "#server/feature";
import { curiosOf } from "#server/features/curios/curioBag";
import { fateBag } from "#server/features/fates/fates";
import { ADVENTURE, membersOf, scoreOf } from "#server/features/heroes/formations";
import { kept as stones } from "#server/features/stones/stones";
import { root } from "#server/settings";
import type { Connection } from "#server/socket/Connection";
import type { GameServer } from "#server/socket/GameServer";
import { type Answer, type AnswerId, Messages } from "#server/socket/messages";
import type { World } from "#server/world/World";
import { Diary } from "./Diary";
import type { Fitting } from "./Fitting";
import { habits } from "./habits";
import { pass } from "./world";

type RequestId = keyof netData.Requests & string;

const messages = new Messages(join(root, "build/res/protobuf"));

const minute = 60;
/** After so many seconds somebody who waits looks whether there is something new. */
const patience = 30;
/** Finding the screen for the next thing takes so many seconds. */
const way = 4;
/** So many seconds a battle and each action in it take at double speed; one that he skips is over at once. */
const battleTime = { start: 4, action: 0.55, skipped: 5, result: 4 };
/** Who has lost so often tries again when he is stronger by this part, or on his next visit. */
const triesEach = 2;
const growth = 0.03;

/**
 * A sensible player without a screen. He sends what the client would send, and each tap takes the time that it takes people.
 * What he does stands in `habits`.
 */
export class Gamer {
  readonly diary = new Diary(this);
  player!: Player;
  /** Seconds that he has been in the game, over all visits. */
  played = 0;
  battles = 0;
  /** The habit that he follows now. */
  doing = "";
  private readonly _began = seconds();
  private _visit = 0;
  /** The combat power with which he has lost a battle on a visit, and how often. */
  private readonly _lost = new Map<number, { power: number; visit: number; tries: number }>();
  private readonly _done = new Map<string, number>();
  private readonly _doneNow = new Set<string>();
  /** The player's belongings after his last request, as long as nothing else has happened. */
  private _belongings?: ReadonlyMap<number, number>;
  private _heard: { id: string; body: object }[] = [];

  /** @param fitting makes the monsters as strong as they should be for him, where that is what he plays for */
  constructor(
    private readonly _server: GameServer,
    readonly world: World,
    readonly name: string,
    private readonly _fitting?: Fitting,
  ) {}

  // ---- being there

  /** Plays as long as there is something to do, and at most so many minutes; who `stays` waits for more. */
  visit(minutes: number, stays = false): void {
    this.enter();
    for (const end = this.played + minutes * minute; this.played < end; ) {
      if (this.takeTurn()) continue;
      if (!stays) break;
      this.diary.wait(patience);
      this.pass(patience);
    }
    this._fitting?.fitRest(this);
    this.diary.endVisit();
    this._connection.onEnd?.();
  }

  private enter(): void {
    const { world, name } = this;
    const role = world.rolesOf(name)[0] ?? world.createRole(name, `s1.${name}`, 1)!;
    this._heard = [];
    this._belongings = undefined;
    this._visit++;
    this._doneNow.clear();
    this._server.enter(role, this._connection);
    this.player = world.player(role.id)!;
    this._connection.onRequest("2.5", {});
  }

  /** Follows his habits until a battle is over: what it has brought is put to use first. Gives whether he did anything. */
  private takeTurn(): boolean {
    const { played, battles } = this;
    for (const [name, habit] of Object.entries(habits)) {
      const begin = this.played;
      this.doing = name;
      habit(this);
      if (this.played > begin) this.pass(way);
      if (this.battles > battles) break;
    }
    return this.played > played;
  }

  pass(seconds: number): void {
    this._belongings = undefined;
    pass(this.world, seconds);
    this.played += seconds;
    this.diary.look();
  }

  /** Hours since he began. */
  get age(): number {
    return (seconds() - this._began) / 3600;
  }

  // ---- talking to the server

  private readonly _connection = {
    pack: (id, body) => ({ id, body }) as never,
    write: frame => void this._heard.push(frame as never),
    send: () => {},
    end: () => {},
  } as Partial<Connection> as Connection;

  /** All messages with these ids since he has come in. */
  heard<Id extends AnswerId>(...ids: Id[]): readonly Answer<Id>[] {
    return this._heard.filter(({ id }) => ids.includes(id as Id)).map(({ body }) => body as Answer<Id>);
  }

  /**
   * Sends a request; gives whether it has changed what he has. Only then it takes time: what can't be had now, his screen
   * wouldn't offer him.
   */
  ask<Id extends RequestId>(id: Id, body: netData.Request<Id> = {} as never, seconds = 3): boolean {
    const before = this._belongings ?? this.belongings();
    this.send(id, body);
    const isOfUse = this.diary.compare(before, (this._belongings = this.belongings()));
    if (isOfUse) this.pass(seconds);
    return isOfUse;
  }

  private send<Id extends RequestId>(id: Id, body: netData.Request<Id>): void {
    this._belongings = undefined;
    this._connection.onRequest(id, messages.requests.read(id, messages.requests.write(id, body)));
  }

  /**
   * How much he has of everything: items and heroes by their ids, also those with a bag of their own, currencies by theirs, and
   * his combat power under 0.
   */
  belongings(): Map<number, number> {
    const { player } = this;
    const { bag, wallet, heroes } = player;
    const all = new Map([[0, scoreOf(player)]]);
    const add = (thing: number, count = 1): unknown => all.set(thing, (all.get(thing) ?? 0) + count);
    for (const { dwBaseID, dwCount } of bag.all) add(dwBaseID, dwCount);
    for (const type of Object.values(WealthType)) if (wallet.get(type)) all.set(type, wallet.get(type));
    for (const { cardid } of heroes.all) add(cardid);
    for (const { baseId } of fateBag(player)) add(baseId);
    for (const { baseid } of [...stones.of(player).bag, ...curiosOf(player)]) add(baseid);
    return all;
  }

  // ---- battles

  /** Fights a battle that a request begins, unless he has lost it too often; gives whether he has won. */
  fight<Id extends RequestId>(battle: number, id: Id, body: netData.Request<Id>): boolean {
    if (!this.dares(battle)) return false;
    const before = this.heard("7.11").length;
    this.send(id, body);
    const record = this.heard("7.11")[before];
    if (!record) return false;
    const { tables } = this.world;
    const fighttype = tables.get("mydb_fightins_tbl").find(battle)!.number("结算类型");
    const canSkip = tables.get("mydb_tiaoguozhandou_tbl").find(fighttype)?.number("是否可由特权跳过");
    const actions = (record.newrounds?.rounds ?? []).reduce(
      (sum, one) => sum + (one.allaction?.actions?.length ?? 0),
      0,
    );
    this.battles++;
    this.pass(canSkip ? battleTime.skipped : battleTime.start + battleTime.action * actions);
    this.ask("7.12", { fighttype, Giveup: 0 }, 0);
    const won = Boolean(this.heard("7.13").at(-1)?.win);
    this.remember(battle, won);
    this.pass(battleTime.result);
    return won;
  }

  /** Whether the player tries a battle now. */
  private dares(battle: number): boolean {
    if (this._fitting && !this._fitting.prepare(this, battle)) return false;
    const lost = this._lost.get(battle);
    return !lost || lost.tries < triesEach || lost.visit < this._visit || this.isStronger(lost.power);
  }

  private isStronger(power: number): boolean {
    return this.power >= power * (1 + growth);
  }

  private remember(battle: number, won: boolean): void {
    this.diary.fought(battle, won);
    const lost = this._lost.get(battle);
    if (won) this._lost.delete(battle);
    else if (lost && lost.visit === this._visit && !this.isStronger(lost.power)) lost.tries++;
    else this._lost.set(battle, { power: this.power, visit: this._visit, tries: 1 });
  }

  /** Whether the player thinks of something for the first time on this day. */
  isFirstToday(thought: string): boolean {
    if (this._done.get(thought) === today()) return false;
    this._done.set(thought, today());
    return true;
  }

  /** Whether the player thinks of something for the first time on this visit. */
  isFirstNow(thought: string): boolean {
    const isFirst = !this._doneNow.has(thought);
    this._doneNow.add(thought);
    return isFirst;
  }

  // ---- what he has

  get power(): number {
    return scoreOf(this.player);
  }

  /** His heroes in the line-up of the adventure. */
  get team(): Hero[] {
    return membersOf(this.player, ADVENTURE).map(({ hero }) => hero);
  }

  get book(): HeroBook {
    return HeroBook.of(this.world.tables);
  }
}
