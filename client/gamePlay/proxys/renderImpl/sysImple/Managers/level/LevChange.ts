import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { addUp, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { dengjitishengUI } from "#ui/dengjitishengUI";
import { HuntRstPanel } from "../combat/adventure/HuntRstPanel";
import { ChlgSucPanel } from "../combat/result/ChlgSucPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { hearing, ManagerBase } from "../ManagerBase";
import { LastingEffect } from "../Others/LastingEffect";
import type { NewFunction } from "./NewFunctionCell";

const NOTHING = "0";
const REWARD = 106;
/** More functions than these are scrolled to. */
const MOST_ROWS = 4;
/** How high one of them is. */
const ROW = 100;
const MARGIN = 50;
/** So long it waits for what comes with the new level. */
const PAUSE = 100;

const findLevel = (level: number) => QueryTools.findTpl(level, "mydb_exp_tbl");

/** Tells of a new level that opens functions: what it has brought, and what is new. A battle is fought to its end first. */
export class LevChange extends ManagerBase<dengjitishengUI> {
  protected override readonly keepsOthers = true;

  /** The levels before and after the rise that the player is to hear of, or hears of now; both 0 for none. */
  private _lastLev = 0;
  private _curLev = 0;
  private readonly _title = new LastingEffect();

  constructor() {
    super(dengjitishengUI);
  }

  protected override readonly hears = hearing({
    [UINotice.PLAYER_LEVEL_CHANGE]: ({ oldLv, curLv }: { oldLv: number; curLv: number }) => {
      this._lastLev = oldLv;
      this._curLev = curLv;
      this.checkOpen();
    },
  });

  private get functions(): readonly string[] {
    return findLevel(this._curLev)?.funs.filter(id => id !== NOTHING) ?? [];
  }

  /** Opens when there is something to tell, and says whether there is; called too when the player comes back to the town. */
  checkOpen(): boolean {
    const isNews = this._curLev > this._lastLev && this.functions.length > 0;
    // the page with which the player comes back is still opening, and is to lie under it
    if (isNews) timer.once(PAUSE, this, this.openMe);
    return isNews;
  }

  /** A battle, or what the player has got, comes first; then this is asked for again. */
  override beforeOpen(): boolean {
    const isGetting = [HuntRstPanel.getMe(), ItemGetPanel.getMe()].some(({ isOpen, isOpening }) => isOpen || isOpening);
    return !isGetting && !SysRef.combatChlgManager?.curField;
  }

  override initPanel(): void {
    const panels = UIStage.getInstance();
    panels.addSpeCmder(this);
    panels.addUnasked(this);
    SysRef.othersManager.click2CloseMe(this, this._ui);
    UITools.bindListScrollTip(this._ui.listFunc, this._ui.imgMore);
  }

  override afterOpen(): void {
    ChlgSucPanel.getMe().closeMe();
    const { labOldLev, labCurLev, boxEff } = this._ui;
    labOldLev.text = `${this._lastLev}级`;
    labCurLev.text = `${this._curLev}级`;
    this.showRewards();
    this.showFunctions();
    this.fitWindow();
    this._title.play(boxEff, "shengxingchenggong", "dengjitisheng_open", "dengjitisheng_loop");
  }

  /** What all levels on the way have brought. */
  private showRewards(): void {
    const { listRwd } = this._ui;
    const levels = Array.from({ length: this._curLev - this._lastLev }, (_, index) => this._lastLev + 1 + index);
    const things = addUp(levels.flatMap(level => readPairs(findLevel(level)?.upLevRwd)));
    listRwd.width = REWARD * things.length + listRwd.spaceX * (things.length - 1);
    listRwd.array = things.map(({ type: dwBaseId, value: dwCount }) => ({ dwBaseId, dwCount }));
  }

  private showFunctions(): void {
    const { listFunc } = this._ui;
    const functions = this.functions.flatMap((id): NewFunction[] => {
      const row = QueryTools.findTpl(Number(id), "mydb_FunctionOpen_tbl");
      return row ? [{ row, level: this._curLev }] : [];
    });
    const rows = Math.min(functions.length, MOST_ROWS);
    listFunc.height = rows * (ROW + listFunc.spaceY) - listFunc.spaceY;
    listFunc.array = functions;
  }

  /** The sheet is as high as what it tells. */
  private fitWindow(): void {
    const { boxWindow, boxBody } = this._ui;
    boxBody.changeItems();
    boxWindow.height = boxBody.y + boxBody.height + MARGIN;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.imgClose) this.closeMe();
  }

  override afterClose(): void {
    this._lastLev = this._curLev = 0;
  }
}

provideManager("levChange", LevChange);
