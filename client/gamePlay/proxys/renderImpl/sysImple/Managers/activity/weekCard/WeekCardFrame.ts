import { provideManager } from "#sys/SysRef";
import { ActFrameManager } from "../ActFrameManager";
import { WeekCardManager } from "./WeekCardManager";

const CARDS = 1;

/** An event that sells week cards: its button on the home screen opens their window. */
export class WeekCardFrame extends ActFrameManager {
  private _isWanted = false;

  constructor(
    private readonly _main: readonly number[],
    private readonly _btnID: number,
    private readonly _rdtype: number,
  ) {
    super();
  }

  override get MainID(): readonly number[] {
    return this._main;
  }
  override get ButtonID(): number {
    return this._btnID;
  }
  override get RdType(): number {
    return this._rdtype;
  }

  override initManager(): void {
    this.makeTabs({ [CARDS]: WeekCardManager });
  }

  protected override askFamilies(): void {
    this._isWanted = true;
    super.askFamilies();
  }

  /** The window opens when the server has told which event runs. */
  protected override onSubActChange(): void {
    if (this._isWanted) this.panelOf(this._main[0], CARDS)?.openMe();
    this._isWanted = false;
  }
}

provideManager("weekCardFrame1", WeekCardFrame);
provideManager("weekCardFrame2", WeekCardFrame);
provideManager("weekCardFrame3", WeekCardFrame);
provideManager("weekCardFrame4", WeekCardFrame);
provideManager("weekCardFrame5", WeekCardFrame);
