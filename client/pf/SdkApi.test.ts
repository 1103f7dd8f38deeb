/*
 * Puts the publisher's adapters through the same login, payment and role reports, so that what
 * SdkApi promises holds on each host despite their different SDKs; the text check runs on one of
 * them. Each round starts a host, lays the wanted replies into answers, acts, waits with settle
 * and reads the recorded calls. Expected values such as role 501, level 30 and account "q1" come
 * from the test kit's host.
 */
import { afterEach, expect, test } from "vitest";
import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { answers, leaveHost, settle, startHost, takeCalls } from "#test/kit/hosts";
import { PFApiQMJApp } from "./PFApiQMJApp";
import type { PfApi } from "./PfApi";
import { PfApiOppo } from "./PfApiOppo";
import { PfApiQQ } from "./PfApiQQ";
import { PfApiWeb } from "./PfApiWeb";
import { PfApiWX } from "./PfApiWX";

// The ampersand shows that the version is encoded in service paths: "A&B" has to arrive as
// "A%26B", or the fakes' paths below wouldn't match.
Global.CVER = "A&B";
afterEach(leaveHost);

/** The app shell's SDK is ready from the start. */
class ReadyApp extends PFApiQMJApp {
  constructor() {
    super();
    this.checkSdkLogin();
    // The login reply is a JSON text here and names its moment timeStamp instead of ts, yet the
    // check must get the same body as from the other hosts.
    answers["login"] = JSON.stringify({ openid: "o1", sign: "s1", channelid: 9, timeStamp: 5 });
  }
}

/**
 * ReadyApp has to stay last, because the payment test takes only the first four.
 */
const hosts: (new () => PfApi)[] = [PfApiQQ, PfApiWX, PfApiOppo, PfApiWeb, ReadyApp];
const CHECK = "/verification/is_A%26B.php";

/** Logs in and gives what the host had to do for it; "in" when the game goes on. */
async function login(adapter: PfApi) {
  // Drops the calls made while the host started, so that the result holds those of the login
  // alone.
  takeCalls();
  let isIn = false;
  adapter.initSdkNLogin("", () => {
    isIn = true;
  });
  await settle();
  return { isIn, calls: takeCalls() };
}

test("whom the SDK has logged in and the platform confirms is let in", async () => {
  for (const Adapter of hosts) {
    const { isIn, calls } = await login(startHost(Adapter));
    expect(isIn, Adapter.name).toBe(true);
    expect(calls).toContainEqual([CHECK, { openid: "o1", timeStamp: 5, sign: "s1" }]);
    const { qid, pfSign, channel, userData, pfSDK } = LoginInfo;
    expect([qid, pfSign, channel, userData?.["openid"], typeof pfSDK]).toEqual(["o1", "s1", "9", "o1", "object"]);
  }
});

test("a login that fails is told, and the player can try again", async () => {
  // Only the reply "1" confirms a signature. "0" is refused with the same words as a null reply,
  // since both ways out of takeUser share one message. The optional space in the first pattern
  // allows for either spelling.
  const failures: [operation: string, answer: unknown, text: RegExp][] = [
    ["login", null, /^sdk ?登录失败$/],
    [CHECK, "0", /^签名验证失败$/],
    [CHECK, null, /^签名验证失败$/],
    ["init", null, /^sdk登录失败$/],
  ];
  for (const Adapter of hosts)
    for (const [operation, answer, text] of failures) {
      // The host starts before the bad answer is set: ReadyApp's constructor writes a good login
      // into answers and would otherwise replace it.
      const adapter = startHost(Adapter);
      // messengers only
      if (operation === "init" && Adapter !== PfApiQQ && Adapter !== PfApiWX) continue;
      // the bridge gives a text, whatever happened
      answers[operation] = operation === "login" && Adapter === ReadyApp ? "cancelled" : answer;
      const { isIn, calls } = await login(adapter);
      // An alert carries its text directly, while other calls are searched for a title.
      const told = calls.map(([name, said]) => (name === "alert" ? said : (said as { title?: string })?.title));
      expect([isIn, told.some(said => text.test(String(said)))], `${Adapter.name} ${operation}`).toEqual([false, true]);
      const waysOn = ["reload", "restartMiniProgram", "exitApplication"];
      // Follows the two branches of failLogin: either the login button is there for another try,
      // or the host is restarted or closed.
      expect(adapter.showLogin || calls.some(([name]) => waysOn.includes(name)), Adapter.name).toBe(true);
    }
});

test("the order says who pays, goes to the host, and a payment that fails is told", async () => {
  const ORDER = "/rechargeapi/is_rechargeA%26B.php";
  for (const Adapter of hosts.slice(0, 4)) {
    const adapter = startHost(Adapter);
    // WeChat asks check about paying after a role report, so this has to come before the order.
    adapter.sendRoleInfo();
    answers[ORDER] = '{"order":8}';
    for (const operation of ["pay", "purchase"]) answers[operation] = { status: 1, statusText: "余额不足" };
    takeCalls();
    adapter.checkRecharge({ id: 6 }, "extra");
    await settle();
    // Relies on the order of calls: the order service, then the SDK's payment, then the message to
    // the player.
    const [[, order], [operation, paid], [, told]] = takeCalls();
    // checkRecharge joins the player's id, his level and the caller's extra with bars, which gives
    // "501|30|extra".
    expect(order, Adapter.name).toMatchObject({ goodsid: 6, exts: "501|30|extra", accountid: "q1" });
    expect([operation, paid]).toEqual(
      operation === "pay" ? ["pay", { order: 8 }] : ["purchase", { data: { order: 8 } }],
    );
    expect(JSON.stringify(told)).toContain("余额不足");
  }
});

test("each host hears of the player's role in its own form", async () => {
  const texts = { serverid: "3", servername: "晨星", rolelevel: "30", fightvalue: "8000" };
  const numbers = { serverid: 3, servername: "晨星", rolelevel: 30 };
  const paying = { props: 1, vip: "2", moneynum: "600", openid: "q1", fightvalue: 8000 };
  const me = { roleid: "501", rolename: "慕容雪" };
  // Sent when a server is chosen, before there is a role. The web adapter overrides that report
  // and names the current role instead, hence `me` in its case.
  const nobody = { roleid: "none", rolename: "none" };
  // A chosen server brings the stored creation time 1700, a new role its own 1800. The expected
  // records for QQ have neither openid nor creation time.
  const cases: [new () => PfApi, operation: string, chosen: object, created: object][] = [
    [PfApiQQ, "save", { type: 1, ...texts, ...nobody }, { type: 2, ...texts, roleid: "9", rolename: "新人" }],
    [
      PfApiWX,
      "save",
      { type: 1, openid: "q1", ...texts, ...nobody, rolecreatetime: "1700" },
      { type: 2, openid: "q1", ...texts, roleid: "9", rolename: "新人", rolecreatetime: "1800" },
    ],
    [
      PfApiOppo,
      "save",
      { datatype: 1, openid: "q1", ...texts, ...nobody, rolecreatetime: "1700" },
      { datatype: 2, openid: "q1", ...texts, roleid: "9", rolename: "新人", rolecreatetime: "1800" },
    ],
    [
      PFApiQMJApp,
      "submitInfo",
      { type: "1", openid: "q1", ...numbers, ...nobody, viplevel: 2 },
      { type: "2", openid: "q1", ...numbers, roleid: 9, rolename: "新人", viplevel: 2 },
    ],
    [
      PfApiWeb,
      "/verification/is_check_A%26B.php",
      { ...paying, datatype: 1, ...numbers, ...me, roleid: 501, rolecreatetime: "1700" },
      { ...paying, datatype: 2, ...numbers, roleid: 9, rolename: "新人", rolecreatetime: "1800" },
    ],
  ];
  for (const [Adapter, operation, chosen, created] of cases) {
    const adapter = startHost(Adapter);
    takeCalls();
    adapter.sendSelectSvr();
    adapter.sendCreateRole("新人", 9, 1800);
    const reports = takeCalls().filter(([name]) => name === operation);
    // The app gets its report as a JSON text, the others as an object.
    const told = reports.map(([, report]) => (typeof report === "string" ? JSON.parse(report) : report));
    expect(told, Adapter.name).toEqual([chosen, created]);
  }
});

test("the platform judges texts before others see them", async () => {
  const SERVICE = "/getInfo/getSpeech.php";
  const adapter = startHost(PfApiOppo);
  const judge = async (reply: unknown, more?: object) => {
    // Whole argument lists are kept, so a verdict with a third argument differs from one without,
    // and an empty list means that verdict was never called.
    const verdicts: unknown[] = [];
    answers[SERVICE] = reply;
    takeCalls();
    adapter.checkContentSensitive("你好", (...verdict) => verdicts.push(verdict), 1, more);
    await settle();
    return verdicts;
  };
  const say = (status: number) => ({ code: 200, data: { status, content: "**" } });
  // Status 0 is the only one that lets a text through. 2 refuses it with a third argument, true; 1
  // and the unknown 7 simply refuse. Without code 200 the original text comes back in place of
  // "**".
  expect(await judge(say(0))).toEqual([[true, "**"]]);
  expect(await judge(say(1))).toEqual([[false, "**"]]);
  expect(await judge(say(2))).toEqual([[false, "**", true]]);
  expect(await judge(say(7))).toEqual([[false, "**"]]);
  expect(await judge({ code: 500 })).toEqual([[false, "你好"]]);
  // neither sent nor refused, but the player knows
  expect(await judge(null)).toEqual([]);
  expect(takeCalls().at(-1)).toEqual(["message", "网络异常，请稍后再试"]);

  // Pairs of the chat's kind and the service's. Kinds outside the map become 9, and so does a
  // missing one, as Number(undefined) is NaN and finds no entry.
  for (const [kind, name] of [
    [1, 1],
    [7, 4],
    [5, 6],
    [2, 9],
    [undefined, 9],
  ]) {
    await judge(say(1), { msgtype: kind, roleid: 4 });
    const [[, body]] = takeCalls();
    // The paid total of 600 is divided by 10, giving 60. Role 4 replaces 501 because the extra
    // fields are spread last.
    expect(body).toMatchObject({ content: "你好", type: 1, msgtype: name, roleid: 4, rechargeamount: 60 });
    expect(body).toMatchObject({ ostype: "ANDROID", roleviplevel: 2, gameid: "11" });
  }
});
