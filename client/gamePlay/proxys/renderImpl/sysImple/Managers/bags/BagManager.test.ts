import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { managers } from "#client/game/acg/render/managers";
import { items } from "#server/features/items";
import { warehouse } from "#server/features/warehouse";
import { SysRef } from "#sys/SysRef";
import { answer, open, pass, startScreens, tap } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../Others/OthersManager";
import { ItemTips } from "../tips/ItemTips";
import "../vault/VaultManager";
import { BagManager } from "./BagManager";

// kinds of items
const gift = 704001;
const sword = 710001;
const fragment = 719002;

startScreens();
const server = joinWorld(warehouse, items);

beforeAll(() => {
  for (const target of [SysRef, managers]) Object.assign(target, { funcopenManager: { sysAvailable: () => true } });
});

const kinds = (): number[] => open(SysRef.bagManager).listItems.array.map(item => (item as ItemInfo).dwBaseId);

test("a used item is gone, and the player sees what it held", () => {
  server.give(`${gift}_1|${sword}_1`);
  expect(kinds()).toEqual([gift]);
  tap(open(SysRef.bagManager).listItems.cells[0]);
  tap(open(ItemTips.getIns()).btnUse);
  pass(3000);
  expect(ItemGetPanel.getMe().isOpen).toBe(true);
  expect(world.data.wealth.gold).toBe(5000);
  ItemGetPanel.getMe().closeMe();
  expect(kinds()).not.toContain(gift);
});
