/*
 * Tells one player's way through guilds: he is taken into one, leaves it, founds his own, gathers
 * and orders its members, and returns after a reload. Other guilds and applicants come from the
 * world itself while letPass moves its clock. Each test starts from the membership that the one
 * before has left. Before time passes, a poll makes sure that the server has received the last
 * step.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { applicationsTo, guildsAskedBy } from "#server/features/guild/applicants";
import { Guild, GuildRank, memberOf } from "#server/features/guild/Guild";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
const name = await game.begin();
const { world } = await road.game;
const player = world.playerNamed(name)!;
world.change(() => player.wallet.set(WealthType.LEVEL, 12));

/** Tries to found a guild of this name. */
async function found(name: string): Promise<void> {
  await game.type("iName", name);
  await game.tap({ in: "创建需要", name: "btnCreate" });
}

test("a leader takes the player in, who doesn't stay", async () => {
  await game.drag("imgPractice", "imgPalace");
  await game.press("imgClan", { in: "桃源居", name: "btnApply" });
  // The application must have arrived before the clock moves, or nobody could answer it in those
  // two minutes.
  await expect.poll(() => guildsAskedBy(player).length).toBe(1);
  world.letPass(2 * inMs.minute);
  expect((await game.see("labMaster")).text).toBe("s1.孟九郎");
  await game.press("btnMember", { in: "家族成员", name: "btnLeave" });
  await game.see({ in: "首次退出", name: "btnConfirm" });
  // the button is locked for so long
  await game.page.waitForTimeout(5500);
  await game.tap({ in: "首次退出", name: "btnConfirm" });
  await expect.poll(() => memberOf(player)).toBeUndefined();
});

test("he founds his own after he has waited, under a name that is free and allowed", async () => {
  await game.press("imgClan", "btnCreate");
  await found("长风阁");
  // The first try is refused because he has just left a guild; half a day then covers exactly
  // these twelve hours.
  await game.see({ in: "还需等待12小时", name: "btnCreate" });
  world.letPass(inMs.day / 2);
  // One of these names is taken and the other not allowed, so he is still without a guild after
  // both. The loop's name hides the player's name only inside the loop.
  for (const name of ["听雨楼", "赌博"]) await found(name);
  expect(memberOf(player)).toBeUndefined();
  await game.tap({ in: "申请验证", name: "btnNext" });
  await found("长风阁");
  // This is the player's own name again, which stands as the leader's.
  expect((await game.see("labMaster")).text).toBe(name);
});

test("he takes in who has seen his advert, gives one a rank, and expels another", async () => {
  const guild = Guild.of(player)!;
  await game.press("btnMember", { in: "副族长", name: "btnRecruit" });
  // each advert brings one or two
  for (const advert of [1, 2]) {
    await game.press({ in: "加入条件", name: "btnRecruit" }, { in: "发布招募", name: "btnConfirm" });
    // Time may pass only when the advert counts on the server, as it is the advert that brings
    // applicants during the next five minutes.
    await expect.poll(() => guild.adverts).toBe(advert);
    world.letPass(5 * inMs.minute);
  }
  await game.press({ in: "加入条件", name: "btnClose" }, "btnApp");
  // some may come while the list is on its way
  const isWhole = async () => (await game.see("labAppNum")).text.includes(`：${applicationsTo(guild).length}/`);
  // The colon and the slash around the number keep it whole: with 3 applicants "：3/" is looked
  // for, which "：13/" doesn't contain.
  await expect.poll(isWhole).toBe(true);
  await game.press("btnAgree");
  // More than two, because besides the leader one member is needed to promote and another to
  // expel.
  await expect.poll(() => guild.members.length).toBeGreaterThan(2);
  // The first place is the leader's and is skipped; the names then pick the rows on the screen.
  const [, one, two] = guild.players.map(({ role }) => role.name);
  await game.press({ in: one, name: "btnOper" }, "btnjob2");
  await expect.poll(() => memberOf(world.playerNamed(one)!)?.rank).toBe(GuildRank.VICE_LEADER);
  await game.press({ in: two, name: "btnOper" }, "btnfire", { in: "失去家族", name: "btnConfirm" });
  await expect.poll(() => memberOf(world.playerNamed(two)!)).toBeUndefined();
});

test("a reload and a new day leave all as it was, with a new donation", async () => {
  await game.press({ in: "家族成员", name: "btnClose" }, "btnDonate", { in: "20000", name: "btnCon" });
  await expect.poll(async () => (await game.see("htmlDesc")).text).toContain(">0<");
  await game.page.reload();
  await game.press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  await game.drag("imgPractice", "imgPalace");
  await game.press("imgClan", "btnDonate");
  // The donation of today is still used up after the reload, so the page has it from the server.
  expect((await game.see("htmlDesc")).text).toContain(">0<");
  world.letPass(inMs.day);
  // The window stays open over the change of day and must show the new donation by itself.
  await expect.poll(async () => (await game.see("htmlDesc")).text).toContain(">1<");
  expect(game.errors).toEqual([]);
});
