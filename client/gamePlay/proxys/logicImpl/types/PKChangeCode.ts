/** How a change of the player-versus-player mode ended. */
export class PKChangeCode {
  static readonly SUCCESS = 0;
  static readonly FAILED = 1;
  static readonly CD = 2;
}
