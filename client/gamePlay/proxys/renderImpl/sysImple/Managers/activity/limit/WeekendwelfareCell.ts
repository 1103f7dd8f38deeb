/*
 * Draws one day's chest from a DayChest record and asks the server for its reward on a click. The
 * cell changes nothing itself when clicked: its look follows from the flags in the record, so an
 * opened chest appears once the list gets new data.
 */
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { HtmlText } from "#engine/text/HtmlText";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { ActivityCmd } from "../cmd/ActivityCmd";

export interface DayChest {
  readonly tpl: ActivityLine;
  /** Its day is over. */
  readonly isPast: boolean;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

interface Parts {
  imgIcon: Image;
  /** The stamp on a chest that was opened or missed. */
  imgState: Image;
  dot: Container;
  aniBox: Container;
  itemHtmlText: HtmlText;
}

/** A day's chest: closed, open or missed. A click opens it. */
export class WeekendwelfareCell extends ListCell<DayChest, Parts> {
  protected override prepare(): void {
    this.parts.imgIcon.on("click", this, this.openChest);
  }

  protected override render({ tpl, isPast, canGet, hasGet }: DayChest): void {
    const { imgIcon, imgState, dot, aniBox, itemHtmlText } = this.parts;
    // A missed day is over only if nothing can be claimed; a past chest with canGet still set
    // stays open to a click.
    const isOver = hasGet || (isPast && !canGet);
    // An opened chest has a 1 after its number: day 2 goes from img_box2.png to img_box21.png.
    imgIcon.skin = getFullResUrl("uiAtlasClip", "fuli", `img_box${tpl.subID}${hasGet ? 1 : ""}.png`);
    imgIcon.gray = isOver;
    // Keeps opened and missed chests from sending a request.
    imgIcon.mouseEnabled = !isOver;
    imgState.visible = isOver;
    // Opened chests get one stamp and missed ones the other; it is seen only when the chest is
    // over.
    imgState.skin = getFullResUrl("uiACBase", hasGet ? "tx_ylq.png" : "tx_ygq.png");
    dot.visible = canGet && !hasGet;
    aniBox.visible = !isOver;
    // Each reward gets a line with its name and amount in two colours.
    itemHtmlText.html = ItemTool.splitAsItems(tpl.rwd0, "|", ":")
      .map(({ baseInfo, dwCount }) => RTTool.cStr(baseInfo.name, "#493333") + RTTool.cStr(`*${dwCount}`, "#3b9063"))
      .join("<br/>");
  }

  private openChest(): void {
    // The cell is used again for other data, so the ids are read at the click and not when the
    // handler is set.
    const { mainID, subID } = this.dataSource!.tpl;
    ActivityCmd.getSubActRwd(mainID, subID);
  }
}
