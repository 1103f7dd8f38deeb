import type { Hero } from "#server/feature";
import { kept } from "#server/features/endless/run";
import type { Gamer } from "./Gamer";
import { floorOf } from "./habits/battles";

const round = (value: number, step: number): number => Math.round(value / step) * step;

/** What a player has who comes to a stage of the adventure, as `mydb_server_pace` tells it. */
export function stageRow(gamer: Gamer, stage: number, battle: number, hours: number): Record<string, string | number> {
  const { player, power, team } = gamer;
  // one in the middle stands for all
  const worthOf = (hero: Hero): number => player.heroes.formOf(hero).star * 1000 + hero.lev;
  const hero = team.toSorted((one, other) => worthOf(one) - worthOf(other))[Math.floor(team.length / 2)];
  return {
    关卡: stage,
    副本编号: battle,
    小时: round(hours, 0.01).toFixed(2),
    角色等级: player.level,
    战力: round(power, 100),
    英雄数量: team.length,
    英雄等级: hero.lev,
    英雄星级: player.heroes.formOf(hero).star,
    装备: hero.worn?.map(({ dwBaseID }) => dwBaseID).join("|") || 0,
    试炼塔楼层: floorOf(gamer),
    无尽试炼关卡: kept.of(player).top,
  };
}
