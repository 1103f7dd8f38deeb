import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ItemRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { CardCamp } from "../card/type/CardCamp";
import { EquipType } from "../item/EquipType";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { ItemType } from "../item/ItemType";
import { QualityType } from "../item/QualityType";
import { SItemTips } from "../tips/SItemTips";
import { basePicture, showBasePicture } from "./basePicture";
import { CellText, type TextPlace } from "./CellText";
import { CoolDown } from "./CoolDown";
import { GemBadge } from "./GemBadge";
import { GridBase } from "./GridBase";
import { LoopEffect } from "./LoopEffect";
import { MarkBadge } from "./MarkBadge";
import { StarRow, type StarStyle } from "./StarRow";

/** How a cell differs from the ordinary one. */
export interface IconLook {
  /** Shown in place of the item's own icon. */
  iconId?: string | number;
  /** No frame in the colour of the quality, and no effect of its own. */
  blockQBg?: boolean;
  blockQEff?: boolean;
  /** No count. */
  speCnt?: boolean;
  /** A round frame. */
  circleBg?: boolean;
  /** No gem in equipment, or only no plate under it. */
  noGem?: boolean;
  noGemBg?: boolean;
  /** False: neither the camp of awakened equipment nor the level of a fairy artifact. */
  showMark?: boolean;
}

/** A small picture that some items have. */
interface Sign {
  file: string;
  has(item: ItemInfo, row: ItemRow): unknown;
  place: Partial<Pick<Container, "left" | "right" | "top" | "bottom">>;
}

const upperLeft = { left: 0, top: 0 };
const upperRight = { right: 3, top: 7 };
const signs: Sign[] = [
  { file: "art_lock.png", has: item => ItemTool.bound(item), place: { left: 6, bottom: 6 } },
  { file: "tx_xian.png", has: item => ItemTool.canExpire(item), place: upperLeft },
  { file: "suipian.png", has: (_, row) => row.isPatch || row.isFashionPatch, place: upperRight },
  { file: "yinghun.png", has: (_, row) => row.isSpirit, place: upperRight },
];

const texts = {
  count: { right: 12, middle: height => height - 18 },
  heroLevel: { right: 12, middle: () => 23 },
  gemLevel: { right: 10, middle: () => 22, plate: "ui/baseUI/di_lv2.png" },
  cookerLevel: { right: 8, middle: height => height - 18, plate: "ui/baseUI/di_lv2.png" },
} satisfies Record<string, TextPlace>;

const heroStars: StarStyle = { width: 21, height: 21, space: -10, drop: 3, numbers: true, realms: true };
const equipStars: StarStyle = { width: 27, height: 26, space: -12, drop: 7 };
const stoneStars: StarStyle = { ...equipStars, numbers: true };

const NO_CAMP = -1;
/** Between a cell's edge and the field of its frame. */
const MARGIN = 6;

/**
 * The cell of an item as it stands everywhere: icon, frame, count, and whatever else there is to see of it. A click opens
 * the item's tip. What an item lacks is never made.
 */
export class IconGrid extends GridBase<ItemInfo> {
  private readonly _look: IconLook;
  private readonly _frame: Image;
  private readonly _fateEffect = new LoopEffect(this);
  private readonly _qualityEffect = new LoopEffect(this);
  private readonly _signs = new Map<Sign, Image>();
  private readonly _texts = new Map<TextPlace, CellText>();
  private _flag?: Image;
  private _stars?: StarRow;
  private _mark?: MarkBadge;
  private _gem?: GemBadge;
  private _coolDown?: CoolDown;

  constructor(info: ItemInfo, width = 106, height = 106, look: IconLook = {}) {
    super(info, width, height, look.iconId);
    this._look = { showMark: true, ...look };
    this._frame = this._staticRoot.addChild(basePicture("", width, height));
  }

  static getItemGrid(itemId: number, count = 1, width = 106, height = 106): IconGrid {
    return create(IconGrid, { dwBaseId: itemId, dwCount: count }, width, height);
  }

  /** A small one. */
  static getItemGridL(itemId: number, count = 1): IconGrid {
    return IconGrid.getItemGrid(itemId, count, 52, 52);
  }

  static getGridByItem(item: ItemInfo): IconGrid {
    return create(IconGrid, item);
  }

  static getGridLByItem(item: ItemInfo): IconGrid {
    return create(IconGrid, item, 52, 52);
  }

  protected override checkGetTpl(): void {
    if (!this._info.baseInfo && !this._info.templateInfo) QueryTools.readItemTemplate(this._info);
  }

  override infoUpdate(): void {
    const item = this._info;
    const row = (item.baseInfo ?? item.templateInfo)!;
    // once a record has taken the frame away it stays away
    this._look.blockQBg ||= item.blockQBg;
    this._look.blockQEff ||= item.blockQEff;
    this.showIcon(item);
    this.showSigns(item, row);
    this.showQuality(item, row);
    this.showCamp(item, row);
    this.showStars(item, row);
    this.showMark(item);
    this.showGem(item, row);
    this.updateCount();
    this.write(texts.heroLevel, item.cardInfo?.lev ?? "");
    this.write(texts.gemLevel, this.gemLevel(item, row));
    this.write(texts.cookerLevel, item.dwGrade ? `+${item.dwGrade}` : "");
    this.showCoolDown(item);
  }

  // ---- icon and frame

  private showIcon(item: ItemInfo): void {
    const effect = item.fateTpl?.eff ?? "";
    this._fateEffect.play(effect);
    if (StrTools.validResID(effect)) this._model.resID = "";
    else this.checkUpdateIcon();
  }

  private showQuality(item: ItemInfo, row: ItemRow): void {
    const { blockQBg, blockQEff, circleBg } = this._look;
    const quality = blockQBg ? QualityType.NONE : row.quality;
    const { getHeadIcon, getRingQBg, getGridBg } = QualityType;
    const frameOf = item.cardInfo ? getHeadIcon : circleBg ? getRingQBg : getGridBg;
    showBasePicture(this._frame, frameOf(quality));
    this._qualityEffect.play(blockQEff ? 0 : row.effID);
  }

  // ---- marks

  private makeMark<Mark extends Container>(mark: Mark, place: Sign["place"]): Mark {
    return Object.assign(mark.scale(this.markScale), place);
  }

  private showSigns(item: ItemInfo, row: ItemRow): void {
    for (const sign of signs) {
      const shown = Boolean(sign.has(item, row));
      if (shown && !this._signs.has(sign))
        this._signs.set(sign, this.addChild(this.makeMark(basePicture(sign.file), sign.place)));
      setVisible(this._signs.get(sign), shown);
    }
    this.setLockState(ItemTool.expired(item), this);
  }

  /** The flag of heroes, and of what belongs to a camp. */
  private showCamp(item: ItemInfo, row: ItemRow): void {
    const isHero = ItemType.isCard(item);
    const hero = isHero && row.cardID ? QueryTools.findTpl(row.cardID, "mydb_cardobj_tbl") : undefined;
    const camp = isHero ? (hero?.camp ?? item.camp) : row.cardCamp;
    const shown = camp !== undefined && (isHero || camp !== NO_CAMP);
    if (shown) this._flag ??= this.addChild(this.makeMark(basePicture(), upperLeft));
    if (this._flag) showBasePicture(this._flag, shown ? CardCamp.getGridFlagRes(camp) : "");
  }

  private showStars(item: ItemInfo, row: ItemRow): void {
    const [level, style] = starsOf(item, row);
    if (level) this._stars ??= this._staticRoot.addChild(new StarRow(this));
    this._stars?.show(level, style);
  }

  private showMark(item: ItemInfo): void {
    const mark = item.mark ?? NO_CAMP;
    const markable = ItemType.isEquip(item) && item.equipInfo !== undefined && item.equipInfo.index <= EquipType.FAIRY;
    const shown = Boolean(this._look.showMark && markable && mark > NO_CAMP);
    if (shown) this._mark ??= this._staticRoot.addChild(this.makeMark(new MarkBadge(), { right: 1, top: 3 }));
    if (shown) this._mark!.show(mark);
    setVisible(this._mark, shown);
  }

  private showGem(item: ItemInfo, row: ItemRow): void {
    const { noGem, noGemBg, circleBg } = this._look;
    const canHold = ItemType.isEquip(item) && !item.gemgrid;
    if (canHold && item.gemstoneID) item.gemTpl ??= QueryTools.findTpl(item.gemstoneID, "mydb_baoshishuxing_tbl");
    const gem = canHold && !noGem ? item.gemTpl : undefined;
    if (gem) {
      this._gem ??= this.addChild(new GemBadge().scale(this.markScale));
      this._gem.show(gem.icon, noGemBg ? "" : QualityType.getGemRes(row.quality, circleBg));
      this.placeGem(this._gem, item);
    }
    setVisible(this._gem, gem !== undefined);
  }

  /** In the upper left corner; cells without a frame may have it at one side. */
  private placeGem(badge: GemBadge, { right1, left1 }: ItemInfo): void {
    const middle = this.gridHeight / 2 - 15;
    if (this._look.blockQBg && right1 === 1) badge.pos(this.gridWidth - 17.5, middle);
    else if (this._look.blockQBg && left1 === 1) badge.pos(-15, middle);
    else badge.pos(3, 3);
  }

  private showCoolDown(item: ItemInfo): void {
    const running = CoolDown.isRunning(item);
    if (running) {
      this._coolDown ??= this.addChild(new CoolDown()).pos(MARGIN, MARGIN);
      this._coolDown.size(this.gridWidth - 2 * MARGIN, this.gridHeight - 2 * MARGIN);
      this._coolDown.run(item);
    }
    setVisible(this._coolDown, running);
  }

  // ---- texts

  private write(place: TextPlace, text: string | number): void {
    if (text !== "" && !this._texts.has(place))
      this._texts.set(place, this._staticRoot.addChild(new CellText(place, this)));
    this._texts.get(place)?.show(String(text));
  }

  /** Shows how many there are: as many as the record says, or another number, which the record says from then on. */
  updateCount(count = -1): void {
    const item = this._info;
    const amount = count === -1 ? (item.dwCount ?? 0) : count;
    if (amount > 1) item.dwCount = amount;
    const text = amount <= 1 ? this.enhancement(item) : this._look.speCnt ? "" : StrTools.getCurrencyStr(amount);
    this.write(texts.count, text);
  }

  /** How far a single treasure or fairy artifact is enhanced. */
  private enhancement(item: ItemInfo): string {
    const slot = ItemType.isEquip(item) ? item.equipInfo?.index : undefined;
    const artifactLevel = slot === EquipType.FAIRY && this._look.showMark ? item.param1 : 0;
    const level = slot === EquipType.JEWEL ? item.jewIntens : artifactLevel;
    return level ? `+${level}` : "";
  }

  private gemLevel(item: ItemInfo, row: ItemRow): string {
    if (this._look.circleBg || !ItemType.isGem(item)) return "";
    const known = item.tpl?.lev ?? item.data?.tpl?.lev;
    const gem = row.gemID || item.data?.baseInfo?.gemID || 0;
    return `${known ?? QueryTools.findTpl(gem, "mydb_baoshishuxing_tbl")?.lev ?? 1}级`;
  }

  /** Opens the item's tip, without the buttons that change the item. */
  override clickHandler(event: ClickEvent): void {
    SItemTips.showTips(this._info);
    event.stopPropagation();
  }
}

function setVisible(part: Container | undefined, visible: boolean): void {
  if (part) part.visible = visible;
}

/** The star level of equipment, heroes and divine stones, 0 for all else, and how such stars stand. */
function starsOf(item: ItemInfo, row: ItemRow): [level: number, style: StarStyle] {
  if (ItemType.isEquip(item)) return [item.comEquipStar ? 0 : (item.equipInfo?.star ?? 0), equipStars];
  const stone = item.tpl?.star ?? QueryTools.findTpl(row.id, "mydb_fuwenshuxing_tbl")?.star;
  if (stone) return [stone, stoneStars];
  const hero = row.cardID > 0 ? QueryTools.findTpl(row.cardID, "mydb_cardobj_tbl") : undefined;
  const starCard = hero ?? QueryTools.findTpl(row.id, "mydb_yingxiongka_tbl");
  return [item.fragTpl?.starNum ?? starCard?.star ?? 0, heroStars];
}
