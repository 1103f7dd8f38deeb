/*
 * Lets the player re-roll a curio: he picks a camp and a job, with the compass their attributes
 * too, and sends the wish or saves the result. renderInfo draws the curio in _info and fills the
 * lists when no choice is standing; each selection then refreshes the labels, the dependent
 * attributes and the costs. The lists themselves hold the choices, and readWish turns them into a
 * request or into a message on what is missing. Requests change nothing here; a pending result
 * shows once the curio carries one and renderInfo runs.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { addUp, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { type CurioLevel, type CurioRoll, noJob } from "#client/gamePlay/rules/curios";
import type { ClickEvent } from "#engine/ClickEvent";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { eOptType } from "#messages/codes";
import { gudong4UI } from "#ui/gudong4UI";
import { AttrType } from "../../../attr/AttrType";
import { single } from "../../../Others/single";
import { TipsBase } from "../../../tips/TipsBase";
import { CardCamp } from "../../type/CardCamp";
import { CardJob } from "../../type/CardJob";
import { ChipCmd } from "../ChipCmd";
import type { Chip } from "../chip";
import { chipName } from "../chipName";
import { gainRows } from "../gainRows";

const HELP = 1161;
/**
 * Negative on purpose of the checks below: value >= 0 tells a real camp or job from chance. It is
 * also sent as it stands.
 */
const RANDOM = -1;
const PLAIN = "#493333";

/** An entry of a drop-down list. */
interface Choice {
  /**
   * What goes into the request; the name is just for display.
   */
  value: number;
  name: string;
}

/**
 * Turns a naming function into one that makes entries, so the lists can be mapped straight from
 * numbers.
 */
const asChoice =
  (name: (value: number) => string) =>
  (value: number): Choice => ({ value, name: name(value) });
const campChoice = asChoice(camp => (camp === RANDOM ? "随机阵营" : CardCamp.getNameTitle(camp, false)));
const jobChoice = asChoice(job => (job === RANDOM ? "随机职业" : CardJob.getName(job)));
const attrChoice = asChoice(type => AttrType.toName(type, false));
/**
 * Counts from 0 and excludes the end: upTo(3) gives 0, 1, 2. RANDOM is therefore never among them.
 */
const upTo = (count: number): number[] => Array.from({ length: count }, (_, index) => index);

/** Draws another curio in the place of one. The player keeps the result, or tries again. */
export class ChipRollManager extends TipsBase<gudong4UI, Chip> {
  protected override readonly rules = HELP;
  static readonly getMe = single(() => create(ChipRollManager, gudong4UI));

  /** The default choices are made for what is shown. */
  private _selected = false;

  // ---- choices

  private get rolls(): readonly CurioRoll[] {
    // Empty when the table is missing; no curio then has a roll, and choosesJob is false.
    return QueryTools.getTplList("mydb_gudongxilian_tbl") ?? [];
  }

  /** What the curio's group has; nothing for one that can't be re-rolled. */
  private get roll(): CurioRoll | undefined {
    return this.rolls.find(({ chipID }) => chipID === this._info.dwBaseId);
  }

  /**
   * Searches all rows, not just those of the curio's own group, since the compass may name any
   * camp or job. Rows without an attribute are dropped and repeats merged: 5, 0, 5, 8 becomes 5,
   * 8.
   */
  private attributesOf(whom: "camp" | "job", value: number): number[] {
    const field = whom === "camp" ? "campAttr" : "jobAttr";
    const found = this.rolls.filter(row => row[whom] === value && row[field]).map(row => row[field]);
    return [...new Set(found)];
  }

  private get lists(): List[] {
    const { listCamp, listJob, listCampAttr, listJobAttr } = this._ui;
    return [listCamp, listJob, listCampAttr, listJobAttr];
  }

  /** Shows one of the lists, and closes the others. */
  private unfold(shown?: List): void {
    // Without an argument no list matches, so all of them close.
    for (const list of this.lists) list.visible = list === shown;
  }

  private get withCompass(): boolean {
    return this._ui.checkUseProp.selected;
  }

  // ---- the panel

  override initPanel(): void {
    const { listCamp, listJob, listCampAttr, listJobAttr, checkUseProp } = this._ui;
    listCamp.selectHandler = () => this.campChosen();
    listJob.selectHandler = () => this.jobChosen();
    listCampAttr.selectHandler = () => this.showAttribute("camp");
    listJobAttr.selectHandler = () => this.showAttribute("job");
    // Switching the compass builds the choices anew, so what was picked before is lost.
    checkUseProp.on("change", this, this.renderSelect);
  }

  /**
   * Clears the choices and the compass, so the next opening starts from the defaults.
   */
  override afterClose(): void {
    this._selected = false;
    this._ui.checkUseProp.selected = false;
  }

  override renderInfo(): void {
    const { boxItem, labName, listAttr1, boxJob, boxAttr2, listAttr2, btnSave, btnRoll } = this._ui;
    const { chipInfo, chipTpl2 } = this._info;
    // Rows are found by the id of the rolled result and then by the curio's level. Undefined means
    // that no result is waiting.
    const result = QueryTools.findTpl(chipInfo.xilianbaseid, "mydb_gudongshengji_tbl")?.[chipInfo.level];
    // Has to come before the check of _selected below. With a result waiting the choices stay, so
    // the player can try again with the same wish; without one they are made anew.
    if (!result) this._selected = false;
    boxItem.dataSource = this._info;
    labName.text = chipName(this._info);
    listAttr1.array = gainRows(chipTpl2, undefined, PLAIN);
    boxJob.disabled = !this.choosesJob;
    if (!this._selected) this.renderSelect();
    boxAttr2.visible = btnSave.visible = result !== undefined;
    if (result) listAttr2.array = gainRows(result, undefined, PLAIN);
    // Makes room for the save button: at a width of 800 the roll button stands at 580 with a
    // result and at 400 without.
    btnRoll.x = result ? (this._ui.width * 3) / 4 - 20 : this._ui.width / 2;
    // Needed here as well, because renderSelect may have been skipped and the prices depend on the
    // curio.
    this.renderCost();
  }

  private get choosesJob(): boolean {
    return this.roll !== undefined && this.roll.job !== noJob;
  }

  /** Offers what the player may choose: with the compass everything, else his own or chance. */
  private renderSelect(): void {
    const { listCamp, listJob, boxSel2 } = this._ui;
    const { camp, job } = this._info.chipTpl2;
    const { withCompass } = this;
    boxSel2.visible = withCompass;
    const camps = withCompass ? upTo(CardCamp.CAMP_NUM) : [camp, RANDOM];
    // Without the compass a curio that has no choice of job is offered chance alone.
    const jobs = withCompass ? upTo(CardJob.MAX_NUM) : this.choosesJob ? [job, RANDOM] : [RANDOM];
    listCamp.array = camps.map(campChoice);
    listJob.array = jobs.map(jobChoice);
    // the random ones come last
    listCamp.selectedIndex = withCompass ? -1 : camps.length - 1;
    // With the compass nothing is selected at first, so readWish asks for a choice before anything
    // is sent.
    listJob.selectedIndex = withCompass ? -1 : jobs.length - 1;
    this._selected = true;
    // Called outright, so labels and attributes are right even if setting the index didn't trigger
    // the handlers.
    this.campChosen();
    this.jobChosen();
    this.unfold();
  }

  private campChosen(): void {
    const { labCamp, boxCampAttr, listCamp, listCampAttr } = this._ui;
    const chosen = chosenIn(listCamp);
    labCamp.text = chosen?.name ?? "请选择";
    boxCampAttr.visible = chosen !== undefined;
    // Chance has no attributes to choose from, so the list is empty for it.
    listCampAttr.array = chosen && chosen.value >= 0 ? this.attributesOf("camp", chosen.value).map(attrChoice) : [];
    // The old selection belonged to the list of another camp and must not carry over.
    listCampAttr.selectedIndex = -1;
    this.showAttribute("camp");
    this.renderCost();
  }

  private jobChosen(): void {
    const { labJob, boxJobAttr, btnJob2, listJob, listJobAttr } = this._ui;
    const chosen = chosenIn(listJob);
    labJob.text = chosen?.name ?? "请选择";
    boxJobAttr.visible = chosen !== undefined;
    // Both must hold: the curio has a job of its own, and the chosen one isn't chance. Otherwise
    // the list stays empty and its button is disabled.
    const hasJob = this._info.chipTpl2.job >= 0 && chosen !== undefined && chosen.value >= 0;
    listJobAttr.array = hasJob ? this.attributesOf("job", chosen.value).map(attrChoice) : [];
    btnJob2.disabled = !hasJob;
    listJobAttr.selectedIndex = -1;
    this.showAttribute("job");
    this.renderCost();
  }

  private showAttribute(whom: "camp" | "job"): void {
    const { labCamp2, labJob2, listCampAttr, listJobAttr } = this._ui;
    if (whom === "camp") tell(labCamp2, listCampAttr, "请选择阵营属性");
    else tell(labJob2, listJobAttr, "请选择职业属性");
  }

  // ---- costs

  renderCost(): void {
    const { boxCost1, boxCost2, boxProp, listCamp, listJob } = this._ui;
    const level = this._info.chipTpl2;
    // Keeping the curio's own camp or job costs extra. With the compass, or with nothing chosen,
    // there is no such charge.
    const keeps = (list: List): boolean => !this.withCompass && (chosenIn(list)?.value ?? RANDOM) !== RANDOM;
    // Joins the base cost with the charges that apply and shows the first entry of the sum. With
    // chance for both, just the base remains; undefined means no cost, and the box is hidden.
    const price = (base: keyof CurioLevel, camp: keyof CurioLevel, job: keyof CurioLevel) =>
      addUp([
        ...readPairs(String(level[base])),
        ...(keeps(listCamp) ? readPairs(String(level[camp])) : []),
        ...(keeps(listJob) ? readPairs(String(level[job])) : []),
      ])[0];
    const item = price("rollCost1", "lockCost1", "lockCost11");
    const coin = price("rollCost2", "lockCost2", "lockCost21");
    boxCost1.visible = item !== undefined;
    boxCost2.visible = coin !== undefined;
    if (item) boxCost1.dataSource = { itemID: item.type, cost: item.value };
    if (coin) boxCost2.dataSource = { coinType: coin.type, cost: coin.value };
    // The compass and its number come from constants, so this price doesn't depend on the curio.
    boxProp.dataSource = {
      itemID: QueryTools.getConstant(constants.CURIO_COMPASS),
      cost: QueryTools.getConstant(constants.CURIO_COMPASSES),
    };
  }

  // ---- requests

  /** What the player wants, or what he has still to choose. */
  private readWish(): netData.Request<"3.179"> | string {
    const { listCamp, listJob, listCampAttr, listJobAttr } = this._ui;
    const { withCompass, choosesJob } = this;
    const camp = chosenIn(listCamp);
    const job = chosenIn(listJob);
    // The order of the checks decides which message comes first when several choices are missing.
    if (!camp) return "请选择阵营";
    if (choosesJob && !job) return "请选择职业";
    // posx and posy carry camp and job here, not a position. The check above ensures that job
    // exists when choosesJob is true.
    const wish = { posx: camp.value, posy: choosesJob ? job!.value : RANDOM };
    if (!withCompass) return wish;
    const jobAttribute = chosenIn(listJobAttr);
    const campAttribute = chosenIn(listCampAttr);
    if (choosesJob && !jobAttribute) return "请选择职业属性";
    if (!campAttribute) return "请选择阵营属性";
    // Sent with the compass only: camp attribute, job attribute or 0 where the curio has no choice
    // of job, and 1 in param3.
    return { ...wish, param1: campAttribute.value, param2: jobAttribute?.value ?? 0, param3: 1 };
  }

  private reqRoll(): void {
    const wish = this.readWish();
    // A string is a message for the player, and nothing is sent.
    if (typeof wish === "string") return SendMsgTools.message(wish);
    const { onlyid: collectiononlyid } = this._info.chipInfo;
    this.sendRpcNotice(ChipCmd.REQ_OPER, { opttype: eOptType.EOT_XILIAN, collectiononlyid, ...wish });
  }

  private reqSave(): void {
    const { onlyid: collectiononlyid } = this._info.chipInfo;
    // Goes out under the same command as a roll; opttype alone tells them apart, and no wish is
    // needed.
    this.sendRpcNotice(ChipCmd.REQ_OPER, { opttype: eOptType.EOT_XLSAVE, collectiononlyid });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    const lists = new Map<unknown, List>([
      [ui.btnChoose1, ui.listCamp],
      [ui.boxCamp, ui.listCamp],
      [ui.btnChoose2, ui.listJob],
      [ui.boxJob, ui.listJob],
      [ui.btnCamp2, ui.listCampAttr],
      [ui.btnJob2, ui.listJobAttr],
    ]);
    // A press that isn't on one of these openers gives undefined and closes the lists, including a
    // press on roll or save.
    this.unfold(lists.get(target));
    if (target === ui.btnRoll) this.reqRoll();
    if (target === ui.btnSave) this.reqSave();
  }
}

/**
 * Undefined while nothing is selected, which callers take as a choice still to be made.
 */
const chosenIn = (list: List): Choice | undefined => list.selectedItem as Choice | undefined;

function tell(label: Label, list: List, missing: string): void {
  label.text = chosenIn(list)?.name ?? missing;
}
