import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";

/** An effect that can't be had, or that stands still, keeps nobody from his prizes. */
const PATIENCE = 4000;
/** The mark at which things spring open. */
const SPRINGS_OPEN = "open";

/**
 * What players see before their prizes: a chest, an egg, a light. It rests in one motion and opens with another. Then `done`
 * runs, also when somebody has seen enough or its screen closes: both call `finish`. Until then nothing else tells what
 * they have gained.
 */
export class PrizeEffect {
  /** Those that open now, and what is done after them. */
  private static readonly _opening = new Set<PrizeEffect>();
  private static readonly _waiting: (() => void)[] = [];

  private _effect?: SkeletonEffect;
  private _done?: () => void;
  private _sprung?: () => void;

  constructor(
    private readonly _room: Container,
    private readonly _id: string,
  ) {}

  /** Does something now, or after all that opens. */
  static afterAll(act: () => void): void {
    if (PrizeEffect._opening.size) PrizeEffect._waiting.push(act);
    else act();
  }

  get isOpening(): boolean {
    return this._done !== undefined;
  }

  rest(motion = "idle"): void {
    this.show(motion, true);
  }

  /** It opens with the answer to a request that leaves now; after a refusal `finish` ends the wait. */
  expect(): void {
    this._done = () => {};
    PrizeEffect._opening.add(this);
    timer.once(PATIENCE, this, this.finish);
  }

  /** `sprung` runs a little earlier, when the thing springs open. */
  open(motion: string, done: () => void, sprung?: () => void): void {
    const tellGains = SendMsgTools.holdGains();
    this._done = () => {
      done();
      tellGains();
    };
    this._sprung = sprung;
    PrizeEffect._opening.add(this);
    const effect = this.show(motion, false);
    if (!effect) return this.finish();
    effect.on("label", this, ({ name }: { name: string }) => name === SPRINGS_OPEN && this.spring());
    effect.once("removed", this, this.finish);
    timer.once(PATIENCE, this, this.finish);
  }

  private spring(): void {
    const sprung = this._sprung;
    this._sprung = undefined;
    sprung?.();
  }

  finish(): void {
    const done = this._done;
    if (!done) return;
    this._done = undefined;
    this.spring();
    timer.clear(this, this.finish);
    this.clear();
    PrizeEffect._opening.delete(this);
    done();
    if (!PrizeEffect._opening.size) for (const act of PrizeEffect._waiting.splice(0)) act();
  }

  private show(motion: string, loop: boolean): SkeletonEffect | undefined {
    this.clear();
    this._effect = ResGetTools.playSkEffect(this._room, this._id, motion, loop);
    return this._effect;
  }

  private clear(): void {
    this._effect?.offAll();
    this._effect?.dispose();
    this._effect = undefined;
  }
}
