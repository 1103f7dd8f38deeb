import { world } from "#client/game/acg/logic/world";
import { pointer, type Tap } from "#engine/Pointer";
import { SysRef } from "#sys/SysRef";
import type { DrawAgain } from "./DrawAgain";

/** Command ids of the draws, and what is known of those that are on their way. */
export class SummonCmd {
  static readonly REQ_SUM = "3.62";
  static readonly RET_SUM = "3.63";
  static readonly MSG_SUM = "3.64";
  static readonly INFO_AD = "3.176";
  static readonly REQ_GET_AD_RWD = "3.177";

  /** What each of them would take again, by the tap that has drawn. */
  private static readonly _again = new WeakMap<Tap, DrawAgain>();
  /** The items that they take. */
  private static _taken: { tap: Tap; id: number; cnt: number }[] = [];

  /** Draws: `counttype` says how many, 0 for one and 1 for ten. */
  static draw(what: netData.Request<"3.62">, isFree = false): void {
    const { againInfo } = SysRef.summonManager;
    const { tapped: tap } = pointer;
    if (tap && againInfo) {
      const { id, cnt } = againInfo;
      SummonCmd._again.set(tap, againInfo);
      // without them the player has agreed to pay with ingots
      if (!isFree && SummonCmd.hasItems(id, cnt)) SummonCmd._taken.push({ tap, id, cnt });
    }
    SysRef.sendRpcNotice(SummonCmd.REQ_SUM, what);
  }

  /** Whether there are items for one more draw, besides those on their way: else ingots would pay for it, unasked. */
  static hasItems(item: number, count: number): boolean {
    SummonCmd._taken = SummonCmd._taken.filter(({ tap }) => tap.waits);
    const taken = SummonCmd._taken.reduce((sum, { id, cnt }) => (id === item ? sum + cnt : sum), 0);
    return world.data.bag.getItemCountByBaseId(item) >= taken + count;
  }

  /** What the draw that is being answered would take again: on a slow line it needn't be the last one. */
  static get again(): DrawAgain | undefined {
    return (pointer.tapped && SummonCmd._again.get(pointer.tapped)) ?? SysRef.summonManager.againInfo;
  }
}
