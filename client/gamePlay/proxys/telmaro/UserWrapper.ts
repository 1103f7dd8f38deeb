import { storage } from "#engine/host/storage";
import { credentials } from "./credentials";

/** An account as the account service and the device know it. */
export interface UserRecord {
  openid: string;
  account: string;
  guest: "true" | "false";
  pwd?: string;
  rememberPwd?: boolean;
  /** Proves this login to the login server; good for one session. */
  ticket?: string;
}

const CURRENT = "login.cur";

/** One account. The device remembers the last one, its password only in the browser's protected store. */
export class UserWrapper {
  constructor(readonly record: UserRecord) {}

  // ---- records of new accounts

  static makeNewGuest(): UserRecord {
    const time = Date.now();
    return { account: `YKZH${time}`, openid: `g${time}`, guest: "true" };
  }

  static makeNewUser(account: string, pwd: string, openid: string): UserRecord {
    return { account, pwd, openid, guest: "false" };
  }

  // ---- the last one

  static async getLastLoginUser(): Promise<UserWrapper | undefined> {
    const record = storage.getJson<UserRecord>(CURRENT);
    if (!record?.openid) return undefined;
    const pwd = record.rememberPwd ? await credentials.read(record.account) : "";
    return new UserWrapper({ ...record, pwd });
  }

  save2CurUser(): void {
    const { openid, account, guest, rememberPwd, pwd } = this.record;
    storage.setJson(CURRENT, { openid, account, guest, rememberPwd });
    if (this.guest) return;
    if (rememberPwd && pwd) void credentials.keep(account, pwd);
    else void credentials.forget();
  }

  // ---- what it says

  get openID(): string {
    return this.record.openid;
  }

  get account(): string {
    return this.record.account;
  }

  get guest(): boolean {
    return this.record.guest === "true";
  }

  get pwd(): string {
    return this.record.pwd ?? "";
  }

  get rememberPwd(): boolean {
    return this.record.rememberPwd ?? false;
  }
}
