/*
 * Plays the life of red packets against a server in the same process: paying, taking shares,
 * running out, expiring and ranking. Purchases are made directly on the server, while the screen
 * is used for choosing, tapping and reading what the player sees. Time is moved on by hand, so
 * answers and the manager's regular check take effect only after a pass.
 */
import { expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { WealthType } from "#server/feature";
import { guildPackets } from "#server/features/guild/packets";
import { payOrder, placeOrder } from "#server/world/orders";
import { SysRef } from "#sys/SysRef";
import { foundGuild, guildFeatures, joinGuild } from "#test/kit/guild";
import { ask, day, know, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { EconomySrv } from "../../Server/EconomySrv";
import "../ClanManager";
import "./ClanRedBagManager";
import type { Packet } from "./packet";
import { RedBagTip } from "./RedBagTip";

startScreens();
const server = joinWorld(...guildFeatures, guildPackets);
/**
 * The spy lets the calls through and records them, so tests can ask what the player was told last.
 */
const message = vi.spyOn(SendMsgTools, "message");
know(RedBagTip);
LoginInfo.loginRole = server.player.role.name;
const dot = (): boolean => RDBinder.tipType(RDType.CLAN_RED_BAG);
/**
 * Reads the packets from the list on the screen, so the manager's screen must have been opened
 * before.
 */
const packets = () => screenOf(SysRef.clanRedBagManager).listGet.array as readonly Packet[];

/** What came is shown over the screen. */
function leaveReward(): void {
  ItemGetPanel.getMe().closeMe();
  pass(500);
}

/** The goods with which packets are bought, by their tiers. */
const goods = (tier: number): number => 18_000 + tier;

test("a packet is paid for, and everybody takes one share of it", () => {
  // Starts the manager's regular check; without it the dot would never be set.
  tell(UINotice.FUNC_CONDITION_INITED, undefined, true);
  foundGuild(server);
  const other = joinGuild(server, "晚霞");
  // Keeps the client from starting a real payment. The purchase itself is made below on the
  // server.
  const order = vi.spyOn(EconomySrv, "gotoPrepay").mockReturnValue(true);
  const { listItem, btnRedBag, labSum, tabRedBag, listGet } = open(SysRef.clanRedBagManager);
  // Index 1 is the second tier, which is why goods(2), that is 18002, is expected in the order.
  listItem.selectedIndex = 1;
  expect([labSum.text, btnRedBag.label, tabRedBag.selectedIndex]).toEqual(["300", "30元发放", 0]);
  tap(btnRedBag);
  expect(order.mock.lastCall?.[0]).toMatchObject({ id: goods(2) });
  server.buy(goods(2));
  // Longer than the 300 between two checks, so the dot has been brought up to date.
  pass(400);
  expect([packets().length, packets()[0].leftresnum >= 300, dot()]).toEqual([1, true, true]);
  const ingots = server.player.wallet.get(WealthType.YB);
  tabRedBag.selectedIndex = 1;
  leaveReward();
  tap(listGet.cells[0]);
  pass(400);
  leaveReward();
  expect([packets()[0].canGet, dot(), server.player.wallet.get(WealthType.YB) > ingots]).toEqual([false, false, true]);
  // Takes what the other player has heard so far, so that the answers below belong to his two
  // requests.
  other.hear();
  const { i64onlyid } = packets()[0];
  other.ask("6.118", { i64onlyid });
  other.ask("6.118", { i64onlyid });
  expect(other.hear().filter(([id]) => id === "6.119")).toMatchObject([
    ["6.119", { errcode: 0 }],
    ["6.119", { errcode: 6 }],
  ]);
  pass(100);
  // a tap on one that he has a share of shows who else has
  tap(listGet.cells[0]);
  const { labNum, listGrab, labTime } = screenOf(RedBagTip.getMe());
  // Two of 15 shares are gone, the player's and the other's, which leaves 13 and gives two entries
  // in the list.
  expect([labNum.text, listGrab.array!.length, labTime.text]).toEqual(["13/15", 2, "23小时59分"]);
  // After a day the packet has expired: its tip closes and the list is empty.
  pass(day);
  expect([RedBagTip.getMe().isOpen, packets().length]).toEqual([false, 0]);
});

test("two who want the last share: one gets it", () => {
  const guild = foundGuild(server);
  server.change(() => guild.change({ level: 3 }));
  const others = Array.from({ length: 12 }, (_, index) =>
    joinGuild(server, `路人${"甲乙丙丁戊己庚辛壬癸子丑"[index]}`),
  );
  server.buy(goods(1));
  open(SysRef.clanRedBagManager);
  const [{ i64onlyid }] = packets();
  // Eleven members take a share each and the player takes the twelfth, the last. The one who joins
  // afterwards gets error 2.
  const results = others.slice(0, 11).map(one => {
    one.ask("6.118", { i64onlyid });
    return one.hear().find(([id]) => id === "6.119")?.[1];
  });
  expect(results.every(result => (result as { errcode: number }).errcode === 0)).toBe(true);
  ask("6.118", { i64onlyid });
  expect(packets()[0]).toMatchObject({ leftresnum: 0, canGet: false });
  const late = joinGuild(server, "来迟了");
  late.ask("6.118", { i64onlyid });
  expect(late.hear().find(([id]) => id === "6.119")?.[1]).toMatchObject({ errcode: 2 });
});

test("who pays when no packet can be made gets ingots, and is told why", () => {
  const { wallet } = server.player;
  foundGuild(server);
  // Three packets use up the day's number for this tier, so the server refuses the fourth.
  for (let count = 0; count < 3; count++) server.buy(goods(3));
  const before = wallet.get(WealthType.YB);
  expect(() => server.buy(goods(3))).toThrow();
  const { tabRedBag, listItem, btnRedBag } = open(SysRef.clanRedBagManager);
  tabRedBag.selectedIndex = 0;
  listItem.selectedIndex = 2;
  tap(btnRedBag);
  // The screen refuses too, before any payment starts, and the ingots stay as they were.
  expect(message).toHaveBeenLastCalledWith("今日发放红包次数已满，请明天再来");
  expect(wallet.get(WealthType.YB)).toBe(before);
  // The order is placed while the player is still a member and paid after he has left. The server
  // then can't make a packet and gives 60 ingots instead.
  const order = server.world.change(() => placeOrder(server.player, goods(1)))!;
  ask("6.53");
  payOrder(server.world, order);
  pass(100);
  expect([wallet.get(WealthType.YB) - before, message.mock.lastCall]).toEqual([60, ["尚未加入家族，红包未能发放"]]);
});

test("the ranking tells who has paid most, for gold and ingots alike", () => {
  foundGuild(server);
  const other = joinGuild(server, "晚霞");
  // Two packets of 60 make 120, fewer than the other's single one of 300: the value decides, not
  // the number of packets.
  for (let count = 0; count < 2; count++) server.buy(goods(1));
  server.buy(goods(2), other.player);
  const { tabRedBag, listRank } = open(SysRef.clanRedBagManager);
  tabRedBag.selectedIndex = 2;
  pass(100);
  expect(listRank.array).toMatchObject([
    { rank: 1, playername: other.player.role.name, totalvalue: 300, totalnum: 1 },
    { rank: 2, playername: server.player.role.name, totalvalue: 120, totalnum: 2 },
  ]);
});

test("a packet keeps its place when somebody takes a share", () => {
  foundGuild(server);
  const other = joinGuild(server, "晚霞");
  for (let count = 0; count < 3; count++) server.buy(goods(1));
  open(SysRef.clanRedBagManager);
  const ids = () => packets().map(({ i64onlyid }) => i64onlyid);
  const before = ids();
  other.ask("6.118", { i64onlyid: before[0] });
  pass(100);
  // The one entry in grabList proves that the update has arrived, so the unchanged order isn't
  // just an old list.
  expect([ids(), packets()[0].grabList.length]).toEqual([before, 1]);
});
