/*
 * Plays the relic features through requests, as a client would, and compares the answers with what
 * the player then has. Before each test a new player joins the one shared world with level 60,
 * gold and a fixed stock of four items. Tests bring him to where they need him with unlock or by
 * writing to the record, then ask and read the message that answers. The last test sends nothing
 * and checks the tables against each other.
 */
import { beforeEach, expect, test } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { RELICS } from "#client/gamePlay/rules/relics";
import {
  pbGodWeaponFusionRet as Fusion,
  pbQueryGradeGodWeaponLevRet as Level,
  pbQueryGodWeaponRebornRet as Reborn,
  emGodWeaponFeatureRet as Skin,
  pbQueryActGodWeaponRet as Task,
  pbQueryGradeGodWeaponLev as Way,
} from "#messages/codes";
import { type Player, WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { claim } from "../achievements";
import { endless } from "../endless/endless";
import { party as endlessParty } from "../endless/run";
import { sideOf } from "../heroes/sides";
import { parties } from "../parties";
import { kept, relicUnit, tasksOf } from "./relicBook";
import { relics } from "./relics";
import { relicSkins } from "./skins";

startScreens();
const server = joinWorld(...heroFeatures, parties, endless, relics, relicSkins);

const [crystal, page, whetstone, emblem, box, coat] = [702401, 702402, 702403, 702404, 702411, 702412];
const { day } = inSeconds;

let neighbour: Neighbour;
let player: Player;
let count = 0;

beforeEach(() => {
  neighbour = server.join(`炼器师${count++}`);
  ({ player } = neighbour);
  server.world.change(() => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.wallet.set(WealthType.GOLD, 50_000_000);
    stock();
  });
});

/** Exactly so much of everything that relics take. */
function stock(): void {
  for (const item of [crystal, page, whetstone, emblem]) {
    player.bag.take(item, player.bag.count(item));
    player.bag.add(item, 5000);
  }
}

type Answers = ReturnType<Neighbour["hear"]>;
function ask<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id>): Answers {
  // Empties what has come in so far, so that the second hear returns only what follows from this
  // request.
  neighbour.hear();
  neighbour.ask(id, body);
  return neighbour.hear();
}
const bodyOf = (answers: Answers, id: string) => answers.find(one => one[0] === id)?.[1] as Record<string, unknown>;
const codeOf = (answers: Answers) => bodyOf(answers, "2.6")?.code;
const grow = (gradetype: number, index = 1, parm1 = 0) => ask("3.52", { index, gradetype, parm1 });
const unlock = (last = 1): void =>
  server.world.change(() => {
    // Relics open in order, so all up to last must have their tasks claimed. Claims can bring
    // crystals, which is why the stock is set again afterwards.
    for (let index = 1; index <= last; index++) for (const task of tasksOf(player.world, index)) claim(player, task);
    stock();
  });
/**
 * Reckoned from the 5000 of stock; negative when items came in, so 5030 crystals give -30.
 */
const spent = (item: number): number => 5000 - player.bag.count(item);

test("tasks unlock the relics one after the other", () => {
  const code = (index: number, taskindex: number) => bodyOf(ask("3.50", { index, taskindex }), "3.51");
  // The refusals come from different checks: no relic 9, relic 1 not yet complete, no fifth task,
  // a task not achieved.
  expect(code(9, 0).thecode).toBe(Task.EC_NOINDEX);
  expect(code(2, 0).thecode).toBe(Task.EC_NOPRE);
  expect(code(1, 4).thecode).toBe(Task.EC_NOTASK);
  expect(code(1, 2).thecode).toBe(Task.EC_TASKFAIL);
  // Claimed tasks are bits, the first task being 2 ** 0 = 1.
  expect(code(1, 0)).toMatchObject({ thecode: Task.EC_SUCC, index: 1, task: 1 });
  expect(spent(crystal)).toBe(-30);
  expect(code(1, 0).thecode).toBe(Task.EC_ERRPARM);
  // One claimed task is not enough: a relic can't grow until all its tasks are claimed.
  expect(bodyOf(grow(Way.GradeType_Lev), "3.53").thecode).toBe(Level.EC_NOGW);

  unlock();
  expect(bodyOf(grow(Way.GradeType_Lev), "3.53").thecode).toBe(Level.EC_SUCC);
  expect(code(2, 0)).toMatchObject({ thecode: Task.EC_SUCC, task: 1 });
});

test("a relic grows in four ways, and a reset gives back all but the gold", () => {
  unlock();
  const gold = player.wallet.get(WealthType.GOLD);
  expect(bodyOf(grow(Way.GradeType_Lev), "3.53")).toMatchObject({ lev: 1, exp: 10 });
  // A step brings 10 experience, so level 1 takes two steps: 10, then 20, which becomes level 2
  // with 0 left.
  expect(bodyOf(grow(Way.GradeType_Lev), "3.53")).toMatchObject({ lev: 2, exp: 0 });
  expect(bodyOf(grow(Way.GradeType_SY), "3.58")).toMatchObject({ thecode: 0, sylev: 1 });
  // its level is too low for more
  expect(bodyOf(grow(Way.GradeType_SY), "3.58").thecode).not.toBe(0);
  expect(bodyOf(grow(Way.GradeType_Skill), "3.54").thecode).not.toBe(0);
  // Would never end if a step were refused, so stock and gold must last to level 10.
  while (kept.of(player).grown[1].lev < 10) grow(Way.GradeType_Lev);
  expect(bodyOf(grow(Way.GradeType_Skill), "3.54")).toMatchObject({ thecode: 0, skilllev: 2 });
  expect(bodyOf(grow(Way.GradeType_JL), "3.57")).toMatchObject({ thecode: 0, jllev: 1 });
  expect([crystal, page, whetstone, emblem].every(item => spent(item) > 0)).toBe(true);

  const back = bodyOf(grow(Way.GradeType_Reborn), "3.59");
  expect(back.gotitems).toHaveLength(4);
  expect([crystal, page, whetstone, emblem].map(spent)).toEqual([0, 0, 0, 0]);
  expect(player.wallet.get(WealthType.GOLD)).toBeLessThan(gold);
  expect(bodyOf(grow(Way.GradeType_Reborn), "3.59").thecode).toBe(Reborn.EC_NOREBORN);
});

test("what is missing stops a step and changes nothing", () => {
  unlock();
  server.world.change(() => player.bag.take(crystal, 5000));
  expect(bodyOf(grow(Way.GradeType_Lev), "3.53")).toMatchObject({ thecode: Level.EC_NOITEM, lev: 1, exp: 0 });
  server.world.change(() => {
    player.bag.add(crystal, 10);
    player.wallet.set(WealthType.GOLD, 0);
  });
  // Ten crystals are enough for a step, so now only the gold is missing; the crystals must still
  // be there afterwards.
  expect(bodyOf(grow(Way.GradeType_Lev), "3.53").thecode).toBe(Level.EC_NORES);
  expect(player.bag.count(crystal)).toBe(10);
  expect(bodyOf(grow(77), "3.53").thecode).toBe(Level.EC_ETC);
});

test("a high relic takes another one in, which then strikes with it", () => {
  unlock(2);
  const code = (other: number) => bodyOf(grow(Way.GradeType_Fusion, 1, other), "3.154").thecode;
  expect(code(2)).toBe(Fusion.EC_NOLEV);
  server.world.change(() => {
    // Puts relic 1 at a level high enough for fusion without the many steps; refining level 5
    // gives the 15 below.
    kept.of(player).grown[1] = { lev: 60, exp: 0, skilllev: 4, jllev: 5, sylev: 0, fusionindex: 0, spent: [] };
  });
  const alone = relicUnit(player, 1)!;
  expect(alone.skills).toEqual([{ id: 109_811, level: 4, refined: 15 }]);
  // The order counts: the first request for relic 2 fuses it, and the same one again is then
  // refused.
  expect([code(1), code(3), code(2), code(2)]).toEqual([
    Fusion.EC_SAME,
    Fusion.EC_NOTALL,
    Fusion.EC_SUCC,
    Fusion.EC_SAMEFUSION,
  ]);
  const joined = relicUnit(player, 1)!;
  // Relic 2 casts its skill for a fused relic here, from another column than the one it would use
  // on its own.
  expect(joined.skills.map(({ id }) => id)).toEqual([109_811, 109_822]);
  expect(joined.fused).toEqual({ index: 2, skin: undefined });
  // Relic 2 is still as at its beginning, level 1 and without a skin, and adds 300 of type 2.
  expect(joined.attrs.find(({ type }) => type === 2)!.value).toBe(
    alone.attrs.find(({ type }) => type === 2)!.value + 300,
  );
});

test("a line-up carries only what is unlocked", () => {
  const { cardonlyid } = server.world.change(() => player.heroes.add(10405));
  const save = (godweaponindex: number) =>
    codeOf(
      ask("7.2", {
        ftype: 0,
        cardids: [{ cardonlyid, belongtype: 0, postype: 1 }],
        godweaponindex,
        zhenfatype: 0,
        selectedbeautys: [],
      }),
    );
  expect(save(1)).toBe(9);
  expect(sideOf(player, 1).relic).toBeUndefined();
  unlock();
  expect(save(1)).toBe(0);
  expect(sideOf(player, 1).relic).toMatchObject({ cardid: 1, pos: -1, lev: 1 });
});

test("a party takes a relic along from fight to fight", () => {
  const { cardonlyid } = server.world.change(() => player.heroes.add(10405));
  // The relic travels in the same list as the heroes: cardonlyid holds its index and cardpos -1
  // marks it.
  const send = (relic: number) =>
    ask("7.4", {
      formationtype: 0,
      setinfos: [
        { playeronlyid: player.id, cardonlyid, cardpos: 0 },
        { playeronlyid: player.id, cardonlyid: relic, cardpos: -1 },
      ],
    });
  expect(codeOf(send(1))).toBe(3);
  unlock();
  const answers = send(1);
  expect(codeOf(answers)).toBe(0);
  expect(bodyOf(answers, "7.5").godweapons).toMatchObject([{ godweapon: { index: 1 }, isfusion: false }]);
  expect(endlessParty.sideOf(player, 9)).toMatchObject({ units: [{ pos: 0 }], relic: { cardid: 1 } });
});

test("a skin is worn by one relic, and ends at its second", () => {
  unlock(2);
  const wear = (nId: number, nGodWeaponId: number) => codeOf(ask("3.125", { nId, nGodWeaponId }));
  const activate = (nId: number, nTaskIndex = 0) => codeOf(ask("3.124", { nId, nTaskIndex }));
  expect([activate(99), activate(2), wear(2, 1)]).toEqual([Skin.EC_ID, Skin.EC_ITEM, Skin.EC_NO_FEATURE]);
  server.world.change(() => {
    player.bag.add(coat, 1);
    player.bag.add(box, 2);
  });
  expect([activate(1), activate(1), activate(2)]).toEqual([
    Skin.EC_ACTIVATE_SUCC,
    Skin.EC_ACTIVATED,
    Skin.EC_ACTIVATE_SUCC,
  ]);
  expect(player.bag.count(box)).toBe(1);
  // Relic 3 is locked. Skin 1 goes on relic 1, then skin 2 takes its place, so skin 1 is worn by
  // none.
  expect([wear(2, 3), wear(1, 1), wear(2, 1)]).toEqual([Skin.EC_NO_GW, Skin.EC_CHANGE_SUCC, Skin.EC_CHANGE_SUCC]);
  expect(relicUnit(player, 1)!.skin).toBe(2);
  expect(kept.of(player).skins[1].relic).toBe(0);
  // letPass takes milliseconds. The skin holds while its end lies after the present second, so one
  // second past seven days it is over.
  server.world.letPass((7 * day + 1) * 1000);
  expect(relicUnit(player, 1)!.skin).toBeUndefined();
  expect(activate(3, 1)).toBe(Skin.EC_TASK);
});

test("the rows are as the client reckons with them", () => {
  const { tables } = player.world;
  const rowsOf = (name: string, index: number) => tables.get(name).rows.filter(row => row.number("神器ID") === index);
  for (let index = 1; index <= RELICS; index++) {
    const row = tables.get("mydb_shenqi_tbl").find(index)!;
    for (const skill of [row.number("技能"), row.number("副神器技能")]) {
      const levels = tables.get("mydb_skillinfo_tbl").findAll(skill);
      expect(levels).toHaveLength(10);
      expect(new Set(levels.map(one => `${one.number("初始CD")} ${one.number("技能CD")}`)).size).toBe(1);
      for (const level of levels) {
        const told = [...level.text("技能效果概述").matchAll(/@(\d+)@/g)].map(([, number]) => Number(number));
        const strength = tables
          .get("mydb_server_skill")
          .findAll(skill)
          .find(one => one.number("技能等级") === level.number("技能等级"))!;
        // Exactly one number may be told, the largest of damage, healing and shield at the same
        // level.
        expect(told).toEqual([Math.max(...["伤害", "治疗", "护盾"].map(heading => strength.number(heading)))]);
      }
    }
    // Levels must run without gaps or duplicates in row order: 1, 2, 3 less the first 1 gives 0,
    // 1, 2, the places of the rows. The relic book looks rows up by exact level, so a gap would
    // leave it without one.
    for (const [name, heading, first] of [
      ["mydb_shenqishengji_tbl", "神器等级", 1],
      ["mydb_shenqijineng_tbl", "技能等级", 1],
      ["mydb_shenqijinglian_tbl", "精炼等级", 0],
      ["mydb_shenqishengyin_tbl", "圣印等级", 0],
    ] as const)
      expect(rowsOf(name, index).map(row => row.number(heading) - first)).toEqual([...rowsOf(name, index).keys()]);
  }
});
