/*
 * Shows the next peach with its place and rewards, and from here the player starts the battle or
 * arranges the line-up. The garden hands over a NextPeach, and everything later, from the title to
 * the request, is read from that stored object.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { shilianzhita1UI } from "#ui/shilianzhita1UI";
import type { ItemInfo } from "../item/ItemInfo";
import { single } from "../Others/single";
import { ChallengePanel } from "../practice/ChallengePanel";
import { PeachCmd } from "./PeachCmd";

/** A peach that waits to be won. */
export interface NextPeach {
  insID: number;
  rwd: readonly ItemInfo[];
  treeIndex: number;
  /** Its number on the tree. */
  order: number;
}

/** Who is after the next peach, and what it brings. */
export class PeachChaPanel extends ChallengePanel {
  private _peach!: NextPeach;

  static readonly getMe = single(() =>
    create(PeachChaPanel, shilianzhita1UI, "shilianzhita1", "shilianzhita.json", false),
  );

  showPanel(peach: NextPeach): void {
    // This has to be stored before the window opens, because battle and afterOpen read it without
    // a check.
    this._peach = peach;
    this.openMe();
  }

  protected override get battle(): number {
    return this._peach.insID;
  }

  /** Nobody keeps records here, so that the window is lower. */
  override initPanel(): void {
    const { boxCp, boxRecords, btnCha, btnWipe, labTip, imgBg } = this._ui;
    for (const part of [boxCp, boxRecords, labTip]) part.visible = false;
    // The buttons move up to where the records began, and background and window lose the same
    // height: with records at 300 and buttons at 420, each changes by 120.
    const room = btnCha.parent!.y - boxRecords.y;
    btnCha.parent!.y -= room;
    imgBg.height -= room;
    this._ui.height -= room;
    btnWipe.label = "布 阵";
  }

  override afterOpen(): void {
    const { treeIndex, order, rwd } = this._peach;
    this._ui.labFloor.text = `第${treeIndex}棵·第${order}颗`;
    this._ui.listRwd.array = rwd;
    this.renderModel();
  }

  protected override challenge(): void {
    const { treeIndex: treeindex, order: peachindex } = this._peach;
    this.sendRpcNotice(PeachCmd.REQ_CHA, { treeindex, peachindex });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCha, btnWipe } = this._ui;
    if (target === btnCha) this.challenge();
    if (target === btnWipe) this.openFormat();
  }
}
