/*
 * Shows one skin at its present level beside the next one, with the gain in attributes and the
 * items the step costs. Everything is drawn from the entry in _info; the table row one level above
 * it decides the rest, since a missing row means that the last level is reached. The button only
 * sends a request, so the numbers stay as they are until refresh draws the entry again.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { fashionUI } from "#ui/fashionUI";
import { AttrType } from "../../attr/AttrType";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { CardCmd } from "../cmd/CardCmd";
import { canRaise, type SkinEntry, skinLevel } from "./skinEntries";

const COST = 119;

/** A skin gains a level. */
export class FeatureUpTip extends TipsBase<fashionUI, SkinEntry> {
  static readonly getMe = single(() => create(FeatureUpTip, fashionUI));

  refresh(): void {
    if (this.isOpen) this.renderInfo();
  }

  override renderInfo(): void {
    const { boxItem, labName, labLev, labLev2, imgArrow, listAttrs, boxCost, labFull, listCost } = this._ui;
    const { tpl, lev } = this._info;
    const item = QueryTools.readItemTemplate({ dwBaseId: tpl.itemID });
    const next = skinLevel(tpl.id, lev + 1);
    boxItem.dataSource = item;
    labName.text = `${item.baseInfo.name}等级：`;
    labLev.text = lev;
    labLev2.text = next ? lev + 1 : "";
    imgArrow.visible = boxCost.visible = next !== undefined;
    labFull.visible = !next;
    listAttrs.array = growth(skinLevel(tpl.id, lev)?.attr, next?.attr);
    listCost.array = readPairs(next?.cost).map(({ type: dwBaseId, value: needCnt }) =>
      QueryTools.readItemTemplate({ dwBaseId, needCnt }),
    );
    // There is one gap fewer than there are cells: three items with a spaceX of 10 take 3 * (119 +
    // 10) - 10 = 377.
    listCost.width = listCost.array.length * (COST + listCost.spaceX) - listCost.spaceX;
    this.recount();
  }

  /**
   * The hint needs a skin that the player has, without a time in its row, and a bag that covers
   * the whole cost of the next level.
   */
  protected override recount(): void {
    this._ui.imgTip.visible = canRaise(this._info);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnIntens, btnCollect } = this._ui;
    if (target === btnIntens) this.sendRpcNotice(CardCmd.REQ_UP_FASHION, { fashionid: this._info.tpl.id });
    if (target === btnCollect) SysRef.cardFeatureTip.openCollection();
  }
}

/** The attributes of a level beside those of the next one; at the last level only its own. */
function growth(now: string | undefined, next: string | undefined) {
  const current = readPairs(now);
  // The next level's list sets the rows, so an attribute that it adds starts from 0: with 10 of
  // one type now, and 20 of it and 5 of another next, the rows read 10 to 20 and 0 to 5.
  return (next ? readPairs(next) : current).map(({ type, value }) => ({
    type: `${AttrType.toName(type, false)}：`,
    value: AttrType.toStr(type, current.find(one => one.type === type)?.value ?? 0),
    nextValue: { visible: next !== undefined, text: AttrType.toStr(type, value) },
  }));
}
