/*
 * Follows a season from one player's bet to the mails at its end. The page sends the notices that
 * move the season on, while the world on the server is read directly to tell when a phase has
 * come. The second test needs the first: it sees the bet settled that was made there and starts by
 * closing the windows left open.
 */
import { expect, test } from "vitest";
import { Period, SubPeriod } from "#client/gamePlay/rules/warGodBattlefield";
import { ExpectedTeams } from "#server/battle/expected";
import { WealthType } from "#server/feature";
import { lineUpsOf } from "#server/features/heroes/formations";
import { betsOf } from "#server/features/warGodBattlefield/bets";
import { periodOf, roundIn } from "#server/features/warGodBattlefield/season";
import { mailbox } from "#server/world/letters";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
game.raised = true;
await game.begin();
const { world } = await road.game;
/**
 * Looked up at each use, so it is whoever is first online at that moment.
 */
const me = () => world.online[0];

/**
 * Joined to one string such as 2,1,3, because toBe compares arrays by identity and would find two
 * equal phases different.
 */
const now = () => [periodOf(world), roundIn(world, 0).roundindex, roundIn(world, 0).subperiod].join();

/**
 * Sends a notice without going through a button. The callback runs in the page, where the test's
 * variables don't exist, so id and body are handed over as an argument and the managers are
 * fetched there by name.
 */
function ask(id: string, body: object): Promise<void> {
  return game.page.evaluate(
    ([id, body]) => {
      const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
      managers.sendRpcNotice(id, body);
    },
    [id, body] as const,
  );
}

/** Goes on through the phases of the season, as developers do, until this one has come. */
async function goTo(period: number, subperiod: number): Promise<void> {
  // Sends nothing if the phase has already come. The tests only ask for phases that lie ahead.
  while (periodOf(world) !== period || roundIn(world, 0).subperiod !== subperiod) {
    // Noted before the notice goes out; a quick change could otherwise be taken for the old state,
    // and the poll would wait in vain.
    const before = now();
    await ask("9.9", { nIndex: 178, szinput: "" });
    // the matches of a round take their time
    await expect.poll(now).not.toBe(before);
  }
}

test("a player comes into the field, bets on a match, and can't do it again", { timeout: 150_000 }, async () => {
  world.change(() => {
    me().wallet.set(WealthType.LEVEL, 45);
    me().wallet.set(WealthType.KR_RANK, 300);
    const { units } = ExpectedTeams.of(world.tables).make(900_000, 5);
    // The line-up refers to heroes by cardonlyid, which they get only when they are added to the
    // player, so each is added here while its place is kept.
    lineUpsOf(me())[10].heroes = units.map(({ cardid, lev, pos }) => ({
      id: me().heroes.add(cardid, { lev }).cardonlyid,
      pos,
    }));
  });
  await game.see("imgClose");
  await goTo(Period.GROUPS, SubPeriod.BETTING);
  await game.tap("imgClose");
  await game.drag("imgPalace", "imgPractice");
  await game.goInto("imgWg", "imgWorship");
  await game.goInto("imgBattle", "btnDazen");
  await game.tap("btnDazen");
  await game.tap({ in: "我的对阵", name: "btnClose" });
  await game.tap("btnTop");
  await game.tap("btnLook");
  await game.tap("btnQuizLeft");
  await game.tap("btnAdd");
  await game.tap("btnConfim");
  await game.see({ in: "已投注", name: "btnQuizLeft" });
  expect(me().wallet.get(WealthType.KR_RANK)).toBe(299);
  // his screen wouldn't ask again
  const [{ match }] = betsOf(me());
  await ask("31.108", { fightid: match, betnum: 5, winside: 0 });
});

test("he sees how it has ended, watches the match, and finds mails at the end of the season", {
  timeout: 150_000,
}, async () => {
  await game.tap({ in: "对阵信息", name: "btnClose" });
  await game.tap({ in: "赛程对阵", name: "btnClose" });
  await goTo(Period.GROUPS, SubPeriod.RESULTS);
  // An array has to match in length too, so this also shows that the second bet, of 5, was not
  // taken.
  expect(betsOf(me())).toMatchObject([{ betnum: 1, isSettled: true }]);
  await game.tap("btnRecord");
  await game.see("detail");
  await game.tap({ in: "我的战报", name: "btnClose" });
  await game.tap("btnTop");
  await game.tap("btnLook");
  // Waits until the label holds a score such as 2:1.
  await expect.poll(async () => (await game.see("labRes")).text).toMatch(/^\d:\d$/);
  await game.tap("btnPlay");
  await game.tap("btnSkip");
  await game.see("btnDazen");
  await goTo(Period.OVER, SubPeriod.RESULTS);
  const titles = mailbox.of(me()).letters.map(({ title }) => title);
  expect(titles).toContain("武神战场名次奖励");
  expect(game.errors).toEqual([]);
});
