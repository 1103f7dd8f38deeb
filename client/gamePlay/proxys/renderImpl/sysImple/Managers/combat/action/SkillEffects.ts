import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container, Point } from "#engine/Container";
import type { CombatStage } from "../CombatStage";
import { CombatTween } from "../CombatTween";
import { castEffectOf, type EffectEntry, hitEffectsOf, readEffects } from "../field/skillEffects";
import { LayerType } from "../LayerType";
import { type EffectLayers, getLayerOfEff } from "./getLayerOfEff";

/** From where projectiles fly, and where they arrive; from the feet. */
const HAND = { x: 0, y: -70 };
const CHEST = { x: 0, y: -80 };
const FEET = { x: 0, y: 0 };
const toDegrees = 180 / Math.PI;

type Play = (layer: Container, id: string, loop?: boolean) => Container | undefined;

const skeleton: Play = (layer, id, loop) => ResGetTools.playSkEffect(layer, id, "texiao", loop, 0, false);
const ownSkeleton: Play = (layer, id, loop) => ResGetTools.playSkRtEff(layer, id, "texiao", loop, 0, false);
const pictures: Play = (layer, id, loop) => ResGetTools.playEffect(layer, id, "start", loop, 0, false);

/** Shows the effects of a skill: at its caster, on its way, and at those whom it reaches. */
export class SkillEffects {
  constructor(
    /** A screen with a battle; it may not be there yet. */
    private readonly _field: { readonly view?: EffectLayers },
    private readonly _skill: SkillRow,
  ) {}

  /** Plays one, unless nobody watches: it would only begin, with all others, when somebody comes back. */
  private play(play: Play, layer: Container, { id, x, y }: EffectEntry, loop = false): Container | undefined {
    const effect = layer.onStage ? play(layer, id, loop) : undefined;
    if (effect && (x || y)) {
      effect.pivotX = x;
      effect.pivotY = y;
    }
    return effect;
  }

  /** The caster's effects. */
  cast({ isFoe, modelStage }: CombatStage): void {
    const { skCast, foeCastEff, tarCastMirror } = this._skill;
    const list = castEffectOf(this._skill, !isFoe);
    for (const entry of readEffects(list)) {
      const layer = getLayerOfEff(this._field.view, modelStage, entry.layer);
      const effect = this.play(skCast ? ownSkeleton : pictures, layer ?? modelStage, entry);
      const isOnHim = !layer || layer === modelStage;
      const isMirrored = list === foeCastEff ? isOnHim : !isOnHim && isFoe && !tarCastMirror;
      if (effect) place(effect, modelStage, FEET, isMirrored, !layer);
    }
  }

  /** The effects of somebody who is hit. */
  beat({ isFoe, model }: CombatStage, infectionIndex: number): void {
    if (!model) return;
    for (const { id, x, y, layer: code } of hitEffectsOf(this._skill, infectionIndex)) {
      const layer = getLayerOfEff(this._field.view, model, code);
      const effect = this.play(this._skill.skBeaten ? skeleton : pictures, layer ?? model, {
        id,
        x: -x,
        y,
        layer: code,
      });
      const isOnHim = !layer || layer === model;
      if (effect) place(effect, model, FEET, !isFoe || isOnHim, !layer);
    }
  }

  /** The explosion at a position, wherever its fighter is now. */
  explode(stage: CombatStage): void {
    const { isFoe, modelStage, origRootX: x, origRootY: y } = stage;
    for (const entry of readEffects(this._skill.explodeEff)) {
      const isBehind = entry.layer === LayerType.FURY_MASK;
      const layer = isBehind ? undefined : getLayerOfEff(this._field.view, modelStage, entry.layer);
      const effect = this.play(this._skill.skExplode ? ownSkeleton : pictures, layer ?? modelStage, entry);
      if (!effect) continue;
      if (layer && layer !== modelStage) place(effect, stage, { x, y }, !isFoe);
      else if (!layer) modelStage.setChildIndex(effect, 0);
    }
  }

  /** Lets the projectiles fly from one figure to another. */
  fly(from: Container, to: Container): void {
    const layer = this._field.view?.boxHighEffLayer;
    if (!layer) return;
    const { skFly, flyEff, flyEndOffLen, flyT } = this._skill;
    const start = layer.fromOther(from, HAND);
    const end = layer.fromOther(to, CHEST);
    const angle = Math.atan2(end.y - start.y, end.x - start.x);
    const x = end.x - Math.cos(angle) * flyEndOffLen;
    const y = end.y - Math.sin(angle) * flyEndOffLen;
    for (const entry of readEffects(flyEff)) {
      const effect = this.play(skFly ? skeleton : pictures, layer, entry, true);
      if (!effect) continue;
      effect.pos(start.x, start.y).rotation = angle * toDegrees;
      CombatTween.to<Container>(effect, { x, y }, flyT, { done: () => effect.destroy() });
    }
  }
}

/**
 * Puts an effect where a point of a figure is, as large as that is drawn.
 * @param isMirrored turns it round within its layer
 */
function place(effect: Container, figure: Container, point: Point, isMirrored: boolean, isBehind = false): void {
  const layer = effect.parent!;
  const { x, y } = layer.fromOther(figure, point);
  const size = Math.abs(layer.fromOther(figure, { x: point.x + 1, y: point.y }).x - x);
  effect.pos(x, y).scale(isMirrored ? -size : size, size);
  if (isBehind) layer.setChildIndex(effect, 0);
}
