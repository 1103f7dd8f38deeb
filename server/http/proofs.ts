import type { Question } from "./services";

/** Browsers keep no cookie for longer. */
const longest = 400 * 24 * 3600;

/** What a browser keeps, and to which services it shows it. */
const kinds = {
  /** The secret of a guest. */
  guest: [`Path=/dqlAPI/tapPay; Max-Age=${longest}`],
  /** The ticket of a login. */
  login: ["Path=/rechargeapi", "Path=/comments", "Path=/getInfo"],
} as const;

type Kind = keyof typeof kinds;

/**
 * Lets the browser keep a proof of who plays there. Each account has a cookie of its own, so that none takes another's
 * place: browsers show the same ones to all worlds on this host, whatever their ports.
 */
export function keepProof({ setCookie }: Question, kind: Kind, openid: string, proof: string): void {
  for (const place of kinds[kind]) setCookie(`${kind}${openid}=${proof}; HttpOnly; SameSite=Strict; ${place}`);
}

/** All proofs of a kind that the browser has. */
export const proofsOf = ({ cookies }: Question, kind: Kind): string[] =>
  [...cookies.matchAll(new RegExp(`(?:^|; )${kind}\\w*=([^;]*)`, "g"))].map(([, proof]) => proof);
