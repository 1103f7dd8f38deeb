/*
 * Fills one list cell from the skill in its `dataSource`: bracketed name, colour by quality, click
 * and "new" sign. A cell without a skill, or whose skill has no `baseInfo`, is left as it is.
 */
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { QualityType } from "../item/QualityType";
import { partsOf } from "../Others/ListCell";
import { SkillTips } from "../tips/SkillTips";
import { markNew } from "./newMark";
import type { StoneSkill } from "./stone";

const GAP = 5;

/** Shows a skill in a list by its name; a click opens its tip. */
export function renderNamedSkill(cell: Container): void {
  const skill = (cell as Container & { dataSource?: StoneSkill }).dataSource;
  if (!skill?.baseInfo) return;
  const { labName, name = labName, imgNew } = partsOf<{ labName: Label; name?: Label; imgNew?: Container }>(cell);
  name.text = `[${skill.baseInfo.name}]`;
  name.color = QualityType.getDeepColor(skill.baseInfo.quality);
  cell.off("click", cell).on("click", cell, () => SkillTips.getMe().open(skill));
  // Comes after the text is set, because `textWidth` depends on it.
  if (imgNew) markNew(imgNew, name.x + name.textWidth + GAP, skill.isnew);
}
