/*
 * Draws a row of the list from which a place is filled: the item's picture and name, attributes,
 * skills and score. The data comes from `openOper` of the manager, which also marks what has no
 * room left. A press on either button goes through `onPress` to GraphOperPanel, which makes the
 * request.
 */
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { found } from "../../found";
import { showBasePicture } from "../../grid/basePicture";
import { QualityType } from "../../item/QualityType";
import { partsOf } from "../../Others/ListCell";
import type { StoneSkill } from "../../Rune/stone";
import { SkillTips } from "../../tips/SkillTips";
import { type PlaceEntry, scoreOf, skillsOf } from "../graphEntry";
import { GraphGrid } from "./GraphGrid";

const MARGIN = 8;
const SIZE = 90;

interface Parts {
  name: Label;
  attrs: List;
  skill: List;
  cp: Label;
  tip: Container;
  use: Container;
  drop: Container;
}

/** An inscription that fits a place, or the one that stands there: its button changes that. */
export class GraphOperCell extends GraphGrid<PlaceEntry, Parts> {
  protected override prepare(): void {
    super.prepare();
    const { skill, tip, use, drop } = this.parts;
    this._icon.pos(MARGIN, MARGIN).size(SIZE, SIZE);
    tip.visible = false;
    skill.renderHandler = cell => this.onSkillRender(cell);
    for (const button of [use, drop]) button.on("click", this, this.onPress);
  }

  protected override render({ baseInfo, tpl, isFull = false }: PlaceEntry): void {
    const { ctn, name, attrs, skill, cp, use } = this.parts;
    showBasePicture(ctn as Picture, QualityType.getBigGridBg(baseInfo.quality));
    this._icon.resID = `${baseInfo.icon}.png`;
    name.text = baseInfo.name;
    attrs.array = [...tpl.attr];
    skill.array = skillsOf(tpl);
    // The rank stands in only when attributes and skills are worth 0; otherwise it isn't added.
    cp.text = `评分:${scoreOf(tpl) || tpl.rank}`;
    // a press still tells why
    use.gray = isFull;
  }

  private onSkillRender(cell: Container): void {
    const skill = (cell as Container & { dataSource?: StoneSkill }).dataSource;
    // A skill without a row leaves the cell as it was.
    if (!skill?.baseInfo) return;
    const { name, skill: plate } = partsOf<{ name: Label; skill: Container }>(cell);
    name.text = `[${skill.baseInfo.name}]`;
    name.color = QualityType.getDeepColor(skill.baseInfo.quality);
    // Cells are rendered again with other skills, so the old listener is taken off first;
    // otherwise one click would open a tip for each render.
    plate.off("click", plate).on("click", plate, () => SkillTips.getMe().open(skill));
  }

  private onPress(): void {
    const id = this.dataSource?.onlyId;
    // Both buttons pass on the same id. An entry without a number of its own does nothing.
    if (id) found("GraphOperPanel")?.getMe().reqSet(id);
  }
}
