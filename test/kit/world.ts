import { join } from "node:path";
import { afterEach } from "vitest";
import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { RpcEncoderFac } from "#client/game/acg/netconnection/business/RpcEncoderFac";
import { plainId } from "#client/game/acg/netconnection/wire/payloads";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import type { PackTable } from "#client/game/resource/format/PackTable";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { timer } from "#engine/Timer";
import { answeredBy } from "#messages/commands";
import { openDatabase } from "#server/database";
import { bag } from "#server/features/bag";
import type { Connection } from "#server/socket/Connection";
import { Failure, GameServer } from "#server/socket/GameServer";
import { Messages } from "#server/socket/messages";
import { setChance } from "#server/world/chance";
import { seconds } from "#server/world/clock";
import type { Feature } from "#server/world/Feature";
import { Features } from "#server/world/features";
import { payOrder, placeOrder } from "#server/world/orders";
import type { Player, Role } from "#server/world/Player";
import { outdate } from "#server/world/snapshot";
import { Table, Tables } from "#server/world/tables";
import { World } from "#server/world/World";
import { underWay } from "#sys/requests";
import { changePlayer, startPlayer } from "./player";
import { goAlong, tell } from "./screens";
import { giveGameTables } from "./tables";
import { keepForTests } from "./tests";

const build = join(import.meta.dirname, "../../build");
const messages = new Messages(join(build, "res/protobuf"));

/** Both sides read the same tables, also those that a test makes up; the server has some of its own. */
class SharedTables extends Tables {
  private readonly _shared = new WeakMap<PackTable, Table>();

  override get(name: string): Table {
    const shared = TplBase.templates.get(name);
    if (!shared) return super.get(name);
    let table = this._shared.get(shared);
    if (!table) this._shared.set(shared, (table = new Table(shared)));
    return table;
  }
}

type Message = [id: string, bytes: Uint8Array];

/** The player whose screens the test looks at; he may run the developers' commands. */
const me = "晨星";

/** Carries the result of a request and names it. */
const RESULT = "2.6";
/** What the player is told of each result; "0" for nothing. */
const RESULT_TEXTS = "mydb_tishipiaozi_tbl";

/** Whoever has tapped waits for the answer that the schema tells of: with a wrong one the button would be dead for long. */
function findMistake(id: string, arrivals: readonly Message[]): string | undefined {
  const ids = answeredBy[id] ?? [id];
  const answers = arrivals.map(([name, bytes]) => {
    if (name !== RESULT) return name;
    const { maincmd, subcmd } = messages.answers.read(name, bytes) as netData.Answers[typeof RESULT];
    return `${maincmd}.${subcmd}`;
  });
  if (!ids.length || answers.some(answer => answer === id || ids.includes(answer))) return undefined;
  const told = answers.length ? `"${answers.join('" and "')}"` : "nothing";
  return `"${id}" is answered by ${told}: its comment in content/protobuf has to say so, 'answered as "..."', 'unanswered' or 'at will'`;
}

/** Whether a message tells how a request has ended. */
const isResult = ([id, bytes]: Message): boolean =>
  id === RESULT || ["thecode", "nErrorCode"].some(code => code in messages.answers.read(id, bytes));

/** What the player would read in place of a result's text, if there is none. */
function findSilence(id: string, code: number): string | undefined {
  // the test has joined only some features
  if (code === Failure.UNKNOWN_REQUEST) return undefined;
  if (TplBase.templates.get(RESULT_TEXTS)?.records(`${id}.${code}`).length) return undefined;
  return `"${id}" ended with ${code}, and the player reads only these numbers: ${RESULT_TEXTS} needs a row ${id}.${code}`;
}

/** A player's connection whose other end is the test. */
class Line {
  readonly arrivals: Message[] = [];
  connection = this.connect();

  private connect(): Connection {
    return {
      pack: (id, body) => [id, messages.answers.write(id, body)] as never,
      write: frame => void this.arrivals.push(frame as never),
      send: () => {},
      end: () => {},
    } as Partial<Connection> as Connection;
  }

  /** Nothing has been said on it yet. */
  reset(): void {
    this.arrivals.length = 0;
    this.connection = this.connect();
  }

  ask(id: string, body: object): void {
    this.connection.onRequest(id, body);
  }
}

/** Another player in the world, who has no screens. */
export class Neighbour {
  constructor(
    readonly player: Player,
    private readonly _line: Line,
  ) {}

  /** Sends a request as his client would. */
  ask<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id> = {} as never): void {
    this._line.ask(id, messages.requests.read(id, messages.requests.write(id, body)));
  }

  /** What the server has told him since the last time. */
  hear(): [id: string, body: object][] {
    return this._line.arrivals.splice(0).map(([id, bytes]) => [id, messages.answers.read(id, bytes)]);
  }
}

/** A local world in memory, with the one player whose screens the test looks at, and others. */
class TestWorld {
  readonly world: World;
  readonly player: Player;
  private readonly _line = new Line();
  private readonly _server: GameServer;
  /** Requests that aren't answered as their schemas say, and results without a text. */
  private readonly _mistakes = new Set<string>();
  /** What the client has asked for since it was last answered. */
  private readonly _asked: [id: string, body?: object][] = [];
  private _second = 0;
  private _first: readonly Player[] = [];

  /** The line is slow: what the server says is on its way until this is false again. */
  isLate = false;

  /** Results come before what they announce, as another server may tell them. */
  resultsFirst = false;

  constructor(features: readonly Feature[]) {
    this.world = new World(
      openDatabase(":memory:"),
      new SharedTables(join(build, "server/tables")),
      new Features(features),
      [me],
    );
    // it opens today, also when nobody asks for that
    this.world.change(() => this.world.openingTime);
    this._server = new GameServer(this.world);
    this.player = this.enter(me, this._line);
    this.ask("2.5");
    this.bring();
    goAlong(() => this.live());
    const { msgByOper } = SendMsgTools;
    SendMsgTools.msgByOper = (id, code, ...more) => {
      this.blame(findSilence(id, code));
      msgByOper(id, code, ...more);
    };
    afterEach(() => {
      const mistakes = [...this._mistakes];
      this._mistakes.clear();
      if (mistakes.length) throw new Error(mistakes.join("\n"));
    });
  }

  /** From now on changes can be taken back. */
  keep(): void {
    this._first = this.world.online;
    this.world.database.exec("BEGIN");
  }

  /** Nothing has happened since `keep`. The player comes into the game anew, and hears all that his client must know. */
  restore(): void {
    const { database, records } = this.world;
    database.exec("ROLLBACK; BEGIN");
    records.reset();
    const players = Reflect.get(this.world, "_players") as Map<number, Player>;
    players.clear();
    for (const player of this._first) {
      player.records.reset();
      Object.assign(player.role, database.prepare<[number], Role>("SELECT * FROM roles WHERE id = ?").get(player.id));
      players.set(player.id, player);
      outdate(player);
    }
    Reflect.set(this.world, "_day", undefined);
    setChance();
    changePlayer();
    this.isLate = this.resultsFirst = false;
    // who has no connection isn't sent away by the one that comes
    this.player.connection = undefined;
    this._line.reset();
    this._server.enter(this.player.role, this._line.connection);
    this.ask("2.5");
    this.bring();
  }

  /** Another player comes into the world, a new one or, by his name, one who was there before. */
  join(name: string): Neighbour {
    const line = new Line();
    const player = this.enter(name, line);
    line.ask("2.5", {});
    return new Neighbour(player, line);
  }

  private enter(name: string, line: Line): Player {
    const role = this.world.rolesOf(name)[0] ?? this.world.createRole(name, `s1.${name}`, 1)!;
    this._server.enter(role, line.connection);
    return this.world.player(role.id)!;
  }

  /** Takes a request of the client; the answers come with the next frame. */
  ask(id: string, body?: object): void {
    this._asked.push([id, body]);
    const [known, plain] = [this._line.arrivals.length, plainId(id)];
    const bytes = RpcEncoderFac.getIns()!.getEncodeData(id, body) ?? undefined;
    this._line.ask(plain, messages.requests.read(plain, bytes));
    this.blame(findMistake(plain, this._line.arrivals.slice(known)));
  }

  private blame(mistake?: string): void {
    if (mistake) this._mistakes.add(mistake);
  }

  /** Changes what the player has, as a feature of the server would. */
  change(action: (player: Player) => void): void {
    this.world.change(() => action(this.player));
    this.bring();
  }

  /** Gives him currencies and items: "701001_100|703001_5". */
  give(things: string): void {
    this.change(player => player.gain(readPairs(things)));
  }

  /** Buys something for money: a row of the recharge table, and what he has chosen with it. */
  buy(goods: number, player = this.player, choice?: string): void {
    const order = this.world.change(() => placeOrder(player, goods, choice));
    if (!order || !payOrder(this.world, order)) throw new Error(`nobody sells ${goods} to ${player.role.name} now`);
    this.bring();
  }

  private live(): void {
    if (this._second !== seconds()) this.world.tick();
    this._second = seconds();
    this.bring();
  }

  private bring(): void {
    if (this.isLate) return;
    const { arrivals } = this._line;
    if (this.resultsFirst) arrivals.sort((a, b) => Number(isResult(b)) - Number(isResult(a)));
    for (let next = arrivals.shift(); next; next = arrivals.shift()) {
      const [id, bytes] = next;
      const body = RpcDecoderFac.getIns()!.getDecodeData(id, bytes);
      if (body) tell(id, body);
    }
    for (const [id, body] of this._asked.splice(0))
      if (underWay(id).some(other => other === body))
        this.blame(`"${id}" is answered, but its button still rests: requests.ts takes the answer for part of another`);
    timer.runLater();
  }
}

/**
 * Connects the screens to a local world with the game's tables and these features, so that a test plays the whole way from
 * a click to the server and back. Called once in a test file, after `startScreens`:
 *
 *     const world = joinWorld(warehouse);
 *
 *     test("an item goes into the warehouse", () => {
 *       world.give("703001_1");
 *       ...
 *     });
 *
 * `pass` of ./screens lets time go by for the server too, `world.join("晚霞")` brings another player, and `setChance` of
 * server/world/chance decides what chance brings.
 */
export function joinWorld(...features: Feature[]): TestWorld {
  startPlayer();
  giveGameTables();
  const world = new TestWorld([...new Set([bag, ...features])]);
  keepForTests(world);
  const net = ACGRender.net!;
  const record = net.checkSendSes2Srv;
  net.checkSendSes2Srv = (id, body) => {
    record.call(net, id, body);
    world.ask(id, body);
  };
  return world;
}
