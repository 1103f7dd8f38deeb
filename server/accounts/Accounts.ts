import { createHash, randomBytes, randomInt } from "node:crypto";
import type { Database } from "../database";
import { AccountError } from "./AccountError";
import { hashPassword, isPassword } from "./passwords";
import { Tries } from "./Tries";

/** An account as the client gets it. The ticket proves to the login server whose connection it is. */
export interface UserInfo {
  openid: string;
  account: string;
  guest: "true" | "false";
  ticket: string;
}

interface Account {
  openid: string;
  name: string;
  password: string | null;
}

/** Secrets are random and long, so a fast hash keeps them safe. */
const hashOf = (secret: string): Buffer => createHash("sha256").update(secret).digest();
const newSecret = (): string => randomBytes(24).toString("base64url");

const form = /^[a-zA-Z0-9]{8,12}$/;

/** Who may play: guests, whom their browser remembers, and accounts with passwords. */
export class Accounts {
  private readonly _tries = new Tries();

  constructor(private readonly _database: Database) {}

  /** A new guest, and the secret by which his browser proves him later. */
  addGuest(): { user: UserInfo; secret: string } {
    const secret = newSecret();
    const number = randomInt(1e11, 1e12);
    const guest = { openid: `g${number}`, name: `YKZH${number}`, password: null };
    this._database
      .prepare("INSERT INTO accounts (openid, name, secret) VALUES (?, ?, ?)")
      .run(guest.openid, guest.name, hashOf(secret));
    return { user: this.letIn(guest), secret };
  }

  /** Lets a guest in whom his browser remembers. */
  loginGuest(secret: string, openid: string): UserInfo {
    return this.letIn(this.findGuest(secret, openid));
  }

  async login(name: string, password: string): Promise<UserInfo> {
    this._tries.begin(name);
    const account = this._database.prepare<[string], Account>("SELECT * FROM accounts WHERE name = ?").get(name);
    if (!account?.password || !(await isPassword(password, account.password))) throw new AccountError("账号或密码错误");
    this._tries.succeed(name);
    return this.letIn(account);
  }

  /** Gives a guest a name and a password. He keeps everything that he has, and his browser's secret ends. */
  async bind(secret: string, openid: string, name: string, password: string): Promise<UserInfo> {
    if (!form.test(name) || !form.test(password)) throw new AccountError("账号和密码须为8-12位数字或大小写字母");
    const guest = this.findGuest(secret, openid);
    const kept = await hashPassword(password);
    const { changes } = this._database
      .prepare("UPDATE OR IGNORE accounts SET name = ?, password = ?, secret = NULL WHERE openid = ? AND secret = ?")
      .run(name, kept, guest.openid, hashOf(secret));
    if (!changes) throw new AccountError("该账号已被注册");
    return this.letIn({ ...guest, name, password: kept });
  }

  /** Whether a ticket was given to this account. It stays good until the account logs in with another one. */
  takeTicket(ticket: string, openid: string): boolean {
    const hash = hashOf(ticket);
    const found = this._database.prepare("SELECT 1 FROM tickets WHERE hash = ? AND openid = ?").get(hash, openid);
    if (found) this._database.prepare("DELETE FROM tickets WHERE openid = ? AND hash <> ?").run(openid, hash);
    return found !== undefined;
  }

  private findGuest(secret: string, openid: string): Account {
    const guest = this._database
      .prepare<[string, Buffer], Account>("SELECT * FROM accounts WHERE openid = ? AND secret = ?")
      .get(openid, hashOf(secret));
    if (!guest) throw new AccountError("游客身份已失效，请重新登录");
    return guest;
  }

  private letIn({ openid, name, password }: Account): UserInfo {
    const ticket = newSecret();
    this._database.prepare("INSERT INTO tickets (hash, openid) VALUES (?, ?)").run(hashOf(ticket), openid);
    return { openid, account: name, guest: password === null ? "true" : "false", ticket };
  }
}
