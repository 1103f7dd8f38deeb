/*
 * Draws a job's four talents and two battle skills, and lets the player choose the talent that the
 * button raises. Drawing has two stages: show fills what depends on the learned levels, then
 * showChosen fills the costs and gains of the chosen talent. The data of the last show is kept, so
 * that a click on another talent can repeat the second stage alone. Orders count from 1 and the
 * lists of levels from 0, which is why order - 1 appears throughout.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import type { GuildSkill } from "#client/gamePlay/rules/guildSkills";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import type { guildskillUI } from "#ui/guildskillUI";
import { AttrType } from "../../attr/AttrType";
import { CardJob } from "../../card/type/CardJob";
import { partsOf } from "../../Others/ListCell";
import { canLearnLevel, type Learned, levelRow, ordersOf } from "./learned";
import { showCost, withGains } from "./StepView";

/** The talents of a job and its battle skills, which count against other players only. */
export class TalentView {
  /** The talent that is chosen, from 0. */
  private _chosen = 0;
  /**
   * Empty until the first show; a click before that moves the mark but draws no costs.
   */
  private _shown?: { job: number; learned: Learned };

  constructor(private readonly _ui: guildskillUI) {
    for (const [index, radio] of this.radios.entries())
      radio.on("click", this, () => {
        // The choice has to change first, because showChosen reads it through order.
        this.choose(index);
        if (this._shown) this.showChosen(this._shown.job, this._shown.learned);
      });
    const { boxSkill1, boxSkill2 } = _ui;
    // The first box opens order 5 and the second order 6.
    for (const [index, box] of [boxSkill1, boxSkill2].entries())
      box.on("click", this, () => SysRef.clanSkillManager.openSkill(ordersOf.battle[index]));
  }

  private get radios(): Container[] {
    const { radio1, radio2, radio3, radio4 } = this._ui;
    return [radio1, radio2, radio3, radio4];
  }

  /** Which talent the button raises. */
  get order(): number {
    return ordersOf.talents[this._chosen];
  }

  /**
   * Records the choice and moves the mark, no more. A caller from outside has to call show
   * afterwards to get the matching costs and gains.
   */
  choose(index: number): void {
    this._chosen = index;
    const { x, y } = this.radios[index];
    this._ui.imgSelect2.pos(x, y);
  }

  show(job: number, learned: Learned): void {
    this._shown = { job, learned };
    const levels = learned.levels[job];
    // Level 0 needs a row as well: a talent not learned yet is looked up like the others, and its
    // picture is read from the result.
    const rows = ordersOf.talents.map(order => levelRow(job, order, levels[order - 1])!);
    for (const [index, radio] of this.radios.entries()) showTalent(radio, rows[index]);
    const { boxSkill1, boxSkill2, htmlDesc2, labCPpvp, btnReset2 } = this._ui;
    for (const [index, box] of [boxSkill1, boxSkill2].entries())
      showBattleSkill(box, job, ordersOf.battle[index], levels[ordersOf.battle[index] - 1]);
    // Talents at levels 3, 2, 0 and 1 give a total of 6. The battle skills aren't part of it, nor
    // of the highest total or the combat power below.
    const total = rows.reduce((sum, { lev }) => sum + lev, 0);
    const most = ordersOf.talents.reduce((sum, order) => sum + lastLevel(job, order), 0);
    htmlDesc2.html = RTTool.cStr(`${CardJob.getName(job)}天赋总等级${total}/${most}`, "#ffffff");
    labCPpvp.text = AttrType.getCPByAttrs(sumOf(rows));
    // Here the battle skills do count, since levels holds them behind the talents: one learned
    // battle skill is enough to show the button.
    btnReset2.visible = levels.some(level => level > 0);
    this.showChosen(job, learned);
  }

  /** The sum of all talents, and what the next level of the chosen one takes and adds. */
  private showChosen(job: number, learned: Learned): void {
    const { listAttr3, boxCost, labCost3, labCost4, btnUP, imgFull, imgFull2, imgSelect2, imgTip } = this._ui;
    // Job and order parted by a space, so order 3 of job 2 gives "2 3". StepView puts the job
    // alone into the same field.
    this._ui.subject = `${job} ${this.order}`;
    const levels = learned.levels[job];
    // The choice can index the levels directly because the talents have the orders 1 to 4: choice
    // 2 is order 3, whose level is at index 2.
    const next = levelRow(job, this.order, levels[this._chosen] + 1);
    const attributes = sumOf(ordersOf.talents.map(order => levelRow(job, order, levels[order - 1])!));
    listAttr3.array = withGains(attributes, next?.attrs ?? [], "（", "）");
    // At the last level the mark, the costs and the button disappear, and imgFull2 takes their
    // place.
    boxCost.visible = imgSelect2.visible = btnUP.visible = next !== undefined;
    btnUP.label = "升 级";
    imgFull.visible = false;
    imgFull2.visible = !next;
    // canLearnLevel also asks for cost2 and the conditions on levels, while the labels show cost1
    // only. The tip can therefore stay hidden though both labels have the colour of a covered
    // cost.
    imgTip.visible = canLearnLevel(job, this.order, learned);
    for (const [index, label] of [labCost3, labCost4].entries())
      if (next) showCost(label, next.cost1[index], "#493333", "#bc3131");
  }
}

const sumOf = (rows: readonly GuildSkill[]): Pair[] => sumAttributes(...rows.map(({ attrs }) => attrs));

/**
 * Tries the levels from 1 upwards until a row is missing: rows for 1 to 10 give 10, and none at
 * all gives 0. The levels must follow each other without a gap, as the first gap ends the count.
 */
function lastLevel(job: number, order: number): number {
  let level = 0;
  while (levelRow(job, order, level + 1)) level++;
  return level;
}

function showTalent(radio: Container, { pic, lev }: GuildSkill): void {
  const { num, icon } = partsOf<{ num: Label; icon: Picture }>(radio);
  num.text = lev;
  icon.skin = `ui/guild/${pic}.png`;
  icon.gray = lev === 0;
}

/** One that isn't learned yet shows its first level. */
function showBattleSkill(box: Container, job: number, order: number, level: number): void {
  // At level 0 the name and icon come from the row of level 1, but the icon is grey and the number
  // still says 0.
  const { name, icon, lev } = partsOf<{ name: Label; icon: Container & { resID: string }; lev: Label }>(box);
  const [{ type: skill, value }] = levelRow(job, order, Math.max(1, level))!.skillEn;
  // The skill may have no row; the icon's id is then empty.
  const row = QueryTools.getLevelTpl(skill, value, "mydb_skillinfo_tbl");
  name.text = row?.name;
  icon.resID = row?.resID ?? "";
  icon.gray = level === 0;
  lev.text = level;
}
