import type { GridBase } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/grid/GridBase";
import type { IconGrid } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/grid/IconGrid";
import type { ItemInfo } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/item/ItemInfo";
import type { Container, Point } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import { ease } from "#engine/ease";
import { stage } from "#engine/Stage";
import { Tween } from "#engine/Tween";
import { ACGRender } from "../../ACGRender";
import { gamePlay } from "../../gamePlay";
import { centreOf, fly, placeOf } from "./flight";
import { GuideHand } from "./GuideHand";

const CELL = 106;
const SMALL_CELL = 52;
const FLIGHT = 1000;
/** Milliseconds between the appearing of two cells of a list. */
const CELL_PACE = 40;

/** What every screen does with icon cells, lists, guide pointers and button effects. */
export class UITools {
  private static readonly _guideHandDic = new WeakMap<Container, GuideHand>();
  /** Where centred lists stand when they are full. */
  private static readonly _listX = new WeakMap<List, number>();

  // ---- icon cells

  static addIcon(container: Container, cell: GridBase, _flag = false): void {
    container.addChild(cell);
  }

  /** Takes the icon cell out of a container and gives it back. */
  static removeIcon(container?: Container): GridBase | undefined {
    return UITools.cellIn(container)?.removeSelf();
  }

  private static cellIn(container?: Container): GridBase | undefined {
    const Cell = gamePlay("GridBase");
    return container?.children.find(child => child instanceof Cell);
  }

  /** Replaces the cell of a container by one for another item. */
  static addDelIcon(container: Container, _oldCell: GridBase | undefined, flag: boolean, item: ItemInfo): IconGrid {
    return UITools.replaceIcon(container, create(gamePlay("IconGrid"), item), flag);
  }

  private static replaceIcon(container: Container, cell: IconGrid, flag = false): IconGrid {
    UITools.removeIcon(container)?.destroy();
    UITools.addIcon(container, cell, flag);
    return cell;
  }

  /** Shows an item in a container, on the cell that is there when that shows the same kind of item. */
  static refreshIcon(
    container: Container,
    cell: IconGrid | undefined,
    item: ItemInfo,
    flag = false,
    circleBg = false,
  ): IconGrid {
    if (!cell || cell.info.dwBaseId !== item.dwBaseId)
      return UITools.replaceIcon(container, create(gamePlay("IconGrid"), item, CELL, CELL, { circleBg }), flag);
    cell.show(item);
    return cell;
  }

  /** The same for a container that knows its cell itself. */
  static showItem(container: Container, item: ItemInfo): IconGrid {
    return UITools.refreshIcon(container, UITools.getIconFromCtn(container), item);
  }

  static getIconGrid(itemId: number, count = 1, width = 0, height = 0): IconGrid {
    const size = width && height ? [width, height] : [];
    return gamePlay("IconGrid").getItemGrid(itemId, count, ...size);
  }

  /** Shows so many of an item in a container. */
  static fillIcon2Ctn(itemId: number, container: Container, count?: number, width?: number, height?: number): IconGrid {
    return UITools.replaceIcon(container, UITools.getIconGrid(itemId, count, width, height));
  }

  static fillIcon2CtnL(itemId: number, container: Container, count = 1): IconGrid {
    return UITools.fillIcon2Ctn(itemId, container, count, SMALL_CELL, SMALL_CELL);
  }

  static getIconFromCtn(container: Container): IconGrid | undefined {
    const Cell = gamePlay("IconGrid");
    return container.children.find(child => child instanceof Cell);
  }

  /** The id of the item that a container shows; 0 for none. */
  static getItemIdFromApe(container: Container): number {
    const cell = UITools.cellIn(container) as GridBase<Partial<ItemInfo>> | undefined;
    return cell?.info.dwBaseId ?? 0;
  }

  // ---- flights

  /** Lets the icon of an item fly over all screens; from their middle unless told otherwise. */
  static flyIconPos2Pos(itemId: number, from: Point | undefined, to: Point): void {
    const cell = UITools.getIconGrid(itemId);
    const middle = { x: (stage.width - cell.width) / 2, y: (stage.height - cell.height) / 2 };
    fly(cell, ACGRender.myAlert, from ?? middle, to, FLIGHT, { done: () => cell.destroy() });
  }

  static flyIconFromApes2Ape(containers: readonly Container[], target: Container): void {
    for (const container of containers) UITools.flyIconFromApe2Ape(container, target);
  }

  /** Lets the item that a container shows fly to another place. */
  static flyIconFromApe2Ape(container: Container, target: Container): void {
    const itemId = UITools.getItemIdFromApe(container);
    if (itemId) UITools.flyIconPos2Pos(itemId, container.localToGlobal({ x: 0, y: 0 }), placeOf(target));
  }

  /** Lets something fly from where it stands to a target: to its middle, or to the given point of it. */
  static flyDis2(thing: Container, target: Container, layer: Container, done?: () => void, point?: Point): void {
    const isPlace = point && (point.x !== -1 || point.y !== -1);
    const to = isPlace ? target.localToGlobal(point) : centreOf(target);
    fly(thing, layer, placeOf(thing), to, 600, { ease: ease.quadIn, done });
  }

  /** Moves something to another parent; on the screen it stays where it is. */
  static changeLayer(thing: Container, parent: Container): void {
    parent.adopt(thing);
  }

  // ---- lists

  /** Puts the cells of a list that isn't full into its middle. */
  static centerList(list: List, cellWidth: number): void {
    if (!list.hasWidth) {
      list.centerX = 0;
      return;
    }
    const x = UITools._listX.get(list) ?? list.x;
    UITools._listX.set(list, x);
    const length = list.array.length * (cellWidth + list.spaceX) - list.spaceX;
    list.x = x + Math.max(0, (list.width - length) / 2);
  }

  /** Shows a hint while a list can be scrolled on, and another one while it can be scrolled back. */
  static bindListScrollTip(list: Pick<List, "scrollBar">, onwards: Container, back?: Container): void {
    const { scrollBar } = list;
    const show = (): void => {
      onwards.visible = scrollBar.value < scrollBar.max - 1;
      if (back) back.visible = scrollBar.value > scrollBar.min + 1;
    };
    scrollBar.on("change", onwards, show);
    show();
  }

  /** Lets the cells of a list that was just filled appear one after the other. */
  static easeInListCell(list: List): void {
    list.cells.forEach((cell, index) => {
      // the list keeps a cell's place by its pivot, so it can grow from its middle
      if (!cell.anchorX) cell.pos(cell.x + cell.width / 2, cell.y + cell.height / 2);
      cell.anchorX = cell.anchorY = 0.5;
      cell.scale(0.7).alpha = 0;
      const options = { delay: index * CELL_PACE, ease: ease.backOut };
      Tween.to<Container>(cell, { scaleX: 1, scaleY: 1, alpha: 1 }, 250, options);
    });
  }

  // ---- attention

  /** Lets an effect play over a button, in the place of those before. */
  static playBtnEff(button: Container, effect: string | number, motion: string, loop: boolean): void {
    const SkEffect = gamePlay("SkEffect");
    if (!SkEffect) return;
    for (const child of [...button.children]) if (child instanceof SkEffect) child.destroy();
    const player = create(SkEffect);
    player.resID = effect;
    player.pos(Math.floor(button.width / 2), Math.floor(button.height / 2));
    player.changeMotion(motion, loop);
    button.addChild(player);
  }

  /** Points at something until `removeGuideHand`; at its middle, or at a point of it. */
  static addGuideHand(target: Container, layer?: Container, x = target.width / 2, y = target.height / 2): void {
    if (UITools._guideHandDic.has(target)) return;
    const hand = new GuideHand();
    const place = layer ? layer.fromOther(target, { x, y }) : { x, y };
    hand.pos(place.x, place.y);
    (layer ?? target).addChild(hand);
    UITools._guideHandDic.set(target, hand);
  }

  static removeGuideHand(target: Container): void {
    const hand = UITools._guideHandDic.get(target);
    UITools._guideHandDic.delete(target);
    hand?.removeSelf().dispose();
  }

  // ---- records

  /** A copy of a record that may be changed; rows of tables are shared by all who read them. */
  static deepClone<T>(record: T): T {
    return structuredClone(record);
  }
}
