import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { isTargetClaimed } from "#client/gamePlay/rules/dreamland";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { dreamland2UI } from "#ui/dreamland2UI";
import { single } from "../../Others/single";
import { DreamPanel } from "./DreamPanel";
import type { TargetRow } from "./FRiftKillingRwdTpl";

/** A number of beaten foes that is worth something. */
export interface KillTarget {
  tpl: TargetRow;
  killedNum: number;
  got: boolean;
}

export const isReady = ({ killedNum, got, tpl }: KillTarget): boolean => !got && killedNum >= tpl.reqNum;

/** What can be claimed comes first, what was claimed last. */
const rankOf = (target: KillTarget): number => (target.got ? 2 : isReady(target) ? 0 : 1);

/** What the beaten foes of the day are worth. */
export class FRiftKillingRwdPanel extends DreamPanel<dreamland2UI> {
  /** In the order in which they are shown. */
  private _showArr: readonly KillTarget[] = [];

  static readonly getMe = single(() => create(FRiftKillingRwdPanel, dreamland2UI, undefined, "dreamland.json"));

  /** @param claimed a bit for each claimed target */
  updateKillingInfo(killedNum: number, claimed: number): void {
    const rows = QueryTools.getTplList("mydb_shenjiemubiao_tbl") ?? [];
    this._showArr = rows
      .toSorted((one, other) => one.id - other.id)
      .map((tpl, place) => ({ tpl, killedNum, got: isTargetClaimed(claimed, place) }))
      .sort((one, other) => rankOf(one) - rankOf(other) || (one.got ? -1 : 1) * (one.tpl.id - other.tpl.id));
    if (this._ui) this._ui.listRwds.array = this._showArr;
  }

  /** How many foes the first target asks for. */
  getCurShowReqNum(): number {
    return this._showArr[0]?.tpl.reqNum ?? 0;
  }

  canGetRwd(): boolean {
    return this._showArr.some(isReady);
  }

  /** Claims the first target, or shows all when there is nothing to claim. */
  checkGetRwdOrShowDetail(): void {
    const [first] = this._showArr;
    if (first && isReady(first)) SysRef.fRiftManager.getKillingRwdReq(first.tpl.id);
    else this.openMe();
  }

  override afterOpen(): void {
    this._ui.listRwds.array = this._showArr;
  }
}
