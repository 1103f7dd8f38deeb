import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { boxtips1UI } from "#ui/boxtips1UI";
import { ItemTool } from "../item/ItemTool";
import { TipsBase } from "./TipsBase";

const CELL_HEIGHT = 106;
const GAP = 10;

/** What can come out of a random box. */
export class RandomBoxRwdTip extends TipsBase<boxtips1UI, RowIn<"mydb_lotterycontrol_tbl">> {
  static readonly getMe = single(() => create(RandomBoxRwdTip, boxtips1UI));

  override renderInfo(): void {
    const { box1, listItem1, box2, listItem2 } = this._ui;
    showRewards(box1, listItem1, this._info.rwdGreat);
    showRewards(box2, listItem2, this._info.rwdRare);
  }
}

/** Fills a list, and makes it and its box as high as the items need. */
function showRewards(box: Container, list: List, rewards: string): void {
  const items = ItemTool.splitAsItems(rewards);
  list.array = items;
  list.height = Math.ceil(items.length / list.repeatX) * (CELL_HEIGHT + list.spaceY);
  box.height = list.y + list.height + GAP;
}
