import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { championBets, contest, remarks } from "#server/features/championship/contest";
import { contest as crossServer, guesses } from "#server/features/crossServerChampionship/contest";
import { mailbox } from "#server/world/letters";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
game.informed = true;
game.raised = true;
await game.begin();
const { world } = await road.game;
/** The player, who is another one after each login. */
const me = () => world.online[0];

/** Goes on to the next phase of a championship, as developers do. */
async function goOn(tournament = contest, command = 171): Promise<void> {
  const { from } = tournament.phase(world) ?? {};
  await game.page.evaluate(nIndex => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    managers.sendRpcNotice("9.9", { nIndex, szinput: "" });
  }, command);
  await expect.poll(() => tournament.phase(world)?.from).not.toBe(from);
}

test("a player bets, and writes a comment", async () => {
  world.change(() => {
    me().wallet.set(WealthType.LEVEL, 30);
    setPoints(world, me().id, 1300);
  });
  await game.see("imgClose");
  // until bets are taken in the second round, on the third day
  while (contest.phase(world)?.round !== 1 || contest.phase(world)?.part !== 1) await goOn();
  // as soon as he has nothing else to look at, he is told of it, and of the way there
  await game.tap("imgClose");
  await game.tap({ in: "前往参与", name: "btnGo" });
  await game.tap("btnQuiz");
  await game.tap("btnQuizLeft");
  await game.tap("btnAdd");
  await game.tap("btnConfim");
  await game.see({ in: "已投注", name: "btnQuizLeft" });
  expect(championBets.betsOf(me())).toMatchObject([{ side: 0 }]);
  await game.tap({ in: "竞猜记录", name: "btnClose" });
  await game.tap("btnBarrage");
  await game.type("inputMsg", "今晚谁能夺冠");
  await game.tap("btnEnter");
  // others may say something too
  await expect.poll(() => remarks.heardBy(me())).toContainEqual({ role: me().id, words: "今晚谁能夺冠" });
});

test("he finds his bet after a reload", async () => {
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  await game.tap("imgArena");
  await game.tap("btnChapion");
  await game.tap("btnQuiz");
  await game.see({ in: "已投注", name: "btnQuizLeft" });
});

test("he is paid, and at the end of the week there are a champion and a mail", async () => {
  await goOn();
  // the matches of a round take their time
  await expect.poll(() => championBets.betsOf(me())[0].gain).toBeDefined();
  const [{ gain, stake }] = championBets.betsOf(me());
  await game.tap("btnRecord");
  const outcome = gain ? `得到${gain}` : `失去${stake}`;
  await expect.poll(async () => (await game.see("labAttacjScore")).text).toBe(outcome);
  await game.tap({ in: "回放", name: "btnClose" });
  await game.tap({ in: "竞猜记录", name: "btnClose" });
  while (contest.phase(world)) await goOn();
  await game.tap("btnDazen");
  await game.tap("btnWorship0");
  await expect.poll(async () => (await game.see("labWorship0")).text).toBe("1");
  await game.tap({ in: "大神榜", name: "btnClose" });
  await game.tap("btnClose");
  await game.tap({ in: "比赛时间", name: "btnClose" });
  expect(mailbox.of(me()).letters.map(({ title }) => title)).toContain("冠军赛奖励");
});

test("on a Saturday he bets in the championship across servers, and watches the fight", async () => {
  /** The page asks by itself how far it has come, after it has closed what showed the phase before. */
  const goOnThere = async () => {
    await goOn(crossServer, 172);
    await game.page.waitForFunction(part => {
      const { csChapion } = globalThis.classes!(
        "gamePlay.proxys.renderImpl.sysImple.SysRef",
      ) as unknown as typeof SysRef;
      return csChapion.data.roundstage === part + 1;
    }, crossServer.phase(world)!.part);
  };
  world.change(() => me().wallet.set(WealthType.LEVEL, 45));
  await game.see("imgClose");
  // the winner of the other championship would be news as well
  await game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    managers.funEntranceManager.tellNews = () => false;
  });
  await game.tap("imgClose");
  await goOnThere();
  await game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    managers.csChapion.openMe();
  });
  await goOnThere();
  await game.tap("btnQuiz");
  await game.tap("btnQuizRight");
  await game.tap("btnAdd");
  await game.tap("btnConfim");
  await game.see({ in: "已投注", name: "btnQuizRight" });
  expect(guesses.betsOf(me())).toMatchObject([{ side: 1 }]);
  await game.tap({ in: "竞猜记录", name: "btnClose" });
  await goOnThere();
  // whoever looks at the pair once it has fought sees that by itself
  await expect.poll(() => crossServer.offered(world)?.fight).toBeDefined();
  await game.press("btnQuiz", "btnSkip");
  await game.see("btnDazen");
  expect(game.errors).toEqual([]);
});
