/*
 * Lets the player choose a hero from the list in `favourites`, and hands him over through
 * `SysRef.optionSummon.card`. The inherited window calls `choose`; nothing about the hero is kept
 * here.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zixuanzhaohuan4UI } from "#ui/zixuanzhaohuan4UI";
import { WishBagPanel } from "../choice/WishBagPanel";
import type { WantedHero } from "../choice/WishList";
import { favourites } from "./favourites";

/** The heroes of all camps. */
export class OptionBagPanel extends WishBagPanel {
  protected override readonly wishes = favourites;

  static readonly getMe = single(() => create(OptionBagPanel, zixuanzhaohuan4UI));

  protected override choose(hero: WantedHero): void {
    SysRef.optionSummon.card = hero;
  }
}
