import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { RowOf } from "#client/game/resource/pattern/resource/templates/columns";
import type { ModelConfigTpl } from "#client/game/resource/pattern/resource/templates/ModelConfigTpl";
import { SimAPI } from "#client/simAPI/SimAPI";
import { Sprite } from "#client/simAPI/Sprite";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { Filter } from "#engine/filters";
import { DollUnit } from "./DollUnit";
import { DollUnitDef } from "./DollUnitDef";
import { WarbeamEff } from "./WarbeamEff";

type ModelRow = RowOf<ModelConfigTpl>;

const BODY = "0";
/** Parts whose end is the end of the figure's motion: the body, alone or in one piece with all it wears. */
const leaders: readonly string[] = [BODY, "9999"];
/** The light behind a figure and the one before it. */
const beams: readonly string[] = ["2", "5"];
/** Model texts that stand for no part. */
const none: readonly string[] = ["0", "0-0"];

/** The time of motions that the table doesn't know. */
const USUAL_CYCLE = 400;
const FLASH_TIME = 200;
const flash: readonly Filter[] = [MyFilters.whiteFilter];

/**
 * A figure put together from skeletons, one for each thing that it wears; all play the same motion in the same time.
 * Event "motionComplete", with the motion's name, when a motion without a loop has ended.
 */
export class DollAnimation extends Sprite {
  /** How long one run of the motion takes, in milliseconds. */
  cycleTime = 0;

  /** From the back to the front. */
  private _units: DollUnit[] = [];
  private _dir = 0;
  private _motion = "";
  private _loop = true;
  private _config?: ModelRow;
  /** The doll's filters while it doesn't flash. */
  private _usualFilters: readonly Filter[] = [];

  /** Begins without parts. */
  init(): void {
    this._units = [];
  }

  get aniUnitArr(): readonly DollUnit[] {
    return this._units;
  }

  get clothsUnit(): DollUnit | undefined {
    return this.unitOf(BODY);
  }

  get config(): ModelRow | undefined {
    return this._config;
  }

  get motion(): string {
    return this._motion;
  }

  get dir(): number {
    return this._dir;
  }

  get motionFinished(): boolean {
    return this.clothsUnit?.motionFinished ?? true;
  }

  private unitOf(name: string): DollUnit | undefined {
    return this._units.find(({ unitName }) => unitName === name);
  }

  // ---- what it wears

  /** Puts a part on, changes it, or with "0" takes it off. */
  changeUnitSkin(name: string, model: string): void {
    if (none.includes(model)) return this.removeUnit(name);
    const unit = this.unitOf(name) ?? this.addUnit(name);
    unit.resID = model;
    unit.zIndices = DollUnitDef.getIndicesByType(Number(name));
    this.repackUnits();
  }

  private addUnit(name: string): DollUnit {
    const unit = beams.includes(name) ? new WarbeamEff() : new DollUnit();
    unit.unitName = name;
    unit.changeDir(this._dir);
    unit.extPaused = this._units.some(other => other.extPaused);
    if (leaders.includes(name)) unit.on("motionComplete", this, this.tellComplete);
    this._units.push(unit);
    return this.addChild(unit);
  }

  private removeUnit(name: string): void {
    const unit = this.unitOf(name);
    if (!unit) return;
    this._units.splice(this._units.indexOf(unit), 1);
    unit.destroy();
  }

  private tellComplete(): void {
    this.event("motionComplete", this._motion);
  }

  /** Reads again which part covers which. */
  freshIndices(): void {
    for (const unit of this._units) unit.zIndices = DollUnitDef.getIndicesByType(Number(unit.unitName));
  }

  /** Puts the parts in their order, those of one layer as they came. */
  repackUnits(): void {
    this._units.sort((a, b) => a.getZIndex(this._dir) - b.getZIndex(this._dir));
    for (const [index, unit] of this._units.entries()) this.addChildAt(unit, index);
  }

  // ---- what it does

  changeMotion(motion: string, loop: boolean): void {
    if (motion === this._motion && loop === this._loop) return;
    this._motion = motion;
    this._loop = loop;
    this.refreshConfig();
    if (motion === "beaten") this.flash();
    this.playMotion();
    this.freshIndices();
    this.repackUnits();
  }

  /** Takes the times of another body. */
  changeConfig(row: ModelRow | undefined): void {
    this._config = row;
    this.refreshConfig();
    if (this._motion) this.playMotion();
  }

  refreshConfig(): void {
    this.cycleTime = this.getMotionT(this._motion);
  }

  /** How long a motion takes, in milliseconds. */
  getMotionT(motion: string): number {
    if (!StrTools.validResID(motion)) return 0;
    const time = this._config?.[motion as keyof ModelRow];
    if (time) return time;
    if (this._config) Logger.getMe().error(`没有配置动作周期数据：${this._config.id}->${motion}`, this);
    return USUAL_CYCLE;
  }

  private playMotion(): void {
    for (const unit of this._units) {
      if (unit instanceof WarbeamEff) {
        unit.changeMotion("texiao", true);
        continue;
      }
      unit.circleT = this.cycleTime;
      unit.changeMotion(this._motion, this._loop);
    }
  }

  private flash(): void {
    if (this.filters !== flash) this._usualFilters = this.filters;
    this.filters = flash;
    SimAPI.combatTimer.once(FLASH_TIME, this, this.endFlash);
  }

  /** Whoever has coloured it meanwhile is right. */
  private endFlash(): void {
    if (this.filters === flash) this.filters = this._usualFilters;
  }

  /** 1 shows it in a mirror; other directions than 0 and 1 don't count. */
  changeDir(dir: number): void {
    if (dir === this._dir || (dir !== 0 && dir !== 1)) return;
    this._dir = dir;
    for (const unit of this._units) unit.changeDir(dir);
  }

  pause(): void {
    for (const unit of this._units) unit.extPaused = true;
  }

  resume(): void {
    for (const unit of this._units) unit.extPaused = false;
  }

  stop(): void {
    for (const unit of this._units) unit.stop();
  }

  /** Its owner destroys it; the parts give their skeletons back then. */
  dispose(): void {}

  override destroy(): void {
    SimAPI.combatTimer.clearAll(this);
    super.destroy();
  }
}
