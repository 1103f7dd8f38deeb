import { BmpFontLabel } from "#client/customUI/BmpFontLabel";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Container, Point } from "#engine/Container";
import { Pool } from "#engine/Pool";
import { CombatConst } from "../CombatConst";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { CombatStage } from "../CombatStage";
import { CombatTween } from "../CombatTween";
import type { NumberLook } from "./numberLook";

const NUMBERS = "BmpFontLabel";
const WORDS = "combatWordImg";
const CHEST = -80;
/** A sign jumps up while it grows to double size, and goes on rising while it shrinks again. */
const numberFlight = { jump: 48, jumpTime: 100, rise: 72, riseTime: 700 };
const wordFlight = { jump: 60, jumpTime: 200, rise: 60, riseTime: 800 };
const EDGE = 6;
const white = [MyFilters.whiteFilter];
/** Two numbers never rise one behind the other. */
const SIDEWAYS = 30;
const sides: readonly number[] = [1, 0, -1];

/** Lets numbers and words fly up from fighters, one after the other. */
export class FlyingSigns {
  /** When the last number, and the last word, of each place starts; on the battle's clock. */
  private readonly _flyNumRcd = new Map<string, number>();
  private readonly _flyWordRcd = new Map<string, number>();
  private _lastSide?: number;

  constructor(private readonly _field: CombatFieldBase) {}

  clear(): void {
    this._flyNumRcd.clear();
    this._flyWordRcd.clear();
    this._lastSide = undefined;
  }

  /** Gives the delay before it starts. */
  flyNumber(stage: CombatStage, { font, text }: NumberLook): number {
    const delay = this.takeTurn(this._flyNumRcd, stage);
    const x = SIDEWAYS * this.chooseSide();
    const layer = this._field.view?.boxWordLayer;
    if (!layer?.onStage) return delay;
    const label = Pool.take<BmpFontLabel>(NUMBERS) ?? centred(new BmpFontLabel());
    label.font = font;
    label.text = text;
    const start = layer.fromOther(stage.root, { x, y: CHEST });
    this._field.timeRun(delay, this, this.launch, [label, start, numberFlight, NUMBERS]);
    return delay;
  }

  flyWord(stage: CombatStage, picture: string): void {
    const delay = this.takeTurn(this._flyWordRcd, stage);
    const layer = this._field.view?.boxWordLayer;
    if (!layer?.onStage) return;
    const image = Pool.take<IconApe>(WORDS) ?? centred(new IconApe());
    image.resID = picture;
    const start = layer.fromOther(stage.modelStage, { x: 0, y: 0 });
    this._field.timeRun(delay, this, this.launch, [image, start, wordFlight, WORDS]);
  }

  /** The delay until a place is free for another sign. */
  private takeTurn(starts: Map<string, number>, { isFoe, index }: CombatStage): number {
    const place = `${Number(isFoe)}_${index}`;
    const { now } = SimAPI.combatTimer;
    const start = Math.max(now, (starts.get(place) ?? Number.NEGATIVE_INFINITY) + CombatConst.FLY_NUM_FREQ);
    starts.set(place, start);
    return start - now;
  }

  private chooseSide(): number {
    const free = sides.filter(side => side !== this._lastSide);
    this._lastSide = free[Math.floor(Math.random() * free.length)];
    return this._lastSide;
  }

  private launch(sign: Container, { x, y }: Point, flight: typeof numberFlight, pool: string): void {
    const layer = this._field.view?.boxWordLayer;
    if (!layer) return;
    const top = y - flight.jump;
    const isNumber = pool === NUMBERS;
    if (isNumber) sign.filters = white;
    // whoever stands at the edge has long numbers too
    const half = sign.width / 2 + EDGE;
    layer.addChild(sign.pos(Math.min(Math.max(x, half), layer.width - half), y).scale(1));
    const recover = () => Pool.put(pool, sign.removeSelf());
    const goOn = () => {
      if (isNumber) sign.filters = undefined;
      CombatTween.to<Container>(sign, { scaleX: 1, scaleY: 1 }, flight.jumpTime);
      CombatTween.to<Container>(sign, { y: top - flight.rise }, flight.riseTime, { done: recover });
    };
    CombatTween.to<Container>(sign, { y: top, scaleX: 2, scaleY: 2 }, flight.jumpTime, { done: goOn });
  }
}

function centred<Sign extends Container>(sign: Sign): Sign {
  sign.anchorX = sign.anchorY = 0.5;
  return sign;
}
