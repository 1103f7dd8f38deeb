/*
 * Plays the server screen as a player would: a test opens the view on the stage, taps controls by
 * their position, and reads back texts, visible boxes and login_click events. Fetch answers from
 * replies, endLogin is a mock whose calls can be read, and performance.now returns a variable that
 * moves only where a frame is run. Stage, storage and clock outlive a test, so each test disposes
 * of the views it opened.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { registerClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { runFrame } from "#engine/frame";
import { page } from "#engine/host/page";
import { storage } from "#engine/host/storage";
import { Pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { registerEngineControls } from "#engine/scene/engineControls";
import { denglu2UI } from "#ui/denglu2UI";
import { LoginInfo } from "../business/LoginInfo";
import { readServerList } from "../business/servers";
import { endLogin } from "../endLogin";
import { TokenLoginView } from "./TokenLoginView";

// Vitest lifts this call above the imports, so the view already gets the mock when its module
// loads.
vi.mock("../endLogin", () => ({ endLogin: vi.fn() }));
registerEngineControls();
// The view looks its ui class up under this name while it is being created, so the registration
// must come first.
registerClass("preUI.denglu2UI", denglu2UI);

/**
 * Ids, states and ports go in as text; the first test sees them come out as the numbers 12 and 80.
 */
const server = (id: number, state = 1) => ({ id: String(id), name: `服${id}`, state: String(state), loginPort: "80" });
/** What the platform answers, by the end of the path. */
let replies: Record<string, unknown>;
const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
let now = 0;
vi.spyOn(performance, "now").mockImplementation(() => now);

beforeEach(() => {
  // Forgets the recorded calls but keeps the replacements, so the message spy and the clock stay
  // in force.
  vi.clearAllMocks();
  replies = {};
  vi.stubGlobal("fetch", async (url: string) => {
    const { pathname, searchParams } = new URL(url);
    // A type parameter takes precedence over the path. A key that a test has not filled gives a
    // 404.
    const reply = replies[searchParams.get("type") ?? pathname];
    return new Response(JSON.stringify(reply ?? null), { status: reply === undefined ? 404 : 200 });
  });
});

function open(args: Record<string, string> = {}, data: object[] = [server(1)], total = 1) {
  vi.stubGlobal("gameArgs", { cp_pfAPIHost: "http://pf", res: "http://res/", loginBg: "a.jpg", ...args });
  // Must be set before the view is created, because the constructor hands this list to the
  // selector.
  TokenLoginView.loginHis = readServerList({ data, pagenum: "10", total });
  const view = stage.addChild(create(TokenLoginView, false));
  const ui = view.children[0] as denglu2UI;
  const chosen = vi.fn();
  view.on("login_click", undefined, chosen);
  runFrame((now += 1000));
  return { view, ui, chosen };
}

function tap(target: Container): void {
  // The tap goes to the middle of the target in stage coordinates, so the layout decides what is
  // hit.
  const { x, y } = target.localToGlobal({ x: target.width / 2, y: target.height / 2 });
  // no time passes here, so each tap comes from another finger
  new Pointer(stage).tap(x, y);
  runFrame((now += 16));
}

test("another server is found by pages, the newest first, and chosen more than once", async () => {
  replies["2"] = { data: [server(9), server(12), server(10)] };
  // 25 servers at 10 a page make three pages; the first label reads 21~30 although the servers end
  // at 25.
  const { view, ui, chosen } = open({}, [server(1)], 25);
  tap(ui.labSelectOthers);
  const label = (cell: Container, name: string) => cell.getChildByName<Container & { label: string }>(name)?.label;
  expect(ui.listSrvSecs.cells.map(cell => label(cell, "btnSrvSec"))).toEqual(["21~30服", "11~20服", "1~10服"]);
  tap(ui.listSrvSecs.getCell(1)!);
  await vi.waitUntil(() => ui.listSrvs.array.length === 3);
  expect(ui.listSrvs.cells.map(cell => label(cell, "btnName"))).toEqual(["服12", "服10", "服9"]);
  for (let time = 0; time < 2; time++) {
    // Opened again by hand, so that the second tap on the same server must also fill in the name
    // and close the box.
    ui.boxSelector.visible = true;
    tap(ui.listSrvs.getCell(0)!);
    expect([ui.labName.text, ui.boxSelector.visible]).toEqual(["服12", false]);
  }
  tap(ui.btnEnterGame);
  expect(chosen.mock.calls).toMatchObject([[{ id: 12, loginPort: 80 }]]);
  view.dispose();
});

test("a list that doesn't come leaves the servers as they are", async () => {
  const alert = vi.spyOn(page, "alert").mockReturnValue();
  const { view, ui } = open();
  tap(ui.labSelectOthers);
  tap(ui.btnRec);
  await vi.waitFor(() => expect(alert).toHaveBeenLastCalledWith("获取服务器列表出错"));
  expect(ui.listSrvs.array).toHaveLength(1);
  view.dispose();
});

test("what speaks against starting is told", () => {
  // 8 alone is told as closed. 12 is 8 + 4 and is told as maintenance, so maintenance is checked
  // first.
  const cases: [object[], string][] = [
    [[server(1, 12)], "服务器维护中，开服时间请关注游戏公告或官网通知"],
    [[server(1, 8)], "服务器已关闭，请关注游戏公告或官网通知"],
  ];
  for (const [data, text] of cases) {
    const { view, ui, chosen } = open({}, data);
    tap(ui.btnEnterGame);
    expect([vi.mocked(endLogin).mock.lastCall?.[0], chosen.mock.calls.length]).toEqual([text, 0]);
    view.dispose();
  }
  const { view, ui } = open({}, []);
  tap(ui.btnEnterGame);
  expect(message).toHaveBeenLastCalledWith("请先选择服务器再登录");
  view.dispose();
});

test("the agreement must be accepted once for each account", () => {
  LoginInfo.qid = "me";
  const first = open({ showAgree: "1" });
  tap(first.ui.btnEnterGame);
  expect([message.mock.calls.length, first.chosen.mock.calls.length]).toEqual([1, 0]);
  tap(first.ui.cAgree);
  tap(first.ui.btnEnterGame);
  expect(first.chosen).toHaveBeenCalledOnce();
  first.view.dispose();
  const second = open({ showAgree: "1" });
  // A new view finds the mark that the first one stored under the account's key.
  expect(second.ui.cAgree.selected).toBe(true);
  second.view.dispose();
  storage.remove(TokenLoginView.agreeID);
});

test("the notices open by themselves, on a tab for each", async () => {
  const notice = (type: string) => ({ type, content: `关于${type}` });
  replies["/notice/news"] = ["一", "二", "三", "四"].map(notice);
  const { view, ui } = open({ noticeName: "news" });
  await vi.waitUntil(() => ui.boxNotice.visible);
  runFrame((now += 16));
  expect(ui.tabNotice.items.map(item => item.label)).toEqual(["一", "二", "三", "四"]);
  tap(ui.tabNotice.items[2]);
  expect(ui.labNotice.html).toBe("关于三");
  view.dispose();

  replies["/notice/news"] = [notice("一")];
  const single = open({ noticeName: "news" });
  // Read before the notices arrive, because a single notice moves the panel up to where the tabs
  // were. Its lower edge stays: from y 100 and height 300 with tabs at 60, it goes to y 60 and
  // height 340.
  const { y, height } = single.ui.pNotice;
  await vi.waitUntil(() => single.ui.boxNotice.visible);
  const { pNotice, tabNotice } = single.ui;
  expect([tabNotice.visible, pNotice.y, pNotice.height]).toEqual([false, tabNotice.y, height + y - tabNotice.y]);
  single.view.dispose();
});
