import { SysRef } from "#sys/SysRef";
import { CardTableRwdBox, type CountPrize } from "../activity/cardTable/CardTableRwdBox";
import { CurioTreaCmd } from "./CurioTreaCmd";

/** A prize for having hunted often: whose it is, and its bit among the claimed ones. */
export interface HuntPrize extends CountPrize {
  readonly type: number;
  readonly order: number;
}

export class CurioRwdCell extends CardTableRwdBox<HuntPrize> {
  protected override claim({ type: nType, order: nPos }: HuntPrize): void {
    SysRef.sendRpcNotice(CurioTreaCmd.REQ_RWD, { nType, nPos });
  }
}
