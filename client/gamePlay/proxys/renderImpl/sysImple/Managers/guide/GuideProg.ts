import type { Container } from "#engine/Container";
import { List } from "#engine/controls/List";
import { TabBar } from "#engine/controls/TabBar";
import type { SoundChannel } from "#engine/host/sound";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { OpeningStory } from "../story/OpeningStory";
import type { Guide } from "./Guide";
import { GuideSpeakPanel } from "./GuideSpeakPanel";
import type { GuideRow } from "./GuideTpl";
import { GuideType } from "./GuideType";
import { LittleFairy } from "./LittleFairy";
import { Spotlight } from "./Spotlight";
import { findControl, findItemCell, findView, isThere, isWithinReach } from "./targets";

/** A guide looks so long for a control before the hand leaves the last one, before it rests, and before the guide ends. */
const MOMENT = 1000;
const LONG = 20_000;
const TOO_LONG = 60_000;
const NOTHING = "0";

/** One step of a guide: it finds its control, points at it, and waits until the player has done what it asks for. */
export class GuideProg {
  private static readonly _acts: { readonly [kind: number]: (step: GuideProg) => void } = {
    [GuideType.SPEAK]: step => step.speak(),
    [GuideType.CLICK]: step => step.awaitClick(step.findControl()),
    [GuideType.CLAIM_QUEST]: step => step.awaitClick(step.findControl()),
    [GuideType.CLICK_TOWN_SYS]: step => step.awaitClick(step.findControl()),
    [GuideType.USE_BAG_ITEM]: step => step.awaitClick(step.findItem()),
    [GuideType.USE_EQUIP_ITEM]: step => step.awaitClick(step.findItem()),
    [GuideType.CLICK_LIST_ITEM]: step => step.awaitClick(step.findInCell()),
    [GuideType.SELECT_LIST_ITEM]: step => step.awaitSelection(step._row.selectIndex),
    [GuideType.SELECT_FELLOW_CANDI]: step => step.awaitCandidate(),
    [GuideType.SHOW_CREATE_ROLE]: step => {
      step.finishProg();
      OpeningStory.play();
    },
  };

  private _finished = false;
  private _waitOper = false;
  private _began?: number;
  private _sound?: SoundChannel;
  private _compGot = false;
  /** What the guide listens to: the control, or the list in which something is to be selected. */
  private _heard?: Container;

  constructor(
    private readonly _guide: Guide,
    private readonly _row: GuideRow,
  ) {}

  get row(): GuideRow {
    return this._row;
  }

  get finished(): boolean {
    return this._finished;
  }

  get waitingOper(): boolean {
    return this._waitOper;
  }

  get isForce(): boolean {
    return this._row.forceGuide !== 0;
  }

  /** Goes on looking for its control. */
  checkExe(): void {
    if (this._waitOper || this.gaveUp()) return;
    if (this.isLeftBehind()) return this.finishProg();
    const { type } = this._row;
    const act = GuideProg._acts[type];
    if (act) act(this);
    else this.finishProg();
    if (type !== GuideType.SPEAK) GuideSpeakPanel.hide();
  }

  private gaveUp(): boolean {
    this._began ??= timer.now;
    const passed = timer.now - this._began;
    if (passed >= MOMENT) LittleFairy.getMe().hide();
    if (passed >= TOO_LONG) this._guide.terminate();
    else if (passed >= LONG && !this._guide.longWaiting) {
      this._guide.longWaiting = true;
      LittleFairy.getMe().takeRest();
    }
    return passed >= TOO_LONG;
  }

  /** Its window was closed before the hand came, and the player is further on. One that opens late isn't closed. */
  private isLeftBehind(): boolean {
    const waited = timer.now - this._began! >= MOMENT;
    return this._row.close2Next !== 0 && waited && !isThere(this._row) && this._guide.isPast;
  }

  private finishProg(): void {
    this._finished = true;
    this.dispose();
  }

  /** Takes away what it has put on the screen, and waits for nothing more. */
  dispose(): void {
    this._waitOper = false;
    timer.clearAll(this);
    this._sound?.stop();
    if (!this._heard) return;
    this._heard.offAll(this);
    this._heard = undefined;
    Spotlight.getMe().leave();
  }

  // ---- lines

  private speak(): void {
    // nobody begins to speak over a window that the player looks at
    if (!GuideSpeakPanel.getMe().isOpen && !this._guide.canGoOn) return;
    this._waitOper = true;
    LittleFairy.getMe().hide();
    GuideSpeakPanel.getMe().speak(this._row.words);
    this.playSound();
    if (!this.isForce) timer.once(this._row.toNextCD, this, this.finishProg);
  }

  /** The player has clicked: a line is over. */
  checkFinishSpeakByClick(): void {
    if (this._row.type === GuideType.SPEAK && !this._finished) this.finishProg();
  }

  private playSound(): void {
    const { sound } = this._row;
    if (sound !== NOTHING) this._sound = SysRef.soundCtrl?.playEffectSound(sound);
  }

  // ---- finding controls

  private findControl(): Container | undefined {
    const control = findControl(this._row);
    if (control && !this._compGot && this._row.type === GuideType.CLICK_TOWN_SYS)
      SysRef.actEntranceManager.checkTween2Sys(control);
    this._compGot ||= control !== undefined;
    return control;
  }

  private findList(): List | undefined {
    const list = this.findControl();
    return list instanceof List ? list : undefined;
  }

  private findItem(): Container | undefined {
    const view = findView(this._row);
    return view && findItemCell(view, this._row.itemID);
  }

  private findInCell(): Container | undefined {
    const { selectIndex, cellItem } = this._row;
    return this.findList()?.getCell(selectIndex)?.getChildByName(cellItem);
  }

  /** Shows the player what to press; not before he can. */
  private highlight(target: Container, heard = target): boolean {
    if (!isWithinReach(target)) return false;
    const { _row: row } = this;
    this._waitOper = true;
    this._heard = heard;
    const light = Spotlight.getMe();
    light.aim(target, row);
    this.playSound();
    // it reaches over what lies beside the control
    LittleFairy.getMe().hilightTarget(light, target, row.offX, row.offY);
    return true;
  }

  // ---- clicks

  private awaitClick(target?: Container): void {
    if (!target || !this.highlight(target)) return;
    target.once("click", this, this.finishProg).once("undisplay", this, this.targetLeft);
    const { toNextCD } = this._row;
    if (toNextCD) timer.once(toNextCD, this, () => target.event("click"));
  }

  private targetLeft(): void {
    if (this._row.close2Next) this.finishProg();
    else this._guide.terminate();
  }

  // ---- selections

  private awaitCandidate(): void {
    const list = this.findList();
    const wanted = (list?.array as { id?: number }[] | undefined)?.findIndex(({ id }) => id === this._row.selectIndex);
    if (!list || wanted === undefined || wanted < 0) return;
    list.scrollTo(wanted);
    this.awaitSelection(wanted);
  }

  private awaitSelection(index: number): void {
    const list = this.findControl();
    if (!(list instanceof List || list instanceof TabBar)) return;
    if (list.selectedIndex === index) return this.finishProg();
    const entry = list instanceof List ? list.getCell(index) : list.items[index];
    if (!entry || !this.highlight(entry, list)) return;
    const select = () => void (list.selectedIndex = index);
    list
      .on("change", this, () => {
        if (list.selectedIndex === index) this.finishProg();
      })
      .once("undisplay", this, () => this._guide.terminate());
    if (this._row.toNextCD) timer.once(this._row.toNextCD, this, select);
  }
}
