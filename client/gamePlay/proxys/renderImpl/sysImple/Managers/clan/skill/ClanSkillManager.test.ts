/*
 * Plays the guild skill screen against a joined server, through taps and direct requests. The
 * tests found a guild, fill the purse, learn steps or talents and compare what the screen says
 * with the server's wallet, powers and battle units. Time is moved on by hand and answers can be
 * held back, which shows what happens when news arrives while a question is open.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { foldAttributes } from "#client/gamePlay/rules/combatPower";
import { type Hero, type Player, WealthType } from "#server/feature";
import { guildSkills } from "#server/features/guild/skills";
import { sideWith } from "#server/features/heroes/sides";
import { powerOf } from "#server/features/heroes/strength";
import { showAlone } from "#server/features/social/shownHero";
import { SysRef } from "#sys/SysRef";
import { foundGuild, guildFeatures } from "#test/kit/guild";
import { ask, know, open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../card/cardBase/CardBagManager";
import { CardTool } from "../../card/cardBase/CardTool";
import type { DisplayRecord } from "../../card/cardBase/HeroRecord";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../combat/CombatChlgManager";
import { complete } from "../../obs/DisInfoCus";
import "../ClanManager";
import "./ClanSkillManager";
import { SkillResetTip } from "./SkillResetTip";
import { SkillUpTip } from "./SkillUpTip";

startScreens();
const server = joinWorld(...guildFeatures, guildSkills);
/**
 * The tests read the latest message from this spy, so a refusal is recognised by its text.
 */
const message = vi.spyOn(SendMsgTools, "message");
for (const panel of [SkillResetTip, SkillUpTip]) know(panel);

const [FIGHTER, TANK] = [1, 0];
const [fighter, tank] = [10_103, 10_305];
/** Kinds of battles: one against monsters, and one against players. */
const [CHAPTER, ARENA] = [1, 3];

/** A hero as somebody else sees him. */
function shown(player: Player, hero: Hero): DisplayRecord {
  const { owner, ...record } = showAlone(player, hero);
  const lists = { fashionlevs: [], fashions: [], fstIds: [], mingwenPages: [], saintmonsterinfo: [], titles: [] };
  // The empty lists come first, so that whatever the owner really has replaces them.
  return complete({ ...record, owner: { ...lists, ...owner } } as DisplayRecord);
}

/** Pays for a lot of skills. */
const enrich = (): void =>
  server.change(({ wallet, bag }) => {
    wallet.set(WealthType.CONTRIBUTE, 100_000);
    wallet.set(WealthType.GOLD, 100_000_000);
    wallet.set(WealthType.YB, 1000);
    bag.add(702_182, 100);
  });

/** Learns steps of a job without its screen. */
function learn(jobtype: number, steps: number): void {
  // Neither the kind of skill nor the operation is given, which counts as learning one ordinary
  // step.
  for (let step = 0; step < steps; step++) ask("6.114", { jobtype });
}

test("each step lights a node and makes heroes of the job stronger, on both sides and for others", () => {
  const { player } = server;
  server.change(({ heroes }) => {
    for (const template of [fighter, tank]) heroes.add(template, { lev: 20 });
  });
  // Pairs the server's power of each hero with the one the client works out, so that both sides
  // can be compared by index.
  const powers = () => player.heroes.all.map(hero => [powerOf(player, hero), CardTool.getCard(hero.cardonlyid)!.Cp]);
  const before = powers();
  foundGuild(server);
  enrich();
  const { btnUP, labProgress, btnReset1, box0, box1 } = open(SysRef.clanSkillManager);
  const look = () => [labProgress.text, btnReset1.visible, box0.disabled, box1.disabled];
  expect([...look(), RDBinder.tipType(RDType.CLAN_SKILL)]).toEqual(["（0/6）", false, true, true, true]);
  tap(btnUP);
  expect(look()).toEqual(["（1/6）", true, false, true]);
  const after = powers();
  // The screen opens on the first tab, job 1, so the step strengthens the fighter and leaves the
  // tank as he was.
  expect(after.map(([power], index) => power > before[index][0])).toEqual([true, false]);
  for (const [index, hero] of player.heroes.all.entries()) {
    expect(after[index][1]).toBe(after[index][0]);
    // Attributes are folded before comparing, so it is their sums that have to agree between a
    // hero seen by others and the player's own.
    const seen = foldAttributes(CardTool.getInsAttr(shown(player, hero)));
    expect(seen).toEqual(foldAttributes(CardTool.getInsAttrByID(hero.cardonlyid)));
  }
  // leaving ends it
  ask("6.53");
  // The steps count through the guild, so both sides must fall back to the very numbers from
  // before.
  expect(powers()).toEqual(before);
});

test("talents open at a step of the job, and count against players only", () => {
  const { player } = server;
  server.change(({ heroes }) => void heroes.add(fighter, { lev: 20 }));
  foundGuild(server);
  enrich();
  const ui = open(SysRef.clanSkillManager);
  // These 36 steps make six levels, while the other jobs still stand at none.
  learn(FIGHTER, 36);
  // the others are too far behind
  learn(FIGHTER, 10);
  expect(message.mock.lastCall?.[0]).toBe("该职业领先太多，请先点亮其他职业");
  ui.tabType.selectedIndex = 1;
  // The screen refuses the view and stays on ordinary skills, naming the level at which talents
  // open.
  expect([message.mock.lastCall, ui.boxPVP.visible]).toEqual([["需要本职业常规技能达到11级"], false]);
  learn(TANK, 24);
  learn(2, 24);
  learn(3, 24);
  // With the others at 24 steps the fighters may go on, and 36 + 30 steps carry them past the mark
  // where talents open.
  learn(FIGHTER, 30);
  ui.tabType.selectedIndex = 1;
  expect([ui.boxPVP.visible, ui.labCPpvp.text]).toEqual([true, "0"]);
  // Builds the hero as a unit for a kind of battle, so the same hero can be compared in both
  // kinds.
  const attacks = (kind: number) => sideWith(player, kind, [{ hero: player.heroes.all[0], pos: 0 }], 0, 0).units[0];
  const before = attacks(ARENA);
  tap(ui.btnUP);
  expect([ui.labCPpvp.text !== "0", ui.htmlDesc2.html.includes("战士天赋总等级1/80")]).toEqual([true, true]);
  expect(attacks(ARENA).attrs).not.toEqual(before.attrs);
  expect(attacks(CHAPTER).attrs).toEqual(before.attrs);
  // a battle skill asks for all four talents
  tap(ui.boxSkill1);
  tap(screenOf(SkillUpTip.getMe()).btnUp);
  expect(message).toHaveBeenLastCalledWith("该职业的技能等级不足");
  // Goes round the four talents instead of finishing one first, so that they rise together until
  // the battle skill's demand is met.
  for (let level = 0; level < 4; level++)
    for (const skillid of [1, 2, 3, 4]) ask("6.114", { clanskilltype: 1, jobtype: FIGHTER, skillid });
  tap(screenOf(SkillUpTip.getMe()).btnUp);
  expect(screenOf(SkillUpTip.getMe()).labName.text).toBe("破阵.1级");
  // The battle skill joins the unit's skills against players, and the unit against monsters keeps
  // its number.
  expect(attacks(ARENA).skills.length).toBe(before.skills.length + 1);
  expect(attacks(CHAPTER).skills.length).toBe(before.skills.length);
});

test("a reset gives everything back, but asks first and has to be paid", () => {
  foundGuild(server);
  enrich();
  // Six steps fill a level, so the seventh shows as 1/6 of the next one.
  learn(FIGHTER, 7);
  const { wallet } = server.player;
  // Read after learning, so these are the lowered amounts that the reset has to raise again.
  const spent = [wallet.get(WealthType.CONTRIBUTE), wallet.get(WealthType.GOLD)];
  const { btnReset1, labProgress, imgFull } = open(SysRef.clanSkillManager);
  expect([labProgress.text, imgFull.visible]).toEqual(["（1/6）", false]);
  tap(btnReset1);
  const { btnDone, labCost, listBack } = screenOf(SkillResetTip.getMe());
  expect([btnDone.disabled, labCost.text, listBack.array!.length]).toEqual([true, "100", 2]);
  // The button is locked for five seconds after the question opens.
  pass(5000);
  tap(btnDone);
  expect(message).toHaveBeenLastCalledWith("技能重置成功");
  expect([
    wallet.get(WealthType.CONTRIBUTE) > spent[0],
    wallet.get(WealthType.CONTRIBUTE),
    wallet.get(WealthType.GOLD),
  ]).toEqual([true, 100_000, 100_000_000]);
  // The first reset costs 100 of the 1000, which leaves 900.
  expect([labProgress.text, btnReset1.visible, wallet.get(WealthType.YB)]).toEqual(["（0/6）", false, 900]);
  server.change(player => player.wallet.set(WealthType.YB, 0));
  // A step is needed again, or there would be nothing for the unpaid reset to leave in place.
  learn(FIGHTER, 1);
  ask("6.114", { jobtype: FIGHTER, opttype: 1 });
  expect([message.mock.lastCall, labProgress.text]).toEqual([["元宝不足，无法重置技能"], "（1/6）"]);
});

test("whoever learns while he is asked doesn't wait again for the same price", () => {
  foundGuild(server);
  enrich();
  learn(FIGHTER, 2);
  const { btnUP, btnReset1 } = open(SysRef.clanSkillManager);
  // The answer to the step is held back, so the question opens before the step is known and is
  // then asked again.
  server.isLate = true;
  tap(btnUP, btnReset1);
  pass(3000);
  server.isLate = false;
  // Together 5.5 seconds have passed since the question opened. Had the wait begun again with the
  // late answer, the button would still be locked here.
  pass(2500);
  expect(screenOf(SkillResetTip.getMe()).btnDone.disabled).toBe(false);
});

test("the price of a reset follows what is learned while the player reads it", () => {
  foundGuild(server);
  enrich();
  for (const [job, steps] of [
    [FIGHTER, 36],
    [TANK, 24],
    [2, 24],
    [3, 24],
    [FIGHTER, 30],
  ])
    learn(job, steps);
  const talents = { clanskilltype: 1, jobtype: FIGHTER };
  ask("6.114", { ...talents, skillid: 1 });
  // the first reset has a price of its own
  ask("6.114", { ...talents, opttype: 1 });
  // Gives each of the four talents six levels in turn, 24 in all.
  for (let level = 0; level < 24; level++) ask("6.114", { ...talents, skillid: 1 + (level % 4) });
  const { tabType, btnReset2, btnUP } = open(SysRef.clanSkillManager);
  tabType.selectedIndex = 1;
  server.isLate = true;
  tap(btnUP, btnReset2);
  const { btnDone, labCost } = screenOf(SkillResetTip.getMe());
  const read = Number(labCost.text);
  server.isLate = false;
  // The late answer changes the price, which starts the wait of five seconds again; six are enough
  // for it.
  pass(6000);
  const before = server.player.wallet.get(WealthType.YB);
  const told = Number(labCost.text);
  tap(btnDone);
  // The price first read is for 24 levels and the one told later for 25; what is paid must be the
  // latter.
  expect([read, told, before - server.player.wallet.get(WealthType.YB)]).toEqual([240, 250, 250]);
});
