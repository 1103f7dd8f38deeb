/** The messages of the month funds. */
export class IndulgenceCmd {
  static readonly GET_REWARD = "28.89";
  static readonly SYNC = "28.90";
}
