import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import { levelAttributes, relicAttributes } from "#client/gamePlay/rules/relics";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { shenqi2UI } from "#ui/shenqi2UI";
import { AttrType } from "../../attr/AttrType";
import { RDType } from "../../Others/RDType";
import "../RelicManager";
import type { RelicRecord } from "../Relics";
import { emblemRow, levelRow } from "../relicRows";
import { RelicSys } from "./RelicSys";
import { RelicTab } from "./RelicTab";

/** Milliseconds between an answer and the next step of those that go on by themselves. */
const PACE = 100;

const valueIn = (list: readonly Pair[], wanted: number): number => list.find(({ type }) => type === wanted)?.value ?? 0;

/** The level of a relic: it grows step by step, or by itself until the next level. */
export class RelicLevManager extends RelicTab<shenqi2UI> {
  private _autoUp = false;
  /** The attributes as they were shown last, and whose they are. */
  private _shown: { index: number; attrs: readonly Pair[] } = { index: 0, attrs: [] };

  constructor() {
    super(shenqi2UI, "shenqi2", { type: RelicSys.LEVEL, box: "boxLev", dot: RDType.RELIC_LEV, countsGold: true });
  }

  protected override stepOf({ index, lev }: RelicRecord) {
    return { row: levelRow(index, lev), next: levelRow(index, lev + 1) };
  }

  /** All that a relic has by itself, with its emblem. */
  getRelicAttr(relic: RelicRecord): Pair[] {
    const { row, next } = this.stepOf(relic);
    return relicAttributes(relic, row, next, emblemRow(relic.index, relic.sylev));
  }

  // ---- the page

  protected override renderPanel(grown: boolean): void {
    const { listAttrLev, labFull, barExp, labExp, boxBtn, labLevCost1, labLevCost2, imgCost1 } = this._ui;
    const { relic } = this;
    const step = this.stepOf(relic);
    const attrs = levelAttributes(relic, step.row, step.next);
    const more = relic.fusionindex ? this.getRelicAttr(SysRef.relicManager.getData(relic.fusionindex)) : [];
    const isSame = this._shown.index === relic.index;
    // steps that follow by themselves are told together
    if (!this._autoUp || !isSame) {
      if (grown && isSame) this.tellRise(attrs);
      this._shown = { index: relic.index, attrs };
    }
    listAttrLev.array = attrs.map(attr => {
      const added = valueIn(more, attr.type);
      return { ...attr, layout: false, more: added ? `+${AttrType.toStr(attr.type, added)}` : "" };
    });
    const maxExp = step.row?.maxExp ?? 0;
    barExp.visible = labExp.visible = step.next !== undefined;
    barExp.value = maxExp && relic.exp / maxExp;
    labExp.text = `${relic.exp}/${maxExp}`;
    labFull.visible = !step.next;
    boxBtn.disabled = !step.next;
    imgCost1.resID = this.costIcon;
    this.showCosts(labLevCost1, labLevCost2, step);
  }

  private tellRise(attrs: readonly Pair[]): void {
    const rises = attrs
      .map(({ type, value }) => ({ type, value: value - valueIn(this._shown.attrs, type) }))
      // a step may be too small to be read
      .filter(({ type, value }) => Number.parseFloat(AttrType.toStr(type, value)));
    if (rises[0]?.value > 0) SendMsgTools.messageAttrs(rises);
  }

  // ---- step by step, or by itself

  get autoUp(): boolean {
    return this._autoUp;
  }
  set autoUp(on: boolean) {
    this._autoUp = on;
    timer.clear(this, this.request);
    if (!this._ui) return;
    this._ui.btnLevUp.disabled = on;
    this._ui.btnLevUpAll.label = on ? "停止升级" : "一键升级";
    if (on) this.request();
    else this.refresh();
  }

  protected override changed(type: number): void {
    // each answer brings the next step, whatever else changes meanwhile
    if (type === RelicSys.LEVEL && this._autoUp) timer.once(PACE, this, this.request);
    super.changed(type);
  }

  protected override chosen(): void {
    this.autoUp = false;
    super.chosen();
  }

  override afterClose(): void {
    this.autoUp = false;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnLevUp, btnLevUpAll, boxCost1, boxCost2 } = this._ui;
    if (target === btnLevUp) this.request();
    else if (target === btnLevUpAll) this.autoUp = !this._autoUp;
    else this.explainCost(target, boxCost1, boxCost2);
  }
}

provideManager("relicLevManager", RelicLevManager);
