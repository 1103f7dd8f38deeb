/*
 * Shows one fate in a tip and offers the buttons that suit the place where it was pressed. The
 * data given on opening stays in _info; renderInfo draws each part from it, and mouse_click reads
 * it again for the action. The row of the next level, looked up in next, settles both the
 * experience bar and whether devouring is offered. Requests go out through the fate manager,
 * through other tips, or, for a fate on the chart, as a message of divination.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yunshitipsUI } from "#ui/yunshitipsUI";
import { AttrType } from "../attr/AttrType";
import { CardTool } from "../card/cardBase/CardTool";
import { found } from "../found";
import { showBasePicture } from "../grid/basePicture";
import { QualityType } from "../item/QualityType";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { DivineAct } from "./divine/DivineAct";
import { DivineCmd } from "./divine/DivineCmd";
import { FateDevourTip } from "./FateDevourTip";
import { FateEquipTip } from "./FateEquipTip";
import { type FateEntry, findFate } from "./fateEntry";
import { fitList } from "./fitList";

/** Where a fate was pressed: it decides what can be done with it. */
const Mode = { BAG: 1, WORN: 2, CHART: 3, OVERVIEW: 5 } as const;

interface Shown {
  data: FateEntry;
  /**
   * One of Mode. The pos inside data.data is another thing: the place of the fate on the diviners'
   * chart.
   */
  pos: number;
  /** The hero who wears it, 0 for none. */
  onlyid: number;
}

/** The tip of a fate: what it gives, how far it has grown, and what can be done with it. */
export class FateTips extends TipsBase<yunshitipsUI, Shown> {
  static readonly getMe = single(() => create(FateTips, yunshitipsUI));

  override initPanel(): void {
    super.initPanel();
    this._ui.boxCP.addCP = 0;
  }

  /**
   * 0 stands for an entry without an id, such as those DivineManager builds for the chart. The
   * line with the wearer is hidden for them.
   */
  private get fateId(): number {
    return this._info.data.data?.onlyId ?? 0;
  }

  override renderInfo(): void {
    this._ui.subject = this.fateId;
    this.showHead();
    this.showTexts();
    this.showExperience();
    this.showButtons();
  }

  private showHead(): void {
    const { imgCtn, boxFate, labName, labMaster, boxCP } = this._ui;
    const { item, tpl, data, isItem } = this._info.data;
    const quality = item?.quality ?? 0;
    showBasePicture(imgCtn, QualityType.getBigGridBg(quality));
    boxFate.dataSource = this._info.data;
    const number = Framework.getInstance().isDebug && this.fateId ? `/${this.fateId}` : "";
    labName.text = isItem ? item?.name : `${item?.name}.${data?.level}级${number}`;
    labName.color = QualityType.getDeepColor(quality);
    labMaster.visible = this.fateId > 0;
    labMaster.text = `穿戴：${this.findWearer() ?? "无"}`;
    const power = tpl ? AttrType.getCPByAttrs(tpl.attr3) + tpl.exCP : 0;
    boxCP.cp = power;
    boxCP.visible = power > 0;
  }

  /** One of the player's heroes, or the one whom he looks at. */
  private findWearer(): string | undefined {
    const wearer = SysRef.fateManager.fateInCard(this.fateId);
    // A negative answer means that no hero of the player's wears it, so the hero in CardInfo is
    // asked instead. If that finds nobody either, the result is undefined and showHead writes 无.
    return wearer < 0 ? found("CardInfo")?.getMe().FateInCard(this.fateId)?.tpl?.name : CardTool.getCard(wearer)?.Name;
  }

  private showTexts(): void {
    const { boxAttr, listAttr1, boxSkill, htmlSkill, boxDesc, htmlDesc } = this._ui;
    const { item, tpl } = this._info.data;
    const attrs = tpl?.attr3 ?? [];
    listAttr1.array = [...attrs];
    fitList(boxAttr, listAttr1, attrs.length);
    boxAttr.visible = attrs.length > 0;
    // A description of "0" means that the fate has no skill, and the box is hidden.
    boxSkill.visible = tpl !== undefined && tpl.desc !== "0";
    htmlSkill.html = boxSkill.visible ? StrTools.formatHTML(tpl!.desc, "#ffffff") : "";
    // Both heights are taken after the html has been set, because textHeight follows the text; the
    // other order would size the box for the fate shown before.
    boxSkill.height = htmlSkill.y + htmlSkill.textHeight + 20;
    htmlDesc.html = StrTools.formatHTML(item?.desc ?? "");
    boxDesc.height = htmlDesc.y + htmlDesc.textHeight + 10;
  }

  /**
   * The row one level up, or undefined when there is none. Undefined counts as fully grown: the
   * bar is full and the devour buttons vanish.
   */
  private get next() {
    const { tpl } = this._info.data;
    return tpl && findFate(tpl.fateID, tpl.level + 1);
  }

  private showExperience(): void {
    const { boxExp, barVal, labVal } = this._ui;
    const { next } = this;
    const { tpl, data, isItem } = this._info.data;
    const experience = data?.expVal ?? 0;
    boxExp.visible = !isItem && !tpl?.isExpProp;
    // The requirement stands in the row of the level to be reached, not in that of the present
    // one. With expVal 30 and an upExp of 120 there, the bar stands at 0.25.
    barVal.value = next ? experience / next.upExp : 1;
    labVal.text = next ? `${experience}/${next.upExp}` : "已达满级";
  }

  // ---- what can be done

  private showButtons(): void {
    const { boxBtn, btn1, btn2, btn3, btn5 } = this._ui;
    const { pos, data } = this._info;
    const groups: Readonly<Record<number, Container>> = {
      [Mode.BAG]: btn1,
      [Mode.WORN]: btn2,
      [Mode.CHART]: btn3,
      [Mode.OVERVIEW]: btn5,
    };
    // Object.entries turns the keys into strings, hence Number. A pos outside Mode shows no group,
    // and then boxBtn is hidden too.
    for (const [mode, group] of Object.entries(groups)) group.visible = Number(mode) === pos;
    const { btnTakeOn, btnTakeOff1, btnDevour, btnDevour2, btnDevour5 } = this._ui;
    for (const button of [btnDevour, btnDevour2, btnDevour5]) button.visible = this.next !== undefined;
    // findCell gives a cell counted from 0, and a negative number when there is none to put the
    // fate in.
    btnTakeOn.visible = SysRef.fateManager.findCell(data) >= 0;
    btnTakeOff1.visible = SysRef.fateManager.is_equiped(this.fateId);
    const isFodder = data.tpl?.isExpProp === 1 && pos !== Mode.CHART;
    // This has to come last, since it looks at which buttons of the group were left visible above.
    // Fodder gets no buttons except on the chart, where it can still be collected.
    boxBtn.visible = !isFodder && (groups[pos]?.children.some(({ visible }) => visible) ?? false);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnTakeOn, btnChange, btnTakeOff, btnTakeOff1, btnGet, btnDevour, btnDevour2, btnDevour5 } = this._ui;
    const { data: entry, onlyid } = this._info;
    const fates = SysRef.fateManager;
    // FateEquipTip counts cells from 1, so a free cell 2 is opened as index 3. Of the two ways to
    // take a fate off, btnTakeOff names just the fate, while btnTakeOff1 also passes the hero
    // found by fateInCard.
    const actions = new Map<unknown, () => void>([
      [btnTakeOn, () => FateEquipTip.getMe().open({ info: {}, index: fates.findCell(entry) + 1 })],
      [btnChange, () => FateEquipTip.getMe().open({ info: { equip: entry }, index: (entry.data?.cellIndex ?? 0) + 1 })],
      [btnTakeOff, () => fates.reqTakeOff(this.fateId)],
      [btnTakeOff1, () => fates.reqTakeOff(this.fateId, fates.fateInCard(this.fateId))],
      [btnGet, () => this.collect()],
      ...[btnDevour, btnDevour2, btnDevour5].map(
        button => [button, () => FateDevourTip.getMe().openHasId(entry, onlyid)] as const,
      ),
    ]);
    const act = actions.get(target);
    if (!act) return;
    // The tip closes before the action runs, but several actions read _info only when they run.
    // Closing must therefore leave _info as it is.
    this.closeMe();
    act();
  }

  /** Takes it from the diviners' chart into the bag. */
  private collect(): void {
    const { pos = 0 } = this._info.data.data ?? {};
    this.sendRpcNotice(DivineCmd.REQ_DIVINATE, { opttype: DivineAct.GET_BACK, itempos: [pos] });
  }
}
