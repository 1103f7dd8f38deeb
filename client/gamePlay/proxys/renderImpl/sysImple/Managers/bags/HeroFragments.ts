import type { Known } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ItemInfo } from "../item/ItemInfo";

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
    if (count > 0)
      this._owned.set(id, QueryTools.readItemTemplate({ i64Id: id, dwBaseId: id, dwCount: count }) as Fragment);
    else this._owned.delete(id);
  }

  clear(): void {
    this._owned.clear();
  }
}

/** Whether there are enough for a hero, and the player wants to know. */
export const isReady = ({ dwCount, fragTpl }: Fragment): boolean => fragTpl.rdTip === 1 && dwCount >= fragTpl.reqNum;
