import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import type { KnownItem } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { IndulgenceCmd } from "./IndulgenceCmd";

/** A day of a month fund. */
export interface FundDay {
  readonly type: number;
  readonly round: number;
  /** Its number, from 1. */
  readonly sort: number;
  readonly item: KnownItem;
  readonly hasbuy: boolean;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

interface Parts {
  ctn: Container;
  state1: Container;
  tip: Container;
  day: Label;
}

/** A day with its reward; a click claims it. */
export class IndulgenceCell extends ListCell<FundDay, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.claim);
  }

  protected override render({ sort, item, hasbuy, canGet, hasGet }: FundDay): void {
    const { ctn, state1, tip, day } = this.parts;
    day.text = `第${sort}天`;
    state1.visible = hasGet;
    tip.visible = canGet && !hasGet;
    ctn.gray = hasGet;
    // the icon tells what it is as long as there is nothing to claim
    UITools.showItem(ctn, item).mouseEnabled = !hasbuy || hasGet;
  }

  private claim({ target }: ClickEvent): void {
    const { type, round: ver, sort: order, hasbuy, hasGet } = this.dataSource!;
    const tellsItem = this.parts.ctn.contains(target) && (!hasbuy || hasGet);
    if (!tellsItem) SysRef.sendRpcNotice(IndulgenceCmd.GET_REWARD, { type, ver, order });
  }
}
