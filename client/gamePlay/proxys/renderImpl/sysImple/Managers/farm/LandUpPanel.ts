/*
 * Sets a plot's present land beside the next grade, or shows the best grade alone, and asks for
 * the improvement once the player has confirmed it. `showMe` keeps the plot and opens the panel,
 * and drawing waits for `afterOpen`. Land, price and both columns are derived from that one kept
 * plot, so swapping it in `refresh` is enough to bring them all up to date. The press itself
 * changes nothing on screen; a new grade shows when `refresh` is called after the plots have
 * changed.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { farm2UI } from "#ui/farm2UI";
import { showBasePicture } from "../grid/basePicture";
import { ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { single } from "../Others/single";
import { farmPicture, type LandRow, landOf } from "./farmRows";
import type { Field } from "./LandCell";

/** Where the better land stands beside the present one, and alone; and the words over it. */
const places = { next: { x: 389, words: "tx_sjh.png" }, best: { x: 230, words: "tx_ymj.png" } } as const;

/** Compares the land of a plot with the next grade, and improves it for ingots. */
export class LandUpPanel extends ManagerBase<farm2UI> {
  protected override readonly keepsOthers = true;
  private _data!: Field;

  static readonly getMe = single(() => create(LandUpPanel, farm2UI, undefined, "farm.json"));

  showMe(field: Field): void {
    this._data = field;
    this.openMe();
  }

  /** The server has told the plots anew. */
  refresh(): void {
    if (!this.isOpen) return;
    const { fieldindex } = this._data;
    // Found again by its index, because the plot kept since opening still carries the old grade.
    // If the list has no such plot, the old one stays.
    this._data = SysRef.farmManager.fields.find(field => field.fieldindex === fieldindex) ?? this._data;
    this.render();
  }

  override afterOpen(): void {
    this.render();
  }

  private get land(): LandRow {
    return landOf(this._data.fieldlandindex)!;
  }

  /**
   * The amount of the first cost pair, or 0 for land without a cost.
   */
  private get price(): number {
    return this.land.cost[0]?.value ?? 0;
  }

  private render(): void {
    const { boxCur, boxNext, boxCost, btnDone, imgRes, ...ui } = this._ui;
    const { land } = this;
    const isMax = SysRef.farmManager.isMax(land.index);
    const { x, words } = isMax ? places.best : places.next;
    boxNext.x = x;
    showBasePicture(imgRes, words);
    boxCur.visible = boxCost.visible = !isMax;
    btnDone.disabled = isMax;
    tell(land, ui.imgCur, ui.labQuaCur, ui.labCdCur, ui.labGetCur);
    // Grades follow one another by 1, so land 2 is compared with land 3. The best land has no
    // successor and fills this side itself.
    tell(isMax ? land : landOf(land.index + 1)!, ui.imgNext, ui.labQuaNext, ui.labCdNext, ui.labGetNext);
    // Must come before `cost[0]` is read, as the best land may have no cost; its box is hidden by
    // now.
    if (isMax) return;
    boxCost.dataSource = { coinType: land.cost[0].type, cost: this.price };
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnDone) return;
    // Read once, so that the check and the question name the same amount.
    const { price } = this;
    if (world.data.wealth.yb < price) return SendMsgTools.message("元宝不足");
    const question = RTTool.cStr("是否花费", "#87655e") + RTTool.cStr(price, "#a57610");
    MessageBox.showMsg(question + RTTool.cStr("元宝升级", "#87655e"), () =>
      SysRef.farmManager.reqUpLand(this._data.fieldindex),
    );
  }
}

function tell(land: LandRow, picture: Picture, name: Label, rest: Label, gain: Label): void {
  picture.skin = farmPicture(land.icon);
  name.text = land.name;
  rest.text = TimerServer.getDownStrBySec(land.cd);
  gain.text = `${land.rate}%`;
}
