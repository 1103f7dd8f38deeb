/*
 * Shows one kind of item, under a title that the caller picks, with the list of ways to get it.
 * The title waits in a field because the tip's info carries just the item, so `openById` has to
 * set it before `open` leads to `renderInfo`.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { daojutips16UI } from "#ui/daojutips16UI";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { fitBlock } from "../Others/fitBlock";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";

const ROW = 95;

/** Where the divine gear for an empty place comes from. */
export class SZGetWayTips extends TipsBase<daojutips16UI> {
  private _title = "";

  static readonly getMe = single(() => create(SZGetWayTips, daojutips16UI, "daojutips16", "", false));

  openById(item: number, title: string): void {
    this._title = title;
    // Built from a base id alone, so this is a kind of item and not a piece that the player owns.
    this.open(QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: item }));
  }

  override renderInfo(): void {
    const { labTitle, labName, imgCtn, boxGetWay, listGetWay } = this._ui;
    labTitle.text = this._title;
    labName.text = this._info.baseInfo?.name;
    UITools.showItem(imgCtn, this._info).mouseEnabled = false;
    fitBlock(boxGetWay, listGetWay, ItemTool.getAccessList(this._info), ROW);
  }
}
