import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readPairs } from "#client/game/resource/format/lists";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { ListCell } from "../../Others/ListCell";

/** A level of the collection, and how far the player has come. */
export interface CollectionEntry {
  tpl: RowIn<"mydb_shizhuangdengji_tbl">;
  count: number;
}

/** What so many skins and levels give to all heroes. */
export class FeatureCollBox extends ListCell<CollectionEntry, { desc: HtmlText; attrs: List }> {
  protected override render({ tpl, count }: CollectionEntry): void {
    const { desc, attrs } = this.parts;
    const isReached = tpl.lev <= count;
    const html = StrTools.formatHTML(tpl.desc);
    desc.html = isReached ? html : html.replace(/#[0-9a-zA-Z]{6}/g, "#878787");
    attrs.array = readPairs(tpl.attr2);
    this.gray = !isReached;
  }
}
