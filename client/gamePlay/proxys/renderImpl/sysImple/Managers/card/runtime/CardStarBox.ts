/*
 * Draws one cost of a growth step and turns a click on it into a choice. The entry in dataSource
 * drives both: render fills the cell from it, and click hands it to choose, which goes one of
 * three ways: by item, by named hero, or by camp and star. Each way first asks whether the player
 * holds something that fits, then opens the shared CardStarBag for the entry's index, or CardTips.
 * Nothing is counted here; curCount comes with the entry.
 */
import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { showBasePicture } from "../../grid/basePicture";
import { QualityType } from "../../item/QualityType";
import { ListCell } from "../../Others/ListCell";
import { CardTips } from "../../tips/CardTips";
import { CardStarBag } from "../CardStarBag";
import { CardTool } from "../cardBase/CardTool";
import { findStarCard } from "../cardBase/starCards";
import type { Cost, CostEntry } from "../costs/CostEntry";
import { heroesFor, unitsFor } from "../costs/candidates";
import type { IStarUp } from "../IStarUp";
import { CardCamp } from "../type/CardCamp";
import type { CardStarList } from "./CardStarList";

interface Parts {
  imgQua: Image;
  imgCamp: Image;
  imgIcon: IconApe;
  labName: Label;
  labCnt: Label;
  listStar: CardStarList;
  imgTip: Picture;
}

/** What a cost looks like. */
interface Look {
  frame: string;
  icon: string;
  name: string;
}

/** Heroes of fewer stars look the same while it doesn't matter who they are. */
const FEWEST = 3;

function lookOf({ hero, item, star }: Cost): Look {
  if (item) return { frame: QualityType.getGridBg(item.quality), icon: `${item.icon}.png`, name: item.name };
  if (hero) return { frame: QualityType.getHeadIcon(hero.quality), icon: hero.icon, name: hero.name };
  // Stars 1 and 2 borrow the look of 3, but the name keeps the real number: star 2 gets the frame
  // and icon of 3 and reads "2星英雄".
  const shown = Math.max(star, FEWEST);
  return { frame: QualityType.getStarColor(shown), icon: QualityType.getStarIcon(shown), name: `${star}星英雄` };
}

/**
 * One cost of a growth step: heroes or items, and how many of them are chosen. A click opens the picker; or, when there is
 * nothing to choose from, it tells where to get it.
 */
export class CardStarBox extends ListCell<CostEntry, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.click);
  }

  protected override render(cost: CostEntry): void {
    const { imgQua, imgIcon, imgCamp, labName, listStar, labCnt, imgTip } = this.parts;
    const { frame, icon, name } = lookOf(cost);
    showBasePicture(imgQua, frame);
    imgIcon.resID = icon;
    labName.text = name;
    showBasePicture(imgCamp, cost.item ? "" : CardCamp.getFlagRes(cost.camp));
    listStar.Star = cost.star;
    labCnt.text = `${cost.curCount}/${cost.count}`;
    imgTip.visible = cost.tip === true;
  }

  private click(): void {
    if (this.dataSource && !this.dataSource.noClick) this.choose(this.dataSource);
  }

  /** Who hears of what is chosen; the hero's screen when nobody else does. */
  protected get owner(): IStarUp | undefined {
    return undefined;
  }

  /**
   * The order decides: a list of items comes before a named hero, and only a cost with neither
   * hero nor item goes by camp and star. One with an item but no list does nothing on a click.
   */
  protected choose(cost: CostEntry): void {
    if (cost.items) this.chooseItems(cost, cost.items);
    else if (cost.hero) this.chooseNamed(cost, cost.hero.id, cost.hero.actID);
    else if (!cost.item) this.chooseOthers(cost);
  }

  private chooseItems({ index, onlyid, count, istask = false }: CostEntry, items: readonly number[]): void {
    // One piece of any listed item opens the picker, even when count asks for more. With none
    // held, the last id of the list is the one explained, so the list must not be empty.
    const isHeld = items.some(id => world.data.bag.getItemCountByBaseId(id));
    if (isHeld) CardStarBag.getMe().showItems(index, onlyid, items, istask, count, this.owner);
    else CardTips.getMe().openID(items.at(-1)!, "玺印背包");
  }

  private chooseNamed(cost: CostEntry, template: number, heroItem: number): void {
    if (CardTool.getCardsById(template, cost.onlyid).length) this.openPicker(cost, template);
    else if (heroItem) CardTips.getMe().openID(heroItem, "英雄背包");
  }

  private chooseOthers(cost: CostEntry): void {
    const { index, onlyid: exclude, count, camp, star } = cost;
    const slot = { index, id: 0, exclude, count, camp, star };
    // Heroes have to pass the picker's exitOthers for this index. Units aren't put to that test,
    // so a single unit opens the picker even when no hero passes.
    const isFree = ({ OnlyID }: { OnlyID: number }) => CardStarBag.getMe().exitOthers(index, false, OnlyID);
    const card = findStarCard(camp, star);
    if (heroesFor(slot).some(isFree) || unitsFor(slot).length) this.openPicker(cost);
    else if (card) CardTips.getMe().openID(card.id, "英雄背包", card.name);
  }

  /**
   * A template of 0 goes along when no particular hero is asked for, as from chooseOthers.
   */
  protected openPicker({ index, onlyid, count, camp, star, istask }: CostEntry, template = 0): void {
    CardStarBag.getMe().showMe(index, template, onlyid, count, camp, star, true, istask, this.owner);
  }
}
