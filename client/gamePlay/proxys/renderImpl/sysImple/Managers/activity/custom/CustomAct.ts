/*
 * Offers one pack whose contents the player picks himself. When the activity's lines change, it
 * asks for the details of its line, and the answer supplies the line that names the pack. Charge
 * messages keep the count of purchases by pack. The screen gets the pack, its count and this
 * manager, through which it reads and changes the picks with getVal and setVal.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { provideManager } from "#sys/SysRef";
import { dingzhiUI } from "#ui/dingzhiUI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { linesOf, timeLeft } from "../details";
import { type OpenPack, type PickKeeper, Picks } from "../optBox/Picks";

const PACK = 51;

/** A pack that the player puts together himself. */
export class CustomAct extends ActFrameManager<dingzhiUI> implements PickKeeper {
  private _subTpl?: ActivityLine;
  private readonly _times = new Map<number, number>();
  /**
   * The key is a function because the line isn't known yet when this field is filled.
   */
  private readonly _picks = new Picks(() => `cusAct${this._subTpl?.mainID}`);

  constructor() {
    super(dingzhiUI);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.UPDATE_SUB_ACT]: info => this.updateInfo(info),
    [ActivityCmd.MSG_ALLCHARGE]: ({ infos }) => {
      // The message carries the full list, so counts from before must not linger.
      this._times.clear();
      for (const pack of infos) this.learn(pack);
    },
    [ActivityCmd.MSG_CHARGE]: ({ packinfo }) => {
      const row = packinfo && QueryTools.findTpl(packinfo.rechargeindex, "mydb_rmblibao_tbl");
      if (!row) return;
      // Without a line the picks have no proper key. They are told of the purchase before learn
      // renders the pack, so that the screen already reads their new state.
      if (this._subTpl) this._picks.bought(row, packinfo.boughttimes);
      this.learn(packinfo);
      this.checkTip();
    },
  });

  private learn({ rechargeindex, boughttimes }: netData.pbLuaOARechargePack): void {
    this._times.set(rechargeindex, boughttimes);
    this.renderPack();
  }

  override get MainID(): readonly number[] {
    return [ActivityType.CUS_ACT];
  }
  override get ButtonID(): number {
    return BtnID.CUS_ACT;
  }
  override get RdType(): number {
    return RDType.CUS_ACT;
  }

  /** What is only for sale calls nobody. */
  protected override sendTip(): void {}

  protected override onSubActChange(): void {
    const subid = this.getSubID(this.MainID[0], PACK);
    // Without such a line there is nothing to ask for.
    if (subid > 0) this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: this.MainID[0], subid });
  }

  private updateInfo(info: netData.stQueryDetailOAInfo_RET): void {
    // Answers with a non-zero code or about another line are ignored, as details of other
    // activities come under the same id.
    if (info.thecode || info.subid !== this.getSubID(this.MainID[0], PACK)) return;
    [this._subTpl] = linesOf(info.subid);
    if (this._ui) this.Time = timeLeft(info);
    this.renderPack();
  }

  // ---- the pack

  getVal(pack: number): readonly number[] | undefined {
    // Gives nothing until the line is known, just as setVal then ignores what is set.
    return this._subTpl && this._picks.of(pack);
  }

  setVal(pack: number, picks: readonly number[]): void {
    if (!this._subTpl) return;
    this._picks.set(pack, picks);
    this.renderPack();
  }

  private renderPack(): void {
    // The line's desc holds the id of the pack's row as text. A pack without a known count is
    // shown as bought 0 times.
    const rTpl = this._subTpl && QueryTools.findTpl(Number(this._subTpl.desc), "mydb_rmblibao_tbl");
    if (!this._ui || !rTpl) return;
    this._ui.boxRwd.dataSource = { rTpl, times: this._times.get(rTpl.id) ?? 0, man: this } satisfies OpenPack;
  }
}

provideManager("customAct", CustomAct);
