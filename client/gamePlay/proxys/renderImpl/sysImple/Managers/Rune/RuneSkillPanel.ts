/*
 * Shows the catalogue of stone skills, one tab for each quality. On setup the skill table is read
 * once and grouped by quality; a tab then picks its group, sorts it and hands it to the list,
 * which draws row by row. Clicking a row opens the tip of its skill.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { fuwenjinengUI } from "#ui/fuwenjinengUI";
import { ManagerBase } from "../ManagerBase";
import { partsOf } from "../Others/ListCell";
import { single } from "../Others/single";
import { SkillTips } from "../tips/SkillTips";
import { readSkill, type StoneSkill } from "./stone";

/** A skill of the catalogue with the mark at its corner. */
interface Entry extends StoneSkill {
  /**
   * Index into marks, and the first key by which a tab is sorted.
   */
  type: number;
}

/**
 * Runs from 4 down to 1, so type 0 gets img_pinzhi4 and type 3 gets img_pinzhi1.
 */
const marks = ["img_pinzhi4.png", "img_pinzhi3.png", "img_pinzhi2.png", "img_pinzhi1.png"];

/** All skills that divine stones can have, by quality. */
export class RuneSkillPanel extends ManagerBase<fuwenjinengUI> {
  protected override readonly keepsOthers = true;

  /**
   * Filled by initPanel, which appends; a second run would list each skill twice.
   */
  private readonly _skillDic = new Map<number, Entry[]>();

  static readonly getMe = single(() => create(RuneSkillPanel, fuwenjinengUI, "fuwenjineng", "combine.json"));

  override initPanel(): void {
    const { listSkill, tabSkill } = this._ui;
    // A table that isn't there counts as empty, which leaves the tabs without rows.
    for (const { quality, id, lev, type } of QueryTools.getTplList("mydb_fuwenjineng_tbl") ?? [])
      this._skillDic.set(quality, [...(this._skillDic.get(quality) ?? []), { ...readSkill(id, lev), type }]);
    listSkill.renderHandler = cell => skillRender(cell);
    // Tabs count from 0 and qualities from 1, so the third tab shows quality 3.
    tabSkill.selectHandler = tab => this.show(tab + 1);
    tabSkill.selectedIndex = 0;
    // Fills the first tab directly, so it doesn't depend on whether setting the index calls the
    // handler.
    this.show(1);
  }

  private show(quality: number): void {
    const skills = this._skillDic.get(quality) ?? [];
    // Sorts a copy, because sort would reorder the stored group. Equal types go by skill id.
    this._ui.listSkill.array = [...skills].sort((a, b) => a.type - b.type || a.dwBaseId - b.dwBaseId);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnSure) this.closeMe();
  }
}

function skillRender(cell: Container): void {
  const skill = (cell as Container & { dataSource?: Entry }).dataSource;
  // A cell without an entry, or whose skill has no base data, is left untouched.
  if (!skill?.baseInfo) return;
  const { imgSkill, imgType, name } = partsOf<{ imgSkill: IconApe; imgType: Picture; name: Label }>(cell);
  imgSkill.resID = skill.baseInfo.resID;
  // A type outside the four marks clears the picture, so a reused cell doesn't keep an old one.
  imgType.skin = marks[skill.type] ? getFullResUrl("uiAtlasClip", "combine", marks[skill.type]) : "";
  name.text = skill.baseInfo.name;
  // Cells are drawn again with other skills, so the former handler goes first; otherwise one click
  // would open several tips.
  cell.off("click", cell).on("click", cell, () => SkillTips.getMe().open(skill));
}
