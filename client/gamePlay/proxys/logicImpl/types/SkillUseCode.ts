/** Why a skill was not used; 0 when it was handled. */
export class SkillUseCode {
  static readonly HANDLED = 0;
  static readonly NO_SKILL = 1;
  static readonly JUST_ASKED = 2;
  static readonly IN_MOTION = 3;
  static readonly COOLING_DOWN = 4;
  static readonly SILENCED = 5;
  static readonly PARALYSED = 6;
  static readonly BEATEN_DOWN = 7;
  static readonly OUT_OF_RANGE = 8;
  static readonly NO_TARGET = 9;
  static readonly NOT_TO_ATTACK = 10;
  static readonly TARGET_NOWHERE = 11;
}
