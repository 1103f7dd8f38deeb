import { BmpFontLabel } from "#client/customUI/BmpFontLabel";
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Container, Point } from "#engine/Container";
import { Pool } from "#engine/Pool";
import { CombatConst } from "../CombatConst";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { CombatStage } from "../CombatStage";
import { CombatTween } from "../CombatTween";
import { FlyingWord } from "./FlyingWord";
import type { NumberLook } from "./numberLook";
import { stayInside } from "./stayInside";

const NUMBERS = "BmpFontLabel";
const WORDS = "combatWordImg";
const CHEST = -80;
/** Numbers of the outer column rise over those of the neighbours, which are wider than the place between them. */
const OUTER_COLUMN = 3;
const OVER_NEIGHBOURS = 36;
/** A sign jumps up while it grows to double size, and goes on rising while it shrinks again. */
const numberFlight = { jump: 48, jumpTime: 100, rise: 72, riseTime: 700 };
const wordFlight = { jump: 60, jumpTime: 200, rise: 60, riseTime: 800 };
/** Signs of one fighter stay so far apart that each can be read; the last of many begins so far down. */
const LINE = 36;
const LOWEST = 80;
const white = [MyFilters.whiteFilter];
/** Two numbers never rise one behind the other. */
const SIDEWAYS = 30;
const sides: readonly number[] = [1, 0, -1];

/** When a sign starts, on the battle's clock, and how far below the usual place. */
interface Turn {
  start: number;
  low: number;
}

function centredLabel(): BmpFontLabel {
  const label = new BmpFontLabel();
  label.anchorX = label.anchorY = 0.5;
  return label;
}

/** Lets numbers and words fly up from fighters, one after the other. */
export class FlyingSigns {
  /** The last number, and the last word, of each place. */
  private readonly _flyNumRcd = new Map<string, Turn>();
  private readonly _flyWordRcd = new Map<string, Turn>();
  private _lastSide?: number;

  constructor(private readonly _field: CombatFieldBase) {}

  clear(): void {
    this._flyNumRcd.clear();
    this._flyWordRcd.clear();
    this._lastSide = undefined;
  }

  /** Gives the delay before it starts. */
  flyNumber(stage: CombatStage, { font, text }: NumberLook): number {
    const { delay, low } = this.takeTurn(this._flyNumRcd, stage, numberFlight);
    const x = SIDEWAYS * this.chooseSide();
    const layer = this._field.view?.boxWordLayer;
    if (!layer?.onStage) return delay;
    const label = Pool.take<BmpFontLabel>(NUMBERS) ?? centredLabel();
    label.font = font;
    label.text = text;
    const y = stage.index < OUTER_COLUMN ? CHEST : CHEST - OVER_NEIGHBOURS;
    const start = layer.fromOther(stage.root, { x, y: y + low });
    this._field.timeRun(delay, this, this.launchNumber, [label, start]);
    return delay;
  }

  flyWord(stage: CombatStage, picture: string): void {
    const { delay, low } = this.takeTurn(this._flyWordRcd, stage, wordFlight);
    if (!this._field.view?.boxWordLayer.onStage) return;
    const word = Pool.take<FlyingWord>(WORDS) ?? new FlyingWord();
    word.setWord(picture, stage, low);
    this._field.timeRun(delay, this, this.launchWord, [word]);
  }

  /** Finds the time and the height at which a place is free for another sign. */
  private takeTurn(turns: Map<string, Turn>, { isFoe, index }: CombatStage, { rise, riseTime }: typeof numberFlight) {
    const place = `${Number(isFoe)}_${index}`;
    const { now } = SimAPI.combatTimer;
    const last = turns.get(place) ?? { start: Number.NEGATIVE_INFINITY, low: 0 };
    const start = Math.max(now, last.start + CombatConst.FLY_NUM_FREQ);
    const risen = (rise * (start - last.start)) / riseTime;
    const low = Math.min(Math.max(0, last.low + LINE - risen), LOWEST);
    turns.set(place, { start, low });
    return { delay: start - now, low };
  }

  private chooseSide(): number {
    const free = sides.filter(side => side !== this._lastSide);
    this._lastSide = free[Math.floor(Math.random() * free.length)];
    return this._lastSide;
  }

  private launchNumber(label: BmpFontLabel, { x, y }: Point): void {
    const layer = this._field.view?.boxWordLayer;
    if (!layer) return;
    const { jump, jumpTime, rise, riseTime } = numberFlight;
    const top = y - jump;
    const inside = (scale: number) => stayInside(layer, x, label.width * scale);
    const recover = () => Pool.put(NUMBERS, label.removeSelf());
    const goOn = () => {
      label.filters = undefined;
      CombatTween.to<Container>(label, { x: inside(1), scaleX: 1, scaleY: 1 }, jumpTime);
      CombatTween.to<Container>(label, { y: top - rise }, riseTime, { done: recover });
    };
    label.filters = white;
    layer.addChild(label.pos(inside(1), y).scale(1));
    CombatTween.to<Container>(label, { x: inside(2), y: top, scaleX: 2, scaleY: 2 }, jumpTime, { done: goOn });
  }

  private launchWord(word: FlyingWord): void {
    const layer = this._field.view?.boxWordLayer;
    if (!layer) return;
    const { jump, jumpTime, rise, riseTime } = wordFlight;
    const recover = () => Pool.put(WORDS, word.removeSelf());
    const goOn = () => {
      CombatTween.to<Container>(word, { scaleX: 1, scaleY: 1 }, jumpTime);
      CombatTween.to<FlyingWord>(word, { risen: jump + rise }, riseTime, { done: recover });
    };
    layer.addChild(word.scale(1));
    word.risen = 0;
    CombatTween.to<FlyingWord>(word, { risen: jump, scaleX: 2, scaleY: 2 }, jumpTime, { done: goOn });
  }
}
