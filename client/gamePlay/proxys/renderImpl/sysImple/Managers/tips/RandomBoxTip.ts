/*
 * Asks how many random boxes to open and sends the answer to the server. `beforeOpen` looks up the
 * draw that belongs to the box, and `renderInfo` takes the key and the limits from that row, so
 * the lookup has to succeed first. The chooser holds the chosen count: it reports changes to
 * `showCount`, and `openBoxes` reads the count from it when the player confirms.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { boxtipsUI } from "#ui/boxtipsUI";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import { CountChooser } from "./CountChooser";
import { ItemTips } from "./ItemTips";
import { RandomBoxRwdTip } from "./RandomBoxRwdTip";
import { TipsBase } from "./TipsBase";

/** Opens random boxes with their keys: the player chooses how many. */
export class RandomBoxTip extends TipsBase<boxtipsUI, KnownItem> {
  /** The draw that opens the box. */
  private _summonTpl!: RowIn<"mydb_lotterycontrol_tbl">;
  /** The key, with how many one box takes. */
  private _keyObj!: KnownItem;
  /** How many boxes can be opened now. */
  private _max = 0;
  /**
   * Made once in `initPanel`. It is the one place where the chosen count is kept.
   */
  private _chooser!: CountChooser;

  static readonly getMe = single(() => create(RandomBoxTip, boxtipsUI, "boxtips", "", false));

  override initPanel(): void {
    const { sliderVal: slider, btnRec: less, btnAdd: more } = this._ui;
    this._chooser = new CountChooser({ slider, less, more }, count => this.showCount(count));
  }

  /** Boxes that no draw opens stay closed. */
  override beforeOpen(): boolean {
    // The first row whose `boxID` is this box counts. A missing table is treated like a missing
    // row, and the tip does not open.
    const draw = QueryTools.getTplList("mydb_lotterycontrol_tbl")?.find(({ boxID }) => boxID === this._info.dwBaseId);
    if (draw) this._summonTpl = draw;
    return draw !== undefined;
  }

  // ---- how many

  override renderInfo(): void {
    const { boxItem, labPanelTitle, labNumBox, icon1, icon2, btnDone } = this._ui;
    const { maxUse, itemCost } = this._summonTpl;
    const { bag } = world.data;
    const key = ItemTool.splitAsItem(itemCost);
    const boxes = bag.getItemCountByBaseId(this._info.dwBaseId);
    // A started set of keys opens nothing: 7 keys at 2 for each box give 3 openings. A key without
    // a count costs 1.
    const openings = Math.floor(bag.getItemCountByBaseId(key.dwBaseId) / (key.dwCount ?? 1));
    this._keyObj = key;
    // The tightest limit wins: with `maxUse` 10, 4 boxes and keys for 3, the player can open 3.
    this._max = Math.min(maxUse, boxes, openings);
    boxItem.dataSource = this._info;
    labPanelTitle.text = "开启宝箱";
    labNumBox.text = boxes;
    icon1.resID = `${this._info.baseInfo.icon}.png`;
    icon2.resID = `${key.baseInfo.icon}.png`;
    btnDone.gray = !this._max;
    // Comes after `_keyObj` is set, because the chooser's callback multiplies by the key's count.
    this._chooser.offer(0, this._max);
  }

  /** What the player has chosen stays. */
  protected override recount(): void {
    // Read before `renderInfo`, which offers the range anew from 0, and put back afterwards.
    const { count } = this._chooser;
    this.renderInfo();
    this._chooser.choose(count);
  }

  private showCount(count: number): void {
    this._ui.labNum.text = `开启数量:${count}`;
    // The keys for the whole choice: 3 boxes at 2 keys each show 6.
    this._ui.labNumKey.text = count * (this._keyObj.dwCount ?? 1);
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnRwd, icon1, icon2 } = this._ui;
    if (target === btnDone) this.openBoxes();
    else if (target === btnRwd) RandomBoxRwdTip.getMe().open(this._summonTpl);
    else if (target === icon1) ItemTips.getIns().openId(this._info.dwBaseId);
    else if (target === icon2) ItemTips.getIns().openId(this._keyObj.dwBaseId);
  }

  private openBoxes(): void {
    const { count } = this._chooser;
    // With a count of 0 nothing is sent and the tip stays open; `_max` tells whether the player
    // could have chosen more.
    if (!count) return SendMsgTools.message(this._max ? "请选择使用数量" : "钥匙数量不足");
    // The server gets the type of the draw and the count, not the id of the box.
    this.sendRpcNotice("3.62", { choukatype: this._summonTpl.type, counttype: count });
    this.closeMe();
  }
}
