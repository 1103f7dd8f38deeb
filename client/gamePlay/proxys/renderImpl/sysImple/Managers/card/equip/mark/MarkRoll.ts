import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import type { Container } from "#engine/Container";
import type { ItemGroup } from "#engine/controls/ItemGroup";
import type { Scene } from "#engine/scene/Scene";
import { timer } from "#engine/Timer";
import { lastRequest } from "#sys/exchange";
import { found } from "../../../found";
import type { ItemInfo } from "../../../item/ItemInfo";
import type { IconGridNameCellL } from "../../../Others/IconGridNameCellL";
import type { CostHtml } from "../../../Others/runtime/CostHtml";
import { TipsBase } from "../../../tips/TipsBase";
import { CardCamp } from "../../type/CardCamp";
import { ownIdOf, wearerOf } from "../wearer";
import { EquipMarkCmd } from "./EquipMarkCmd";

/** What the screens of marks have in common. */
interface MarkScreen extends Scene {
  boxItem: IconGridNameCellL;
  boxCost: CostHtml;
  btnDone: Container;
  btnIntro: Container;
  /** A tab for each camp; players can't choose. */
  tabCamp: ItemGroup;
}

/** The mark in an answer is the camp and this. */
const MARK_BASE = 100;
const EFFECT = "1116";
const pace = { fast: 100, slow: 300 };
/** From these steps on it is slow, and may stop. */
const steps = { slow: 13, last: 19 };

/** A light runs over the camps and stops at the one that the server has chosen. */
export abstract class MarkRoll<UI extends MarkScreen> extends TipsBase<UI> {
  /** The steps of the roll so far. */
  private _total = 0;
  /** The camp at which it stops. */
  private _effMark = -1;

  override afterOpen(): void {
    this.endRoll();
    super.afterOpen();
  }

  override afterClose(): void {
    this.endRoll();
  }

  private endRoll(): void {
    this.reveal();
    timer.clearAll(this);
    this._ui.btnDone.disabled = false;
    this.mask(() => false);
  }

  protected showPiece(cost: string | undefined): void {
    const { boxItem, boxCost } = this._ui;
    boxItem.dataSource = { ...this._info };
    const [{ type: itemID, value }] = readPairs(cost);
    boxCost.dataSource = { itemID, cost: value };
  }

  protected request(opType: number): void {
    const itemOnlyId = ownIdOf(this._info);
    found("CardPanel")?.getMe().hold(this);
    this.sendRpcNotice(EquipMarkCmd.REQ_MARK, { opType, itemOnlyId, cardOnlyId: wearerOf(this._info) });
  }

  /** Whether a piece is in view: on a slow line another one may be there when its answer comes, which needn't name it. */
  shows(piece: number): boolean {
    return this.isOpen && ownIdOf(this._info) === (piece || lastRequest(EquipMarkCmd.REQ_MARK)?.itemOnlyId);
  }

  /** The hero's screen may show what has come of it. */
  reveal(): void {
    found("CardPanel")?.getMe().letGo(this);
  }

  // ---- the roll

  /** @param mark as the answer tells it */
  playEff(mark: number): void {
    const { btnDone, tabCamp } = this._ui;
    btnDone.disabled = true;
    this._effMark = mark - MARK_BASE;
    this._total = tabCamp.selectedIndex + 1;
    this.step();
  }

  private step(): void {
    const { tabCamp } = this._ui;
    this._total++;
    tabCamp.selectedIndex = (tabCamp.selectedIndex + 1) % CardCamp.campArr.length;
    const lit = CardCamp.campArr[tabCamp.selectedIndex];
    this.mask(camp => camp !== lit);
    if (this._total >= steps.last && lit === this._effMark)
      this.stopped(ResGetTools.playSkEffect(tabCamp.selection!, EFFECT));
    else timer.once(this._total < steps.slow ? pace.fast : pace.slow, this, this.step);
  }

  /** The light has stopped, and plays at its camp. */
  protected abstract stopped(effect: ReturnType<typeof ResGetTools.playSkEffect>): void;

  protected playBeside(container: Container): void {
    ResGetTools.playSkEffect(container, EFFECT);
  }

  /** The piece in view has the new mark; the server's records follow by themselves. */
  protected takeMark(): void {
    this.reveal();
    this._info.mark = this._effMark;
  }

  protected tell(code: number): void {
    SendMsgTools.msgByOper(EquipMarkCmd.RET_MARK, code);
  }

  private mask(isDark: (camp: number) => boolean): void {
    for (const [index, tab] of this._ui.tabCamp.items.entries())
      tab.getChildByName("zhezhao")!.visible = isDark(CardCamp.campArr[index]);
  }
}

/** Whether a piece carries the mark of a camp. */
export const isMarked = ({ mark = -1 }: ItemInfo): boolean => mark >= 0;
