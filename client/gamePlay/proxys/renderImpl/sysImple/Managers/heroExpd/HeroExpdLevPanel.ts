/*
 * Asks for the difficulty of a new expedition, sends it and opens the map. Before anything is
 * shown, beforeOpen may refuse, leave the matter to a running combat, or begin at once where a
 * question would be pointless. Otherwise preOpen resets the choice, taps change it, and the
 * confirm button begins with it.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { difficultyLevels } from "#client/gamePlay/rules/expedition";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yuanzheng9UI } from "#ui/yuanzheng9UI";
import { ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { pulse } from "../Others/runtime/pulse";
import { HeroExpdCmd } from "./HeroExpdCmd";

/** From this level on, and until there is more to choose, the only difficulty needs no question. */
const UNASKED = 60;

/** The choice of the difficulty, with which an expedition begins. */
export class HeroExpdLevPanel extends ManagerBase<yuanzheng9UI> {
  /**
   * The index of the chosen difficulty, or -1 while there is none.
   */
  private _chosen = -1;
  private _pulses = false;

  static readonly getMe = single(() => create(HeroExpdLevPanel, yuanzheng9UI, "yuanzheng9", "yuanzheng.json"));

  override beforeOpen(): boolean {
    const level = MyLogicData.getLevel();
    if (!SysRef.funcopenManager.panelCanOpen(FunID.HERO_EXPEDITION)) return false;
    if (SysRef.heroExpdField.openByCombating()) return false;
    // Below level 60 the panel is shown even with a single difficulty. From 60 on, and below the
    // level of the second difficulty, the expedition begins with the first one and the panel stays
    // closed.
    if (level < UNASKED || level >= difficultyLevels[1]) return true;
    this.begin(0);
    return false;
  }

  private get choices() {
    return [this._ui.img0, this._ui.img1, this._ui.img2];
  }

  override preOpen(): void {
    const level = MyLogicData.getLevel();
    // where there is nothing to choose, he only has to set out
    this._chosen = level < difficultyLevels[1] ? 0 : -1;
    // If the panel closed during a pulse, a leftover flag would block the choices.
    this._pulses = false;
    this.choices.forEach((choice, index) => {
      choice.visible = level >= difficultyLevels[index];
      choice.gray = false;
    });
    this._ui.boxLevs.changeItems();
    // The button is just gray and still takes taps, so mouse_click has to check the choice as
    // well.
    this._ui.btnConfirm.gray = this._chosen < 0;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm } = this._ui;
    const index = (this.choices as Container[]).indexOf(target);
    if (index >= 0) this.choose(index);
    else if (target === btnConfirm && this._chosen >= 0) this.begin(this._chosen);
  }

  private choose(index: number): void {
    // While the card pulses no other choice counts, so pulses don't overlap.
    if (this._pulses || index === this._chosen) return;
    this._chosen = index;
    this._pulses = true;
    this._ui.btnConfirm.gray = false;
    for (const [other, choice] of this.choices.entries()) choice.gray = other !== index;
    pulse(this.choices[index].getChildByName("card")!, 1.1, 200, 200, () => {
      this._pulses = false;
    });
  }

  private begin(choice: number): void {
    // Choices count from 0 and the server's difficulties from 1: the second picture sends 2.
    this.sendRpcNotice(HeroExpdCmd.REQ_SEL_LEV, { nModel: choice + 1 });
    // When beforeOpen has called, the panel isn't open yet at this point.
    this.closeMe();
    SysRef.heroExpdManager.openMe();
  }
}
