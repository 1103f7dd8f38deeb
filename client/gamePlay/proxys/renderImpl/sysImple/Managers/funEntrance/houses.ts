/*
 * Lists the buildings of the town as plain data. The town map makes one pressable building from
 * each entry, finding its controls in the home screen by the names given here. A press runs the
 * action, while the function decides whether the building shows as locked.
 */
import type { zhujiemian1UI } from "#ui/zhujiemian1UI";

/** A building of the town, and the feature behind its door. */
export interface House {
  readonly image: keyof zhujiemian1UI;
  /**
   * Its alpha drops to 0 while the function is closed; whether it is visible is left to the red
   * dot bound to the same control.
   */
  readonly dot: keyof zhujiemian1UI;
  readonly action: number;
  /** The function that must be open. */
  readonly func: number;
  /** The feature's field in `SysRef`. */
  readonly manager: string;
  /** The building's name, where that is a control of its own. */
  readonly label?: keyof zhujiemian1UI;
}

/**
 * The manager is a plain string, so a misspelt one still compiles: the lookup in `SysRef` then
 * finds nothing, and each press also asks `panelCanOpen`.
 */
export const houses: readonly House[] = [
  { image: "imgArena", dot: "imgTipArena", action: 6, func: 60, manager: "arenaManager", label: "labArena" },
  { image: "imgCombine", dot: "imgTipCombine", action: 14, func: 57, manager: "combineManager", label: "labMelt" },
  { image: "imgSummon", dot: "imgTipSum", action: 4, func: 58, manager: "summonManager", label: "labSummon" },
  { image: "imgPractice", dot: "imgTipPractice", action: 87, func: 63, manager: "raceTower", label: "labTower" },
  { image: "imgIns", dot: "imgTipTraining", action: 99, func: 62, manager: "trainingManager", label: "labPrac" },
  { image: "imgFate", dot: "imgTipFate", action: 28, func: 66, manager: "divineManager" },
  { image: "imgRift", dot: "imgTipRift", action: 30, func: 67, manager: "riftManager", label: "labChlg" },
  {
    image: "imgMythShop",
    dot: "imgTipMythShop",
    action: 35,
    func: 59,
    manager: "mythShopManager",
    label: "labMythShop",
  },
  { image: "imgClan", dot: "imgTipClan", action: 21, func: 61, manager: "clanManager", label: "labClan" },
  { image: "imgCrossServer", dot: "imgTipCrossServer", action: 84, func: 68, manager: "csManager", label: "labCS" },
  { image: "imgWishing", dot: "imgTipWishing", action: 74, func: 64, manager: "wishSummonMan", label: "labWish" },
  { image: "imgPalace", dot: "imgTipPalace", action: 83, func: 65, manager: "cardupstarMan" },
  { image: "imgWg", dot: "imgTipWg", action: 131, func: 87, manager: "wgEntranMan", label: "labWg" },
];
