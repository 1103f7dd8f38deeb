import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import { LoopEffect } from "../../../grid/LoopEffect";
import { ListCell } from "../../../Others/ListCell";
import type { Layer } from "../CardRiseTpl";
import { RiseTip } from "../RiseTip";

/** A layer around a hero. */
export interface LayerMark {
  /** Nothing for the trial after the last one. */
  tpl?: Layer;
  /** The layer that the hero works on, and whether it is this one. */
  layer: number;
  isCurrent: boolean;
  /** The light of a layer behind him, "" for none. */
  light: string;
}

interface Parts {
  select: Container;
  name: Container;
  eff: Container;
  bg: Container;
}

const PULSE = 800;

/** The mark of a layer: the one that the hero works on pulses, and those behind him shine. */
export class RiseEffBox extends ListCell<LayerMark, Parts> {
  private _light!: LoopEffect;

  protected override prepare(): void {
    this._light = new LoopEffect(this.parts.eff);
    this.on("display", this, this.pulse).on("undisplay", this, this.rest).on("click", this, this.openTip);
  }

  private pulse(): void {
    YYTween.to(this.parts.select, { alpha: 0 }, PULSE);
  }

  private rest(): void {
    Tween.clearAll(this.parts.select);
    this.parts.select.alpha = 1;
  }

  protected override render({ tpl, layer, isCurrent, light }: LayerMark): void {
    const { select, name, bg } = this.parts;
    select.visible = isCurrent;
    name.visible = !tpl || tpl.taskLev < layer;
    bg.visible = !light;
    this._light.play(light);
  }

  private openTip(): void {
    const tpl = this.dataSource?.tpl;
    if (tpl) RiseTip.getMe().open({ tpl });
  }
}
