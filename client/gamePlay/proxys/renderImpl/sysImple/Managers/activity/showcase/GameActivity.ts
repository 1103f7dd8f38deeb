/*
 * Maps an action number to the opening of a screen. The entries are functions, so building the
 * table opens nothing; `doActivity` runs the one that was asked for. Some name just a hub or
 * manager, others go through `enter` to pick a tab by index, name or subtype.
 */
import { SysRef } from "#sys/SysRef";
import { hub, manager, type Way } from "../../funEntrance/ways";
import { enter } from "../../Others/enter";

/**
 * The outer call fixes the tab while the table is built; the inner function opens it when the lead
 * is followed.
 */
const rewards =
  (tab: number): Way =>
  () =>
    enter(SysRef.rewardManager, feature => feature.openMeByIdx(tab));

/** Where the showcase's actions lead. */
const ways: { readonly [action: number]: Way | undefined } = {
  1: () => enter(SysRef.limitManager, feature => feature.OpenTabByName("多多益善")),
  2: hub("optionSummon"),
  3: manager("goldEgg"),
  4: manager("fanpaiShop"),
  5: hub("ybLotteFrame"),
  6: manager("luckyWelfareBagManager"),
  7: manager("fateUpManager"),
  8: manager("koiManager"),
  9: () => enter(SysRef.limitManager, feature => feature.OpenTabBySubType(80)),
  10: rewards(4),
  11: manager("wishRankManager"),
  12: () => enter(SysRef.hefuActFrame, feature => feature.openMeByName("合服奖励")),
  13: () => enter(SysRef.newCardFrame, feature => feature.openMeByName("英雄预热预售")),
  14: manager("fateRankManager"),
  15: manager("ybPayRank"),
  16: manager("optionFanPai"),
  17: manager("godStoneRankManager"),
  18: hub("fashionLotter"),
  19: rewards(5),
  20: manager("mojinRank"),
  21: rewards(6),
  22: () => enter(SysRef.newCardFrame, feature => feature.OpenTabBySubType(71)),
  23: manager("qiankundashi"),
  24: hub("astrologyAct"),
};

/** Leads from the showcase to the activities. */
export class GameActivity {
  static doActivity(action: number): void {
    // A number without an entry does nothing and raises no error.
    ways[action]?.();
  }
}
