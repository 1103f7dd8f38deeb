import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { provideManager, SysRef } from "#sys/SysRef";
import type { FightRecord } from "../../../combat/FightRecord";
import { MatchField } from "../../../combat/MatchField";
import { MapActType } from "../../../Others/MapActType";
import { ZhuwangChlgRetPanel } from "./ZhuwangChlgRetPanel";

type Fight = netData.pbZhuwangzhengbaReturnFightResult;

/** The fights of a match of the contest of kings, one after the other; then it is told how the match has ended. */
export class ZhuwangField extends MatchField {
  /** The fights of the match that is played; none while an old fight is seen again. */
  private _match: readonly Fight[] = [];

  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.ZHUWANG, this);
    combatChlgManager.registerChlgRetListener(MapActType.ZHUWANG, this, this.handleChlgRet);
    this.endOpenPanel = SysRef.zhuwang;
  }

  playerRec(fights: readonly Fight[]): void {
    this._match = fights;
    this.playMatch(
      fights.map(({ result }) => result!),
      false,
    );
  }

  /** Each record plays as if it were new: the player comes back to the contest. */
  override setCombatInfo(record: FightRecord, instance: Parameters<MatchField["setCombatInfo"]>[1]): void {
    super.setCombatInfo(record, instance, false);
  }

  override renderDes(): void {
    if (this._ui) this._ui.boxLeftDes.visible = this._ui.boxRightDes.visible = false;
  }

  /** Which teams meet, and in which fight of the match. */
  override renderZhuwang(): void {
    super.renderZhuwang();
    const { _ui: ui, _chlgInfo: record } = this;
    const fight = this._match.find(({ result }) => (result as unknown) === record);
    if (!ui || !fight) return;
    ui.imgRoundNum.visible = ui.labLeftTroop.visible = ui.labRightTroop.visible = true;
    ui.labLeftTroop.text = `队伍${fight.leftgroup}`;
    ui.labRightTroop.text = `队伍${fight.rightgroup}`;
    ui.labRoundNum.text = `第${StrTools.uint2Chinese(fight.num)}战`;
  }

  protected override matchEnded(): void {
    const last = this._match.at(-1);
    this._match = [];
    if (last) ZhuwangChlgRetPanel.getMe().showRet({ ...last, win: last.oldPlayVal < last.newPlayVal });
  }
}

provideManager("zhuwangField", ZhuwangField);
