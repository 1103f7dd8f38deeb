/*
 * Shows one title in the list and handles its button. render picks one of three looks from act and
 * wear and fills in the attributes, the description and the time left. pressed wears or takes off
 * a title that the player has; for one that he lacks it leads to where the title is earned or says
 * why it can't.
 */
import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { GameAction } from "../Others/GameAction";
import { ListCell } from "../Others/ListCell";
import type { Title } from "./TitleManager";

/**
 * The children of the cell that the code reaches through this.parts.
 */
interface Parts {
  imgTitle: IconApe;
  listAttr: List;
  htmlAct: HtmlText;
  /** The words over the time. */
  labEnd: Container;
  labTime: Label;
  imgWear: Picture;
  btnWear: Button;
}

const red = getFullResUrl("uiACBase", "sbtn_red_small.png");
const blue = getFullResUrl("uiACBase", "sbtn_blue_small.png");

/** What the mark and the button show of a title that is worn, one that is free, and one that the player doesn't have. */
const looks = {
  worn: { mark: getFullResUrl("uiAtlasClip", "changeappearance4", "img_pdz.png"), label: "卸 下", skin: blue },
  owned: { mark: "", label: "佩 戴", skin: red },
  missing: { mark: getFullResUrl("uiAtlasClip", "changeappearance4", "img_wjh.png"), label: "获 取", skin: blue },
};

export class TitleItem extends ListCell<Title, Parts> {
  /**
   * The listener is added here and not in render, which runs again for new data; pressed therefore
   * reads dataSource at the moment of the press.
   */
  protected override prepare(): void {
    this.parts.btnWear.on("click", this, this.pressed);
  }

  protected override render({ tpl, act, wear, time }: Title): void {
    const { imgTitle, listAttr, htmlAct, labEnd, labTime, imgWear, btnWear } = this.parts;
    // wear counts only for a title that the player has.
    const { mark, label, skin } = looks[act ? (wear ? "worn" : "owned") : "missing"];
    // Seconds left by the server's clock. At 0 or below, the time and its heading are hidden.
    const rest = time - world.data.srvSysSec;
    imgTitle.resID = tpl.titleRes;
    listAttr.array = tpl.attr;
    htmlAct.html = StrTools.formatHTML(tpl.appendDesc, "#87655e", 20);
    labEnd.visible = labTime.visible = rest > 0;
    // The format has no minutes, so the last hour is shown as one full hour: 1800 seconds left
    // still read 00天01小时.
    labTime.text = rest > inSeconds.hour ? formatDuration(rest, "[day]天[hh]小时") : "00天01小时";
    imgWear.skin = mark;
    Object.assign(btnWear, { label, skin });
  }

  private pressed(): void {
    const { tpl, act } = this.dataSource!;
    // The same request serves both labels: for the title already worn it takes it off.
    if (act) SysRef.titleManager.wear(tpl.id);
    else if (tpl.openDay && tpl.openDay !== world.data.openSrvDay) SendMsgTools.message("活动未开启");
    else if (!tpl.gameActionID) SendMsgTools.message("获取方式见称号说明");
    else GameAction.doAction(tpl.gameActionID);
  }
}
