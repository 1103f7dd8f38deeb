import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { FeatureTool } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/feature/FeatureTool";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";
import type { dianjiangUI } from "#ui/dianjiangUI";

const SLIDE = 500;
const LIGHT = "50032";

/** The places of so many heroes: the one in front, then round to the right. */
const circles: { readonly [heroes: number]: readonly { x: number; scale: number }[] } = {
  1: [{ x: 375, scale: 1 }],
  3: [
    { x: 375, scale: 1 },
    { x: 585, scale: 0.76 },
    { x: 165, scale: 0.76 },
  ],
  5: [
    { x: 375, scale: 1 },
    { x: 550, scale: 0.76 },
    { x: 665, scale: 0.6 },
    { x: 85, scale: 0.6 },
    { x: 200, scale: 0.76 },
  ],
};

/** The heroes of a draw in a circle. Whoever stands alone is there in person. */
export class HeroCarousel {
  /** Which hero stands at each place. */
  private _order: number[] = [];
  private _figure?: PlayerUIRole;

  constructor(private readonly _ui: dianjiangUI) {
    ResGetTools.playSkEffect(_ui.imgEff, LIGHT, "texiao", true);
  }

  private get images() {
    const { img0, img1, img2, img3, img4 } = this._ui;
    return [img0, img1, img2, img3, img4];
  }

  /** The hero in front. */
  get front(): number {
    return this._order[0] ?? 0;
  }

  get order(): readonly number[] {
    return this._order;
  }

  /** @param model the first hero's, who shows himself when there is no other */
  show(pictures: readonly string[], order: readonly number[], model: string): void {
    const { boxmodel, imgUp, btnLast, btnNext, boxFigure } = this._ui;
    const isAlone = pictures.length === 1;
    this._order = [...order];
    this._figure?.dispose();
    this._figure = isAlone ? FeatureTool.getUIModel(model) : undefined;
    if (this._figure) boxFigure.addChild(this._figure);
    boxmodel.visible = isAlone;
    imgUp.visible = btnLast.visible = btnNext.visible = !isAlone;
    this.images.forEach((image, hero) => {
      image.visible = !isAlone && hero < pictures.length;
      image.resID = pictures[hero];
    });
    this.place((image, place) => {
      Tween.clearAll(image);
      image.x = place.x;
      image.scale(place.scale);
    });
    this.settle(true);
  }

  /** The next hero comes to the front, from the left or from the right. */
  turn(forward: boolean): void {
    if (forward) this._order.unshift(this._order.pop()!);
    else this._order.push(this._order.shift()!);
    this.settle(false);
    this.place((image, { x, scale }) =>
      Tween.to<Container>(image, { x, scaleX: scale, scaleY: scale }, SLIDE, {
        ease: ease.quadOut,
        done: () => this.settle(true),
      }),
    );
  }

  private place(move: (image: Container, place: { x: number; scale: number }) => void): void {
    const circle = circles[this._order.length] ?? [];
    this._order.forEach((hero, index) => {
      const [image, place] = [this.images[hero], circle[index]];
      if (!image || !place) return;
      // those who are nearer stand before the others
      image.zOrder = Math.round(place.scale * 100);
      move(image, place);
    });
  }

  private settle(isStill: boolean): void {
    const { btnLast, btnNext, imgUp } = this._ui;
    btnLast.disabled = btnNext.disabled = !isStill;
    imgUp.visible = isStill && this._order.length > 1;
  }

  /** The hero whose picture or figure was pressed, -1 for none. */
  find(target: unknown): number {
    return target === this._ui.boxmodel ? 0 : this.images.indexOf(target as (typeof this.images)[number]);
  }
}
