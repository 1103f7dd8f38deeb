/*
 * Lists the skills of one level at a time and opens a skill's tip on a click. A tab leads to
 * `show`, which picks the table rows of that level and turns them into skills; `showSkill` then
 * draws one cell from its data and binds the click.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { skillCode } from "#client/gamePlay/rules/divineGear";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { shenzhuang8UI } from "#ui/shenzhuang8UI";
import { ManagerBase } from "../ManagerBase";
import { partsOf } from "../Others/ListCell";
import { single } from "../Others/single";
import { SkillTips } from "../tips/SkillTips";
import { type DivineSkill, skillOf } from "./piece";

/** All skills that divine gear can have, a tab for each level. */
export class SZSkillPanel extends ManagerBase<shenzhuang8UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(SZSkillPanel, shenzhuang8UI));

  override initPanel(): void {
    const { listSkill, tabSkill, imgArrow } = this._ui;
    UITools.bindListScrollTip(listSkill, imgArrow);
    listSkill.renderHandler = showSkill;
    // Tabs count from 0 and levels from 1, so tab 0 shows level 1.
    tabSkill.selectHandler = tab => this.show(tab + 1);
  }

  override afterOpen(): void {
    this._ui.tabSkill.selectedIndex = 0;
    // Called outright, because choosing a tab that is already chosen need not run the handler.
    this.show(1);
  }

  private show(level: number): void {
    const rows = QueryTools.getTplList("mydb_superweaponskill_tbl") ?? [];
    // Row id and level are packed into a code that `skillOf` reads back with the skill's own row.
    // Codes without such a row give undefined and are dropped below.
    const skills = rows.filter(({ skillLev }) => skillLev === level).map(row => skillOf(skillCode(row.skillId, level)));
    this._ui.listSkill.array = skills.filter(skill => skill !== undefined);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnSure) this.closeMe();
  }
}

function showSkill(cell: Container): void {
  const skill = (cell as Container & { dataSource?: DivineSkill }).dataSource;
  if (!skill?.baseInfo) return;
  const { imgSkill, name } = partsOf<{ imgSkill: IconApe; name: Label }>(cell);
  imgSkill.resID = skill.baseInfo.resID;
  name.text = skill.baseInfo.name;
  // A cell is drawn again for other skills, so the old listener goes first; otherwise one click
  // could open tips for earlier skills too.
  cell.off("click", cell).on("click", cell, () => SkillTips.getMe().open(skill));
}
