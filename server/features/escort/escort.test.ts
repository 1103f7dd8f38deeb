/*
 * Plays the escort feature from end to end on one shared test world: neighbours join with a ready
 * line-up, ask through "31.119", and the answers are compared with bag, wallet and carts. Each
 * request both sends and empties the asker's messages, so an expectation sees what came since the
 * last look. Clock and chance are under control: pass moves the time on, and setChance decides
 * whether somebody lies in wait and how refreshes turn out. What other players hear is checked by
 * emptying their messages at the right moment.
 */
import { beforeEach, expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { pbEscortQueryOpt as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { guildFeatures } from "#test/kit/guild";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { Guild, GuildRank } from "../guild/Guild";
import { ADVENTURE, lineUpsOf, tellScores } from "../heroes/formations";
import { cartOf, cartsOnRoad, driversOf } from "./carts";
import { escort } from "./escort";

const { minute, hour } = inMs;
const { EOT_REFRESH, EOT_ESCORT, EOT_ROB, EOT_QUICKDONE, EOT_DETAIL, EOT_RECS, EOT_GETPRIZE } = codes;
/**
 * Counted with bag.spare before and after each step, so the tests rest on differences and not on
 * what a new player owns.
 */
const ORE = 702431;

startScreens();
const server = joinWorld(...guildFeatures, escort);
const { world } = server;
// the double hours of noon are over
pass(14 * day + 3 * hour);

/** Nobody lies in wait, and each refresh succeeds. */
const calm = (): void => {
  // The two values take turns, beginning with 0.1 after each call of calm. They stay in force
  // until the next setChance, so a test that goes on to other things must set the chance again.
  const luck = [0.1, 0.9];
  let turn = 0;
  setChance(() => luck[turn++ % 2]);
};

/** Six heroes of so many stars and levels. */
function join(name: string, lev = 120, stars = 5): Neighbour {
  const one = server.join(name);
  world.change(() => {
    one.player.wallet.set(WealthType.LEVEL, 45);
    one.player.wallet.set(WealthType.YB, 1000);
    lineUpsOf(one.player)[ADVENTURE].heroes = [1, 2, 3, 4, 5, 6].map((camp, pos) => {
      const hero = one.player.heroes.add(camp * 10_000 + 300 + stars, { lev, insqua: lev > 100 ? 3 : 1 });
      return { id: hero.cardonlyid, pos };
    });
    tellScores(one.player);
  });
  // Drops what joining has caused, so that the first request of a test returns its own answers.
  one.hear();
  return one;
}

type Answers = netData.Answers;
/**
 * Takes the latest message of that id. The cast hides that there may be none: the result is then
 * undefined, which some tests check on purpose.
 */
const heard = <Id extends keyof Answers>(messages: [string, object][], id: Id) =>
  messages.findLast(([name]) => name === id)?.[1] as Answers[Id];

/** Asks for something; gives all that he is told. */
function ask(one: Neighbour, opttype: number, more: netData.Request<"31.119"> = {}) {
  one.ask("31.119", { opttype, selfonlyid: one.player.id, ...more });
  return one.hear();
}
/**
 * Empties the messages like ask does. Whoever needs more than the code of the same request has to
 * use ask and keep the result.
 */
const codeOf = (...request: Parameters<typeof ask>) => heard(ask(...request), "31.119").errcode;

function befriend(...members: Neighbour[]): void {
  world.change(() => {
    const [first, ...others] = members;
    first.ask("6.2", { szClanName: "长风阁", szNotice: "来吧", levLimit: 1 });
    const guild = Guild.of(first.player)!;
    for (const { player } of others) guild.add(player, GuildRank.MEMBER);
  });
  for (const member of members) member.hear();
}

// At 0.99 nobody lies in wait, so a cart is robbed only by players of the test. Setting it before
// each test also ends whatever chance the test before has left behind.
beforeEach(() => setChance(() => 0.99));

test("a better cart, a journey, and its reward; the next day brings all counts back", () => {
  const one = join("晚霞");
  const { wallet, bag } = one.player;
  const before = bag.spare(ORE);
  calm();
  const refreshed = ask(one, EOT_REFRESH);
  expect(heard(refreshed, "31.119")).toMatchObject({ errcode: 0, param1: 2 });
  expect(wallet.get(WealthType.YB)).toBe(980);
  // With param2 the refreshing goes on to the best quality in one request, from 2 to 5 here, and
  // costs 200 ingots instead of the 20 of a single refresh.
  expect(heard(ask(one, EOT_REFRESH, { param2: 1 }), "31.122").currefreshqua).toBe(5);
  expect(wallet.get(WealthType.YB)).toBe(780);
  expect(codeOf(one, EOT_REFRESH)).toBe(codes.EC_MAXQUA);
  expect(codeOf(one, EOT_GETPRIZE)).toBe(codes.EC_NOESCORTING);

  setChance(() => 0.99);
  expect(heard(ask(one, EOT_ESCORT), "31.122")).toMatchObject({
    curescortqua: 5,
    curescortmul: 0,
    dailyescortcount: 1,
  });
  expect(codeOf(one, EOT_ESCORT)).toBe(codes.EC_ESCORTING);
  expect(codeOf(one, EOT_GETPRIZE)).toBe(codes.EC_ESCORTNODONE);
  // A journey takes thirty minutes; one more puts the clock surely past its end. The cart then
  // waits, and blocks a refresh until its reward is taken.
  pass(31 * minute);
  expect(codeOf(one, EOT_REFRESH)).toBe(codes.EC_ESCORTDONE);
  expect(heard(ask(one, EOT_GETPRIZE), "31.122")).toMatchObject({ curescortqua: 0, curescortendtick: 0 });
  expect(bag.spare(ORE) - before).toBe(20);
  expect(codeOf(one, EOT_GETPRIZE)).toBe(codes.EC_NOESCORTING);

  // The first journey was waited for and cost nothing, so 1000 - 20 - 200 - 2 * 60 leaves 660.
  // These two use up the three journeys of the day.
  for (const _journey of [2, 3]) {
    ask(one, EOT_ESCORT);
    expect(codeOf(one, EOT_QUICKDONE)).toBe(0);
    ask(one, EOT_GETPRIZE);
  }
  // thirty minutes at two ingots, twice
  expect(wallet.get(WealthType.YB)).toBe(660);
  expect(codeOf(one, EOT_ESCORT)).toBe(codes.EC_NODAILYTIMES);
  pass(day);
  expect(heard(one.hear(), "31.122")).toMatchObject({ dailyescortcount: 0, dailyescortrobcount: 0 });
});

test("in a double hour a cart sets out for twice as much, and everybody hears when it begins and ends", () => {
  const one = join("晚霞");
  const idsOf = () => heard(one.hear(), "31.127")?.buffinfos.map(({ buffid }) => buffid);
  pass(3 * hour + minute);
  expect(idsOf()).toContain(1);
  expect(heard(ask(one, EOT_ESCORT), "31.122").curescortmul).toBe(2);
  pass(2 * hour);
  expect(idsOf()).not.toContain(1);
  const before = one.player.bag.spare(ORE);
  ask(one, EOT_GETPRIZE);
  // A plain cart of quality 1 brings 5. This one brings 10 although the double hour is over by
  // now, because the doubling was stored in the cart when it set out.
  expect(one.player.bag.spare(ORE) - before).toBe(10);
});

test("ten carts of other servers are always there, weak and strong ones, each of them once", () => {
  // Twelve looks cover 84 minutes, more than two journeys, so the groups change their drivers in
  // between. A player's cart would have rank -1 here, as driversOf lists strangers alone.
  for (let look = 0; look < 12; look++) {
    pass(7 * minute);
    const carts = cartsOnRoad(world);
    const ranks = carts.map(({ owner }) => driversOf(world).indexOf(owner));
    expect(new Set(ranks).size).toBe(10);
    expect(Math.min(...ranks)).toBeLessThan(3);
    expect(Math.max(...ranks)).toBeGreaterThan(16);
    // Places that haven't set out again are one journey behind the others. That repeats one
    // quality, but ten places still spread over nine numbers in a row, enough for all five.
    expect(new Set(carts.map(({ quality }) => quality)).size).toBe(5);
  }
});

test("a robbery takes its share from the owner, who reads of it, and two are the most", () => {
  const [owner, robber, late] = [join("晚霞", 5), join("朝露", 240, 6), join("长风", 240, 6)];
  ask(owner, EOT_ESCORT);
  const target = { targetonlyid: owner.player.id };
  const { detailInfo } = heard(ask(robber, EOT_DETAIL, target), "31.121");
  expect(detailInfo).toMatchObject({ playername: "s1.晚霞", quality: 1, robcount: 0 });
  // An empty position would be sent with cardid 0, so this proves that the whole line-up arrived.
  expect(detailInfo!.cardinfos.map(({ cardid }) => cardid > 0)).toEqual(Array(6).fill(true));

  const before = robber.player.bag.spare(ORE);
  const answers = ask(robber, EOT_ROB, target);
  // the client adds the victory to what it knows, until it hears the new count
  const ids = answers.map(([id]) => id).filter(id => id.startsWith("31."));
  expect(ids).toEqual(["31.119", "31.122", "31.120"]);
  expect(heard(answers, "31.119").fightresult!.win).toBe(true);
  expect(heard(answers, "31.122").dailyescortrobcount).toBe(1);
  expect(robber.player.bag.spare(ORE) - before).toBe(1);
  expect(
    heard(owner.hear(), "31.120").infos.find(({ playeronlyid }) => playeronlyid === owner.player.id),
  ).toMatchObject({
    robbedcount: 1,
  });

  ask(late, EOT_ROB, target);
  // The cart is still on its way, but it has been robbed twice, by robber and by late. The records
  // below name the later one first.
  expect(codeOf(robber, EOT_ROB, target)).toBe(codes.EC_MAXROBCOUNT);
  expect(heard(ask(owner, EOT_RECS), "31.126").recinfos).toMatchObject([
    { rectype: 0, targetname: "s1.长风" },
    { rectype: 0, targetname: "s1.朝露" },
  ]);
  pass(31 * minute);
  // Once arrived, the cart is shown to others as quality 0, though it still waits for its owner,
  // who gets his 5 less 1 for each robbery.
  expect(heard(ask(robber, EOT_DETAIL, target), "31.121").detailInfo!.quality).toBe(0);
  expect(codeOf(robber, EOT_ROB, target)).toBe(codes.EC_ESCORTEND);
  const ore = owner.player.bag.spare(ORE);
  ask(owner, EOT_GETPRIZE);
  expect(owner.player.bag.spare(ORE) - ore).toBe(5 - 2);
});

test("who has lost can't wear the owner out: only other heroes, or stronger ones, may try again", () => {
  const [owner, robber] = [join("晚霞"), join("朝露", 5)];
  ask(owner, EOT_ESCORT);
  owner.hear();
  const rob = () => heard(ask(robber, EOT_ROB, { targetonlyid: owner.player.id }), "31.119");
  const grow = (lev: number) => world.change(() => robber.player.heroes.all.forEach(hero => void (hero.lev = lev)));
  // The elements are evaluated from left to right: the robbery has to come before the owner
  // listens. The same holds for the arrays below.
  expect([rob().fightresult!.win, heard(owner.hear(), "31.125") !== undefined]).toEqual([false, true]);
  expect([rob().errcode, rob().errcode, owner.hear()]).toEqual([codes.EC_SAMETEAM, codes.EC_SAMETEAM, []]);
  // in another order they may, but nobody is woken for them
  world.change(() => lineUpsOf(robber.player)[ADVENTURE].heroes.forEach(place => void (place.pos = 5 - place.pos)));
  expect([rob().errcode, heard(owner.hear(), "31.125")]).toEqual([0, undefined]);
  // Players' carts come first in the list, so the owner's own has to be left out. The same beaten
  // heroes may fight here: the refusal holds for one cart, not for the robber.
  const [{ owner: other }] = cartsOnRoad(world).filter(cart => cart.owner !== owner.player.id);
  expect(codeOf(robber, EOT_ROB, { targetonlyid: other })).toBe(0);
  grow(6);
  // One level more allows one more try, and its loss sets the new mark. Going back to level 5
  // therefore doesn't help.
  expect([rob().errcode, rob().errcode]).toEqual([0, codes.EC_SAMETEAM]);
  grow(5);
  expect(rob().errcode).toBe(codes.EC_SAMETEAM);
  expect(heard(ask(owner, EOT_RECS), "31.126").recinfos).toHaveLength(2);
});

test("a member of the guild helps one cart at a time, and nobody robs his own guild", () => {
  const [one, mate, other, stranger] = ["晚霞", "朝露", "长风", "过客"].map(name => join(name));
  befriend(one, mate, other);
  const help = { targetonlyid: mate.player.id };
  expect(codeOf(one, EOT_ESCORT, { targetonlyid: stranger.player.id })).toBe(codes.EC_DIFFCLAN);
  expect(codeOf(one, EOT_ESCORT, { targetonlyid: one.player.id })).toBe(codes.EC_WRONGASSIST);
  expect(codeOf(one, EOT_ESCORT, help)).toBe(0);
  expect(codeOf(other, EOT_ESCORT, help)).toBe(codes.EC_ASSISTBUSY);
  other.ask("6.26");
  const members = heard(other.hear(), "6.27").msg;
  expect(members.find(({ onlyId }) => onlyId === mate.player.id)!.inescortassit).toBe(true);
  expect(codeOf(mate, EOT_ROB, { targetonlyid: one.player.id })).toBe(codes.EC_SAMECLAN);
  // his heroes come in where one of the owner's falls
  const { fightresult } = heard(ask(stranger, EOT_ROB, { targetonlyid: one.player.id }), "31.119");
  expect(fightresult!.backobjs).toHaveLength(6);
  pass(31 * minute);
  // The helper is free as soon as the cart has arrived, even though its owner hasn't taken the
  // reward. The refused attempt before has cost this player no journey, nor left him a cart.
  expect(codeOf(other, EOT_ESCORT, help)).toBe(0);
});

test("somebody lies in wait for half of the journeys, also while the owner is away", () => {
  const one = join("晚霞", 5);
  setChance(() => 0);
  ask(one, EOT_ESCORT);
  world.change(() => {
    one.player.connection = undefined;
  });
  pass(31 * minute);
  // Read from the cart itself, since a player without a connection hears nothing. The cart stays
  // on record until he takes it in.
  expect(cartOf(one.player)!.robbed).toBe(1);
});

test("now and then a buff strengthens those who rob, or those who defend", () => {
  const robber = join("朝露");
  const seen = new Set<number>();
  // These buffs are drawn from the number of the hour, so setChance has no influence and the test
  // has to wait for them. At 0.3 an hour, 48 hours bring about 14, and the loop ends once two
  // kinds were seen.
  for (let look = 0; look < 48 && seen.size < 2; look++) {
    pass(hour);
    const buff = heard(robber.hear(), "31.127")?.buffinfos.find(({ buffid }) => buffid !== 1)?.buffid;
    if (!buff || seen.has(buff)) continue;
    seen.add(buff);
    const [{ owner }] = cartsOnRoad(world);
    const { fightresult } = heard(ask(robber, EOT_ROB, { targetonlyid: owner }), "31.119");
    const status = Number(world.tables.get("mydb_yunbiaobuff_tbl").find(buff)!.text("特殊效果"));
    // Searches the whole report for the number of the status, whichever side carries it.
    expect(JSON.stringify(fightresult)).toContain(String(status));
  }
  expect(seen).toEqual(new Set([2, 3]));
});

test("what can't be is refused and changes nothing", () => {
  const one = join("晚霞");
  world.change(() => one.player.wallet.set(WealthType.YB, 0));
  expect(codeOf(one, EOT_REFRESH)).toBe(codes.EC_NOYB);
  expect(codeOf(one, EOT_QUICKDONE)).toBe(codes.EC_NOESCORTING);
  expect(codeOf(one, EOT_ROB, { targetonlyid: 12345 })).toBe(codes.EC_NOTARGET);
  expect(codeOf(one, 99)).toBe(codes.EC_ETC);
  // Setting out costs no ingots: the cart leaves with an empty wallet, and only hurrying it is
  // refused.
  ask(one, EOT_ESCORT);
  expect(codeOf(one, EOT_QUICKDONE)).toBe(codes.EC_NOYB);
  expect(codeOf(one, EOT_ROB, { targetonlyid: one.player.id })).toBe(codes.EC_NOTARGET);
  // Joins through the server directly, without the level and heroes that the helper above gives,
  // so the feature is still closed to him.
  const beginner = server.join("新人");
  expect(codeOf(beginner, EOT_ESCORT)).toBe(codes.EC_FUNC);
  // The first test counts on this number when it expects the fourth journey to be refused.
  expect(world.tables.constant(constants.ESCORTS)).toBe(3);
});
