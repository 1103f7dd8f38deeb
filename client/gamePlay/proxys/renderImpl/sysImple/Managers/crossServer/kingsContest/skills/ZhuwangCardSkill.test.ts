/*
 * Plays through the skill screens of the contest against a server inside the test: the skills of
 * the heroes, the picker and the pages of default skills. A test enters at some tier, taps, lets
 * time pass and compares what the screens show with what the server has stored. Skills are
 * addressed by keys of team, hero position and slot, so "1_0_1" is the second slot of the hero at
 * position 0 in team 1.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { storage } from "#engine/host/storage";
import type { Label } from "#engine/text/Label";
import { pbQueryDoZhuwangzhengbaCmd as kinds } from "#messages/codes";
import { kingsContest } from "#server/features/kingsContest/kingsContest";
import { standingOf } from "#server/features/kingsContest/standing";
import { role } from "#server/features/role";
import { RuneSkillTpl } from "#sys/Managers/combine/RuneSkillTpl";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { enlist, untilContest } from "#test/kit/kingsContest";
import { answer, open, pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../../card/cardBase/CardBagManager";
import "../../../combat/CombatChlgManager";
import { stopCountDown } from "../../../Others/countDown";
import { partsOf } from "../../../Others/ListCell";
import "../match/ZhuwangAdversary";
import "../ZhuwangFmtManager";
import "../ZhuwangHeroPool";
import "../ZhuwangManager";
import "./ZhuwangCardSkill";
import "./ZhuwangDefault";
import { ZhuwangDefaultNameTip } from "./ZhuwangDefaultNameTip";
import "./ZhuwangDefaultSkill";
import "./ZhuwangSelectSkill";

startScreens();
const server = joinWorld(role, ...heroFeatures, kingsContest);
standIn({
  funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true },
  actEntranceManager: { setBtnState: () => {}, setEndTime: () => {} },
  funEntranceManager: { changeUI2HomeMode: () => {} },
});
SysRef.zhuwang.registerTplParser("mydb_fuwenjineng_tbl", RuneSkillTpl);
tell(BASE_LOADED);
pass(untilContest(server.world));
/**
 * The spy records the calls and still lets the real method run.
 */
const message = vi.spyOn(SendMsgTools, "message");
/**
 * The bare imports above register the managers under these names, as ZhuwangCardSkill does with
 * provideManager at its end. Without them there would be nothing to take from SysRef.
 */
const { zhuwang, zhuwangCardSkill: skills, zhuwangSelectCard: picker, zhuwangDefault: pages } = SysRef;

// All tests share one server, one set of managers and one spy, so whatever a test leaves in them
// has to be cleared before the next. What belongs to the player on the server is set anew by
// enter.
beforeEach(() => {
  // what the managers know of the player before
  answer("31.133", { infos: [] });
  stopCountDown(SysRef.zhuwangAdversary);
  zhuwang.Timer = 0;
  storage.remove("zhuwangDefaultName");
  message.mockClear();
});

type Part = Container & Label;
const part = (list: List, row: number, name: string) => partsOf<Record<string, Part>>(list.cells[row])[name];
/**
 * Time passes after each tap, so that answers and delayed steps are through before the next target
 * is tapped. The targets themselves are all evaluated before the first tap.
 */
const press = (...targets: Container[]): void => {
  for (const target of targets) {
    tap(target);
    pass(1000);
  }
};
/**
 * Reads the texts from the cells and not from the data, so each entry of the list needs a cell.
 */
const texts = (list: List, name: string): string[] => list.array.map((_, row) => part(list, row, name).text);
/**
 * The arguments of all calls in one flat list; a message with a single argument gives one entry.
 */
const told = () => message.mock.calls.flat();

/** The contest's page of a player who has teams but no skills yet. */
function enter(tier: number) {
  server.change(player => enlist(player, tier, false));
  const page = open(zhuwang);
  pass(1000);
  return page;
}
/** What the server has for the first hero of the first team. */
function savedSkills(): number[] {
  // Reads the server's own record, not the client's. The index in the result is the slot, and a
  // hero without saved skills gives an empty list.
  const { teams, skills: all } = standingOf(server.player);
  return all[teams[0].heroes[0]] ?? [];
}

test("the way to a match leads through the skills: what is recommended waits, and another one is a tap away", () => {
  const page = enter(3);
  press(page.btnBattle);
  expect([told(), skills.isOpen]).toEqual([["需要重新选择技能"], true]);
  const ui = screenOf(skills);
  // Only the first team can be selected at this tier.
  expect(ui.tabTeams.items.map(({ disabled }) => disabled)).toEqual([false, true, true]);
  expect(texts(ui.listCardSkill, "labCondition")).toEqual([
    ...["等级限制：初级", "等级限制：初级", "开启条件：将军四阶", "开启条件：将军二阶"],
    ...["开启条件：王侯四阶", "开启条件：王侯二阶", "开启条件：帝君四阶", "开启条件：帝君二阶"],
  ]);
  // Row 2 is the first closed slot, as its text names a condition for opening and not a grade.
  expect(part(ui.listCardSkill, 2, "btnChange").disabled).toBe(true);

  press(part(ui.listCardSkill, 1, "btnChange"));
  const { listSkill, labSkillName, btnSave } = screenOf(picker);
  // The first row without a check mark, which is sure to differ from the recommended skill.
  const other = listSkill.array.findIndex((_, row) => !part(listSkill, row, "imgCheck").visible);
  const name = part(listSkill, other, "labName").text;
  press(part(listSkill, other, "boxCheck"));
  expect([labSkillName.text, part(listSkill, other, "imgCheck").visible]).toEqual([name, true]);
  press(btnSave);
  expect(part(ui.listCardSkill, 1, "labName").text).toBe(`${name}(神石2)`);
  const chosen = skills.getSkillId("1_0_1");

  press(ui.btnSave);
  expect([skills.isOpen, SysRef.zhuwangAdversary.isOpen, savedSkills()[1]]).toEqual([false, true, chosen]);
  // Two open slots for each of the six heroes of the one team.
  expect(skills.skillCnt).toBe(12);
});

test("each hero has skills of his own, and closing the screen saves them", () => {
  const page = enter(5);
  press(page.btnSkill);
  const ui = screenOf(skills);
  const first = texts(ui.listCardSkill, "labName");
  press(ui.listCard.cells[3]);
  expect([skills.ListSelect, part(ui.listCard, 3, "card")]).toMatchObject([3, { dataSource: { pos: 3 } }]);
  expect(texts(ui.listCardSkill, "labName")).not.toEqual(first);
  press(ui.tabTeams.items[1]);
  // Selecting a tab sets ListSelect back to 0, and Team counts from 1, so the second tab is team
  // 2.
  expect([skills.Team, skills.ListSelect]).toEqual([2, 0]);
  press(ui.btnFanhui);
  // Three slots are open at this tier. pressedClose sets isSave, and afterClose then saves.
  expect([skills.isOpen, savedSkills().filter(Boolean).length]).toEqual([false, 3]);
  // nobody has asked for a match
  expect(SysRef.zhuwangAdversary.isOpen).toBe(false);
});

test("who rises keeps what he has chosen, and only the new slots wait for a skill", () => {
  const page = enter(1);
  press(page.btnSkill);
  // Writes straight into the manager without the picker, so that this id can be recognised after
  // the rise.
  skills.setSkillId("1_0_0", { id: 300_100, team: 1, teamPos: 0, skillPos: 0 });
  press(screenOf(skills).btnSave);
  server.change(player => {
    standingOf(player).points = zhuwang.getTplByRankId(3)!.rankPoints;
  });
  // The points have changed on the server alone; the client learns of the new rank through this
  // query.
  SysRef.zhuwang.queryZhuwangZhengba(kinds.ET_MAIN_UI);
  pass(500);
  press(page.btnBattle);
  // The count is still 6, one slot for each of six heroes, because it tells what the server sent
  // last, while the new rank opens two slots for each.
  expect([told().at(-1), skills.skillCnt, skills.getSkillId("1_0_0")]).toEqual(["需要重新选择技能", 6, 300_100]);
  // The new slot had no entry yet, so recommend has filled it; the slot chosen before had one and
  // was left alone.
  expect(skills.getSkillId("1_0_1")).toBeGreaterThan(0);
});

test("who falls is led to choose anew, and what he has chosen stays when an answer comes late", () => {
  const page = enter(9);
  press(page.btnSkill);
  // the best grade that he has there
  skills.setSkillId("1_0_0", { id: 109_314, team: 1, teamPos: 0, skillPos: 0 });
  press(screenOf(skills).btnSave);
  // One point less is enough to lose the rank.
  server.change(player => {
    standingOf(player).points--;
  });
  zhuwang.closeMe();
  pass(1000);
  const { btnBattle } = open(zhuwang);
  pass(1000);
  press(btnBattle);
  expect([told().at(-1), skills.isOpen]).toEqual(["需要重新选择技能", true]);
  const { listCard, listCardSkill } = screenOf(skills);
  // The button is looked up before the hero is tapped, so this relies on the cell keeping its
  // parts when the list is drawn for the other hero.
  press(listCard.cells[3], part(listCardSkill, 0, "btnChange"));
  press(part(screenOf(picker).listSkill, 4, "boxCheck"), screenOf(picker).btnSave);
  const chosen = skills.getSkillId("1_3_0");
  // The answer repeats what the server told before. With the screen open, update returns early on
  // such an answer; otherwise it would clear the map and lose the choice that isn't saved yet.
  zhuwang.queryZhuwangZhengba(kinds.ET_SKILLS);
  pass(500);
  expect([skills.ListSelect, skills.getSkillId("1_3_0")]).toEqual([3, chosen]);
});

test("an empty slot gets a skill as soon as somebody looks for one, and nothing is saved while one is empty", () => {
  const page = enter(1);
  press(page.btnSkill);
  const { btnSave, listCardSkill } = screenOf(skills);
  const skill = skills.getSkillId("1_0_0");
  // An id of 0 is still an entry in the map, so recommend passes over it, while saveCard counts it
  // as missing: five skills where six are needed.
  skills.setSkillId("1_0_0", { id: 0, team: 1, teamPos: 0, skillPos: 0 });
  // Takes away the earlier requests, so that the next call shows only what the save has sent.
  takeRequests();
  press(btnSave);
  expect([told(), takeRequests(), skills.isOpen]).toEqual([["存在英雄没有选齐技能"], [], true]);
  // This slot isn't open at tier 1 and has no entry; -1 is the value for no skill.
  picker.open(-1, 1, "1_0_7", 7);
  pass(1000);
  expect(skills.getSkillId("1_0_7")).toBeGreaterThan(0);
  picker.closeMe();
  skills.setSkillId("1_0_0", { id: skill, team: 1, teamPos: 0, skillPos: 0 });
  // setSkillId only changes the map, so the screen has to be drawn again.
  skills.refreshList();
  pass(500);
  expect(part(listCardSkill, 0, "imgSkill").visible).toBe(true);
  // a new day closes all without saving
  tell(DAY_CHANGED);
  // The list is empty because the refused save sent nothing and closing for the new day doesn't
  // save either.
  expect([skills.isOpen, savedSkills()]).toEqual([false, []]);
});

test("a page gives a hero its skills, but for those that his slots refuse", () => {
  const page = enter(5);
  press(page.btnSkill);
  press(screenOf(skills).btnPrefab);
  const ui = screenOf(pages);
  const before = [0, 1, 2, 3].map(slot => skills.getSkillId(`1_0_${slot}`));
  // The button applies the page here, as the screen was opened from the skills; from the contest's
  // page it saves instead. A page has all eight slots, whatever the player's rank.
  expect([ui.btnSave.label, ui.listCardSkill.array.length]).toEqual(["启用", 8]);
  press(part(ui.listCardSkill, 0, "btnChange"));
  const { listSkill, btnSave } = screenOf(SysRef.zhuwangDefaltSkill);
  press(part(listSkill, 3, "boxCheck"), btnSave);
  const chosen = SysRef.zhuwangDefaltSkill.skillId;
  // a skill of the highest grade, from a time when the player stood higher
  const best = 109_319;
  // In a page's item, itemid is the slot and itemcount the skill; the last argument is the page.
  pages.setDefaultItemByPage({ itemid: 1, itemcount: best }, 0);
  press(ui.btnSave);
  const after = [0, 1, 2, 3].map(slot => skills.getSkillId(`1_0_${slot}`));
  // Slot 0 takes the page's skill, slot 1 refuses the one of too high a grade and keeps its own,
  // and slot 3 is closed and so has no entry, which reads as -1.
  expect(after).toEqual([chosen, before[1], 300_100, -1]);
  // The page itself is stored with the refused skill; only the hero's slot turns it down.
  expect(standingOf(server.player).pages[0].slice(0, 2)).toEqual([chosen, best]);
  // Applying a page changes the skills on the client; they reach the server with this save.
  press(screenOf(skills).btnSave);
  expect(savedSkills().slice(0, 3)).toEqual([chosen, before[1], 300_100]);
});

test("what isn't saved of a page is forgotten with another tab, and pages have names", () => {
  const page = enter(1);
  press(page.btnPrefab);
  const ui = screenOf(pages);
  const [first] = texts(ui.listCardSkill, "labName");
  pages.setDefaultItemByPage({ itemid: 0, itemcount: 109_301 }, 0);
  expect(texts(ui.listCardSkill, "labName")[0]).not.toBe(first);
  // Going to the other tab and back drops the change, so the first name is there again.
  press(ui.tabPage.items[1], ui.tabPage.items[0]);
  expect([ui.btnSave.label, texts(ui.listCardSkill, "labName")[0], ui.labName.text]).toEqual([
    "保存",
    first,
    "技能页1",
  ]);
  press(ui.btnRename);
  const dialog = screenOf(ZhuwangDefaultNameTip.getMe());
  // Each pair holds an input and the message that refuses it: an empty name, then one of six
  // characters.
  for (const [name, answer] of [
    ["", "修改失败，请输入名称"],
    ["天下无敌英雄", "字数过长，请重新输入名称"],
  ]) {
    dialog.textName.text = name;
    press(dialog.btnDone);
    expect(message.mock.lastCall?.[0]).toBe(answer);
  }
  // Five characters are accepted, one fewer than the name refused above.
  dialog.textName.text = "天下无敌手";
  press(dialog.btnDone);
  expect([ui.labName.text, ZhuwangDefaultNameTip.getMe().isOpen]).toEqual(["天下无敌手", false]);
  press(ui.btnFanhui, page.btnPrefab);
  // The new name outlasts closing and opening the screen, while the dialog's input has been
  // emptied.
  expect([ui.labName.text, dialog.textName.text]).toEqual(["天下无敌手", ""]);
  takeRequests();
  press(ui.btnSave);
  expect([takeRequests().map(([id]) => id), pages.isOpen]).toEqual([["31.155"], false]);
});
