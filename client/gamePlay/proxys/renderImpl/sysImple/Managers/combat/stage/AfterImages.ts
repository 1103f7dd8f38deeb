/*
 * Leaves fading copies of a fighter's figure behind while he is rising and in motion. Between
 * start and stop a loop on the combat timer takes a model from the pool, lays it over the figure
 * in the same layer and freezes it in the figure's current pose. A tween fades it out, after which
 * it returns to the pool.
 */
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { MotionCfg } from "#client/gamePlay/proxys/avatarImpl/role/MotionCfg";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Container } from "#engine/Container";
import { Pool } from "#engine/Pool";
import { SkEditorModel } from "../../skEditor/SkEditorModel";
import type { CombatStage } from "../CombatStage";
import { CombatTween } from "../CombatTween";

const POOL = "SkEditorModel";
const PACE = 100;
const FADE = 300;
const light = [MyFilters.getAddClrFilter(100, 100, 100)];
/** Motions that leave no trace. */
const still: readonly string[] = [MotionCfg.DIE, MotionCfg.BEATEN];

/** A hero who rises leaves bright pictures of himself behind wherever he moves. */
export class AfterImages {
  constructor(private readonly _stage: CombatStage) {}

  start(): void {
    SimAPI.combatTimer.loop(PACE, this, this.genShadow);
  }

  stop(): void {
    // Ends the loop; copies already shown keep fading and go back to the pool by their own tweens.
    SimAPI.combatTimer.clearAll(this);
  }

  private genShadow(): void {
    const { isRising, moving, model, root } = this._stage;
    const body = model?.doll.clothsUnit;
    if (!isRising || !body || !root.parent?.onStage || still.includes(body.motion)) return;
    if (!moving && body.motion === MotionCfg.IDLE) return;
    const shadow = Pool.take<SkEditorModel>(POOL) ?? new SkEditorModel();
    // A pooled model comes back from its last fade with alpha 0.
    shadow.alpha = 1;
    shadow.resID = body.resID;
    shadow.filters = light;
    // Noted now, because the figure moves on while the copy is loading.
    const { motion, curFrameT } = body;
    shadow.once("loaded", this, () => this.shadowPlay(shadow, motion, curFrameT));
    this.place(shadow, body);
    CombatTween.to<Container>(shadow, { alpha: 0 }, FADE, { done: () => this.remove(shadow) });
  }

  /** Covers the figure as it stands now. */
  private place(shadow: SkEditorModel, body: Container): void {
    const layer = this._stage.root.parent!;
    // Maps two points one unit apart into the layer. Their distance is the scale, negative if the
    // figure is mirrored: 200 and 199.2 give -0.8, so the copy is scaled by -0.8 and 0.8.
    const [feet, right] = [0, 1].map(x => layer.fromOther(body, { x, y: 0 }));
    const size = right.x - feet.x;
    layer.addChildAt(shadow, 0);
    shadow.pos(feet.x, feet.y).scale(size, Math.abs(size));
  }

  private shadowPlay(shadow: SkEditorModel, motion: string, time: number): void {
    if (time < 0) return;
    shadow.play(motion, false, true, time);
    shadow.pause();
  }

  private remove(shadow: SkEditorModel): void {
    // If the fade ends before loading does, the waiting listener would otherwise fire during the
    // model's next use.
    shadow.off("loaded", this);
    shadow.removeSelf();
    Pool.put(POOL, shadow);
  }
}
