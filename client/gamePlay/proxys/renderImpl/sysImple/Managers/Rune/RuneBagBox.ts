/*
 * Shows a divine stone with its attributes and skills, and one button that puts it on or takes it
 * off. The stone's own equip flag chooses both the label and the request, so the two agree. The
 * hero comes from the card panel and the place from the bag panel, both read at the moment of the
 * press.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import { SysRef } from "#sys/SysRef";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";
import { renderNamedSkill } from "./namedSkill";
import { RuneCmd } from "./RuneCmd";
import type { Stone } from "./stone";

interface Parts {
  ctn: Container;
  attr: List;
  skill: List;
  btnOper: Button;
}

/** A stone that a hero can put on, or the one that he wears. */
export class RuneBagBox extends ListCell<Stone, Parts> {
  protected override prepare(): void {
    this.parts.btnOper.on("click", this, this.onClick);
    // Set once before the first render, which then only hands over the skills.
    this.parts.skill.renderHandler = renderNamedSkill;
  }

  protected override render({ data }: Stone): void {
    const { ctn, attr, skill, btnOper } = this.parts;
    btnOper.label = data.equip ? "卸 下" : "穿 戴";
    attr.array = data.attrs;
    skill.array = data.skills;
    UITools.showItem(ctn, data).canOperate = false;
  }

  private onClick(): void {
    const { onlyid: amuletonlyid, data } = this.dataSource!;
    // Without a card panel the hero's id is sent as -1.
    const cardonlyid = found("CardPanel")?.getMe().currID ?? -1;
    if (data.equip) SysRef.sendRpcNotice(RuneCmd.REQ_DROP_RUNE, { amuletonlyid, cardonlyid });
    else {
      // RuinItem sets this place when the player presses it on the hero's screen. Taking off needs
      // no place, as the stone's id is enough.
      const pos = found("RuneBagPanel")?.getMe().pos ?? 0;
      SysRef.sendRpcNotice(RuneCmd.REQ_WEAR_RUNE, { amuletonlyid, cardonlyid, pos });
    }
  }
}
