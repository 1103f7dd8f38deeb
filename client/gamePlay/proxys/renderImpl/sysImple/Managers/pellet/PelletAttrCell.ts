import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Picture } from "#engine/Picture";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { AttrType } from "../attr/AttrType";
import { ListCell } from "../Others/ListCell";

/** An attribute that grows up to a limit. */
export interface LimitedAttr {
  type: number;
  value: number;
  max: number;
}

interface Parts {
  prog: ProgressBar;
  labAttr: Label;
  labName: Label;
  imgMax: Container;
  imgType: Picture;
}

/** The glow of a bar that grows. */
const GLOW = "1066";
/** So long the number takes to follow, in milliseconds. */
const TWEENT = 600;

/** How far an attribute has come: its sign, its name, and a bar with "300/1200". */
export class PelletAttrCell extends ListCell<LimitedAttr, Parts> {
  private readonly _shown = { value: 0 };

  protected override render({ type, value }: LimitedAttr): void {
    const { imgType, labName } = this.parts;
    imgType.skin = getFullResUrl("uiACBase", `tx_attr${type}.png`);
    labName.text = AttrType.toName(type, false);
    Tween.clearAll(this._shown);
    this.showValue(value);
  }

  /** Counts up to a new value, which stays. */
  playEff(value: number): void {
    const entry = this.dataSource;
    if (!entry) return;
    ResGetTools.playSkEffect(this.parts.prog, GLOW, "texiao");
    this._shown.value = entry.value;
    entry.value = value;
    Tween.to(this._shown, { value }, TWEENT, { step: () => this.showValue(Math.floor(this._shown.value)) });
  }

  private showValue(value: number): void {
    const { type, max } = this.dataSource!;
    const { labAttr, prog, imgMax } = this.parts;
    labAttr.text = `${AttrType.toStr(type, value)}/${AttrType.toStr(type, max)}`;
    prog.value = value / max;
    imgMax.visible = value >= max;
  }
}
