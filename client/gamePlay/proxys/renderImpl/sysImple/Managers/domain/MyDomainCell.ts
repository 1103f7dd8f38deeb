import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { CellRow } from "#client/gamePlay/rules/territories";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import type { Partner } from "../arena/PartnerItem";
import type { ItemInfo } from "../item/ItemInfo";
import { MessageBox } from "../messageBox/MessageBox";
import { ListCell } from "../Others/ListCell";
import { countHeld } from "./cells";
import { DomainOperType } from "./DomainOperType";

/** A cell that the player holds. */
export interface MyCell {
  tpl: CellRow;
  /** The combat power of those who hold it. */
  cp: number;
  card: readonly Partner[];
  /** What lies there. */
  rwd: readonly ItemInfo[];
  /** The moment when the player took the cell. */
  time: number;
  /** Its area and its position there. */
  type: number;
  index: number;
}

interface Parts {
  name: Label;
  cp: Label;
  card: List;
  /** What the cell earns in a minute, and what lies there. */
  rwd: List;
  item: List;
  tipNext: Container;
  time: Label;
  btnRwd: Container;
  btnCancel: Container;
}

const QUESTION = "取消防御后,可以获得已经累计的奖励,英雄状态也会恢复,但将失去此地寻宝权,是否确定";

/** One of the player's cells: he collects there, or gives it up. */
export class MyDomainCell extends ListCell<MyCell, Parts> {
  protected override prepare(): void {
    const { item, tipNext, btnRwd, btnCancel } = this.parts;
    UITools.bindListScrollTip(item, tipNext);
    btnRwd.on("click", this, () => this.ask(DomainOperType.REQ_RWD));
    btnCancel.on("click", this, this.cancel);
  }

  protected override showData(cell: MyCell | undefined): void {
    if (!cell) return;
    const { name, cp, card, rwd, item, time } = this.parts;
    name.text = `【${cell.tpl.name}】`;
    cp.text = cell.cp;
    card.array = cell.card;
    rwd.array = SysRef.domainManager.getEarn(cell.tpl);
    item.array = cell.rwd;
    countHeld(time, cell.time, cell.tpl.max);
  }

  private ask(opttype: number, { type: areatype, index: cellindex } = this.dataSource!): void {
    SysRef.domainManager.ask(opttype, { areatype, cellindex });
  }

  /** Another cell may stand here when he has answered. */
  private cancel(): void {
    const cell = this.dataSource;
    if (cell) MessageBox.showMsg(QUESTION, () => this.ask(DomainOperType.REQ_CANCEL, cell));
  }
}
