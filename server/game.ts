import type { IncomingMessage } from "node:http";
import { join } from "node:path";
import type { Duplex } from "node:stream";
import { WebSocketServer } from "ws";
import { Accounts } from "./accounts/Accounts";
import type { Database } from "./database";
import { makeServices } from "./http/services";
import { hasPlatform, root, type Settings } from "./settings";
import { Connection } from "./socket/Connection";
import { GameServer } from "./socket/GameServer";
import { LoginServer } from "./socket/LoginServer";
import { Messages } from "./socket/messages";
import { takeTurns } from "./socket/turns";
import { Features } from "./world/features";
import { Tables } from "./world/tables";
import { World } from "./world/World";

/** Longer messages end their connection. */
const mostBytes = 1024 * 1024;

export interface Game {
  world: World;
  services: ReturnType<typeof makeServices>;
  connect(request: IncomingMessage, socket: Duplex, head: Buffer): void;
  close(): void;
}

/** Everything behind the page: accounts, the world, and the servers that let players into it. */
export async function openGame(settings: Settings, database: Database): Promise<Game> {
  const features = await Features.load(join(import.meta.dirname, "features"));
  const messages = new Messages(join(root, "build/res/protobuf"));
  const accounts = new Accounts(database);
  const world = new World(
    database,
    new Tables(join(root, "build/server/tables")),
    features,
    settings.developers,
    hasPlatform(settings),
    settings.channel,
  );
  const login = new LoginServer(settings, accounts, world, new GameServer(world));

  const connections = new Set<Connection>();
  const sockets = new WebSocketServer({ noServer: true, maxPayload: mostBytes });
  const heart = setInterval(() => {
    for (const player of world.online) player.send("2.48", {});
  }, settings.beat);

  let isTicking = false;
  const clock = setInterval(() => {
    if (isTicking) return;
    isTicking = true;
    // whoever asks something waits for a piece of what time brings, and not for all of it
    takeTurns(() => {
      try {
        isTicking = database.open && world.step();
      } catch (error) {
        // a full disk, for example; the next second may find room
        console.error("what time brings can't be stored:", error);
        isTicking = false;
      }
      return isTicking;
    });
  }, 1000);

  return {
    world,
    services: makeServices(accounts, world, settings),
    connect(request: IncomingMessage, socket: Duplex, head: Buffer): void {
      sockets.handleUpgrade(request, socket, head, client => {
        const connection = new Connection(client, messages);
        connections.add(connection);
        // from the first one on the client notices when the line falls silent
        connection.beat();
        const pulse = setInterval(() => connection.beat(), settings.beat);
        client.once("close", () => {
          clearInterval(pulse);
          connections.delete(connection);
        });
        login.welcome(connection);
      });
    },
    close(): void {
      clearInterval(heart);
      clearInterval(clock);
      // as long as it can still be stored
      for (const player of world.online) world.leave(player);
      for (const connection of connections) connection.end("stopping");
      // nobody waits for browsers that don't answer
      setTimeout(() => {
        for (const client of sockets.clients) client.terminate();
      }, 300).unref();
    },
  };
}
