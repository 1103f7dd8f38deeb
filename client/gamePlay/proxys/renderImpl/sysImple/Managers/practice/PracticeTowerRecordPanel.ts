/*
 * Lists the records of a floor and lets the player pass a victory on to a channel or a friend.
 * `showPanel` stores the records and opens; `showShareBox` then builds the targets, each with the
 * fight and floor it needs to be sent on.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { shilianzhita2UI } from "#ui/shilianzhita2UI";
import { ManagerBase } from "../ManagerBase";
import type { TowerRecord } from "./records";
import { GUILD, type ShareTarget, WORLD } from "./ShareItem";

const ROW = 76;

/** Who has cleared a floor best, and the player's own victory, which he can show to others. */
export class PracticeTowerRecordPanel extends ManagerBase<shilianzhita2UI> {
  protected override readonly keepsOthers = true;

  private static _me?: PracticeTowerRecordPanel;
  private _records: readonly TowerRecord[] = [];

  static getMe(): PracticeTowerRecordPanel {
    PracticeTowerRecordPanel._me ??= create(
      PracticeTowerRecordPanel,
      shilianzhita2UI,
      "shilianzhita2",
      "shilianzhita.json",
    );
    return PracticeTowerRecordPanel._me;
  }

  showPanel(records: readonly TowerRecord[]): void {
    this._records = records;
    this.openMe();
  }

  override afterOpen(): void {
    this._ui.listView.array = this._records;
    // The one instance is used again and again, so a box left open last time is hidden here.
    this._ui.boxShare.visible = false;
  }

  /** Offers those to whom a victory can be shown. */
  showShareBox({ fightid = 0 }: TowerRecord, floor: number): void {
    const { boxShare, listShare, imgBG } = this._ui;
    const friends = SysRef.chatManager.pmTargets.map(({ dwOnlyId, szName }) => ({ channel: 1, dwOnlyId, szName }));
    const targets: ShareTarget[] = [{ channel: WORLD }, { channel: GUILD }, ...friends];
    listShare.array = targets.map(target => ({ ...target, fightid, floor }));
    // Fits the box to its rows. With two friends there are four targets: 4 × 76 = 304, plus three
    // gaps and the list's own offset.
    imgBG.height = boxShare.height = ROW * targets.length + (targets.length - 1) * listShare.spaceY + listShare.y;
    boxShare.visible = true;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { boxShare } = this._ui;
    // The click that opens the box comes through here as well; without the check on the name it
    // would be closed at once.
    if (target.name !== "btnShare" && !boxShare.contains(target)) boxShare.visible = false;
  }
}
