/*
 * Sets a round picture beside a toggling word and reuses its objects. getIns takes one from the
 * pool or builds one, setCastInfo fills it, and recover takes it off its parent and puts it back.
 */
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Drawing } from "#engine/Drawing";
import { Pool } from "#engine/Pool";
import { ToggleWord } from "./ToggleWord";

const POOL = "CastWord";
const SIZE = 64;

/** The same with the head of whoever acts. */
export class CastWord extends ToggleWord {
  private readonly _icon = this.addChild(new IconApe("", false, false));

  constructor() {
    super();
    this._icon.size(SIZE, SIZE);
    const circle = this._icon.addChild(new Drawing());
    // With SIZE at 64 the centre is 32, 32 and the radius 32, so the mask touches the icon's edges
    // and cuts off only its corners.
    circle.draw([{ kind: "circle", x: SIZE / 2, y: SIZE / 2, radius: SIZE / 2, color: "#ffffff" }]);
    this._icon.mask = circle;
    this._bg.height = this._label.height = SIZE;
    this._label.pos(60, 5);
    this._label.valign = "middle";
    this._label.fontSize = 30;
  }

  static override getIns(): CastWord {
    return Pool.take<CastWord>(POOL) ?? new CastWord();
  }

  setCastInfo(icon: string, text: string, color?: string): void {
    this._icon.resID = icon;
    this.setWord(text, color);
  }

  override recover(): void {
    Pool.put(POOL, this.removeSelf());
  }
}
