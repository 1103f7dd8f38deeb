import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { AvatarModel } from "#client/gamePlay/proxys/logicImpl/materias/AvatarModel";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import { zhandou2UI } from "#ui/zhandou2UI";
import { ManagerBase } from "../ManagerBase";
import type { StoryRow } from "./StoryTpl";

const LEADING = 10;

/** Somebody of a story speaks to the player. A line ends by itself, or at a click anywhere. */
export class StorySpeakPanel extends ManagerBase<zhandou2UI> {
  private static _me?: StorySpeakPanel;

  private _row?: StoryRow;
  private _done?: () => void;
  private _actor?: AvatarModel & Container;

  static getMe(): StorySpeakPanel {
    StorySpeakPanel._me ??= create(StorySpeakPanel);
    return StorySpeakPanel._me;
  }

  /** The story is over: whoever waits for the end of a line hears nothing more. */
  static disposeMe(): void {
    const me = StorySpeakPanel._me;
    if (!me) return;
    StorySpeakPanel._me = undefined;
    me._done = undefined;
    me.closeMe();
    me._ui?.destroy();
  }

  /** Closes what is open; others needn't make it for that. */
  static hide(): void {
    StorySpeakPanel._me?.closeMe();
  }

  constructor() {
    super(zhandou2UI, "zhandou2", "zhandou.json", false);
  }

  /** @param done called once, when the line has ended; the panel stays open until the story closes it */
  speak(row: StoryRow, done: () => void): void {
    this._row = row;
    this._done = done;
    this.openMe();
  }

  override initPanel(): void {
    const { labContent, imgShield, btnSkip } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { strict4Close: true, noShield: true, noTween: true });
    labContent.leading = LEADING;
    imgShield.visible = btnSkip.visible = true;
  }

  override afterOpen(): void {
    const { _ui: ui, _row: row } = this;
    if (!row) return;
    const isFoe = Boolean(row.isFoe);
    ui.boxFoe.visible = isFoe;
    ui.boxMe.visible = !isFoe;
    this.showActor(row.fellowID, isFoe ? ui.boxFoeModel : ui.boxMyModel);
    (isFoe ? ui.labFoeName : ui.labMyName).text = `【${QueryTools.getCretTpl(row.fellowID)?.name ?? ""}】`;
    ui.labContent.text = row.words;
    SimAPI.combatTimer.once(row.lastTime, this, this.finishLine);
    stage.on("click", this, this.finishLine);
  }

  private showActor(template: number, box: Container): void {
    this._actor?.destroy();
    this._actor = QueryTools.getCretTpl(template) && (ModelType.getUIModel(template) as AvatarModel & Container);
    if (this._actor) box.addChild(this._actor);
  }

  private finishLine(): void {
    SimAPI.combatTimer.clear(this, this.finishLine);
    stage.off("click", this, this.finishLine);
    const done = this._done;
    this._done = undefined;
    done?.();
  }

  /** Only the way out; every other click ends the line, wherever it goes. */
  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnSkip) SysRef.combatChlgManager.curField?.checkFinishChlg();
  }

  override afterClose(): void {
    SimAPI.combatTimer.clearAll(this);
    stage.off("click", this, this.finishLine);
    this._actor?.destroy();
    this._actor = undefined;
  }
}
