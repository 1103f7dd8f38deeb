/*
 * Works out what the idle hunt earns from the player's stage and VIP row, shows how full the
 * treasure box is, and asks the server to hand the gains over. The start time comes in through
 * update; from then on a clock redraws the bound controls with the time passed, cut off at a cap.
 * Claiming goes through an energy question and sometimes an advertisement before askAdventure is
 * called. When the gains arrive, showGains uses the seconds which the claim left in _doubled.
 * Server times are in seconds, while passed and maxHuntT are in milliseconds.
 */
import { world } from "#client/game/acg/logic/world";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { readInts } from "#client/game/resource/format/lists";
import { formatDuration, inMs } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { PfApi } from "#client/pf/PfApi";
import { SysRef } from "#sys/SysRef";
import type { zhandou3UI } from "#ui/zhandou3UI";
import { ItemTool } from "../../item/ItemTool";
import { MessageBox } from "../../messageBox/MessageBox";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { AdTipPanel } from "../../task/AdTipPanel";
import { CombatType } from "../CombatType";
import type { StageRow } from "./AutoHuntingTpl";
import { askAdventure } from "./askAdventure";
import { HuntRstPanel } from "./HuntRstPanel";

type Controls = Pick<zhandou3UI, "labHuntTime" | "progHuntT" | "imgTipRwd" | "imgHuntTreasure" | "imgEffRwd">;

const BOX_STAGES = 174;
const PREVIEW_ENERGY = 266;

const minute = 60;
const whole = 10_000;
const quickHunt = 2 * inMs.hour;

/** The treasure box and the light below it, by how full it is. */
const boxEffects = [
  ["50035", "50036"],
  ["50037", "50038"],
  ["50039", "50040"],
];

/** What the hunt gathers by itself: how much a minute, since when, and the treasure box in which it waits. */
export class HuntIncome {
  private _controls?: Controls;
  /**
   * Server time in seconds at which the present gathering began; passed is measured from it.
   */
  private _since = 0;
  /** For how many seconds was hunted when the player asked for his gains twice; 0 when he didn't. */
  private _doubled = 0;
  /** Whether the player was told that no more fits in. */
  private _wasFull = false;
  /**
   * The stage drawn last. -1 equals no real stage, so the first tick draws the box.
   */
  private _boxStage = -1;
  private _effects: (SkeletonEffect | undefined)[] = [];
  private readonly _clock = new TimerServer(TimerCountMode.COUNT_FORWARD, true, "");

  /** @param _stage gives the player's stage */
  constructor(private readonly _stage: () => StageRow | undefined) {
    // Reads passed anew from the server time instead of taking the clock's own count, so a
    // corrected server time shows at the next tick.
    this._clock.timerListener = () => this.tikHuntTime(this.passed);
  }

  // ---- how much

  /** Seconds from one settling to the next. */
  private get period(): number {
    return QueryTools.getConstant(constants.HUNT_PERIOD) || minute;
  }

  /** The longest time for which rewards gather, in milliseconds. */
  get maxHuntT(): number {
    return 1000 * (QueryTools.getConstant(constants.HUNT_CAP) + (world.data.vipTpl?.bonusHuntT ?? 0));
  }

  /**
   * Turns an amount per settling period into one per minute, adds a bonus given in ten-thousandths
   * and rounds down. With a period of 300 seconds, an amount of 50 and a bonus of 2000 this is 60
   * / 300 * 50 * 1.2 = 12. Without a stage row the amount is 0, and so is the rate.
   */
  private perMinute(amount = 0, bonus = 0): number {
    return Math.floor((minute / this.period) * amount * (1 + bonus / whole));
  }

  get ExpEff(): number {
    return this.perMinute(this._stage()?.expEff, world.data.vipTpl?.huntExpRate);
  }
  get GoldEff(): number {
    return this.perMinute(this._stage()?.goldEff, world.data.vipTpl?.huntGoldRate);
  }
  get CardExpEff(): number {
    return this.perMinute(this._stage()?.cardExpEff);
  }
  get EnergyEff(): number {
    return this.perMinute(this._stage()?.energyEff);
  }
  get PrestEff(): number {
    return this.perMinute(this._stage()?.prestEff);
  }

  // ---- the box

  bind(controls: Controls): void {
    this._controls = controls;
    // Until a tick comes in, the label shows the cap itself and the bar is full.
    controls.labHuntTime.text = formatDuration(this.maxHuntT / inMs.second, "[hour]:[mm]");
    controls.progHuntT.value = 1;
    RDBinder.sendTip(this, RDType.AFK_RWD, false);
    this._clock.checkTikTok(true);
  }

  /**
   * Takes the start from the server and counts on from there. The badge is raised at most once in
   * the life of this object: when the box is first found full, and then only if no controls are
   * bound yet.
   */
  update({ starttick }: netData.pbAdventureInfo): void {
    this._since = starttick;
    this._clock.startCount(this.passed);
    if (this._wasFull || this.passed < this.maxHuntT) return;
    this._wasFull = true;
    RDBinder.sendTip(this, RDType.AFK_RWD, !this._controls);
  }

  private get passed(): number {
    return 1000 * (world.data.srvSysSec - this._since);
  }

  /**
   * Draws the box for a time in milliseconds. Beyond the cap, label and bar stand still. The
   * reward mark appears after one whole period, because a shorter time gives nothing to take.
   */
  private tikHuntTime(ms: number): void {
    if (!this._controls) return;
    const { labHuntTime, progHuntT, imgTipRwd } = this._controls;
    const { maxHuntT } = this;
    const time = Math.min(ms, maxHuntT);
    const seconds = Math.floor(time / 1000);
    labHuntTime.text = formatDuration(seconds, "[hour]:[mm]:[ss]");
    progHuntT.value = time / maxHuntT;
    imgTipRwd.visible = seconds >= this.period;
    this.treasureIndex = this.boxStageAt(seconds);
  }

  /**
   * Counts the thresholds reached, which gives an index into boxEffects. They are the leading
   * numbers of the entries split at |, sorted upwards; just the first two are used, so the result
   * stays within 0 and 2. With 3600 and 7200, 4000 seconds give 1 and 9000 give 2.
   */
  private boxStageAt(seconds: number): number {
    const stages = QueryTools.findTpl(BOX_STAGES, "mydb_quanju_tbl")?.desc.split("|") ?? [];
    const from = stages.map(stage => readInts(stage)[0]).sort((one, other) => one - other);
    return from.slice(0, boxEffects.length - 1).filter(time => seconds >= time).length;
  }

  private set treasureIndex(stage: number) {
    // Ticks set the same stage again and again; without this check the effects would start afresh
    // at every tick.
    if (stage === this._boxStage || !this._controls) return;
    this._boxStage = stage;
    for (const effect of this._effects) effect?.dispose();
    const { imgHuntTreasure, imgEffRwd } = this._controls;
    this._effects = [imgHuntTreasure, imgEffRwd].map((place, index) =>
      ResGetTools.playSkEffect(place, boxEffects[stage][index], "texiao", true),
    );
  }

  // ---- taking it

  /** Takes what has gathered, or hunts quickly. When energy would be lost the player is asked first. */
  checkEnergy2Battle(kind: number): void {
    const isQuick = kind === CombatType.QUICK;
    const time = isQuick ? quickHunt : Math.min(this.passed, this.maxHuntT);
    const energy = this.EnergyEff * Math.ceil(time / 1000 / this.period);
    const claim = () => this.claim(kind);
    // Reaching the maximum exactly loses nothing, so the claim goes on without a question.
    if ((world.data.wealth.OrderEnergy ?? 0) + energy <= SysRef.othersManager.MaxEnergy) return claim();
    const question = `寻宝精力超出上限后不再增加<br/>${isQuick ? "是否确定快速作战?" : "是否确定继续领取?"}`;
    const { orderManager: orders } = SysRef;
    if (!orders?.isOffering) return void MessageBox.showMsg(question, claim);
    MessageBox.showMsg(question, claim, () => orders.openMe(), "提示", "确 定", false, "去跑商");
  }

  private claim(opttype: number): void {
    // Cleared first, or the doubling of an earlier claim would count as bonus in the next
    // showGains.
    this._doubled = 0;
    // A missing autoHuntingManager gives 0 of 0, which counts as used up and skips the
    // advertisement.
    const { usedCnt = 0, totalCnt = 0 } = SysRef.autoHuntingManager ?? {};
    if (opttype !== CombatType.NORMAL || !PfApi.getMe().supportAd || usedCnt >= totalCnt)
      return askAdventure({ opttype, param: 0 });
    const text = `视频双倍 (最高2小时额外收益) ${usedCnt}/${totalCnt}`;
    AdTipPanel.getMe().tipAd({ name: "冒险双倍" }, RTTool.cStr(text, "#87655e", 28), useggtime => {
      // Has to be read before the request goes out: once an update moves the start time, these
      // seconds can't be worked out any more.
      if (useggtime) this._doubled = this.gathered;
      askAdventure({ useggtime, opttype, param: 0 });
    });
  }

  /** The seconds for which there is something to take. */
  private get gathered(): number {
    // Just whole periods count: 3725 seconds with a period of 60 give 62 * 60 = 3720.
    return Math.floor(Math.min(this.passed, this.maxHuntT) / inMs.second / this.period) * this.period;
  }

  /** Shows what the player has got for his hunt. */
  showGains({ items, addheroexp, totaltime, expdetail }: netData.pbAdventureOptRet): void {
    const { oldlevel = 0, oldexp = 0, addexp = 0 } = expdetail ?? {};
    // Card experience comes as a plain number, so it is wrapped as an item to stand in the list
    // with the others.
    const lessons = { itemid: CoinType.getCoinItem(CoinType.CARD_EXP), itemcount: addheroexp };
    const gains = ItemTool.querySrvItems([...items, lessons]);
    // Seconds beyond the remembered ones were given on top: 7200 in total after 3600 remembered
    // make 3600. Without a doubling this is 0.
    const bonus = this._doubled && totaltime - this._doubled;
    HuntRstPanel.getMe().showRst(totaltime, oldlevel, oldexp, addexp, gains, Math.max(0, bonus));
  }

  /** The server lists what it would give; the player decides whether he takes it although energy is lost. */
  handleRwdPrevRet({ ntype, prizes }: netData.stReturnAdventurePrizeMaybe): void {
    const item = CoinType.getCoinItem(CoinType.ENERGY);
    const energy = prizes.reduce((sum, { itemid, itemcount }) => sum + (itemid === item ? itemcount : 0), 0);
    if ((world.data.wealth.OrderEnergy ?? 0) + energy < QueryTools.getConstant(PREVIEW_ENERGY)) return;
    const question = ntype === CombatType.NORMAL ? "是否确定继续领取?" : "是否确定快速作战？";
    // Sends the request directly and not through checkEnergy2Battle, so the player isn't asked
    // about his energy a second time.
    MessageBox.showMsg(`寻宝精力超出上限后不在增加，${question}`, () => askAdventure({ opttype: ntype, param: 0 }));
  }
}
