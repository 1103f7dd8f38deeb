import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Pair } from "#client/game/resource/format/lists";
import type { Container } from "#engine/Container";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import type { shenqiUI } from "#ui/shenqiUI";
import { CardCmd } from "../../card/cmd/CardCmd";
import { ItemCmd } from "../../item/ItemCmd";
import { hearing, ManagerBase, type ScreenClass } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { ItemTips } from "../../tips/ItemTips";
import { RelicCmd } from "../RelicCmd";
import type { RelicRecord } from "../Relics";
import { findRelic, relicRows } from "../relicRows";

/** A level of a way to grow, with what the next one costs. */
export interface RelicStep {
  readonly cost1: readonly Pair[];
  readonly cost2: readonly Pair[];
  /** The level that the relic needs. */
  readonly relicLev?: number;
}

/** What a page is about. */
interface Way {
  /** One of `RelicSys`, which is also the tab. */
  type: number;
  box: keyof shenqiUI & string;
  /** The dot of the tab. */
  dot: number;
  /** Whether dots wait for the gold too. */
  countsGold: boolean;
}

const colors = { enough: "#493333", short: "#bc3131" };

const heldItems = (item: number): number => world.data.bag.getItemCountByBaseId(item);

/** A page of the relic screen: the next step of the relic that is shown, and what it costs. */
export abstract class RelicTab<UI extends Scene> extends ManagerBase<UI> {
  constructor(
    screen: ScreenClass<UI>,
    name: string,
    private readonly _way: Way,
  ) {
    super(screen, name);
  }

  protected override readonly hears = hearing({
    [RelicCmd.UPDATE_INDEX]: () => this.chosen(),
    [RelicCmd.UPDATE_SUB_SYS]: (change: { type: number }) => this.changed(change.type),
    [UINotice.UPDATE_WEALTH]: () => this.checkTip(),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
    [CardCmd.FORMAT_REFRESH]: () => this.checkTip(),
  });

  override getNoticeList(): string[] {
    return [];
  }

  override initManager(): void {
    this.standOnTab(SysRef.relicManager, "tabRelicOper", this._way.type, this._way.box);
  }

  /** The present level of a relic and the next one, as far as there are any. */
  protected abstract stepOf(relic: RelicRecord): { row?: RelicStep; next?: RelicStep };
  /** Shows the relic; `grown` when it has just grown in this way. */
  protected abstract renderPanel(grown: boolean): void;

  protected get relic(): RelicRecord {
    return SysRef.relicManager.CurrRelic;
  }

  // ---- what happens

  /** The player looks at another relic. */
  protected chosen(): void {
    this.refresh();
  }

  protected changed(type: number): void {
    this.refresh(type === this._way.type);
  }

  protected refresh(grown = false): void {
    if (this._ui) {
      this._ui.subject = this.relic.index;
      this.renderPanel(grown);
    }
    this.checkTip();
  }

  protected override recount(): void {
    this.renderPanel(false);
  }

  override afterOpen(): void {
    this.refresh();
  }

  // ---- red dots

  /** Whether a relic has what the next step takes. */
  private canStep(relic: RelicRecord): boolean {
    const { row, next } = this.stepOf(relic);
    if (!row || !next || !findRelic(relic.index)?.tip || relic.lev < (row.relicLev ?? 0)) return false;
    const hasGold = row.cost2.every(({ type, value }) => CoinType.getCoinNum(type) >= value);
    return row.cost1.every(({ type, value }) => heldItems(type) >= value) && (hasGold || !this._way.countsGold);
  }

  protected get hasTip(): boolean {
    return this.canStep(this.relic);
  }

  /** The dot of the tab is about the relic that is shown, the one outside about that of the main line-up. */
  checkTip(): void {
    if (!world.hasData) return;
    const { relicManager } = SysRef;
    const carried = SysRef.cardFormatManager?.StageRelic || 0;
    const isOpen = relicManager.funcAct[carried]?.[this._way.type] === true;
    const grows = isOpen && this.canStep(relicManager.getData(carried));
    RDBinder.sendTip(this, this._way.dot, this.hasTip);
    RDBinder.sendTip(this, RDType.RELIC, grows);
    // the screen may open on another relic
    for (const { id } of relicRows()) RDBinder.sendTip(this, RDType.RELIC_TOKEN + id, grows && id === carried);
  }

  // ---- the step

  /** Shows what the next step costs beside what the player has. */
  protected showCosts(items: Label, gold: Label, { row, next }: { row?: RelicStep; next?: RelicStep }): void {
    const [item, coin] = [row?.cost1[0], row?.cost2[0]];
    const write = (label: Label, held: number, price: number, colored = true): void => {
      label.text = `${StrTools.getCurrencyStr(held)}/${StrTools.getCurrencyStr(price)}`;
      label.color = held >= price || !colored ? colors.enough : colors.short;
    };
    if (item) write(items, heldItems(item.type), next ? item.value : 0);
    if (coin) write(gold, CoinType.getCoinNum(coin.type), next ? coin.value : 0, this._way.countsGold);
  }

  /** The picture of the item that steps take. */
  protected get costIcon(): string | undefined {
    const item = this.stepOf(this.relic).row?.cost1[0];
    return item && CoinType.getItemIcon(item.type);
  }

  protected request(): void {
    this.sendRpcNotice(RelicCmd.REQ_UP_OPER, { index: this.relic.index, gradetype: this._way.type });
  }

  /** Explains the item or the currency that a step takes. */
  protected explainCost(target: Container, items: Container, gold?: Container): void {
    const { row } = this.stepOf(this.relic);
    const item = target === items ? row?.cost1[0]?.type : undefined;
    const coin = target === gold ? row?.cost2[0]?.type : undefined;
    const shown = item ?? (coin && CoinType.getCoinItem(coin));
    if (shown) ItemTips.getIns().openId(shown);
  }
}
