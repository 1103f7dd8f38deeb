// Writes the players whom the server makes up for its contests, and the monsters of which their line-ups are made. These are
// heroes in all but name, as strong as those of players, so that fights are even between equal combat powers.
//
//   npm run pace -- robots
import { join } from "node:path";
import { attributePower, foldAttributes } from "#client/gamePlay/rules/combatPower";
import { Dice } from "#server/battle/dice";
import { EVENNESS, ExpectedTeams } from "#server/battle/expected";
import { strengthened, type Unit } from "#server/battle/teams";
import { pointsFor } from "#server/features/kingsRoad/roads";
import { root } from "#server/settings";
import { HeroBook } from "#server/world/HeroBook";
import { Tables } from "#server/world/tables";
import { changeColumn, writeTable } from "./tables";

const tables = new Tables(join(root, "build/server/tables"));
const teams = ExpectedTeams.of(tables);
const book = HeroBook.of(tables);
const dice = new Dice(19);
const stages = tables.get("mydb_server_pace").rows;

/** What players have who have come so far. Behind the last stage each day is a step. */
const progressAt = (step: number) =>
  teams.progressAt(stages[Math.min(step, stages.length) - 1].number("小时") + 24 * Math.max(step - stages.length, 0));

/** A list in an order that chance has made. */
const shuffle = <Value>(values: readonly Value[]): Value[] =>
  values
    .map(value => ({ value, chance: dice.next() }))
    .sort((one, other) => one.chance - other.chance)
    .map(({ value }) => value);

const joined = (pairs: readonly (readonly number[])[]): string => pairs.map(pair => pair.join("_")).join("|");

// ---- monsters

const firstMonster = 1_019_001;
const rungs = 16;
const [firstStep, lastStep] = [8, 139];
const jobs = [0, 1, 2, 3];
const heroesOfJob = 3;
/** Frames of portraits: the plain one, and those that the best of the arena and of the tower win. */
const frames = [0, 1, 2];

/** One of them, and the family of the hero whom he resembles. */
interface Monster extends Unit {
  family: number;
  power: number;
}

/** From one rung to the next, combat power grows by the same part. */
const powerOfRung = (rung: number): number =>
  progressAt(firstStep).power * (progressAt(lastStep).power / progressAt(firstStep).power) ** (rung / (rungs - 1));

/** Twelve heroes, three of each job, as strong as those of players with such a combat power. */
function makeRung(rung: number): Monster[] {
  const found = new Map<number, Unit>();
  const isWanted = ({ job }: Unit) => [...found.values()].filter(unit => unit.job === job).length < heroesOfJob;
  for (let seed = rung; found.size < jobs.length * heroesOfJob; seed += rungs)
    for (const unit of teams.make(powerOfRung(rung), seed).units)
      if (isWanted(unit)) found.set(book.form(unit.cardid)!.sign, unit);
  return [...found]
    .sort(([, one], [, other]) => one.job - other.job)
    .map(([family, hero]) => ({
      ...strengthened(hero, EVENNESS),
      family,
      power: attributePower(foldAttributes(hero.attrs)),
    }));
}

const ladder = Array.from({ length: rungs }, (_, rung) => makeRung(rung));
const all = ladder.flat();
const idOf = (monster: Monster): number => firstMonster + all.indexOf(monster);

function monsterRow(monster: Monster): Record<string, string | number> {
  const form = book.form(monster.cardid)!;
  const rung = ladder.findIndex(monsters => monsters.includes(monster));
  const skills = monster.skills.map(({ id, level }) => [id, level]);
  return {
    怪物ID: idOf(monster),
    怪物名称: form.name,
    怪物头像: form.icon,
    战斗模型: form.sceneModel,
    展示模型: form.uiModel,
    语音资源: 0,
    定位: 0,
    等级: monster.lev,
    头像品质: form.quality,
    头像框id: frames[Math.floor((rung * frames.length) / rungs)],
    阵营: form.camp,
    职业: form.job,
    怪物技能: joined(skills),
    怪物属性: joined(monster.attrs.map(({ type, value }) => [type, Math.round(value)])),
    展示符文: 0,
    展示装备: 0,
    展示战力: monster.power,
    星级: form.star,
    展示技能: joined(skills.map(skill => [...skill, 0])),
    统计所受伤害: 0,
    是否可以被击倒: form.canBeatDown,
    展示绝学: 0,
    展示运势: 0,
    技能底图资源: form.skillPort,
    BUFID: 0,
  };
}

// ---- robots

/** The positions of a line-up, from tanks to supporters. */
const places = [1, 0, 2, 4, 3, 5];

/** One of each job and two more, of the two rungs between which this combat power lies; fewer where they are too strong. */
function lineUp(power: number): Monster[] {
  const rung = Math.min(
    Math.max(
      ladder.findIndex((_, next) => powerOfRung(next + 1) >= power),
      0,
    ),
    rungs - 2,
  );
  const part = (power - powerOfRung(rung)) / (powerOfRung(rung + 1) - powerOfRung(rung));
  const stronger = Math.round(part * places.length);
  const chosen: Monster[] = [];
  for (const job of [...jobs, ...shuffle(jobs).slice(2)]) {
    const isFree = (one: Monster) => one.job === job && chosen.every(({ family }) => family !== one.family);
    const list = ladder[chosen.length < stronger ? rung + 1 : rung];
    chosen.push(shuffle(list.filter(isFree))[0]);
  }
  const count = Math.min(Math.max(Math.round((places.length * power) / powerOfRung(0)), 1), places.length);
  return chosen.slice(0, count).sort((one, other) => one.job - other.job);
}

const words = (text: string): readonly string[] => text.split(" ");
const manners = [
  ...words("听雪 折柳 煮酒 半山 江南 塞北 白马 青衫 孤舟 夜行 醉卧 提灯 晚钟 空山 寒塘 长亭 古渡 渔火"),
  ...words("霜天 竹杖 斜阳 枕流 漱石 踏莎 采菱 扫叶 补天 摘星 追风 观棋 卧云 采药 卖酒 望潮 守夜 打更"),
];
/** What men and women are called by their callings, and in the houses from which they come. */
const callings = [words("客 人 翁 郎 生 剑客 书生 道士 镖师 刀客 樵夫"), words("娘 仙 姑娘 琴师 医女")];
const houses = words("张 王 李 赵 刘 陈 杨 黄 周 吴 徐 孙 马 朱 胡 郭");
const nicknames = [words("二牛 大锤 铁柱 阿福 老六 半仙"), words("三娘 小花 翠花 阿秀")];

const names = shuffle(
  [0, 1].flatMap(sex => [
    ...manners.flatMap(first => callings[sex].map(last => ({ sex, name: first + last }))),
    ...houses.flatMap(first => nicknames[sex].map(last => ({ sex, name: first + last }))),
  ]),
);

/** The heroes of a line-up with their positions. */
const joinPlaces = (heroes: readonly Monster[], order = heroes): string =>
  joined(order.map(monster => [idOf(monster), places[heroes.indexOf(monster)]]));

/** Somebody as strong as players who have come so far. */
function makeRobot(step: number) {
  const { power, level } = progressAt(Math.round(step));
  const heroes = lineUp(power);
  const { name, sex } = names.pop()!;
  // his first hero is what he looks like
  const [face, ...others] = shuffle(heroes);
  return {
    name,
    sex,
    level,
    face: face.cardid,
    look: book.form(face.cardid)!.sceneModel,
    cards: joinPlaces(heroes, [face, ...others]),
    power: heroes.reduce((sum, monster) => sum + monster.power, 0),
  };
}

const between = (from: number, to: number, part: number): number => from + (to - from) * part;
/** Robots of a table, the weakest first: so many of them stand on the way to each of these steps. */
const makeRobots = (from: number, ...ways: readonly (readonly [count: number, to: number])[]) =>
  ways.flatMap(([count, to], index) => {
    const begin = ways[index - 1]?.[1] ?? from;
    return Array.from({ length: count }, (_, at) => makeRobot(between(begin, to, (at + 1) / count)));
  });

/** Whoever is new in the arena soon beats the first half; the last thirty are for those who have played for weeks. */
const arena = makeRobots(8, [90, 33], [60, 62], [30, 99]).map(({ name, sex, level, power, cards, look }, index) => ({
  排名: 900_001 + index,
  头像id: look,
  名字_su8: name,
  性别: sex,
  等级: level,
  战力: power,
  阵容: cards,
  翅膀外观: 0,
  光环外观: 0,
}));

/** Robots of all servers; the strongest stand first. */
const crossServer = makeRobots(35, [192, 82], [64, lastStep])
  .reverse()
  .map(({ name, sex, level, power, cards, look }, index) => ({
    排名: index + 1,
    机器人id: 901_001 + index,
    名字: name,
    性别: sex,
    等级: level,
    战力: power,
    翅膀外观: 0,
    光环类型: 0,
    阵容: cards,
    头像: look,
    形象: look,
    阵法类型: 1 + (index % 5),
    阵法等级: Math.min(Math.floor(level / 5), 20),
  }));

const mostPoints = 3000;
const mates = makeRobots(33, [60, 101]).map(({ name, level, power, cards, look }, index, { length }) => ({
  机器人id: 902_001 + index,
  名字_su8: name,
  等级: level,
  头像id: look,
  形象id: look,
  积分: Math.round((mostPoints * ((index + 1) / length) ** 2) / 10) * 10,
  阵容: cards,
  阵容战力: power,
}));

/** Of three teams, the second and the third have these parts of the power of the best, and stand anywhere. */
const shares = [1, 1 / 5, 1 / 8];
const servers = 9;

/** Three are seen together, so that those who stand near each other look different. */
const seen: string[] = [];
const apart = 8;

/** Robots with three teams each, the weakest first. */
const threeTeams = makeRobots(33, [46, 57], [54, lastStep]).map(({ name, level, power, look: face }, index) => {
  const lineUps = shuffle(shares).map(share => lineUp(power * share));
  const looks = [face, ...lineUps.flat().map(({ cardid }) => book.form(cardid)!.sceneModel)];
  const look = looks.find(one => !seen.slice(-apart).includes(one)) ?? face;
  seen.push(look);
  const powers = lineUps.map(heroes => heroes.reduce((sum, monster) => sum + monster.power, 0));
  const columns = (heading: string, values: readonly (string | number)[]) =>
    Object.fromEntries(values.map((value, team) => [heading.replace("N", String(team + 1)), value]));
  return {
    机器人id: -1 - index,
    名字_su8: `s${2 + (index % (servers - 1))}.${name}`,
    等级: level,
    头像id: look,
    形象id: look,
    ...columns("阵容N战力", powers),
    总战力: powers.reduce((sum, one) => sum + one, 0),
    积分: 1000 + 15 * index,
    ...columns(
      "阵容N",
      lineUps.map(heroes => joinPlaces(heroes)),
    ),
    类型名称: "机器人",
  };
});

/** Robots of other servers too, six for each tier. */
const kingsRoad = makeRobots(40, [96, 95]).map(({ name, level, power, cards, face }, index) => {
  // players can look like a hero of five stars
  const look = face - (face % 100) + 5;
  return {
    机器人ID: -903_001 - index,
    名字: `s${2 + (index % (servers - 1))}.${name}`,
    等级: level,
    头像ID: look,
    形象ID: look,
    积分: pointsFor(power),
    阵容1: cards,
    阵容1战力: power,
  };
});

writeTable("robots/mydb_monster_tbl", all.map(monsterRow));
writeTable("robots/mydb_racebot_tbl_utf8", arena);
writeTable("robots/mydb_tiantijiqiren_tbl_utf8", crossServer);
writeTable("robots/mydb_zuduijiqiren_tbl_utf8", mates);
writeTable("robots/mydb_kflt_jiqiren_tbl_utf8", threeTeams);
writeTable("robots/mydb_duanweijiqiren_tbl_utf8", kingsRoad);

// the same monsters guard the territories, and wait on the dice board
const powers = new Map(all.map(monster => [idOf(monster), monster.power]));
const guardsOf = (insid: number): number =>
  tables
    .get("mydb_insgenmon_tbl")
    .find(insid)!
    .pairs("刷怪")
    .reduce((sum, { type }) => sum + powers.get(type)!, 0);
for (const [table, battle, power] of [
  ["mydb_SeizeTerritory_tbl", "副本编号", "怪物战力"],
  ["mydb_qimiaorobot_tbl", "副本id", "战力"],
]) {
  const battles = tables.get(table).rows.map(row => row.number(battle));
  changeColumn(table, battle, power, new Map(battles.map(insid => [insid, Math.round(guardsOf(insid))])));
}
