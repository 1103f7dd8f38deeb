/*
 * Runs the skill picker for a slot of a page. The opening call hands over the slot's state, each
 * choice goes into the edited page of zhuwangDefault, and closing redraws that screen.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { SkillPicker } from "./SkillPicker";

/** Chooses a skill for a slot of a page. */
export class ZhuwangDefaultSkill extends SkillPicker {
  private _page = 0;

  get skillId(): number {
    return this._skillId;
  }
  set skillId(skill: number) {
    this._skillId = skill;
  }
  get page(): number {
    return this._page;
  }

  open(skill: number, slot: number, page: number, grade: number): void {
    this._skillId = skill;
    this._skillPos = slot;
    this._page = page;
    this._grade = grade;
    this.openMe();
  }

  protected override get chosen(): number {
    return this._skillId;
  }

  protected override choose(skill: number): void {
    this._skillId = skill;
    // Changes only the unsaved pages; the server learns of it when the player saves them.
    SysRef.zhuwangDefault.setDefaultItemByPage({ itemid: this._skillPos, itemcount: skill }, this._page);
  }

  override afterClose(): void {
    SysRef.zhuwangDefault.refreshList();
  }
}

provideManager("zhuwangDefaltSkill", ZhuwangDefaultSkill);
