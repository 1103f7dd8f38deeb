/*
 * Checks the answers of `CardTool` against small tables whose numbers can be added up by hand.
 * Server messages are played in through `answer`, so heroes and line-ups arrive in the managers
 * that `CardTool` reads. The tests share one world: heroes, bound bonuses and the login id are not
 * reset between them, only mocks are restored.
 */
import { afterEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { SysRef } from "#sys/SysRef";
import { startPlayer } from "#test/kit/player";
import { answer, liveIn, standIn, startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { SkillTpl } from "../../skill/SkillTpl";
import { CardCamp } from "../type/CardCamp";
import type { Card } from "./Card";
import "./CardBagManager";
import { CardTool } from "./CardTool";
import "../format/CardFormatManager";

const { FIRE, WATER, CHAOS } = CardCamp;
const potion = 702001;

TplBase.registerTpl("mydb_skillinfo_tbl", SkillTpl);
startScreens();
startPlayer();
// The potion is a cost of the rank, of star task 1 and of the skill, so a refund has to merge
// three sources into one entry.
giveTables(
  table(
    "mydb_cardobj_tbl",
    "英雄ID 英雄标识 阵营 星级 升星次数 职业 激活道具ID 基础属性",
    `105 1 ${FIRE} 5 0 0 7100 1_1000|2_100`,
    `113 1 ${FIRE} 13 0 0 7100 1_1000|2_100`,
    `205 2 ${WATER} 5 0 1 7200 2_300`,
    `610 6 ${CHAOS} 10 0 1 7600 2_300`,
  ),
  table("mydb_monster_tbl", "怪物ID 怪物名称 等级 星级 BUFID", "1000001 山魈 30 5 0", "1000002 山君 40 6 8"),
  table("mydb_yingxiongka_tbl", "道具id 星级 阵营", "551 5 -1", "552 5 1", "553 5 6", "561 6 -1"),
  table("mydb_yingxiongshengji_tbl", "英雄等级 升级所需阶数 消耗总计", "1 0 1_0", "60 3 1_500|8_900"),
  table("mydb_yingxiongjinjie_tbl", "英雄阶数 消耗阅历总计 消耗进阶丹总计", `3 1_50 ${potion}_7`),
  table("mydb_yingxiongshengxing_tbl", "英雄ID 挂接升星任务", "113 1|2"),
  table(
    "mydb_shengxingrenwu_tbl",
    "任务ID 道具目标1 道具目标2 英雄目标1 英雄目标2 英雄等级上限",
    `1 ${potion}_3 0 205_2 1_5_2 5`,
    "2 0 0 0 0 4",
  ),
  table("mydb_juexue_tbl", "索引 技能ID 技能等级 回退返还", `1 9 1 ${potion}_1`, `2 9 2 ${potion}_4`),
  table("mydb_ziyuanmeiju_tbl", "ID 对应物品", "1 701001", "8 701013"),
  table("mydb_skillinfo_tbl", "技能id 技能等级 额外战力", "9 1 10", "9 2 25"),
);

/**
 * Each hero made here has the id 57, so a later call takes the place of the earlier hero. Fields
 * of `record` override the default template 113.
 */
const own = (record: Partial<netData.stSingleCardInfo>): Card => {
  answer("3.45", { cards: [{ cardonlyid: 57, cardid: 113, ...record }] });
  return CardTool.getCard(57)!;
};

afterEach(() => vi.restoreAllMocks());

test("stars, realms and lights", () => {
  // Realm names start at 13 stars: 13 is index 0 of `STAR_STR` and 17 is index 4, the last.
  expect([CardTool.getStarStr(12), CardTool.getStarStr(13), CardTool.getStarStr(17)]).toEqual([
    "12星",
    "灵动境",
    "主宰境",
  ]);
  const light = (template: number): string => CardTool.getEff(CardTool.genCard(template));
  // Five stars are below 10 and give no light. Fire has index 1 among the camps, so 13 stars take
  // the second light of its pair: 1018 + 2 * 1 + 1 = 1021.
  expect([light(105), light(113), CardTool.getChaosEff(CardTool.genCard(610))]).toEqual(["", "1021", "1144"]);
  const rows = [105, 113, 1000001, 1000002].map(id => CardTool.genCard(id).Tpl);
  // At exactly 13 stars a hero needs a task other than 0, while a monster goes by its buff alone,
  // whatever its stars.
  expect(rows.map(row => CardTool.showEnergy(row, 1))).toEqual([false, true, false, true]);
  expect(CardTool.showEnergy(rows[1], 0)).toBe(false);
  // The monster's row has a level, so the 9 passed in is ignored; a hero's row has none, so it
  // counts.
  const monster = CardTool.genCard(1000001, 9);
  expect([monster.Level, monster.Insqua, CardTool.genCard(105, 9).Level]).toEqual([30, 5, 9]);
});

test("a hero who is used up gives back what was put into him", () => {
  const hero = own({ lev: 60, insqua: 3, task: 1, juexue: [{ skillid: 9, lev: 2, pos: 0 }] });
  // Task 1 took two heroes 205, returned as their item 7200, and two of camp 1 with 5 stars,
  // returned as star card 552. Resource 1 adds 500 for the level and 50 for the rank. The skill
  // returns the 4 of its level 2 row, without the 1 of level 1.
  expect(CardTool.getBackItems(hero).map(({ dwBaseId, dwCount }) => [dwBaseId, dwCount])).toEqual([
    [552, 2],
    [7200, 2],
    [701001, 550],
    [701013, 900],
    [potion, 7 + 3 + 4],
  ]);
  // The row of level 1 costs 0, and such a zero leaves no entry in the list.
  expect(CardTool.getBackItems(own({ cardid: 105, lev: 1 }))).toEqual([]);
  // Task 3 covers both star tasks, which open 5 + 4 = 9 levels.
  expect([CardTool.getCardTask(113, 3), CardTool.getStarTaskLev(own({ task: 3 }), { task: [1, 2] })]).toEqual([
    [1, 2],
    9,
  ]);
});

test("features add attributes and skills to heroes", () => {
  const hero = own({ juexue: [{ skillid: 9, lev: 2, pos: 0 }] });
  const before = hero.Cp;
  expect(before).toBe(100 + 200 + 25);
  const owner = { bonus: 7 };
  // A plain function is needed here, since it reads `this.bonus` from the owner passed as second
  // argument; an arrow would ignore that owner.
  CardTool.bindBounsAttrByID(function (this: typeof owner, id) {
    return id === 57 ? [{ type: 2, value: this.bonus }] : [];
  }, owner);
  CardTool.bindAttrByJob(job => (job === 0 ? [{ type: 2, value: 1 }] : []));
  CardTool.bindBonusCP(() => [{ dwBaseId: 9, dwLevel: 1 }]);
  // The attributes add 7 + 1 = 8 points of type 2, worth 2 each, hence 16. Skill 9 at level 1 adds
  // nothing to a hero who has it at level 2.
  expect(hero.Cp).toBe(before + 16);
  const give = () => [{ type: 2, value: 50 }];
  CardTool.bindBounsAttr(give);
  CardTool.bindBounsAttr(give);
  // The same function bound twice counts once: 300 + 50. The job bonus stays out, as hero 205 has
  // job 1.
  expect(CardTool.getInsAttr({ cardid: 205 })).toEqual([{ type: 2, value: 350 }]);
  expect(CardTool.getInsAttrByID(99)).toEqual([]);
});

test("star cards stand for heroes of their camp; for any camp all of them count once", () => {
  // The bag holds 1, 2 and 3 of the cards 551 to 553. Any camp gives 1 + 2 + 3 = 6, without card
  // 561 of 6 stars; fire gets 0, as the card of camp -1 doesn't stand in for it.
  vi.spyOn(world.data.bag, "getItemCountByBaseId").mockImplementation(id => id - 550);
  expect([CardTool.getCommonNum(5, WATER), CardTool.getCommonNum(5, FIRE), CardTool.getCommonNum(5)]).toEqual([
    2, 0, 6,
  ]);
});

test("heroes of others are known by their players, and the fallen stay away", () => {
  LoginInfo.loginOnlyID = 4;
  // The player's own id, 4 here, and 0 both leave the hero's id a plain number.
  expect([CardTool.getHireOnlyID(57, 9), CardTool.getHireOnlyID(57, 4), CardTool.getHireOnlyID(57, 0)]).toEqual([
    "9_57",
    57,
    57,
  ]);
  expect([CardTool.getSrcOnlyID("9_57"), CardTool.getSrcOnlyID(57)]).toEqual([57, 57]);
  own({});
  const entry = (cardonlyid: number, hireOnlyId: number, hpnow: number) => ({
    hero: { cardid: 205, cardlev: 20, cardonlyid },
    hpnow,
    hpMax: 9,
    hireOnlyId,
    hireScoreVal: 800,
  });
  const list = { myHeros: [entry(57, 0, 0), entry(3, 9, 5), entry(4, 9, 0)], hireHrros: [entry(8, 9, 0)] };
  // The deep copy is taken before the first call, so a change inside the nested hero records would
  // show up too.
  const kept = structuredClone(list);
  const candidates = () => CardTool.getHireArr(list).map(({ OnlyID, Level }) => [OnlyID, Level]);
  // Having no health left rules out entries of `myHeros` only: 57 and 4 drop out, while 8 from
  // `hireHrros` stays with 0.
  expect(candidates()).toEqual([
    ["9_3", 20],
    ["9_8", 20],
  ]);
  // asking again must not spoil the ids
  expect([candidates()[0][0], list]).toEqual(["9_3", kept]);
  const [hired] = CardTool.getHireArr({ myHeros: [], hireHrros: list.hireHrros }, false).slice(1);
  expect([hired.playerOnlyID, hired.Data.disInfo?.hireScoreVal, hired.Attrs.length]).toEqual([9, 800, 1]);
});

test("a reminder comes back the next day, not on the last hour of one that has 25", () => {
  // Clocks go back in Berlin on the day used below. Counting 24 hours from its midnight would end
  // it at 23:00, and the reminder saved at 23:59 would be back too early.
  liveIn("Europe/Berlin");
  const at = (hours: number, minutes: number) => {
    world.data.srvSysSec = new Date(2024, 9, 27, hours, minutes).getTime() / 1000;
  };
  vi.useFakeTimers();
  at(23, 59);
  expect(CardTool.getLocalTip("peach")).toBe(true);
  CardTool.saveLocalTip("peach", false);
  expect(CardTool.getLocalTip("peach")).toBe(false);
  // Hour 24 rolls over to midnight of the next day.
  at(24, 0);
  expect([CardTool.getLocalTip("peach"), CardTool.getLocalTip("peach")]).toEqual([true, true]);
  vi.useRealTimers();
});

test("who is busy can't be turned into another", () => {
  own({});
  expect([CardTool.canConvert(57), CardTool.canConvert(99)]).toEqual([true, false]);
  standIn({ fellowTransMan: { TransID: 57 } });
  expect(CardTool.canConvert(57)).toBe(false);
  // Takes the first reason away, so that the refusal below comes from the line-up alone.
  standIn({ fellowTransMan: undefined });
  answer("7.1", { teams: [{ infos: [{ cardonlyid: 57 }] }] });
  expect([CardTool.canConvert(57), CardTool.getNumByCard(113), SysRef.cardFormatManager.getFmtsByID(57)]).toEqual([
    false,
    0,
    [0],
  ]);
});

test("lists of items are added up without changing them", () => {
  const first = [{ dwBaseId: 5, dwCount: 1 }];
  // Items keep the order in which they first appear, and item 5 becomes 1 + 3 = 4.
  const both = CardTool.addItem(first, [
    { dwBaseId: 6, dwCount: 2 },
    { dwBaseId: 5, dwCount: 3 },
  ]);
  expect([both, first[0].dwCount]).toEqual([
    [
      { dwBaseId: 5, dwCount: 4 },
      { dwBaseId: 6, dwCount: 2 },
    ],
    1,
  ]);
});
