/*
 * Shows one tower floor and sends the player's wish to challenge or sweep it. `showPanel` notes
 * the floor, asks for its records and opens the window; the answer is kept in `_infos` and drawn
 * at once if the window is open, otherwise by `afterOpen`. The base class fills in the monsters
 * from `battle` and calls `challenge` once the line-up is settled.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { hearing } from "#sys/Managers/ManagerBase";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { shilianzhita1UI } from "#ui/shilianzhita1UI";
import { ItemTool } from "../item/ItemTool";
import { ChallengePanel } from "./ChallengePanel";
import { PracticeTowerCmd } from "./PracticeTowerCmd";
import { PracticeTowerRecordPanel } from "./PracticeTowerRecordPanel";
import { PracticeTowerTimeBuyPanel } from "./PracticeTowerTimeBuyPanel";
import { PracticeType } from "./PracticeType";
import { recordsOf, type TowerRecord } from "./records";
import type { Floor } from "./TowerState";

const SWEEP = 1;
const REACHED = "#493333";
const MISSING = "#bc3131";
const NOBODY = "暂无玩家";

/** A floor of the trial tower: who waits there, what it pays, and who has cleared it best. */
export class PracticeTowerChaPanel extends ChallengePanel {
  protected _floor!: Floor;
  protected _viewOnly = false;
  /** The floor's records, which may be there before the screen. */
  private _infos: readonly netData.pbTowerSpecialRecord[] = [];
  private _records: readonly TowerRecord[] = [];

  static readonly getMe = single(() =>
    create(PracticeTowerChaPanel, shilianzhita1UI, "shilianzhita1", "shilianzhita.json"),
  );

  protected override readonly hears = hearing({
    [PracticeTowerCmd.MSG_FLOOR_INFO]: ({ infos }) => {
      this._infos = infos;
      if (this.isOpen) this.refreshVideo(infos);
    },
  });

  showPanel(floor: Floor, viewOnly = false): void {
    this._floor = floor;
    this._viewOnly = viewOnly;
    // Emptied before the request, so that the records of the floor shown before don't appear under
    // this one.
    this._infos = [];
    this.sendRpcNotice(PracticeTowerCmd.REQ_INFO, { querytype: PracticeType.FLOOR_INFO, parm1: floor.index });
    this.openMe();
  }

  override afterOpen(): void {
    SysRef.practiceTowerField.open2Combat = true;
    this.renderInfo();
    this.renderModel();
    this.refreshVideo(this._infos);
  }

  private renderInfo(): void {
    const { labTip, labFloor, labRecCP, listRwd, btnCha, btnWipe } = this._ui;
    const { tpl, index, com } = this._floor;
    labTip.visible = !com;
    labFloor.text = `第${index}层`;
    labRecCP.text = tpl.recommandCP;
    // Having exactly the recommended value counts as reached.
    labRecCP.color = MyLogicData.getCP() >= tpl.recommandCP ? REACHED : MISSING;
    // The floor's `com` picks the reward list: `rwd4Com` when it is set, `first4Com` when not.
    listRwd.array = ItemTool.splitAsItems(com ? tpl.rwd4Com : tpl.first4Com);
    btnCha.visible = btnWipe.visible = !this._viewOnly;
  }

  protected override get battle(): number {
    return this._floor.tpl.insID;
  }

  /** Shows the floor's records, with the player's own victory behind those of others. */
  refreshVideo(infos: readonly netData.pbTowerSpecialRecord[]): void {
    const { labFastest, labLowCP } = this._ui;
    // `recordsOf` has to give at least two entries, the fastest first and the weakest second,
    // since both are read without a check. An entry without a name shows as nobody.
    this._records = recordsOf(infos, SysRef.practiceTower.getSelfVideo(this._floor.index));
    const [fastest, weakest] = this._records;
    labFastest.text = fastest.name ?? NOBODY;
    labLowCP.text = weakest.name ?? NOBODY;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCha, btnWipe, btnView } = this._ui;
    if (target === btnCha) this.reqChaOrWipe();
    if (target === btnWipe) this.openFormat();
    // Hands on the merged records, so the record window shows the same list as the two labels.
    if (target === btnView) PracticeTowerRecordPanel.getMe().showPanel(this._records);
  }

  protected override challenge(): void {
    this.reqChaOrWipe();
  }

  /** Challenges a floor, or with `kind` 1 sweeps it. The next floor is always free; others take one of today's times. */
  reqChaOrWipe(kind = 0, { index, curFloor, topFloor, com }: Floor = this._floor): void {
    const { myInfo } = SysRef.practiceTower;
    const querytype = kind === SWEEP ? PracticeType.REQ_WIPE : PracticeType.PRACTICE_CHA_REQ;
    // With no times left, a floor with `com` unset and `curFloor` set still goes through. With
    // `com` set, the player is offered more times if `buysLeft` is above 0, and otherwise only
    // told that none can be bought today.
    if ((!com && (curFloor || topFloor)) || myInfo.timesLeft > 0)
      this.sendRpcNotice(PracticeTowerCmd.REQ_INFO, { querytype, parm1: index });
    else if (!myInfo.buysLeft) SendMsgTools.message("今日已无购买次数");
    else PracticeTowerTimeBuyPanel.getMe().showPnael(myInfo.price, kind, kind === SWEEP ? 2 : 1, index);
  }
}
