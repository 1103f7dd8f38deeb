/*
 * Previews what a treasure gives back and sends the request to break it up. renderInfo joins the
 * returns of the treasure and of its level, then shows them both as a list and as a sentence. The
 * answer is heard by JewelIntenManager, not here.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { addUp } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { fenjietips1UI } from "#ui/fenjietips1UI";
import { levelRow, treasureRow } from "../card/equip/treasures";
import { ownIdOf } from "../card/equip/wearer";
import type { ItemInfo } from "../item/ItemInfo";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { JewelCmd } from "./JewelCmd";

const CELL = 106;

/** Shows what comes of a treasure before it is broken up. */
export class JewResolveTip extends TipsBase<fenjietips1UI> {
  static readonly getMe = single(() => create(JewResolveTip, fenjietips1UI, "fenjietips1", "", false));

  override renderInfo(): void {
    const { htmltem, listItems } = this._ui;
    // Either row may be missing and then adds nothing.
    const returns = addUp([
      ...(treasureRow(this._info)?.backItem ?? []),
      ...(levelRow(this._info, this._info.param1)?.backItem ?? []),
    ]);
    const items = returns.map(({ type, value }) =>
      QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: type, dwCount: value }),
    );
    listItems.array = items;
    // Gaps lie only between cells: three items with a spaceX of 10 take 3 * 116 - 10 = 338.
    listItems.width = items.length * (CELL + listItems.spaceX) - listItems.spaceX;
    const names = items.map(({ baseInfo, dwCount }) => `${baseInfo?.name}*${dwCount}`);
    htmltem.html = RTTool.cStr(`分解可获得：${names.join("、")}`, "#87655e");
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnResolve, btnCancel } = this._ui;
    // No return here: a click on btnResolve must also reach the next line, which closes the tip.
    if (target === btnResolve) this.sendRpcNotice(JewelCmd.REQ_RESOLVE, { itemids: [ownIdOf(this._info)] });
    if (target === btnResolve || target === btnCancel) this.closeMe();
  }
}
