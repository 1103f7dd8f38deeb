import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";

/** The controls that the scenes' `ChoiceBag` makes. */
interface Parts {
  readonly boxBag: Container;
  readonly boxBag1: Container;
  readonly imgMask: Container;
  readonly btnVis: Container;
}

const GROW = 400;
const SHRINK = 100;

/** What the player can choose from. It lies over everything else while he does. */
export class ChoiceBag {
  private _isShown = false;

  /** @param _fill called each time before it is seen */
  constructor(
    private readonly _parts: Parts,
    private readonly _fill: () => void,
  ) {
    const { boxBag, imgMask, btnVis } = _parts;
    boxBag.removeSelf();
    boxBag.visible = true;
    // its page doesn't hear the clicks on another layer
    boxBag.on("click", this, ({ target }: ClickEvent) => {
      if (target === imgMask || target === btnVis) this.isShown = false;
    });
  }

  get isShown(): boolean {
    return this._isShown;
  }
  set isShown(value: boolean) {
    if (value === this._isShown) return;
    this._isShown = value;
    const { boxBag, boxBag1: window } = this._parts;
    if (!value) {
      const done = () => void boxBag.removeSelf();
      Tween.to(window, { scaleX: 0, scaleY: 0 }, SHRINK, { ease: ease.backIn, done });
      return;
    }
    ACGRender.myTips.addChild(boxBag);
    this._fill();
    window.scaleX = window.scaleY = 0;
    Tween.to(window, { scaleX: 1, scaleY: 1 }, GROW, { ease: ease.backOut });
  }
}
