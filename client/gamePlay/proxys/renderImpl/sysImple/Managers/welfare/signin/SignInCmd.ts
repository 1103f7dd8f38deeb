/** The messages of the daily sign-in. */
export class SignInCmd {
  static readonly REQ_GET_RWD = "13.18";
  static readonly MSG_RWD = "13.19";
}
