/*
 * Plays the guild boss page against server features that run in the same process. Each test starts
 * with a player of level 20 with 1000 ingots and a guild, taps through the real panels and lets
 * time go by with pass or play. What is checked are texts on the page, ingots left and messages
 * shown. Other members act through server.join or by changing the guild directly, which tests what
 * happens when the boss or the blessing changes while a question stands open.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { founding } from "#server/features/guild/founding";
import { Guild, GuildRank } from "#server/features/guild/Guild";
import { membership, settleIn } from "#server/features/guild/membership";
import { guildBoss } from "#server/features/guildBoss/boss";
import { bestOf, goOn, lifeOf, wound } from "#server/features/guildBoss/chain";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { open, pass, screenOf, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { tongyongquerenkuang1UI } from "#ui/tongyongquerenkuang1UI";
import { ChlgRwdPanel } from "../../combat/result/ChlgRwdPanel";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { MessageBox } from "../../messageBox/MessageBox";
import { partsOf } from "../../Others/ListCell";
import { MessageBoxCostA } from "../../Others/MessageBoxCostA";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../ClanManager";
import { ClanCmd } from "../ClanCmd";
import { MyClanData } from "../MyClanData";
import { ClanBossDmgTip } from "./ClanBossDmgTip";
import "./ClanBossManager";
import { ClanBossRwdTip } from "./ClanBossRwdTip";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, founding, membership, guildBoss);
startAvatars();
LoginInfo.loginRole = "s1.晨星";
/**
 * Both spies let the real functions run, so the question from showMsg can be found among its
 * results and confirmed.
 */
const message = vi.spyOn(SendMsgTools, "message");
const ask = vi.spyOn(MessageBox, "showMsg");
const { clanBossManager: boss, clanBossField: field, clanManager: hall } = SysRef;

beforeEach(() => {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 20);
    // The sums expected below start from here: 950 is one purchase at 50.
    player.wallet.set(WealthType.YB, 1000);
    setLineUp(player, 0, [10305, 20405, 30505, 40605], { lev: 60, insqua: 2 });
    Guild.found(player, { name: "长风阁" });
    settleIn(player);
  });
});

const guild = () => Guild.of(server.player)!;
const ingots = () => world.data.wealth.getNumByType(WealthType.YB);
const textOf = (list: List, cell: number, name: string) => partsOf<Record<string, Label>>(list.cells[cell])[name].text;

test("a fight brings its reward, and from then on the best attempt can be repeated", async () => {
  const page = open(boss);
  // Nobody has wounded the boss yet: his life is full, there is no best attempt to sweep with, and
  // free attempts are left.
  expect([page.labHP.text, page.btnAuto.visible, page.imgTip.visible]).toEqual(["100%", false, true]);
  tap(page.btnChlg);
  await play(1000);
  // The start of the fight closes the boss page; it is open again once the result has been
  // dismissed.
  expect([field.isOpen, boss.isOpen]).toEqual([true, false]);
  field.checkFinishChlg();
  await play(600);
  // also what he hasn't watched counts
  expect(field.feedback.totalDmg).toBe(bestOf(guild(), server.player.id));
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  pass(500);
  // One of two free attempts is used, and the damage just done makes the sweep visible.
  expect([boss.isOpen, page.btnAuto.visible, page.labChlgTime.text]).toEqual([true, true, "1"]);
  expect(textOf(page.listDmg, 0, "name")).toBe("s1.晨星");
  expect(textOf(page.listDmg, 1, "name")).toBe("虚位以待");

  const before = lifeOf(guild());
  tap(page.btnAuto);
  // With an attempt left the sweep costs nothing and asks through MessageBox; the paid one below
  // asks through MessageBoxCostA.
  tap(screenOf<tongyongquerenkuang1UI>(ask.mock.results.at(-1)!.value).btnConfirm);
  pass(1000);
  expect(lifeOf(guild())).toBeLessThan(before);
  tap(screenOf(ItemGetPanel.getMe()).btnConfirm);
  pass(500);
  expect([page.labChlgTime.text, page.imgTip.visible]).toEqual(["0", false]);

  tap(page.btnAuto);
  tap(screenOf(MessageBoxCostA.getMe()).btnConfirm);
  pass(1000);
  // The first purchase costs 50 of 1000 and leaves four for today; the sweep follows it without
  // another tap.
  expect([ingots(), page.labBuyTime.text, ItemGetPanel.getMe().isOpen]).toEqual([950, "4）", true]);

  // without ingots he hears of these alone
  server.change(player => player.wallet.set(WealthType.YB, 10));
  tap(screenOf(ItemGetPanel.getMe()).btnConfirm);
  pass(500);
  // The whole list of messages is compared below, so earlier ones must not count.
  message.mockClear();
  tap(page.btnAuto);
  tap(screenOf(MessageBoxCostA.getMe()).btnConfirm);
  pass(1000);
  // Exactly one message: the purchase is refused before anything is sent, and the sweep that would
  // follow it is not started.
  expect(message.mock.calls).toEqual([["元宝不足"]]);
});

/** Opens the page for somebody who has no free attempts left. */
function openAfterFree() {
  // Damage has to be there first, for without a best attempt the sweep button stays hidden.
  server.change(player => wound(guild(), player.id, 1000));
  // Two sweeps use up both free attempts, so the next tap has to offer a purchase.
  for (let attempt = 0; attempt < 2; attempt++) SysRef.sendRpcNotice("6.46", { battle: false });
  pass(500);
  const page = open(boss);
  // The sweeps' rewards would otherwise still lie over the page.
  ItemGetPanel.getMe().closeMe();
  pass(500);
  return page;
}

test("a sweep isn't bought when its boss has fallen meanwhile", () => {
  const page = openAfterFree();
  tap(page.btnAuto);
  const { btnConfirm } = screenOf(MessageBoxCostA.getMe());
  // another member strikes the last blow
  server.change(player => {
    // Takes exactly what is left, so the first boss falls while the question is open.
    wound(guild(), player.id, lifeOf(guild()));
    goOn(guild());
    // Moves the page to the second chapter; daily 2 keeps the free attempts at none.
    player.send("6.45", { index: 2, daily: 2 });
  });
  tap(btnConfirm);
  pass(1000);
  // The question was asked for the first boss, so confirming it for the second neither pays nor
  // sweeps.
  expect([ingots(), message.mock.lastCall]).toEqual([1000, ["该首领已被击败"]]);
});

test("on a slow line nobody reads the price of the last attempt for the next", () => {
  const page = openAfterFree();
  const question = MessageBoxCostA.getMe();
  // Answers are held back from here on, so the purchase stays under way.
  server.isLate = true;
  tap(page.btnAdd);
  tap(screenOf(question).btnConfirm);
  pass(1000);
  tapAtOnce(page.btnAuto);
  // The count of purchases hasn't arrived, so the page would still name the old price; it opens no
  // question instead.
  expect(question.isOpen).toBe(false);
  server.isLate = false;
  pass(1000);
  tap(page.btnAdd);
  // Once the answer is there, 50 ingots are gone and the next attempt is offered for 100.
  expect([ingots(), screenOf(question).labItem.html.includes("100")]).toEqual([950, true]);
});

test("beaten bosses stay to be looked at, and the next ones are closed", () => {
  const other = server.join("晚霞");
  server.change(() => wound(guild(), other.player.id, 2_499_999));
  const page = open(boss);
  // A tiny rest of life is rounded up, so a boss who still stands doesn't read 0%.
  expect(page.labHP.text).toBe("1%");
  tap(page.listBoss.cells[1]);
  // Only the first chapter is open, so the second cell is refused and the first stays shown.
  expect(message.mock.lastCall).toEqual(["请先击败前置BOSS"]);
  other.ask("6.46", { battle: true });
  server.change(player => {
    wound(Guild.of(player)!, player.id, 1);
  });
  tap(page.btnDetail);
  const ranking = screenOf(ClanBossDmgTip.getMe());
  // The ranking tells the damage in full, not shortened as on the page.
  expect(textOf(ranking.listRank, 0, "dmg")).toBe("2499999");
  tap(ranking.btnClose);
  tap(page.btnRwd);
  const rewards = screenOf(ClanBossRwdTip.getMe());
  // The fourth band is the first without a medal: it starts one place after the third and reaches
  // to the tenth.
  expect([textOf(rewards.listRwd, 3, "labRank"), rewards.labMyRank.text]).toEqual(["4-10", "未上榜"]);
});

test("the blessing rises for all, and is over after an hour", () => {
  const page = open(boss);
  // The prices are sums: 50 for the first level, then 100 more for the second.
  for (const [price, text] of [
    [50, "10%"],
    [150, "20%"],
  ] as const) {
    tap(page.btnBuff);
    tap(screenOf(MessageBoxCostA.getMe()).btnConfirm);
    pass(1000);
    expect([ingots(), page.htmlBuff.html.includes(text)]).toEqual([1000 - price, true]);
  }
  // The seconds are left open, because the clock has moved on since the purchase.
  expect(page.labTime.text).toMatch(/^\(00:59:\d\d后失效\)$/);
  pass(3_600_000);
  // After the hour the countdown is gone and the text offers the first level again.
  expect([page.labTime.text, page.htmlBuff.html.includes("10%")]).toEqual(["", true]);
});

test("nobody pays more for the blessing than he was asked, when another member is faster", () => {
  const other = server.join("晚霞");
  server.change(() => {
    other.player.wallet.set(WealthType.LEVEL, 20);
    other.player.wallet.set(WealthType.YB, 1000);
    guild().add(other.player, GuildRank.MEMBER);
  });
  const page = open(boss);
  tap(page.btnBuff);
  // The other member raises the blessing to level 1 while the player's question still names the
  // price of level 0.
  other.ask("6.58");
  tap(screenOf(MessageBoxCostA.getMe()).btnConfirm);
  pass(1000);
  // Confirming the outdated question costs nothing; asking again names 100, and that is what is
  // paid.
  expect(ingots()).toBe(1000);
  tap(page.btnBuff);
  expect(screenOf(MessageBoxCostA.getMe()).labItem.html).toContain("100");
  tap(screenOf(MessageBoxCostA.getMe()).btnConfirm);
  expect(ingots()).toBe(900);
});

test("without a guild there is no boss, and no dot", () => {
  // The rewards are opened too, to see that leaving the guild closes them along with the page.
  tap(open(boss).btnRwd);
  pass(500);
  const dot = vi.spyOn(RDBinder, "sendTip");
  server.player.world.change(() => {});
  SysRef.sendRpcNotice("6.53");
  pass(100);
  // What counts is the last word on this dot, as it may be told several times.
  expect(dot.mock.calls.findLast(([, id]) => id === RDType.CLAN_BOSS)?.[2]).toBe(false);
  expect([boss.isOpen, ClanBossRwdTip.getMe().isOpen]).toEqual([false, false]);
  boss.openMe();
  expect([boss.isOpen, message.mock.lastCall?.[0]]).toEqual([false, "未加入家族"]);
  expect(hall.isOpen).toBe(false);
});

test("attempts have their dot also when the server tells of the boss before the guild", () => {
  const dot = () => RDBinder.tipType(RDType.CLAN_BOSS);
  // Taken before the messages below, so that the same guild can be told again afterwards.
  const clan = MyClanData.ClanData;
  tell("6.1");
  tell("6.45", { index: 1, daily: 1 });
  // One attempt is left, but as long as no guild is known there is no dot.
  expect(dot()).toBe(false);
  tell("6.29", clan);
  tell(ClanCmd.CLAN_UPDATED);
  // What was told of the boss has been kept, so the news of the guild is enough to light the dot.
  expect(dot()).toBe(true);
});
