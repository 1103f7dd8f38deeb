import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { LearnedSkill } from "#client/gamePlay/rules/heroTables";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { showBasePicture } from "../../grid/basePicture";
import { ListCell } from "../../Others/ListCell";

/** A skill that a hero could learn. */
export interface SkillOffer {
  tpl: LearnedSkill;
  shown?: SkillRow;
  /** The player has what it takes. */
  learn: boolean;
  /** The skill suits the hero. */
  rec: boolean;
  /** The hero has learned the skill. */
  gray: boolean;
}

const RECOMMENDED = "tx_klw.png";

/** A skill in the list of those that a hero can learn. */
export class SkillLearnBox extends ListCell<SkillOffer, { icon: IconApe; name: Label; state: Image; tip: Container }> {
  protected override render({ shown, learn, rec, gray }: SkillOffer): void {
    const { icon, name, state, tip } = this.parts;
    icon.resID = shown?.resID;
    name.text = shown?.name ?? "";
    showBasePicture(state, rec ? RECOMMENDED : "");
    tip.visible = learn && !gray;
    this.gray = gray;
  }
}
