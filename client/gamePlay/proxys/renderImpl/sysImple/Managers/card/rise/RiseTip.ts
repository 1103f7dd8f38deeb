/*
 * Fills a tip for one layer of a realm, starting from that layer's table row. The row leads to the
 * hero's template for the star in the title, to a skill or a light, to a status, and through its
 * star task to the gains and the costs. Without a star task the last two steps are left out. The
 * boxes take their heights from what they show, so their contents go in before they are measured.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { StarTask } from "#client/gamePlay/rules/heroTables";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { jinengtips2UI } from "#ui/jinengtips2UI";
import { TipsBase } from "../../tips/TipsBase";
import { CardTool } from "../cardBase/CardTool";
import { type Cost, readHeroCosts } from "../costs/CostEntry";
import { readTaskItems } from "../starUp/starUps";
import { CardCamp } from "../type/CardCamp";
import type { Layer } from "./CardRiseTpl";
import { gainsOf, taskOf } from "./layers";
import { lightOf } from "./realms";

/**
 * Used twice: as the height of a row of gains and as the last argument for the text of the
 * condition, so a change moves both.
 */
const LINE = 24;
const GAP = 10;
const CONDITION = "#c59b5e";

/** The tip of a layer: what it brings, and what it takes to break through. */
export class RiseTip extends TipsBase<jinengtips2UI, { tpl: Layer }> {
  static readonly getMe = single(() => create(RiseTip, jinengtips2UI));

  override renderInfo(): void {
    const { tpl } = this._info;
    const task = taskOf(tpl);
    const star = QueryTools.findTpl(tpl.cardID, "mydb_cardobj_tbl")?.star ?? 0;
    this._ui.labName.text = `${CardTool.getRiseTxt(star)}·${StrTools.num2Char(tpl.taskLev)}重天`;
    this.showSign(tpl);
    this.showStatus(tpl);
    if (!task) return;
    this.showGains(task);
    this.showCondition(task);
  }

  /** The first layer brings the skill of the realm, the others a light. */
  private showSign({ buffID, buffLev, taskLev }: Layer): void {
    const { imgCtn, imgSkill } = this._ui;
    const isFirst = taskLev === 1;
    // The loop runs over a copy, so no child is skipped if destroying one takes it out of the
    // list.
    for (const old of [...imgCtn.children]) old.destroy();
    imgSkill.resID = isFirst ? QueryTools.getLevelTpl(buffID, buffLev, "mydb_skillinfo_tbl")?.resID : "";
    // Layer 3, for example, plays effect "1078", since the lights count up from 1077 at layer 2.
    if (!isFirst) ResGetTools.playSkEffect(imgCtn, lightOf(taskLev), "texiao", true);
  }

  private showGains(task: StarTask): void {
    const { listAttrs, boxDesc } = this._ui;
    const gains = [{ name: "等级上限", value: `+${task.levMax}` }, ...gainsOf(task)];
    listAttrs.array = gains;
    // There is one gap fewer than there are rows: 3 gains with a spaceY of 4 make 3 * 28 - 4 = 80.
    listAttrs.height = gains.length * (LINE + listAttrs.spaceY) - listAttrs.spaceY;
    boxDesc.height = listAttrs.y + listAttrs.height + GAP;
  }

  private showStatus({ buff }: Layer): void {
    const { boxBuff, boxBuff1 } = this._ui;
    const [id, level] = readInts(buff);
    // A missing or zero level means no status: nothing is looked up and the box is hidden, as it
    // is when the table has no such row.
    const row = level ? QueryTools.getLevelTpl(id, level, "mydb_status_tbl") : undefined;
    boxBuff.visible = row !== undefined;
    if (!row) return;
    boxBuff1.dataSource = row;
    boxBuff.height = boxBuff1.y + boxBuff1.height;
  }

  private showCondition(task: StarTask): void {
    const { htmlCondi, boxCondi } = this._ui;
    const { items, choice } = readTaskItems(task);
    const costs = [...readHeroCosts(task.cardCost1, task.cardCost2), ...items, choice];
    // The choice may be undefined, so it is dropped before describe takes the cost apart.
    const words = costs.filter(cost => cost !== undefined).map(describe);
    htmlCondi.html = RTTool.cStr(["突破条件", words.join("，")].filter(Boolean).join("："), CONDITION, LINE);
    boxCondi.height = htmlCondi.y + htmlCondi.textHeight;
  }
}

/**
 * The order of the checks matters: a named hero comes first, then a cost without an item counts as
 * any hero of a star and camp. Otherwise two interchangeable items with a count of 2 read "A/B*2".
 */
function describe({ hero, item, items, camp, star, count }: Cost): string {
  if (hero) return `${hero.star}星${hero.name}*${count}`;
  if (!item) return `${star}星${CardCamp.getName2(camp)}阵营英雄*${count}`;
  const names = (items ?? [item.id]).map(id => QueryTools.findTpl(id, "mydb_item_base_tbl_utf8")?.name);
  return `${names.join("/")}*${count}`;
}
