/*
 * Shows a guide's spoken line and reports clicks on the stage while it is open. A step passes its
 * words to speak, which stores them and opens the panel; afterOpen then fills the label and begins
 * to listen. A click goes through the guide manager back to the current step, and afterClose
 * undoes the listening and the hiding of entrances.
 */
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { create } from "#engine/create";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { zhandou2UI } from "#ui/zhandou2UI";
import { ManagerBase } from "../ManagerBase";

/** The figure of the one who guides. */
const GUIDE = "102160";
const LEADING = 10;

/** The guide speaks to the player. A click anywhere goes on. */
export class GuideSpeakPanel extends ManagerBase<zhandou2UI> {
  private static _me?: GuideSpeakPanel;

  private _words = "";

  static getMe(): GuideSpeakPanel {
    GuideSpeakPanel._me ??= create(GuideSpeakPanel);
    return GuideSpeakPanel._me;
  }

  /** Closes what is open; others needn't make it for that. */
  static hide(): void {
    GuideSpeakPanel._me?.closeMe();
  }

  constructor() {
    super(zhandou2UI, "zhandou2", "zhandou.json", false);
  }

  speak(words: string): void {
    this._words = words;
    this.openMe();
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    const figure = world.avatar?.avatarProxy?.getPlayerUIRole({ arModels: [GUIDE] });
    // Without an avatar there is no figure, but the line still appears.
    if (figure) ui.boxMyModel.addChild(figure);
    ui.labContent.leading = LEADING;
    ui.boxMe.visible = true;
    ui.boxFoe.visible = false;
    ui.imgShield.takesMouse = true;
    UIStage.getInstance().setStagePosConfig(ui, { uiStage: ACGRender.myTips, strict4Close: true, noTween: true });
  }

  override afterOpen(): void {
    this._ui.labContent.text = this._words;
    SysRef.funEntranceManager?.hideByCmder(this, true);
    // the click that brought the line doesn't end it
    timer.callLater(this, this.listen);
  }

  private listen(): void {
    stage.on("click", this, this.pass);
  }

  /**
   * Doesn't close the panel: the step ends, and a spoken step after it finds the panel open, while
   * one of another type hides it.
   */
  private pass(): void {
    SysRef.guideManager.checkPassSpeakProg();
  }

  override afterClose(): void {
    // If the panel closes before the delayed call runs, listening would otherwise start on a
    // closed panel.
    timer.clear(this, this.listen);
    stage.off("click", this, this.pass);
    SysRef.funEntranceManager?.hideByCmder(this, false);
  }
}
