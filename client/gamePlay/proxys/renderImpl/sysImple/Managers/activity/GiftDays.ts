import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { RadioGroup } from "#engine/controls/RadioGroup";
import { claimState, showClaim } from "../Others/showClaim";
import { priceOf } from "../recharge/price";
import { EconomySrv } from "../Server/EconomySrv";
import type { SignInDay } from "./Hefu/HefuSignInBox";

const WEEK = 7;
/** So many days stand in the first row; the others are centred below. */
const FIRST_ROW = 4;
/** The width of a reward. */
const REWARD = 106;

/** A day with its gift: the first week is free, in the second one the same days bring something that is bought. */
export interface GiftDay extends Omit<SignInDay, "isSeen"> {
  /** The recharge row that buys it, 0 for a free gift. */
  readonly goods: number;
}

/** What the page of such days in `content/scenes/activity/_days.tsx` gives a scene. */
export type GiftDaysScreen = Readonly<Record<"listDays" | "listItems", List>> &
  Readonly<Record<"imgTip0" | "imgTip1", Container>> & { readonly tabType: RadioGroup; readonly btnDone: Button };

const isPaid = ({ number }: { number: number }): boolean => number > WEEK;

interface Page<Day> {
  readonly screen: GiftDaysScreen;
  /** Claims a free gift. */
  claim(day: Day): void;
  /** The player has looked at something that called him. */
  seen(): void;
}

/** Two tabs with a gift for each day of a week, on whatever page: it hands over the days, and is asked for its dot. */
export class GiftDays<Day extends GiftDay> {
  private _days: readonly Day[] = [];
  /** The day that matters now, or -1 before the first look. */
  private _due = -1;
  /** Gifts for money call only until the player has looked at them, for as long as he is there. */
  private readonly _seen = new Set<number>();

  constructor(private readonly _page: Page<Day>) {
    const { tabType, listDays, btnDone } = _page.screen;
    tabType.on("change", this, () => {
      this._due = -1;
      this.showTab();
    });
    listDays.selectHandler = () => this.showDay();
    listDays.renderHandler = (cell, index) => {
      if (index >= FIRST_ROW) cell.x += (cell.width + listDays.spaceX) / 2;
    };
    btnDone.on("click", this, this.press);
  }

  /** Each opening begins with the free gifts. */
  begin(): void {
    this._due = -1;
    this._page.screen.tabType.selectedIndex = 0;
  }

  show(days: readonly Day[]): void {
    this._days = days;
    this.showTab();
  }

  /** Shows the days of the chosen tab, and the one that matters now, unless the player has chosen another. */
  private showTab(): void {
    const { tabType, listDays } = this._page.screen;
    const days = this._days.filter(day => isPaid(day) === (tabType.selectedIndex === 1));
    if (!days.length) return;
    const ready = days.findIndex(({ canGet, hasGet }) => canGet && !hasGet);
    const next = days.findLastIndex(({ hasGet }) => hasGet) + 1;
    listDays.array = days.map(day => ({ ...day, isSeen: (number: number) => this._seen.has(number) }));
    const due = Math.min(ready < 0 ? next : ready, WEEK - 1);
    if (this._due < 0 || listDays.selectedIndex === this._due) listDays.selectedIndex = due;
    this._due = due;
    this.showDay();
  }

  private get selected(): Day | undefined {
    return this._page.screen.listDays.selectedItem as Day | undefined;
  }

  private showDay(): void {
    const { selected } = this;
    if (!selected) return;
    this.see(selected);
    const { listItems, btnDone } = this._page.screen;
    const { number, rewards, goods, canGet, hasGet } = selected;
    btnDone.meaning = number;
    listItems.array = rewards;
    UITools.centerList(listItems, REWARD);
    const price = goods ? priceOf(goods) : "领取";
    const words = { wait: price, ready: price, claimed: goods ? "已购买" : undefined };
    showClaim(btnDone, undefined, claimState(canGet, hasGet), words);
  }

  private see(day: Day): void {
    if (!isPaid(day) || this._seen.has(day.number)) return;
    this._seen.add(day.number);
    this._page.screen.listDays.refresh();
    this._page.seen();
  }

  /** Shows the dots of both tabs, and tells whether one is on. */
  showDots(): boolean {
    const waiting = this._days.filter(({ canGet, hasGet }) => canGet && !hasGet);
    const { imgTip0, imgTip1 } = this._page.screen;
    imgTip0.visible = waiting.some(day => !isPaid(day));
    imgTip1.visible = waiting.some(day => isPaid(day) && !this._seen.has(day.number));
    return imgTip0.visible || imgTip1.visible;
  }

  private press(): void {
    const { selected } = this;
    if (selected?.goods) EconomySrv.rechargeGoods(selected.goods);
    else if (selected) this._page.claim(selected);
  }
}
