/*
 * Plays the mall's screen against a simulated server: packs are bought by taps or directly on the
 * server, and then prices, privileges and wallet are compared. The tests share one server and one
 * player, so packs and wealth from an earlier test are still there in the next.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { WealthType } from "#server/feature";
import { dailySelection, MallPrivilege, mallBonus } from "#server/features/dailySelection";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CostMessageBox } from "../Others/CostMessageBox";
import { EconomySrv } from "../Server/EconomySrv";
import type { SPMallBox } from "./SPMallBox";
import "./SPMallManager";
import { SPType } from "./SPType";

/** The packs that are bought for money: for ever, and for a month. */
const [FOR_EVER, MONTH] = [403_201, 15_012];

startScreens();
standIn({ quickHuntManager: { renderHuntInfo: vi.fn() }, actEntranceManager: { hideByCmder() {} } });
const server = joinWorld(role, dailySelection);
// The manager reads its rows at this notice; before it the list has no packs to show.
tell("baseLoadingOk");

const cells = () => screenOf(SysRef.spMallManager).listItem.cells as SPMallBox[];
const buttonOf = (cell: SPMallBox) => cell.getChildByName("btnBuy")!;
const prices = () => cells().map(cell => Reflect.get(buttonOf(cell).getChildByName("price")!, "text"));
/**
 * The bonus as the client adds it up, then as the server does; the two must agree.
 */
const hunts = () => [
  SysRef.spMallManager.getValueByType(SPType.QUICK_TIME),
  mallBonus(server.player, MallPrivilege.QUICK_HUNT),
];

test("a pack brings its privileges until it ends; then it can be bought again", () => {
  server.change(player => player.wallet.set(WealthType.YB, 300));
  open(SysRef.spMallManager);
  expect([prices(), hunts()]).toEqual([
    ["30元", "288"],
    [0, 0],
  ]);
  // Two taps still grant nothing, as the pack is bought on confirming: 300 ingots less 288 leave
  // 12.
  tap(buttonOf(cells()[1]), buttonOf(cells()[1]));
  expect(hunts()).toEqual([0, 0]);
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  expect([prices(), hunts(), server.player.wallet.get(WealthType.YB)]).toEqual([["30元", "已购买"], [1, 1], 12]);
  server.buy(FOR_EVER);
  expect(hunts()).toEqual([2, 2]);
  expect(SysRef.spMallManager.getTimeByType(SPType.QUICK_TIME)).toBe(-1);
  expect(() => server.buy(FOR_EVER)).toThrow();
  // Stops ten seconds before the week pack ends, with the screen open so that its countdown runs.
  pass(7 * day - 10_000);
  open(SysRef.spMallManager);
  // the server's clock is ahead
  world.data.srvSysSec -= 1;
  // Carries even the clock that was set back a second past the end. The week pack can be bought
  // again, and its share of the bonus goes while that of the lasting pack stays.
  pass(15_000);
  expect([prices(), hunts()]).toEqual([
    ["已购买", "288"],
    [1, 1],
  ]);
  // One ingot short of the price, so the tap leaves both price and bonus as they were.
  server.change(player => player.wallet.set(WealthType.YB, 287));
  tap(buttonOf(cells()[1]));
  expect([prices()[1], hunts()]).toEqual(["288", [1, 1]]);
});

test("packs for later levels are listed and sold from there on, and those for money are ordered", () => {
  expect(() => server.buy(MONTH)).toThrow();
  server.change(player => player.wallet.set(WealthType.LEVEL, 45));
  open(SysRef.spMallManager);
  const order = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);
  // A pack for money is ordered by this tap without a confirmation; the spy keeps a real order
  // from being placed.
  tap(buttonOf(cells()[2]));
  expect(order).toHaveBeenCalledWith(MONTH);
});

test("a pack for ever that is told without an end is owned", () => {
  // Each message replaces its whole map. Emptying this one removes any end known for the pack, so
  // ownership rests on its bare entry in the next message.
  tell("13.35", { infos: [] });
  tell("28.56", { infos: [{ tequanmallid: 301 }] });
  open(SysRef.spMallManager);
  expect(prices()[0]).toBe("已购买");
});
