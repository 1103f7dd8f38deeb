import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import type { ClickEvent } from "#engine/ClickEvent";
import { Container } from "#engine/Container";

/** What every cell reads of its record. */
export interface GridInfo {
  baseInfo?: GridRow;
  templateInfo?: GridRow;
}

interface GridRow {
  readonly icon?: string;
  readonly resID?: string;
}

const ICON_SHARE = 0.85;
const FULL_SIZE = 106;
/** Marks on smaller cells shrink with them, but not beyond recognition. */
const LEAST_MARK = 0.65;

/** A square cell with the icon of its record: the base of the cells for items, skills and heroes. */
export class GridBase<Info extends GridInfo = GridInfo> extends Container {
  /** What changes only with the record: the frame at the bottom, the icon, texts and marks. */
  protected readonly _staticRoot = new Container();
  protected readonly _model = new IconApe("", false, false);
  private readonly _lockCmder = new Set<unknown>();
  private _isLocked = false;
  private _canOperate = false;

  constructor(
    protected _info: Info,
    protected readonly _gridWidth = 106,
    protected readonly _gridHeight = 106,
    /** Shown in place of the record's own icon. */
    protected readonly _aptIconId?: string | number,
  ) {
    super();
  }

  setUp(): void {
    const { _gridWidth: width, _gridHeight: height, _model: icon } = this;
    this.size(width, height);
    this.addChild(this._staticRoot).size(width, height);
    icon.size(Math.ceil(width * ICON_SHARE), Math.ceil(height * ICON_SHARE));
    icon.pos((width - icon.width) >> 1, (height - icon.height) >> 1);
    this._staticRoot.addChild(icon);
    this.canOperate = true;
    this.checkGetTpl();
    this.infoUpdate();
  }

  get gridWidth(): number {
    return this._gridWidth;
  }
  get gridHeight(): number {
    return this._gridHeight;
  }
  /** How large the marks on it are drawn. */
  get markScale(): number {
    return Math.min(1, Math.max(LEAST_MARK, this._gridWidth / FULL_SIZE));
  }
  /** The icon. */
  get model(): IconApe {
    return this._model;
  }

  // ---- record

  /** The record that it shows. Whoever changes the record itself calls `infoUpdate` after. */
  get info(): Info {
    return this._info;
  }
  set info(info: Info) {
    if (info === this._info) return;
    this._info = info;
    this.checkGetTpl();
    this.infoUpdate();
  }

  /** Shows a record, also one that it has shown before and that has changed since. */
  show(info: Info): void {
    if (info === this._info) this.infoUpdate();
    else this.info = info;
  }

  /** Reads the rows of a new record when it lacks them. */
  protected checkGetTpl(): void {}

  /** Shows the record as it is now. */
  infoUpdate(): void {
    this.checkUpdateIcon();
  }

  protected checkUpdateIcon(): void {
    const row = this._info.baseInfo ?? this._info.templateInfo;
    const icon = this._aptIconId || row?.icon;
    this._model.resID = icon ? `${icon}.png` : row?.resID;
  }

  // ---- lock

  /** Grey while anybody locks it. */
  get isLocked(): boolean {
    return this._isLocked;
  }
  set isLocked(locked: boolean) {
    if (locked === this._isLocked) return;
    this._isLocked = locked;
    this.checkFilters();
  }

  setLockState(lock: boolean, holder: unknown): void {
    if (lock) this._lockCmder.add(holder);
    else this._lockCmder.delete(holder);
    this.isLocked = this._lockCmder.size > 0;
  }

  protected checkFilters(): void {
    this.filters = this._isLocked ? [MyFilters.getGreyMatrix()] : [];
  }

  // ---- clicks

  /** Whether the cell reacts to clicks; owners that handle them themselves switch it off. */
  get canOperate(): boolean {
    return this._canOperate;
  }
  set canOperate(value: boolean) {
    if (value === this._canOperate) return;
    this._canOperate = value;
    this.off("click", this).off("doubleclick", this);
    if (value) this.on("click", this, this.clickHandler).on("doubleclick", this, this.doubleClickHandler);
  }

  clickHandler(_event: ClickEvent): void {}

  doubleClickHandler(_event: ClickEvent): void {}
}
