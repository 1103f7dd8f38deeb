import { expect, test } from "vitest";
import { registerModules } from "#client/classes";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { allFeatures, load } from "#test/kit/all";
import { startAvatars } from "#test/kit/battle";
import { pass, standIn, startScreens, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";

registerModules(await load("client/gamePlay"));
registerModules(await load("build/ui"), "gamePlay.ui");
startScreens();
const server = joinWorld(...(await allFeatures()));
startAvatars();
standIn({ guideManager: {} });
tell("baseLoadingOk");
server.change(player => player.wallet.set(WealthType.LEVEL, 80));
// what comes by itself at this level is there now, and the neighbours have fought their first battles
pass(120_000);

/** How long an answer takes, and the time between two taps. */
let latency = 0;
let between = 0;
const net = ACGRender.net!;
const send = net.checkSendSes2Srv;
net.checkSendSes2Srv = (...request) => timer.once(latency, {}, () => send.apply(net, request));
/** Whatever the server says to all, and nobody here has asked for. */
const OTHER_NEWS = "2.250";

/** How many buttons are pressed one after the other. */
const DEPTH = 2;
/** Of the cells of a list the first are enough. */
const CELLS = 2;
const layers = [ACGRender.myFloat, ACGRender.myTips, ACGRender.myAlert];

type Buttons = Map<string, { x: number; y: number }>;

/** What a finger can press, by names that tell where it stands. */
function findButtons(): Buttons {
  const found: Buttons = new Map();
  const look = (node: Container, place: string): void => {
    if (!node.visible || !node.mouseEnabled) return;
    const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
    const hit = node.takesMouse && stage.hitTest(x, y);
    if (hit && node.contains(hit)) found.set(place, { x, y });
    // the cells of a list stand in a box of their own
    const isList = node.parent !== undefined && "array" in node.parent;
    for (const [index, child] of node.children.entries())
      if (!isList || index < CELLS) look(child, `${place}/${child.name || index}`);
  };
  for (const layer of layers) look(layer, layer.name);
  return found;
}

function closeAll(): void {
  const panels = UIStage.getInstance();
  for (const view of layers.flatMap(({ children }) => [...children])) panels.getStagePosConfig(view)?.cmder?.closeMe();
  pass(600);
}

/** All that the player has, without times. What he has only set may change with each tap. */
function belongings(): Record<string, string> {
  const rows = server.world.database
    .prepare<[number], { name: string; value: string }>(
      "SELECT name, value FROM records WHERE owner = ? AND name <> 'settings'",
    )
    .all(server.player.id);
  return Object.fromEntries(rows.map(({ name, value }) => [name, value.replace(/\b19\d{8}\b/g, "then")]));
}

interface Outcome {
  before: object;
  after: object;
  buttons: Buttons;
}

/** As a new player: opens a screen, presses the buttons on the way, and the last of them so many times. */
function play(screen: string, way: readonly string[], taps: number): Outcome | undefined {
  closeAll();
  server.restore();
  setChance(() => 0.5);
  pass(100);
  closeAll();
  Reflect.get(SysRef, screen).openMe();
  pass(1000);
  let before = belongings();
  for (const [index, name] of way.entries()) {
    const button = findButtons().get(name);
    if (!button) return undefined;
    before = belongings();
    const isLast = index === way.length - 1;
    // of some things a player wants as much as he taps
    if (isLast && latency < between && stage.hitTest(button.x, button.y)?.goesInSteps) return undefined;
    for (let tap = 0; tap < (isLast ? taps : 1); tap++) {
      pointer.tap(button.x, button.y);
      pass(between / 2);
      tell(OTHER_NEWS);
      pass(between / 2);
    }
    pass(latency + 1500);
  }
  return { before, after: belongings(), buttons: findButtons() };
}

const screens = [
  ...["mailManager", "dailyTaskManager", "combineManager", "wechatShareManager", "summonManager"],
  ...["bagManager", "spMallManager", "levCrystalManager", "rewardManager", "practiceTower"],
  ...["vipGiftManager", "relicManager"],
];

// an answer takes longer than all taps, or is there between two of them; after 0.4 s the finger means what it sees
test.each([
  [3, 110, 400, screens],
  [2, 300, 800, screens.slice(0, 5)],
  [2, 300, 50, ["mythShopManager", "orderManager", "goldManager", "cardFrame", "combineManager"]],
])(
  "whoever taps every button of many screens %i times, every %i ms, with answers after %i ms, pays and gets all once",
  { timeout: 300_000 },
  (taps, pause, delay, screens) => {
    [between, latency] = [pause, delay];
    const seen = new Set<string>();
    let changes = 0;
    const explore = (screen: string, way: readonly string[]): void => {
      const hasty = play(screen, way, taps);
      if (!hasty) return;
      let { buttons } = hasty;
      if (JSON.stringify(hasty.before) !== JSON.stringify(hasty.after)) {
        const calm = play(screen, way, 1);
        // some tabs stay selected, and what was there before isn't any more
        if (!calm) return;
        expect(hasty.after, way.join(", ")).toEqual(calm.after);
        changes += 1;
        buttons = calm.buttons;
      }
      const news = [...buttons.keys()].filter(name => !seen.has(name));
      for (const name of news) seen.add(name);
      if (way.length < DEPTH) for (const name of news) explore(screen, [...way, name]);
    };
    for (const screen of screens) explore(screen, []);
    expect(changes).toBeGreaterThan(screens.length);
  },
);
