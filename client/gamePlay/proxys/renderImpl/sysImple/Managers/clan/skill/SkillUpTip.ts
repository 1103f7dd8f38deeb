/*
 * Shows a battle skill at its present level beside the next one, with the price of the step
 * between them. The rows for both levels are looked up from job, order and level, so the box keeps
 * no state beyond what it was opened with. A tap on the button sends a request through the
 * manager, which opens the box again with the new level once the answer arrives.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { GuildSkill } from "#client/gamePlay/rules/guildSkills";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { guildskill3UI } from "#ui/guildskill3UI";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { CoinType } from "../../shop/CoinType";
import { ItemTips } from "../../tips/ItemTips";
import { TipsBase } from "../../tips/TipsBase";
import { ClanCmd } from "../ClanCmd";
import { levelRow } from "./learned";

/** A battle skill of a job, and how high the player has learned it. */
interface BattleSkill {
  job: number;
  /**
   * Counts from 1 within the job, and goes to the server as it is.
   */
  order: number;
  /**
   * Stays 0 until the skill is learned.
   */
  level: number;
}

/**
 * The first entry of the row names the battle skill by its type and that skill's level by its
 * value.
 */
const skillOf = ({ skillEn: [{ type, value }] }: GuildSkill) =>
  QueryTools.getLevelTpl(type, value, "mydb_skillinfo_tbl");

/** A battle skill: what it does, and what its next level takes. */
export class SkillUpTip extends TipsBase<guildskill3UI, BattleSkill> {
  static readonly getMe = single(() => create(SkillUpTip, guildskill3UI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
  });

  private get next(): GuildSkill | undefined {
    const { job, order, level } = this._info;
    // Undefined at the highest level, which the box takes as the sign that nothing more can be
    // learned.
    return levelRow(job, order, level + 1);
  }

  override renderInfo(): void {
    const { job, order, level } = this._info;
    const { labName, icon, labLev1, labLev2, labMaxLev, html1, html2, boxLev } = this._ui;
    const { next } = this;
    const row = levelRow(job, order, level);
    // An unlearned skill has no row of its own and takes name and icon from the next level; at the
    // highest level it is the other way round. One of the two has to exist.
    const skill = skillOf((next ?? row)!);
    icon.resID = skill?.resID ?? "";
    labName.text = `${skill?.name}.${level}级`;
    labLev1.text = `Lv.${level}`;
    html1.html = row ? StrTools.formatHTML(skillOf(row)?.effDesc ?? "") : "";
    html2.html = next ? StrTools.formatHTML(skill?.effDesc ?? "") : RTTool.cStr("已达当前版本最高等级", "#87655e", 24);
    boxLev.visible = next !== undefined;
    labMaxLev.visible = !next;
    labLev2.text = `Lv.${level + 1}`;
    labMaxLev.text = `Lv.${level}`;
    this.showCosts(next);
  }

  private showCosts(next?: GuildSkill): void {
    const { boxCost, labCost1, labCost2, imgIconCoin, imgIconItem, btnUp } = this._ui;
    btnUp.label = next ? "升 级" : "已满级";
    btnUp.disabled = !next;
    boxCost.visible = next !== undefined;
    if (!next) {
      // Without a next level there are no costs to take apart, so it ends here with dashes.
      labCost1.text = labCost2.text = "--";
      return;
    }
    // Of each cost the first entry is shown: the coin from one, the item from the other.
    const [[coin], [item]] = [next.cost1, next.cost2];
    show(labCost1, CoinType.getCoinNum(coin.type), coin.value);
    show(labCost2, world.data.bag.getItemCountByBaseId(item.type), item.value);
    imgIconCoin.resID = CoinType.getCoinResId(coin.type);
    imgIconItem.resID = CoinType.getItemIcon(item.type);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnUp, imgIconCoin, imgIconItem } = this._ui;
    const { job, order } = this._info;
    const { next } = this;
    if (target === btnUp) SysRef.clanSkillManager.reqUp2(job, order);
    else if (target === imgIconCoin && next) ItemTips.getIns().openId(CoinType.getCoinItem(next.cost1[0].type));
    else if (target === imgIconItem && next) ItemTips.getIns().openId(next.cost2[0].type);
  }
}

function show(label: Label, owned: number, needed: number): void {
  label.text = `${StrTools.getCurrencyStr(owned)}/${needed}`;
  // Owning exactly what is needed counts as enough: 5 of 5 gets the dark colour, 4 of 5 the red
  // one.
  label.color = owned >= needed ? "#493333" : "#bc3131";
}
