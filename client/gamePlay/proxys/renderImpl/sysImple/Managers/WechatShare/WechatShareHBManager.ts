/*
 * Shows the hub's red packet counts: the opened ones as text against a constant, the unopened ones
 * as cells of a list. The page keeps no counts of its own, so the dot and the drawing both follow
 * the hub.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { fenxiangzi4UI } from "#ui/fenxiangzi4UI";
import { ShareTab } from "./ShareTab";
import type { WechatShareActManager } from "./WechatShareActManager";

/** The red packets that shares have brought today. */
export class WechatShareHBManager extends ShareTab<fenxiangzi4UI> {
  constructor(type: number, hub: WechatShareActManager) {
    super(fenxiangzi4UI, type, hub);
  }

  protected override get hasDot(): boolean {
    return this._hub.friends.unusedhongbaocount > 0;
  }

  protected override draw(): void {
    const { unusedhongbaocount: left, usedhongbaocount: opened } = this._hub.friends;
    const { labHBStr, listHB, imgBj } = this._ui;
    const most = QueryTools.getConstant(constants.SHARED_PACKETS);
    labHBStr.text = `(${opened}/${most})`;
    // Cells need no data but their place: 3 packets give [0, 1, 2].
    listHB.array = Array.from({ length: left }, (_, place) => place);
    imgBj.visible = !left;
  }
}
