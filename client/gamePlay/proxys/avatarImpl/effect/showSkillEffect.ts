import { AvatarScene } from "../AvatarScene";
import type { EffectAnimation } from "../animation/EffectAnimation";

/** Shows an effect of a skill among the roles, until it is over or the scene is cleared. */
export function showSkillEffect(effect: EffectAnimation): void {
  const scene = AvatarScene.getInstance();
  scene.addSkillEffect(effect);
  scene.roleLayer.addChild(effect);
}
