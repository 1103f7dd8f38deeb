/*
 * Shows a power figure and two attribute lists that the caller hands over. They are stored before
 * the panel opens, since afterOpen draws from the fields, and it also needs the hero that
 * CardPanel holds at that moment.
 */
import type { Pair } from "#client/game/resource/format/lists";
import { create } from "#engine/create";
import { shuxing2UI } from "#ui/shuxing2UI";
import { AttrType } from "../../attr/AttrType";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { CardPanel } from "../CardPanel";

/** All that a hero has by his deputies. */
export class CardSisAttr extends ManagerBase<shuxing2UI> {
  static readonly GetMe = single(() => create(CardSisAttr, shuxing2UI));

  protected override readonly keepsOthers = true;
  private _power = 0;
  private _base: readonly Partial<Pair>[] = [];
  private _total: readonly Pair[] = [];

  ShowMe(power: number, base: readonly Partial<Pair>[], total: readonly Pair[]): void {
    this._power = power;
    this._base = base;
    this._total = total;
    this.openMe();
  }

  override afterOpen(): void {
    const { labCP, listBaseAttr, listAttr } = this._ui;
    const hero = CardPanel.getMe().card!;
    labCP.text = this._power;
    listBaseAttr.array = [...this._base];
    // The base attributes have the other list to themselves, so the total loses them here before
    // it is filtered for the hero.
    const others = this._total.filter(({ type }) => !AttrType.BASE_ATTRS.includes(type));
    listAttr.array = AttrType.getRoundAttrs(AttrType.filterAttr(others, hero));
  }
}
