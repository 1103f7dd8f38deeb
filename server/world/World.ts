import type { Database } from "../database";
import type { Connection } from "../socket/Connection";
import type { Answer, AnswerId } from "../socket/messages";
import { keepNext } from "./appointments";
import { dayOf, seconds, setForward, startOf, today } from "./clock";
import type { Features } from "./features";
import { Player, type Role } from "./Player";
import { type Owner, Records, record } from "./records";
import type { Tables } from "./tables";

/** How far the clock was set forward, in milliseconds, also after a restart. */
const clock = record("clock", () => ({ ahead: 0 }));
const opening = record("opening", () => ({ time: startOf(today()) }));
/** The day that has begun, and the features that still have to begin it. */
const lastDay = record("lastDay", () => ({ day: today(), left: [] as string[] }));
const lastId = record("lastId", () => ({ id: 0 }));

type Message = [to: Connection, frame: Uint8Array, mayWait: boolean];
/** A part of what time brings. Some only tell a player something. */
type Piece = { player?: Player; play(): void };

const dayFailed = "a feature couldn't begin the day";

/** The game: its players and what they share. */
export class World implements Owner {
  readonly records: Records;
  /** What the running change has touched. */
  readonly touched = new Set<Records>();
  /** Players in the game, and those whom the running change has looked up. */
  private readonly _players = new Map<number, Player>();
  /** The players who were looked up. */
  private readonly _visited = new Set<Player>();
  private _day?: number;
  /** What time has brought and is still to be done. */
  private _pieces: Piece[] = [];
  /** What the running change does at its end. */
  private readonly _endings = new Map<Player, Set<(player: Player) => void>>();
  /** What the running change wants to send. */
  private _outbox?: Message[];
  /** Runs a change and stores what it has touched, or nothing of it. */
  private readonly _store: (action: () => unknown) => unknown;
  /** The wallet types of currencies, by currency id and by the item that stands for it. */
  private _wealths?: Map<number, number>;

  /**
   * @param developers accounts that may run the developers' commands
   * @param hasPlatform whether a platform stands behind the accounts, on which players share, follow, stream and invite
   * @param channel the platform's name; some offer more than others
   */
  constructor(
    readonly database: Database,
    readonly tables: Tables,
    readonly features: Features,
    readonly developers: readonly string[] = [],
    readonly hasPlatform = true,
    readonly channel = "",
  ) {
    this.records = new Records(database, 0, this.touched);
    this._store = database.transaction((action: () => unknown) => {
      const value = action();
      this.end();
      for (const records of this.touched) records.save();
      return value;
    });
    setForward(clock.seenOf(this).ahead - setForward(0));
  }

  /** The day on which the server opened, at its beginning, in seconds. */
  get openingTime(): number {
    return opening.of(this).time;
  }

  /** How many days the server has been open; 1 on the first. */
  get openDays(): number {
    return today() - dayOf(this.openingTime) + 1;
  }

  /** An id for a thing that has a record of its own, such as a fate. No player's thing ever gets the same. */
  newId(): number {
    return ++lastId.of(this).id;
  }

  /** A player by his role's id, also one who is away. */
  player(id: number): Player | undefined {
    let player = this._players.get(id);
    if (player) return player;
    const role = this.database.prepare<[number], Role>("SELECT * FROM roles WHERE id = ?").get(id);
    if (!role) return undefined;
    player = new Player(this, role);
    this._players.set(id, player);
    this._visited.add(player);
    return player;
  }

  /** A player by his whole name: "s1.晨星". */
  playerNamed(name: string): Player | undefined {
    const id = this.database.prepare<[string], number>("SELECT id FROM roles WHERE name = ?").pluck().get(name);
    return id === undefined ? undefined : this.player(id);
  }

  rolesOf(account: string): Role[] {
    return this.database.prepare<[string], Role>("SELECT * FROM roles WHERE account = ? ORDER BY id").all(account);
  }

  /** Nothing when somebody else has the name. */
  createRole(account: string, name: string, sex: number): Role | undefined {
    const now = seconds();
    return this.change(() => {
      const role = this.database
        .prepare<[string, string, number, number, number], Role>(
          "INSERT OR IGNORE INTO roles (account, name, sex, created, seen) VALUES (?, ?, ?, ?, ?) RETURNING *",
        )
        .get(account, name, sex, now, now);
      if (role) for (const feature of this.features) feature.begin(this.player(role.id)!);
      return role;
    });
  }

  /**
   * Runs something that changes players or the world. All of it is stored, and only then are messages sent; when it
   * fails, nothing of it has happened.
   */
  change<Value>(action: () => Value): Value {
    if (this._outbox) return action();
    const outbox: Message[] = [];
    this._outbox = outbox;
    try {
      const value = this._store(action) as Value;
      for (const [connection, frame, mayWait] of outbox) connection.write(frame, mayWait);
      return value;
    } catch (error) {
      this._endings.clear();
      for (const records of this.touched) records.reset();
      throw error;
    } finally {
      this._outbox = undefined;
      this.touched.clear();
      for (const player of this._visited) if (!player.connection) this.forget(player);
      this._visited.clear();
    }
  }

  atEnd(player: Player, action: (player: Player) => void): void {
    const actions = this._endings.get(player) ?? new Set();
    this._endings.set(player, actions.add(action));
  }

  private end(): void {
    for (const [player, actions] of this._endings) {
      for (const action of actions) {
        // it may be asked for again by one that follows
        actions.delete(action);
        action(player);
      }
      this._endings.delete(player);
    }
  }

  /** Lets time pass for everybody who is there; the next tick brings what belongs to it. */
  letPass(milliseconds: number): void {
    clock.of(this).ahead = setForward(milliseconds);
    for (const player of this.online) this.tellTime(player);
  }

  private tellTime(player: Player): void {
    for (const feature of this.features) feature.tellTime?.(player);
  }

  /** Does all that time brings: a new day, and what was arranged for this second. */
  tick(): void {
    while (this.step());
  }

  /** Does the next piece of what time brings; false when nothing is left. Requests can come in between two of them. */
  step(): boolean {
    const next = this._pieces.shift();
    if (next) next.play();
    else if (this._day !== today()) this.beginDay();
    else return keepNext(this, seconds());
    return true;
  }

  /**
   * Each feature begins the day by itself, so that one that fails doesn't keep the others in yesterday. A server that ended
   * in the middle of that goes on with those who are left. Then players hear of it.
   */
  private beginDay(): void {
    const { newDays } = this.features;
    const day = today();
    const isNew = this.change(() => {
      const last = lastDay.of(this);
      // a machine's clock may be set back by a few seconds, just after midnight
      if (last.day === day || last.day === day + 1) return false;
      Object.assign(last, { day, left: [...newDays.keys()] });
      return true;
    });
    this._day = day;
    for (const name of lastDay.seenOf(this).left)
      this._pieces.push({
        play: () =>
          this.attempt(dayFailed, () => {
            const last = lastDay.of(this);
            last.left = last.left.filter(other => other !== name);
            newDays.get(name)?.(this);
          }),
      });
    if (isNew) this._pieces.push({ play: () => this.queue(player => this.tellDay(player)) });
  }

  private tellDay(player: Player): void {
    // the client's own clock may still be in the old day
    this.attempt(dayFailed, () => this.tellTime(player));
    player.send("28.29", {});
    for (const feature of this.features) if (feature.midnight) this.attempt(dayFailed, () => feature.midnight!(player));
  }

  /** Tells everybody who is here something that takes long: one after the other, so that answers come in between. */
  tellInTurn(tell: (player: Player) => void): void {
    this.queue(player => this.attempt("news have failed", () => tell(player)));
  }

  private queue(play: (player: Player) => void): void {
    this._pieces.push(...this.online.map(player => ({ player, play: () => player.connection && play(player) })));
  }

  /** A player is about to hear how all stands now. */
  forgetNews(player: Player): void {
    this._pieces = this._pieces.filter(piece => piece.player !== player);
  }

  /** A change that nobody waits for: when it fails, that is told here, and the world goes on. */
  private attempt(failure: string, action: () => void): void {
    try {
      this.change(action);
    } catch (error) {
      console.error(`${failure}:`, error);
    }
  }

  /** Sends a message when the running change is stored. */
  send(connection: Connection, id: string, body: object): void {
    this.write(connection, connection.pack(id, body));
  }

  /** Sends the same to many players, who are all in the game. It may come a moment later, but never out of turn. */
  sendToAll<Id extends AnswerId>(players: readonly Player[], id: Id, body: Answer<Id>): void {
    const frame = players[0]?.connection?.pack(id, body);
    if (frame) for (const { connection } of players) this.write(connection!, frame, true);
  }

  private write(connection: Connection, frame: Uint8Array, mayWait = false): void {
    if (this._outbox) this._outbox.push([connection, frame, mayWait]);
    else connection.write(frame, mayWait);
  }

  /** Everybody who is in the game. */
  get online(): Player[] {
    return [...this._players.values()].filter(player => player.connection);
  }

  /** A player comes into the game. */
  join(id: number, connection: Connection): Player {
    const player = this.player(id)!;
    player.connection = connection;
    this.attempt(`nobody will know when ${player.role.name} has come`, () => this.see(player));
    return player;
  }

  leave(player: Player): void {
    player.connection = undefined;
    this.attempt(`${player.role.name} has left, but not for all features`, () => {
      this.see(player);
      for (const feature of this.features) feature.leave(player);
    });
    this.forget(player);
  }

  private forget({ id, records }: Player): void {
    this._players.delete(id);
    records.leave();
  }

  /** Others are told how long ago he was there. */
  see({ role }: Player, time = seconds()): void {
    role.seen = time;
    this.database.prepare("UPDATE roles SET seen = ? WHERE id = ?").run(role.seen, role.id);
  }

  /** The wallet type of a currency, given by its id or by the item that stands for it. */
  wealthOf(thing: number): number | undefined {
    if (!this._wealths) {
      const rows = this.tables.get("mydb_ziyuanmeiju_tbl").rows.filter(row => row.number("VCT"));
      const byHeading = (heading: string) => rows.map(row => [row.number(heading), row.number("VCT")] as const);
      this._wealths = new Map([...byHeading("对应物品"), ...byHeading("ID")]);
    }
    return this._wealths.get(thing);
  }

  keeperOf(baseId: number) {
    const row = this.tables.get("mydb_item_base_tbl_utf8").find(baseId);
    return row && this.features.keeperOf(row.number("类型"));
  }
}
