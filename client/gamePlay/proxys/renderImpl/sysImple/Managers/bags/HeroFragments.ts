import type { Known } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemType } from "../item/ItemType";

/** A kind of hero fragment with the player's count of it; its own id is that of the kind. */
export type Fragment = Known<ItemInfo> & { i64Id: number; dwCount: number; fragTpl: RowIn<"mydb_suipian_tbl"> };

/** The hero fragments that the player owns; they lie in no container. */
export class HeroFragments {
  private readonly _owned = new Map<number, Fragment>();

  get all(): Fragment[] {
    return [...this._owned.values()];
  }

  count(id: number): number {
    return this._owned.get(id)?.dwCount ?? 0;
  }

  /** Sets how many there are of a kind. */
  set(id: number, count: number): void {
    const fragment = count > 0 ? readFragment(id, count) : undefined;
    if (fragment) this._owned.set(id, fragment);
    else this._owned.delete(id);
  }

  clear(): void {
    this._owned.clear();
  }
}

/** A kind that the tables don't have is left out, so that it can't keep the others from the player. */
function readFragment(id: number, count: number): Fragment | undefined {
  const baseInfo = QueryTools.findTpl(id, "mydb_item_base_tbl_utf8");
  if (ItemType.isCardFragment({ baseInfo }) && QueryTools.findTpl(id, "mydb_suipian_tbl"))
    return QueryTools.readItemTemplate({ i64Id: id, dwBaseId: id, dwCount: count }) as Fragment;
  Logger.getMe().error(`no rows of hero fragment ${id}`);
  return undefined;
}

/** Whether there are enough for a hero, and the player wants to know. */
export const isReady = ({ dwCount, fragTpl }: Fragment): boolean => fragTpl.rdTip === 1 && dwCount >= fragTpl.reqNum;
