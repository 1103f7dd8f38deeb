import { AccountError } from "../accounts/AccountError";
import { type Accounts, type Guest, type UserInfo, unknownGuest } from "../accounts/Accounts";
import { showRound, showWinners } from "../features/activities/koi";
import { answerComment, type CommentRequest } from "../features/heroes/comments";
import { answerPage } from "../features/platform/redPackets";
import type { Settings } from "../settings";
import { serverId } from "../socket/LoginServer";
import { placeOrder } from "../world/orders";
import type { Player } from "../world/Player";
import type { World } from "../world/World";
import { customerService } from "./customerService";
import { keepProof, proofsOf } from "./proofs";
import { agreements, notices } from "./texts";

/** What a service gets to know of a request. */
export interface Question {
  query: URLSearchParams;
  body: string;
  /** The name and port by which the browser reaches this server. */
  host: string;
  port: number;
  /** The address from which the browser comes. */
  client: string;
  /** The cookies for this world. */
  cookies: string;
  setCookie(cookie: string): void;
}

/** A text goes out as it is, everything else as JSON; nothing means that it isn't for this browser. */
type Service = (question: Question) => unknown;

/** The version of the client that this world speaks with. */
const clientVersion = "33";

const state = { SMOOTH: 1 } as const;

/** The platform's services by method and path. */
export function makeServices(
  accounts: Accounts,
  world: World,
  { channel, internal }: Settings,
): Record<string, Service> {
  const listServers: Service = ({ query, host, port }) => {
    const type = query.get("type");
    const known = type === "current" && world.rolesOf(query.get("account") ?? "").length > 0;
    const server = {
      id: serverId,
      name: "晨曦大陆",
      mpf: Number(query.get("mpf")),
      state: state.SMOOTH,
      server: host,
      loginPort: port,
      gamePort2: port,
      pf: "s",
    };
    return { data: known || type === "rec" || type === "1" ? [server] : [], pagenum: 10, total: 1 };
  };

  /** Whether a role is played in the browser that asks, whatever it says itself. Where nobody logs in, all are believed. */
  const isPlayedBy = (question: Question, { role }: Player): boolean =>
    internal || proofsOf(question, "login").some(ticket => accounts.isTicketOf(ticket, role.account));

  return {
    "GET /getVer.php": () => clientVersion,
    "GET /serverlist.php": listServers,
    "GET /SendAccountLogin.php": () => "",
    "POST /SendRoleInfo.php": () => "",
    "POST /getInfo/getAdvert.php": () => "",
    "POST /getInfo/getCustomService.php": () => ({ errCode: 0, data: customerService }),
    "POST /getInfo/getTask.php": () => ({ errCode: 0 }),
    "POST /getInfo/getExchange.php": () => ({ errCode: 0 }),
    "GET /getInfo/getSQgift.php": ({ query }) => answerPage(world, query),
    "GET /notice/notice.json": () => notices,
    "POST /getInfo/getGlasa.php": ({ body }) => agreements.get(new URLSearchParams(body).get("url") ?? "") ?? "",

    // a new guest, unless this browser proves one: his page may have forgotten him
    "POST /dqlAPI/tapPay/register.php": question =>
      answer(question, () => greet(question, accounts.loginGuest(proofsOf(question, "guest")) ?? accounts.addGuest())),
    // a guest whom this browser proves, or an account with its password
    "POST /dqlAPI/tapPay/login.php": question =>
      answer(question, () => {
        const { account, pwd, openid } = readForm(question.body, "account", "pwd", "openid");
        return pwd
          ? accounts.login(account, pwd, question.client)
          : greet(question, accounts.loginGuest(proofsOf(question, "guest"), openid));
      }),
    // the guest whom this browser proves gets a name and a password
    "POST /dqlAPI/tapPay/bind.php": question =>
      answer(question, () => {
        const { account, pwd, openid } = readForm(question.body, "account", "pwd", "openid");
        return accounts.bind(proofsOf(question, "guest"), openid, account, pwd);
      }),

    // an order belongs to the player whose account is logged in where it comes from
    [`POST /rechargeapi/is_recharge${channel}.php`]: question => {
      const { accountid, goodsid, exts } = readForm(question.body, "accountid", "goodsid", "exts");
      const player = world.online.find(({ role }) => role.account === accountid);
      const id = player && isPlayedBy(question, player) && placeOrder(player, Number(goodsid), exts);
      return id ? { id } : undefined;
    },

    "POST /getInfo/AllKoiFishLayerRet.php": question => {
      const { guid } = readForm(question.body, "guid");
      const player = world.online.find(({ id }) => id === Number(guid));
      return world.change(() => showRound(world, player && isPlayedBy(question, player) ? player : undefined));
    },
    "POST /getInfo/AllkoiFishRet.php": () => world.change(() => showWinners(world)),

    "POST /comments": question => {
      const { cmd, body } = readJson(question.body);
      const request = { ...(body as CommentRequest & { guid?: unknown }) };
      const player = world.online.find(({ id }) => id === Number(request.guid));
      const answer = player && isPlayedBy(question, player) && answerComment(player, String(cmd), request);
      return answer ? { cmd: "cm_operTip", body: answer } : undefined;
    },
  };
}

/** The browser goes on remembering a guest from today. */
function greet(question: Question, guest?: Guest): UserInfo {
  if (!guest) throw new AccountError(unknownGuest);
  const { user, secret } = guest;
  keepProof(question, "guest", user.openid, secret);
  return user;
}

async function answer(question: Question, letIn: () => UserInfo | Promise<UserInfo>): Promise<object> {
  try {
    const userInfo = await letIn();
    keepProof(question, "login", userInfo.openid, userInfo.ticket);
    return { errCode: 0, userInfo };
  } catch (error) {
    if (!(error instanceof AccountError)) throw error;
    return { errCode: 1, errMsg: error.message };
  }
}

/** Nothing is in what isn't an object. */
function readJson(text: string): Record<string, unknown> {
  try {
    return { ...JSON.parse(text) };
  } catch {
    return {};
  }
}

/** Reads what the client posts: texts and numbers by their names. What is missing or something else is empty. */
function readForm<Name extends string>(body: string, ...names: Name[]): Record<Name, string> {
  const form = readJson(body);
  const read = (value: unknown): string =>
    typeof value === "string" || typeof value === "number" ? String(value) : "";
  return Object.fromEntries(names.map(name => [name, read(form[name])])) as Record<Name, string>;
}
