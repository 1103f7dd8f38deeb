import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhandou3UI } from "#ui/zhandou3UI";
import { skipRefusal } from "../arena/skipRefusal";
import { CardFormatType } from "../card/format/CardFormatType";
import { BuffRwdPanel } from "../EndlessPractice/BuffRwdPanel";
import { showLock } from "../funcOpen/locks";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { MapActType } from "../Others/MapActType";
import { MapSwitchTool } from "../Others/MapSwitchTool";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { AutoHuntingTpl, type StageRow } from "./adventure/AutoHuntingTpl";
import { BossChallenge } from "./adventure/BossChallenge";
import { HuntIncome } from "./adventure/HuntIncome";
import { PrizeTpl } from "./adventure/PrizeTpl";
import { battleKind } from "./battleKinds";
import { CombatBuffPanel } from "./CombatBuffPanel";
import { CombatCmd } from "./CombatCmd";
import { CombatType } from "./CombatType";
import { InsMonTpl } from "./InsMonTpl";
import { BattleSpeed } from "./info/BattleSpeed";
import type { MatchRounds } from "./RoundBox";

/** Parts of the screen, and the rows that say in which battles they are seen. */
const partRows = {
  boxFightInfo: 1,
  boxChlgInfoB: 2,
  boxHuntTreasure: 3,
  imgTargetHP: 4,
  boxEndless: 6,
  imgPlayed: 10,
} as const;

/** A row of the global constants. */
const FAKE_LOADING_LEVEL = 329;

/** Where the speed's button stands, with the skip button beside it and alone. */
const speedX = { beside: 574, alone: 676 };

/** The controls over every battle and over the idle hunt: speed, pause, skip, what the boss has left, and the way home. */
export class CombatInfoManager extends ManagerBase<zhandou3UI> {
  readonly speed = new BattleSpeed();
  readonly challenge = new BossChallenge();
  readonly income = new HuntIncome(() => this.stageTpl);
  /** The player has given the running battle up; its field tells the server. */
  disContinue = false;
  private _autoHunting = false;
  private _hideWLoading = false;
  private _played?: MatchRounds;
  private _target = { current: 0, total: 0, percent: 0 };
  private _lastAct = 0;

  constructor() {
    super(zhandou3UI, "zhandou3", "zhandou.json");
  }

  protected override readonly hears = hearing({
    [CombatCmd.RET_CHLG_OPER]: body => this.operated(body),
    [CombatCmd.UPDATE_HUNT_INFO]: body => {
      this.challenge.update(body);
      this.income.update(body);
    },
    [CombatCmd.RET_RWD_PREVIEW]: body => this.income.handleRwdPrevRet(body),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.challenge.render(),
    [UINotice.MASTER_ABILITY_CHANGE]: () => this.challenge.render(),
    [UINotice.MAP_CHANGE]: () => {
      if (this._ui) this.activityChanged();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_eleprize_tbl", PrizeTpl);
    this.registerTplParser("mydb_maoxianfuben_tbl", AutoHuntingTpl);
    this.registerTplParser("mydb_insgenmon_tbl", InsMonTpl);
  }

  private operated(result: netData.pbAdventureOptRet): void {
    const { thecode, opttype } = result;
    SendMsgTools.msgByOper(CombatCmd.RET_CHLG_OPER, thecode);
    if (!thecode && (opttype === CombatType.NORMAL || opttype === CombatType.QUICK)) this.income.showGains(result);
  }

  get view(): zhandou3UI | undefined {
    return this._ui;
  }

  /** The highest level of players whose battles take their time to load. */
  get fakeLoadingLev(): number {
    return QueryTools.getConstant(FAKE_LOADING_LEVEL);
  }

  // ---- the screen

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { fixUI: true });
    this.speed.bind(ui);
    this.challenge.bind(ui);
    this.income.bind(ui);
    RDBinder.bindRD(ui.imgTipRelic, RDType.RELIC);
    RDBinder.bindRD(ui.imgTipQuickHunt, RDType.QUICK_HUNT);
    for (const [part, row] of Object.entries(partRows) as [keyof typeof partRows, number][])
      MapSwitchTool.bindHideInAct(ui[part], row);
    BuffRwdPanel.getMe().setUIStage(ui.boxEndless);
    this.showTarget();
    this.renderTotalDmg();
    this.showLoading();
    this.showPlayed();
  }

  override afterOpen(): void {
    this.adjustPanel4Act();
    showLock(this._ui.btnRelic, FunID.RELIC);
    SysRef.quickHuntManager.showLock();
    this.restoreSpeed();
  }

  override afterClose(): void {
    this.restoreSpeed();
  }

  /** The player's speed is for battles; whatever was paused runs again. */
  private restoreSpeed(): void {
    const inBattle = this.isOpen && !MapSwitchTool.isInAct(MapActType.AUTO_HUNT);
    this.speed.run(inBattle ? this.speed.chosen : 0);
  }

  private activityChanged(): void {
    const { mapActID } = MapSwitchTool;
    this._target.total = 0;
    this.adjustPanel4Act();
    this.renderTotalDmg();
    if (mapActID && mapActID !== this._lastAct) {
      this._lastAct = mapActID;
      this._ui.labTargetHP.text = "";
    }
    this.restoreSpeed();
  }

  private adjustPanel4Act(): void {
    const { btnSkip, btnSpeed, btnBack } = this._ui;
    const { mapActID } = MapSwitchTool;
    const { isArena, canGiveUp } = battleKind(mapActID);
    const row = QueryTools.findTpl(mapActID, "mydb_tiaoguozhandou_tbl");
    // newcomers watch their adventure
    const isEarly =
      mapActID === MapActType.CHAPTER &&
      row !== undefined &&
      MyLogicData.getLevel() < row.cretLev &&
      MyLogicData.VipLev < row.vipLev;
    btnSkip.visible = isArena || (Boolean(row?.priv) && !isEarly);
    btnSpeed.x = btnSkip.visible ? speedX.beside : speedX.alone;
    btnBack.visible = canGiveUp;
  }

  // ---- what battles tell

  /** The idle hunt runs. */
  get autoHunting(): boolean {
    return this._autoHunting;
  }
  set autoHunting(value: boolean) {
    if (value === this._autoHunting) return;
    this._autoHunting = value;
    if (!this._ui) return;
    this._ui.boxHuntTreasure.visible = value;
    if (!value) this.renderTotalDmg();
  }

  /** A battle is being loaded; it begins at the player's speed, however the one before was left. */
  get hideWLoading(): boolean {
    return this._hideWLoading;
  }
  set hideWLoading(value: boolean) {
    if (value === this._hideWLoading) return;
    this._hideWLoading = value;
    if (!this._ui) return;
    this.showLoading();
    this.restoreSpeed();
  }

  private showLoading(): void {
    this._ui.boxHideWLoading.visible = !this._hideWLoading;
  }

  /** The results of a match with several fights; nothing hides them. */
  set played(results: MatchRounds | undefined) {
    this._played = results;
    if (this._ui) this.showPlayed();
  }

  private showPlayed(): void {
    const { boxRound } = this._ui;
    boxRound.visible = this._played !== undefined;
    if (this._played) boxRound.dataSource = this._played;
  }

  updateTargetHP(current: number, total: number): void {
    Object.assign(this._target, { current, total });
    if (this._ui) this.showTarget();
    this.renderTotalDmg();
  }

  updateClanBossHP(percent: number): void {
    this._target.percent = percent;
    if (this._ui && battleKind(MapSwitchTool.mapActID).sharesBoss) this.showTarget();
  }

  private showTarget(): void {
    const { labTargetHP, progTargetHP } = this._ui;
    const { current, total, percent } = this._target;
    const { sharesBoss } = battleKind(MapSwitchTool.mapActID);
    labTargetHP.text = sharesBoss ? `${percent}%` : `${current}/${total}`;
    progTargetHP.value = sharesBoss ? percent / 100 : current / total;
  }

  /** Shows what the battle has done to the boss. How much life he has is known once he stands there. */
  renderTotalDmg(): void {
    const field = SysRef.combatChlgManager.curField;
    const most = this._target.total || Number.POSITIVE_INFINITY;
    if (!this._ui || !field) return;
    const damage = Math.min(most, field.feedback.totalDmg);
    this._ui.labDmg.text = damage;
    if (field.view) field.view.labBossDmg.text = damage;
  }

  // ---- what the player does

  override mouse_click(event: ClickEvent): void {
    const { target } = event;
    if (this._ui.boxHuntTreasure.contains(target)) {
      event.stopPropagation();
      this.income.checkEnergy2Battle(CombatType.NORMAL);
    } else this._ways[target.name]?.();
  }

  /** Whoever leaves an old fight comes back to where he has asked for it. */
  protected override pressedClose(): void {
    if (SysRef.combatChlgManager.curField?.isRecorded) this.endFight();
    else SysRef.funEntranceManager.changeUI2HomeMode(true);
  }

  private readonly _ways: { readonly [button: string]: (() => void) | undefined } = {
    btnSpeed: () => this.speed.toggle(),
    btnPause: () => this.speed.togglePause(),
    btnSkip: () => this.skip(),
    btnBack: () => this.giveUp(),
    btnBuff: () => CombatBuffPanel.getMe().openMe(),
    btnFormat: () => SysRef.cardFormatManager.openID(CardFormatType.HUNT),
    btnRelic: () => enter(SysRef.relicManager, relics => relics.openMe()),
    btnQuickHunt: () => enter(SysRef.quickHuntManager, hunt => hunt.openMe()),
    btnChlg: () => {
      SysRef.stageField.open2Combat = true;
      this.reqChlgBoss();
    },
    boxChlg: () => this.challenge.explain(),
  };

  private skip(): void {
    const { arenaManager, combatChlgManager } = SysRef;
    const { curField } = combatChlgManager;
    const isOwn = battleKind(MapSwitchTool.mapActID).isArena && !curField?.isReplay && !curField?.isVideo;
    const refusal = isOwn && skipRefusal(arenaManager.FightTime);
    if (refusal) SendMsgTools.message(refusal);
    else this.endFight();
  }

  private giveUp(): void {
    MessageBox.showMsg("退出后本场战斗将判定失败，且结束本次挑战并结算奖励，是否继续", () => {
      // it may have ended while he thought about it, and the next one isn't meant
      this.disContinue = SysRef.combatChlgManager.curField?.chlgInfo !== undefined;
      this.endFight();
    });
  }

  private endFight(): void {
    // the result moves on the same clock
    this.restoreSpeed();
    SysRef.combatChlgManager.curField?.checkFinishChlg();
  }

  // ---- the player's stage

  get stageTpl(): StageRow | undefined {
    return this.challenge.row;
  }

  /** The gold that the hunt brings each time it is reckoned up. */
  get GOLDNUM(): number {
    return this.stageTpl?.goldEff ?? 0;
  }

  /** Challenges the boss of the player's stage. */
  reqChlgBoss(): void {
    this.challenge.reqChlgBoss();
  }
}

provideManager("combatInfoManager", CombatInfoManager);
