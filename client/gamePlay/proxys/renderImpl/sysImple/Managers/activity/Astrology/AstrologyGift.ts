import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import type { Pack } from "../PackCell";
import { YBLotteGiftManager } from "../ybLottery/YBLotteGiftManager";

const isSoldOut = ({ tpl, times }: Pack): boolean => times >= tpl!.limitCnt;

/** The packs of the star wheel. They may also be looked at over midnight. */
export class AstrologyGift extends YBLotteGiftManager {
  override getNoticeList(): string[] {
    return super.getNoticeList().filter(name => name !== DAY_CHANGED);
  }

  protected override get packs(): Pack[] {
    return super.packs.sort((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)) || a.tpl!.id - b.tpl!.id);
  }
}
