import { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { Container } from "#engine/Container";
import { LoopEffect } from "../../grid/LoopEffect";
import type { FateEntry } from "../fateEntry";

const MARGIN = 8;
const SIZE = 90;
const EFFECT_SCALE = 1.14;

/** The picture of a fate within a frame: its icon, or the effect that stands for it. */
export class FatePicture {
  private readonly _icon = new EditorImg();
  private readonly _place = new Container();
  private readonly _effect = new LoopEffect(this._place);

  constructor(frame: Container) {
    frame.addChild(this._icon).pos(MARGIN, MARGIN).size(SIZE, SIZE);
    frame
      .addChild(this._place)
      .pos(frame.width / 2, frame.height / 2)
      .scale(EFFECT_SCALE);
  }

  show({ tpl, item }: FateEntry): void {
    this._effect.play(tpl?.eff ?? "");
    this._icon.resID = tpl && item && !tpl.eff ? `${item.icon}.png` : "";
  }
}
