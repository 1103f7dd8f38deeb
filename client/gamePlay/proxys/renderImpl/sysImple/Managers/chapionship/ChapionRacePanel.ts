/*
 * Shows one match with both line-ups: the player's own, or one handed over through showInfo.
 * Opening and refreshing both lead to render, which finds the match through the fight getter,
 * turns it into two sides and keeps them. The buttons then act on the sides that were drawn last.
 * Closing drops the chosen match, so a plain openMe shows the player's own again.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { guanjunsai2UI } from "#ui/guanjunsai2UI";
import { ManagerBase } from "../ManagerBase";
import { RaceInfoType } from "./RaceInfoType";
import { type RaceSide, sidesOf } from "./raceSides";
import { lookAtFight, showFight, showSchedule } from "./showMatch";

/** A match with both line-ups: the player's own, or one that he has chosen in the bracket. */
export class ChapionRacePanel extends ManagerBase<guanjunsai2UI> {
  protected override readonly keepsOthers = true;

  private _chosen?: netData.pbClFightSingle;
  private _sides?: readonly [RaceSide, RaceSide];
  isMy = true;

  constructor() {
    super(guanjunsai2UI, "guanjunsai2", "chapionship.json", false);
  }

  /**
   * The match is stored before openMe, because afterOpen draws from it.
   */
  showInfo(fight: netData.pbClFightSingle): void {
    this._chosen = fight;
    this.isMy = false;
    this.openMe();
  }

  refreshPanel(): void {
    if (this.isOpen) this.render();
  }

  override afterOpen(): void {
    this.render();
  }

  override afterClose(): void {
    this._chosen = undefined;
    this.isMy = true;
  }

  /**
   * A chosen match goes before the player's own, even while the championship is closed. His own is
   * the JOIN entry, or LAST if there is none, and counts only while it is open.
   */
  private get fight(): netData.pbClFightSingle | undefined {
    const { chapionState, raceInfo } = SysRef.chapionShipManager;
    const own = raceInfo[RaceInfoType.JOIN] ?? raceInfo[RaceInfoType.LAST];
    return this._chosen ?? (chapionState?.open ? (own?.versusInfo ?? undefined) : undefined);
  }

  private render(): void {
    showSchedule(this._ui);
    const { fight } = this;
    // Without a match only the schedule is drawn; sides and title stay as they were.
    if (!fight) return;
    this._sides = sidesOf(fight);
    showFight(this._ui, fight, this._sides);
    this._ui.labPanelTitle.text = this.isMy ? "我的对阵" : "对阵信息";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnLook, btnData } = this._ui;
    if (target === btnLook) lookAtFight(this._sides?.[0]);
    else if (target === btnData) lookAtFight(this._sides?.[0], true);
  }
}

provideManager("chapionRacePanel", ChapionRacePanel);
