import { AnimationUnit } from "./AnimationUnit";

/** The picture inside an effect. */
export class EffectUnit extends AnimationUnit {}
