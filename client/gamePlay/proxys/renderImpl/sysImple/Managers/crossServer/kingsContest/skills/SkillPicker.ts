/*
 * Lists the skills of one grade, marks the chosen one and shows its details. A subclass supplies
 * chosen and choose and so decides where the choice is kept. A tap calls choose and then
 * refreshList, which reads chosen again, so the mark shows what the subclass has really taken. The
 * grade has to be set before the screen opens, because afterOpen builds the list from it.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { zhengba91UI } from "#ui/zhengba91UI";
import { ManagerBase } from "../../../ManagerBase";
import { readSkill } from "../../../Rune/stone";
import { skillsOfGrade } from "./slots";
import type { Candidate } from "./ZhuwangListSkillCell";

/** Chooses a skill for a slot from all of its grade. A tap on one is enough. */
export abstract class SkillPicker extends ManagerBase<zhengba91UI> {
  protected override readonly keepsOthers = true;

  protected _skillId = 0;
  protected _skillPos = 0;
  protected _grade = 0;

  constructor() {
    super(zhengba91UI, "zhengba91", undefined, false);
  }

  get skillPos(): number {
    return this._skillPos;
  }

  /** What is in the slot now. */
  protected abstract get chosen(): number;
  protected abstract choose(skill: number): void;

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listSkill, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this.refreshList();
  }

  refreshList(): void {
    const { listSkill, imgSkill, labSkillName, htmlDesc } = this._ui;
    const { chosen } = this;
    listSkill.array = skillsOfGrade(this._grade).map(
      (skill): Candidate => ({
        skill,
        isChosen: skill.dwBaseId === chosen,
        choose: () => {
          this.choose(skill.dwBaseId);
          this.refreshList();
        },
      }),
    );
    // An id of 0 or below stands for no skill; picture, name and text are then emptied.
    const row = chosen > 0 ? readSkill(chosen, this._grade).baseInfo : undefined;
    imgSkill.resID = row?.resID;
    labSkillName.text = row?.name ?? "";
    htmlDesc.html = row ? StrTools.formatHTML(row.effSum) : "";
  }

  override mouse_click({ target }: ClickEvent): void {
    // The tap on a skill has already passed the choice on, so this button only closes.
    if (target === this._ui.btnSave) this.closeMe();
  }
}
