/*
 * Shows a gem with its attributes and skills in a list cell, for screens that differ in their
 * optional parts. With a check box the cell serves the choice of material: the ticks belong to
 * GemBreakPanel, and the cell only mirrors them. With a button it shows whether a press would put
 * the gem in or take it out.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { CheckBox } from "#engine/controls/CheckBox";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";
import { renderNamedSkill } from "../Rune/namedSkill";
import type { Gem } from "./gem";

interface Parts {
  ctn: Container;
  attr: List;
  skill: List;
  score: Label;
  name: Label;
  /** Where gems are chosen as material. */
  checkState?: CheckBox;
  /** The button that puts gems into equipment. */
  btnOper?: Button;
}

const widths = { one: 195, several: 308 };

/** A gem with what it gives. */
export class GemBagBox extends ListCell<Gem, Parts> {
  protected override prepare(): void {
    const { ctn, skill, checkState } = this.parts;
    skill.renderHandler = renderNamedSkill;
    ctn.on("click", this, this.onMouseClick);
    if (!checkState) return;
    // The box must not switch by itself, since a press can be refused; `change` sets it from the
    // panel's answer.
    checkState.toggles = false;
    checkState.on("click", this, this.change);
  }

  protected override render(gem: Gem): void {
    const { tpl, data, overlay, inlay } = gem;
    const { ctn, attr, skill, score, name, checkState, btnOper } = this.parts;
    const attributes = [...tpl.attr, ...tpl.specialAttr];
    if (checkState) checkState.selected = found("GemBreakPanel")?.getMe().isInUpArr(gem) === true;
    if (btnOper) btnOper.label = inlay ? "卸 下" : "镶 嵌";
    // One attribute gives 195, two give 308; none counts as one.
    attr.width = attributes.length > 1 ? widths.several : widths.one;
    attr.array = attributes;
    skill.array = [...tpl.skill];
    score.text = tpl.score;
    name.text = tpl.name;
    // Where gems are listed singly, `overlay` is false and the count shown is 1, whatever the
    // stack holds.
    UITools.showItem(ctn, overlay === false ? { ...data, dwCount: 1 } : data).canOperate = false;
  }

  private onMouseClick(): void {
    found("GemTips")?.getMe().open(this.dataSource!, undefined, false, false, true);
  }

  private change(): void {
    const gem = this.dataSource!;
    const panel = found("GemBreakPanel")?.getMe();
    if (!panel) return;
    // The tick is looked up before the limit, so with two chosen a third is refused, but either of
    // the two can still be taken back.
    if (!panel.isInUpArr(gem) && panel.isEnough) SendMsgTools.message("最多只能选择2个宝石");
    else panel.setInUpArr(gem);
    this.parts.checkState!.selected = panel.isInUpArr(gem);
  }
}
