import { stageKinds, stageStates } from "#client/gamePlay/rules/expedition";
import { stSyncHeroList } from "#messages/codes";
import { type Player, seconds } from "#server/feature";
import { showCompanion } from "../parties";
import { foeAt, forgetFoes, isInSight } from "./foes";
import { party } from "./party";
import { endOf, kindAt, levelOf, type Run, rowOf, runOf } from "./run";
import { goodsAt } from "./stops";

/** Shows the client everything. An offer of rare items opens at once, so it comes last, when the player is on the map. */
export function tellAll(player: Player): void {
  tellRun(player);
  tellHeroes(player);
  tellRareItems(player);
}

/** How far the player has come, and the floor around him. */
export function tellRun(player: Player): void {
  const run = runOf(player);
  forgetFoes(player, run);
  player.send("2.29", {
    nIndex: run.floor,
    nSubID: levelOf(run),
    nSecVal: endOf(run) - seconds(),
    nID: rowOf(player, run, levelOf(run))?.number("关卡id"),
    Layers: run.levels.map((kinds, at) => ({ info: kinds.map((_, index) => showStage(player, run, at + 1, index)) })),
    nModel: run.difficulty,
  });
}

function showStage(
  player: Player,
  run: Run,
  level: number,
  index: number,
): netData.Body<netData.stExpeditionCustomData> {
  const nType = kindAt(run, level, index);
  const chosen = run.way[level - 1];
  if (chosen === index) return { nType, nState: stageStates.FINISHED };
  if (chosen !== undefined) return { nType: stageKinds.ABANDONED };
  if (level === levelOf(run) + 1 && run.begun?.index === index) return { nType, nState: stageStates.BEGUN };
  return { nType, nParm: isInSight(run, level, index) ? foeAt(player, run, level, index).power : 0 };
}

/** What is left of those who have fought, who was hired, and who goes with the player. */
export function tellHeroes(player: Player): void {
  const { lives, hired } = runOf(player);
  const used = player.heroes.all.filter(({ cardonlyid }) => lives[cardonlyid] !== undefined);
  player.send("2.33", {
    funcType: stSyncHeroList.ET_EP,
    myHeros: used.map(hero => showCompanion(player, { hero, owner: player.id, life: lives[hero.cardonlyid] })),
    hireHrros: hired.map(companion => showCompanion(player, companion)),
  });
  party.tell(player);
}

export function tellRareItems(player: Player): void {
  const run = runOf(player);
  const { offer = [], index } = run.begun ?? {};
  player.send("2.40", { allItems: run.rareItems, waitGetItems: offer, subId: levelOf(run) + 1, pos: index });
}

/** What lies in a shop, and what of that the player has bought. */
export function tellGoods(player: Player, level: number, index: number, bought: readonly number[]): void {
  const goods = goodsAt(player, runOf(player), level, index).map((row, place) => ({
    nIndex: row.number("索引ID"),
    i64Id: place + 1,
    bBuy: bought.includes(place + 1),
  }));
  player.send("2.32", { goods, subID: level, pos: index });
}
