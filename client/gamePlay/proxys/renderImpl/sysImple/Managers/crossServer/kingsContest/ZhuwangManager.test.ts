/*
 * Plays the contest's main page, line-up editor, hero pool and reward panel against a joined
 * server and compares what they show with what the server computes or stores. Most tests enter
 * through openAt, which sets the player's points to the start of a tier before it opens the page;
 * openEditor goes on from there to the line-ups. Clock, server and managers are set up once for
 * the whole run, while level, roster and message spy are set anew before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { pbQueryDoZhuwangzhengbaCmd as kinds } from "#messages/codes";
import { HeroBook, seconds, WealthType } from "#server/feature";
import { inWeek } from "#server/features/contests/timetable";
import { arrays } from "#server/features/heroes/formations";
import { contestantOf } from "#server/features/kingsContest/contestants";
import { kingsContest } from "#server/features/kingsContest/kingsContest";
import { standardAttributes } from "#server/features/kingsContest/standard";
import { standingOf } from "#server/features/kingsContest/standing";
import { tiersOf } from "#server/features/kingsContest/tiers";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { day, open, pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardTool } from "../../card/cardBase/CardTool";
import "../../card/cardBase/CardBagManager";
import "../../card/equip/CardEquipManager";
import "../../clan/skill/ClanSkillManager";
import type { FormatNumBox } from "../../card/format/runtime/FormatNumBox";
import { ZhuwangCardInfo } from "./ZhuwangCardInfo";
import type { ZhuwangIslandCell } from "./ZhuwangIslandCell";
import "./ZhuwangManager";
import { ZhuwangRankRwd } from "./ZhuwangRankRwd";
import "./ZhuwangFmtManager";
import "./ZhuwangHeroPool";

// own heroes of one team's tier, and of higher ones
const [own, raised, weak] = [10305, 20506, 10104];

startScreens();
const server = joinWorld(role, ...heroFeatures, kingsContest);
const { world, player } = server;
const setBtnState = vi.fn();
// The last test relies on changeUI2HomeMode here: it is what closes the page when the screens go
// home.
standIn({
  funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true },
  actEntranceManager: { setBtnState, setEndTime: () => {} },
  funEntranceManager: { changeUI2HomeMode: () => SysRef.zhuwang.closeMe() },
});
// The hero pool reads its table of heroes on this notice; without it there would be no others to
// list.
tell(BASE_LOADED);
// inWeek and seconds count in seconds, pass in milliseconds.
pass((inWeek(world, 3, 1, 10) - seconds()) * 1000);
const message = vi.spyOn(SendMsgTools, "message");
const { zhuwang, zhuwangHeroPool: pool, zhuwangFmtManager: editor } = SysRef;

beforeEach(() => {
  server.change(one => {
    one.wallet.set(WealthType.LEVEL, 45);
    // Clears the roster first, so that heroes don't pile up from test to test.
    one.heroes.remove(one.heroes.all);
    for (const form of [own, raised, weak]) one.heroes.add(form);
  });
  message.mockClear();
});

function openAt(tier: number) {
  server.change(one => {
    // Tiers count from 1 and the rows from 0: tier 5 takes its points from row 4.
    standingOf(one).points = tiersOf(world.tables)[tier - 1].rankPoints;
  });
  const page = open(zhuwang);
  pass(100);
  return page;
}
function openEditor(tier: number) {
  tap(openAt(tier).btnFmt);
  pass(100);
  const ui = screenOf(editor);
  const boxes: FormatNumBox[] = [ui.box1, ui.box2, ui.box3, ui.box4, ui.box5, ui.box6];
  // A function, because the boxes get new data with each change; an empty place reads as 0.
  return { ui, heroes: () => boxes.map(({ dataSource }) => dataSource?.cardonlyid ?? 0) };
}
const press = (...targets: Parameters<typeof tap>): void => {
  for (const target of targets) {
    tap(target);
    pass(1000);
  }
};

test("the pool has own heroes at the tier's star and the week's free ones, each once", () => {
  openAt(1);
  const ids = pool.getHeroPool().map(({ CardID }) => CardID);
  expect(new Set(ids).size).toBe(ids.length);
  // 20506 is above the tier's star and is lowered to 20505. 10104 is below it and isn't raised, so
  // 10105 must be missing.
  expect(ids).toEqual(expect.arrayContaining([own, raised - 1, ...zhuwang.WeekFreeHeroPool]));
  expect(ids).not.toContain(weak + 1);
  openAt(5);
  // At tier 5 the hero 20506 counts as he is, but 10305 is too low. 10306 may still be there as a
  // free hero of the week, which the second check allows for.
  expect([pool.hasCard(raised), pool.hasCard(own + 1) && !pool.isFree(own + 1)]).toEqual([true, false]);
  expect(zhuwang.WeekFreeHeroPool.length).toBe(12);
});

test("heroes are as strong on the screens as in the fights of every tier", () => {
  openAt(1);
  const book = HeroBook.of(world.tables);
  for (const tier of tiersOf(world.tables))
    for (const family of [103, 204, 705]) {
      const form = book.formOf(family, tier.heroStar)!;
      const hero = pool.newCardByRankId(form.id, tier.rankId);
      // Keyed by type and rounded, so neither the order of the lists nor tiny fractions matter.
      const byType = (list: readonly { type: number; value: number }[]) =>
        Object.fromEntries(list.map(({ type, value }) => [type, Math.round(value)]));
      const shown = byType(CardTool.getInsAttr(hero.Data.disInfo));
      expect(shown).toEqual(byType(standardAttributes(world.tables, form, tier).shown));
      expect(hero.Cp).toBeGreaterThan(9000);
    }
});

test("the detail of a hero shows what his tier gives him", () => {
  openAt(12);
  ZhuwangCardInfo.getMe().showCard(pool.newCard(10408));
  pass(100);
  const { labLev, labGrade, listJewel, listAttr, btnAttr, btnClose } = screenOf(ZhuwangCardInfo.getMe());
  expect([labLev.text, labGrade.text, listAttr.array.length]).toEqual(["180", "(6阶)", 4]);
  expect(listJewel.array).toMatchObject([{ dwBaseId: 716_104, gemstoneID: 5 }, {}]);
  press(btnAttr);
  expect(listAttr.array.length).toBeGreaterThan(10);
  press(btnClose);
});

test("a line-up of free and own heroes is filled by itself, changed by hand and saved", () => {
  const { ui, heroes } = openEditor(1);
  expect([ui.tabTeams.visible, ui.boxDes.visible, heroes()]).toEqual([false, false, [0, 0, 0, 0, 0, 0]]);
  // With all places empty this message takes precedence over the one about a gap, which comes
  // further down.
  press(ui.btnSave);
  expect(message.mock.lastCall?.[0]).toBe("阵容不能设置为空");
  press(ui.btnAuto);
  const filled = heroes();
  expect(filled.every(Boolean)).toBe(true);
  // the main screen's answer comes late, or the line was broken
  zhuwang.queryZhuwangZhengba(kinds.ET_MAIN_UI);
  pass(100);
  // The answer repeats the tier, free heroes and stored teams that the places were filled from, so
  // the editor keeps what isn't saved.
  expect(heroes()).toEqual(filled);
  editor.delCard(editor.getCard(filled[0])!);
  pass(100);
  press(ui.btnSave);
  expect(message.mock.lastCall?.[0]).toBe("存在空位没有上阵英雄");
  const rest = pool.getHeroPool().find(({ CardID }) => !filled.includes(CardID))!;
  editor.addCard(rest);
  editor.swapCard(0, 5);
  pass(100);
  press(ui.btnSave);
  // All calls are searched, since another message may follow the one about success.
  expect(message.mock.calls.flat()).toContain("布阵成功");
  const [{ setinfos }] = zhuwang.PlayerGroups;
  expect(setinfos.map(({ cardonlyid }) => cardonlyid)).toEqual(heroes());
  // Free heroes are sent with owner 0, own ones with the player's id.
  for (const { cardonlyid, playeronlyid } of setinfos)
    expect(playeronlyid).toBe(pool.isFree(cardonlyid) ? 0 : player.id);
  // Empties the list of requests. Saving the same line-up again must then send nothing, because
  // the editor compares it with the stored one first.
  takeRequests();
  press(ui.btnSave);
  expect(takeRequests()).toEqual([]);
});

test("no family stands in two teams, and a line-up that isn't saved is forgotten", () => {
  const { ui, heroes } = openEditor(13);
  const teams = [0, 1, 2].map(team => {
    ui.tabTeams.selectedIndex = team;
    pass(100);
    press(ui.btnAuto);
    return heroes();
  });
  const all = teams.flat();
  // Three teams of six make 18 different heroes, with no place left at 0.
  expect([all.length, new Set(all).size, all.includes(0)]).toEqual([18, 18, false]);
  const elsewhere = editor.getCard(teams[0][0])!;
  // The third team is open now, so a hero of team 0 is marked as standing elsewhere, with 0 + 1 as
  // the team's number.
  expect(editor.standingOf(elsewhere)).toMatchObject({ ticked: true, masked: true, mulTeamType: 1 });
  editor.setRelic(2, 3);
  editor.takeRelic(0, 3, 3);
  // The artifact given to the third team has moved to the first; no two teams hold it.
  expect([0, 1, 2].map(team => editor.getRelic(team))).toEqual([3, 0, 0]);
  press(ui.btnClose);
  press(screenOf(zhuwang).btnFmt);
  expect([ui.tabTeams.selectedIndex, heroes()]).toEqual([0, [0, 0, 0, 0, 0, 0]]);
  press(ui.btnClose);
  const two = openEditor(5).ui.tabTeams;
  expect(two.items.map(({ disabled }) => disabled)).toEqual([false, false, true]);
});

test("a team is as strong in the editor as in its fights, with a formation array and without", () => {
  const { ui } = openEditor(5);
  server.change(one => Object.assign(arrays.of(one), { level: 1, active: [1] }));
  // The editor takes the level of formation arrays from this manager, so it has to match the level
  // set on the server.
  SysRef.cardFormatManager.zhenfaLev = 1;
  // Only the first team gets an array; the second one covers the case without.
  editor.setZhenfa(0, 1);
  const powers = [0, 1].map(team => {
    ui.tabTeams.selectedIndex = team;
    pass(100);
    press(ui.btnAuto);
    return Number(ui.labCP.text);
  });
  press(ui.btnSave);
  expect(contestantOf(world, player.id)!.teams.map(({ power }) => Math.round(power))).toEqual(powers);

  // a gap in a team that isn't shown is shown
  editor.delCard(editor.getCard(editor.SaveTeams.at(-1)!)!);
  ui.tabTeams.selectedIndex = 0;
  // SaveTeams lists the teams in order, so its last hero was in the second team. Saving from the
  // first tab must therefore switch to tab 1.
  press(ui.btnSave);
  expect([message.mock.lastCall?.[0], ui.tabTeams.selectedIndex]).toEqual(["存在空位没有上阵英雄", 1]);
});

test("the battle button leads to what is missing", () => {
  const page = openAt(1);
  press(page.btnSkill);
  expect(message.mock.lastCall?.[0]).toBe("存在空位没有上阵英雄");
  press(page.btnBattle);
  expect([message.mock.lastCall?.[0], editor.isOpen, zhuwang.isMatch]).toEqual(["需要重新布阵阵容", true, true]);
  press(screenOf(editor).btnAuto, screenOf(editor).btnSave, screenOf(editor).btnClose);
  takeRequests();
  press(page.btnBattle);
  expect(message.mock.calls.flat()).toContain("需要重新选择技能");
  // With skills chosen the button has nothing left to ask for, and only the request for a match
  // goes out.
  standIn({ zhuwangCardSkill: { skillCnt: 6, isOpen: false } });
  press(page.btnBattle);
  expect(takeRequests()).toMatchObject([["31.128", { nType: kinds.ET_MATCH }]]);
  // Taken away again, so that later tests run without a skill screen as before.
  standIn({ zhuwangCardSkill: undefined });
});

test("a tier's first reward is claimed on its island, and the next one is offered", () => {
  const page = openAt(1);
  expect([page.labRwdRankName.text, page.imgFirst.visible, page.labRestCnt.text]).toEqual([
    ...["段位达到校尉四阶", true, "10/10"],
  ]);
  press(page.imgRwd);
  press(screenOf(ZhuwangRankRwd.getMe()).btnGet);
  expect([page.labRwdRankName.text, page.imgFirst.visible, zhuwang.rwdIndex]).toEqual(["段位达到校尉三阶", false, 2]);
  expect(zhuwang.getTplBySkillPos("fuwenSkillLev")?.rankId).toBe(15);
  // The second tier begins at 120 points, so 119 still belongs to the first.
  expect([zhuwang.getRankIdByPoint(119), zhuwang.getRankIdByPoint(120), zhuwang.getLevByStar(8)]).toEqual([1, 2, 180]);
});

test("the player's island is in sight, also after he has risen far", () => {
  // Goes to both ends and to tiers between them, as scrollTo treats the highest and lowest apart
  // from the rest.
  for (const tier of [16, 8, 2, 1, 12]) {
    const { panelIsland } = openAt(tier);
    const top = panelIsland.scrollBar.value;
    // Being visible takes only a strip of the island. Adding 520, the height of a usual picture,
    // asks for its lower part to be in sight as well.
    const isSeen = (cell: ZhuwangIslandCell) => cell.visible && cell.y + 520 - top < panelIsland.height;
    const cells = panelIsland.getChildAt(0)!.children as ZhuwangIslandCell[];
    expect(cells.filter(isSeen).map(cell => cell.tier.rankId)).toContain(tier);
  }
});

test("the entrance comes with the season and goes with it, and a new day closes everything", () => {
  const isOffered = () => setBtnState.mock.lastCall?.[1];
  openAt(1);
  expect(isOffered()).toBe(true);
  tell(DAY_CHANGED);
  expect(zhuwang.isOpen).toBe(false);
  pass(day);
  openAt(1);
  // Goes on to the later moment in the timetable, with 1.5 seconds more for what follows it.
  pass((inWeek(world, 3, 14, 22) - seconds()) * 1000 + 1500);
  expect([isOffered(), zhuwang.isOpen]).toEqual([false, false]);
  // A change of level must not bring the button back once the season is over.
  tell("masterLevelChange");
  expect(isOffered()).toBe(false);
  // without the button nobody can ask whether another season runs
  takeRequests();
  tell(DAY_CHANGED);
  pass(1500);
  expect(takeRequests()).toMatchObject([["31.128", { nType: kinds.ET_MAIN_UI }]]);
});
