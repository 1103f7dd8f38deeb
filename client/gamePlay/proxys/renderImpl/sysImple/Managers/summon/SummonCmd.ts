import { world } from "#client/game/acg/logic/world";
import { pointer, type Tap } from "#engine/Pointer";
import { SysRef } from "#sys/SysRef";
import type { DrawAgain } from "./DrawAgain";

/** Command ids of the draws. */
export class SummonCmd {
  static readonly REQ_SUM = "3.62";
  static readonly RET_SUM = "3.63";
  static readonly MSG_SUM = "3.64";
  static readonly INFO_AD = "3.176";
  static readonly REQ_GET_AD_RWD = "3.177";

  /** What the same again would take, by the taps that have drawn. */
  private static readonly _again = new WeakMap<Tap, DrawAgain>();
  /** The taps whose draws may still be on their way. */
  private static _open: Tap[] = [];

  /** Draws: `counttype` says how many, 0 for one and 1 for ten. */
  static draw(what: netData.Request<"3.62">): void {
    const { againInfo } = SysRef.summonManager;
    if (pointer.tapped && againInfo) {
      SummonCmd._again.set(pointer.tapped, againInfo);
      SummonCmd._open = [...SummonCmd._open.filter(({ waits }) => waits), pointer.tapped];
    }
    SysRef.sendRpcNotice(SummonCmd.REQ_SUM, what);
  }

  /** Whether items pay for a draw, besides those that are on their way: else it would take ingots unasked. */
  static hasItems(item: number, count: number): boolean {
    const others = SummonCmd._open.filter(({ waits }) => waits).map(tap => SummonCmd._again.get(tap)!);
    const taken = others.reduce((sum, { id, cnt }) => (id === item ? sum + cnt : sum), 0);
    return world.data.bag.getItemCountByBaseId(item) >= taken + count;
  }

  /** What the draw would take again whose answer is being told: on a slow line it needn't be the last one. */
  static get again(): DrawAgain | undefined {
    return (pointer.tapped && SummonCmd._again.get(pointer.tapped)) ?? SysRef.summonManager.againInfo;
  }
}
