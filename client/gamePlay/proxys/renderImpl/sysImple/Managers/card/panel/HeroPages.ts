import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Button } from "#engine/controls/Button";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { showLock } from "../../funcOpen/locks";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import type { Card } from "../cardBase/Card";
import { canOpen, type HeroTab, heroTabs, isGrey, type Room, showRoom } from "./heroTabs";
import { checkAllImgTip } from "./heroTips";
import { TabStrip } from "./TabStrip";

/** From this one on, tabs that others open are on the strip's second page. */
const SECOND_PAGE = 5;
const [HERO_TAB, STAR_TAB] = heroTabs;

/** Lets the player turn to the pages of a hero. */
export class HeroPages {
  private readonly _strip: TabStrip;
  private _hero!: Card;
  private _tab = HERO_TAB;
  private _first: 1 | 2 = 1;
  /** What shows: a feature that has its page there is asked only when it is to show something else. */
  private _shown?: { room: Room; hero: Card };
  /** The tabs change, and the player doesn't choose. */
  private _listing = false;

  constructor(private readonly _ui: yingxiongxinxiUI) {
    this._strip = new TabStrip(_ui, () => this.showHiddenTip());
    _ui.tabType.selectHandler = index => this.choose(index);
  }

  get room(): Room | undefined {
    return this._shown?.room;
  }

  /** Begins anew at a tab, by its number. */
  begin(tab: number): void {
    this._tab = heroTabs[tab];
    this._first = tab < SECOND_PAGE ? 1 : 2;
    this._strip.page = 0;
    this._shown = undefined;
  }

  /** Lists the tabs that a hero has. A page that he doesn't have gives way to the first. */
  render(hero: Card): void {
    this._hero = hero;
    const listed = heroTabs.filter(({ isListed }) => isListed?.(hero) !== false);
    if (!listed.includes(this._tab) || !canOpen(this._tab, hero, false)) this._tab = HERO_TAB;
    this.list(listed);
    this.show();
    if (this._ui.boxOper.visible) this._strip.layOut(this._ui.tabType.items, this._first);
  }

  private list(tabs: readonly HeroTab[]): void {
    const { tabType, btnStar } = this._ui;
    const buttons = tabs.map(({ button }) => this._ui[button] as Button);
    tabs.forEach((tab, index) => {
      buttons[index].gray = isGrey(tab);
      if (tab.needs) showLock(buttons[index], tab.needs);
    });
    btnStar.skin = getFullResUrl("uiAtlasClip", "yingxiong", this.starPicture);
    this._listing = true;
    if (buttons.some((button, index) => button !== tabType.items[index]) || buttons.length !== tabType.items.length) {
      tabType.removeChildren();
      for (const button of buttons) tabType.addItem(button);
    }
    tabType.selectedIndex = tabs.indexOf(this._tab);
    this._listing = false;
  }

  private get starPicture(): string {
    return STAR_TAB.room(this._hero) === "boxRise" ? "btn_feisheng.png" : "btn_shengxing.png";
  }

  private choose(index: number): void {
    if (this._listing || index < 0) return;
    const button = this._ui.tabType.items[index];
    const tab = heroTabs.find(one => this._ui[one.button] === button) ?? HERO_TAB;
    if (!canOpen(tab, this._hero, true)) return this.goBack();
    this._tab = tab;
    if (tab.strip) this._first = tab.strip;
    this.show();
  }

  private goBack(): void {
    this._listing = true;
    this._ui.tabType.selection = this._ui[this._tab.button] as Button;
    this._listing = false;
  }

  private show(): void {
    const { _tab: tab, _hero: hero, _shown: shown } = this;
    const room = tab.room(hero);
    showRoom(this._ui, room);
    this._shown = { room, hero };
    if (tab.follows || room !== shown?.room || hero !== shown.hero) tab.open?.(hero);
  }

  /** Goes over to the other page of the tabs. */
  turn(): void {
    this._strip.turn();
  }

  private showHiddenTip(): void {
    RDBinder.sendTip(this, RDType.CARD_ALL, checkAllImgTip(this._hero, this._strip.page));
  }
}
