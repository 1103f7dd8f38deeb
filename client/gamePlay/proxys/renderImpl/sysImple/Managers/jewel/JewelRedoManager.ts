/*
 * Previews what a treasure gives back when its levels are reset, asks the server for the reset and
 * applies the answer. Opening the panel fills it from the row of the treasure's current level.
 * Confirming only sends the request and closes; the level changes later, when the answer arrives
 * through `hears`.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { stResetYiBaoRet } from "#messages/codes";
import { provideManager } from "#sys/SysRef";
import { yibaochongzhuUI } from "#ui/yibaochongzhuUI";
import { levelRow } from "../card/equip/treasures";
import { ownIdOf, wearerOf } from "../card/equip/wearer";
import type { ItemInfo } from "../item/ItemInfo";
import { hearing } from "../ManagerBase";
import { TipsBase } from "../tips/TipsBase";
import { JewelCmd } from "./JewelCmd";
import { applyLevel } from "./levels";

const CELL = 106;
const inRow = 4;
const MARGIN = 20;

/** A treasure loses its levels, and all that was put into it comes back. */
export class JewelRedoManager extends TipsBase<yibaochongzhuUI> {
  protected override readonly hears = hearing({
    [JewelCmd.RET_REDO]: (answer: netData.stResetYiBaoRet) => this.handleRet(answer),
  });

  constructor() {
    super(yibaochongzhuUI);
  }

  override initPanel(): void {
    const { labCost, listRwd, imgArrow } = this._ui;
    labCost.text = QueryTools.getConstant(constants.TREASURE_RESET_PRICE);
    UITools.bindListScrollTip(listRwd, imgArrow);
  }

  override renderInfo(): void {
    const { boxRwd, listRwd, imgArrow } = this._ui;
    const things = levelRow(this._info, this._info.param1)?.backItem ?? [];
    // n cells have n - 1 gaps between them: four cells with a gap of 6 take 4 * 112 - 6 = 442. The
    // same gap counts for rows.
    const size = (cells: number): number => cells * (CELL + listRwd.spaceX) - listRwd.spaceX;
    listRwd.width = size(Math.min(things.length, inRow));
    // The height stops at two rows, so more than eight things have to be scrolled.
    listRwd.height = size(things.length > inRow ? 2 : 1);
    const plate = boxRwd.getChildByName("plate")!;
    plate.height = listRwd.height + 2 * MARGIN;
    // The box is measured from the plate and the arrow from the box, so this order must stay.
    boxRwd.height = plate.y + plate.height + MARGIN;
    imgArrow.y = boxRwd.height - 2 * MARGIN;
    listRwd.array = things.map(({ type, value }) =>
      QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: type, dwCount: value }),
    );
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnOper, btnCancel } = this._ui;
    if (target === btnOper) this.reqRedo();
    if (target === btnOper || target === btnCancel) this.closeMe();
  }

  private reqRedo(): void {
    this.sendRpcNotice(JewelCmd.REQ_REDO, { itemOnlyId: ownIdOf(this._info), cardonlyId: wearerOf(this._info) });
  }

  private handleRet({ retCode, itemOnlyId }: netData.stResetYiBaoRet): void {
    SendMsgTools.msgByOper(JewelCmd.RET_REDO, retCode);
    // The id comes from the answer, not from `_info`, because the panel may show another treasure
    // by now. Other codes leave the level alone.
    if (retCode === stResetYiBaoRet.ER_SUCC) applyLevel(itemOnlyId, 0);
  }
}

provideManager("jewRedoMan", JewelRedoManager);
