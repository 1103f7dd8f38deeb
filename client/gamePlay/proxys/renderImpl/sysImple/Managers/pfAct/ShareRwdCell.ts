/*
 * Draws one row of the invitation rewards and sends its claim through VIPServiceManager, which
 * also supplies the count that decides whether the row is reached.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell, partsOf } from "../Others/ListCell";

type PerkRow = TplRows["mydb_wechat_tbl"];

interface Parts {
  /** Holds the label `labCnt`. */
  labReq: Container;
  listRwd: List;
  btnGet: ScaleButton;
}

/** A reward for invited players, and how many have come. */
export class ShareRwdCell extends ListCell<PerkRow, Parts> {
  protected override prepare(): void {
    // The row is read at the press, so the claim is for whatever the cell shows by then.
    this.parts.btnGet.on("click", this, () => SysRef.vipServiceManager.sendOper(this.dataSource));
  }

  protected override render(row: PerkRow): void {
    const { labReq, listRwd, btnGet } = this.parts;
    const ledger = SysRef.vipServiceManager;
    const isReached = ledger.canGetShareRwd(row);
    // The count is of all invitations, not today's: 7 guests and a row that asks for 5 give "7/5".
    partsOf<{ labCnt: Label }>(labReq).labCnt.text = `${ledger.totalShareNum}/${row.param}`;
    listRwd.array = ItemTool.splitAsItems(row.rwd);
    // Never marked as claimed, because ShareManager lists only rows that are still unclaimed.
    showClaim(btnGet, undefined, claimState(isReached, false), { wait: "未达成" });
  }
}
