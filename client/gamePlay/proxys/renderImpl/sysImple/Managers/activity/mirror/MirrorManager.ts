import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { xiaoxiaoleUI } from "#ui/xiaoxiaoleUI";
import { ManagerBase } from "../../ManagerBase";
import { MessageBoxTree } from "../../Others/MessageBoxTree";
import { single } from "../../Others/single";
import { MirrorGame } from "./game/MirrorGame";
import type { StageRow } from "./runtime/MirrorStageBox";

/** The screen with the board of a stage. */
export class MirrorManager extends ManagerBase<xiaoxiaoleUI> {
  protected override readonly keepsOthers = true;
  private _tpl!: StageRow;
  private _game!: MirrorGame;

  static readonly getMe = single(() => create(MirrorManager, xiaoxiaoleUI, "xiaoxiaole", "xiaoxiaole.json"));

  /** Begins a stage, also when another one is being played. */
  open(tpl: StageRow): void {
    this._tpl = tpl;
    if (this.isOpen) this._game.initGame(tpl);
    else this.openMe();
  }

  /** Leaves a game that is over; one that was begun meanwhile goes on. */
  leaveFinished(): void {
    if (this.isOpen && this._game.isOver) this.closeMe();
  }

  override initPanel(): void {
    this._game = new MirrorGame(this._ui);
    this._ui.listLog.visible = true;
  }

  override afterOpen(): void {
    SysRef.mirrorAct.closeMe();
    this._game.initGame(this._tpl);
  }

  protected override pressedClose(): void {
    // a result may have come meanwhile, and have closed the board
    const again = (): void => this.open(this._tpl);
    MessageBoxTree.getMe().showMe("是否退出游戏", "退出", "继续", "重玩本关", () => this.closeMe(), undefined, again);
  }

  override afterClose(): void {
    this._game.gameOver();
    // it may have ended meanwhile
    if (SysRef.mirrorAct.actIsOpen) SysRef.mirrorAct.openMe();
  }
}
