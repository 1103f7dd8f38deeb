/** What happens in a step of a story. */
export class StepType {
  static readonly SPEAK = 1;
  /** Somebody stands on the field from the beginning. */
  static readonly RESPAWN = 2;
  /** Somebody comes in the course of the story. */
  static readonly RES_ALTER = 3;
  static readonly CAST_SKILL = 4;
  static readonly PLAY_EFF = 5;
  /** A few words in a bubble, while the fight goes on. */
  static readonly BB_SPEAK = 6;
}
