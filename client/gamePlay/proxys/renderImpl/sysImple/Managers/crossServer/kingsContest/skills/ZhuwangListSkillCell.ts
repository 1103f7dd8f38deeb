import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../../Others/ListCell";
import type { StoneSkill } from "../../../Rune/stone";
import { SkillTips } from "../../../tips/SkillTips";

/** A skill that a slot could have. */
export interface Candidate {
  skill: StoneSkill;
  isChosen: boolean;
  choose(): void;
}

interface Parts {
  imgSkill: IconApe;
  labName: Label;
  /** A tap here chooses it. */
  boxCheck: Container;
  imgCheck: Container;
}

/** A skill from which the player chooses; a tap on its picture tells what it does. */
export class ZhuwangListSkillCell extends ListCell<Candidate, Parts> {
  protected override prepare(): void {
    const { imgSkill, boxCheck } = this.parts;
    boxCheck.on("click", this, () => this.dataSource!.choose());
    imgSkill.on("click", this, () => SkillTips.getMe().open(this.dataSource!.skill));
  }

  protected override render({ skill: { baseInfo }, isChosen }: Candidate): void {
    const { imgSkill, labName, imgCheck } = this.parts;
    imgSkill.resID = baseInfo?.resID;
    labName.text = baseInfo?.name ?? "";
    imgCheck.visible = isChosen;
  }
}
