/*
 * Draws the crystal's own tab from the state, slots and level rows that render receives. Before
 * the breach it shows six heroes who carry the crystal; after it, the price of the crystal's next
 * level takes their place. The slots and the price of another slot are drawn in both cases.
 */
import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow, RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import { SysRef } from "#sys/SysRef";
import type { yuanlishuijingzhuUI } from "#ui/yuanlishuijingzhuUI";
import { CardCamp } from "../card/type/CardCamp";
import { CardJob } from "../card/type/CardJob";
import { CoinIcon } from "../shop/CoinIcon";
import type { CrystalSlot } from "./LevCrystalManager";
import { StandingHero } from "./StandingHero";
import { showCoins, showItems } from "./showCost";

const places = [1, 2, 3, 4, 5, 6] as const;

/** The row of the crystal's level and that of the next, once it has levels of its own. */
interface LevelRows {
  row?: RowIn<"mydb_dengjitupo_tbl">;
  next?: RowIn<"mydb_dengjitupo_tbl">;
}

/** The crystal with those who carry it, and its slots. */
export class CrystalPage {
  private readonly _figures: readonly StandingHero[];

  constructor(
    private readonly _ui: yuanlishuijingzhuUI,
    private readonly _item: number,
  ) {
    this._figures = places.map(place => new StandingHero(_ui[`boxTopLev${place}`]));
    // The icon is set once, since the item that opens slots stays the same for the page's life;
    // only the number owned is drawn again.
    CoinIcon.of(_ui.imgSlotItem).itemID = _item;
  }

  render(state: netData.stSyncCrystalHeroData, slots: readonly CrystalSlot[], rows: LevelRows): void {
    const { labLev, listSlot, boxTopLev, btnBreakLev, boxUpgradeLev, labMaxLev } = this._ui;
    const { lev, breach, maxLev, heros, slotVal } = state;
    labLev.text = lev;
    // The list gets an array of its own, because slots is read-only here.
    listSlot.array = [...slots];
    boxTopLev.visible = !breach;
    // The button for the breach appears from the constant's level on and disappears once the
    // breach is done.
    btnBreakLev.visible = !breach && lev >= QueryTools.getConstant(constants.CRYSTAL_BREAK_LEVEL);
    // Upgrading is offered below the cap only: with maxLev 300 the box is gone at level 300.
    boxUpgradeLev.visible = breach && lev < maxLev;
    labMaxLev.text = breach ? `当前水晶等级上限为${maxLev}` : "";
    this.showSlotPrice(slotVal, slots.length);
    // The six heroes are skipped after the breach, as boxTopLev, hidden above, isn't needed then.
    if (breach) this.showPrice(rows);
    else for (const [index, place] of places.entries()) this.showHero(place, index, heros[index]);
  }

  private showSlotPrice(open: number, all: number): void {
    const { labSlotNum, btnAddSlot, labSlotItemNum } = this._ui;
    labSlotNum.text = `${open}/${all}`;
    // With 8 of 20 slots open the label reads 8/20 and the button shows; at 20/20 it is hidden.
    btnAddSlot.visible = open < all;
    labSlotItemNum.text = world.data.bag.getItemCountByBaseId(this._item);
  }

  private showPrice({ row, next }: LevelRows): void {
    const { imgLevTool, labLevToolNum, imgLevGold, labLevGoldNum } = this._ui;
    // At the last level there is no next row, so the present one fills the price, with the flag
    // false. If both are missing, the old content stays.
    const shown = next ?? row;
    if (!shown) return;
    showItems(imgLevTool, labLevToolNum, shown.reqItem, next !== undefined);
    showCoins(imgLevGold, labLevGoldNum, shown.reqRes, next !== undefined);
  }

  /**
   * A place without a hero is emptied instead of skipped: level 0, no stars, no icons and no
   * figure. Otherwise a former hero would remain there.
   */
  private showHero(place: (typeof places)[number], index: number, hero?: netData.stSingleCardInfo): void {
    const row = hero && QueryTools.getTpl(hero.cardid, "mydb_cardobj_tbl");
    this._ui[`labTopLev${place}`].text = hero?.lev ?? 0;
    this._ui[`listStar2${place}`].Star = row?.star ?? 0;
    this._ui[`imgTopLev${place}`].resID = row && CardCamp.getGridFlagRes(row.camp);
    this._ui[`imgTopJob${place}`].resID = row && CardJob.getIcon(row.job);
    this._figures[index].show(row && modelOf(row));
  }
}

/** A hero's figure in scenes, in the skin that he wears. */
const modelOf = (row: HeroRow): string => SysRef.cardFeatureTip?.getModelS(row) ?? row.sceneModel;
