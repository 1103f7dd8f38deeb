/*
 * These tests play the expedition through its requests and compare the answers and the stored run
 * with what is expected. All share one server, but a new player joins before each test, gets eight
 * strong heroes and begins an expedition of the first difficulty. Most tests then lay a small map
 * of their own and edit the run directly where playing up to that point would take long or depend
 * on chance. A fight takes two requests: a move opens it, and 7.12 ends it and brings the result.
 */
import { beforeEach, expect, test } from "vitest";
import { isFoe, leadsTo, stageKinds } from "#client/gamePlay/rules/expedition";
import { emExpeditionRet, pbSetFullDataFormationRet } from "#messages/codes";
import { seconds, WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "../battles";
import { ADVENTURE, lineUpsOf, tellScores } from "../heroes/formations";
import { parties } from "../parties";
import { role } from "../role";
import { expedition } from "./expedition";
import { begin, runOf } from "./run";

const { SHOP, FUNTAIN, REVIVE, TAVERN, TREASURE, PORTAL, MOB, ELITE, BOSS, START } = stageKinds;
const { EC_NOT_ALL_DONE, EC_CHOOSE_REPEAT, EC_CHOOSE_ERR_POS, EC_ITEM, EC_NO_HERO_RELIVE } = emExpeditionRet;
const { EC_FORMATION, EC_FIGHTING, EC_ERR_LEVEL, EC_ERR_TAR, EC_MAX, EC_MAXLEVEL } = emExpeditionRet;
const families = [101, 104, 201, 203, 304, 405, 502, 604];

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, parties, expedition);
let who: Neighbour;
let count = 0;

beforeEach(() => {
  who = server.join(`远征${count++}`);
  change(() => {
    // The level has to be there before 2.118 is asked below, since a difficulty is refused to
    // players under its least level.
    who.player.wallet.set(WealthType.LEVEL, 100);
    // The card id is made of the family and a last part of 05: family 101 gives 10105.
    for (const family of families) who.player.heroes.add(family * 100 + 5, { lev: 100, insqua: 5 });
  });
  who.ask("2.118", { nModel: 1 });
  who.hear();
});

const change = (action: () => void): void => server.world.change(action);
/**
 * The run is looked up at each call instead of being kept, because the player changes with every
 * test and a new expedition may bring another run.
 */
const run = () => runOf(who.player);
const heroes = () => who.player.heroes.all;

/** Asks, and gives the code of a refusal or all answers by their ids. */
function ask<Id extends keyof netData.Requests & string>(id: Id | `${number}.${number}`, body: object = {}) {
  // Reading first throws away what was sent earlier, so that only answers to this request are
  // returned. When an id comes twice the later answer wins. The keys keep the order of arrival,
  // which one test relies on.
  who.hear();
  who.ask(id as Id, body as never);
  return Object.fromEntries(who.hear()) as { [Answer in keyof netData.Answers]: netData.Answers[Answer] };
}
/**
 * Gives undefined when the request wasn't refused.
 */
const refusal = (id: `${number}.${number}`, body?: object): number | undefined => ask(id, body)["2.6"]?.code;

/** Puts the player on the first level of a floor with these kinds of stages, where nobody was met before. */
const lay = (...levels: number[][]): void =>
  change(() => Object.assign(run(), { levels, way: [0], begun: undefined, seed: run().seed + 1 }));
/**
 * The way has one entry for each level that is done, so its length plus one is the next level.
 * After lay it is [0], and the first move goes to level 2.
 */
const go = (index: number, parm = 0) => ask("2.30", { subId: run().way.length + 1, pos: index, parm });

function lineUp(...indexes: number[]) {
  // The order of the arguments decides the places: lineUp(1, 2, 3) puts heroes 1, 2 and 3 on
  // places 0, 1 and 2.
  const setinfos = indexes.map((index, cardpos) => ({
    playeronlyid: who.player.id,
    cardonlyid: heroes()[index].cardonlyid,
    cardpos,
  }));
  return ask("7.4", { formationtype: 1, setinfos });
}
const strengthen = (lev: number): void =>
  change(() => {
    for (const hero of heroes()) hero.lev = lev;
  });

test("every stage of a floor leads on, and every one can be reached", () => {
  for (let seed = 1; seed <= 40; seed++)
    change(() => {
      // The loop's number doesn't reach the map; it only counts rounds and picks the difficulty,
      // 2, 3, 1 and so on.
      const { levels } = begin(who.player, 1 + (seed % 3), 1000);
      for (const [at, stages] of levels.entries()) {
        const next = levels[at + 1];
        // The last level leads nowhere, so there is nothing to compare.
        if (!next) continue;
        const isLinked = (index: number, other: number) =>
          leadsTo({ index, count: stages.length }, { index: other, count: next.length });
        // Links are checked in both directions: no stage may be a dead end, and none may be out of
        // reach.
        expect(stages.every((_, index) => next.some((_, other) => isLinked(index, other)))).toBe(true);
        expect(next.every((_, other) => stages.some((_, index) => isLinked(index, other)))).toBe(true);
      }
      expect([levels[0], levels.at(-2)]).toEqual([[START], [BOSS]]);
    });
});

test("a battle goes on where the last one ended, for both sides", () => {
  // somebody who heals would hide what the foe has lost
  setChance(() => 0.5);
  lay([START], [MOB], [MOB]);
  // Nobody is lined up yet, so no fight can begin.
  expect(go(0)["2.6"]?.code).toBe(EC_FORMATION);
  // A single weak hero against a run of threefold power is meant to lose for certain.
  strengthen(20);
  change(() => {
    run().power *= 3;
  });
  lineUp(0);
  expect(go(0)["7.11"]).toBeDefined();
  // The first move has opened a fight, and no other can begin until 7.12 has ended it.
  expect(go(0)["2.6"]?.code).toBe(EC_FIGHTING);
  expect(ask("7.12", { fighttype: 7 })["7.13"]).toMatchObject({ win: false });
  const { "2.33": list, "7.5": team, "2.29": state } = ask("2.34");
  expect(list.myHeros).toMatchObject([{ hpnow: 0, hireOnlyId: 0 }]);
  // The fallen hero has left the line-up, and the player still stands on level 1.
  expect([team.cardinfos, state.nSubID]).toEqual([[], 1]);
  expect(lineUp(0)["2.6"]?.code).toBe(pbSetFullDataFormationRet.DEAD);

  // with others he is worn down
  strengthen(100);
  // Adds up the remaining life of all units of the foe on the first stage of level 2.
  const lifeOfFoe = () => ask("2.36", { subId: 2, pos: 0 })["2.36"].infos.reduce((sum, { nowHP }) => sum + nowHP, 0);
  const before = lifeOfFoe();
  // Hero 0 is left out because he is dead and would be refused.
  lineUp(1, 2, 3);
  go(0);
  // given up: what his heroes have lost is lost, but nobody has won
  expect(ask("7.12", { fighttype: 7, Giveup: 1 })["7.13"]).toMatchObject({ win: false });
  // A way of length 1 shows that the level wasn't passed. The foe's life may be unchanged, as a
  // fight that is given up need not have cost him anything.
  expect([run().way.length, lifeOfFoe() <= before]).toEqual([1, true]);
});

test("a victory brings its reward and a choice of rare items, which strengthen the next fights", () => {
  strengthen(250);
  lay([START], [ELITE, MOB], [MOB, MOB], [BOSS], [PORTAL]);
  lineUp(0, 1, 2, 3, 4, 5);
  go(0);
  const { items } = ask("7.12", { fighttype: 7 })["7.13"];
  expect(items.length).toBe(6);
  // The stage is won but its rare item isn't chosen yet. Until then the same stage counts as
  // unfinished, and its neighbour can't be taken any more.
  expect(refusal("2.30", { subId: 2, pos: 0 })).toBe(EC_NOT_ALL_DONE);
  expect(refusal("2.30", { subId: 2, pos: 1 })).toBe(EC_CHOOSE_REPEAT);
  const all = ask("2.34");
  const { waitGetItems, subId, pos } = all["2.40"];
  // The set shows that the three offers differ. The last key shows that the choice is sent after
  // everything else.
  expect([new Set(waitGetItems).size, subId, pos, Object.keys(all).at(-1)]).toEqual([3, 2, 0, "2.40"]);
  // Layers count from 0 and levels from 1, so Layers[1] is level 2. Its state goes from 1 to 2
  // once an item is taken.
  expect(all["2.29"].Layers[1].info[0]).toMatchObject({ nType: ELITE, nState: 1 });

  // Opens a fight and gives the full life of the player's hero on place 0. The caller has to end
  // that fight before the next one.
  const attack = () => go(0)["7.11"].carobjs.find(({ cardpos, isplayerteam }) => isplayerteam && !cardpos)!.maxhp;
  const taken = ask("2.39", { pos: 1 });
  expect(taken["2.40"]).toMatchObject({ allItems: [waitGetItems[1]], waitGetItems: [] });
  expect(taken["2.29"].Layers[1].info).toMatchObject([{ nType: ELITE, nState: 2 }, { nType: stageKinds.ABANDONED }]);
  change(() => {
    // The item just taken is removed again, so that the first measurement is made without any.
    run().rareItems = [];
  });
  const plain = attack();
  ask("7.12", { fighttype: 7, Giveup: 1 });
  change(() => {
    // 22% more life for everybody
    run().rareItems = [13];
    // The fight that was given up may have cost life, so everybody is made whole before the second
    // measurement.
    run().lives = {};
  });
  // The bound lies below the expected 1.22 to leave some room.
  expect(attack() / plain).toBeGreaterThan(1.1);
});

test("fountains, shrines and the herb heal whom they are for", () => {
  const [tired, fallen] = heroes().map(({ cardonlyid }) => cardonlyid);
  const wound = () =>
    change(() => {
      // Life is kept as a share of the full amount, and 0 means fallen.
      run().lives = { [tired]: 0.3, [fallen]: 0 };
    });
  lay([START], [FUNTAIN], [REVIVE]);
  wound();
  go(0);
  // The fountain adds half a life to the living, 0.3 + 0.5 = 0.8, and passes over the fallen.
  expect(run().lives).toEqual({ [tired]: 0.8, [fallen]: 0 });
  go(0);
  // The shrine does the reverse: the fallen hero rises with 0.5, and the tired one gains nothing.
  expect(run().lives).toEqual({ [tired]: 0.8, [fallen]: 0.5 });
  // Without anybody fallen the request is refused for that reason, even though the herb is missing
  // too.
  expect(refusal("2.54")).toBe(EC_NO_HERO_RELIVE);
  wound();
  expect(refusal("2.54")).toBe(EC_ITEM);
  change(() => who.player.bag.add(702003, 1));
  ask("2.54");
  // The herb gives the fallen hero his full life, leaves the tired one at 0.3 and is used up.
  expect([run().lives, who.player.bag.count(702003)]).toEqual([{ [tired]: 0.3, [fallen]: 1 }, 0]);

  // no herb is spent on somebody who has left
  wound();
  change(() => who.player.heroes.remove([heroes()[1]]));
  expect(refusal("2.54")).toBe(EC_NO_HERO_RELIVE);
});

test("a shop sells once the player is there, and ends with the last purchase", () => {
  lay([START], [SHOP], [MOB]);
  // The shop is on the next level, and nothing is sold before the player has entered it.
  expect(refusal("2.35", { goodsID: 1 })).toBe(EC_ERR_LEVEL);
  // Entering doesn't complete the level, so the number stays at 1 until the shop is done with.
  expect(go(0)["2.29"].nSubID).toBe(1);
  const { goods } = ask("2.32", { subID: 2, pos: 0 })["2.32"];
  expect(goods.length).toBe(6);
  expect(refusal("2.35", { goodsID: 1 })).toBe(EC_ITEM);
  change(() => {
    for (const wealth of [10, WealthType.GOLD, WealthType.YB]) who.player.wallet.add(wealth, 1e6);
  });
  // The first of the goods is left over, so that its purchase below is the one that closes the
  // shop.
  for (const { i64Id } of goods.slice(1)) ask("2.35", { goodsID: i64Id });
  expect(refusal("2.35", { goodsID: 2 })).toBe(EC_CHOOSE_REPEAT);
  const last = ask("2.35", { goodsID: 1 });
  expect([last["2.32"].goods.every(({ bBuy }) => bBuy), last["2.29"].nSubID]).toEqual([true, 2]);
});

test("taverns always have somebody, who fights along from then on", () => {
  lay([START], [TAVERN], [MOB]);
  const { infos } = ask("2.41", { subId: 2, pos: 0 })["2.41"];
  expect(infos.length).toBe(3);
  // The third value names the guest to hire, and 77 is none of them.
  expect(go(0, 77)["2.6"]?.code).toBe(EC_ERR_TAR);
  const hired = infos[1].info!;
  const { "2.33": list } = go(0, hired.cardonlyid);
  expect(list.hireHrros).toMatchObject([{ hero: { cardid: hired.cardid }, hireOnlyId: 1 }]);
  // Hired heroes are lined up under their hire number, here 1, in place of a player's id.
  const setinfos = [{ playeronlyid: 1, cardonlyid: hired.cardonlyid, cardpos: 4 }];
  const told = ask("7.4", { formationtype: 1, setinfos })["7.5"];
  expect(told.cardinfos).toMatchObject([{ playeronlyid: 1, curhp: 10_000, cardpos: 4 }]);
  expect(go(0)["7.11"].carobjs[0]).toMatchObject({ cardid: hired.cardid, cardpos: 4 });
  ask("7.12", { fighttype: 7 });
  expect(run().hired[0].life).toBeLessThanOrEqual(1);
});

test("other players are met whose strength fits, as they were then", () => {
  const rival = server.join("对手");
  change(() => {
    const { heroes: own } = rival.player;
    const team = families.slice(0, 6).map(family => own.add(family * 100 + 5, { lev: 100, insqua: 5 }));
    lineUpsOf(rival.player)[ADVENTURE].heroes = team.map(({ cardonlyid: id }, pos) => ({ id, pos }));
    // The scores are told only after the line-up stands, so that they belong to these six heroes.
    tellScores(rival.player);
  });
  lay([START], [MOB, MOB], [MOB]);
  change(() => {
    run().power *= 2.7;
  });
  // The rival may stand on either stage, so both are looked at, and they must not show the same
  // foe twice.
  const names = [0, 1].map(pos => ask("2.36", { subId: 2, pos })["2.36"].szName);
  expect(names).toContain("s1.对手");
  expect(new Set(names).size).toBe(2);
  const pos = names.indexOf("s1.对手");
  // The rival loses all his heroes after he was met. The stage must still show the six from
  // before, and none of them as a robot.
  change(() => rival.player.heroes.remove(rival.player.heroes.all));
  expect(ask("2.36", { subId: 2, pos })["2.36"].infos).toMatchObject(
    families.slice(0, 6).map(() => ({ robot: false })),
  );
});

test("what can't be done is refused", () => {
  lay([START], [TREASURE, TREASURE], [TREASURE, SHOP, TREASURE], [MOB, MOB], [BOSS], [PORTAL]);
  // All of these are asked one after another on the same run, which works because a refusal
  // changes nothing.
  const refused: [id: `${number}.${number}`, body: object, code: number][] = [
    ["2.118", { nModel: 1 }, EC_CHOOSE_REPEAT],
    ["2.118", { nModel: 4 }, EC_ERR_LEVEL],
    ["2.30", { subId: 1, pos: 0 }, EC_CHOOSE_REPEAT],
    ["2.30", { subId: 3, pos: 0 }, EC_CHOOSE_ERR_POS],
    ["2.30", { subId: 2, pos: 5 }, EC_ERR_LEVEL],
    ["2.31", {}, EC_MAXLEVEL],
    ["2.36", { subId: 4, pos: 0 }, EC_ERR_TAR],
    ["2.39", { pos: 0 }, EC_ERR_LEVEL],
    ["2.32", { subID: 2, pos: 0 }, EC_ERR_LEVEL],
    ["2.41", { subId: 2, pos: 0 }, EC_ERR_LEVEL],
  ];
  expect(refused.map(([id, body]) => refusal(id, body))).toEqual(refused.map(([, , code]) => code));
  go(0);
  // from the left of two, the right one of three is too far
  expect(refusal("2.30", { subId: 3, pos: 2 })).toBe(EC_CHOOSE_ERR_POS);
  // Five of the six levels are done, so the portal is next and leads to the first level of floor
  // 2.
  change(() => Object.assign(run(), { way: [0, 0, 0, 0, 0] }));
  expect(ask("2.31")["2.29"]).toMatchObject({ nIndex: 2, nSubID: 1 });
  // On the third floor with every level done there is no further floor, which has a code of its
  // own.
  change(() => Object.assign(run(), { floor: 3, levels: [[START], [TREASURE]], way: [0, 0] }));
  expect(refusal("2.31")).toBe(EC_MAX);
});

test("an expedition ends after two midnights, and begins anew with another map", () => {
  const { seed, ends } = run();
  expect(ends - seconds()).toBeGreaterThan(86_400);
  pass(day);
  // The first midnight leaves the expedition as it is; only the second one ends it.
  expect(run().seed).toBe(seed);
  pass(day);
  expect(ask("2.34")["2.29"]).toMatchObject({ nModel: 0, Layers: [] });
  ask("2.118", { nModel: 2 });
  expect([run().difficulty, run().seed === seed, run().levels.flat().some(isFoe)]).toEqual([2, false, true]);
});

test("a victory is paid for when the expedition has ended during the fight", () => {
  strengthen(250);
  lay([START], [MOB], [MOB]);
  lineUp(1, 2, 3);
  go(0);
  change(() => {
    // The end is moved far into the past while the fight is still open.
    run().ends = 1;
  });
  const { win, items } = ask("7.12", { fighttype: 7 })["7.13"];
  // The reward is paid all the same, while the run that is read afterwards has difficulty 0, which
  // means that none is going on.
  expect([win, items.length > 0, run().difficulty]).toEqual([true, true, 0]);
});
