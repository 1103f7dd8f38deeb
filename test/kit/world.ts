import { join } from "node:path";
import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { RpcEncoderFac } from "#client/game/acg/netconnection/business/RpcEncoderFac";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { readPairs } from "#client/game/resource/format/lists";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { openDatabase } from "#server/database";
import { bag } from "#server/features/bag";
import type { Connection } from "#server/socket/Connection";
import { GameServer } from "#server/socket/GameServer";
import { Messages } from "#server/socket/messages";
import type { Feature } from "#server/world/Feature";
import { Features } from "#server/world/features";
import type { Player } from "#server/world/Player";
import { Table, Tables } from "#server/world/tables";
import { World } from "#server/world/World";
import { startPlayer } from "./player";
import { tell } from "./screens";
import { giveGameTables } from "./tables";

const build = join(import.meta.dirname, "../../build");
const messages = new Messages(join(build, "res/protobuf"));

/** Both sides read the same tables, also those that a test makes up; the server has some of its own. */
class SharedTables extends Tables {
  override get(name: string): Table {
    const shared = TplBase.templates.get(name);
    return shared ? new Table(shared) : super.get(name);
  }
}

/** A local world in memory, with the one player whose screens the test looks at. */
class TestWorld {
  readonly player: Player;
  private readonly _connection = {
    pack: (id, body) => [id, messages.answers.write(id, body)] as never,
    write: frame => void this._arrivals.push(frame as never),
    send: () => {},
  } as Partial<Connection> as Connection;
  private readonly _arrivals: [id: string, bytes: Uint8Array][] = [];

  constructor(features: readonly Feature[]) {
    const world = new World(
      openDatabase(":memory:"),
      new SharedTables(join(build, "server/tables")),
      new Features(features),
    );
    new GameServer(world).enter(world.createRole("tester", "s1.晨星", 1)!, this._connection);
    [this.player] = world.online;
    this.ask("2.5");
  }

  /** Takes a request of the client and brings the answers. */
  ask(id: string, bytes?: Uint8Array): void {
    this._connection.onRequest(id, messages.requests.read(id, bytes));
    this.bring();
  }

  /** Changes what the player has, as a feature of the server would. */
  change(action: (player: Player) => void): void {
    this.player.world.change(() => action(this.player));
    this.bring();
  }

  /** Gives him currencies and items: "701001_100|703001_5". */
  give(things: string): void {
    this.change(player => player.gain(readPairs(things)));
  }

  private bring(): void {
    for (let next = this._arrivals.shift(); next; next = this._arrivals.shift()) {
      const [id, bytes] = next;
      const body = RpcDecoderFac.getIns()!.getDecodeData(id, bytes);
      if (body) tell(id, body);
    }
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
 */
export function joinWorld(...features: Feature[]): TestWorld {
  startPlayer();
  giveGameTables();
  const world = new TestWorld([bag, ...features]);
  const net = ACGRender.net!;
  const record = net.checkSendSes2Srv;
  net.checkSendSes2Srv = (id, body) => {
    record.call(net, id, body);
    // the letters of "3.26x" stay with the client
    world.ask(id.replace(/x+$/, ""), RpcEncoderFac.getIns()!.getEncodeData(id, body) ?? undefined);
  };
  return world;
}
