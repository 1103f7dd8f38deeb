/*
 * Follows one batch of pills from its start until it is fetched. The messages supply the crystal's
 * level and the batch; everything else, such as the time left and the pills still missing, is
 * computed from those, the table row and the server's clock. The first batch message starts a loop
 * that keeps the red dots current even while the panel is closed, and redraws the panel when it is
 * open. Starting a batch is left to LCStuffMakePanel, and fetching one early asks first.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { formatDuration } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { yuanlishuijing2UI } from "#ui/yuanlishuijing2UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { single } from "../Others/single";
import { LCStuffMakePanel } from "./LCStuffMakePanel";
import { LevCrystalCmd } from "./LevCrystalCmd";
import { pillItem, pillPrice, pillRow } from "./pills";

const RULES = 1026;
const REFRESH = 300;
const [PLAIN, GOLD, PURPLE, GOOD] = ["#87655e", "#a57610", "#7742ae", "#3b9063"];
const SIZE = 26;
/** So many seconds the player has to think before he stops the work. */
const PAUSE = 3;
const redDots = [RDType.LC_STUFF, RDType.LC_STUFF_TIP, RDType.CARD_PALACE];

/** The crystal makes pills of hero experience that nobody needs. */
export class LCStuffPanel extends ManagerBase<yuanlishuijing2UI> {
  protected override readonly rules = RULES;
  static readonly getMe = single(() =>
    create(LCStuffPanel, yuanlishuijing2UI, "yuanlishuijing2", "yuanlishuijing.json"),
  );

  protected override readonly keepsOthers = true;
  private _level = 0;
  /**
   * Undefined until the first message; afterwards a batch whose nBegintime is 0 means that nothing
   * is being made.
   */
  private _batch?: netData.stSyncTurnHeroExpToItemData;

  protected override readonly hears = hearing({
    [LevCrystalCmd.UPDATE_CRYSTAL_INFO]: ({ attrLev }) => {
      this._level = attrLev;
      // The level can arrive before the panel has its screen; afterOpen then shows it.
      if (this._ui) this.showLevel();
    },
    [LevCrystalCmd.UPDATE_STUFF_INFO]: batch => {
      // Only the first message starts the loop. It must be tested before _batch is set, or the
      // loop would never start.
      if (!this._batch) timer.loop(REFRESH, this, this.refresh);
      this._batch = batch;
      this.refresh();
    },
  });

  /** The row of the crystal's bonus, which decides how long a pill takes and how many are made at once. */
  private get tpl(): RowIn<"mydb_yingxiongtisheng_tbl"> | undefined {
    return QueryTools.findTpl(this._level, "mydb_yingxiongtisheng_tbl");
  }

  // ---- the pills that are being made

  private get hasBatch(): boolean {
    return (this._batch?.nBegintime ?? 0) > 0;
  }

  /** Seconds until all are ready. */
  private get rest(): number {
    // No batch and no row both give 0, the same as a finished batch, so callers who need the
    // difference ask hasBatch too.
    if (!this.hasBatch || !this.tpl) return 0;
    const { nBegintime, nNum } = this._batch!;
    // Ten pills of 60 seconds begun at second 1000 end at 1600; at second 1250 there are 350 left.
    // Once the end has passed it stays 0.
    return Math.max(0, nBegintime + nNum * this.tpl.stuffT - world.data.srvSysSec);
  }

  private get missing(): number {
    // The pill in work counts as missing: 350 seconds at 60 each give 5.83, thus 6. A rest above 0
    // proves that there is a row, which is why tpl needs no check.
    return this.rest ? Math.ceil(this.rest / this.tpl!.stuffT) : 0;
  }

  private refresh(): void {
    // A rest of 0 alone isn't enough, since it is also 0 without a batch.
    const isReady = this.hasBatch && this.rest === 0 && SysRef.lcBuffManager.checkAv();
    for (const dot of redDots) RDBinder.sendTip(this, dot, isReady);
    // The loop runs on while the panel is closed, when only the dots matter.
    if (this.isOpen) this.showBatch();
  }

  // ---- the screen

  override initPanel(): void {
    const { labTransRate, labExp, imgTipGetStuff } = this._ui;
    // Reads as the experience for one pill, for example *100= and then the pill's name with *1.
    const rate = [this.colored("英雄经验", PURPLE), `*${pillPrice()}=`, this.colored(pillRow().name, GOLD), "*1"];
    labTransRate.html = RTTool.cStr(rate.join(""), PLAIN, SIZE);
    SysRef.othersManager.bindWealth(WealthType.HERO_EXP, labExp);
    RDBinder.bindRD(imgTipGetStuff, RDType.LC_STUFF);
  }

  private colored(text: string, color: string): string {
    return RTTool.cStr(text, color, SIZE);
  }

  override afterOpen(): void {
    this.showLevel();
    this.showBatch();
  }

  private showLevel(): void {
    this._ui.labLev.text = `${this._level}级`;
    this._ui.labMakeT.html = this.colored(pillRow().name, GOLD) + this.colored(`*1=${this.tpl?.stuffT ?? 0}秒`, PLAIN);
  }

  private showBatch(): void {
    const { imgStuffCtn, labRestExp, labRestT, labUnitT, progUnitT, btnGet, btnMake } = this._ui;
    const { rest, missing, hasBatch } = this;
    // Without a row 1 stands in, so that the remainder and the division below stay defined.
    const each = this.tpl?.stuffT ?? 1;
    // Of ten pills with 6 missing, 4 are ready.
    const ready = hasBatch ? this._batch!.nNum - missing : 0;
    UITools.showItem(imgStuffCtn, { dwBaseId: pillItem(), dwCount: ready });
    labRestExp.text = StrTools.getCurrencyStr(missing * pillPrice());
    labRestT.text = formatDuration(rest, "[hourhour]:[mm]:[ss]");
    // The time left for the pill in work: 350 seconds at 60 each leave 50.
    labUnitT.text = formatDuration(rest % each, "[mm]:[ss]");
    // With 50 of 60 seconds left the bar stands at 10/60, about 0.17. A finished batch would give
    // a full bar by this formula, so a rest of 0 is set to an empty one.
    progUnitT.value = rest ? (each - (rest % each)) / each : 0;
    btnGet.visible = hasBatch;
    btnMake.visible = !hasBatch;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnMake, btnGet, btnGetStuff } = this._ui;
    if (target === btnMake) LCStuffMakePanel.getMe().open(this.tpl!);
    // Both buttons lead to the same request; btnGetStuff stays usable without a batch, which
    // collect answers with a message.
    if (target === btnGet || target === btnGetStuff) this.collect();
  }

  private collect(): void {
    // An arrow function, because the message box gets it as a callback and it still needs this
    // panel.
    const take = () => this.sendRpcNotice(LevCrystalCmd.REQ_GET_STUFF);
    if (!this.hasBatch) return SendMsgTools.message("当前没有炼制的丹药");
    // A finished batch is fetched at once; the question is only for one that still has pills
    // missing.
    if (!this.rest) return take();
    // The experience of all missing pills, the one in work included: 6 pills at 100 make 600.
    const left = RTTool.cStr(StrTools.getCurrencyStr(this.missing * pillPrice()), GOOD);
    const text = `当前剩余经验${left}，未完成提炼，是否取回？`;
    MessageBox.showMsg(text, take, null, "提示", "确 定", false, "取 消", "", false, PAUSE);
  }
}
