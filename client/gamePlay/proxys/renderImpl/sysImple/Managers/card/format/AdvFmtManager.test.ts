/*
 * Checks the line-ups of adventure modes from the server's message through the open screen to the
 * request that saves them. The tests share one manager and one joined server, so what one test
 * stores is still there for the next; each sends its own messages first. Before each test the
 * screen is closed, the roster is built anew and the candidates of one mode are set: a lent hero,
 * two fit ones and a fallen one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../cardBase/CardBagManager";
import { gatherHeroes } from "../cardBase/hiredHeroes";
import "./AdvFmtManager";
import { AdvFmtType } from "./AdvFmtType";
import "./CardFormatManager";

const { ENDLESS_PRACTICE, HERO_EXPEDITION, GOD_RIFT } = AdvFmtType;
const LENDER = 5;

startScreens();
const server = joinWorld(role, ...heroFeatures);
LoginInfo.loginOnlyID = server.player.id;
standIn({ funcopenManager: { sysAvailable: () => true } });
const lineUps = SysRef.advFmtManager;
/**
 * The id 12 counts only among the lender's own heroes; on the client this hero goes by "5_12",
 * made of owner and id, so that he can't be mistaken for a hero of the player.
 */
const lent = { cardid: 50405, cardlev: 60, cardqualev: 3, cardonlyid: 12 };
let ids: number[] = [];

beforeEach(() => {
  lineUps.closeMe();
  server.change(({ heroes }) => {
    heroes.remove(heroes.all);
    ids = [10305, 10405, 20105].map((form, index) => heroes.add(form, { lev: 100 - index }).cardonlyid);
  });
  const hireHrros = [{ hero: lent, hpnow: 50, hpMax: 100, hireOnlyId: LENDER, hireScoreVal: 7777 }];
  // With hpnow at 0 he stays among the candidates, but canAdd2Candi turns him down.
  const fallen = { hero: { cardonlyid: ids[2] }, hpnow: 0, hpMax: 100, hireOnlyId: 0 };
  const list = { myHeros: [fallen], hireHrros };
  lineUps.setCandi(ENDLESS_PRACTICE, gatherHeroes(list, { fallen: true, standard: false }));
});

const openLineUp = (saved?: () => void) => {
  // Ids of lent heroes are strings although the types say number, hence the cast.
  const candidates = ["5_12", ...ids].map(id => lineUps.getCard(id as number, ENDLESS_PRACTICE)!);
  lineUps.open4Fmt(ENDLESS_PRACTICE, candidates, saved);
  return screenOf(lineUps);
};

test("a line-up of the server holds also those whom others have lent", () => {
  const card = (playeronlyid: number, cardonlyid: number, cardpos: number, curhp: number) => ({
    ...{ playeronlyid, cardpos, curhp },
    cardinfo: { cardonlyid },
  });
  const me = server.player.id;
  const cardinfos = [card(me, ids[0], 4, 10_000), card(LENDER, 12, 1, 5000)];
  answer("7.5", { formationType: ENDLESS_PRACTICE, cardinfos });
  const team = lineUps.getCardsOfType(ENDLESS_PRACTICE, true, true);
  // Places are indices: the lent hero stands at 1 and the player's own at 4, so the list has five
  // entries with gaps between them.
  expect(team.map(hero => hero?.OnlyID)).toEqual([undefined, "5_12", undefined, undefined, ids[0]]);
  expect([team[1]?.ext?.hprate, lineUps.getZhenfa(ENDLESS_PRACTICE)]).toEqual([5000, 0]);
  // of the lent one his owner has told the power
  expect(lineUps.getCP(ENDLESS_PRACTICE)).toBe(7777 + lineUps.getCard(ids[0])!.Cp);
  // The store keeps this line-up under 10000; the manager takes the offset off again, which leaves
  // 0, the type of the mode.
  expect(lineUps.getFmtsByID(ids[0])).toEqual([ENDLESS_PRACTICE]);

  // the next message takes the place of all that
  const publicinfos = [{ publicinfo: { zhenfatype: 3, zhenfalev: 2 } }];
  // Without cardinfos nobody is left, because the manager forgets the old line-up before it stores
  // the new one.
  answer("7.5", { formationType: ENDLESS_PRACTICE, publicinfos });
  expect([lineUps.getCardsOfType(ENDLESS_PRACTICE), lineUps.getZhenfa(ENDLESS_PRACTICE)]).toEqual([[], 3]);
});

test("a mode that has told nobody takes the roster", () => {
  expect(lineUps.getCardsOfType(HERO_EXPEDITION)).toEqual([]);
  // No candidates were set for this mode, so the hero is looked up in the roster.
  expect(lineUps.getCard(ids[1], GOD_RIFT)?.OnlyID).toBe(ids[1]);
  expect([ENDLESS_PRACTICE, 9].map(AdvFmtType.getName)).toEqual(["无尽试炼", "战斗"]);
});

test("what is saved names the owners of the heroes, and the mode goes on", () => {
  const saved = vi.fn();
  answer("7.5", { formationType: ENDLESS_PRACTICE });
  const ui = openLineUp(saved);
  expect([ui.pTab.visible, ui.imgOper.skin]).toEqual([false, lineUps.operChlgRes]);
  // The lent hero leads because rankOf puts 0 before the rank of other players' heroes and 1
  // before that of the player's own.
  expect(ui.listCard.array.map(hero => (hero as { OnlyID: unknown }).OnlyID)).toEqual(["5_12", ...ids]);
  // the fallen don't come by themselves
  tap(ui.btnAuto);
  expect([...lineUps.SaveTeams].sort()).toEqual([ids[0], ids[1], "5_12"].sort());
  takeRequests();
  lineUps.Relic1 = 2;
  // The second tap must not send anything: a second request would turn up in `more`.
  tap(ui.btnSave, ui.btnSave);
  const [[id, body], ...more] = takeRequests();
  const { setinfos, ...rest } = body as netData.pbSetFullDataFormation;
  expect([id, rest, more]).toEqual(["7.4", { formationtype: ENDLESS_PRACTICE, zhenfatype: 0 }, []]);
  // The request carries the lender's id and the plain 12 again, not the joined "5_12".
  expect(setinfos).toContainEqual({ playeronlyid: LENDER, cardonlyid: 12, cardpos: expect.any(Number) });
  // The relic travels as one more unit, at the place -1 that no hero can have.
  expect(setinfos.at(-1)).toEqual({ playeronlyid: server.player.id, cardonlyid: 2, cardpos: -1 });

  // These answer request 7.4. A code that isn't wanted leaves the manager waiting, so the
  // following 0 still counts; closing then drops the callback, and the last answer finds nothing
  // to run.
  answer("2.6", { maincmd: 7, subcmd: 4, code: 9 });
  expect(saved).not.toHaveBeenCalled();
  answer("2.6", { maincmd: 7, subcmd: 4, code: 0 });
  lineUps.closeMe();
  answer("2.6", { maincmd: 7, subcmd: 4, code: 0 });
  expect(saved).toHaveBeenCalledOnce();
});

test("a saved hero who may no longer come along leaves his place to another one", () => {
  const gone = { playeronlyid: server.player.id, cardpos: 0, curhp: 10_000, cardinfo: { cardonlyid: 9999 } };
  answer("7.5", { formationType: ENDLESS_PRACTICE, cardinfos: [gone] });
  const ui = openLineUp();
  expect(ui.box1.dataSource).toBeUndefined();
  takeRequests();
  lineUps.addCard(lineUps.getCard(ids[0])!);
  tap(ui.btnSave);
  const [[, body]] = takeRequests();
  // An array has to match in length too, so this also proves that 9999 is no longer sent.
  expect(body).toMatchObject({ setinfos: [{ cardonlyid: ids[0], cardpos: 0 }] });
});

test("a saved hero who holds a cell of the territories since then leaves his place", () => {
  const saved = (cardonlyid: number, cardpos: number) => ({
    ...{ playeronlyid: server.player.id, cardpos, curhp: 10_000 },
    cardinfo: { cardonlyid },
  });
  answer("7.5", { formationType: ENDLESS_PRACTICE, cardinfos: [saved(ids[0], 0), saved(ids[1], 1)] });
  // This has to come before the opening, since open4Fmt notes at that moment who is defending, and
  // the heroes that may stay are picked by that note.
  standIn({ domainManager: { isFighting: (hero: number) => hero === ids[0] } });
  openLineUp();
  expect(lineUps.SaveTeams).toEqual([ids[1]]);
});

test("the player's combat power is that of his own line-up", () => {
  answer("2.60", { scores: [700] });
  // The first score belongs to the main line-up; the 80 of the second must neither replace it nor
  // be added.
  answer("2.60", { scores: [700, 80] });
  expect(MyLogicData.getCP()).toBe(700);
});
