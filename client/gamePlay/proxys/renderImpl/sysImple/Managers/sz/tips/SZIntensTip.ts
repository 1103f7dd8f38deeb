/*
 * Shows a piece's level as ten stars, with what the next level brings, costs and risks, and sends
 * the request to try for it. Each drawing starts from _info, whose two levels the levels getter
 * reads. When redraw brings the piece after a try, the levels kept in _shown are compared with the
 * new ones, and the difference decides which effects play over the stars and the item. While they
 * play, a shade covers the tip.
 */
import { world } from "#client/game/acg/logic/world";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Pair } from "#client/game/resource/format/lists";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { create } from "#engine/create";
import type { Picture } from "#engine/Picture";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import { shenzhuang4UI } from "#ui/shenzhuang4UI";
import { ownIdOf } from "../../card/equip/wearer";
import type { ItemInfo } from "../../item/ItemInfo";
import { partsOf } from "../../Others/ListCell";
import { single } from "../../Others/single";
import { CoinType } from "../../shop/CoinType";
import { TipsBase } from "../../tips/TipsBase";
import { type DivineItem, levelRow, nameOf } from "../piece";

const RULES = 1170;
const ROW = 32;
const GAP = 20;
const CELL = 120;
const STARS = 10;
const effects = { won: "1163", lost: "1164", record: "1162" };
/** The shade ends above the shadow of the frame. */
const shade = { alpha: 0.8, ms: 700, below: 8 };

/** The stars of the first ten levels, and of those after them. */
const bands = [
  { lit: "img_szqh1.png", reached: "img_szqh3.png", empty: "img_szqh0.png" },
  { lit: "img_szqh2.png", reached: "img_szqh4.png", empty: "img_szqh1.png" },
];

/**
 * The two are kept apart because a failed try lowers now, while stars up to highest are still
 * drawn as reached.
 */
interface Levels {
  now: number;
  highest: number;
}

/** A piece gains a level, or fails to and loses one. */
export class SZIntensTip extends TipsBase<shenzhuang4UI, DivineItem> {
  protected override readonly rules = RULES;
  /** The levels that were shown before; nothing when the tip has just opened. */
  private _shown?: Levels;

  static readonly getMe = single(() => create(SZIntensTip, shenzhuang4UI));

  /**
   * Draws costs and counts anew but leaves _shown alone, so no effect plays.
   */
  protected override recount(): void {
    this.renderInfo();
  }

  /**
   * Ten empty entries are enough, because onRenderLev works from the index of a cell and the
   * levels of _info, not from the entry.
   */
  override initPanel(): void {
    const { listLev } = this._ui;
    listLev.renderHandler = (cell, index) => this.onRenderLev(cell, index);
    listLev.array = Array.from({ length: STARS }, () => ({}));
  }

  /**
   * From here on redraw has levels to compare with; without them it draws the piece and plays
   * nothing.
   */
  override afterOpen(): void {
    super.afterOpen();
    this._shown = this.levels;
  }

  /**
   * The tip may close while the shade is still up, so it is hidden here, and the box is unticked
   * for the next opening.
   */
  override afterClose(): void {
    this._shown = undefined;
    this._ui.imgMask.visible = false;
    this._ui.checkItem1.selected = false;
  }

  private get levels(): Levels {
    const { swlev: now = 0, swhislev: highest = 0 } = this._info;
    return { now, highest };
  }

  /** Another level was tried. */
  redraw(piece: DivineItem): void {
    // Must be read before _shown is overwritten below. The effects come after renderInfo, so they
    // play over stars that already show the new level.
    const before = this._shown;
    this._info = piece;
    this._shown = this.levels;
    this.renderInfo();
    if (before) this.playChange(before, this._shown);
  }

  // ---- the piece

  override renderInfo(): void {
    const { boxItem, labHisLev, listLev, labFull, listCost, labCost, btnIntens, boxNewItem } = this._ui;
    // Without a row for the next level the piece is at its top: labFull then takes the place of
    // the cost and the button.
    const next = levelRow(this._info.dwBaseId, this.levels.now + 1);
    boxItem.dataSource = { ...this._info };
    labHisLev.text = nameOf(this._info);
    labFull.visible = !next;
    listCost.visible = labCost.visible = btnIntens.visible = next !== undefined;
    // Hidden first, since renderCost runs only when there is a next level and shows it again only
    // for a charm.
    boxNewItem.visible = false;
    // With now 5 and highest 7, level 6 brings nothing new and only present values are listed;
    // with both at 7, level 8 is shown beside them.
    this.showAttributes(next && next.lev > this.levels.highest ? next.attr : undefined);
    if (next) this.renderCost();
    this.showChance(next !== undefined);
    listLev.refresh();
    this.resizePanel();
  }

  /** A level that it has had before brings nothing new. */
  private showAttributes(next?: readonly Pair[]): void {
    const { boxTop, listAttrs } = this._ui;
    const now = this._info.szTpl?.attr ?? [];
    // An attribute that the piece lacks so far counts as 0, so the next level shows it growing
    // from there.
    const valueNow = (type: number): number => now.find(attr => attr.type === type)?.value ?? 0;
    listAttrs.array = next
      ? next.map(({ type, value }) => ({ type, value: valueNow(type), nextValue: value }))
      : [...now];
    // The last row has no gap after it: three rows with a spaceY of 4 give 3 * 36 - 4 = 104.
    listAttrs.height = listAttrs.array.length * (ROW + listAttrs.spaceY) - listAttrs.spaceY;
    const plate = boxTop.getChildByName("plate")!;
    // Keeps the margin below the list equal to the one above: a list that starts 10 below the top
    // of the plate makes the plate 20 higher than itself.
    plate.height = listAttrs.height + 2 * (listAttrs.y - plate.y);
    boxTop.height = listAttrs.y + listAttrs.height + GAP;
  }

  private showChance(hasNext: boolean): void {
    const { boxDesc, htmlEff } = this._ui;
    const chance = this._info.szTpl?.oppoDesc ?? "0";
    // The text "0", which also stands in for a missing template, means that there is no chance to
    // tell.
    boxDesc.visible = hasNext && chance !== "0";
    if (boxDesc.visible) htmlEff.html = StrTools.formatHTML(chance);
  }

  private renderCost(): void {
    const { listCost, boxNewItem, labDef, boxItem1 } = this._ui;
    const { costItem = [], costCoin = [] } = this._info.szTpl ?? {};
    // count is what the player owns and needCnt what the try takes; currencies are shown through
    // the item that stands for them.
    const entry = (dwBaseId: number, count: number, needCnt: number) => ({
      ...QueryTools.readItemTemplate<ItemInfo>({ dwBaseId, dwCount: 1 }),
      count,
      needCnt,
    });
    listCost.array = [
      ...costItem.map(({ type, value }) => entry(type, world.data.bag.getItemCountByBaseId(type), value)),
      ...costCoin.map(({ type, value }) => entry(CoinType.getCoinItem(type), CoinType.getCoinNum(type), value)),
    ];
    listCost.width = listCost.array.length * (CELL + listCost.spaceX) - listCost.spaceX;
    // The charm comes from the row of the present level, not of the next, and only the first entry
    // is used.
    const [charm] = levelRow(this._info.dwBaseId, this.levels.now)?.intenDef ?? [];
    boxNewItem.visible = charm !== undefined;
    if (!charm) return;
    boxItem1.dataSource = { itemID: charm.type, cost: charm.value };
    labDef.text = `使用${QueryTools.findTpl(charm.type, "mydb_item_base_tbl_utf8")?.name}`;
  }

  // ---- stars

  private onRenderLev(cell: Container, index: number): void {
    const { now, highest } = this.levels;
    // Level 13 counts as 3 in the second band, level 10 as 0, and level 20 as 10, which keeps all
    // its stars lit.
    const inBand = (level: number): number => (level >= STARS ? level - STARS : level);
    const { lit, reached, empty } = bands[now >= STARS ? 1 : 0];
    // what was reached beyond this band fills it
    const top = now < STARS && highest >= STARS ? STARS : inBand(highest);
    // With now 12 and highest 14, stars 0 and 1 are lit, 2 and 3 reached, and the rest empty.
    const file = index < inBand(now) ? lit : index < top ? reached : empty;
    partsOf<{ star: Picture }>(cell).star.skin = getFullResUrl("uiACBase", file);
  }

  private playChange(before: Levels, after: Levels): void {
    const { listLev, boxItem } = this._ui;
    const isWon = after.now > before.now;
    for (const index of changedStars(before.now, after.now))
      this.playOver(listLev.cells[index], isWon ? effects.won : effects.lost);
    const isRecord = after.highest > before.highest;
    if (isRecord) this.playOver(boxItem, effects.record);
    if (isRecord || before.now !== after.now) this.darken();
  }

  /** Plays an effect above the shade, in the middle of something below it. */
  private playOver(target: Container, effect: string): void {
    const { boxMask } = this._ui;
    // The target and boxMask have different parents, so the point goes through global coordinates.
    const middle = target.localToGlobal({ x: target.width / 2, y: target.height / 2 });
    const { x, y } = boxMask.globalToLocal(middle);
    const place = boxMask.addChild(new Box()).pos(x, y);
    const played = ResGetTools.playSkEffect(place, effect, "texiao", false);
    // The box lives only as long as its effect; if none could be played it goes at once, so
    // boxMask does not fill up.
    if (played) played.once("removed", place, () => place.destroy());
    else place.destroy();
  }

  /** Until it is light again, the tip takes no clicks. */
  private darken(): void {
    const { imgMask } = this._ui;
    imgMask.height = this._ui.height - shade.below;
    imgMask.visible = true;
    imgMask.alpha = 0;
    const hide = () => {
      imgMask.visible = false;
    };
    // Starts only when the shade is fully dark, so the tip is covered for 700 + 700 ms in all.
    const brighten = () => void Tween.to(imgMask, { alpha: 0 }, shade.ms, { done: hide });
    Tween.to(imgMask, { alpha: shade.alpha }, shade.ms, { done: brighten });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnIntens, checkItem1 } = this._ui;
    if (target === btnIntens) SysRef.szManager.reqIntens(ownIdOf(this._info), checkItem1.selected);
  }
}

/** The stars that light up or go out. */
function changedStars(before: number, after: number): number[] {
  // Only the star of the new level lights up: 9 to 10 gives star 9, and 10 to 11 gives star 0 of
  // the next band.
  if (after > before) return [(after - 1) % STARS];
  // A fall from 8 to 5 gives stars 5, 6 and 7. From 12 to 9 the range would run from 9 to 1, and
  // the length is held at 0, so no star plays.
  const first = after >= STARS ? after - STARS : after;
  const last = (before - 1) % STARS;
  return after < before ? Array.from({ length: Math.max(last - first + 1, 0) }, (_, index) => first + index) : [];
}
