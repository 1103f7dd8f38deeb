/*
 * Builds a skill's popup from its table row: icon, name and level, description, statuses and a
 * closing text. `renderInfo` gives each variable block the height of its content or hides it, and
 * in a scene with a `backGround` the base class then stacks the visible blocks by those heights.
 * When the tip is used again, the icon cell is kept and given the new skill, while the status rows
 * are destroyed and built anew.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { LevelRowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { HtmlText } from "#engine/text/HtmlText";
import { single } from "#sys/Managers/Others/single";
import { jinengtips1UI } from "#ui/jinengtips1UI";
import { AttrType } from "../attr/AttrType";
import type { SkillInfo } from "../grid/SkillGrid";
import { SkillGrid } from "../Rune/SkillGrid";
import { BuffUI } from "../skill/BuffUI";
import { TipsBase } from "./TipsBase";

const NO_TEXT = "0";
const LINE = 30;
const GAP = 10;

/** The tip of a skill: what it does, which statuses it puts on, and what it still takes. */
export class SkillTips extends TipsBase<jinengtips1UI, SkillInfo> {
  private _skillGrid?: SkillGrid;

  static readonly getMe = single(() => create(SkillTips, jinengtips1UI));

  override initPanel(): void {
    this._ui.htmlDesc.lineHeight = LINE;
  }

  override renderInfo(): void {
    const { labName, labLev, labType, boxDesc, htmlDesc, boxUp, htmlUp } = this._ui;
    const row = this._info.baseInfo as LevelRowIn<"mydb_skillinfo_tbl">;
    this.showIcon();
    labName.text = row.name;
    labLev.text = `${row.level}级`;
    // Set after the name, whose width it needs: a name at 20 that is 80 wide puts the level at
    // 110.
    labLev.x = labName.x + labName.textWidth + GAP;
    labType.text = row.typeName;
    showText(boxDesc, htmlDesc, row.effDesc);
    this.showStatuses(row.showBuff);
    // An `act` skill shows `upDesc`, any other `alvieDesc`; a text of "0" hides the block.
    showText(boxUp, htmlUp, this._info.act ? row.upDesc : row.alvieDesc);
  }

  private showIcon(): void {
    if (this._skillGrid) this._skillGrid.info = this._info;
    else {
      this._skillGrid = create(SkillGrid, this._info);
      this._skillGrid.canOperate = false;
      UITools.addIcon(this._ui.imgCtn, this._skillGrid);
    }
  }

  /** A long list scrolls. */
  private showStatuses(text: string): void {
    const { boxBuff, pBuff, bBuff } = this._ui;
    // Each pair is a status and its level. Pairs without a row in the table are dropped, so a text
    // can be filled and still give no statuses.
    const rows = AttrType.splitAsPair(text)
      .map(({ type, value }) => QueryTools.getLevelTpl(type, value, "mydb_status_tbl"))
      .filter(row => row !== undefined);
    boxBuff.visible = rows.length > 0;
    if (!boxBuff.visible) return;
    // Walks over a copy, since destroying a child can change the list of children.
    for (const old of [...bBuff.children]) old.destroy();
    let bottom = 0;
    for (const row of rows) {
      const status = bBuff.addChild(create(BuffUI));
      status.setData(row);
      bottom += status.height + bBuff.space;
    }
    // Grows with the rows up to the height of the scroll panel. With a panel of 200, `bBuff.y` 0
    // and rows of 60 with a space of 10, two rows need 140, while four would need 280 and stay at
    // 200.
    boxBuff.height = pBuff.y + Math.min(pBuff.height, bBuff.y + bottom);
  }
}

/** Shows a text in a block that is as high as the text needs, or hides the block. */
function showText(block: Container, label: HtmlText, text: string): void {
  block.visible = text !== NO_TEXT;
  label.html = StrTools.formatHTML(text);
  // Measured after the text is set. A label at 40 with 90 of text makes the block 130 high.
  block.height = label.y + label.textHeight;
}
