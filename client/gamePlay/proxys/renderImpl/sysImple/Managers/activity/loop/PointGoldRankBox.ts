import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { showMedal } from "../../Others/runtime/medals";

/** What places of a ranking get. */
export interface Prize {
  /** The first place and the last. */
  readonly param1: number;
  readonly param2: number;
  /** As tables of rankings write it, "701001_100|702005_1", or as lines of activities do, "701001:100|702005:1". */
  readonly rwds?: string;
  readonly rwd0?: string;
}

interface Parts {
  imgRank: Picture;
  labRank: Label;
  listItem: List;
}

const CELL = 106;
const GAP = 6;

/** Shows what a prize consists of, on a list that is as wide as that. */
export function showPrize(list: List, { rwds, rwd0 }: Prize): void {
  const things = rwds ? ItemTool.splitAsItems(rwds) : ItemTool.splitAsItems(rwd0, "|", ":");
  list.width = CELL * things.length + GAP * (things.length - 1);
  list.array = things;
}

/** The prize of a place, or of all places from one to another. */
export class PointGoldRankBox extends ListCell<{ readonly tpl: Prize }, Parts> {
  protected override render({ tpl }: { readonly tpl: Prize }): void {
    const { imgRank, labRank, listItem } = this.parts;
    const { param1: first, param2: last } = tpl;
    const hasMedal = showMedal(imgRank, first === last ? first : 0);
    labRank.text = hasMedal ? "" : first === last ? first : `${first}-${last}`;
    showPrize(listItem, tpl);
  }
}
