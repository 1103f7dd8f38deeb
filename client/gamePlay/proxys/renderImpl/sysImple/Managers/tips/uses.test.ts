/*
 * Checks for each item with a use that the button in its tip leads somewhere. The items come from
 * the client's own item table, so a new row gets its test by itself. For each one the bag is
 * filled afresh, the tip opened as from the bag and the button pressed; use then sums up the
 * result from the stock, the windows that opened and the last message.
 */
import { expect, test, vi } from "vitest";
import { world as client } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { boxes } from "#server/features/boxes";
import { draws } from "#server/features/draws/draws";
import { items } from "#server/features/items";
import { SysRef } from "#sys/SysRef";
import { know, open, pass, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { boxtipsUI } from "#ui/boxtipsUI";
import { RoseUsePanel } from "../activity/fest/rose/RoseUsePanel";
import { SelectRunePanel } from "../Rune/SelectRunePanel";
import "../bags/BagManager";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemType } from "../item/ItemType";
import "../summon/SummonManager";
import { EquipTip } from "./EquipTip";
import { FragmentTips } from "./FragmentTips";
import { GetWayTip } from "./GetWayTip";
import { ItemBatchUsePanel } from "./ItemBatchUsePanel";
import { ItemTips } from "./ItemTips";
import { SelectTips } from "./SelectTips";
import { SItemTips } from "./SItemTips";

/**
 * Boxes that open only with a key would otherwise fail for lack of one.
 */
const keys = "704021_100|704022_100";
/** With these, tips let the player do what an item is for. */
const useButtons = ["btnUse", "btnDone", "btnComp"];

startScreens();
const world = joinWorld(items, boxes, draws);
know(EquipTip, FragmentTips, GetWayTip, ItemBatchUsePanel, ItemTips, RoseUsePanel, SelectRunePanel, SelectTips);
const message = vi.spyOn(SendMsgTools, "message");
/** Heroes join the others as soon as the player gets them; they never lie in the bag. */
const usable = QueryTools.getTplList("mydb_item_base_tbl_utf8")!.filter(
  ({ useStr, type }) => useStr !== "0" && type !== ItemType.CARD,
);

/**
 * Windows are told apart by comparing this list before and after a step, so it must be taken
 * before the step.
 */
const panels = (): Container[] => ACGRender.myFloat.children.filter(({ visible }) => visible);

/**
 * Searches depth first. A hidden node ends its branch, so a button inside a hidden box isn't found
 * even if it is visible itself.
 */
function findUseButton(node: Container): Container | undefined {
  if (!node.visible || useButtons.includes(node.name)) return node.visible ? node : undefined;
  return node.children.map(findUseButton).find(button => button);
}

/**
 * Fragments are kept apart from the bag's other items, so they are looked up second.
 */
const owned = (id: number): ItemInfo | undefined =>
  client.data.bag.getItemByBaseId(id) ?? SysRef.bagManager.fragments.all.find(({ dwBaseId }) => dwBaseId === id);

/** The panels that have opened since then. */
const opened = (before: readonly Container[]): Container[] => panels().filter(view => !before.includes(view));

function pressUse(views: readonly Container[]): void {
  // Without a use button there is nothing to tap, and the test fails here.
  tap(views.map(findUseButton).find(button => button)!);
  pass(1000);
}

/** Uses an item as the player does who clicks it in his bag, and tells what came of it. */
function use(id: number): string {
  const bag = panels();
  SItemTips.showTips(owned(id), true, false);
  pass(600);
  // Taken before the press, so that next holds only what the press opened and not the tip itself.
  const tip = panels();
  pressUse(opened(bag));
  const next = opened(tip);
  const asksHowMany = next.some(view => view instanceof boxtipsUI);
  // A window that asks for a number has a button of its own; only pressing that uses the item.
  if (asksHowMany) pressUse(next);
  // The test gives 100, so anything less means that some were used; an item that is gone counts as
  // 0.
  if ((owned(id)?.dwCount ?? 0) < 100) return "used";
  // The last message is returned so that a failing test shows why the item was refused.
  return next.length && !asksHowMany ? "asks for more" : String(message.mock.lastCall);
}

test.each(usable.map(({ name, id }) => [name, id] as const))("the use button of %s does something", (_name, id) => {
  world.change(player => {
    for (const item of player.bag.all) player.bag.remove(item);
    // Set anew for each item, so that a level changed by an earlier one has no influence.
    player.wallet.set(WealthType.LEVEL, 100);
  });
  world.give(`${id}_100|${keys}`);
  open(SysRef.bagManager);
  expect(["used", "asks for more"]).toContain(use(id));
  // Windows left open would count as part of the next item's starting point.
  UIStage.getInstance().closeALLFloatUI();
  pass(500);
});
