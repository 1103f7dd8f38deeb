import { DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ReturningRow } from "#client/gamePlay/rules/returning";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { Scene } from "#engine/scene/Scene";
import { askUnlessTold } from "#sys/exchange";
import { ManagerBase, type ScreenClass } from "../../ManagerBase";
import { countDown } from "../../Others/countDown";
import { ReChargeCmd } from "../../recharge/ReChargeCmd";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { type ActivityParts, showTimeLeft } from "../details";
import type { PlayerRegressionAct } from "./PlayerRegressionAct";

/** Where a page belongs: its `PlayerRegressionType`, and the hub. */
export type PagePlace = readonly [type: number, hub: PlayerRegressionAct];

/** The base of the pages for returning players. Each asks how the player stands when it opens, and draws every answer. */
export abstract class PlayerRegressionActImpl<UI extends Scene = Scene> extends ManagerBase<UI> {
  protected _tpls: readonly ReturningRow[] = [];
  /** How the player stands, from the first answer on. */
  protected _info?: netData.stOAReturnDetial;

  constructor(
    uiClass: ScreenClass<UI>,
    uiAtlas: string,
    private readonly _place: PagePlace,
  ) {
    super(uiClass, undefined, uiAtlas, false);
  }

  get Type(): number {
    return this._place[0];
  }

  get Master(): PlayerRegressionAct {
    return this._place[1];
  }

  // ---- what each page does

  /** Draws what `_info` and `_tpls` say. */
  protected abstract renderPanel(): void;

  /** Finds out whether something waits there, and tells the hub: `showTip`. */
  checkTip(): void {}

  protected showTip(on: boolean): void {
    this.Master.setSubActTip(this.Type, on);
  }

  // ---- notices

  override initManager(): void {
    this.Master.register(this.Type, this);
  }

  override getNoticeList(): readonly string[] {
    return [
      ActivityCmd.RET_PLAYERREGRESSION,
      ActivityCmd.RET_OA_RETURNPRIZE,
      DAY_CHANGED,
      SERVER_READY,
      ...Object.keys(this.hears),
    ];
  }

  override getCallList(): readonly string[] {
    return [...super.getCallList(), ReChargeCmd.UPDATE_CHARGE_DATA];
  }

  override exeNotice(notice: TotemNotice): void {
    switch (notice.getName()) {
      case ActivityCmd.RET_PLAYERREGRESSION:
        return this.updateInfo(notice.getBody());
      case DAY_CHANGED:
        return this.closeMe();
      case ActivityCmd.RET_OA_RETURNPRIZE:
      case ReChargeCmd.UPDATE_CHARGE_DATA:
        return this.isOpen ? askUnlessTold(ActivityCmd.RET_PLAYERREGRESSION, () => this.ask()) : undefined;
      case SERVER_READY:
        // an answer may have been lost with the connection
        return this.isOpen ? this.ask() : undefined;
      default:
        return super.exeNotice(notice);
    }
  }

  // ---- the page

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: this.Master.boxContent });
  }

  override afterOpen(): void {
    this.ask();
  }

  protected ask(): void {
    this.sendRpcNotice(ActivityCmd.REQ_PLAYERREGRESSION, { type: this.Type });
  }

  private updateInfo(info: netData.stOAReturnDetial): void {
    if (!this.isOpen || info.type !== this.Type) return;
    this._info = info;
    this._tpls = TplTable.getTbl("mydb_huiguihuodong_tbl").getTplUnits({ type: this.Type });
    this.renderPanel();
    this.checkTip();
    this.renderAD();
    this.renderTime();
  }

  private get parts(): ActivityParts {
    return this._ui as ActivityParts;
  }

  private renderAD(): void {
    const banner = this.parts.imgAD ?? this.parts.imgBG;
    if (banner) banner.skin = getFullResUrl("uiCommon", this._tpls[0].picRes);
  }

  // ---- its rows

  protected isDue({ param1 }: ReturningRow): boolean {
    return this._info!.value >= param1;
  }

  /** Whether the player has claimed a line, or bought it. */
  protected isClaimed({ subID }: ReturningRow): boolean {
    return BitTools.getBit(this._info!.prizeone, subID - 1) === 1;
  }

  protected claim({ index, type }: ReturningRow): void {
    this.sendRpcNotice(ActivityCmd.REQ_OA_RETURNPRIZE, { index, type });
  }

  // ---- the time that is left

  /** The second at which the page goes. */
  protected get end(): number {
    return this._info!.starttime + this._tpls[0].stayTime * inSeconds.day;
  }

  protected renderTime(): void {
    const { labTickAct } = this.parts;
    if (labTickAct) countDown(labTickAct, this.end, left => void (left && showTimeLeft(labTickAct, left)));
  }
}
