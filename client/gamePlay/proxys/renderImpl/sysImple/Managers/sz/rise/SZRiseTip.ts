/*
 * Shows a piece beside what it would become, with the cost and the two places for pieces to use
 * up. A click on a place opens the list, which returns its choice through `confirmSelect`;
 * `btnBreak` sends that choice to `SZManager`, which closes this tip when the work succeeds.
 * `_select` holds ids, and the pieces are looked up in the bag when they are drawn.
 */
import { world } from "#client/game/acg/logic/world";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { shenzhuang6UI } from "#ui/shenzhuang6UI";
import { ownIdOf } from "../../card/equip/wearer";
import { found } from "../../found";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { type DivineItem, skillOf } from "../piece";

const RULES = 1174;

/** Two pieces go into a third, which becomes a better one. */
export class SZRiseTip extends TipsBase<shenzhuang6UI, DivineItem> {
  protected override readonly rules = RULES;
  /** The pieces that are used up. */
  private _select: readonly number[] = [];
  private _target?: DivineItem;

  static readonly getMe = single(() => create(SZRiseTip, shenzhuang6UI));

  override open(piece: DivineItem): void {
    // Emptied before opening, since drawing reads it and would show the last piece's choice.
    this._select = [];
    super.open(piece);
  }

  override initPanel(): void {
    const { imgItem0, imgItemAfter, imgItem1, imgItem2 } = this._ui;
    // Bound once, so the handlers read the fields at the click and follow whichever piece is open
    // by then.
    imgItem0.on("click", this, () => showAlone(this._info));
    imgItemAfter.on("click", this, () => this._target && showAlone(this._target));
    for (const place of [imgItem1, imgItem2])
      place.on("click", this, () => found("RiseListTips")?.getMe().open({ info: this._info, select: this._select }));
  }

  override renderInfo(): void {
    const { imgItem0, imgItemAfter, boxCost } = this._ui;
    const { szTpl2, swhislev, swskillinfo = 0 } = this._info;
    if (!szTpl2) return;
    // a skill that has no next level stays as it is
    const skill = skillOf(swskillinfo + 1) ? swskillinfo + 1 : swskillinfo;
    // A preview made from the kind that the row names, with the reached level kept. Skill 10970101
    // becomes 10970102 if that code has a row, and 0 stays 0, so a piece without a skill isn't
    // shown with one.
    this._target = QueryTools.readItemTemplate<DivineItem>({
      dwBaseId: szTpl2.riseItem,
      swhislev,
      swskillinfo: swskillinfo && skill,
    });
    // Icons don't take the mouse, so a click reaches the place beneath, where the handlers are
    // bound.
    UITools.showItem(imgItem0, { ...this._info }).mouseEnabled = false;
    UITools.showItem(imgItemAfter, this._target).mouseEnabled = false;
    // Only the first cost is shown; without one the box is left as it was.
    const [cost] = szTpl2.riseCost;
    if (cost) boxCost.dataSource = { itemID: cost.type, cost: cost.value };
    this.renderSelect();
  }

  /** The list hands back what was chosen. */
  confirmSelect(ids: readonly number[]): void {
    this._select = ids;
    this.renderSelect();
  }

  private renderSelect(): void {
    for (const [index, place] of [this._ui.imgItem1, this._ui.imgItem2].entries()) {
      // With fewer than two ids the place reads undefined, and an id that has left the bag finds
      // nothing; both count as empty.
      const piece = world.data.bag.items.get(this._select[index]);
      const icon = piece ? UITools.showItem(place, { ...piece }) : UITools.getIconFromCtn(place);
      // An empty place keeps its icon hidden for later use, and one that never had an icon needs
      // nothing.
      if (icon) Object.assign(icon, { visible: piece !== undefined, mouseEnabled: false });
    }
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnBreak } = this._ui as { btnBreak: Container; btnIntro: Container };
    // The choice is sent as a copy, because the field is readonly and the request takes a plain
    // array.
    if (target === btnBreak) SysRef.szManager.reqRise(ownIdOf(this._info), [...this._select]);
  }
}

/** A piece without anything that can be done with it. */
const showAlone = (piece: DivineItem): void =>
  found("SZTips")
    ?.getMe()
    .open({ ...piece, i64Id: 0, i64ItemID: 0 } as DivineItem);
