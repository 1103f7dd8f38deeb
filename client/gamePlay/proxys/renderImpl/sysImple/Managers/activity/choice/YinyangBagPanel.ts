import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zixuanzhaohuan4UI } from "#ui/zixuanzhaohuan4UI";
import { sunAndMoon } from "./sunAndMoon";
import { WishBagPanel } from "./WishBagPanel";
import type { WantedHero } from "./WishList";

/** The tabs that are shown: all, sun, moon and chaos. They stand in the middle of the bar. */
const shown = [0, 5, 6, 7];
const FIRST = 2;

/** The heroes of sun, moon and chaos. */
export class YinyangBagPanel extends WishBagPanel {
  protected override readonly wishes = sunAndMoon;

  static readonly getMe = single(() => create(YinyangBagPanel, zixuanzhaohuan4UI));

  protected override choose(hero: WantedHero): void {
    SysRef.yinyangChoice.card = hero;
  }

  /** The bag opens with all camps. */
  override afterOpen(): void {
    const { box0, box1, box2, box3, box4, box5, box6, box7, tabType } = this._ui;
    for (const [index, tab] of [box0, box1, box2, box3, box4, box5, box6, box7].entries()) {
      const place = shown.indexOf(index);
      tab.visible = place >= 0;
      tab.pos((place + FIRST) * (tab.width + tabType.space), 0);
    }
    tabType.selectedIndex = 0;
    super.afterOpen();
  }
}
