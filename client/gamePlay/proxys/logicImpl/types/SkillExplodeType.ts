/** How a skill explodes: the skill row's `explodeType`. */
export class SkillExplodeType {
  static readonly NO_EXPLODE = 0;
  static readonly GRANADE = 1;
  static readonly MULTI_MISILES = 2;
}
