/*
 * Opens another player's line-up, and the detail of a single hero, against a server that runs
 * within the test. Both players are given the same team, so the numbers shown for the other
 * player's heroes can be checked against those of the player's own. visit leads to the line-up,
 * and lookAt, which needs it open, leads from there to a hero. The tests share one server and one
 * pair of screens: what a test changes on the server stays, while the screens and the recorded
 * messages are reset before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Label } from "#engine/text/Label";
import { RankKind, WealthType } from "#server/feature";
import { tellWorn } from "#server/features/heroes/equipment";
import { arrays, lineUpsOf, tellLineUps } from "#server/features/heroes/formations";
import { giveTitle, titles } from "#server/features/looks/titles";
import { role } from "#server/features/role";
import { settings } from "#server/features/settings";
import { bestHeroes } from "#server/features/social/bestHeroes";
import { chat } from "#server/features/social/chat";
import { friends } from "#server/features/social/friends";
import { profiles } from "#server/features/social/profiles";
import { rankings } from "#server/features/social/rankings";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, ask, know, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/equip/CardEquipManager";
import "../card/format/CardFormatManager";
import { CardFormatType } from "../card/format/CardFormatType";
import { placeCells } from "../card/format/placeCells";
import "../chat/PlayerInterMenu";
import "../combat/CombatChlgManager";
import "../feature/FeatureManager";
import "../friend/FriendManager";
import "../funcOpen/FuncOpenManager";
import { partsOf } from "../Others/ListCell";
import "../rank/RankEntranManager";
import "../rank/RankManager";
import { EquipTip } from "../tips/EquipTip";
import "../title/TitleManager";
import { CardInfo } from "./CardInfo";
import { PartnerPanel } from "./PartnerPanel";

const bandit = 1000001;
/**
 * Rows of mydb_FunctionOpen_tbl; the test of what he wears expects daysOpen to be 0 for both.
 */
const jewelAndArtifact = [49, 85];

startScreens();
know(PartnerPanel, CardInfo, EquipTip);
const server = joinWorld(role, settings, titles, chat, friends, profiles, bestHeroes, rankings, ...heroFeatures);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
const other = server.join("晚霞");

/** A cook in the first place, a boy in the second and an old man, who has learned skills, in the fourth. */
const team = [
  { template: 10305, pos: 0, lev: 80, insqua: 3 },
  { template: 10205, pos: 1, lev: 40, insqua: 1 },
  { template: 20613, pos: 3, lev: 260, insqua: 6, task: 3 },
];
// The other player's heroes are compared with the player's own, so whatever one of them is given
// the other needs too.
server.change(me => {
  for (const player of [me, other.player]) {
    player.wallet.set(WealthType.LEVEL, 30);
    // Added before the line-up is written, because that refers to heroes by their cardonlyid. The
    // place is split off, as it belongs to the line-up and not to the hero.
    const heroes = team.map(({ template, pos, ...more }) => ({ hero: player.heroes.add(template, more), pos }));
    lineUpsOf(player)[0] = {
      heroes: heroes.map(({ hero, pos }) => ({ id: hero.cardonlyid, pos })),
      relic: 0,
      array: 1,
      hidden: false,
    };
    Object.assign(arrays.of(player), { level: 1, active: [1] });
    player.gain([710001, 711002, 712003, 713004].map(type => ({ type, value: 1 })));
    const [{ hero }] = heroes;
    // Copies, so that the worn pieces are not the same objects as those in the bag.
    hero.worn = player.bag.all.filter(({ dwBaseID }) => dwBaseID >= 710000).map(item => ({ ...item }));
    // Goes to the old man in place 3. Its pos counts from 0, so 1 is the second place for skills.
    heroes[2].hero.juexue = [{ skillid: 101011, lev: 1, pos: 1 }];
    giveTitle(player, 1);
    // Told only when all is set, so the client hears of heroes who already have their equipment
    // and skills.
    for (const one of heroes) player.heroes.tell(one.hero);
    tellWorn(player);
    tellLineUps(player);
  }
});
pass(100);

const viewer = PartnerPanel.getMe();
const detail = CardInfo.getMe();

function visit(id = other.player.id) {
  SysRef.othersManager.reqTargetInfo(id);
  return screenOf(viewer);
}

/** Opens the detail of a hero of the open line-up. */
function lookAt(cell: number) {
  // Counts cells of the list, not places in the line-up: the team's places 0, 1 and 3 stand in
  // cells 1, 0 and 4.
  tap(screenOf(viewer).listCard.cells[cell]);
  return screenOf(detail);
}

beforeEach(() => {
  detail.closeMe();
  viewer.closeMe();
  pass(1000);
  // Cleared last, so that nothing said while the screens close counts for the next test.
  message.mockClear();
});

test("a click shows another player with his line-up", () => {
  const { labName, labVip, labClan, labID, labCP, labLev, labFormat, listCard, boxOper } = visit();
  const texts = [labName, labVip, labClan, labID, labLev, labFormat].map(({ text }) => text);
  expect(texts).toEqual(["s1.晚霞", "V0", "暂无", String(other.player.id), "30", "剧情阵容"]);
  // Line-up 0 is the same for both players, so the player's own power is the expected one.
  expect(labCP.text).toBe(String(SysRef.cardFormatManager.getCP(0)));
  expect(listCard.cells.map(({ visible }) => visible)).toEqual([true, true, false, false, true, false]);
  expect(boxOper.visible).toBe(true);
  viewer.closeMe();
  // lists of the arena show the line-up of the arena, once
  CardFormatType.CURTYPE = CardFormatType.ARENA;
  // The type is read when the panel opens, and closing sets it back to HUNT. That is why the next
  // visit shows the other title without a change here.
  expect(visit().labFormat.text).toBe("出战阵容");
  viewer.closeMe();
  expect(visit().labFormat.text).toBe("剧情阵容");
});

test("nobody is shown when there is nobody", () => {
  CardFormatType.CURTYPE = CardFormatType.ARENA;
  visit(999);
  expect([viewer.isOpen, message.mock.calls]).toEqual([false, [["没有找到这位玩家"]]]);
  // The panel was not open, so its closing cannot have reset the type; a failed request must not
  // leave ARENA behind for this visit.
  expect(visit().labFormat.text).toBe("剧情阵容");
});

test("only friends are talked to, and players of other servers not at all", () => {
  tap(visit().btnPriChat);
  expect([viewer.isOpen, message.mock.lastCall]).toEqual([true, ["请先添加对方为好友"]]);
  tap(visit().btnAdd);
  expect(other.hear().at(-1)).toMatchObject(["10.8", { friendinfo: { szName: "s1.晨星" } }]);
  expect(viewer.isOpen).toBe(false);
  // Needed for the friendship to stand: without it the next attempt to talk would be refused like
  // the first.
  other.ask("10.3", { btType: 2, dwOnlyId: server.player.id });
  // Replaced, so that the chat itself does not open.
  const talk = vi.spyOn(SysRef.chatManager, "open4PM").mockReturnValue();
  tap(visit().btnPriChat);
  expect([talk.mock.lastCall, viewer.isOpen]).toEqual([[other.player.id], false]);
  // The same player marked as one of another server: blocking now ends in a message, and the panel
  // stays open.
  viewer.showPanel({ ...viewer.rivalInfo, bOtherSvr: true });
  tap(screenOf(viewer).btnBlock);
  expect([viewer.isOpen, message.mock.lastCall]).toEqual([true, ["对方非本服玩家，无法进行此操作"]]);
});

test("robots can only be looked at", () => {
  // The gap is an empty place. The bandit stands in place 1, which is cell 0.
  const robot = { formations: [undefined, { cardid: bandit }], name: "山大王", onlyid: 0, fightscore: 546, lev: 7 };
  // With simpledisplayinfo present the record is shown as it is, and the arena is not asked for
  // the robot.
  viewer.showPanel({ botid: 0, name: "山大王", head: "10001.png", simpledisplayinfo: robot });
  const { labVip, labClan, labCP, boxOper, boxId, listCard } = screenOf(viewer);
  expect([labVip.text, labClan.text, labCP.text]).toEqual(["V 0", "暂无", "546"]);
  expect([boxOper.visible, boxId.visible, listCard.cells[0].visible]).toEqual([false, false, true]);
  const { labName, labCP: power, labGrade, boxSuperSkill } = lookAt(0);
  expect([labName.text, power.text, labGrade.text, boxSuperSkill.visible]).toEqual(["山贼", "546", "", true]);
});

test("a hero has the same numbers for others as for his own player", () => {
  visit();
  for (const [index, { template, pos }] of team.entries()) {
    const own = SysRef.cardBagManager.Cards.find(({ CardID }) => CardID === template)!;
    const { labCP, labLev, labGrade, listAttr } = lookAt(placeCells[pos]);
    // Asked of the first hero only: he must have more than four attributes, so that the filter
    // below has something to leave out.
    expect(index === 0 ? own.AttrFull.length > 4 : true).toBe(true);
    const attrs = own.AttrFull.filter(({ type }) => [1, 2, 3, 8].includes(type));
    expect([labCP.text, labLev.text, labGrade.text]).toEqual([`${own.Cp}`, `${own.Level}`, `(${own.Insqua}阶)`]);
    // Arrays are matched item by item and in full length, so the order and the number of
    // attributes count too.
    expect(listAttr.array).toMatchObject(attrs.map(({ type, value }) => ({ type, value: Math.round(value) })));
    detail.closeMe();
    pass(1000);
  }
});

test("he has them also where he is shown without his player", () => {
  const { template } = team[0];
  const own = SysRef.cardBagManager.Cards.find(({ CardID }) => CardID === template)!;
  SysRef.rankManager.openMe();
  pass(500);
  // The ranking of a camp is RankKind.CAMPS plus the number of the camp. The detail opens from
  // here while the line-up panel is closed.
  ask("16.13", { nType: RankKind.CAMPS + own.Camp, userOnlyId: other.player.id });
  const { labName, labCP } = screenOf(detail);
  expect([labName.text, labCP.text]).toEqual([own.Tpl.name, `${own.Cp}`]);
});

test("the full list tells also what a hero lacks", () => {
  visit();
  const { btnAttr, listAttr, boxAttr } = lookAt(1);
  const height = boxAttr.height;
  tap(btnAttr);
  expect(listAttr.array.length).toBeGreaterThan(18);
  const texts = listAttr.cells.map(cell => partsOf<{ labAttr: Label }>(cell).labAttr);
  const lacking = texts.filter(({ color }) => color === "#878787").map(({ text }) => text);
  // The set folds repeats into one, so a single grey cell with another text would fail the test.
  expect(new Set(lacking)).toEqual(new Set(["0.0%"]));
  expect(boxAttr.height).toBeGreaterThan(height);
  tap(btnAttr);
  // The second tap has to bring back the four attributes and exactly the old height.
  expect([listAttr.array.length, boxAttr.height]).toEqual([4, height]);
});

test("what he wears opens tips on which nothing can be done", () => {
  visit();
  const { listEquip, listJewel, labJewel } = lookAt(1);
  const worn = listEquip.array.map(piece => (piece as { dwBaseId?: number }).dwBaseId);
  // There are six cells whatever he wears. Empty ones hold an object without dwBaseId, which the
  // filter below drops, leaving the four pieces.
  expect(worn).toHaveLength(6);
  expect(worn.filter(Boolean)).toHaveLength(4);
  expect(detail.getEquip(0)?.dwBaseId).toBe(worn[0]);
  tap(listEquip.cells[0]);
  const tip = screenOf(EquipTip.getMe());
  expect([EquipTip.getMe().isOpen, tip.boxBtn.visible]).toEqual([true, false]);
  EquipTip.getMe().closeMe();
  pass(1000);
  const days = jewelAndArtifact.map(id => QueryTools.findTpl(id, "mydb_FunctionOpen_tbl")!.daysOpen);
  expect([days, labJewel.text, listJewel.array.length]).toEqual([[0, 0], "【异宝/仙器】", 2]);
});

test("his learned skills stand in their places, and features that are to come show nothing", () => {
  visit();
  const { listSuperSkill, boxFate, boxGraph, boxChip, boxSz, boxSkill } = lookAt(4);
  // The skill learned at pos 1 stands second; the empty first place stays in the list as an entry
  // without baseInfo.
  expect(listSuperSkill.array.map(skill => Boolean((skill as { baseInfo?: object }).baseInfo))).toEqual([false, true]);
  expect([boxSkill, boxFate, boxGraph, boxChip, boxSz].map(({ visible }) => visible)).toEqual([
    true,
    false,
    false,
    false,
    false,
  ]);
});

test("the record of a player completes each of his heroes", () => {
  answer("2.17", {
    displayInfo: {
      simpleinfo: { clanname: "青云阁", guildtaskLev: 3, crystalattrlev: 5 },
      normalclanskillinfo: [1, 2],
      saintmonsterinfo: [{ camptype: 2, curlevel: 9 }],
      fashionlevs: [{ itemid: 0, itemcount: 1 }, { itemid: 7, itemcount: 2 }], // biome-ignore format: one line
      mingwenPages: [{ baseid: [1] }, { baseid: [2] }],
      formations: [{ cardid: 10305, mingwenindex: 2, equips: [{ dwBaseID: 710004, nparm: 102 }] }],
    },
  });
  // mingwenindex counts from 1, so 2 picks the page with baseid [2]. The camp becomes the key of
  // saDic, the item number that of fashionlev, and nparm 102 gives mark 2.
  const [hero] = viewer.rivalInfo.displayInfo!.formations;
  expect(hero).toMatchObject({
    cryslev: 5,
    saDic: { 2: { curlevel: 9 } },
    fashionlev: { 7: 2 },
    mingwen: { baseid: [2] },
    clanskill: [1, 2],
    clanTaskLev: 3,
    equips: [{ mark: 2 }],
  });
  // The record names no heroes for line-up 0, so that list is empty although formations holds one.
  expect(CardTool.getCards(viewer.rivalInfo.displayInfo!, 0)).toEqual([]);
});

test("on a slow line nobody is shown to a player who has left the ranking", () => {
  const visit = (leaves: boolean): boolean => {
    SysRef.rankManager.openByMainType(1);
    const { listRank } = screenOf(SysRef.rankManager);
    const row = (listRank.array as { guid?: number }[]).findIndex(({ guid }) => guid === other.player.id);
    // Holds the answer back until the flag falls and time passes, so that the player can leave the
    // ranking in between.
    server.isLate = true;
    tap(listRank.cells[row]);
    if (leaves) SysRef.rankManager.closeMe();
    server.isLate = false;
    pass(1000);
    return PartnerPanel.getMe().isOpen;
  };
  // Leaving comes first: a panel opened by the other case would still be open and spoil the
  // result.
  expect([true, false].map(visit)).toEqual([false, true]);
});
