/*
 * Runs the hunt in the tomb: its screen, its opening effect and the moment the server is asked.
 * TreasureHunt does the paying and the prizes and calls summon with the request as a callback,
 * which the effect fires once the tomb stands open. _isHunting bars further hunts until the effect
 * ends or a success arrives, and a press beside the buttons or leaving the screen cuts the effect
 * short without losing the hunt.
 */
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { constants } from "#client/gamePlay/rules/constants";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { Button } from "#engine/controls/Button";
import { emGumuxunbaoRet as codes } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { gudongmojinUI } from "#ui/gudongmojinUI";
import { GoldDragonPanel } from "../gem/GoldDragonPanel";
import { FunID } from "../Others/FunID";
import { PrizeEffect } from "../Others/PrizeEffect";
import { RDType } from "../Others/RDType";
import { CurioBagPanel } from "./CurioBagPanel";
import { CurioLibPanel } from "./CurioLibPanel";
import { CurioLibTpl } from "./CurioLibTpl";
import { CurioTreaScoreTpl } from "./CurioTreaScoreTpl";
import { CurioTreaTpl } from "./CurioTreaTpl";
import { CurioType } from "./CurioType";
import { type HuntTerms, TreasureHunt } from "./TreasureHunt";

const TOMB = "1143";
const ATTENTION = "1007";

/** The old tomb, where curios are found. */
export class CurioTreaManager extends TreasureHunt<gudongmojinUI> {
  private _tomb?: PrizeEffect;
  /** From a hunt's beginning until its effect is over or the finds are there. */
  private _isHunting = false;

  protected override readonly terms: HuntTerms = {
    type: CurioType.CURIOTREA,
    functionId: FunID.CURIOTREA,
    token: constants.TOMB_TOKEN,
    ingotHunts: constants.TOMB_HUNTS,
    label: "古董寻宝",
    rules: 1147,
    dots: { free: RDType.CURIOTREA_FREE, prize: RDType.CURIOTREA_RWD, any: [RDType.CURIOTREA, RDType.RIFT] },
  };

  constructor() {
    super(gudongmojinUI, "gudongmojin", "mojin.json");
  }

  override initManager(): void {
    this.registerTplParser("mydb_xunbao_tbl", CurioTreaTpl);
    this.registerTplParser("mydb_xunbaojifen_tbl", CurioTreaScoreTpl);
    // CurioLibPanel reads its catalogue from this table.
    this.registerTplParser("mydb_gudongtujian_tbl", CurioLibTpl);
  }

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), BASE_LOADED];
  }

  override exeNotice(notice: TotemNotice): void {
    // from now on the server tells of both hunts
    if (notice.getName() === BASE_LOADED) GoldDragonPanel.getMe();
    else super.exeNotice(notice);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.CURIOTREA);
  }

  override initPanel(): void {
    super.initPanel();
    const { boxModel, btn1, btn10 } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.riftManager);
    // Made with the screen, so the field is empty before that, and other methods reach it with a
    // question mark.
    this._tomb = new PrizeEffect(boxModel, TOMB);
    for (const button of [btn1, btn10]) UITools.playBtnEff(button, ATTENTION, "texiao", true);
  }

  override afterOpen(): void {
    super.afterOpen();
    this._tomb?.rest();
  }

  /** Whoever leaves while the tomb opens has hunted. */
  override afterClose(): void {
    // Finishing the effect sends the request that still waits for the open tomb.
    this.comSummon();
  }

  // ---- hunts

  override reqSummon(kind: number): void {
    if (this._isHunting) SendMsgTools.message("正在寻宝中");
    else super.reqSummon(kind);
  }

  /** The tomb opens, and the server is asked when it stands open. */
  protected override summon(ask: () => void): void {
    this._isHunting = true;
    // Two callbacks with different times: ask goes when the tomb is open, rest when the effect is
    // over.
    this._tomb?.open("open", () => this.rest(), ask);
  }

  private rest(): void {
    this._isHunting = false;
    // The flag falls in any case, but a closed screen needs no resting tomb.
    if (this.isOpen) this._tomb?.rest();
  }

  /** Somebody has seen enough. */
  private comSummon(): void {
    // Runs on each press beside a button, hunt or none, so finish has to bear a tomb that is at
    // rest.
    this._tomb?.finish();
  }

  protected override handleRet(code: number, result?: OperResult): void {
    // Cleared before the base class handles the answer, so that hunting again from the finds isn't
    // refused. After other codes the flag stays until the effect ends.
    if (code === codes.EC_SUCC) this._isHunting = false;
    super.handleRet(code, result);
  }

  // ---- presses

  override mouse_click(event: ClickEvent): void {
    const { btnLib, btnRec } = this._ui;
    super.mouse_click(event);
    if (event.target === btnLib) CurioLibPanel.getMe().openMe();
    if (event.target === btnRec) CurioBagPanel.getMe().openMe();
    // Buttons are left out because the press that starts a hunt passes here too, right after the
    // base class has handled it, and would cut off its own effect.
    if (!(event.target instanceof Button)) this.comSummon();
  }
}

// Makes the manager available as SysRef.curioTrea.
provideManager("curioTrea", CurioTreaManager);
