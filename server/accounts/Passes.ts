import { randomInt } from "node:crypto";

/** How long the way from the login server to the game server may take. */
const lifetime = 60_000;

/** The numbers of a pass, as the client brings them back. */
type Token = Omit<netData.stUserUpdateToken, "logintoken"> & { logintoken: netData.stLoginToken };

interface Holder {
  account: string;
  role: number;
  until: number;
}

const keyOf = (check: number, token: netData.stLoginToken): string =>
  [
    check,
    token.createtime,
    token.updatetime,
    token.tokencheck,
    token.ip,
    token.loginsvr_id,
    token.tmp,
    token.dwtmpid,
  ].join();

const number = (): number => randomInt(2 ** 31);

/** Lets a player who has logged in and chosen a role into the game server, once. */
export class Passes {
  private readonly _holders = new Map<string, Holder>();

  /** Makes a token, which is good for nothing until `give` names who may use it. */
  make(): Token {
    return {
      tokencheck: number(),
      logintoken: {
        createtime: number(),
        updatetime: number(),
        tokencheck: number(),
        ip: number(),
        loginsvr_id: number(),
        tmp: number(),
        dwtmpid: number(),
      },
    };
  }

  give({ tokencheck, logintoken }: Token, account: string, role: number): void {
    const now = Date.now();
    for (const [key, { until }] of this._holders) if (until <= now) this._holders.delete(key);
    this._holders.set(keyOf(tokencheck, logintoken), { account, role, until: now + lifetime });
  }

  /** The role that may enter with this request; its token is used up, whether it was right or not. */
  use(request: netData.stUserReLoginGameSvr): number | undefined {
    if (!request.token) return undefined;
    const key = keyOf(request.tokencheck, request.token);
    const holder = this._holders.get(key);
    this._holders.delete(key);
    const right = holder && holder.account === request.szAccount && holder.role === request.dwUserOnlyId;
    return right && holder.until > Date.now() ? holder.role : undefined;
  }
}
