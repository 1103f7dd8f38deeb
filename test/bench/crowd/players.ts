// A thousand players in a process of their own: they come into the world whose address is given, and play when told to.
import { once } from "node:events";
import { setTimeout as sleep } from "node:timers/promises";
import { pbQueryTower } from "#messages/codes";
import { TestClient, type TestLine } from "#server/testClient";

const [address, number, seconds] = process.argv.slice(2).map((text, place) => (place ? Number(text) : text)) as [
  string,
  number,
  number,
];
/** Each says something to all once in so many milliseconds, and fights once in so many. */
const chatEvery = 60_000;
const fightEvery = 20_000;
const WORLD = 7;
const TOWER = 4;

const client = new TestClient(address);
const lines: TestLine[] = [];
const waits: number[] = [];

/** Some at a time, as fast as the world lets them in. */
async function enter(first: number, step: number): Promise<void> {
  for (let at = first; at < number; at += step) {
    const openid = `crowd${at}`;
    lines[at] = await client.play({ openid, account: openid, guest: "true", ticket: "" }, `侠客${at}`);
    await lines[at].next("28.7");
  }
}

async function fight(line: TestLine): Promise<void> {
  const begin = performance.now();
  // what was said meanwhile is heard, but not kept
  line.heard.length = 0;
  const { topfloor } = await line.ask("16.24", { querytype: pbQueryTower.QT_UI }, "16.25");
  await line.ask("16.24", { querytype: pbQueryTower.QT_FIGHT, parm1: topfloor + 1 }, "7.11");
  waits.push(performance.now() - begin);
  await line.ask("7.12", { fighttype: TOWER }, "7.13");
}

/** Does something again and again until the time is over, each player at a moment of his own. */
async function repeat(every: number, at: number, action: () => unknown): Promise<void> {
  const end = performance.now() + seconds * 1000;
  await sleep(((at * 7919) % number) * (every / number));
  while (performance.now() < end) {
    await action();
    await sleep(every);
  }
}

await Promise.all(Array.from({ length: 20 }, (_, first) => enter(first, 20)));
process.send!("there");
await once(process, "message");
await Promise.race([
  sleep(seconds * 1000),
  Promise.all(
    lines.flatMap((line, at) => [
      repeat(fightEvery, at, () => fight(line)),
      repeat(chatEvery, at, () => line.send("2.9", { btChatType: WORLD, szChatMsg: `第${at}位侠客在此` })),
    ]),
  ),
]);
process.send!(waits);
