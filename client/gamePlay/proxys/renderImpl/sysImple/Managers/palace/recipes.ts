import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { camps } from "#client/gamePlay/rules/camps";
import { Logger } from "#client/vudra/tools/log/Logger";
import { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import type { Cost } from "../card/costs/CostEntry";
import { findStarUp, type StarUp } from "../card/starUp/starUps";

/** What a star-up takes, the hero who rises first. */
interface Recipe extends StarUp {
  costs: readonly Cost[];
}

/** So strong the shrine shows whom the player can get. */
const SHOWN_LEVEL = 100;
/** Star-ups that the shrine offers. */
const SHRINE = 1;

/** Whom a recipe makes; nobody owns him yet. */
export class RecipeHero extends Card {
  constructor(readonly recipe: Recipe) {
    super({ cardid: recipe.row.newID, lev: SHOWN_LEVEL, insqua: CardTool.getQuaLev(SHOWN_LEVEL) });
  }

  /** The camp of the hero who rises. */
  get risingCamp(): number {
    return this.recipe.costs[0].camp;
  }
}

/** Whom the shrine can make of the player's heroes. */
export function readRecipes(): RecipeHero[] {
  const rows = CardTool.getTpls("mydb_yingxiongshengxing_tbl").filter(({ way }) => way === SHRINE);
  const heroes: RecipeHero[] = [];
  for (const { id } of rows) {
    const hero = QueryTools.findTpl(id, "mydb_cardobj_tbl");
    if (!hero) {
      Logger.getMe().error(`cardobj未读取到卡牌数据,卡牌id${id}`, readRecipes);
      break;
    }
    const starUp = findStarUp(id)!;
    const { camp, star } = hero;
    heroes.push(new RecipeHero({ ...starUp, costs: [{ hero, camp, star, count: 1 }, ...starUp.heroes] }));
  }
  return heroes;
}

const sum = (costs: readonly Cost[]): number => costs.reduce((total, { count }) => total + count, 0);

/** How much of what a recipe takes the player has, and how much that is. */
export interface Progress {
  covered: number;
  needed: number;
}

/**
 * Heroes in line-ups don't count where the recipe names the hero, but they do where any of a camp or a star will serve.
 * Nobody counts twice.
 */
export function progressOf({ recipe: { costs } }: RecipeHero): Progress {
  const covered: Cost[] = [];
  for (const cost of costs) {
    const taken = sum(covered.filter(other => isShared(cost, other)));
    const count = Math.min(cost.count, Math.max(0, countFor(cost) - taken));
    covered.push({ ...cost, count });
  }
  return { covered: sum(covered), needed: sum(costs) };
}

const countFor = ({ hero, camp, star }: Cost): number =>
  hero ? CardTool.getNumByCard(hero.id) : CardTool.getNumByCamp(star, camp) + CardTool.getCommonNum(star, camp);

/** Whether the heroes who pay for another cost are among those who could pay for this one. */
function isShared({ hero, camp, star }: Cost, other: Cost): boolean {
  if (hero) return other.hero === hero;
  return other.star === star && (camp === camps.ALL || other.camp === camp);
}

export const isReady = (hero: RecipeHero): boolean => {
  const { covered, needed } = progressOf(hero);
  return covered === needed;
};
