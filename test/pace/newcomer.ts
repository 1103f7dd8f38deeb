// A newcomer plays in a real browser, and takes a picture before each tap. He does what the hand shows, then what
// his quest asks for, then what has a red dot.
//
//   npm run pace -- newcomer              his first ten minutes
//   npm run pace -- newcomer minutes=20
import { appendFileSync, mkdirSync, mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { progress } from "#server/features/adventure/progress";
import { scoreOf } from "#server/features/heroes/formations";
import { runRedPackets } from "#server/features/platform/redPackets";
import { root } from "#server/settings";
import { startWorld } from "#server/start";
import { launchBrowser, openPhone } from "#test/kit/browser";
import { look, type Sight, type Target } from "./sight";

const folder = join(root, "build/pace/newcomer");
const minutes = Number(process.argv.find(word => word.startsWith("minutes="))?.split("=")[1] ?? 10);

/** The newcomer looks at what comes for so long, in milliseconds. */
const glance = 900;
/** After so many glances he acts without being led. */
const composure = 3;
/** When nothing has led him on for so long, that is worth a picture. */
const patience = 15_000;
/** Words on buttons that promise something, and what he presses when there are none, the most attractive first. */
const promises = /领 ?取|免费|召唤一次|一键上阵|保存阵容|确 ?定|挑战|使用|出发|前往/;
const attractive = ["btnChlg", "btnConfirm", "btnGetNoobRwd", "btnReturn", "btnClose", "imgClose", "btnBack"];
/** Before he is in the game. */
const wayIn = ["btnConfirmNotice", "btnEnterGame", "btnSkip", "btnConfirm"];
/** The newcomer doesn't follow the same thing more often than this, until he has reached another level. */
const triesEach = 2;

rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
const local = await startWorld({ port: 0, data: join(mkdtempSync(join(tmpdir(), "pace-")), "world.db") });
const { world } = await local.game;
// its button would hang over everything in some weeks
runRedPackets(world, false);
const browser = await launchBrowser();
const { page, errors } = await openPhone(browser);
await page.goto(`${local.address}?debug=1`);
const begin = Date.now();

let pictures = 0;
async function note(text: string): Promise<void> {
  const [player] = world.online;
  const time = ((Date.now() - begin) / 60_000).toFixed(1);
  const state = player
    ? `level ${player.level}, stage ${progress.of(player).stage}, power ${scoreOf(player)}`
    : "not yet in the game";
  const number = String(++pictures).padStart(3, "0");
  await page.screenshot({ path: join(folder, `${number}.jpg`), type: "jpeg", quality: 60 });
  appendFileSync(join(folder, "log.txt"), `${number} minute ${time}, ${state}: ${text}\n`);
}

const followed = new Map<string, number>();

/** Whether the newcomer follows something once more. */
function isNew({ name, text }: Target): boolean {
  const key = `${name} ${text.replace(/\d/g, "")} ${world.online[0].level}`;
  const times = (followed.get(key) ?? 0) + 1;
  followed.set(key, times);
  return times <= triesEach;
}

/** The newcomer's next tap, and why; nothing when he rather waits. */
function choose({
  hand,
  dots,
  buttons,
  quest,
  fights,
  namesHimself,
}: Sight): [why: string, target: Target] | undefined {
  const pick = (names: readonly string[]): Target | undefined =>
    names.map(name => buttons.findLast(button => button.name === name)).find(button => button !== undefined);
  if (hand) return ["the hand shows", hand];
  if (!world.online.length) {
    const next = namesHimself ? pick(["btnConfirm"]) : pick(wayIn);
    return next && ["on the way in", next];
  }
  if (fights) return undefined;
  const promise = buttons.findLast(button => promises.test(button.text) && button.name !== "btnChlg" && isNew(button));
  if (promise) return ["a promise at", promise];
  // a hand has shown him what it is good for
  if (quest && isNew(quest)) return ["the quest", quest];
  const dot = dots.findLast(isNew);
  if (dot) return ["a dot at", dot];
  if (quest) return ["the quest", quest];
  // some windows close wherever they are tapped
  return ["presses", pick(attractive) ?? { name: "what is there", text: "", x: 187, y: 600 }];
}

/** Whether the hand points at the same place as a glance ago: it flies there first. */
const isStill = (hand: Target, before?: Target): boolean =>
  before !== undefined && Math.hypot(hand.x - before.x, hand.y - before.y) < 3;

let last = begin;
let calm = 0;
let before: Target | undefined;
for (const end = begin + minutes * 60_000; Date.now() < end; await page.waitForTimeout(glance)) {
  const sight = await look(page);
  const { hand } = sight ?? {};
  const flies = hand !== undefined && !isStill(hand, before);
  before = hand;
  if (flies) continue;
  // after each tap and each battle he waits whether the hand leads him on
  if (hand || !world.online.length) calm = composure;
  else calm = sight?.fights ? 0 : calm + 1;
  const choice = sight && calm >= composure ? choose(sight) : undefined;
  if (!choice && Date.now() - last < patience) continue;
  last = Date.now();
  if (!choice) {
    await note(sight?.fights ? "watches the battle" : "doesn't know what to do");
    continue;
  }
  const [why, { name, text, x, y }] = choice;
  await note(`${why} ${name} ${text}`);
  await page.touchscreen.tap(x, y);
  calm = 0;
}
if (errors.length) console.log(errors.join("\n"));
console.log(`${pictures} pictures; they and log.txt are in ${folder}`);
await browser.close();
await local.stop();
process.exit(0);
