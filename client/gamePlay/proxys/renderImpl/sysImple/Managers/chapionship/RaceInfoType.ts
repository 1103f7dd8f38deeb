/** Which matches the server tells of. */
export class RaceInfoType {
  /** The player's own. */
  static readonly JOIN = 0;
  /** The one that is offered for bets. */
  static readonly QUIZ = 1;
  /** The player's latest one, when he comes into the game. */
  static readonly LAST = 2;
}
