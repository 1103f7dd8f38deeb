import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { loader } from "#engine/load/Loader";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhandou1UI } from "#ui/zhandou1UI";
import { CardCmd } from "../../card/cmd/CardCmd";
import { hearing, ManagerBase } from "../../ManagerBase";
import { enter } from "../../Others/enter";
import { MapSwitchTool } from "../../Others/MapSwitchTool";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CombatCmd } from "../CombatCmd";
import type { StageRow } from "./AutoHuntingTpl";
import { HuntShow } from "./HuntShow";
import { StageNoobRwdTpl } from "./StageNoobRwdTpl";

/** The version of the game that offers no summons here. */
const REDUCED = "1";

/** The hunt on the player's stage, which goes on while he watches and while he is away. */
export class AutoHuntingManager extends ManagerBase<zhandou1UI> {
  private _info?: netData.pbAdventureInfo;
  private _row?: StageRow;
  private _show?: HuntShow;
  private _usedCnt = 0;
  private _totalCnt = 0;
  /** The button of the free summon, and its picture. */
  private _freeSummon?: { show: boolean; res: string };

  constructor() {
    super(zhandou1UI, "zhandou1", "zhandou.json");
  }

  protected override readonly hears = hearing({
    [CombatCmd.UPDATE_HUNT_INFO]: body => this.update(body),
    [DAY_CHANGED]: () => {
      this._usedCnt = 0;
    },
    [CardCmd.FORMAT_REFRESH]: () => this.checkRefreshAutoHunting(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_maoxianxinshoujiangli_tbl", StageNoobRwdTpl);
  }

  // ---- the stage

  /** The player's stage; -1 until the server has told it. */
  get stageID(): number {
    return this._info?.curroundindex ?? -1;
  }

  /** Hunts of today that an advert has doubled, and how many there may be; 0 until the hunt was seen once. */
  get usedCnt(): number {
    return this._usedCnt;
  }
  get totalCnt(): number {
    return this._totalCnt;
  }

  private update(info: netData.pbAdventureInfo): void {
    const before = this.stageID;
    this._info = info;
    this._usedCnt = info.ggtimeused;
    if (info.curroundindex === before) return;
    this._row = QueryTools.findTpl(info.curroundindex, "mydb_maoxianfuben_tbl");
    // most players go there soon
    if (this._row) loader.load(fieldOf(this._row), { kind: "image", priority: 4 });
    if (before !== -1) this.pushGuide(info.finishedroundindex);
    this.checkRefreshAutoHunting();
    SysRef.fundManager?.refreshData?.();
  }

  /** Some stages lead on to something new when they are cleared. */
  private pushGuide(cleared: number): void {
    const guide = QueryTools.findTpl(cleared, "mydb_maoxianfuben_tbl")?.finishGuideID;
    if (guide) SysRef.guideManager?.pushGuide(guide);
  }

  // ---- the show

  /** Begins anew, with the heroes and skins as they are now. */
  checkRefreshAutoHunting(): void {
    if (!this.isOpen || !this._row) return;
    this._ui.imgField.skin = fieldOf(this._row);
    this._show!.restart(this._row);
  }

  /** A battle for the stage that still runs comes first. */
  override beforeOpen(): boolean {
    return !SysRef.stageField.openByCombating();
  }

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { fixUI: true });
    this._totalCnt = QueryTools.getConstant(constants.HUNT_ADVERTS);
    this._show = new HuntShow(this._ui);
    RDBinder.bindRD(this._ui.imgTipFree, RDType.FREE_SUMMON);
    this.showFreeSummon();
  }

  override afterOpen(): void {
    const { combatInfoManager: controls, huntHeadManager } = SysRef;
    if (controls.autoHunting) return;
    this._ui.parent!.setChildIndex(this._ui, 0);
    this.checkRefreshAutoHunting();
    controls.autoHunting = true;
    MapSwitchTool.handleMapChange();
    huntHeadManager.showByCmder(this, true);
  }

  override afterClose(): void {
    const { combatInfoManager: controls, huntHeadManager } = SysRef;
    this._show!.clear();
    if (!controls.autoHunting) return;
    controls.autoHunting = false;
    MapSwitchTool.handleMapChange();
    huntHeadManager.showByCmder(this, false);
  }

  // ---- the free summon

  setFreeSummonVis(state: { show: boolean; res: string }): void {
    this._freeSummon = state;
    if (this._ui) this.showFreeSummon();
  }

  private showFreeSummon(): void {
    const { btnFree } = this._ui;
    const { _freeSummon: state } = this;
    btnFree.visible = Boolean(state?.show) && LoginInfo.varsiontype !== REDUCED;
    if (state) btnFree.skin = getFullResUrl("uiAtlasClip", "zhandou", state.res);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnFree) enter(SysRef.freeSummon, feature => feature.openMe());
  }
}

const fieldOf = ({ mapRes }: StageRow): string => getFullResUrl("map", mapRes, `${mapRes}.jpg`);

provideManager("autoHuntingManager", AutoHuntingManager);
