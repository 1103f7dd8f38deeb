/*
 * Shows one offered blessing in a list cell and passes a click on its button to BuffPanel, which
 * sends the choice.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { Container } from "#engine/Container";
import { page } from "#engine/host/page";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { BuffPanel } from "./BuffPanel";

interface Parts {
  imgBuff: EditorImg;
  labName: Label;
  htmlDesc: HtmlText;
  btnChoose: Container;
}

/** A blessing on offer: a status and its level. */
export class BuffBox extends ListCell<netData.stBaseItemInfo, Parts> {
  protected override prepare(): void {
    // The status is read at the click, so it is that of the data the cell holds then. Without data
    // the argument is undefined, and chooseBuff picks one by chance.
    this.parts.btnChoose.on("click", this, () => BuffPanel.getMe().chooseBuff(this.dataSource?.itemid));
  }

  protected override render({ itemid: id, itemcount: level }: netData.stBaseItemInfo): void {
    const { imgBuff, labName, htmlDesc } = this.parts;
    // The table gives all levels of a status, then the level picks the row. If either is missing,
    // the cell keeps what it showed before.
    const levels = QueryTools.findTpl(id, "mydb_status_tbl");
    if (!levels) return page.alert(`status表获取失败啦，id --> ${id}lev --> ${level}`);
    const row = levels[level];
    if (!row) return Logger.getMe().debug(`未找到对应buff,id->${id}`, this);
    imgBuff.resID = row.bigIcon;
    labName.text = row.name;
    htmlDesc.html = StrTools.formatHTML(row.desc);
  }
}
