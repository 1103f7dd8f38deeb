/*
 * Plays the screens of the platform perks and the customer service against a joined server, while
 * the host's abilities, the entrances and fetch are replaced. The tests share one player, one bag
 * and one set of entrances, so what an earlier test claims or invites is still there for the later
 * ones. Hosts are steered through the variables `scene` and `reply` and the spy `deskAdded`, after
 * which an event makes the managers look again.
 */
import { expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PfApi } from "#client/pf/PfApi";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { invitations } from "#server/features/platform/invitations";
import { perks } from "#server/features/platform/perks";
import { recharge } from "#server/features/recharge";
import { customerService } from "#server/http/customerService";
import { SysRef } from "#sys/SysRef";
import { ask, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "./AddDeskManager";
import "./AddFavManager";
import "./FollowManager";
import "./ShareManager";
import { BtnID } from "../funEntrance/BtnID";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ServiceManager } from "./ServiceManager";
import "./VIPServiceManager";

const host = PfApi.getMe();
Object.assign(host, { canAddDesk: true, canAddFav: true, canFollow: true, canShare: true });
let scene = 0;
// The getter reads the variable at each access, so a test changes the scene by assigning to it and
// then calls comeBack to have it noticed.
vi.spyOn(host, "scene", "get").mockImplementation(() => scene);
const deskAdded = vi.spyOn(host, "deskAdded", "get").mockReturnValue(false);
const comeBack = () => EventBridge.getMe().event("sceneChange");

let reply: object = { errCode: 0, data: { ...customerService, amount: 100, wx: "0" } };
/**
 * The reply is built anew for each request from what `reply` holds then. A Response body can be
 * read only once, so a shared one would fail at the second request.
 */
const post = vi.fn(async (_address: string, _request?: { body: string }) => Response.json(reply));
vi.stubGlobal("fetch", post);
vi.stubGlobal("gameArgs", { cp_pfAPIHost: "http://pf", cusFav: "qq" });

startScreens();
// whoever comes back to a dead line is offered another
Object.assign(ACGRender.net!, { connected: true });
/**
 * Mirrors the entrance buttons: a truthy state adds the id, and a falsy one such as 0 or undefined
 * removes it.
 */
const entrances = new Set<number>();
const keepChatFrom = vi.fn((_screen: object) => {});
standIn({
  funEntranceManager: { keepChatFrom, checkShowCPChangeTips() {} },
  actEntranceManager: {
    setBtnState: (id: number, on: unknown) => void (on ? entrances.add(id) : entrances.delete(id)),
  },
});
const server = joinWorld(invitations, perks, recharge);
const message = vi.spyOn(SendMsgTools, "message");
const deskManager = SysRef.addDeskManager;
/** A kind of item that nobody stacks. */
const SWORD = 710001;

/**
 * Counts on across calls, so that each guest joins under a name of his own.
 */
let guests = 0;
function invite(count: number): void {
  for (let guest = 0; guest < count; guest++)
    server.join(`客${++guests}`).ask("2.114", { masterid: server.player.id, isnew: true });
  pass(100);
}

test("the icon on the desktop and the favourite are one perk, claimed once", () => {
  expect([...entrances].sort()).toEqual([BtnID.SHARE, BtnID.FOLLOW, BtnID.ADD_FAV, BtnID.ADD_DESK]);
  const add = vi.spyOn(host, "add2Desktop");
  const { btnOper } = open(deskManager);
  tap(btnOper);
  // Nothing has been added yet, so the press asks the host for the icon and brings no reward.
  expect([btnOper.label, add.mock.calls.length, server.player.bag.count(702020)]).toEqual(["添加到桌面", 1, 0]);
  // The changed answer of the host is noticed only with the event, which turns the same button
  // into the one that claims.
  deskAdded.mockReturnValue(true);
  comeBack();
  expect(btnOper.label).toBe("领取");
  tap(btnOper);
  expect(server.player.bag.count(702020)).toBe(1);
  // One claim takes both entrances away, though only the desktop icon was added.
  expect([entrances.has(BtnID.ADD_DESK), entrances.has(BtnID.ADD_FAV)]).toEqual([false, false]);
  pass(1000);
  ItemGetPanel.getMe().closeMe();

  // hosts may open it again
  tap(open(deskManager).btnOper);
  // The second press is answered with a refusal, and the count stays at 1.
  expect([message.mock.lastCall, server.player.bag.count(702020)]).toEqual([["奖励已经领取过了"], 1]);
});

test("the favourite is claimed by those who come from there, and its guide may look like their host", () => {
  const { btnGetRwd, tabPage, imgInro } = open(SysRef.addFavManager);
  expect(btnGetRwd.disabled).toBe(true);
  scene = 1089;
  comeBack();
  expect(btnGetRwd.disabled).toBe(false);
  // Pages count from 0; the pictures of pages 1 and 3 carry the "qq" that cusFav was set to above.
  const pictures = [0, 1, 2, 3].map(page => {
    tabPage.selectedIndex = page;
    return imgInro.skin;
  });
  expect(pictures).toEqual(["img_bz1", "img_bz2_qq", "img_bz3", "img_bz4_qq"].map(name => `ui/common/${name}.png`));
});

test("who follows the game is thanked as soon as his bag has room, and can look again", () => {
  // Swords don't stack, so one for each free cell fills the bag exactly, whatever it held before.
  server.change(({ bag }) => bag.add(SWORD, bag.cells - bag.all.length));
  tap(open(SysRef.followManager).btnGetRwd);
  expect([message.mock.lastCall, RDBinder.tipType(RDType.FOLLOW)]).toEqual([["背包已满，请先整理背包"], true]);
  server.change(({ bag }) => {
    // The filter yields a separate array, so removing items doesn't disturb the loop.
    for (const item of bag.all.filter(({ dwBaseID }) => dwBaseID === SWORD)) bag.remove(item);
  });
  tap(open(SysRef.followManager).btnGetRwd);
  expect([server.player.bag.count(702011), RDBinder.tipType(RDType.FOLLOW)]).toEqual([1, false]);
  // Unlike the desktop perk, this entrance stays after the claim.
  expect(entrances.has(BtnID.FOLLOW)).toBe(true);
  pass(1000);
  ItemGetPanel.getMe().closeMe();
});

test("invited players bring rewards, until all are claimed", () => {
  const dot = () => RDBinder.tipType(RDType.SHARE);
  const ui = open(SysRef.shareManager);
  const look = () =>
    ui.listShareRwd.cells.slice(0, ui.listShareRwd.array.length).map(cell => {
      const { labReq, btnGet } = partsOf<{ labReq: Button; btnGet: Button }>(cell);
      return `${partsOf<{ labCnt: Label }>(labReq).labCnt.text} ${btnGet.label}`;
    });
  // Presses the first row each time: a claimed row leaves the list and the next one moves up. The
  // panel with the gained items is closed before the next claim.
  const claim = () => {
    const { btnGet } = partsOf<{ btnGet: Button }>(ui.listShareRwd.cells[0]);
    tap(btnGet, btnGet);
    pass(1000);
    ItemGetPanel.getMe().closeMe();
    pass(1000);
  };
  // The tip shows with nothing to claim, because 0 of 3 are invited today.
  expect([look()[0], ui.labDaily.text, dot()]).toEqual(["0/1 未达成", "0/3", true]);
  // its button would lie on those of the rows
  expect(keepChatFrom.mock.lastCall?.[0] === ui).toBe(true);
  invite(7);
  // Runs once for each character, so twice. With 7 guests the two claims bring the row for 5 to
  // the top, still claimable.
  for (const _ of "12") claim();
  expect(look().slice(0, 2)).toEqual(["7/5 领取", "7/10 未达成"]);
  claim();
  // enough for today, and nothing to claim
  expect([look()[0], ui.labDaily.text, dot()]).toEqual(["7/10 未达成", "7/3", false]);

  // nobody gets what he only says
  const ingots = server.player.wallet.get(5);
  // These requests go past the screen: a reward that takes more than 7 guests, one already claimed
  // with a made-up addtimes, and an order that isn't in the table. The ingots must be the same
  // afterwards.
  ask("28.95", { type: 4, order: 4, addtimes: 0 });
  expect(message).toHaveBeenLastCalledWith("邀请的新玩家还不够");
  ask("28.95", { type: 4, order: 1, addtimes: 50 });
  ask("28.95", { type: 4, order: 9, addtimes: 0 });
  expect([message.mock.lastCall, look()[0]]).toEqual([["没有这项奖励"], "7/10 未达成"]);
  expect(server.player.wallet.get(5)).toBe(ingots);

  // Brings the total to 20, enough for the three rows that are left; the last claim empties the
  // list, which closes the screen.
  invite(13);
  for (const _ of "123") claim();
  expect([SysRef.shareManager.isOpen, entrances.has(BtnID.SHARE), dot()]).toEqual([false, false, false]);
});

test("those who have recharged much find the people who look after them", async () => {
  // Must be set before SERVER_READY, because the request takes channel and sid from here at that
  // moment.
  Object.assign(LoginInfo, { channel: "7", _sid: 3 });
  tell(SERVER_READY);
  await vi.waitFor(() => expect(post).toHaveBeenCalled());
  // That fetch was called doesn't mean that its answer is kept yet; this lets the pending promises
  // settle first.
  await new Promise(resolve => setTimeout(resolve));
  const [address, request] = post.mock.lastCall!;
  expect(address).toBe("http://pf/getInfo/getCustomService.php");
  expect(JSON.parse(request!.body)).toMatchObject({ cmd: "get_customservice", channelid: "7", sid: 3 });

  // The reply asks for 100 yuan, which is 1000 ingots: 999 are one too few, and the next one opens
  // the entrance.
  server.change(player => player.did("recharge", 999));
  expect(entrances.has(BtnID.VIP_SERVICE)).toBe(false);
  server.change(player => player.did("recharge", 1));
  expect(entrances.has(BtnID.VIP_SERVICE)).toBe(true);

  const copy = vi.spyOn(host, "copyStr").mockImplementation(() => {});
  const { labQQ, labQQTitle, labWX, labWXTitle, btnCopyQQ } = open(SysRef.vipServiceManager);
  // The account "0" is still written into its label, but its title is hidden.
  expect([labQQTitle.visible, labWXTitle.visible, labWX.text]).toEqual([true, false, "0"]);
  tap(btnCopyQQ);
  expect(copy).toHaveBeenCalledWith(labQQ.text);

  // the service is closed
  reply = { errCode: 1 };
  // What was recharged is still known, so only the failed answer can take the entrance away.
  tell(SERVER_READY);
  await new Promise(resolve => setTimeout(resolve, 10));
  expect(entrances.has(BtnID.VIP_SERVICE)).toBe(false);
});

test("the host's own service is one press away", () => {
  const go = vi.spyOn(host, "navi2Service");
  tap(open(ServiceManager.getMe()).btnService);
  expect(go).toHaveBeenCalledOnce();
  expect(screenOf(ServiceManager.getMe()).btnClose.visible).toBe(true);
});
