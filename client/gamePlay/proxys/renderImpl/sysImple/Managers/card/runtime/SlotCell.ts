import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { IconGrid, type IconLook } from "../../grid/IconGrid";
import { LoopEffect } from "../../grid/LoopEffect";
import type { ItemInfo } from "../../item/ItemInfo";
import { QualityType } from "../../item/QualityType";
import { ListCell, partsOf } from "../../Others/ListCell";

interface SlotParts {
  /** The ring in the colour of what lies in it, or the empty hollow. */
  ctn: Image;
  /** There is something better. */
  tip?: Container;
}

const ICON = 95;
const MARGIN = 4;
const LIGHT_SCALE = 0.9;
/** The hollow for anything but gear. */
const EMPTY = "di_icon.png";

/** A round place on a hero's screen for something that he wears. */
export abstract class SlotCell<Data, Parts extends object = object> extends ListCell<Data, SlotParts & Parts> {
  private _icon?: IconGrid;
  private _light?: LoopEffect;

  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected abstract clicked(): void;

  /** Shows what is worn, or what the place looks like without. */
  protected showWorn(item: ItemInfo | undefined, empty = EMPTY, look?: IconLook): void {
    if (item) this.showIcon(item, look);
    if (this._icon) this._icon.visible = item !== undefined;
    this.parts.ctn.skin = item
      ? getFullResUrl("uiACBase", QualityType.getRingQBg(item.baseInfo?.quality ?? 0))
      : getFullResUrl("uiAtlasClip", "yingxiong", empty);
    const effect = item?.baseInfo?.effID ?? 0;
    if (effect) this._light ??= this.makeLight();
    this._light?.play(effect);
  }

  /** Covers a place that isn't open yet, and tells when it will be. */
  protected coverWith(lock: Container, opening: string | undefined): void {
    lock.visible = opening !== undefined;
    partsOf<{ labTip: Label }>(lock).labTip.text = opening;
  }

  private showIcon(item: ItemInfo, look?: IconLook): void {
    if (this._icon) return void this._icon.show(item);
    const round = { ...look, blockQBg: true, blockQEff: true, circleBg: true, showMark: false };
    this._icon = this.addAbove(create(IconGrid, item, ICON, ICON, round)).pos(MARGIN, MARGIN);
    this._icon.canOperate = false;
  }

  private makeLight(): LoopEffect {
    return new LoopEffect(this.addAbove(new Container().pos(this.width / 2, this.height / 2).scale(LIGHT_SCALE)));
  }

  /** Puts something over the ground, under all signs. */
  private addAbove<Part extends Container>(part: Part): Part {
    return this.addChildAt(part, this.getChildIndex(this.parts.ctn) + 1);
  }
}
