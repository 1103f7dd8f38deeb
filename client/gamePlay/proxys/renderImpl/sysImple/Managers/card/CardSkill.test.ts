/*
 * Follows a hero's skills from the red dots through learning, raising and forgetting, with taps on
 * the skill page and its dialogs. The variable hero holds the own id of the one opened last, and
 * known reads his skills from the client's data by it, so openHero must run first. Time is passed
 * after news and taps before the outcome is checked. Messages and requests are emptied before each
 * test, because several checks look at the last message or expect no request.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { heroFeatures } from "#test/kit/heroes";
import { know, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../combat/CombatChlgManager";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CardPanel } from "./CardPanel";
import { CardSkill } from "./CardSkill";
import "./cardBase/CardBagManager";
import { CardTool } from "./cardBase/CardTool";
import "./format/CardFormatManager";
import { SkillLearn } from "./SkillLearn";
import { SkillReset } from "./SkillReset";
import { SkillUp } from "./SkillUp";

const SKILLS = 3;
// 焦大釜 with eight stars, and the pages of his skills: two slots are open to him
const cook = 10308;
const page = 702105;
const gold = 701001;

startScreens();
know(CardPanel, CardSkill, SkillLearn, SkillUp);
const server = joinWorld(...heroFeatures);
standIn({ funcopenManager: { sysAvailable: () => true } });
const message = vi.spyOn(SendMsgTools, "message");

let hero = 0;
/**
 * Each skill is given as id, level and slot, the order in which the tests below compare them.
 */
const known = () => CardTool.getCard(hero)!.tskill.map(({ skillid, lev, pos }) => [skillid, lev, pos]);
const dots = () => [RDType.CARD_SKILL_1, RDType.CARD_SKILL_2, RDType.CARD_SKILL_3].map(id => RDBinder.tipType(id));

/** Opens a hero who has no skills yet, on one of his tabs. */
function openHero(tab: number): void {
  CardPanel.getMe().closeMe();
  server.change(({ heroes, bag }) => {
    // Pages left from an earlier test would light the dots and pay for skills, so the bag is
    // emptied of them first.
    bag.take(page, bag.count(page));
    // Earlier heroes stay with the player; the new id is what sets this one apart.
    hero = heroes.add(cook, { lev: 100 }).cardonlyid;
  });
  CardPanel.getMe().openCardTabs(hero, tab);
}

function openSkills() {
  openHero(SKILLS);
  return screenOf(CardSkill.getMe());
}

beforeEach(() => {
  message.mockClear();
  takeRequests();
});

test("the tab tells also while another one is open that a skill can be learned", () => {
  // On tab 0 the skill page itself is closed, so the dot on its tab has to be worked out without
  // it.
  openHero(0);
  pass(500);
  expect([CardSkill.getMe().isOpen, RDBinder.tipType(RDType.CARD_SKILL_TAB)]).toEqual([false, false]);
  server.give(`${page}_15`);
  pass(100);
  expect(RDBinder.tipType(RDType.CARD_SKILL_TAB)).toBe(true);
});

test("a hero learns a skill, masters it further, and forgets it for most of its price", () => {
  const { box0, box1 } = openSkills();
  expect(dots()).toEqual([false, false, false]);
  server.give(`${page}_15`);
  pass(100);
  // The pages suffice for a skill, but the third slot stays dark: it takes 11 stars and he has
  // eight.
  expect(dots()).toEqual([true, true, false]);

  tap(box1);
  const learning = screenOf(SkillLearn.getMe());
  const name = learning.labName.text;
  expect(learning.listCost.array).toMatchObject([{ dwBaseId: page, count: 5 }]);
  // pressed twice, it is learned once
  tap(learning.btnLearn, learning.btnLearn);
  pass(100);
  const [skill, ...more] = known();
  // Without its id the skill reads [1, 1]: level 1 in slot 1, the slot of the box that was tapped.
  // The empty list shows that the double press didn't add a second skill.
  expect([more, skill.slice(1), SkillLearn.getMe().isOpen, message.mock.lastCall]).toEqual([
    [],
    [1, 1],
    false,
    ["领悟成功"],
  ]);

  pass(1000);
  tap(box1);
  const raising = screenOf(SkillUp.getMe());
  expect([raising.labName1.text, raising.labName2.text]).toEqual([`${name} 1级`, `${name} 2级`]);
  tap(raising.btnUp);
  pass(1000);
  // Learning took 5 of the 15 pages and raising the other 10. With none left the dots go out,
  // although both slots are still open.
  expect([known(), SkillUp.getMe().isOpen, dots()]).toEqual([[[skill[0], 2, 1]], false, [false, false, false]]);

  server.ask("2.5");
  pass(1000);
  expect(known()).toEqual([[skill[0], 2, 1]]);

  server.give(`${gold}_40000`);
  tap(box1);
  tap(screenOf(SkillUp.getMe()).btnReset);
  const { labReturn, labPrice, btnSure } = screenOf(SkillReset.getMe());
  // 12 of the 15 pages spent come back, and the price equals the gold just given.
  expect([labReturn.text, labPrice.text]).toEqual(["绝学残页*12", "40000"]);
  tap(btnSure);
  pass(1000);
  // The bag holds exactly the 12 returned pages, which also shows that raising had left none over.
  expect([known(), world.data.bag.getItemCountByBaseId(page), SkillUp.getMe().isOpen]).toEqual([[], 12, false]);
  // Forgetting empties a slot but doesn't lock it again.
  expect(box0.dataSource).toMatchObject({ lock: false, info: undefined });
});

test("a slot opens with its star, and nothing is learned without the pages for it", () => {
  const { box0, box2 } = openSkills();
  tap(box2);
  // A locked slot answers with the stars it needs, and nothing is sent to the server.
  expect([message.mock.lastCall, takeRequests()]).toEqual([["英雄11星开启"], []]);
  tap(box0);
  // openHero took all pages away, so the price can't be paid and the tap must end in a message
  // without a request.
  tap(screenOf(SkillLearn.getMe()).btnLearn);
  expect([message.mock.lastCall, takeRequests()]).toEqual([["升级道具不足"], []]);
});

test("the skills that suit a hero come first, and none is learned twice", () => {
  const { box0, box1 } = openSkills();
  const [first] = CardTool.getCard(hero)!.Tpl.skill.map(Number).sort();
  server.change(({ heroes }) => {
    const record = heroes.find(hero)!;
    // Level 10 is the highest, as the end of this test shows: the button for raising is disabled
    // and labMax appears.
    record.juexue = [{ skillid: first, lev: 10, pos: 0 }];
    heroes.tell(record);
  });
  pass(100);
  tap(box1);
  const { listSkill, labName } = screenOf(SkillLearn.getMe());
  const offers = listSkill.array as { rec: boolean; gray: boolean }[];
  // Fourteen skills are offered; the four that suit him must fill the first places.
  expect(offers.map(({ rec }) => rec)).toEqual([true, true, true, true, ...Array(10).fill(false)]);
  const learned = offers.findIndex(({ gray }) => gray);
  const [chosen, name] = [listSkill.selectedIndex, labName.text];
  tap(listSkill.cells[learned]);
  // Tapping a skill that he already has leaves both the selection and the name shown as they were.
  expect([message.mock.lastCall, listSkill.selectedIndex, labName.text]).toEqual([["已领悟该技能"], chosen, name]);
  SkillLearn.getMe().closeMe();
  tap(box0);
  const { btnUp, labMax, box2 } = screenOf(SkillUp.getMe());
  expect([btnUp.disabled, labMax.visible, box2.visible]).toEqual([true, true, false]);
});

test("a dialog that was opened too early follows the hero's news", () => {
  const { box0 } = openSkills();
  // Replaces the hero's whole list of skills and tells it as news from the server, without any tap
  // in the dialogs.
  const learn = (juexue: netData.stJueXueInfo[]) => {
    server.change(({ heroes }) => heroes.tell(Object.assign(heroes.find(hero)!, { juexue })));
    pass(500);
  };
  tap(box0);
  expect(SkillLearn.getMe().isOpen).toBe(true);
  // The slot that was empty when the dialog opened is now filled, so there is nothing left to
  // learn in it and the dialog closes.
  learn([{ skillid: 109101, lev: 1, pos: 0 }]);
  expect(SkillLearn.getMe().isOpen).toBe(false);
  tap(box0);
  // The level differs from the one that the dialog shows, 2 against 1, so it is opened anew with
  // the fresh record.
  learn([{ skillid: 109101, lev: 2, pos: 0 }]);
  expect(screenOf(SkillUp.getMe()).labName1.text).toContain("2级");
  // With the skill gone from the slot the dialog for raising has nothing to show and closes.
  learn([]);
  expect(SkillUp.getMe().isOpen).toBe(false);
});
