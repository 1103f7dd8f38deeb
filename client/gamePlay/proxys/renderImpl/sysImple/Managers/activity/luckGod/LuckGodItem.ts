/*
 * Shows one chest in a list cell: its contents, its cost and whether it can be opened. The data
 * arrives ready made as a `ReachedChest`; `render` draws it, and a click goes through `openChest`
 * to `luckGod`, which does the claiming. The cell marks nothing itself, so it looks opened only
 * once it is drawn anew with `got` set.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { LuckGodChest } from "#client/gamePlay/rules/luckGod";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { claimState, showChest } from "../../Others/showClaim";

/** A chest, and how it stands. */
export interface ReachedChest {
  readonly tpl: LuckGodChest;
  readonly can: boolean;
  readonly got: boolean;
}

interface Parts {
  listRwd: List;
  labPoint: Label;
  imgBox: Picture;
  imgTip: Container;
}

/** A chest of the god of luck, with what is in it. */
export class LuckGodItem extends ListCell<ReachedChest, Parts> {
  protected override prepare(): void {
    // The handler takes no chest along; `openChest` reads `dataSource` at the click, as the cell
    // may hold another one by then.
    this.parts.imgBox.on("click", this, this.openChest);
  }

  protected override render({ tpl, can, got }: ReachedChest): void {
    const { listRwd, labPoint, imgBox, imgTip } = this.parts;
    listRwd.array = ItemTool.splitAsItems(tpl.rwd).map(item => Object.assign(item, { got, setGray: got }));
    labPoint.text = tpl.cost;
    showChest(imgBox, imgTip, claimState(can, got));
  }

  private openChest(): void {
    const { tpl, can, got } = this.dataSource!;
    // `got` is asked first, so an opened chest isn't claimed again even if `can` is still set.
    if (got) SendMsgTools.message("已领取");
    else if (can) SysRef.luckGod.claim(tpl.id);
    else SendMsgTools.message("条件不足");
  }
}
