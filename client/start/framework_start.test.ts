/*
 * Checks the way from the page's settings to the start of the framework, and where uncaught errors
 * end up. Requests are answered from a queue that each test fills, and their addresses are noted.
 * Alerts, reloads and the framework's start are replaced by empty functions, so a test can count
 * them without anything really starting.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { Framework } from "#client/vudra/framework/Framework";
import { Logger } from "#client/vudra/tools/log/Logger";
import { page } from "#engine/host/page";
import { loader } from "#engine/load/Loader";
import { hearErrors } from "./errors";
import { framework_start } from "./framework_start";

/** What the next requests are answered with; a number is a failure. */
let replies: (string | number)[] = [];
let asked: string[] = [];

beforeEach(() => {
  asked = [];
  vi.stubGlobal("fetch", async (url: string) => {
    asked.push(url);
    // An exhausted queue answers with an empty text and status 200.
    const reply = replies.shift() ?? "";
    return new Response(String(reply), { status: typeof reply === "number" ? reply : 200 });
  });
  vi.spyOn(page, "alert").mockImplementation(() => {});
  vi.spyOn(page, "reload").mockImplementation(() => {});
  vi.spyOn(Framework.prototype, "start").mockImplementation(() => {});
  Logger.getMe().level = "OFF";
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  // A test may assign the settings directly, which unstubbing doesn't undo; hence this comes after
  // it.
  globalThis.gameArgs = undefined;
});

test("fetched settings take the place of the page's; until they come, the player is told and it is tried again", async () => {
  vi.stubGlobal("gameArgsUrl", "http://platform/args");
  vi.stubGlobal("gameArgs", { cver: "GOOGLE", res: "./" });
  // The first reply fails by its status, the second in parsing, and the third parses but is turned
  // away as null. That makes three alerts and four requests before the start.
  replies = [500, "no json", "null", '{"cver":"QMJ","urlVal":"?versiontype=0&username=me","versiontype":1}'];
  new framework_start();
  await vi.waitFor(() => expect(Framework.prototype.start).toHaveBeenCalledOnce());
  expect(asked).toEqual(Array(4).fill("http://platform/args?ver=33&"));
  expect(page.alert).toHaveBeenCalledTimes(3);
  // what the fetched settings say goes before the launch query in them
  expect([Global.CVER, LoginInfo.qid, LoginInfo.varsiontype]).toEqual(["QMJ", "me", "1"]);
});

test("without a channel the game doesn't start", () => {
  vi.stubGlobal("gameArgs", { res: "./" });
  new framework_start();
  expect(Framework.prototype.start).not.toHaveBeenCalled();
  expect(page.alert).toHaveBeenCalledWith(expect.stringContaining("cver"));
});

test("errors that nobody caught go to the service, or without one to the player, once each", () => {
  let tell = (_error?: Error): void => {};
  // Catches the listener that hearErrors registers, so that tell can play the browser's error
  // event. A second hearErrors puts its own listener in place of the first.
  vi.stubGlobal("addEventListener", (type: string, listener: (event: object) => void) => {
    if (type === "error") tell = error => listener({ error, message: "Script error." });
  });
  const error = new Error("broken");

  globalThis.gameArgs = { dataHost: "http://data/", errorLogPath: "log.php" };
  hearErrors(() => true);
  // Without an error object nothing is sent, so the next call accounts for the single request.
  tell();
  tell(error);
  // No waiting is needed: the request reaches fetch before sendURLRequest first pauses.
  expect(asked).toHaveLength(1);
  const report = new URL(asked[0]);
  expect([report.origin + report.pathname, report.searchParams.get("errorInfo")]).toEqual([
    "http://data/log.php",
    `玩家未起名--->broken\n${error.stack}`,
  ]);

  // Without dataHost there is no service address, so errors go to the player.
  globalThis.gameArgs = { errorLogPath: "log.php" };
  let isDebug = false;
  hearErrors(() => isDebug);
  const log = vi.spyOn(Logger.getMe(), "error").mockReturnValue();
  // The repeated error is told once; the missing one leaves only its message in the log.
  for (const one of [error, error, undefined]) tell(one);
  expect(page.alert).toHaveBeenCalledOnce();
  expect(log.mock.calls).toEqual([["Script error."]]);
  // The debug state is asked at each failed load, so this one stays silent and the next is told.
  loader.event("error", "a.png");
  isDebug = true;
  loader.event("error", "b.png");
  expect(vi.mocked(page.alert).mock.calls.slice(1)).toEqual([["加载资源失败--》b.png"]]);
  expect(asked).toHaveLength(1);
});
