import { expect, test } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { WealthType, seconds } from "#server/feature";
import { Guild, memberOf, GuildRank } from "#server/features/guild/Guild";
import { membership, settleIn } from "#server/features/guild/membership";
import { season, isFighting } from "#server/features/guildWar/season";
import { frontOf } from "#server/features/guildWar/match";
import { wound } from "#server/features/guildBoss/chain";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
const name = await game.begin();
const { world } = await road.game;
const player = world.playerNamed(name)!;
const boss = world.playerNamed("s1.云中鹤")!;
const guild = world.change(() => {
  player.wallet.set(WealthType.LEVEL, 30); player.wallet.set(WealthType.CLAN_GONGXUN, 500);
  const g = Guild.found(boss, { name: "长风阁", notice: "来吧" });
  g.add(player, GuildRank.MEMBER);
  world.database.prepare("UPDATE members SET joined = joined - ?").run(inSeconds.week);
  settleIn(player);
  wound(g, boss.id, 123456);
  return g;
});
let n = 0;
const shot = async (what: string, wait = 1500) => {
  await game.page.waitForTimeout(wait);
  await game.page.screenshot({ path: `/tmp/exam18/e${String(++n).padStart(2, "0")}-${what}.png` });
};
const press = async (...names: Parameters<typeof game.tap>[0][]) => {
  for (const name of names) await game.tap(name);
};
const openIt = (field: string) => game.page.evaluate(field => {
  const refs = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any;
  refs[field].openMe();
}, field);
const closeIt = (...fields: string[]) => game.page.evaluate(fields => {
  const refs = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any;
  for (const field of fields) refs[field].closeMe();
}, fields);
const step = (what: string, run: () => Promise<unknown>) => test(what, async () => { try { await run(); } catch (e) { console.log(what, String(e)); await shot("FAILED-" + what.slice(0, 1), 0); throw e; } }, 60_000);
game.page.on("console", m => { if (m.type() === "error" || m.type() === "warning") console.log("PAGE", m.text().slice(0, 300)); });

step("1", async () => { await press("imgClose"); await openIt("clanManager"); await press("btnDonate"); await shot("donate"); await press({ in: "家族捐献", name: "btnClose" }); });
step("2", async () => { await openIt("clanTreasury"); await shot("treasury"); await press("btnCancel"); await shot("give"); await closeIt("clanTreasuryGive"); await press("labRecord"); await shot("log"); await closeIt("clanTreasuryLog", "clanTreasury"); });
step("3", async () => { await openIt("clanSkillManager"); await shot("skill"); await closeIt("clanSkillManager"); await openIt("clanRedBagManager"); await shot("redbag"); await closeIt("clanRedBagManager"); });
step("4", async () => { await openIt("clanManager"); await press("btnShop"); await shot("shop"); await game.page.evaluate(() => { (globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any).shopManager.closeMe(); }); await shot("after-shop"); });
step("5", async () => {
  await openIt("clanManager"); await press("btnBoss"); await shot("boss", 4000); await press("btnDetail"); await shot("damage", 2500);
  await press({ in: "伤害排行", name: "btnClose" }, "btnRwd"); await shot("rewards");
  await press({ in: "排名奖励", name: "btnClose" }).catch(() => {});
  });
step("6", async () => {
  await closeIt("clanBossManager"); await openIt("clanManager");
  do {
    world.letPass(1000 * (season.now(world)!.to - seconds() + 1));
    await expect.poll(() => season.now(world)!.from <= seconds()).toBe(true);
  } while (!isFighting(world) || !frontOf(guild));
  await openIt("clanBattleManager"); await shot("war", 3500);
  await press("btnEnterBF"); await shot("field", 2500); await press("boxDock4"); await shot("target", 2500);
  await press("btnChlgHard"); await game.see("btnSpeed"); await shot("fight", 1000);
});
step("7 expelled in his fight", async () => {
  world.change(() => (membership.handlers.get("6.18") as any)(boss, { onlyId: player.id }));
  expect(memberOf(player)).toBeUndefined();
  await shot("expelled-in-fight", 2000);
  await game.endBattle().catch(e => console.log(String(e)));
  await shot("after", 2500);
  await press("btnConfirm").catch(e => console.log(String(e)));
  await shot("after2", 2500);
});
test("end", async () => {
  console.log(game.errors);
});
