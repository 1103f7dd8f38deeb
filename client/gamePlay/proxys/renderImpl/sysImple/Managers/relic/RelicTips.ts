/*
 * Shows a tip with a relic's level, skill text, attributes and skill levels, all for the record it
 * is handed. `renderInfo` fills the parts from top to bottom and sizes each box to its contents,
 * since their lengths differ from relic to relic. The list of skill levels is drawn through the
 * handler that `initPanel` sets.
 */
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { single } from "#sys/Managers/Others/single";
import { shenqitipsUI } from "#ui/shenqitipsUI";
import { partsOf } from "../Others/ListCell";
import { TipsBase } from "../tips/TipsBase";
import { landmarkOf } from "./landmarks";
import { levelRow, skillLandmarks } from "./relicRows";
import { type GrownRelic, onBronze, skillText } from "./skillText";

interface Info extends GrownRelic {
  /** The line tells what the relic does when it is fused into another. */
  sub?: boolean;
}

/**
 * Heights of one row without the gap; `endBelow` adds the list's own `spaceY`.
 */
const rowHeight = { attr: 32, skill: 31 };
const FONT_SIZE = 24;
/** How high a description can be before it scrolls, and the gap below it. */
const room = { most: 104, below: 12 };

/** What a relic does at its present levels. */
export class RelicTips extends TipsBase<shenqitipsUI, Info> {
  static readonly getMe = single(() => create(RelicTips, shenqitipsUI, "shenqitips", "shenqi.json"));

  override initPanel(): void {
    const { listSpAttr } = this._ui;
    listSpAttr.renderHandler = (cell, place) => this.onSkillRender(cell, place);
  }

  private onSkillRender(cell: Container, place: number): void {
    const { dot, color, level, html } = this._ui.listSpAttr.array[place] as ReturnType<typeof landmarkOf>;
    const parts = partsOf<{ dot: Picture; desc: Label; desc2: HtmlText }>(cell);
    parts.dot.skin = dot;
    parts.desc.text = `（技能等级${level}级）`;
    parts.desc.color = color;
    parts.desc2.fontSize = FONT_SIZE;
    parts.desc2.html = html;
  }

  override renderInfo(): void {
    const { labName, labLev, imgIcon, boxInfo, htmlDesc, pHtml, boxRefineEff } = this._ui;
    const { listAttr, boxBaseAttr, listSpAttr, boxSpAttr } = this._ui;
    const { tpl, data, sub } = this._info;
    labName.text = tpl.name;
    labLev.text = `${data.lev}级`;
    imgIcon.resID = tpl.icon;
    htmlDesc.html = onBronze(skillText(this._info, true, 0, sub));
    // The text takes its full height, while the panel around it stops at `room.most`. A text 150
    // high sits in a panel of 104, and `boxInfo` ends 12 below that panel. The steps build on each
    // other, so the html has to be set first.
    htmlDesc.height = htmlDesc.textHeight;
    pHtml.height = Math.min(htmlDesc.height, room.most);
    boxInfo.height = pHtml.y + pHtml.height + room.below;
    // A level without a row gives no attributes, and the list then shrinks to height 0.
    const attrs = levelRow(tpl.id, data.lev)?.attrs ?? [];
    listAttr.array = attrs.map(attr => ({ ...attr, layout: false }));
    endBelow(boxBaseAttr, listAttr, attrs.length, rowHeight.attr);
    const levels = skillLandmarks(tpl.id).map(row => landmarkOf(row, data.skilllev));
    listSpAttr.array = levels;
    endBelow(boxSpAttr, listSpAttr, levels.length, rowHeight.skill);
    boxRefineEff.visible = false;
  }
}

/** A list is as high as its rows, and its box ends below it. */
function endBelow(box: Container, list: Container & { spaceY: number }, rows: number, height: number): void {
  // Three rows of 32 with a `spaceY` of 4 make 3 * 36 = 108; the gap is counted after the last row
  // too.
  list.height = rows * (height + list.spaceY);
  box.height = list.y + list.height;
}
