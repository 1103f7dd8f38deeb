/*
 * Tests when packs open by themselves, how they are bought and when they run out, with the real
 * manager against a joined test server. The tests share that server and the setBtnState spy. They
 * change the player through the server, let time pass, and then read the screen or the spy's last
 * call.
 */
import { expect, test, vi } from "vitest";
import type { Button } from "#engine/controls/Button";
import { WealthType } from "#server/feature";
import { mail } from "#server/features/mail";
import { momentPacks } from "#server/features/momentPacks";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import "./HitRwdManager";

const [LEVEL_15, LEVEL_35] = [1611401, 1611403];

const setBtnState = vi.fn();
startScreens();
// Only setBtnState records its calls; the other two methods are there so that calling them does
// nothing.
standIn({ actEntranceManager: { setBtnState, hideByCmder() {}, setEndTime() {} } });
const server = joinWorld(role, mail, momentPacks);
tell("baseLoadingOk");

const rise = (level: number) => server.change(({ wallet }) => wallet.set(WealthType.LEVEL, level));
/**
 * Rising alone opens nothing, as the first test shows; autoCheck does, and the pass gives the
 * panel time to appear.
 */
const comeHome = () => {
  SysRef.hitRwdManager.autoCheck();
  pass(500);
};

test("a pack opens once when the player comes home, and is gone when it was bought", () => {
  rise(15);
  pass(500);
  expect(SysRef.hitRwdManager.isOpen).toBe(false);
  comeHome();
  const { labDesc, boxPay, labTime } = screenOf(SysRef.hitRwdManager);
  expect([labDesc.text, labTime.text]).toEqual([expect.stringContaining("15级"), expect.stringContaining("23:59")]);
  expect((boxPay.getChildByName("btnGet") as Button).label).toBe("6元");
  SysRef.hitRwdManager.closeMe();
  // The pack is still unbought here, yet a second return doesn't open it again; openMe still does.
  comeHome();
  expect(SysRef.hitRwdManager.isOpen).toBe(false);
  SysRef.hitRwdManager.openMe();
  pass(500);
  server.buy(LEVEL_15);
  ItemGetPanel.getMe().closeMe();
  expect([SysRef.hitRwdManager.isOpen, setBtnState.mock.lastCall]).toEqual([false, [15, false, expect.anything()]]);
});

test("heroes who come with five stars bring no pack, one who is raised to them does", () => {
  // Adding a five-star hero reports no starUp, so the pack hangs on this event and not on the
  // stars owned.
  const raise = () => server.change(player => player.did("starUp", 1, { star: 5 }));
  server.change(player => player.heroes.add(10305));
  rise(2);
  comeHome();
  expect(SysRef.hitRwdManager.isOpen).toBe(false);
  raise();
  comeHome();
  expect(screenOf(SysRef.hitRwdManager).labDesc.text).toContain("5星");
});

test("one pack a day comes, the best that was reached, and stays for a day", () => {
  rise(15);
  rise(40);
  // Level 40 is reached on the same day as 15, so the pack for 35 isn't on sale yet.
  expect(() => server.buy(LEVEL_35)).toThrow();
  pass(day);
  // On the next day 41 is past both 15 and 35, and the single tab holds the pack for 35.
  rise(41);
  comeHome();
  const ui = screenOf(SysRef.hitRwdManager);
  expect([ui.listTab.array.length, ui.labDesc.text]).toEqual([1, expect.stringContaining("35级")]);
  tap(ui.btnClose);
  pass(day);
  // A day after it came the pack has run out unbought: buying throws, and the entrance button was
  // last switched off.
  expect(() => server.buy(LEVEL_35)).toThrow();
  expect(setBtnState).toHaveBeenLastCalledWith(15, false, expect.anything());
});
