/*
 * Checks the daily life of a guild with two members who play at the same time: donations, a paid
 * packet, the treasury and a skill. Leader and member are set up on the server, so the tests can
 * start in a guild that already exists. Steps that both take run in parallel; where one depends on
 * the other, the page first waits for a sign of it. The tests run in order, since the guild's hall
 * stays open between them.
 */
import { expect, test } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { lastOrderOf, type Player, payOrder, WealthType } from "#server/feature";
import { fragments } from "#server/features/bag";
import { Guild, GuildRank } from "#server/features/guild/Guild";
import { settleIn } from "#server/features/guild/membership";
import type { GamePage } from "#test/kit/game";
import { RoadWorld } from "#test/kit/road";

const GUILD = "长风阁";
/** Fragments that both have, and a mage with whom everybody begins. */
const FRAGMENT = 709_104;
const HERO = 10203;

const road = await RoadWorld.open();
const [first, second] = await Promise.all([road.visit(), road.visit()]);
const names = await Promise.all([first.begin(), second.begin()]);
const { world } = await road.game;
/**
 * Found by name rather than by their place among those online, so that the leader surely belongs
 * to the first page although both began at once.
 */
const [leader, member] = names.map(name => world.playerNamed(name)!);
// they have been members for a while
world.change(() => {
  for (const { wallet } of [leader, member]) wallet.set(WealthType.LEVEL, 20);
  Guild.found(leader, { name: GUILD, notice: "来吧" }).add(member, GuildRank.MEMBER);
  // Sets the day of joining back by a week, in seconds, directly in the database; settleIn follows
  // once this is done.
  world.database.prepare("UPDATE members SET joined = joined - ?").run(inSeconds.week);
  for (const player of [leader, member]) settleIn(player);
});

/**
 * Runs the same steps on both pages at once, and fails as soon as one of them fails.
 */
const both = (play: (game: GamePage) => Promise<unknown>) => Promise.all([first, second].map(play));
/** Closes a window by a text in it. */
const leave = (game: GamePage, title: string) => game.tap({ in: title, name: "btnClose" });

test("both donate until nothing is left for today, and the funds grow", async () => {
  await both(async game => {
    await game.drag("imgPractice", "imgPalace");
    await game.tap("imgClan");
    await game.tap("btnDonate");
    await game.tap({ in: "20000", name: "btnCon" });
    // The text includes its markup, so the number is looked for between the tags: ">0<" matches a
    // plain 0 but not ">10<".
    await expect.poll(async () => (await game.see("htmlDesc")).text).toContain(">0<");
    await leave(game, "家族捐献");
  });
  expect(Guild.of(leader)!.state.funds).toBe(20);
});

test("one pays for a packet, and both take their shares", async () => {
  await first.tap("btnRedBag");
  await first.tap({ in: "发放者获得", name: "btnRedBag" });
  // The tap creates the order on the server a little later, so it has to be there before it can be
  // paid in the next line.
  await expect.poll(() => lastOrderOf(leader)).toBeDefined();
  payOrder(world, lastOrderOf(leader)!);
  await first.tap("btnConfirm");
  await first.tap({ in: "发红包", name: "item1" });
  await second.see("imgTipRedBag");
  await second.tap("btnRedBag");
  await both(async game => {
    await game.tap({ in: "恭喜发财", name: "iconLight" });
    await game.tap("btnConfirm");
  });
  await first.tap({ in: "已领取", name: "iconLight" });
  // Two of the twelve shares have been taken, one by each player.
  await expect.poll(async () => (await first.see({ in: "剩余份数", name: "labNum" })).text).toBe("10/12");
  await leave(first, "剩余份数");
  await both(game => leave(game, "家族红包"));
});

test("what one puts into the treasury the other takes out", async () => {
  world.change(() => member.wallet.set(WealthType.CLAN_GONGXUN, 500));
  const countOf = (player: Player): number => fragments.seenOf(player)[FRAGMENT];
  // The member's count serves as the start for both, since both begin with equally many. With 50
  // each, 40 and 60 are left, which gives -10 and 10.
  const had = countOf(member);
  await both(game => game.tap("btnTreasury"));
  await first.tap("btnCancel");
  await first.tap({ in: "放入宝库", name: "item2" });
  await first.tap(FRAGMENT);
  await first.tap({ in: "放入数量", name: "btnDone" });
  await second.tap({ in: "道 具", name: "item2" });
  await second.tap({ in: "库存:1", name: "btnBuy" });
  await second.tap({ in: "取出数量", name: "btnDone" });
  await second.tap("btnConfirm");
  expect([countOf(leader) - had, countOf(member) - had]).toEqual([-10, 10]);
  await first.see({ in: `${names[1]}取出`, name: "desc" });
  await both(game => leave(game, "家族宝库"));
});

test("a skill makes heroes stronger, and both see the same number", async () => {
  await first.tap("btnSkill");
  await first.tap({ in: "战 士", name: "item1" });
  await first.tap("btnUP");
  // Waits until the skill's new level is shown; read any sooner, the other page might still get
  // the old strength.
  await first.see({ in: "灵慧1/6", name: "htmlDesc" });
  await leave(first, "家族技能");
  await second.tap("btnMember");
  await second.tap({ in: names[0], name: "imgIcon" });
  await second.tap({ in: "剧情阵容", name: "listStar" });
  const { text: power } = await second.see({ in: "英雄详情", name: "labCP" });
  await first.tap("btnClose");
  await first.tap("btnAibo");
  await first.tap(HERO);
  // The member's view of the leader's hero must agree with the leader's own, so the skill has to
  // count in both places.
  expect((await first.see("labCP")).text).toBe(power);
  expect([first.errors, second.errors]).toEqual([[], []]);
});
