import { AccountError } from "../accounts/AccountError";
import type { Accounts, UserInfo } from "../accounts/Accounts";
import { serverId } from "../socket/LoginServer";
import type { World } from "../world/World";
import { agreements, notices } from "./texts";

/** What a service gets to know of a request. */
export interface Question {
  query: URLSearchParams;
  body: string;
  /** The name and port by which the browser reaches this server. */
  host: string;
  port: number;
  /** What this browser keeps to prove a guest. */
  secret: string;
  remember(secret: string): void;
}

/** A text goes out as it is, everything else as JSON. */
type Service = (question: Question) => unknown;

/** The version of the client that this world speaks with. */
const clientVersion = "33";

const state = { SMOOTH: 1 } as const;

/** The platform's services by method and path. */
export function makeServices(accounts: Accounts, world: World): Record<string, Service> {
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

  return {
    "GET /getVer.php": () => clientVersion,
    "GET /serverlist.php": listServers,
    "GET /SendAccountLogin.php": () => "",
    "POST /SendRoleInfo.php": () => "",
    "GET /notice/notice.json": () => notices,
    "POST /getInfo/getGlasa.php": ({ body }) => agreements.get(new URLSearchParams(body).get("url") ?? "") ?? "",

    // a new guest; who he is, is for this service to say
    "POST /dqlAPI/tapPay/register.php": ({ remember }) =>
      answer(() => {
        const { user, secret } = accounts.addGuest();
        remember(secret);
        return user;
      }),
    // a guest whom this browser remembers, or an account with its password
    "POST /dqlAPI/tapPay/login.php": ({ body, secret }) =>
      answer(() => {
        const { account, pwd, openid } = readForm(body);
        return pwd ? accounts.login(account, pwd) : accounts.loginGuest(secret, openid);
      }),
    // the guest whom this browser remembers gets a name and a password
    "POST /dqlAPI/tapPay/bind.php": ({ body, secret }) =>
      answer(() => {
        const { account, pwd, openid } = readForm(body);
        return accounts.bind(secret, openid, account, pwd);
      }),
  };
}

async function answer(letIn: () => UserInfo | Promise<UserInfo>): Promise<object> {
  try {
    return { errCode: 0, userInfo: await letIn() };
  } catch (error) {
    if (!(error instanceof AccountError)) throw error;
    return { errCode: 1, errMsg: error.message };
  }
}

/** What the client posts to the account services: texts, each of which may be missing. */
function readForm(body: string): { account: string; pwd: string; openid: string } {
  let form: Record<string, unknown>;
  try {
    form = { ...JSON.parse(body) };
  } catch {
    throw new AccountError("请求格式错误");
  }
  const text = (name: string) => (typeof form[name] === "string" ? form[name] : "");
  return { account: text("account"), pwd: text("pwd"), openid: text("openid") };
}
