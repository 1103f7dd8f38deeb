import type { ClickEvent } from "#engine/ClickEvent";
import type { Button } from "#engine/controls/Button";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ManagerBase } from "../../ManagerBase";

/** The season that is shown, between the ways to those before and after it. */
export interface SeasonScreen extends Scene {
  labSeason: Label;
  btnPreSeason: Button;
  btnNextSeason: Button;
}

/** A window about one season of the kings' road after the other. */
export abstract class SeasonPanel<UI extends SeasonScreen> extends ManagerBase<UI> {
  protected override readonly keepsOthers = true;
  private _curSeason = 0;

  /** The season that it shows first. */
  protected abstract firstSeason(current: number): number;
  /** Asks for what belongs to the season. */
  protected abstract askSeason(): void;

  get curSeason(): number {
    return this._curSeason;
  }
  set curSeason(season: number) {
    if (season === this._curSeason || season < 1 || season > this.latest) return;
    this._curSeason = season;
    this.renderSeason();
    this.askSeason();
  }

  /** The season that runs; the first one until the server has told. */
  private get latest(): number {
    return SysRef.krManager.curSeason ?? 1;
  }

  override preOpen(): void {
    this._curSeason ||= Math.max(1, this.firstSeason(this.latest));
    this.renderSeason();
  }

  private renderSeason(): void {
    const { labSeason, btnPreSeason, btnNextSeason } = this._ui;
    labSeason.text = `第${this._curSeason}赛季`;
    btnPreSeason.disabled = this._curSeason <= 1;
    btnNextSeason.disabled = this._curSeason >= this.latest;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnPreSeason) this.curSeason--;
    else if (target === this._ui.btnNextSeason) this.curSeason++;
  }
}
