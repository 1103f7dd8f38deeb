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

/** A guest who was let in, and the secret by which his browser proves him. */
export interface Guest {
  user: UserInfo;
  secret: string;
}

interface Account {
  openid: string;
  name: string;
  password: string | null;
}

/** Secrets are random and long, so a fast hash keeps them safe. */
const hashOf = (secret: string): Buffer => createHash("sha256").update(secret).digest();
const newSecret = (): string => randomBytes(24).toString("base64url");

/** What accounts and passwords look like. */
const form = /^[a-zA-Z0-9]{8,12}$/;

const wrongPassword = "账号或密码错误";
/** Says that the browser can't prove the guest any more. */
export const unknownGuest = "游客身份已失效，请重新登录";

/** Who may play: guests, whom their browser remembers, and accounts with passwords. */
export class Accounts {
  private readonly _tries = new Tries(5);
  /** From all addresses together, which can be forged behind some web servers. */
  private readonly _triesOfAll = new Tries(100);
  /** A password that nobody knows. */
  private readonly _nobodys = hashPassword(newSecret());

  constructor(private readonly _database: Database) {}

  addGuest(): Guest {
    const secret = newSecret();
    const number = randomInt(1e11, 1e12);
    const guest = { openid: `g${number}`, name: `YKZH${number}`, password: null };
    this._database
      .prepare("INSERT INTO accounts (openid, name, secret) VALUES (?, ?, ?)")
      .run(guest.openid, guest.name, hashOf(secret));
    return { user: this.letIn(guest), secret };
  }

  /** Lets a guest in whom his browser proves: this one, or any when nobody remembers who he is. */
  loginGuest(secrets: readonly string[], openid?: string): Guest | undefined {
    for (const secret of secrets) {
      const guest = this.findGuest(secret);
      if (guest && (openid === undefined || guest.openid === openid)) return { user: this.letIn(guest), secret };
    }
    return undefined;
  }

  /** @param client from where the password comes: wrong ones of a stranger don't lock the owner out */
  async login(name: string, password: string, client: string): Promise<UserInfo> {
    if (!form.test(name)) throw new AccountError(wrongPassword);
    const who = `${name} ${client}`;
    this._tries.begin(who);
    this._triesOfAll.begin(name);
    const account = this._database.prepare<[string], Account>("SELECT * FROM accounts WHERE name = ?").get(name);
    // names that nobody has take as long, so that nobody finds out which there are
    const isRight = await isPassword(password, account?.password ?? (await this._nobodys));
    if (!account?.password || !isRight) throw new AccountError(wrongPassword);
    this._tries.succeed(who);
    this._triesOfAll.succeed(name);
    return this.letIn(account);
  }

  /** Gives a guest a name and a password. He keeps everything that he has, and his browser's secret ends. */
  async bind(secrets: readonly string[], openid: string, name: string, password: string): Promise<UserInfo> {
    if (!form.test(name) || !form.test(password)) throw new AccountError("账号和密码须为8-12位数字或大小写字母");
    const secret = secrets.find(secret => this.findGuest(secret)?.openid === openid);
    if (secret === undefined) throw new AccountError(unknownGuest);
    const kept = await hashPassword(password);
    const { changes } = this._database
      .prepare("UPDATE OR IGNORE accounts SET name = ?, password = ?, secret = NULL WHERE openid = ? AND secret = ?")
      .run(name, kept, openid, hashOf(secret));
    if (!changes) throw new AccountError("该账号已被注册");
    return this.letIn({ openid, name, password: kept });
  }

  /** Whether a ticket was given to this account. It stays good until the account logs in with another one. */
  takeTicket(ticket: string, openid: string): boolean {
    if (!this.isTicketOf(ticket, openid)) return false;
    this._database.prepare("DELETE FROM tickets WHERE openid = ? AND hash <> ?").run(openid, hashOf(ticket));
    return true;
  }

  isTicketOf(ticket: string, openid: string): boolean {
    const find = this._database.prepare("SELECT 1 FROM tickets WHERE hash = ? AND openid = ?");
    return find.get(hashOf(ticket), openid) !== undefined;
  }

  private findGuest(secret: string): Account | undefined {
    return this._database.prepare<[Buffer], Account>("SELECT * FROM accounts WHERE secret = ?").get(hashOf(secret));
  }

  private letIn({ openid, name, password }: Account): UserInfo {
    const ticket = newSecret();
    this._database.prepare("INSERT INTO tickets (hash, openid) VALUES (?, ?)").run(hashOf(ticket), openid);
    return { openid, account: name, guest: password === null ? "true" : "false", ticket };
  }
}
