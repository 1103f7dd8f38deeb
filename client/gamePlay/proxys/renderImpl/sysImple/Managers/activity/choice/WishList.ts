import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { storage } from "#engine/host/storage";
import { Card } from "../../card/cardBase/Card";

/** The hero whom a player waits for. */
export interface WantedHero {
  /** His item, by which draws name him. */
  itemid: number;
  /** His template. */
  id: number;
  name: string;
  model: string;
  /** After so many draws he comes for sure. */
  reqCnt: number;
}

/** A hero who can be chosen, and after how many draws he comes for sure. */
export type Promise = Pick<WantedHero, "itemid" | "reqCnt">;

/** A hero who can be chosen, as lists show him. */
export interface Choice {
  readonly promise: Promise;
  readonly hero: Card;
}

const NOBODY = "0";

/** The heroes among whom a player chooses in an event. The one whom he has chosen is kept on his device. */
export class WishList {
  /** @param _read reads the table of those who can be chosen; `_key` names the place on the device */
  constructor(
    private readonly _read: () => readonly Promise[],
    private readonly _key: () => string,
  ) {}

  get choices(): Choice[] {
    return this._read().flatMap(promise => {
      const cardid = QueryTools.findTpl(promise.itemid, "mydb_item_base_tbl_utf8")?.cardID;
      const form = cardid ? QueryTools.findTpl(cardid, "mydb_cardobj_tbl") : undefined;
      return form ? { promise, hero: new Card({ cardid, insqua: form.star }) } : [];
    });
  }

  /** Nobody, too, when he can't be chosen any more. */
  get wanted(): WantedHero | undefined {
    const kept = storage.getJson<WantedHero | string | number | null>(this._key());
    if (typeof kept !== "object" || !kept) return undefined;
    return this._read().some(({ itemid }) => itemid === kept.itemid) ? kept : undefined;
  }

  want(choice?: Choice): void {
    const hero = choice && {
      ...choice.promise,
      id: choice.hero.CardID,
      name: choice.hero.Tpl?.name ?? "",
      model: choice.hero.Tpl?.uiModel ?? "",
    };
    storage.setJson(this._key(), hero ?? NOBODY);
  }
}
