import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { yingxiongshendian1UI } from "#ui/yingxiongshendian1UI";
import { showInTray } from "../card/returnItems";
import type { ItemInfo } from "../item/ItemInfo";
import { TipsBase } from "../tips/TipsBase";

/** Heroes who are to be sacrificed, and what they leave. */
export interface Offering {
  backs: readonly number[];
  items: readonly ItemInfo[];
  /** All whom the player hardly needs, and not those whom he chose. */
  all?: boolean;
}

/** Shows what the chosen heroes will leave. */
export class BackPrevTip1 extends TipsBase<yingxiongshendian1UI, Offering> {
  static readonly getMe = single(() => create(BackPrevTip1, yingxiongshendian1UI));

  override renderInfo(): void {
    const { listItems, labNil } = this._ui;
    showInTray(listItems, this._info.items);
    labNil.visible = !this._info.items.length;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnConfirm) this.closeMe();
  }
}
