import { world } from "#client/game/acg/logic/world";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import { create } from "#engine/create";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { BagGrid } from "../grid/BagGrid";
import { EquipType } from "../item/EquipType";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemType } from "../item/ItemType";
import { ListCell, partsOf } from "../Others/ListCell";
import { SItemTips } from "../tips/SItemTips";
import { type Fragment, isReady } from "./HeroFragments";

interface Parts {
  imgCtn: Container;
  /** The red dot. */
  imgTipUse: Container;
  /** How many fragments there are of those that a hero takes. */
  imgProBG: Container;
  /** How far a treasure is enhanced. */
  intens: Label;
}

const TITLE = "称号";

/** Something in the bag. A click opens its tip with all that can be done with it. */
export class BagCell extends ListCell<ItemInfo, Parts> {
  /** Items that the player has looked at since the game began; titles among them don't call for attention again. */
  private static readonly _seen = new Set<number>();

  private _icon?: BagGrid;

  // ---- what calls for attention

  /** Whether the player can do something with an item of the bag. */
  static needTip(item: ItemInfo): boolean {
    const { redDot2Use, redDotLev, type } = item.baseInfo!;
    if (redDot2Use) return type !== ItemType.RANDOM_BOX && world.data.wealth.level >= redDotLev[0];
    return BagCell.canImprove(item) || BagCell.isNewTitle(item) || BagCell.checkComp(item.dwBaseId);
  }

  private static canImprove(item: ItemInfo): boolean {
    if (!ItemType.isEquip(item)) return false;
    const canAwake = item.equipInfo && SysRef.equipAwakeMan?.checkTipEquip(item.equipInfo);
    return Boolean(canAwake || SysRef.equipMarkManager?.checkTipEquip(item));
  }

  private static isNewTitle({ baseInfo, dwBaseId, i64Id }: ItemInfo): boolean {
    return baseInfo?.typeName === TITLE && !SysRef.titleManager?.hasTitle[dwBaseId] && !BagCell._seen.has(i64Id!);
  }

  /** Whether an item, with what else it takes, can be made into another one. */
  static checkComp(itemId: number): boolean {
    const recipe = QueryTools.getTplList("mydb_hecheng_tbl")?.find(({ reddotCost }) => reddotCost === String(itemId));
    if (!recipe || world.data.wealth.level < recipe.lev) return false;
    const sum = (numbers: number[]): number => numbers.reduce((total, number) => total + number, 0);
    const cost = readPairs(recipe.cost);
    return (
      sum(cost.map(({ type }) => world.data.bag.getItemCountByBaseId(type))) >= sum(cost.map(({ value }) => value))
    );
  }

  checkNeedTip(): void {
    const item = this.dataSource;
    if (item)
      this.parts.imgTipUse.visible = ItemType.isCardFragment(item) ? isReady(item as Fragment) : BagCell.needTip(item);
  }

  // ---- showing it

  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render(item: ItemInfo): void {
    const isFragment = ItemType.isCardFragment(item);
    // the bar says how many fragments there are
    this.showIcon(isFragment ? { ...item, dwCount: 0 } : item);
    this.parts.imgProBG.visible = isFragment;
    if (isFragment) this.showProgress(item as Fragment);
    const isTreasure = ItemType.isEquip(item) && item.equipInfo?.index === EquipType.JEWEL;
    this.parts.intens.text = isTreasure && item.param1 ? `+${item.param1}` : "";
    this.checkNeedTip();
  }

  private showIcon(item: ItemInfo): void {
    if (!this._icon) UITools.addIcon(this.parts.imgCtn, (this._icon = create(BagGrid, item)));
    else this._icon.show(item);
  }

  private showProgress({ dwCount, fragTpl: { reqNum } }: Fragment): void {
    const { proFragment, labProgress } = partsOf<{ proFragment: ProgressBar; labProgress: Label }>(this.parts.imgProBG);
    proFragment.value = dwCount / reqNum;
    labProgress.text = `${dwCount}/${reqNum}`;
  }

  // ---- clicks

  private clicked(): void {
    const item = this.dataSource!;
    SItemTips.showTips(item, true, false);
    Tween.to<Container>(this, { scaleX: 0.9, scaleY: 0.9 }, 100, { done: this.growBack, owner: this });
    if (item.i64Id !== undefined) BagCell._seen.add(item.i64Id);
    SysRef.bagManager.checkTipUse();
  }

  private growBack(): void {
    Tween.to<Container>(this, { scaleX: 1, scaleY: 1 }, 100, { ease: ease.bounceIn });
  }
}
