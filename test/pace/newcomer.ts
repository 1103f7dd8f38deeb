// A newcomer plays in a real browser, and takes a picture before each tap. He does what the hand shows, then what has a red
// dot, then what his quest asks for.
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

/** He looks at what comes for so long, in milliseconds. */
const glance = 900;
/** What he presses when nothing leads him, the most attractive first. */
const attractive = ["btnChlg", "btnConfirm", "btnGetNoobRwd", "btnReturn", "btnClose", "imgClose", "btnBack"];
/** Before he is in the game. */
const wayIn = ["btnConfirmNotice", "btnEnterGame", "btnSkip", "btnConfirm"];
/** He doesn't follow the same dot more often than this. */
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
async function tap(why: string, { name, text, x, y }: Target): Promise<void> {
  const [player] = world.online;
  const time = ((Date.now() - begin) / 60_000).toFixed(1);
  const state = player
    ? `level ${player.level}, stage ${progress.of(player).stage}, power ${scoreOf(player)}`
    : "not yet in the game";
  const number = String(++pictures).padStart(3, "0");
  await page.screenshot({ path: join(folder, `${number}.jpg`), type: "jpeg", quality: 60 });
  appendFileSync(join(folder, "log.txt"), `${number} minute ${time}, ${state}: ${why} ${name} ${text}\n`);
  await page.touchscreen.tap(x, y);
}

const followed = new Map<string, number>();

/** What he taps, and why; nothing when he rather waits. */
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
  const dot = dots.findLast(({ name }) => (followed.get(name) ?? 0) < triesEach);
  if (dot) {
    followed.set(dot.name, (followed.get(dot.name) ?? 0) + 1);
    return ["a dot at", dot];
  }
  if (quest) {
    followed.clear();
    return ["the quest", quest];
  }
  const next = pick(attractive);
  return next && ["presses", next];
}

for (const end = begin + minutes * 60_000; Date.now() < end; await page.waitForTimeout(glance)) {
  const sight = await look(page);
  const choice = sight && choose(sight);
  if (choice) await tap(...choice);
}
if (errors.length) console.log(errors.join("\n"));
console.log(`${pictures} taps; their pictures and log.txt are in ${folder}`);
await browser.close();
await local.stop();
process.exit(0);
