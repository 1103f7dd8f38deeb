import { LoginVO } from "./vo/LoginVO";

/** The login server that was chosen, and the account there. */
export class LoginAssign {
  readonly vo = new LoginVO();

  setLoginData({ ip, port, name, password = "" }: { ip: string; port: number; name: string; password?: string }): void {
    Object.assign(this.vo, { ip, port, username: name, password });
  }
}
