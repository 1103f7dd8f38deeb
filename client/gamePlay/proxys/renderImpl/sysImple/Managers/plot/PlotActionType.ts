/** What happens in an action of a plot. */
export class PlotActionType {
  static readonly TITLE = 0;
  static readonly RESPAWN_CRET = 1;
  static readonly MOVE = 2;
  static readonly CAST_SKILL = 3;
  static readonly DELETE_CRET = 4;
  static readonly DIALOG = 5;
  static readonly ACT_MOTION = 6;
  static readonly SHOW_EFFECT = 7;
  static readonly SPEAK = 8;
  /** Somebody who is shown as a single effect. */
  static readonly RESPAWN_SIMPLE = 9;
}
