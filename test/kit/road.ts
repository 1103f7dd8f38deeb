import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { neighbours } from "#server/features/neighbours";
import { runRedPackets } from "#server/features/platform/redPackets";
import type { Settings } from "#server/settings";
import { type LocalWorld, startWorld } from "#server/start";
import { setChance } from "#server/world/chance";
import { setForward } from "#server/world/clock";
import { type Browser, hurry, launchBrowser } from "./browser";
import { GamePage } from "./game";

/** Each world opens at noon of the same Wednesday, so that no midnight, weekend or festival comes by chance. */
const opening = new Date(2030, 4, 15, 12).getTime();
const realTime = Date.now;

/** One browser for all files of a process; each visitor has a context of his own. */
let browser: Promise<Browser> | undefined;

function setClock(): void {
  // what the files before have let pass doesn't count
  const shift = opening - setForward(0) - realTime();
  Date.now = () => realTime() + shift;
}

/**
 * A local world of a test file's own, played in a real browser; it ends with the tests. Its players are developers, who have
 * something of everything; `beginners` makes it a world like any other, and it has been open for so many `days`. With
 * `platform` its page is one of a platform on which players can share, follow and stream; there a query such as "username=5"
 * says who visits.
 */
export class RoadWorld {
  private readonly _data = join(mkdtempSync(join(tmpdir(), "road-")), "world.db");
  /** Pages whose time flies would else miss heartbeats. */
  private _settings: Partial<Settings> = { developers: ["*"], beat: 7000 };
  private _world!: LocalWorld;
  private _browser!: Browser;
  private _settled = 0;

  /** To be called where the file begins: `const world = await RoadWorld.open()`. */
  static async open({ beginners = false, platform = false, days = 0 } = {}): Promise<RoadWorld> {
    setClock();
    const road = new RoadWorld();
    if (beginners) road._settings.developers = [];
    if (platform) Object.assign(road._settings, { channel: "OPEN", internal: true });
    afterAll(() => road.close());
    [road._world, road._browser] = await Promise.all([road.start(0), (browser ??= launchBrowser())]);
    // in the weeks of the spring festival its button would hang over all screens
    const { world } = await road.game;
    runRedPackets(world, false);
    if (days) {
      world.change(() => world.openingTime);
      world.letPass(days * inMs.day);
    }
    return road;
  }

  private start(port: number): Promise<LocalWorld> {
    return startWorld({ port, data: this._data, ...this._settings });
  }

  /** What the server knows. */
  get game(): LocalWorld["game"] {
    return this._world.game;
  }

  /**
   * Opens the game on a phone that has never seen it.
   * @param prepare runs on the page before the game does
   * @param query more for the page's address, such as "username=5"
   */
  visit(prepare?: () => void, query = ""): Promise<GamePage> {
    const settle = (account: string) => this.settle(account);
    return GamePage.open(
      this._browser,
      `${this._world.address}?debug=1&${query}`,
      [hurry, ...(prepare ? [prepare] : [])],
      settle,
    );
  }

  private async settle(account: string): Promise<void> {
    const { world } = await this.game;
    // for the first player they grow up: on a busy machine that takes as long as a hurried page waits for its server
    world.change(() => neighbours.newDay?.(world));
    if (!world.createRole(account, `s1.行者${++this._settled}`, 1)) throw new Error(`${account} got no role`);
  }

  stop(): Promise<void> {
    return this._world.stop();
  }

  /** After `stop`: the same world at the same address. */
  async goOn(): Promise<void> {
    this._world = await this.start(Number(new URL(this._world.address).port));
  }

  private async close(): Promise<void> {
    // the next file shares the process
    setChance();
    await Promise.all(this._browser.contexts().map(context => context.close()));
    await this._world.stop();
  }
}
