/*
 * Offers fates for one place of the fusion and hands the chosen one to DivineFuseManager. A fate
 * that nobody wears goes there at once. A worn one first needs a yes from the player and then the
 * server's answer to the take-off request, and is kept in _awaited meanwhile.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yunshi2UI } from "#ui/yunshi2UI";
import { found } from "../../../found";
import { MessageBox } from "../../../messageBox/MessageBox";
import { single } from "../../../Others/single";
import { TipsBase } from "../../../tips/TipsBase";
import { FateCmd } from "../../FateCmd";
import type { FateEntry } from "../../fateEntry";

const QUESTION = "该运势已被英雄穿戴，继续选择该运势会被卸下，是否继续";

/** The fates that can go into a place of the fusion. One that a hero wears is taken off him first. */
export class DivineFuseGift extends TipsBase<yunshi2UI, readonly FateEntry[]> {
  private _slot = 0;
  /** Waits until it is taken off. */
  private _awaited?: FateEntry;

  static readonly getMe = single(() => create(DivineFuseGift, yunshi2UI));

  override initManager(): void {
    // Code 0 means that the fate came off, despite the name of the message.
    SendMsgTools.addOperMsgHandler(FateCmd.RET_FATE_ERROR, (_id, code) => this.takenOff(code === 0));
  }

  Show(fates: readonly FateEntry[], place: number): void {
    this._slot = place;
    this._awaited = undefined;
    this.open(fates);
  }

  override renderInfo(): void {
    this._ui.FateList.array = [...this._info];
  }

  choose(fate: FateEntry): void {
    const id = fate.data!.onlyId!;
    const wearer = SysRef.fateManager.fateInCard(id);
    // A negative answer means that no hero wears it.
    if (wearer < 0) return this.pick(fate);
    MessageBox.showMsg(QUESTION, () => {
      this._awaited = fate;
      SysRef.fateManager.reqTakeOff(id, wearer);
    });
  }

  private takenOff(isOff: boolean): void {
    const fate = this._awaited;
    // Forgotten before anything else, so that one answer puts the fate at most once, and a failed
    // take-off leaves nothing waiting.
    this._awaited = undefined;
    if (fate && isOff && this.isOpen) this.pick(fate);
  }

  private pick(fate: FateEntry): void {
    this.closeMe();
    found("DivineFuseManager")?.getMe().put(fate, this._slot);
  }
}
