import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import type { WorshipRadioGroup } from "./WorshipRadioGroup";

const TURNING = 300;
const CENTRE = { x: 237.5, y: 236.5 };
const RADIUS = 165;
const WHOLE = 360;

/** Around the selected item, and when one is selected. */
const RING = "1136";
const FLASH = "1137";

/** A ring of choices that turns until the selected one stands at the top. */
export class WorshipWheel {
  private readonly _len: number;
  private readonly _step: number;
  /** What was selected before the running turn. */
  private _prevIndex = 0;
  private _turned = 0;

  constructor(
    private readonly _group: WorshipRadioGroup,
    private readonly _imgCircle: Container,
  ) {
    this._len = _group.items.length;
    this._step = WHOLE / this._len;
    for (const item of _group.items) ResGetTools.playSkEffect(markOf(item), RING, "texiao", true);
    _group.selectedIndex = 0;
    this.place();
  }

  /** Turns to an item, the shorter way. */
  turn(selected: number): void {
    const way = (selected - this._prevIndex + this._len) % this._len;
    const steps = way > this._len / 2 ? way - this._len : way;
    // half a turn goes the other way round
    const turned = -steps * this._step * (steps === this._len / 2 ? -1 : 1);
    this._group.mouseEnabled = false;
    const progress = { turned: 0 };
    const step = (): void => {
      this._turned = progress.turned;
      this.place();
    };
    Tween.to(progress, { turned }, TURNING, { step, done: () => this.arrive(selected) });
  }

  private arrive(selected: number): void {
    this._prevIndex = selected;
    this._turned = 0;
    this.place();
    this._group.mouseEnabled = true;
    ResGetTools.playSkEffect(markOf(this._group.items[selected]), FLASH);
  }

  private place(): void {
    for (const [index, item] of this._group.items.entries()) {
      const angle = (this._step * (index - this._prevIndex) + this._turned + WHOLE) % WHOLE;
      const radians = (angle * Math.PI) / (WHOLE / 2);
      item.pos(RADIUS * Math.sin(radians) + CENTRE.x, -RADIUS * Math.cos(radians) + CENTRE.y);
      if (!index) this._imgCircle.rotation = angle;
    }
  }
}

const markOf = (item: Container): Container => item.getChildByName("selectBox")!;
