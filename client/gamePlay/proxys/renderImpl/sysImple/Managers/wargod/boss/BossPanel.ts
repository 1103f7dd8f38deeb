/*
 * Keeps the state of the challenge that the server sent last, and draws from it the level, skills,
 * rewards, remaining fights and time. The phase in that state picks an entry of one table, which
 * gives the words, the allowance and the request of the challenge button. A new state redraws the
 * screen if there is one, and renews the tips in either case. A click on the challenge button is
 * checked here before a request goes out, while an answer about records opens the list of replays.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { pbCYQueryOperate } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { boss1UI } from "#ui/boss1UI";
import { CardFormatType } from "../../card/format/CardFormatType";
import { FeatureTool } from "../../feature/FeatureTool";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { countDown, stopCountDown } from "../../Others/countDown";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { single } from "../../Others/single";
import { BossChlgRcdPanel } from "./BossChlgRcdPanel";
import { BossCmd } from "./BossCmd";
import type { BossReward } from "./BossRwdCell";
import { BossTpl } from "./BossTpl";

const { emOpType_ReadRec, emOpType_SL, emOpType_FIFHT, emOpType_CFight } = pbCYQueryOperate;

const RULES = 1132;
const MODEL = 999_950;
const ITEM_WIDTH = 108;
/** Where the count stands while there is no time above it. */
const IN_PLACE_OF_TIME = -32;
/** What is open follows the level a little later. */
const PATIENCE = 1000;

/** How the fights of a phase are counted and asked for. */
interface Phase {
  button: string;
  counted: string;
  /**
   * Left out for a phase without a time limit; both the drawing and the check before a fight then
   * pass over the time.
   */
  time?: string;
  /** What is told when none are left. */
  none: string;
  optype: number;
  /**
   * The constant that holds how many fights are allowed, from which the number under "used" is
   * taken.
   */
  constant: number;
  used: "slfighttime" | "fighttimeused" | "cfighttimeused";
}

/** Chiyou, whom everybody can fight each day, and whom the champions of a season challenge in earnest. */
export class BossPanel extends ManagerBase<boss1UI> {
  protected override readonly rules = RULES;
  static readonly FREE = 0;
  static readonly CHA = 1;
  static readonly ALL = 2;
  static readonly NONE = 3;

  /**
   * NONE has no entry here. Looking it up gives undefined, which the methods below take as
   * "nothing can be fought now".
   */
  private static readonly _phases: { readonly [phase: number]: Phase | undefined } = {
    [BossPanel.FREE]: {
      button: "试炼挑战",
      counted: "试炼次数：",
      none: "没有试炼次数",
      optype: emOpType_SL,
      constant: constants.CHIYOU_TRIALS,
      used: "slfighttime",
    },
    [BossPanel.CHA]: {
      button: "挑战",
      counted: "挑战次数：",
      time: "限时挑战：",
      none: "没有挑战次数",
      optype: emOpType_FIFHT,
      constant: constants.CHIYOU_CHALLENGES,
      used: "fighttimeused",
    },
    [BossPanel.ALL]: {
      button: "追击",
      counted: "追击次数：",
      time: "限时追击：",
      none: "没有追击次数",
      optype: emOpType_CFight,
      constant: constants.CHIYOU_PURSUITS,
      used: "cfighttimeused",
    },
  };

  protected override readonly keepsOthers = true;

  private _data?: netData.pbSyncCYFightInfo;
  /** The level whose skills are shown. */
  private _preLev = -1;
  /**
   * A copy of the phase taken at each drawing. Battles read this copy through showHp, so they
   * follow what the panel showed last and not a state that has arrived without being drawn.
   */
  private _isChase = false;

  static readonly getMe = single(() => create(BossPanel));

  constructor() {
    super(boss1UI, "boss1", "boss.json");
  }

  protected override readonly hears = hearing({
    // The state is stored even while there is no screen, because the tips depend on it; opening
    // the panel draws it later.
    [BossCmd.MSG_BOSS]: data => {
      this._data = data;
      if (this._ui) this.renderPanel();
      this.checkTip();
    },
    [BossCmd.RET_CHA]: result => {
      // An answer that carries another player's id is dropped before anything is told.
      if (result.onlyid !== world.data.OnlyId) return;
      SendMsgTools.msgByOper(BossCmd.RET_CHA, result.thecode);
      // Fights are asked for with the same message as records, so only an answer of the reading
      // kind may open the list.
      if (result.thecode || result.optype !== emOpType_ReadRec) return;
      // he may have gone elsewhere, or look at something else by now
      if (this.isOpen && UIStage.getInstance().isInFront(this._ui)) BossChlgRcdPanel.getMe().showRcd(result);
    },
    [BASE_LOADED]: () => this.checkTip(),
    [UINotice.PLAYER_LEVEL_CHANGE]: () => timer.once(PATIENCE, this, this.checkTip),
  });

  override initManager(): void {
    this.registerTplParser("mydb_chiyoutiaozhan_tbl", BossTpl);
  }

  // ---- how it stands

  /** Before the server has told anything there is no phase at all. */
  private get _phase(): number | undefined {
    return this._data?.cyfightstate;
  }
  get isPractice(): boolean {
    return this._phase === BossPanel.FREE;
  }
  get isCha(): boolean {
    return this._phase === BossPanel.CHA;
  }
  get isChase(): boolean {
    return this._phase === BossPanel.ALL;
  }
  get isNone(): boolean {
    return this._phase === BossPanel.NONE;
  }
  /** The player is the supreme champion. */
  get canCha(): boolean {
    return this._data !== undefined && this._data.godonlyid === world.data.OnlyId;
  }
  /** Battles show the damage that is done to him. */
  get showHp(): boolean {
    return this._isChase;
  }

  /**
   * A level that is missing or 0 counts as 1, so that there is a row to look for before the server
   * has told anything.
   */
  private get _level(): number {
    return this._data?.cylev || 1;
  }
  /**
   * Both times are in seconds of the server's clock. The end itself no longer counts: with an end
   * of 500 the time runs at 499 and is over at 500. Without a state it is over too.
   */
  private get _isInTime(): boolean {
    return (this._data?.limitendtime ?? 0) > world.data.srvSysSec;
  }

  /**
   * What is allowed less what was used, and never below zero: 3 allowed and 1 used leave 2, while
   * 3 allowed and 4 used leave 0. Missing numbers of the player count as none used.
   */
  private leftIn({ constant, used }: Phase): number {
    return Math.max(0, QueryTools.getConstant(constant) - (this._data?.selfinfo?.[used] ?? 0));
  }

  /**
   * Trials give no tip, however many are left. A pursuit calls everybody, a challenge only the
   * champion, and both only while fights remain and the function is open. The tip of the entrance
   * is also sent by the manager of the offerings, each naming itself as the sender.
   */
  private checkTip(): void {
    const phase = BossPanel._phases[this._phase ?? BossPanel.NONE];
    const isCalled = this.isChase || (this.isCha && this.canCha);
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.WARGOD);
    const waits = isOpen && isCalled && phase !== undefined && this.leftIn(phase) > 0;
    for (const dot of [RDType.WAR_BOSS, RDType.WG_ENTRAN]) RDBinder.sendTip(this, dot, waits);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    // The panel does not open when the battlefield answers that it has opened because of a running
    // fight.
    return !SysRef.bossField.openByCombating();
  }

  override initPanel(): void {
    const { boxModel, imgTip } = this._ui;
    const figure = FeatureTool.getUIModel(MODEL, false);
    if (figure) boxModel.addChild(figure);
    RDBinder.bindRD(imgTip, RDType.WAR_BOSS);
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    const { _ui: ui, _level: level } = this;
    ui.labLev.text = level;
    this.renderSkills(level);
    // Has to come before the rewards, which choose between the two kinds by this copy.
    this._isChase = this.isChase;
    this.renderRewards(level);
    this.renderPhase();
  }

  private renderSkills(level: number): void {
    // The skills depend on nothing but the level, so the list is built again only when that
    // changes. The start value of -1 matches no level and lets the first drawing through.
    if (level === this._preLev) return;
    this._preLev = level;
    // Each pair in the text is a skill and its level. The template is read into the skill object
    // itself, which is why the call's result is not used.
    this._ui.listSkill.array = readPairs(rowOf(level)?.skill ?? "").map(({ type, value }) => {
      const skill = { dwBaseId: type, dwLevel: value, act: true };
      QueryTools.readSkillTemplate(skill);
      return skill;
    });
  }

  private renderRewards(level: number): void {
    const { listRwd } = this._ui;
    const row = rowOf(level);
    // A missing column gives an empty text. The mark is copied onto each item, and the cell of the
    // reward chooses its tag by it; the items of a pursuit get no mark.
    const items = (things = "", mark: Partial<BossReward> = {}): BossReward[] =>
      ItemTool.splitAsItems(things).map(item => Object.assign(item, mark));
    const rewards = this._isChase
      ? items(row?.chaseRwd)
      : [...items(row?.rwd, { isRwd: true }), ...items(row?.killRwd, { isKillRwd: true })];
    // Width of the items plus the gaps between them: two items with a gap of 6 take 108 * 2 + 6 =
    // 222, and no items take 0.
    listRwd.width = ITEM_WIDTH * rewards.length + listRwd.spaceX * Math.max(0, rewards.length - 1);
    listRwd.array = rewards;
  }

  /** What can be done now, how often, and for how long. */
  private renderPhase(): void {
    // the words before both numbers are their children
    const { btnChlg, labTime, labTimeType, labCount, labCountType } = this._ui;
    const phase = BossPanel._phases[this._phase ?? BossPanel.NONE];
    // A pursuit counts as running without a look at the clock, so its time stays in sight and
    // reads zero when it is over.
    const isRunning = this.isPractice || this.isChase || (this.isCha && this._isInTime);
    btnChlg.label = phase?.button ?? "挑战";
    // Trials and pursuits can be clicked by everybody. In any other state the button works only
    // for the champion during the time of the challenge.
    btnChlg.disabled = this.isPractice || this.isChase ? false : !(isRunning && this.canCha);
    labCount.visible = isRunning;
    labTime.visible = isRunning && !this.isPractice;
    // Stopped before the early returns below. Otherwise a count from an earlier phase would go on
    // writing into the label.
    stopCountDown(labTime);
    if (!phase) return;
    labCountType.text = phase.counted;
    labCount.text = this.leftIn(phase);
    // A trial hides the time, and its count moves up into the gap.
    labCount.y = this.isPractice ? IN_PLACE_OF_TIME : 0;
    if (!phase.time) return;
    labTimeType.text = phase.time;
    // There is an end to count to, since being in time requires a state. When the count runs out
    // the panel draws itself again, and then finds the time over and writes zeros.
    if (this._isInTime) countDown(labTime, this._data!.limitendtime, "[hour]:[mm]:[ss]", () => this.renderPanel());
    else labTime.text = "0:00:00";
  }

  // ---- fights

  private checkCha(): void {
    // The order of the checks decides which message the player gets: first the formation, then the
    // phase, the time and the fights left. The first one that fails ends the attempt, so a single
    // message appears.
    const phase = BossPanel._phases[this._phase ?? BossPanel.NONE];
    const tell = SendMsgTools.message;
    // Slots of a formation may be empty; one card in any of them is enough.
    if (!SysRef.cardFormatManager.getCardsOfType(CardFormatType.KINGS_ROAD).some(Boolean))
      return tell("尚未设置武神坛阵容");
    if (this.isNone) return tell("活动尚未开启");
    if (!phase || !this._data) return;
    // Trials have no words for a time and therefore pass this check at any hour.
    if (phase.time && !this._isInTime) return tell("不在限时时间内");
    if (!this.leftIn(phase)) return tell(phase.none);
    // During the challenge nothing is sent for a player who is not the champion; the other phases
    // ask for everybody.
    if (!this.isCha || this.canCha) this.ask(phase.optype);
  }

  /**
   * Fights and records share this message and differ only in the kind of operation.
   */
  private ask(optype: number): void {
    this.sendRpcNotice(BossCmd.REQ_CHA, { optype });
  }

  /**
   * The keys are the names of the buttons on the screen, and a click on anything else finds no
   * entry. Renaming a button in the layout needs the same change here.
   */
  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnChlg: () => this.checkCha(),
    btnReport: () => this.ask(emOpType_ReadRec),
    btnFormat: () => SysRef.cardFormatManager.openID(CardFormatType.KINGS_ROAD),
  };

  override mouse_click({ target }: ClickEvent): void {
    this._buttons[target.name]?.();
  }
}

/** The first row of a level. */
const rowOf = (lev: number) => TplTable.getTbl("mydb_chiyoutiaozhan_tbl").getTplUnits({ lev })[0];
