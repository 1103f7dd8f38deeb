/*
 * Lets the player choose fates of the bag as food for one target and previews the level they would
 * bring. The choice lives in `_selects` as ids; renderBag rebuilds the list from the bag and this
 * set, and renderPanel then works out the preview. Filters end in addItem or deleteItem, which
 * keep `_selects` and `_spared` in step. Devouring only sends a request: the outcome shows when
 * FateManager calls refresh after a change of bag or hero.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { type FateLevel, type FateLevels, levelWith } from "#client/gamePlay/rules/fates";
import type { ClickEvent } from "#engine/ClickEvent";
import type { CheckBox } from "#engine/controls/CheckBox";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yunshitips1UI } from "#ui/yunshitips1UI";
import { AttrType } from "../attr/AttrType";
import { CardTool } from "../card/cardBase/CardTool";
import { QualityType } from "../item/QualityType";
import { MessageBox } from "../messageBox/MessageBox";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { FateCmd } from "./FateCmd";
import { byRank, entryOf, type FateEntry, findFate } from "./fateEntry";
import { fitList } from "./fitList";
import { showFrame } from "./runtime/FateGrid";

/** A fate that can be devoured. */
export interface FoodEntry extends FateEntry {
  select: boolean;
}

const TEXT = "#87655e";
const ORANGE_WORD = "#a57610";
const PURPLE_WORD = "#7742ae";
const { PURPLE, ORANGE, RED } = QualityType;

/** The quick filters: everything below red, the fodder, and the qualities from green to orange. */
const ALL = 0;
const isFodder = ({ tpl }: FateEntry): boolean => tpl?.isExpProp === 1;
/**
 * Fodder is left out whatever its quality, so a filter for a colour doesn't take it along.
 */
const ofQuality =
  (quality: number) =>
  (food: FateEntry): boolean =>
    !isFodder(food) && food.item?.quality === quality;
/**
 * The position is the number of the radio button. `radios`, `_selectBit` and the keys of
 * `precious` count the same way, so all four have to change together.
 */
const filters: readonly ((food: FateEntry) => boolean)[] = [
  ({ item }) => (item?.quality ?? 0) < RED,
  isFodder,
  ...[QualityType.GREEN, QualityType.BLUE, PURPLE, ORANGE].map(ofQuality),
];
/** Filters that ask before they choose. */
const precious = new Map([
  [4, PURPLE],
  [5, ORANGE],
]);

const question = (quality: number, color: string): string =>
  [
    RTTool.cStr("你确定吞噬", TEXT),
    RTTool.cStr(`${QualityType.getName2(quality)}运势`, color),
    RTTool.cStr("吗", TEXT),
  ].join("");

/**
 * Only for entries with `data`; it throws on others.
 */
const idOf = ({ data }: FateEntry): number => data!.onlyId!;

/** The hero who wears it, 0 for none. */
const wearerOf = ({ data }: FateEntry): number => Math.max(0, SysRef.fateManager.fateInCard(data!.onlyId!));

const powerOf = ({ attr3, exCP }: FateLevel): number => AttrType.getCPByAttrs(attr3) + exCP;

/** A fate grows by devouring others: the player chooses them, and sees what it will become. */
export class FateDevourTip extends TipsBase<yunshitips1UI, FateEntry> {
  /** Who wears it, 0 when it lies in the bag. */
  private _onlyId = 0;
  /** The window was opened to empty the bag: when one fate has grown up, the next one is fed. */
  private _makesRoom = false;
  private _bagList: FoodEntry[] = [];
  private readonly _selects = new Set<number>();
  /** What was taken out of the choice: it stays out when the bag has changed, also where a filter would take it. */
  private readonly _spared = new Set<number>();
  /** The filters that the player has set: they come back with the next opening. */
  private _selectBit: readonly boolean[] = filters.map(() => false);

  static readonly getMe = single(() => create(FateDevourTip, yunshitips1UI));

  static getColor(quality: number): string {
    return { [PURPLE]: PURPLE_WORD, [ORANGE]: ORANGE_WORD }[quality] ?? TEXT;
  }

  openHasId(fate: FateEntry, heroId: number): void {
    this._onlyId = heroId;
    this.open(fate);
  }

  /** Feeds the best fate that can grow, those of heroes first, and then the next one. */
  makeRoom(): void {
    const next = this.nextToGrow;
    if (!next) return SendMsgTools.message("没有可以升级的运势了");
    this.openHasId(next, wearerOf(next));
    this._makesRoom = true;
  }

  private get nextToGrow(): FateEntry | undefined {
    const { list } = SysRef.fateManager.getAllBagInfo();
    // getAllBagInfo puts worn fates before the bag, so `find` meets those first. A fate can grow
    // if the table has a row for its next level.
    return list.find(({ tpl }) => tpl && !tpl.isExpProp && findFate(tpl.fateID, tpl.level + 1));
  }

  private get radios(): readonly CheckBox[] {
    const { radio0, radio1, radio2, radio3, radio4, radio5 } = this._ui;
    return [radio0, radio1, radio2, radio3, radio4, radio5];
  }

  override initPanel(): void {
    super.initPanel();
    const { listBag, imgLeft, imgRight } = this._ui;
    UITools.bindListScrollTip(listBag, imgRight, imgLeft);
    for (const [index, radio] of this.radios.entries()) {
      // add2Melt flips `selected` itself. If the button did so too, a click would count twice, and
      // a precious filter would be on before its question is answered.
      radio.toggles = false;
      radio.on("click", this, () => this.onRadioChange(index));
    }
  }

  override afterOpen(): void {
    super.afterOpen();
    // afterClose has switched the radios off but kept `_selectBit`, so the difference shows which
    // filters to press again, here without a question. A target at its last level skips this, and
    // the stored filters wait for a later opening.
    for (const [index, radio] of this.radios.entries())
      if (radio.selected !== this._selectBit[index] && this.canGrow) this.add2Melt(index);
  }

  override afterClose(): void {
    for (const radio of this.radios) radio.selected = false;
    this._onlyId = 0;
    this._makesRoom = false;
    this._spared.clear();
  }

  /** Its record, or the bag, has changed. */
  refresh(): void {
    // The record is looked up again by the fate's own id, among the hero's fates if one wears it.
    // If it is gone, the window stays as it is.
    const id = this._info.data?.onlyId ?? 0;
    const worn = CardTool.getCard(this._onlyId)?.Fates.find(({ onlyId }) => onlyId === id);
    const fate = this._onlyId ? worn : SysRef.fateManager.getInfoById(id);
    if (!fate) return;
    this._info = entryOf(fate);
    // A target at its last level gives way to the next one that can grow. The wearer has to change
    // with it, since the request names him.
    const next = this._makesRoom && !this.canGrow && this.nextToGrow;
    if (next) {
      this._info = next;
      this._onlyId = wearerOf(next);
    }
    // This empties the choice and rebuilds `_bagList`, so the active filters are applied
    // afterwards, to the new list. What was chosen by hand is lost unless such a filter takes it.
    this.renderInfo();
    const chosen = filters.filter((_, index) => this.radios[index].selected);
    const food = this._bagList.filter(one => chosen.some(takes => takes(one))).map(idOf);
    // addItem removes ids from `_spared`, so spared ones have to be sorted out before the call.
    this.addItem(...food.filter(id => !this._spared.has(id)));
  }

  // ---- the fate that grows

  override renderInfo(): void {
    const { imgCtn, boxFate, labLev } = this._ui;
    const { item, data } = this._info;
    this._ui.subject = data?.onlyId;
    showFrame(imgCtn, this._info);
    boxFate.dataSource = this._info;
    labLev.text = `${item?.name}.${data?.level}级`;
    // Has to come before renderBag, which sets each `select` from this set.
    this._selects.clear();
    this.renderBag();
  }

  private get levels(): FateLevels {
    return QueryTools.getTpl(this._info.tpl?.fateID ?? 0, "mydb_yunshi_tbl") ?? {};
  }

  private get canGrow(): boolean {
    return this.levels[this._info.tpl!.level + 1] !== undefined;
  }

  /** Shows what it is, and what it becomes by what is chosen. */
  private renderPanel(): void {
    const { levels } = this;
    const { tpl, data, item } = this._info;
    const now = tpl!;
    const next = levels[now.level + 1];
    const has = data?.expVal ?? 0;
    const food = this._bagList.filter(({ select }) => select);
    // A devoured fate brings the experience of its pattern and what it has gathered itself: 100
    // and 20 make 120.
    const more = food.reduce((sum, one) => sum + (one.tpl?.exp ?? 0) + (one.data?.expVal ?? 0), 0);
    // The preview shows at least the next level, even when nothing is chosen: at level 1, max(1,
    // 2) gives 2. At the last level there is no such row, so `then` is undefined and the parts
    // that show an outcome are hidden.
    const then = levels[Math.max(levelWith(levels, now.level, has + more), now.level + 1)];
    const { boxCP, labLev2, imgArrow, btnDevour, htmlSkill, boxSkill, boxNext } = this._ui;
    boxCP.cp = powerOf(now);
    boxCP.addCP = then ? powerOf(then) : 0;
    for (const part of [labLev2, imgArrow, btnDevour, boxNext]) part.visible = then !== undefined;
    labLev2.text = `${item?.name}.${then?.level}级`;
    this.showBar(has, more, next);
    this.showAttrs(now, then);
    boxSkill.visible = now.desc2 !== "0";
    htmlSkill.html = boxSkill.visible ? StrTools.formatHTML(now.desc2) : "";
    this.resizePanel();
  }

  /**
   * The goal stands in the row of the next level. With 30 gathered, 90 chosen and upExp 100, the
   * bars stand at 0.3 and at 1, capped from 1.2, and the text reads 30(90)/100. Without a next
   * level both bars are full.
   */
  private showBar(has: number, more: number, next?: FateLevel): void {
    const { barVal, barVal2, htmlVal } = this._ui;
    const white = (text: string): string => RTTool.cStr(text, "#ffffff");
    barVal.value = next ? has / next.upExp : 1;
    barVal2.value = next ? Math.min(1, (has + more) / next.upExp) : 1;
    const gain = more ? RTTool.cStr(`(${more})`, "#50bc83") : "";
    htmlVal.html = next ? white(`${has}`) + gain + white(`/${next.upExp}`) : white("已达满级");
  }

  private showAttrs(now: FateLevel, then?: FateLevel): void {
    const { boxAttr, listAttr1, listAttr2 } = this._ui;
    // The present values follow the attributes of the coming level, so that both lists match row
    // by row. A type that the fate doesn't give yet shows as 0.
    const valueNow = ({ type }: Pair): Pair => now.attr3.find(one => one.type === type) ?? { type, value: 0 };
    listAttr1.array = then ? then.attr3.map(valueNow) : [...now.attr3];
    listAttr2.array = then ? [...then.attr3] : [];
    fitList(boxAttr, listAttr1, listAttr1.array.length);
    listAttr2.height = listAttr1.height;
  }

  // ---- what it devours

  private renderBag(): void {
    const target = this._info.data?.onlyId;
    // A target that nobody wears lies in the bag itself and must not become its own food.
    const food = [...SysRef.fateManager.Bag.values()].filter(({ onlyId }) => onlyId !== target);
    this._bagList = food
      .map(fate => ({ ...entryOf(fate), select: this._selects.has(fate.onlyId) }))
      .sort((a, b) => Number(isFodder(b)) - Number(isFodder(a)) || byRank(a, b));
    this._ui.listBag.array = this._bagList;
    this.renderPanel();
  }

  /**
   * Choosing a fate ends its sparing, so a filter may take it again after a refresh. Nothing
   * happens once the target is at its last level.
   */
  addItem(...ids: number[]): void {
    if (!this.canGrow) return;
    for (const id of ids) {
      this._selects.add(id);
      this._spared.delete(id);
    }
    this.renderBag();
  }

  /**
   * Filters that are switched off come through here too, so what they let go is spared until it is
   * added again.
   */
  deleteItem(...ids: number[]): void {
    for (const id of ids) {
      this._selects.delete(id);
      this._spared.add(id);
    }
    this.renderBag();
  }

  // ---- quick filters

  /** The player has pressed a filter. */
  private onRadioChange(index: number): void {
    if (!this.canGrow) return;
    const press = (): void => {
      this.add2Melt(index);
      // Stored here and not in add2Melt, because afterOpen calls that while it still walks through
      // the stored filters and would lose the later ones.
      this._selectBit = this.radios.map(({ selected }) => selected);
    };
    const quality = precious.get(index);
    if (quality === undefined || this.radios[index].selected) press();
    else MessageBox.showMsg(question(quality, QualityType.getColor(quality)), press);
  }

  /** Turns a filter on or off. The one for everything stands alone. */
  private add2Melt(index: number): void {
    const { radios } = this;
    radios[index].selected = !radios[index].selected;
    // The others lose only their mark; what they had chosen stays chosen.
    if (index === ALL) for (const radio of radios.slice(1)) radio.selected = false;
    else if (radios[index].selected && radios[ALL].selected) {
      // Everything below red is let go first, and the new filter chooses after that. The other way
      // round, its fates would be dropped again.
      radios[ALL].selected = false;
      this.selectByType(ALL);
    }
    this.selectByType(index);
  }

  private selectByType(index: number): void {
    const ids = this._bagList.filter(filters[index]).map(idOf);
    // Follows the radio, so `selected` has to be set before the call.
    if (this.radios[index].selected) this.addItem(...ids);
    else this.deleteItem(...ids);
  }

  // ---- devouring

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnDevour) return;
    const chosen = this._bagList.filter(({ select }) => select).map(({ item }) => item?.quality ?? 0);
    // The 0 keeps Math.max from giving -Infinity for an empty choice, which is then sent without a
    // question.
    const best = Math.max(0, ...chosen);
    // Read here and not inside `devour`, so that the answer sends what was chosen when the button
    // was pressed.
    const { request } = this;
    const devour = (): void => this.sendRpcNotice(FateCmd.REQ_DEVOUR_FATE, request);
    if (best < PURPLE) devour();
    else MessageBox.showMsg(question(best, FateDevourTip.getColor(best)), devour);
  }

  /** Fodder and poor fates first: a grown fate leaves the rest. */
  private get meal(): number[] {
    // The list is reversed to put poor fates first, which moves fodder to the end, so it is
    // brought to the front again: fodder, orange, green becomes green, orange, fodder and then
    // fodder, green, orange.
    const chosen = this._bagList.filter(({ select }) => select).reverse();
    return [...chosen.filter(isFodder), ...chosen.filter(food => !isFodder(food))].map(idOf);
  }

  /** What is chosen now. Other fates may be, or none, when the player has answered a question. */
  private get request(): netData.Request<typeof FateCmd.REQ_DEVOUR_FATE> {
    const request = { tItem64Id: this._info.data?.onlyId, fItem64Ids: this.meal };
    return this._onlyId ? { ...request, cardonlyid: this._onlyId } : request;
  }
}
