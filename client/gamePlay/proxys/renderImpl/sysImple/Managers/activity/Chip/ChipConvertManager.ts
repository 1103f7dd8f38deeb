/*
 * Runs the page on which a curio is exchanged for a drawn one. The curio put in is ChipConvertId
 * of the curio manager, written by ChipConvertBag or by the server's message; the drawn one is
 * kept here. Presses send just an operation with that id, and the page changes when the server's
 * state arrives in follow. Drawing the panel derives everything visible from these two values, so
 * both must be set before it.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ExchangedCurio } from "#client/gamePlay/rules/exchanges";
import type { ClickEvent } from "#engine/ClickEvent";
import { stGuDongZhihuan as operations } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { xianshizi12UI } from "#ui/xianshizi12UI";
import type { Chip } from "../../card/chip/chip";
import { CardCamp } from "../../card/type/CardCamp";
import { hearing } from "../../ManagerBase";
import { PrizeEffect } from "../../Others/PrizeEffect";
import { onDarkGround } from "../../Others/runtime/CostHtml";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { float, settle } from "../others/floating";
import { ChipConvertBag } from "./ChipConvertBag";
import { ChipConvertTpl } from "./ChipConvertTpl";

const RULES = 1158;
const effects = { ring: "50032", change: "50028", light: "50029" } as const;
/** The server knows the player's curio no better than he does. */
const OWN_CHOICE = 2;

/** A curio is put in and another one drawn for it; the player takes that or keeps his own. */
export class ChipConvertManager extends ActivityImpl<xianshizi12UI> {
  protected override readonly rules = RULES;
  /** What was drawn and waits for his choice, as an item; 0 for nothing. */
  private _chipConvertId2 = 0;
  private _cost = { item: 0, count: 0 };
  /** By their items. */
  private _chipConverTpl = new Map<number, ExchangedCurio>();
  /**
   * Exists from initPanel on; follow therefore leaves before touching it while the page is closed.
   */
  private _change!: PrizeEffect;
  /** What a curio gives to heroes of each job. */
  private readonly _jobStr = ["坦克加成", "战士加成", "法师加成", "辅助加成"];

  constructor(...place: TabPlace) {
    super(xianshizi12UI, "", "", false, place);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.RET_GUDONGZHIHUAN]: ({ errcode }) => SendMsgTools.msgByOper(ActivityCmd.RET_GUDONGZHIHUAN, errcode),
    [ActivityCmd.MSG_GUDONGZHIHUAN]: state => this.follow(state),
  });

  override initManager(): void {
    super.initManager();
    this.registerTplParser("mydb_gudongzhihuan_tbl", ChipConvertTpl);
  }

  protected override initTpl(): void {
    this._cost = {
      item: QueryTools.getConstant(constants.CURIO_EXCHANGE_ITEM),
      count: QueryTools.getConstant(constants.CURIO_EXCHANGE_PRICE),
    };
    const rows = QueryTools.getTplList("mydb_gudongzhihuan_tbl") ?? [];
    // Keyed by chipId, the item id of a curio, since both the source's dwBaseId and the drawn item
    // are looked up here for their pictures.
    this._chipConverTpl = new Map(rows.map(row => [row.chipId, row]));
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    const { imgRing1, imgRing2 } = this._ui;
    for (const ring of [imgRing1, imgRing2]) ResGetTools.playSkEffect(ring, effects.ring, "texiao", true);
    this._change = new PrizeEffect(this._ui.img0, effects.change);
  }

  override afterOpen(): void {
    super.afterOpen();
    float([this._ui.img0, this._ui.img1]);
  }

  override afterClose(): void {
    super.afterClose();
    settle([this._ui.img0, this._ui.img1]);
    // The effect must not outlast the page; its callback checks isOpen, so ending it here draws
    // nothing on a closed screen.
    this._change.finish();
    // An undecided curio is forgotten with the page. While a drawn one waits the id is kept, as
    // the next opening has to show what it was drawn for and the answer is sent with it.
    if (!this._chipConvertId2) SysRef.chipManager.ChipConvertId = 0;
  }

  /** The curio that was put in. */
  private get source(): Chip | undefined {
    // Undefined while nothing is put in, and also when the id is no longer in the bag; renderPanel
    // then shows the page as empty.
    return SysRef.chipManager.bag.get(SysRef.chipManager.ChipConvertId);
  }

  protected override renderPanel(): void {
    const { _ui: ui, source, _chipConvertId2: drawn } = this;
    this.renderItem();
    ui.imgOpenCard.visible = !source;
    ui.boxTrans.visible = ui.boxCost.visible = source !== undefined;
    ui.boxDone.visible = drawn !== 0;
    // While a drawn curio waits, neither another draw nor another source can be chosen; the player
    // has to accept or decline first.
    ui.imgNil.visible = ui.btnTrans.visible = ui.btnBag.visible = !drawn;
    ui.labName0.parent!.visible = source !== undefined;
    ui.labName1.parent!.visible = drawn !== 0;
    ui.img0.resID = source ? this.pictureOf(source.dwBaseId) : "";
    ui.labName0.text = source ? `${CardCamp.getName2(source.chipTpl2.camp)}：${source.chipTpl.name}` : "";
    // A job from 0 to 3 picks its text. A curio for no particular job has -1, for which the array
    // holds nothing, so the general text is shown.
    ui.labCard0.text = source ? (this._jobStr[source.chipTpl2.job] ?? "全阵营加成") : "";
    ui.img1.resID = this.pictureOf(drawn);
    ui.labName1.text = QueryTools.findTpl(drawn, "mydb_item_base_tbl_utf8")?.name;
    ui.labCard1.text = "";
    if (this._mainTpl) ui.htmlStr.html = StrTools.formatHTML(this._mainTpl.desc);
  }

  private pictureOf(item: number): string {
    // Yields an empty picture for an item without a row, which also covers the 0 that stands for
    // nothing drawn.
    return this._chipConverTpl.get(item)?.resId ?? "";
  }

  private renderItem(): void {
    const { boxCost } = this._ui;
    const { item, count } = this._cost;
    boxCost.dataSource = { itemID: item, cost: count, colors: onDarkGround };
  }

  // ---- what the server tells

  private follow({ gdonlyid, newgd, ver }: netData.stGuDongZhihuanSync): void {
    // what was drawn is drawn for this one: another one in its place would seem to be given for it
    if (newgd) ChipConvertBag.getMe().closeMe();
    // A message with ver 2 leaves the id alone, so it can't undo what the player has just picked
    // in the window.
    if (ver !== OWN_CHOICE) SysRef.chipManager.ChipConvertId = gdonlyid;
    // Stored even while the page is closed, so that a result which arrives then is shown on the
    // next opening.
    this._chipConvertId2 = newgd;
    if (!this.isOpen) return;
    // With nothing drawn, or no source to change, there is nothing to play and the page is redrawn
    // at once. Otherwise the redraw waits for the end of the effect, and until then the page still
    // looks as before the draw.
    if (!newgd || !gdonlyid) return this.renderPanel();
    ResGetTools.playSkEffect(this._ui.imgNil, effects.light, "texiao");
    this._change.open("texiao", () => this.isOpen && this.renderPanel());
  }

  private request(operate: number): void {
    // Covers all three operations: during the effect the state here is newer than what the page
    // shows, so a press would answer something the player hasn't seen.
    if (this._change.isOpening) return SendMsgTools.message("正在抽奖");
    this.sendRpcNotice(ActivityCmd.REQ_GUDONGZHIHUAN, { gdonlyid: SysRef.chipManager.ChipConvertId, operate });
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnTrans, btnDone, btnCancel, btnBag, imgOpenCard, btnGift } = this._ui;
    if (target === btnTrans) this.request(operations.OP_QUERY);
    if (target === btnDone) this.request(operations.OP_CONFIRM);
    if (target === btnCancel) this.request(operations.OP_CANCEL);
    // The window is refused as long as a drawn curio waits. Its callback checks isOpen because the
    // window may close after the page has.
    if ((target === btnBag || target === imgOpenCard) && !this._chipConvertId2)
      ChipConvertBag.getMe().open(() => this.isOpen && this.renderPanel());
    if (target === btnGift) SysRef.chipConvertGift.showPanel(this._subTpls);
  }
}
