/*
 * Draws one quality as a button and marks it when it is the one that the manager shows. The
 * manager travels with the row's data: the box reads shownQuality from it at each drawing and
 * passes itself back on a click.
 */
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { Tween } from "#engine/Tween";
import { ListCell } from "../Others/ListCell";
import type { EscortManager } from "./EscortManager";
import type { EscortRow } from "./EscortTpl";

export interface ShownQuality {
  tpl: EscortRow;
  man: EscortManager;
}

const PULSE = 600;

/** A quality of carts. That of the player's cart, or of the one that he is offered, stands out. */
export class EscortQualityBox extends ListCell<ShownQuality, { btnQuality: Button; select: Container }> {
  protected override prepare(): void {
    this.parts.btnQuality.on("click", this, () => this.dataSource!.man.updataPreviewRwd(this));
  }

  protected override render({ tpl: { quality, picRes }, man }: ShownQuality): void {
    const { btnQuality, select } = this.parts;
    btnQuality.skin = getFullResUrl("uiAtlasClip", "junxu", picRes);
    const isShown = quality === man.shownQuality;
    this.gray = !isShown;
    select.visible = isShown;
    // Starts the animation of the marked box; a box without the mark drops tweens that may still
    // run from when it had one.
    if (isShown) this.tween();
    else Tween.clearAll(select);
  }

  /** The frame flies apart, and then glows. */
  private tween(): void {
    const { select } = this.parts;
    Object.assign(select.scale(1), { alpha: 1 });
    // The first tween ends at 1.5 times the size and alpha 0, so the glow has to restore the size
    // and start from half alpha.
    const glow = () => {
      Object.assign(select.scale(1), { alpha: 0.5 });
      YYTween.to<Container>(select, { alpha: 1 }, PULSE);
    };
    Tween.to<Container>(select, { scaleX: 1.5, scaleY: 1.5, alpha: 0 }, PULSE, { done: glow });
  }
}
