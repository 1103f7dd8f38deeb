import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";

/** So many tabs have room; of more, four show at a time beside the button that turns the page. */
const ROOM = 5;
const PAGE = 4;
const TAB_WIDTH = 105;
/** What the ground of the strip is wider than the tabs, without and with the button. */
const MARGIN = 540;
const WIDER_MARGIN = 650;
/** What the button takes from the tabs. */
const BUTTON_ROOM = 100;
const TURN = 135;
const DOWN = 200;
const UP = 150;

type StripUI = Pick<yingxiongxinxiUI, "tabType" | "tabPanel" | "imgTabBg" | "_btnRot" | "_btnrot">;

/** Lays the tabs of a hero's screen out, on two pages when there are many. */
export class TabStrip {
  /** 0 while all tabs have room, else the page that shows. */
  page = 0;
  private _turning = false;
  private readonly _restY: ReadonlyMap<Container, number>;

  /** @param _turned hears of each page that comes */
  constructor(
    private readonly _ui: StripUI,
    private readonly _turned: () => void,
  ) {
    _ui.tabPanel.clip = true;
    this._restY = new Map([_ui.tabType, _ui.imgTabBg].map(part => [part, part.y]));
  }

  /** @param first the page that shows when none did before */
  layOut(tabs: readonly Button[], first: 1 | 2): void {
    const { tabType, tabPanel, imgTabBg, _btnRot } = this._ui;
    const isLong = tabs.length > ROOM;
    tabType.width = tabs.length * this.step - tabType.space;
    _btnRot.visible = isLong;
    this.page = isLong ? this.page || first : 0;
    if (isLong) this.showPage();
    else {
      tabType.x = 0;
      tabPanel.x = this.step * (ROOM - tabs.length);
      tabPanel.width = tabType.width;
      imgTabBg.width = tabPanel.width + MARGIN;
    }
    this._turned();
  }

  private get step(): number {
    return TAB_WIDTH + this._ui.tabType.space;
  }

  private showPage(): void {
    const { step } = this;
    const { tabType, tabPanel, imgTabBg, _btnrot } = this._ui;
    const count = tabType.items.length;
    const isFirst = this.page === 1;
    const shown = isFirst ? Math.min(count, PAGE) : count - PAGE;
    tabPanel.width = step * shown;
    tabPanel.x = isFirst ? step * (ROOM - shown) - BUTTON_ROOM : step * (2 * PAGE - count);
    tabType.x = isFirst ? 0 : -PAGE * step;
    imgTabBg.width = tabPanel.width + WIDER_MARGIN;
    _btnrot.rotation = isFirst ? 0 : TURN;
  }

  /** Goes over to the other page: the tabs sink, and others rise. */
  turn(): void {
    if (this._turning) return;
    this._turning = true;
    const { tabType, _btnRot, _btnrot } = this._ui;
    this.page = this.page === 1 ? 2 : 1;
    this._turned();
    _btnrot.rotation = this.page === 2 ? 0 : 45;
    Tween.to<Container>(_btnrot, { rotation: _btnrot.rotation + TURN }, DOWN);
    for (const [part, y] of this._restY) {
      const done = part === tabType ? () => this.rise() : undefined;
      Tween.to<Container>(part, { y: y + _btnRot.height / 2, alpha: 0 }, DOWN, { ease: ease.cubicIn, done });
    }
  }

  private rise(): void {
    this.showPage();
    for (const [part, y] of this._restY) {
      const done = part === this._ui.tabType ? () => void (this._turning = false) : undefined;
      Tween.to<Container>(part, { y, alpha: 1 }, UP, { ease: ease.cubicInOut, done });
    }
  }
}
