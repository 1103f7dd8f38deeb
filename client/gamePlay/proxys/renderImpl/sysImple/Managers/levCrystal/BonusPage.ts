/*
 * Draws the bonus tab: the level, the star total with its percentage, the attributes and the price
 * of the next level. The caller passes all figures to render, which keeps none of them. The six
 * heroes are drawn apart from that by showHeroes, since they depend on the player's cards and not
 * on the bonus.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { Pair } from "#client/game/resource/format/lists";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { SysRef } from "#sys/SysRef";
import type { yuanlishuijingzhuUI } from "#ui/yuanlishuijingzhuUI";
import type { BonusAttr } from "./runtime/LCBuffAttrCell";
import { StandingHero } from "./StandingHero";
import { showCoins, showItems } from "./showCost";

const places = [1, 2, 3, 4, 5, 6] as const;
const [PLAIN, GOOD] = ["#87655e", "#3b9063"];
const SIZE = 26;
const WHOLE = 10_000;

interface Bonus {
  level: number;
  stars: number;
  /** By how much they raise it, in ten-thousandths. */
  rate: number;
  /**
   * The table's row for the present level; missing while the level has none, as before the first
   * upgrade.
   */
  row?: RowIn<"mydb_yingxiongtisheng_tbl">;
  /**
   * The row one level up. That it is missing is how the page recognises the highest level.
   */
  next?: RowIn<"mydb_yingxiongtisheng_tbl">;
  isOpen: boolean;
}

/** The crystal's bonus for all heroes, and those whose stars raise it. */
export class BonusPage {
  private readonly _figures: readonly StandingHero[];

  constructor(private readonly _ui: yuanlishuijingzhuUI) {
    this._figures = places.map(place => new StandingHero(_ui[`boxStar${place}`]));
  }

  render(bonus: Bonus): void {
    const { level, stars, rate, row, next, isOpen } = bonus;
    const { btnBuff, btnStuff, labBuffLev, labBuffStarRate } = this._ui;
    btnBuff.gray = !isOpen;
    btnStuff.visible = isOpen;
    labBuffLev.text = level;
    // The rate is cut to whole percents: 1250 ten-thousandths read as 12%.
    labBuffStarRate.html =
      RTTool.cStr("水晶英雄历史最高总星级为", PLAIN, SIZE) +
      RTTool.cStr(String(stars), GOOD, SIZE) +
      RTTool.cStr("，属性加成", PLAIN, SIZE) +
      RTTool.cStr(`${Math.floor(rate / 100)}%`, GOOD, SIZE);
    this.showAttributes(bonus);
    // At the highest level the price of the present row stays on show, and the flag passed below
    // tells that there is no next one. Without either row the price is left untouched.
    const shown = next ?? row;
    if (!shown) return;
    const { imgBuffStuff, labBuffStuff, imgBuffGold, labBuffGold } = this._ui;
    showItems(imgBuffStuff, labBuffStuff, shown.reqItem, next !== undefined);
    showCoins(imgBuffGold, labBuffGold, shown.reqRes, next !== undefined);
  }

  private showAttributes({ level, rate, row, next }: Bonus): void {
    const { listCurBuffAttr, listNextBuffAttr, listBuffAttr, imgBuffAttrArrow, imgBuffLevArrow } = this._ui;
    const { labCurBuffLev, labNextBuffLev, labMaxBuffLev } = this._ui;
    // The comparison of two levels and the single list exclude each other: one of them is visible
    // at a time.
    const isHighest = next === undefined;
    for (const part of [listCurBuffAttr, listNextBuffAttr, imgBuffAttrArrow, imgBuffLevArrow])
      part.visible = !isHighest;
    listBuffAttr.visible = isHighest;
    labCurBuffLev.text = isHighest ? "" : level;
    labNextBuffLev.text = next?.id ?? "";
    labMaxBuffLev.text = isHighest ? `${level}(已满级)` : "";
    const current = withBonus(row?.attr ?? [], rate);
    // The preview uses today's rate, so the two lists differ by the level alone.
    const following = withBonus(next?.attr ?? [], rate);
    // without a bonus yet, there are the same attributes with nothing in them
    listCurBuffAttr.array = current.length ? current : following.map(({ type }) => ({ type, value: 0, bonus: 0 }));
    listNextBuffAttr.array = following;
    listBuffAttr.array = current;
  }

  /** The six with the most stars. */
  showHeroes(): void {
    // Sorting works in place, so a copy is sorted to keep the order of the array that Cards hands
    // out.
    const heroes = [...(SysRef.cardBagManager?.Cards ?? [])].sort((a, b) => b.Star - a.Star);
    for (const [index, place] of places.entries()) {
      const hero = heroes[index];
      // With fewer than six heroes the remaining places are cleared: no stars and no figure.
      this._ui[`listStar${place}`].Star = hero?.Star ?? 0;
      this._figures[index].show(hero?.ModelScene);
    }
  }
}

/** Screens show whole numbers; heroes have the fractions, too. */
const withBonus = (attributes: readonly Pair[], rate: number): BonusAttr[] =>
  attributes.map(({ type, value }) => {
    // With value 333 and rate 1250 the product is 41.625, so the bonus is 42 and the value shown
    // 375.
    const bonus = Math.round((value * rate) / WHOLE);
    return { type, value: value + bonus, bonus };
  });
