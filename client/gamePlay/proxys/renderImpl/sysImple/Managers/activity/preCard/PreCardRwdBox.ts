/*
 * Draws a `DayReward` and decides by its `kind` what a tap does. Packs are passed over here, a
 * login reward that is ready is claimed from the server, and whatever else is tapped shows its
 * details. Both drawing and tapping rely on the data given last, so one box can serve a preview
 * first and a pack later.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { ItemTips } from "../../tips/ItemTips";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { type DayReward, WEEK } from "./DayReward";

interface Parts {
  imgIcon: EditorImg;
  imgGot: Container;
  day: Image;
  imgligt: Container;
  num: Label;
  numBg: Container;
  /** What a pack costs. */
  img_rmb: Container;
}

/** A day's reward; the last day shows the hero. */
export class PreCardRwdBox extends ListCell<DayReward, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ tpl, item, number, hasGet, tip, glows, kind }: DayReward): void {
    const { imgIcon, imgGot, day, imgligt, num, numBg, img_rmb } = this.parts;
    // The seventh day takes its picture from the line and shows no count; the others use the
    // item's icon and its number.
    const isCard = number === WEEK;
    imgIcon.resID = isCard ? tpl.bgRes : `${item.baseInfo.icon}.png`;
    day.skin = getFullResUrl("uiAtlasClip", "leijidenglu", `img_day${number}_2.png`);
    imgligt.visible = glows;
    // `tip` also marks a login reward that can be claimed, which has no price, hence the check of
    // `kind`.
    img_rmb.visible = tip && kind === "pack";
    numBg.visible = !isCard;
    num.text = isCard ? "" : String(item.dwCount);
    // Set on each render, true or false, so that nothing of an earlier reward stays on the box.
    imgGot.visible = this.gray = hasGet;
  }

  /** What happens with packs is their page's affair. */
  private clicked(): void {
    // the server hasn't told yet what it brings
    if (!this.dataSource) return;
    const { tpl, item, number, tip, hasGet, kind } = this.dataSource;
    if (kind === "pack") return;
    // Returns at once, so a claim doesn't open the item's tips as well.
    if (kind === "login" && tip && !hasGet) return ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID);
    // Without a row or products for the item `hero` is undefined, and the tap falls back to the
    // item's tips.
    const [hero] = QueryTools.findTpl(item.dwBaseId, "mydb_suipian_tbl")?.products ?? [];
    if (kind === "preview" && number === WEEK && hero) SysRef.cardLibraManager.openCardPanel(hero.type);
    else ItemTips.getIns().open(item);
  }
}
