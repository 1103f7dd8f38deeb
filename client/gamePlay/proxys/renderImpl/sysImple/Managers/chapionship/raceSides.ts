import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { page } from "#engine/host/page";
import type { Partner } from "../arena/PartnerItem";

/** One side of a match, as its box shows it. */
export interface RaceSide {
  name: string;
  /** Combat power. */
  cp: number;
  zhenfatype: number;
  fightid: number;
  /** Its heroes as they stand there, row by row. */
  card: readonly Partner[];
  /** 0 the left one, 1 the right one. */
  side: number;
  /** The side that has won; 2 until then, and -1 for a match that isn't drawn yet. */
  win: number;
}

export const UNDECIDED = 2;
const NOT_DRAWN = -1;

/** The cells of both sides by the positions of heroes, so that the front rows face each other. */
const cells = [
  [3, 1, 5, 2, 0, 4],
  [2, 0, 4, 3, 1, 5],
];

/** Puts heroes into the cells of a side by their positions. */
export function faceEachOther(side: number, heroes: readonly (Partner | undefined)[]): Partner[] {
  const slots: Partner[] = cells[side].map(() => ({}));
  heroes.forEach((hero, position) => {
    if (hero) slots[cells[side][position]] = { ...hero, noClick: true };
  });
  return slots;
}

/** The monsters of a robot by their positions. */
export function monstersOf(lineUp: string): Partner[] {
  const team: Partner[] = [];
  for (const { type, value } of readPairs(lineUp)) team[value] = { tpl: QueryTools.getTpl(type, "mydb_monster_tbl") };
  return team;
}

export const tellMissingRobot = (id: number): void => page.alert(`未找到机器人数据id${id}`);

interface Camp {
  name: string;
  cards: readonly number[];
  robot: number;
  power: number;
  zhenfatype: number;
}

function showCamp({ name, cards, robot, power, zhenfatype }: Camp, side: number) {
  const row = robot ? QueryTools.findTpl(robot, "mydb_racebot_tbl_utf8") : undefined;
  if (robot && !row) tellMissingRobot(robot);
  const heroes = row
    ? monstersOf(row.card)
    : cards.map(id => (id ? { tpl: QueryTools.findTpl(id, "mydb_cardobj_tbl") } : undefined));
  return { name, side, zhenfatype, cp: row?.fightscore ?? power, card: faceEachOther(side, heroes) };
}

/** Both sides of a match of the championship. */
export function sidesOf(fight: netData.pbClFightSingle): [left: RaceSide, right: RaceSide] {
  const { fightid, winside: win } = fight;
  const attacker = {
    name: fight.attackername,
    cards: fight.attackercard,
    robot: fight.attackBotId,
    power: fight.attackerfightscore,
    zhenfatype: fight.attackerzhenfatype,
  };
  const enemy = {
    name: fight.enemyname,
    cards: fight.enemycard,
    robot: fight.enemyBotId,
    power: fight.enemyfightscore,
    zhenfatype: fight.enemyzhenfatype,
  };
  return [
    { ...showCamp(attacker, 0), fightid, win },
    { ...showCamp(enemy, 1), fightid, win },
  ];
}

/** Whether a match has been fought, so that it can be watched. */
export const isFought = (win: number | undefined): boolean =>
  win !== undefined && win !== UNDECIDED && win !== NOT_DRAWN;
