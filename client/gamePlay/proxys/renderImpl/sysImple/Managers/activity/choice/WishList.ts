import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { storage } from "#engine/host/storage";
import { Card } from "../../card/cardBase/Card";

/** A hero for whom a player can wait. */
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

/** A hero who can be chosen, as lists show him. */
export interface Choice {
  readonly hero: Card;
  readonly wanted: WantedHero;
}

const NOBODY = "0";

/** The heroes among whom a player chooses in an event. The one whom he has chosen is kept on his device. */
export class WishList {
  /**
   * @param _rows the items of those who can be chosen, and after how many draws they come
   * @param _key where the chosen one is kept
   */
  constructor(
    private readonly _rows: () => readonly Pick<WantedHero, "itemid" | "reqCnt">[],
    private readonly _key: () => string,
  ) {}

  get choices(): Choice[] {
    return this._rows().flatMap(({ itemid, reqCnt }) => {
      const cardid = QueryTools.findTpl(itemid, "mydb_item_base_tbl_utf8")?.cardID;
      const form = cardid ? QueryTools.findTpl(cardid, "mydb_cardobj_tbl") : undefined;
      if (!form) return [];
      const hero = new Card({ cardid, insqua: form.star });
      return { hero, wanted: { itemid, id: hero.CardID, name: form.name, model: form.uiModel, reqCnt } };
    });
  }

  /** Nobody, too, when he can't be chosen any more. */
  get wanted(): WantedHero | undefined {
    const kept = storage.getJson<WantedHero | string | number | null>(this._key());
    const isHero = typeof kept === "object" && kept && this._rows().some(({ itemid }) => itemid === kept.itemid);
    return isHero ? kept : undefined;
  }
  set wanted(hero: WantedHero | undefined) {
    storage.setJson(this._key(), hero ?? NOBODY);
  }
}
