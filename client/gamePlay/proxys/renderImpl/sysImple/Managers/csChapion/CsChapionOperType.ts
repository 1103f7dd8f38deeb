/** What the screens ask for. */
export class CsChapionOperType {
  /** How far it has come. */
  static readonly REQ_UI = 1;
  /** The player's matches. */
  static readonly REQ_LOG = 2;
  /** His bets. */
  static readonly REQ_QUIZ = 3;
  static readonly REQ_RANK = 4;
  static readonly REQ_TOP = 5;
  /** A group of the bracket, and its stage. */
  static readonly REQ_GROUP = 6;
  /** The player's match of this round. */
  static readonly REQ_RACE = 7;
  /** The pair that is offered for bets. */
  static readonly REC_QUIZ = 8;
  /** A pair, by its number. */
  static readonly REQ_DATAIL = 9;
  /** The fight of a pair, which is played as soon as it comes. */
  static readonly REQ_VEDIO = 10;
}
