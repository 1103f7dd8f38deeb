/*
 * Holds what windows for choosing two skills share: the list of offered skills, the two frames and
 * the SkillChoice behind them. Cells call setSelect and a click on a frame cancels its place;
 * either way the choice calls refreshPanel, where a subclass draws its part and can use showSkills
 * for the frames.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Scene } from "#engine/scene/Scene";
import { ManagerBase } from "../ManagerBase";
import { type OfferedSkill, offeredSkills, SkillChoice } from "./SkillChoice";
import type { StoneSkill } from "./stone";

type SkillScreen = Scene & {
  readonly imgSkill1: Picture;
  readonly imgSkill2: Picture;
  readonly listSkill: List;
  readonly imgTipNext: Container;
};

/** The base of windows in which the player chooses two skills for a divine stone. */
export abstract class SkillWindow<UI extends SkillScreen> extends ManagerBase<UI> {
  protected override readonly keepsOthers = true;

  protected readonly _choice = new SkillChoice(() => this.refreshPanel());

  /** Shows what is chosen. */
  protected abstract refreshPanel(): void;

  override initPanel(): void {
    const { listSkill, imgTipNext } = this._ui;
    // entries counts from 0 and cancel from 1, so the second frame cancels place 2.
    for (const [index, frame] of this.frames.entries()) frame.on("click", this, () => this._choice.cancel(index + 1));
    listSkill.array = offeredSkills();
    UITools.bindListScrollTip(listSkill, imgTipNext);
  }

  override afterOpen(): void {
    // Clearing also calls refreshPanel, so each opening starts with empty places and a fresh
    // drawing.
    this._choice.clear();
  }

  isSelect(skill: OfferedSkill): boolean {
    return this._choice.isSelect(skill);
  }

  setSelect(skill: OfferedSkill): void {
    this._choice.setSelect(skill);
  }

  private get frames(): Picture[] {
    return [this._ui.imgSkill1, this._ui.imgSkill2];
  }

  /** Shows the skills in their places. */
  protected showSkills(skills: readonly (StoneSkill | undefined)[]): void {
    for (const [place, frame] of this.frames.entries()) {
      const icon = skills[place]?.baseInfo?.resID;
      frame.skin = icon ? getFullResUrl("icon", icon) : getFullResUrl("uiACBase", "kuang_bskong.png");
    }
    // The cells ask isSelect only when they render, so their marks would go stale without this.
    this._ui.listSkill.refresh();
  }
}
