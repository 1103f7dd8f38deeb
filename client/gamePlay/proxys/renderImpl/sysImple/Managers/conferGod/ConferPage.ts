/*
 * Fills the platform screen for one camp at a time and plays its scaling effects. The manager
 * builds the page, calls open with a tab on each opening, and then render with the camps that have
 * a red dot. That set is kept, so a change of tab can draw again without a new check. The heroes
 * and the attribute total are read from the manager on each render and not stored here.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import type { fengshenUI } from "#ui/fengshenUI";
import { CardCamp } from "../card/type/CardCamp";
import type { ConferGodManager } from "./ConferGodManager";
import type { ConferPlace } from "./ConferGrid";

/** So many attributes stand on the page; a panel has them all. */
const SHOWN = 4;
const ROW = 3;
const ATTRIBUTE = 145;
const TIME = 1000;

/** The screen of the platform: the places of a camp, and what all who stand there give. */
export class ConferPage {
  private _tips: ReadonlySet<number> = new Set();

  constructor(
    private readonly _ui: fengshenUI,
    private readonly _platform: ConferGodManager,
  ) {
    _ui.tabBelong.selectHandler = () => {
      this.appear();
      this.render(this._tips);
    };
  }

  open(tab: number): void {
    this._ui.img2.scale(1);
    this._ui.tabBelong.selectedIndex = tab;
    this.appear();
  }

  /** @param tips the camps on whose platforms somebody could stand */
  render(tips: ReadonlySet<number>): void {
    this._tips = tips;
    const { tabBelong, listTotalAttr, btnAttr, list0, list1, list2, list3 } = this._ui;
    const camp = CardCamp.campArr[Math.max(0, tabBelong.selectedIndex)];
    // Four lists of three cover places 1 to 12: the first cell of list2 is 2 * 3 + 0 + 1 = 7.
    for (const [row, list] of [list0, list1, list2, list3].entries())
      list.array = Array.from({ length: ROW }, (_, place) => this.placeAt(camp, row * ROW + place + 1));
    for (const [tab, tabCamp] of CardCamp.campArr.entries()) {
      const dot = tabBelong.items[tab]?.getChildByName("tip");
      if (dot) dot.visible = tips.has(tabCamp);
    }
    const { total } = this._platform;
    // With no attributes at all, four empty entries hold the room, so the width below never comes
    // from a length of 0.
    const shown = total.length ? total.slice(0, SHOWN) : Array.from({ length: SHOWN }, () => ({ empty: true }));
    listTotalAttr.array = shown;
    listTotalAttr.width = shown.length * ATTRIBUTE + (shown.length - 1) * listTotalAttr.spaceX;
    btnAttr.visible = total.length > SHOWN;
  }

  private placeAt(camp: number, index: number): ConferPlace {
    const tpl = QueryTools.getTpl(index, "mydb_fengshentai_tbl")!;
    const isLocked = tpl.locked !== 0 || SysRef.levCrystalManager.crystalLev < tpl.crysLev;
    return { index, tpl, camp, isLocked, hero: this._platform.heroAt(camp, index), hasTip: this._tips.has(camp) };
  }

  // ---- effects

  private appear(): void {
    grow(this._ui.img0, 0.8, 1);
    grow(this._ui.img1, 0.6, 1);
  }

  celebrate(): void {
    const { img2 } = this._ui;
    // The tween ends at three times the size, so the picture must be put back to 1 when it is
    // done.
    grow(img2, 1, 3, () => img2.scale(1));
  }
}

function grow(part: Container, from: number, to: number, done?: () => void): void {
  part.scale(from);
  Tween.to(part, { scaleX: to, scaleY: to }, TIME, { ease: ease.strongOut, done });
}
