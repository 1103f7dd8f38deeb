/*
 * Uses one row of seven boxes for two pages: the first tab previews the launch rewards, the second
 * sells the packs. The server's message brings `buylog` and `logindays`, from which `isBought` and
 * `canBuy` derive the state of each day. On the sale page everything goes through `select`, which
 * redraws the boxes, moves the mark, sets the button and renews the dot. `changePage` selects a
 * day whenever that page is shown, so the button has a pack to buy.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { formatDuration } from "#client/game/resource/format/times";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { ClickEvent } from "#engine/ClickEvent";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { leijidengluUI } from "#ui/leijidengluUI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { claimState, showClaim } from "../../Others/showClaim";
import { priceOf } from "../../recharge/price";
import { EconomySrv } from "../../Server/EconomySrv";
import { ItemTips } from "../../tips/ItemTips";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { timeLeft } from "../details";
import { colors, type DayReward, SIZE, WEEK } from "./DayReward";
import { PreCardCmd } from "./PreCardCmd";
import { PreCardTips } from "./PreCardTips";

/**
 * The index of the tab that sells; any other index means the preview.
 */
const SALE = 1;
/** Where the mark of the chosen day stands in its box; the last one is larger. */
const mark = { x: 7, y: 5, size: 101 } as const;
const lastMark = { x: 3, y: 19, size: 148 } as const;

const text = (words: string): string => StrTools.getHtmlStr(words, colors.text, SIZE);
const time = (left: number): string => StrTools.getHtmlStr(formatDuration(left), colors.time, SIZE);

/** Before a hero comes: what his launch will bring, and a pack for each day until then. */
export class PreCardAct extends ActivityImpl<leijidengluUI> {
  /**
   * Until the first message comes, no day counts as bought or as ready to be bought.
   */
  private _preInfo?: netData.stHeroPreSellsync;
  /**
   * From 1 to 7; 0 until a day was selected for the first time.
   */
  private _selectIndex = 0;
  /** The days whose packs the player has looked at when he could buy them: these don't call him any more. */
  private readonly _seen = new Set<number>();

  constructor(...place: TabPlace) {
    super(leijidengluUI, "leijidenglu", "leijidenglu.json", false, place);
  }

  protected override readonly hears = hearing({
    [PreCardCmd.MSG_INFO]: info => {
      this._preInfo = info;
      // The message is kept even while the page is closed, and is read when the page opens. Only
      // the drawing has to wait for an open page and its main line.
      if (!this.isOpen || !this._mainTpl) return;
      // After a purchase this moves the choice on to the next day that can be bought. The preview
      // needs no redraw, as it shows nothing of the message.
      if (this.isSale) this.select(this.getAutoSelect());
      this.checkTip();
    },
  });

  override initPanel(): void {
    super.initPanel();
    this._ui.tabAddLogin.on("change", this, this.changePage);
  }

  override afterOpen(): void {
    super.afterOpen();
    // A page that was left on the sale begins with the preview again.
    this._ui.tabAddLogin.selectedIndex = 0;
  }

  protected override renderPanel(): void {
    this._ui.htmlStr.html = StrTools.formatHTML(this._mainTpl.desc);
    this.changePage();
  }

  private get isSale(): boolean {
    return this._ui.tabAddLogin.selectedIndex === SALE;
  }

  private changePage(): void {
    if (!this._mainTpl) return;
    const { btnGet, imgSelect, htmlStr, imgK } = this._ui;
    for (const part of [btnGet, imgSelect, htmlStr, imgK]) part.visible = this.isSale;
    if (this.isSale) this.select(this.getAutoSelect());
    else this.showDays(day => this.previewOf(day));
    // The words around the time differ between the two pages, so they must be written again on a
    // change.
    this.renderTime();
  }

  // ---- the days

  private get boxes() {
    const { box1, box2, box3, box4, box5, box6, box7 } = this._ui;
    return [box1, box2, box3, box4, box5, box6, box7];
  }

  private showDays(look: (day: number) => DayReward): void {
    for (const [index, box] of this.boxes.entries()) box.dataSource = look(index + 1);
  }

  private lineOf(day: number, isPack: boolean): ActivityLine {
    // The table holds seven preview lines and then seven packs: day 3 is index 2 as a preview and
    // index 9 as a pack.
    return this._subTpls[day - 1 + (isPack ? WEEK : 0)];
  }

  private previewOf(day: number): DayReward {
    const tpl = this.lineOf(day, false);
    // The preview reads its item from `desc`, the pack from `rwd0`; of several items just the
    // first is shown.
    const [item] = ItemTool.splitAsItems(tpl.desc, "|", ":");
    return { tpl, item, number: day, hasGet: false, tip: false, glows: false, kind: "preview" };
  }

  private packOf(day: number): DayReward {
    const tpl = this.lineOf(day, true);
    const [item] = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    const hasGet = this.isBought(day);
    const tip = this.canBuy(day);
    return { tpl, item, number: day, hasGet, tip, glows: tip && !this._seen.has(day), kind: "pack" };
  }

  private isBought(day: number): boolean {
    // Day n is bit n, not n - 1: a `buylog` of 6 means that days 1 and 2 were bought.
    return (((this._preInfo?.buylog ?? 0) >> day) & 1) === 1;
  }

  private canBuy(day: number): boolean {
    // Days that were passed over stay on sale: with `logindays` 3 and only day 2 bought, days 1
    // and 3 can be bought.
    return !this.isBought(day) && (this._preInfo?.logindays ?? 0) >= day;
  }

  /** The first day that can be bought, or the one behind those that were. */
  private getAutoSelect(): number {
    const days = Array.from({ length: WEEK }, (_, index) => index + 1);
    // With `logindays` 3 and days 1 and 2 bought this gives 3; once 3 is bought too it gives 4,
    // which still has to wait. When all are bought it stays on 7.
    return days.find(day => this.canBuy(day)) ?? days.find(day => !this.isBought(day)) ?? WEEK;
  }

  private select(day: number): void {
    this._selectIndex = day;
    // Has to come before the boxes are drawn, because `packOf` reads `_seen` for the glow. A day
    // that can't be bought yet isn't noted, so it still calls when its time comes.
    if (this.canBuy(day)) this._seen.add(day);
    this.showDays(one => this.packOf(one));
    const { imgSelect, btnGet } = this._ui;
    const { x, y, size } = day === WEEK ? lastMark : mark;
    // There is one mark for all boxes; adding it to this box takes it out of the one before.
    this.boxes[day - 1].addChild(imgSelect).pos(x, y).size(size, size);
    const price = priceOf(this.lineOf(day, true).param2);
    // The button shows the price both while the day has to wait and when it is ready.
    showClaim(btnGet, undefined, claimState(this.canBuy(day), this.isBought(day)), {
      wait: price,
      ready: price,
      claimed: "已购买",
    });
    this.checkTip();
  }

  /** Also while the other page is open. */
  override checkTip(): void {
    // Reckoned from the message and `_seen`, not from what the boxes show, since on the preview
    // they hold no packs.
    const waits = this.boxes.some((_, index) => this.canBuy(index + 1) && !this._seen.has(index + 1));
    this._ui.imgTip.visible = waits;
    this.showTip(waits);
  }

  // ---- the time that is left

  protected override renderTime(): void {
    const write = (left: number): string => {
      if (!left) return "";
      // The same time left reads as the rest of the sale on one page and as the wait for the
      // opening on the other.
      return this.isSale ? text("剩余时间：") + time(left) : time(left) + text("后开启");
    };
    countDown(this._ui.htmlTime, fromNow(timeLeft(this._info)), write);
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    // Taps on the preview are answered by the boxes themselves.
    if (!this.isSale || !this._mainTpl) return;
    if (target === this._ui.btnGet) EconomySrv.rechargeGoods(this.lineOf(this._selectIndex, true).param2);
    // A tap beside the boxes gives -1 + 1 = 0, which is no day; a tap within the third box gives
    // 3.
    const day = this.boxes.findIndex(box => box.contains(target)) + 1;
    if (day) this.choose(day);
  }

  private choose(day: number): void {
    this.select(day);
    // Asks `tip` and not `glows`: `select` has just noted the day as seen, so its glow is already
    // gone.
    const pack = this.packOf(day);
    if (pack.tip) PreCardTips.getMe().showTips(pack, `${priceOf(pack.tpl.param2)}购买`);
    else ItemTips.getIns().open(pack.item);
  }
}
