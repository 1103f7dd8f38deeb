import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { GuideProg } from "./GuideProg";
import { GuideSpeakPanel } from "./GuideSpeakPanel";
import type { GuideRow } from "./GuideTpl";
import { GuideType } from "./GuideType";
import { LittleFairy } from "./LittleFairy";
import { isThere } from "./targets";

const SYSTEM = 2;
/** The button that leads home. */
const HOME = "btnHome";
/** The bar at the bottom, which stays there in battles. */
const WAYS = "zhujiemianxia";
/** Buttons that need no showing to some players: no letters wait, battles are quick, or he has been there. */
const needless: { readonly [button: string]: (() => boolean | undefined) | undefined } = {
  btnMail: () => SysRef.mailManager?.hasNews === false,
  btnSpeed: () => SysRef.combatInfoManager?.speed.chosen === 1,
  btnChat: () => SysRef.chatManager?.isKnown,
  btnDailyTask: () => SysRef.dailyTaskManager?.hasClaimed,
};

/** A running guide: it hands out its steps, one after the other. */
export class Guide {
  /** A step has looked for its control for a long time. */
  longWaiting = false;
  private readonly _guideType: number;
  /** What is still to be done, the next step last. */
  private readonly _steps: GuideRow[];
  private _curProg?: GuideProg;
  private _finished = false;

  constructor(readonly guideID: number) {
    const rows = QueryTools.findTpl(guideID, "mydb_yindao_tbl") ?? [];
    this._guideType = rows[0]?.guideType ?? 0;
    this._steps = rows.toSorted((one, other) => one.prog - other.prog).reverse();
    this._finished = !rows.length;
  }

  get guideType(): number {
    return this._guideType;
  }

  /** Whether the guide shows a function that has just opened. */
  get isSysGuide(): boolean {
    return this._guideType === SYSTEM;
  }

  get curProg(): GuideProg | undefined {
    return this._curProg;
  }

  get finished(): boolean {
    return this._finished;
  }

  /** Whether the player is where the next thing is done that it asks for. Lines only speak of it. */
  get canGoOn(): boolean {
    const next = this.nextDeed;
    return !next || isThere(next);
  }

  private get nextDeed(): GuideRow | undefined {
    return this._steps.findLast(({ type }) => type !== GuideType.SPEAK);
  }

  /** Whether the player has gone on by himself: he stands before what comes after the present step. */
  get isPast(): boolean {
    const next = this._steps.at(-1);
    return next !== undefined && next.type !== GuideType.SPEAK && isThere(next);
  }

  /** Goes on, if it can. */
  checkProg(): void {
    if (SysRef.combatChlgManager?.curField?.combating && this.leadsAway) return this.takeBack();
    if (!this._curProg) {
      const next = this._steps.pop();
      if (!next || this.isInVain(next)) return this.terminate();
      this._curProg = new GuideProg(this, next);
    }
    if (this._curProg.finished || this.isThereAlready(this._curProg)) this._curProg = undefined;
    else this._curProg.checkExe();
  }

  /** Whether the present step, or the next one, points at the bar with the ways to everywhere else, or speaks of it. */
  private get leadsAway(): boolean {
    const row = this._curProg?.row;
    return (row && row.type !== GuideType.SPEAK ? row : this.nextDeed)?.uiName === WAYS;
  }

  /** Whether a step is about to show the way to where the player is: the button could lead him away again. */
  private isThereAlready({ waitingOper, row }: GuideProg): boolean {
    return !waitingOper && row.uiName === WAYS && this.isPast;
  }

  /** The present step comes again after the battle. */
  private takeBack(): void {
    if (!this._curProg) return;
    this._steps.push(this._curProg.row);
    this._curProg.dispose();
    this._curProg = undefined;
    GuideSpeakPanel.hide();
    LittleFairy.getMe().hide();
  }

  /** Whether a step would lead the player to what he doesn't need, or to a reward that he hasn't earned yet. */
  private isInVain({ type, compName }: GuideRow): boolean {
    if (needless[compName]?.()) return true;
    const after = compName === HOME ? this._steps.at(-1)?.type : type;
    return after === GuideType.CLAIM_QUEST && SysRef.mainTaskManager?.isFinished === false;
  }

  /** Ends it, and with it all that its step shows and waits for. */
  terminate(): void {
    if (this._finished) return;
    this._finished = true;
    this._curProg?.dispose();
    this._curProg = undefined;
    GuideSpeakPanel.hide();
    const fairy = LittleFairy.getMe();
    timer.callLater(fairy, fairy.stopHilightTarget);
  }
}
