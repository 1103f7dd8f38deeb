import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";

/** A day of a tier, and whether its reward was claimed. */
export interface LuxuryDay {
  readonly tpl: RowIn<"mydb_HaoHuaShouChong_tbl">;
  readonly isClaimed: boolean;
}

/** What a day of the luxury first charge brings. */
export class LuxDayCell extends ListCell<LuxuryDay, { day: Picture; rwds: List; goted: Container }> {
  protected override render({ tpl, isClaimed }: LuxuryDay): void {
    const { day, rwds, goted } = this.parts;
    day.skin = getFullResUrl("uiAtlasClip", "fuli", `img_day${tpl.days}.png`);
    rwds.array = ItemTool.splitAsItems(tpl.rwds);
    goted.visible = isClaimed;
    this.gray = isClaimed;
  }
}
