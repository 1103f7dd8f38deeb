import { isFoe, stageKinds, stageStates } from "#client/gamePlay/rules/expedition";

/** What stands on a stage: a picture of the expedition's atlas, or the id of an effect. */
const signs: Readonly<Record<number, string>> = {
  [stageKinds.MOB]: "1044",
  [stageKinds.ELITE]: "1045",
  [stageKinds.BOSS]: "1046",
  [stageKinds.SHOP]: "img_shangdian.png",
  [stageKinds.FUNTAIN]: "1049",
  [stageKinds.REVIVE]: "1050",
  [stageKinds.TAVERN]: "img_jiuguan.png",
  [stageKinds.TREASURE]: "1047",
  [stageKinds.PORTAL]: "1051",
};
/** A beaten foe has left rare items. */
const LEFT_ITEMS = "1048";

const Kinds = Object.assign(class {}, stageKinds);

/** The kinds of stages on the map: `HExpdStageType.SHOP` is 3. */
export class HExpdStageType extends Kinds {
  /** What a stage shows; empty for nothing. */
  static getEventRes(kind: number, state: number): string {
    if (isFoe(kind) && state === stageStates.BEGUN) return LEFT_ITEMS;
    return isFoe(kind) && state === stageStates.FINISHED ? "" : (signs[kind] ?? "");
  }
}
