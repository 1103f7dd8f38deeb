/*
 * Tests of line-ups played over the message interface: saving them, team groups, combat power,
 * battle attributes, worn equipment and arrays. A neighbour with a new name joins the one shared
 * world before each test, so heroes and bags of earlier tests don't interfere. State is prepared
 * through server.world.change, then request sends a message and returns what the neighbour hears,
 * from which codeOf and ids pick the result code and the order of the messages. The combat power
 * test also uses the world's own player, whose answers reach the client's managers, to compare
 * both reckonings.
 */
import { beforeEach, expect, test } from "vitest";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import { pbCardLeaveFormationRet, pbSetFomationRet, pbSetSpecialFormationRet } from "#messages/codes";
import { type Hero, type Player, WealthType } from "#server/feature";
import "#sys/Managers/card/cardBase/CardBagManager";
import { CardTool } from "#sys/Managers/card/cardBase/CardTool";
import "#sys/Managers/card/format/CardFormatManager";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { ask, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { arrays } from "./formations";
import { sideOf } from "./sides";

const { ATK, ATK_P, MAX_HP, HP_P, SPEED } = attributeIds;

startScreens();
const server = joinWorld(...heroFeatures);

let neighbour: Neighbour;
let player: Player;
/**
 * Counts on across tests, since the world outlives them and each neighbour needs a name of his
 * own.
 */
let count = 0;

beforeEach(() => {
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 60));
});

/**
 * Returns the hero's own id, not the template: two calls with 10305 give two heroes of one family.
 */
const give = (template: number, more?: Partial<Hero>): number =>
  server.world.change(() => player.heroes.add(template, more).cardonlyid);

/**
 * The first hear throws away what was sent before, such as messages caused by preparing the state.
 * That is why tests can compare the whole list of answers.
 */
function request<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id>) {
  neighbour.hear();
  neighbour.ask(id, body);
  return neighbour.hear();
}
type Answers = ReturnType<typeof request>;
/**
 * Undefined if no 2.6 came, so a missing answer fails a comparison instead of passing for code 0.
 */
const codeOf = (answers: Answers): unknown =>
  (answers.find(([id]) => id === "2.6")?.[1] as { code: number } | undefined)?.code;
const ids = (answers: Answers): string[] => answers.map(([id]) => id);

type Place = [id: number, postype: number];
/**
 * The server's reading of places takes the id and postype and ignores belongtype, so any number
 * does here.
 */
const units = (places: Place[]) => places.map(([cardonlyid, postype]) => ({ cardonlyid, postype, belongtype: 99 }));
/**
 * What stands in more is spread last and can add fields or replace the defaults. Without
 * godweaponindex the line-up counts as having no relic.
 */
const set = (ftype: number, places: Place[], more: object = {}) =>
  request("7.2", { ftype, cardids: units(places), selectedbeautys: [0, 0, 0], ...more });

test("a line-up takes heroes of different families at places of their own", () => {
  const [first, second, same] = [10305, 20305, 10306].map(template => give(template));
  const { SF_SUCC, SF_TYPE, SF_COUNT, SF_REPEAT, SF_NOCARD, SF_SAMEKIND, SF_POS, SF_NOZHENFA } = pbSetFomationRet;
  // Each case breaks one rule and gets past the checks before it. Place 6 is refused while 5 is
  // accepted below, so places run from 0 to 5. The code stands on both sides of the comparison so
  // that a failure shows which case it was.
  const cases: [code: number, type: number, places: Place[], more?: object][] = [
    [SF_TYPE, 16, [[first, 0]]],
    [SF_TYPE, 4, [[first, 0]]],
    [SF_COUNT, 0, []],
    [SF_REPEAT, 0, [[first, 0], [first, 1]]],
    [SF_NOCARD, 0, [[99, 0]]],
    [SF_SAMEKIND, 0, [[first, 0], [same, 1]]],
    [SF_POS, 0, [[first, 6]]],
    [SF_POS, 0, [[first, 2], [second, 2]]],
    [SF_NOZHENFA, 0, [[first, 0]], { zhenfatype: 1 }],
  ]; // biome-ignore format: one case a line
  for (const [code, ...rest] of cases) expect([code, codeOf(set(...rest))]).toEqual([code, code]);
  // The places come in reverse order on purpose. The result code is heard before 7.1, because the
  // line-ups are told at the end of the request.
  const answers = set(0, [[second, 5], [first, 0]]); // biome-ignore format: one line-up
  expect([codeOf(answers), ids(answers)]).toEqual([SF_SUCC, ["2.6", "7.1", "9.45"]]);

  // he can't be used up until he has left, and the adventure keeps its last hero
  set(1, [[second, 3]]);
  // He stands in two line-ups now, and that obstacle makes the other request answer 4.
  expect(codeOf(request("3.79", { cardonlyid: [second] }))).toBe(4);
  const { CLF_SUCC, CLF_LAST, CLF_NOTIN } = pbCardLeaveFormationRet;
  const leave = (cardonlyid: number) => codeOf(request("7.8", { cardonlyid }));
  // One request takes the second hero out of both line-ups, so asking again finds him in none. The
  // first is then alone in line-up 0 and has to stay.
  expect([leave(second), leave(second), leave(first)]).toEqual([CLF_SUCC, CLF_NOTIN, CLF_LAST]);
  // A hero outside all line-ups would leave without a word about them. The 7.1 heard here shows
  // that the refused request before put him back.
  server.world.change(() => player.heroes.remove([player.heroes.find(first)!]));
  expect(ids(neighbour.hear())).toEqual(expect.arrayContaining(["3.21", "7.1"]));
});

// Six new heroes go into each type, so six types reach 6 * 6 = 36 and pass. The seventh would make
// 42. Heroes are counted by their own ids, which is why the same six families can be used again.
test("no more than 36 heroes stand in line-ups", () => {
  const families = [103, 104, 105, 106, 203, 204];
  const codes = [0, 1, 2, 3, 10, 11, 12].map(type =>
    codeOf(set(type, families.map((family, pos) => [give(family * 100 + 5), pos]))),
  ); // biome-ignore format: one line-up a type
  expect(codes).toEqual([0, 0, 0, 0, 0, 0, pbSetFomationRet.SF_TOOMANY]);
});

test("three teams are set together", () => {
  // Three of the five are copies of 10305, needed to get three of one family without repeating a
  // hero.
  const [a, b, c, a2, a3] = [10305, 20305, 30305, 10305, 10305].map(template => give(template));
  const teams = (...lists: Place[][]) =>
    codeOf(request("7.20", { specialtype: 1, teams: lists.map(places => ({ cardids: units(places) })) }));
  const { SSF_SUCC, SSF_SAME, SSF_TEAMS, SSF_EMPTY, SSF_THREENAMES, SSF_TWOTEAMS, SSF_REPEAT } =
    pbSetSpecialFormationRet;
  // The cases follow the order of the checks, except that three of a family need three filled
  // teams. An id of 0 is an empty place, so the second case has no heroes at all. The last two are
  // equal: the first is saved, the second changes nothing and is refused.
  expect([
    teams([[a, 0]], [[b, 0]]),
    teams([], [], [[0, 1]]),
    teams([[a, 0]], [], []),
    teams([[a, 0]], [[a, 0]], []),
    teams([[a, 0]], [[a2, 0]], [[a3, 0]]),
    teams([[a, 0]], [[b, 0]], [[c, 0]]),
    teams([[a, 0]], [[b, 0]], [[c, 0]]),
  ]).toEqual([SSF_TEAMS, SSF_EMPTY, SSF_TWOTEAMS, SSF_REPEAT, SSF_THREENAMES, SSF_SUCC, SSF_SAME]);
  const leave = (cardonlyid: number) => codeOf(request("7.8", { cardonlyid }));
  // the adventure is empty here, which is no reason
  set(0, [[a2, 0]]);
  // When c leaves, two of three teams still have heroes, which is enough. When b leaves too, one
  // would remain. The hero a2 keeps the adventure filled, so the teams alone decide.
  expect([leave(c), leave(b)]).toEqual([0, pbCardLeaveFormationRet.CLF_RACE]);
});

// The server's sum has to equal the one that the client works out from its own cards, before and
// after a hero grows.
test("the combat power of a line-up is what the screens reckon, and is told only when it changes", () => {
  server.change(player => {
    player.wallet.set(WealthType.GOLD, 1e7);
    player.wallet.set(WealthType.HERO_EXP, 1e7);
    for (const template of [10308, 20407]) player.heroes.add(template, { lev: 60, insqua: 3 });
  });
  const [first, second] = server.player.heroes.all.map(({ cardonlyid }) => cardonlyid);
  // Sent with ask instead of request, as the client's managers have to receive the answers.
  ask("7.2", { ftype: 0, cardids: units([[first, 0], [second, 4]]), selectedbeautys: [0, 0, 0] }); // biome-ignore format: one line-up
  const shown = () => [first, second].reduce((sum, id) => sum + CardTool.getCard(id)!.Cp, 0);
  // Told is the number kept for line-up 0, shown the sum over both cards. Both are functions
  // because they must be read anew after the change.
  const told = () => SysRef.cardFormatManager.getCP(0);
  const before = shown();
  // The lower bound keeps two zeros from passing as agreement.
  expect([told(), before > 1000]).toEqual([before, true]);
  ask("3.32", { heroOnlyId: first });
  expect([told(), shown() > before]).toEqual([shown(), true]);
  // nothing of him has changed
  const one = set(0, [[give(10305), 0]]);
  expect(ids(one)).not.toContain("2.60");
  // The exact list matters: a 2.60 here would mean that an unchanged power was told again.
  expect(ids(request("3.122", { opttype: 0, param1: player.heroes.all[0].cardonlyid }))).toEqual(["2.6"]);
});

test("a line-up goes into battle with what its camps, its array and its equipment give", () => {
  const fire = [10305, 10405, 10505].map(template => give(template, { lev: 40, insqua: 1 }));
  // Saved without an array first, because array 1 isn't active yet and would be refused. Places
  // are 0, 2 and 4.
  set(
    0,
    fire.map((id, pos): Place => [id, pos * 2]),
  );
  server.world.change(() => {
    Object.assign(arrays.of(player), { level: 2, active: [1] });
    player.gain([713001, 713002].map(type => ({ type, value: 1 })));
  });
  set(
    0,
    fire.map((id, pos): Place => [id, pos * 2]),
    { zhenfatype: 1 },
  );
  // Builds the side anew at each call, so it sees equipment put on in between. Attributes that are
  // missing count as 0. Percentages are in hundredths of a percent: 6% is 600.
  const of = (type: number) => sideOf(player, 1).units[0].attrs.find(attr => attr.type === type)?.value ?? 0;
  const before = [of(ATK), of(MAX_HP), of(SPEED)];
  // three fire heroes: 6% attack; the second level of the array: 5% life in front
  expect([of(ATK_P), of(HP_P)]).toEqual([600, 500]);
  // The ids have to be read while the pieces are still in the bag, since wearing takes them out.
  const worn = player.bag.all.map(({ i64ItemID }) => i64ItemID);
  const answers = request("3.17", { i64EquipId: worn, cardonlyid: fire[0] });
  expect(ids(answers)).toEqual(["3.1", "3.1", "3.25", "3.24", "3.18", "2.60", "9.45"]);
  // two pieces of a suit
  expect([of(ATK) - before[0], of(MAX_HP) - before[1]].map(Math.round)).toEqual([600 + 400, 9000]);
  const { name, zhenfa, units: fighters } = sideOf(player, 1);
  expect([name, zhenfa]).toEqual([player.role.name, { type: 1, lev: 2 }]);
  expect(fighters[0]).toMatchObject({ cardid: 10305, lev: 40, pos: 0, job: 0, skills: [{ id: 101031 }, {}, {}] });
});

test("equipment is put on, replaced and taken off, one piece a slot", () => {
  const id = give(10305);
  server.world.change(() => player.gain([710001, 711001, 702001].map(type => ({ type, value: 1 }))));
  // Relies on the bag keeping the order in which the items were gained.
  const [bamboo, iron, herb] = player.bag.all.map(({ i64ItemID }) => i64ItemID);
  const wear = (i64WearId: number, cardonlyid = id) => request("3.6", { i64WearId, cardonlyid });
  // An unknown item, an unknown hero and an item that can't be worn, each with a code of its own.
  expect([wear(99), wear(iron, 99), wear(herb)]).toMatchObject([1, 2, 3].map(nErrorCode => [["3.19", { nErrorCode }]]));
  wear(bamboo);
  // Both pieces belong in slot 0, so iron pushes bamboo back into the bag, where it lands behind
  // the herb.
  const answers = wear(iron);
  expect(ids(answers)).toEqual(["3.2", "3.25", "3.19"]);
  expect(answers.at(-1)![1]).toMatchObject({ nErrorCode: 0, btPos: 0, i64WearId: iron, i64TakeOffId: bamboo });
  expect(player.bag.all.map(({ i64ItemID }) => i64ItemID)).toEqual([herb, bamboo]);
  const takeOff = (itemid: number) => request("3.7", { itemid, cardonlyid: id }).at(-1)![1];
  // Bamboo lies in the bag by now and can't be taken off, while iron can.
  expect([takeOff(bamboo), takeOff(iron)]).toMatchObject([{ thecode: 3 }, { thecode: 0, itemid: iron }]);
  expect([player.heroes.find(id)!.worn, player.bag.all.length]).toEqual([[], 3]);
  // nobody changes his clothes a thousand times at once
  const inTurn = Array.from({ length: 1000 }, (_, index) => [bamboo, iron][index % 2]);
  expect(request("3.17", { i64EquipId: inTurn, cardonlyid: id })).toMatchObject([["3.18", { nErrorCode: 3 }]]);
});

test("an array is activated by tasks and heroes, and all arrays share a level", () => {
  const [item, sand, scroll] = [702111, 702102, 702019];
  const heroes = Array.from({ length: 10 }, () => give(10305));
  const [copy] = heroes;
  // Querytype 0 activates array 1 at the price of the heroes named, querytype 1 raises the shared
  // level.
  const act = (Parm2OnlyId = [copy]) => request("2.81", { querytype: 0, parm1: 1, Parm2OnlyId });
  const raise = (parm1 = 0) => request("2.81", { querytype: 1, parm1 });
  const codes = (...answers: Answers[]) =>
    answers.map(all => (all.find(([id]) => id === "2.82")![1] as { thecode: number }).thecode);
  expect(codes(act(), raise())).toEqual([6, 12]);
  // In these answers 6 means claimed, 2 not yet reached and 3 claimed before. The second task
  // waits for the level set below.
  expect([codeOf(request("9.44", { nIndex: 90_001 })), codeOf(request("9.44", { nIndex: 90_002 }))]).toEqual([6, 2]);
  server.world.change(() => void Object.assign(player.heroes.find(copy)!, { lev: 40 }));
  expect([codeOf(request("9.44", { nIndex: 90_002 })), codeOf(request("9.44", { nIndex: 90_002 }))]).toEqual([6, 3]);
  // With the tasks done, the heroes are asked for first and the items after them.
  expect(codes(act([]), act())).toEqual([3, 5]);
  server.world.change(() => player.gain([item, sand, scroll].map(type => ({ type, value: 10 }))));
  // Kept before the second attempt, which answers 1 although the hero is used up: being active is
  // looked at first.
  const done = act();
  expect([codes(done, act()), ids(done).slice(-3)]).toEqual([
    [0, 1],
    ["2.82", "2.83", "7.1"],
  ]);
  // One of ten heroes and all ten of the item are the price.
  expect([player.heroes.all.length, player.bag.count(item)]).toEqual([9, 0]);

  // each step brings 100 of the 400 that the first level takes, a scroll 500
  expect(raise().find(([id]) => id === "2.82")![1]).toMatchObject({ thecode: 0, parm2: 100, parm3: 1 });
  // The scroll adds 500 to the 100 already there. The first level takes 400 of these 600, which
  // leaves 200 at level 2.
  const up = raise(1);
  expect(up.find(([id]) => id === "2.82")![1]).toMatchObject({ thecode: 0, parm2: 200, parm3: 2 });
  expect(ids(up)).toContain("7.1");
});
