import { create } from "#engine/create";
import { ActFrameManager } from "./ActFrameManager";
import type { ActivityImpl, TabPlace } from "./ActivityImpl";

/** Where an entrance stands, and what is behind it. */
interface Way<Panel> {
  /** The families of activities that it serves; the panel belongs to the first. */
  readonly families: readonly number[];
  readonly button: number;
  readonly dot: number;
  readonly kind: number;
  readonly panel: new (...place: TabPlace) => Panel;
}

/** The entrance of a single activity. It has no screen of its own: the activity's panel opens instead. */
export abstract class Entrance<Panel extends ActivityImpl> extends ActFrameManager {
  protected _panel!: Panel;

  constructor(private readonly _way: Way<Panel>) {
    super();
  }

  override get MainID(): readonly number[] {
    return this._way.families;
  }

  override get ButtonID(): number {
    return this._way.button;
  }

  override get RdType(): number {
    return this._way.dot;
  }

  override initManager(): void {
    const { panel, families, kind } = this._way;
    this._panel = create(panel, families[0], kind, this);
  }

  protected override onSubActChange(): void {
    this._panel.openMe();
  }
}
