import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { openDatabase } from "./database";
import type { Game } from "./game";
import { Site } from "./http/Site";
import { defaults, type Settings } from "./settings";

/** A running world. */
export interface LocalWorld {
  /** Where to play. */
  address: string;
  /** What is behind the page; fails when it can't be opened. */
  game: Promise<Game>;
  /** Makes the files that were sent until now as small as they get. That happens by itself, but only now and then. */
  improve(): Promise<void>;
  stop(): Promise<void>;
}

/** Starts the page, the platform's services, the login server and the game server, all on one port. */
export async function startWorld(settings: Partial<Settings> = {}): Promise<LocalWorld> {
  const all = { ...defaults, ...settings };
  const database = openDatabase(all.data);
  const server = createServer();
  await listen(server, all.port).catch(error => {
    database.close();
    throw error;
  });
  // the page can be served while the game behind it is still being loaded
  const game = import("./game").then(({ openGame }) => openGame(all, database));
  const site = new Site(
    all,
    game.then(({ services }) => services),
  );
  server.on("request", (request, response) => void site.answer(request, response));
  server.on("upgrade", (request, socket, head) => {
    // a browser may leave while the game is still being loaded
    const leave = (): void => void socket.destroy();
    socket.on("error", leave);
    game.then(({ connect }) => connect(request, socket, head), leave);
  });
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    game,
    improve: () => site.improve(),
    async stop() {
      server.close();
      server.closeAllConnections();
      site.close();
      (await game).close();
      database.close();
    },
  };
}

function listen(server: Server, port: number): Promise<void> {
  return new Promise((resolve, reject) => {
    server.once("error", (error: NodeJS.ErrnoException) =>
      reject(error.code === "EADDRINUSE" ? new Error(`port ${port} is taken; set PORT to another one`) : error),
    );
    server.listen(port, "127.0.0.1", resolve);
  });
}
