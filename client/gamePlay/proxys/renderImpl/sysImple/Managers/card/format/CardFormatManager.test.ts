/*
 * Checks what the line-up manager remembers of the server's messages and what it tells the rest of
 * the client. Before each test two heroes and a set of six teams arrive, where a team's index is
 * its line-up type; the tests then ask about them or send a further message on top. Figures are
 * not really loaded, as the calls that hold and release them are replaced by spies.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SkTplRef } from "#client/gamePlay/proxys/avatarImpl/animation/SkTplRef";
import { SysRef } from "#sys/SysRef";
import { startPlayer } from "#test/kit/player";
import { answer, startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import "../cardBase/CardBagManager";
import "./CardFormatManager";

startScreens();
startPlayer();
giveTables(table("mydb_cardobj_tbl", "英雄ID 阵营 星级 战斗模型", "105 0 5 201", "205 1 5 202"));

const lineUps = SysRef.cardFormatManager;
const held = vi.spyOn(SkTplRef, "refTpl").mockReturnValue(undefined as never);
const released = vi.spyOn(SkTplRef, "releaseTpl").mockReturnValue();
const call = vi.spyOn(ACGRender.proxy!, "commandHandler");
const calls = (name: string): number => call.mock.calls.filter(([told]) => told === name).length;

const unit = (cardonlyid: number, belongtype: number, postype: number) => ({ cardonlyid, belongtype, postype });

/**
 * Read while the module loads, because beforeEach fills the store before even the first test runs.
 */
const atFirst = [lineUps.getCP(0), lineUps.StageRelic, lineUps.getCardsOfType(0), lineUps.getFmtsByID(1)];

/**
 * Hero 99 is in no bag message: he counts among the ids of the team, but no card can be found for
 * him.
 */
const hunt = { fightscore: 500, godweapon: 2, zhenfatype: 3, infos: [unit(1, 0, 4), unit(2, 0, 0), unit(99, 0, 1)] };
const teams = [hunt, { infos: [unit(1, 1, 0)], zhenfatype: 1 }, {}, {}, {}, { infos: [unit(2, 5, 3)], zhenfatype: 4 }];

beforeEach(() => {
  answer("3.45", {
    cards: [
      { cardonlyid: 1, cardid: 105 },
      { cardonlyid: 2, cardid: 205 },
    ],
  });
  // Cleared between the two messages, so that counts begin with the line-ups and leave out what
  // the heroes caused.
  call.mockClear();
  answer("7.1", { teams, zhenfalev: 6 });
});

test("there is nothing before the server has told", () => {
  expect(atFirst).toEqual([0, -1, [], []]);
});

test("everybody can ask where a hero stands", () => {
  expect([lineUps.getFmtsByID(1), lineUps.Teams, lineUps.Cards]).toEqual([
    [0, 1],
    [1, 2, 99],
    [105, 205],
  ]);
  expect([lineUps.isInTeam(2), lineUps.isInTeamType(2, 1), lineUps.getCardPosOfType(0, 1)]).toEqual([true, false, 4]);
  // Cards come in the order of their places: hero 2 stands at 0 and hero 1 at 4, while 99 at place
  // 1 drops out.
  expect(lineUps.getCardsOfType(0).map(({ OnlyID }) => OnlyID)).toEqual([2, 1]);
  const placed = lineUps.getCardsOfType(0, true);
  expect([placed.length, placed[4]?.OnlyID, placed[1]]).toEqual([5, 1, undefined]);
  expect([lineUps.getRelic(0), lineUps.StageRelic, lineUps.getZhenfa(5), lineUps.zhenfaLev]).toEqual([2, 2, 4, 6]);
});

test("the teams of a group come together, and only they bring their arrays", () => {
  // The message ends with type 5, yet the group still lists its third team, 6, with array 0.
  expect(lineUps.getDataByType(4).map(({ type, zhenfatype }) => [type, zhenfatype])).toEqual([
    [4, 0],
    [5, 4],
    [6, 0],
  ]);
  // Line-up 1 was told array 1, but outside a group the answer says 0.
  expect(lineUps.getDataByType(1)).toMatchObject([{ type: 1, zhenfatype: 0, value: { 0: { cardonlyid: 1 } } }]);
});

test("an emptied line-up loses its heroes and keeps its array", () => {
  answer("7.1", { teams: [hunt, {}] });
  expect([lineUps.getCardsOfType(1), lineUps.getCP(1), lineUps.getRelic(1), lineUps.getZhenfa(1)]).toEqual([
    [],
    0,
    undefined,
    1,
  ]);
});

test("the power of the main line-up is the player's", () => {
  expect([MyLogicData.getCP(), calls("masterAbilityChange"), calls("formatrefresh")]).toEqual([500, 1, 1]);
  // The main score is still 500, so only the second line-up changes and no new power is announced;
  // the 600 below raises the count to 2.
  answer("2.60", { scores: [500, 70] });
  expect([lineUps.getCP(1), calls("masterAbilityChange")]).toEqual([70, 1]);
  answer("2.60", { scores: [600] });
  expect([MyLogicData.getCP(), calls("masterAbilityChange")]).toEqual([600, 2]);
});

test("one line-up can come alone", () => {
  lineUps.updateDataOld({
    infos: [unit(2, 1, 5)],
    belongtype: 1,
    formationFightScore: [500, 80],
    godweapons: [{ belongtype: 1, godweaponindex: 4 }],
    zhenfatype: 2,
  });
  // Hero 1 has lost his place in line-up 1 to hero 2, who now stands in three line-ups.
  expect([lineUps.getFmtsByID(1), lineUps.getFmtsByID(2), lineUps.getRelic(1), lineUps.getCP(1)]).toEqual([
    [0],
    [0, 1, 5],
    4,
    80,
  ]);
  // One refresh comes from the message before the test and one from this update.
  expect([lineUps.getZhenfa(1), calls("formatrefresh")]).toEqual([2, 2]);
});

test("the figures of the main line-up are held once, not anew with each message", () => {
  answer("7.1", { teams: [{}] });
  // Emptying the main line-up first lets go of its figures; the spies forget those calls but still
  // keep anything from being loaded.
  for (const spy of [held, released]) spy.mockClear();
  for (const _ of [1, 2]) answer("7.1", { teams });
  // Two equal messages hold each model once, in the order of places: hero 2 with model 202, then
  // hero 1 with 201.
  expect(held.mock.calls.map(([, url]) => url.replace(/^.*\//, ""))).toEqual(["202.sk", "201.sk"]);
  expect(released).not.toHaveBeenCalled();
});
