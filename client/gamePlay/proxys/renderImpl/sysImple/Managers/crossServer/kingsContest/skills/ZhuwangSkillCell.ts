/*
 * Draws a hero's slot in one of three states: closed, open but empty, or filled. The skill isn't
 * part of the slot's data; it is looked up in zhuwangCardSkill by a key made of team, hero and
 * slot, so drawing the cell again shows a new choice. The sign on an empty slot and the button
 * both open the picker for that key.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../../Others/ListCell";
import { readSkill } from "../../../Rune/stone";
import { SkillTips } from "../../../tips/SkillTips";
import { type HeroSlot, NO_SKILL, skillKey } from "./ZhuwangCardSkill";

interface Parts {
  imgSkill: IconApe;
  /** An empty slot, with a sign that something can be put there. */
  imgEmpty: Container;
  imgAdd: Container;
  /** The slot is closed. */
  imgOpen: Container;
  labName: Label;
  labCondition: Label;
  btnChange: Button;
}

/**
 * Each set is assigned to the button whole, so label and skin change together.
 */
const change = { label: "更换", skin: getFullResUrl("uiACBase", "sbtn_red_small.png") };
const choose = { label: "前往选择", skin: getFullResUrl("uiACBase", "sbtn_blue_small.png") };

/** A slot of a hero with the skill in it. */
export class ZhuwangSkillCell extends ListCell<HeroSlot, Parts> {
  protected override prepare(): void {
    const { imgSkill, imgAdd, btnChange } = this.parts;
    for (const way of [imgAdd, btnChange]) way.on("click", this, this.pick);
    // The skill is looked up at tap time, so the tip follows later choices and a cell that got
    // another slot.
    imgSkill.on("click", this, () => SkillTips.getMe().open(readSkill(this.skill, this.dataSource!.quality)));
  }

  private get key(): string {
    const { team, selectIndex, skillPos } = this.dataSource!;
    return skillKey(team, selectIndex, skillPos);
  }
  private get skill(): number {
    return SysRef.zhuwangCardSkill.getSkillId(this.key);
  }

  private pick(): void {
    const { quality, skillPos } = this.dataSource!;
    SysRef.zhuwangSelectCard.open(this.skill, quality, this.key, skillPos);
  }

  protected override render(slot: HeroSlot): void {
    const { imgSkill, imgEmpty, imgAdd, imgOpen, labName, labCondition, btnChange } = this.parts;
    const isClosed = !slot.quality;
    // A closed slot counts as having no skill to show, even if one is stored under its key.
    const row = this.skill === NO_SKILL || isClosed ? undefined : readSkill(this.skill, slot.quality).baseInfo;
    imgSkill.visible = row !== undefined;
    if (row) imgSkill.resID = row.resID;
    imgEmpty.visible = row === undefined;
    // Only an open slot invites a choice; a closed one shows the empty picture without the sign.
    imgAdd.visible = imgEmpty.visible && !isClosed;
    imgOpen.visible = isClosed;
    labName.text = row ? `${row.name}(${slot.skillS1mpleName})` : slot.skillName;
    labCondition.text = isClosed ? `开启条件：${slot.openRankName}` : `等级限制：${slot.qualityName}`;
    Object.assign(btnChange, row ? change : choose);
    // A closed slot has no row, so its button reads 前往选择 but can't be pressed.
    btnChange.disabled = isClosed;
  }
}
