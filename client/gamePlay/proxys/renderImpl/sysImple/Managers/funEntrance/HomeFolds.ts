import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { zhujiemian1UI } from "#ui/zhujiemian1UI";
import { CornerFold } from "./CornerFold";
import { hasDot, underLantern } from "./redDots";

const FOLDING = 300;
/** Where the activities stand, and where they go. */
const ACTIVITIES = { shown: 88, folded: -500 };
/** Where the lantern hangs, and how far it can be pulled. */
const LANTERN = { rest: 64, pulled: 104 };
/** The columns in which the buttons of the activities stand. */
const COLUMN = { first: 116, width: 92, count: 6 };
/** How far the fold button stands above the end of its column, with a time below the last button and without. */
const ABOVE_END = { time: 11, plain: 26 };
/** How much the fold button overlaps the last button that stays above it. */
const FOLDED_OVERLAP = 40;
/** More rows of entrances than these hide the town, and what matters today. */
const ROOM = 2;

/** What the player can fold away on the home screen: the activities, the corner at the lower left, the right column. */
export class HomeFolds {
  private readonly _corner: CornerFold;
  private _actVis = true;
  private _boxRTVis = false;
  /** Whether the player has folded or unfolded the rows himself. */
  private _isChosen = false;

  constructor(private readonly _ui: zhujiemian1UI) {
    const dots = [_ui.imgTipMail, _ui.imgTipFriend, _ui.imgTipRank, _ui.imgTipVideo, _ui.imgTipDailyTask];
    this._corner = new CornerFold(_ui, dots);
    _ui.boxTipAct.visible = false;
    this.hangLantern();
  }

  // ---- the activities

  get ActVis(): boolean {
    return this._actVis;
  }
  set ActVis(show: boolean) {
    if (show === this._actVis) return;
    this._actVis = show;
    const { boxLT1, boxTipAct, btnActPanel } = this._ui;
    boxTipAct.visible = !show;
    const skin = getFullResUrl("uiACBase", show ? "sbtn_shouqi.png" : "sbtn_zhankai.png");
    const place = { y: show ? ACTIVITIES.shown : ACTIVITIES.folded, alpha: Number(show) };
    Tween.to<Container>(boxLT1, place, FOLDING, { done: () => void (btnActPanel.skin = skin) });
    this.checkActTip();
  }

  /** Lights the dots of the lantern and of the fold button when one of the buttons that they fold away has one. */
  checkActTip(): void {
    const { imgTipActPanel, imgTipFold, boxLT1, boxRT1 } = this._ui;
    imgTipActPanel.visible = underLantern.some(name => this._ui[name].parent === boxLT1 && hasDot(this._ui[name]));
    imgTipFold.visible = [boxLT1, boxRT1].some(box => box.children.some(child => box.hides(child) && hasDot(child)));
  }

  /** The lantern gives way to the finger, and turns round when it is let go. */
  private hangLantern(): void {
    const lantern: Container = this._ui.btnActPanel;
    let pulled = false;
    const swing = (y: number, ms: number, done?: () => void): void => {
      Tween.to(lantern, { y }, ms, { replace: false, done });
    };
    lantern.on("mousedown", this, () => {
      pulled = true;
      swing(LANTERN.pulled, 50);
    });
    lantern.on("mouseup", this, () => {
      if (pulled) swing(LANTERN.rest, 100, () => turnRound(lantern));
      pulled = false;
    });
    lantern.on("mouseout", this, () => {
      if (pulled) swing(LANTERN.rest, 100);
      pulled = false;
    });
  }

  // ---- the corner at the lower left

  get BoxLDVis(): boolean {
    return this._corner.isOpen;
  }
  set BoxLDVis(show: boolean) {
    this._corner.isOpen = show;
  }

  // ---- the lower rows, and the right column

  /** The player folds them away, or brings them back. */
  turnRows(): void {
    this._isChosen = true;
    this.boxRTVis = !this._boxRTVis;
  }

  /** Until the player turns them, rows that would cover the town are folded, and so is what costs money. */
  private leaveRoom(offers: number): void {
    const { boxLT1, boxRT1 } = this._ui;
    // without the column there is no place for the fold button
    if (!boxRT1.childCount) return;
    boxLT1.breakAt = boxLT1.childCount - offers;
    const freeRows = Math.ceil(boxLT1.breakAt / COLUMN.count);
    const rows = Math.max(freeRows, boxRT1.childCount);
    boxRT1.rowsKept = rows > ROOM || offers ? ROOM : 1;
    boxLT1.rowsKept = Math.min(freeRows, boxRT1.rowsKept);
    if (!this._isChosen) this.boxRTVis = rows <= ROOM && !offers;
  }

  get boxRTVis(): boolean {
    return this._boxRTVis;
  }
  set boxRTVis(show: boolean) {
    if (show === this._boxRTVis) return;
    this._boxRTVis = show;
    const { boxLT1, boxRT1, btnFold2 } = this._ui;
    btnFold2.mouseEnabled = false;
    timer.once(FOLDING, btnFold2, () => void (btnFold2.mouseEnabled = true));
    boxRT1.fold2(!show, btnFold2);
    btnFold2.rotation = show ? 180 : 0;
    boxLT1.fold(!show);
    this.checkActTip();
  }

  /** Puts the fold button below the column, and the activities beside it. */
  placeFold(offers: number): void {
    const { boxRT1, boxLT1, boxIcon, btnFold2 } = this._ui;
    this.leaveRoom(offers);
    boxRT1.finishChange();
    const last = boxRT1.children.at(-1);
    if (!this._boxRTVis) {
      const lowest = boxRT1.children[Math.min(boxRT1.rowsKept, boxRT1.childCount) - 1];
      if (lowest) btnFold2.y = lowest.y + lowest.height - FOLDED_OVERLAP;
    } else if (last) {
      const end = boxIcon.fromOther(boxRT1, { x: last.x, y: boxRT1.height });
      btnFold2.y = end.y - (showsTime(last) ? ABOVE_END.time : ABOVE_END.plain);
    }
    const hasColumn = boxRT1.childCount > 0;
    const inFirstRow = Math.min(boxLT1.breakAt || COLUMN.count, boxLT1.childCount);
    const free = hasColumn ? Math.max(0, COLUMN.count - inFirstRow) : COLUMN.count + 1 - inFirstRow;
    btnFold2.visible = hasColumn;
    boxLT1.x = COLUMN.first + COLUMN.width * free;
    this.checkActTip();
  }
}

function turnRound(lantern: Container): void {
  const back = (): void => {
    lantern.skewY = -90;
    Tween.to(lantern, { skewY: 0 }, 100, { replace: false });
  };
  Tween.to(lantern, { skewY: 90 }, 100, { replace: false, done: back });
}

/** Whether a button counts down below itself. */
function showsTime(button: Container): boolean {
  const time = button.getChildByName<Container & { text: string }>("time");
  return Boolean(time?.visible && time.text);
}
