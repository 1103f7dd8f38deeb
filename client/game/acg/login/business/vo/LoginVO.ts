/** With whom and where the client logs in. */
export class LoginVO {
  username = "";
  password = "";
  port = 0;
  ip = "";
  passkey?: string;
  tokenLogin = 0;
}
