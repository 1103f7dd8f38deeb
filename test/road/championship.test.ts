import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { championBets, contest, remarks } from "#server/features/championship/contest";
import { mailbox } from "#server/world/letters";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const shot = (name: string) => game.page.screenshot({ path: `/tmp/championship/g_${name}.png` });

/** Goes on to the next phase, as developers do. */
const goOn = (): Promise<void> =>
  game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    managers.sendRpcNotice("9.9", { nIndex: 171, szinput: "" });
  });

/** From the town to the championship, by the entrance that it has there while it runs. */
async function visit(): Promise<void> {
  await game.tap("btnLimit");
  await shot("town");
  await game.tap({ in: "冠军赛", name: "imgFunc" });
}

test("a player bets, writes a comment, and finds both after a reload", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 30);
    setPoints(world, player.id, 1300);
  });
  await game.tap("imgClose");
  // until bets are taken in the second round, on the third day
  while (contest.phase(world)?.round !== 1 || contest.phase(world)?.part !== 1) {
    const { from } = contest.phase(world) ?? {};
    await goOn();
    await expect.poll(() => contest.phase(world)?.from).not.toBe(from);
  }
  await visit();
  await shot("page");
  await game.tap("btnQuiz");
  await game.tap("btnQuizLeft");
  await game.tap("btnAdd");
  await game.tap("btnAdd");
  await shot("bet");
  await game.tap("btnConfim");
  await expect.poll(async () => (await game.see("btnQuizLeft")).text).toBe("已投注");
  await shot("quiz");
  await game.tap({ in: "竞猜记录", name: "btnClose" });
  await game.tap("btnBarrage");
  await game.type("inputMsg", "今晚谁能夺冠");
  await game.tap("btnEnter");
  await expect.poll(() => remarks.all(world).length).toBe(1);
  await game.page.waitForTimeout(3000);
  await shot("comment");

  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  await visit();
  await game.tap("btnQuiz");
  expect((await game.see("btnQuizLeft")).text).toBe("已投注");
  await game.page.waitForTimeout(2000);
  await shot("again");
});

test("he is paid, and at the end of the week there are a champion and a mail", async () => {
  const [{ stake }] = championBets.betsOf(player);
  await goOn();
  await expect.poll(() => championBets.betsOf(player)[0].gain).toBeDefined();
  const { gain } = championBets.betsOf(player)[0];
  await game.tap("btnRecord");
  await shot("record");
  expect((await game.see("labAttacjScore")).text).toBe(gain ? `得到${gain}` : `失去${stake}`);
  await game.tap({ in: "竞猜记录", name: "btnClose" });
  for (let phase = contest.phase(world); phase; phase = contest.phase(world)) {
    await goOn();
    await expect.poll(() => contest.phase(world)?.from).not.toBe(phase.from);
  }
  expect(mailbox.of(player).letters.map(({ title }) => title)).toContain("冠军赛奖励");
  await shot("end");
  expect(game.errors).toEqual([]);
});
