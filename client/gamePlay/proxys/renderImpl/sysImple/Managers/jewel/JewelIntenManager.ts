/*
 * Shows a treasure beside its next level and asks the server to raise it. renderInfo draws
 * everything from _info and the next level's row, and without such a row it shows the word for the
 * full level. reqIntens picks the copies to use up and may ask first; handleRet then writes the
 * new level and draws again. The same class reports the outcome of breaking treasures up.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Pair } from "#client/game/resource/format/lists";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { pbQueryIntensifyYiBaoRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { yibaoUI } from "#ui/yibaoUI";
import { AttrType } from "../attr/AttrType";
import { levelAttrs, levelRow, treasureRow } from "../card/equip/treasures";
import { ownIdOf, wearerOf } from "../card/equip/wearer";
import type { ItemInfo } from "../item/ItemInfo";
import { hearing } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { fitBlock } from "../Others/fitBlock";
import { TipsBase } from "../tips/TipsBase";
import { JewelCmd } from "./JewelCmd";
import { applyLevel } from "./levels";

const ROW = 32;
const PADDING = 30;
/** The block with the costs, and with the word that there is no next level. */
const heights = { cost: 270, full: 110 };
const text = { plain: "#87655e", number: "#bc3131", large: 28, small: 24 };

/** A treasure gains a level, and uses up others of its kind. */
export class JewelIntenManager extends TipsBase<yibaoUI> {
  protected override readonly hears = hearing({
    [JewelCmd.RET_INTENS]: (answer: netData.pbQueryIntensifyYiBaoRet) => this.handleRet(answer),
    [JewelCmd.RET_RESOLVE]: ({ thecode }: netData.pbResolveYiBaoRet) =>
      SendMsgTools.msgByOper(JewelCmd.RET_RESOLVE, thecode),
  });

  constructor() {
    super(yibaoUI);
  }

  /**
   * The costs show what the bag holds, so a recount draws the whole tip anew.
   */
  protected override recount(): void {
    this.renderInfo();
  }

  /** The score of a treasure at its level. */
  getJewelCP(treasure: ItemInfo): number {
    return (treasureRow(treasure)?.rank ?? 0) + AttrType.getCPByAttrs(levelAttrs(treasure));
  }

  // ---- the treasure

  override renderInfo(): void {
    const { imgIcon, labName, labLev, labLev2, imgArrow, boxCost, boxCost2, btnIntens, labFull } = this._ui;
    const { param1 = 0 } = this._info;
    // Undefined at the highest level; every part about the next level below depends on it.
    const next = levelRow(this._info, param1 + 1);
    UITools.showItem(imgIcon, { ...this._info }).canOperate = false;
    labName.text = `${treasureRow(this._info)?.name}等级：`;
    labLev.text = param1;
    labLev2.text = param1 + 1;
    for (const part of [labLev2, imgArrow, boxCost2, btnIntens]) part.visible = next !== undefined;
    labFull.visible = !next;
    boxCost.height = next ? heights.cost : heights.full;
    this.showAttributes(next?.attrs);
    this.showEffect(next?.buffDesc2);
    if (next) this.showCost(next.cost);
    this.resizePanel();
  }

  private showAttributes(next?: readonly Pair[]): void {
    const { boxAttr, listAttrs } = this._ui;
    const base = this._info.equipInfo?.attrArr ?? [];
    // A level's attributes are totals, not steps, so both sums start from the same base: with 100
    // as base, 20 now and 30 next, the row reads 120 and 130.
    const now = AttrType.addAttrs(base, levelAttrs(this._info), true);
    const then = next ? AttrType.addAttrs(base, next, true) : now;
    // Rows follow the next level, so an attribute that it newly brings starts at 0. At the full
    // level nextValue is undefined.
    const rows = then.map(({ type, value }) => ({
      type,
      value: now.find(attr => attr.type === type)?.value ?? 0,
      nextValue: next && value,
    }));
    fitBlock(boxAttr, listAttrs, rows, ROW);
    // The plate is measured before the padding is added: a block of 96 with the list at 40 gives a
    // plate of 136 and a final block of 126.
    boxAttr.getChildByName("plate")!.height = boxAttr.height + listAttrs.y;
    boxAttr.height += PADDING;
  }

  /**
   * The table writes "0" for no effect, and the default treats a missing next level alike.
   */
  private showEffect(effect = "0"): void {
    const { boxDesc, htmlEff } = this._ui;
    boxDesc.visible = effect !== "0";
    if (!boxDesc.visible) return;
    htmlEff.html = StrTools.formatHTML(effect);
    // textHeight depends on the html set just before.
    boxDesc.height = htmlEff.textHeight + PADDING;
  }

  private showCost(cost: readonly Pair[]): void {
    const { listCost } = this._ui;
    // The treasure itself is never its own material, so for its kind only the other copies count:
    // three in the bag, this one included, show as 2.
    listCost.array = cost.map(({ type, value }) => ({
      ...QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: type, dwCount: 1 }),
      count: type === this._info.dwBaseId ? this.findCopies().length : world.data.bag.getItemCountByBaseId(type),
      needCnt: value,
    }));
    listCost.width = cost.length * (120 + listCost.spaceX) - listCost.spaceX;
  }

  /** Others of its kind in the bag, the highest level first: what was put into them comes back. */
  private findCopies(): Item[] {
    // Matching by kind alone would also find this treasure when it lies in the bag.
    const copies = [...world.data.bag.items.values()].filter(
      ({ dwBaseId, i64Id }) => dwBaseId === this._info.dwBaseId && i64Id !== ownIdOf(this._info),
    );
    return copies.sort((a, b) => b.param1 - a.param1);
  }

  // ---- the request

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnIntens) this.reqIntens();
  }

  private reqIntens(): void {
    const next = levelRow(this._info, (this._info.param1 ?? 0) + 1);
    // Stays 0 when the level takes no copies or there is no next level, and slice then picks none.
    // Too few copies are still sent, and the server refuses.
    const wanted = next?.cost.find(({ type }) => type === this._info.dwBaseId)?.value ?? 0;
    const copies = this.findCopies().slice(0, wanted);
    const request = {
      itemonlyid: ownIdOf(this._info),
      cardonlyid: wearerOf(this._info),
      yibaoitems: copies.map(({ i64Id }) => i64Id),
    };
    const send = () => this.sendRpcNotice(JewelCmd.REQ_INTENS, request);
    // The copies are sorted by level, so the first speaks for all: levels 2 and 0 ask, 0 and 0
    // send at once.
    if (copies[0]?.param1) MessageBox.showMsg(warning, send);
    else send();
  }

  private handleRet({ thecode, itemonlyid, newilev }: netData.pbQueryIntensifyYiBaoRet): void {
    SendMsgTools.msgByOper(JewelCmd.RET_INTENS, thecode);
    if (thecode !== pbQueryIntensifyYiBaoRet.EC_SUCC) return;
    // The stored treasure is updated even if the tip is closed or shows another one by now; the
    // lines below only care for the view.
    applyLevel(itemonlyid, newilev);
    if (!this.isOpen || ownIdOf(this._info) !== itemonlyid) return;
    this._info.param1 = newilev;
    this.renderInfo();
  }

  override afterClose(): void {
    SysRef.bagManager?.refreshItems();
  }
}

const run = (words: string | number, color = text.plain, size = text.large): string => RTTool.cStr(words, color, size);

/**
 * Built after the class, which is fine because reqIntens reads it only on a click.
 */
const warning = [
  run("消耗的异宝强化等级大于") + run(0, text.number) + run("是否继续？"),
  run("(强化成功后会返还被消耗异宝的强化材料)", text.plain, text.small),
].join("<br/><br/>");

provideManager("jewIntensMan", JewelIntenManager);
