import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { fenxiangzi4UI } from "#ui/fenxiangzi4UI";
import { ShareTab } from "./ShareTab";
import type { WechatShareActManager } from "./WechatShareActManager";

/** The global constant with the number of red packets that can be opened in a day. */
const MOST_PACKETS = 571;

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
    const most = TplTable.getTbl("mydb_quanju_tbl").getTplInfo(MOST_PACKETS)?.value ?? 0;
    labHBStr.text = `(${opened}/${most})`;
    listHB.array = Array.from({ length: left }, (_, place) => place);
    imgBj.visible = !left;
  }
}
