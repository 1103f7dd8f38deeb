/*
 * Shows the first-time reward of one tier and sends the request to claim it. The main screen
 * passes the tier to open, and whether it was already claimed is read from the player's record
 * each time the window opens.
 */
import { readPairs } from "#client/game/resource/format/lists";
import type { ContestTier } from "#client/gamePlay/rules/kingsContest";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { zhengba2UI } from "#ui/zhengba2UI";
import { fitRewards } from "../../arena/fitRewards";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { hasBit } from "./claims";

/**
 * Sent as nType, with the tier's rankId as parm1.
 */
const CLAIM = 8;

/** What a tier brings when it is reached for the first time. */
export class ZhuwangRankRwd extends ManagerBase<zhengba2UI> {
  protected override readonly keepsOthers = true;

  private _tier!: ContestTier;

  static readonly getMe = single(() => create(ZhuwangRankRwd, zhengba2UI));

  open(tier: ContestTier): void {
    // Must be set before openMe, since preOpen reads the tier.
    this._tier = tier;
    this.openMe();
  }

  override preOpen(): void {
    const { labRankName, listPrevRwd, btnGet } = this._ui;
    const { rankId, rankName, firstRwd } = this._tier;
    labRankName.text = rankName;
    fitRewards(listPrevRwd, readPairs(firstRwd));
    // The button disappears once the tier's bit is set in indexLog.
    btnGet.visible = !hasBit(SysRef.zhuwang.Player.indexLog, rankId);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnGet) return;
    SysRef.zhuwang.queryZhuwangZhengba(CLAIM, this._tier.rankId);
    // Closes without waiting for the answer.
    this.closeMe();
  }
}
