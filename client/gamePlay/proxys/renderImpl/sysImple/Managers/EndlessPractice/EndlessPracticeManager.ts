/*
 * Shows the endless trial's main screen and leads a run from the challenge into its battles,
 * mostly in answer to server messages. A challenge brings the line-up and the list of heroes,
 * saving the line-up asks for blessings, and a chosen blessing asks for the battle. Since these
 * messages also come unasked, a few private fields remember what the player is waiting for and
 * decide whether a message opens something or is only kept. The numbers on the screen come from
 * EndlessState, which takes over each status message whole. A battle, a left run or an open choice
 * goes before the screen.
 */
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { emEndlessfightRet, stSyncHeroList } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { fubenshilianUI } from "#ui/fubenshilianUI";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import type { HeroList } from "../card/cardBase/hiredHeroes";
import { AdvFmtType } from "../card/format/AdvFmtType";
import { placeCells } from "../card/format/placeCells";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { makeCard } from "../Others/DisTool";
import { FunID } from "../Others/FunID";
import { MapActType } from "../Others/MapActType";
import { MapSwitchTool } from "../Others/MapSwitchTool";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { StringTpl } from "../Others/tpl/StringTpl";
import { RankCmd } from "../rank/RankCmd";
import { RankType } from "../rank/RankType";
import { BuffPanel } from "./BuffPanel";
import type { Fellow } from "./BuffPartnerBox";
import { BuffRwdPanel } from "./BuffRwdPanel";
import { EndlessCmd } from "./EndlessCmd";
import { EndlessState } from "./EndlessState";
import { RankPanel } from "./RankPanel";
import { RwdPanel } from "./RwdPanel";
import { SupportPanel } from "./SupportPanel";
import { SupportType } from "./SupportType";
import { EndlessRwdTpl } from "./tpl/EndlessRwdTpl";
import { EndlessTpl } from "./tpl/EndlessTpl";

const RULES = 26;
/**
 * The tip text that asks before another run on the same day.
 */
const AGAIN = 1037;
/**
 * Milliseconds between two checks of the reminder dots.
 */
const CHECK = 3000;

/** The endless trial: floor after floor, as far as the heroes' lives last. */
export class EndlessPracticeManager extends ManagerBase<fubenshilianUI> {
  protected override readonly rules = RULES;
  readonly state = new EndlessState();
  /** Who can go, with what is left of their lives; nothing before the server has told. */
  private _endlessHire?: Card[];
  /**
   * The line-up as the server last told it. It is kept even if no panel is open, because the
   * blessings read it through fightFormat.
   */
  private _team: readonly netData.pbFullDataFormationCard[] = [];
  /** A run that waits since the player left. */
  private _continueData?: netData.pbSyncEndlessFightOfflineInfo;
  /** The next battle opens its screen; later ones go on where the player is. */
  private _firstEnter = true;
  /**
   * The player has asked for a challenge and waits for his line-up. The first answer that opens
   * it, a refusal or leaving the screen ends the wait.
   */
  private _openPanel = false;
  /** The line-up was opened before the server has told who can go. */
  private _lacksHeroes = false;

  constructor() {
    super(fubenshilianUI, "fubenshilian", "fuben.json");
  }

  protected override readonly hears = hearing({
    [EndlessCmd.MSG_FIGHTTEAM]: info => this.update(info),
    "2.33": heroes => this.updateHeroes(heroes as HeroList & { funcType: number }),
    [EndlessCmd.MSG_FORMAT]: lineUp => this.checkLineUp(lineUp),
    [EndlessCmd.RET_BUFF_LIST]: buffs => this.offerBuffs(buffs),
    [EndlessCmd.RET_BUFF]: answer => this.fightBegins(answer),
    // A closed screen only keeps the run, and beforeOpen takes it up later. An open one goes on at
    // once.
    [EndlessCmd.MSG_FIGHT_CONTINUE]: run => {
      this._continueData = run;
      if (this.isOpen) this.goOnFromHere();
    },
    [RankCmd.RET_RANK_INFO]: ranking => this.readRanking(ranking),
    [BASE_LOADED]: () => timer.loop(CHECK, this, this.updateTips),
    // An offered choice belongs to a run of the day that has just ended, so both its reminder and
    // its panel go.
    [DAY_CHANGED]: () => {
      SysRef.funEntranceManager.tipEndless(false);
      BuffPanel.getMe().closeMe();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_wujinshilian_tbl", EndlessTpl);
    this.registerTplParser("mydb_wujinshilianjiangli_tbl", EndlessRwdTpl);
    // EC_USE_BUFF says that the blessing was accepted, and only then is the battle asked for.
    // Another code that isn't 0 is a refusal, after which a later line-up mustn't open by itself.
    SendMsgTools.addOperMsgHandler(EndlessCmd.RESULT, (_id, code) => {
      if (code === emEndlessfightRet.EC_USE_BUFF) this.enterFight();
      else if (code) this._openPanel = false;
    });
    SysRef.trainingManager.registerSysMan(FunID.ENDLESS_PRACTICE, this, RDType.ENDLESS_PRACTICE);
    // Only leaving the trial's map has a handler: the rewards that stand over the battle go with
    // it.
    MapSwitchTool.addInOutActHandler(MapActType.ENDLESS_PRACTICE, undefined, () => BuffRwdPanel.getMe().closeMe());
    // it hears what friends offer from the beginning
    SupportPanel.getMe();
  }

  /**
   * Redraws only what is open. The main screen draws itself from the same state when it opens.
   */
  private update(info: netData.stSyncEndlessfightData): void {
    this.state.update(info);
    if (this.isOpen) this.renderPanel();
    if (RwdPanel.getMe().isOpen) RwdPanel.getMe().refresh();
  }

  private updateTips(): void {
    const { state } = this;
    // Before the first status message the state gives 0 as today's top floor, which would light
    // the dot for a fight that may already be over.
    if (!state.isKnown || !SysRef.funcopenManager.sysAvailable(FunID.ENDLESS_PRACTICE)) return;
    const canFight = state.todayTopFloor === 0;
    // The panel's own list is asked as well, so the dot also goes out when the panel knows of a
    // hero on loan and the state doesn't yet.
    const canSupport = !state.hasDispatched && !SupportPanel.getMe().meSupport.length;
    const dots: [dot: number, on: boolean][] = [
      [RDType.ENDLESS_PRACTICE, canFight || state.hasReward],
      [RDType.TRAINING, canFight || state.hasReward],
      [RDType.ENDLESS_RWD, state.hasReward],
      [RDType.ENDLESS_FIGHT, canFight],
      [RDType.ENDLESS_SUPPORT, canSupport],
      [RDType.ENDLESS_SUPPORT_TAB, canSupport],
    ];
    for (const [dot, on] of dots) RDBinder.sendTip(this, dot, on);
  }

  // ---- a run: heroes, a blessing, and from floor to floor

  private updateHeroes(list: HeroList & { funcType: number }): void {
    // Other functions get their heroes by the same message.
    if (list.funcType !== stSyncHeroList.ET_EL) return;
    this._endlessHire = CardTool.getHireArr(list, false);
    SysRef.advFmtManager.setCandi(AdvFmtType.ENDLESS_PRACTICE, this._endlessHire);
    const { isOpen, isOpening } = SysRef.advFmtManager;
    // If the line-up came before this list, it stands there without candidates and is opened again
    // with them. If the player has closed it meanwhile, it stays closed.
    if (this._openPanel || (this._lacksHeroes && (isOpen || isOpening))) this.openLineUp();
  }

  private checkLineUp({ formationType, cardinfos }: netData.pbFullDataFormationInfo): void {
    if (formationType !== AdvFmtType.ENDLESS_PRACTICE) return;
    this._team = cardinfos;
    BuffPanel.getMe().showTeam();
    if (!this._openPanel) return;
    this.openLineUp();
    // Has to follow openLineUp, which clears this flag. The line gets here only if the line-up was
    // the first to come: a hero list that came first has already ended the wait.
    this._lacksHeroes = true;
  }

  /** The heroes who go from floor to floor, in two rows of three; empty places stay empty. */
  get fightFormat(): (Fellow | undefined)[] {
    const cells: (Fellow | undefined)[] = placeCells.map(() => undefined);
    // cardpos counts places in the line-up, and placeCells turns it into the cell on the screen.
    // The cards are made anew at each reading, so callers should keep the result.
    for (const { cardpos, cardinfo, curhp } of this._team)
      if (cardinfo) cells[placeCells[cardpos]] = { card: makeCard(cardinfo), hprate: curhp };
    return cells;
  }

  private openLineUp(): void {
    const { advFmtManager } = SysRef;
    this._openPanel = this._lacksHeroes = false;
    advFmtManager.open4Fmt(AdvFmtType.ENDLESS_PRACTICE, this._endlessHire, () => {
      // The heroes are chosen now, so a late hero list mustn't bring the line-up back.
      this._lacksHeroes = false;
      advFmtManager.closeMe();
      this.sendRpcNotice(EndlessCmd.RET_BUFF_LIST);
    });
  }

  /** Whoever has left the battle is reminded, and gets one by chance if he does nothing. */
  private offerBuffs(offer?: netData.stEndlessfightBuffList): void {
    if (!offer) return;
    // The panel opens before the first battle, or if the player is watching the fight. Anyone else
    // gets the reminder, which keeps the offer until he opens the trial.
    if (this._firstEnter || MapSwitchTool.isInAct(MapActType.ENDLESS_PRACTICE)) BuffPanel.getMe().showPanel(offer);
    else SysRef.funEntranceManager.tipEndless(true, offer);
  }

  /** The blessing is chosen. */
  private enterFight(): void {
    SysRef.funEntranceManager.tipEndless(false);
    // The flag has to be read before it is cleared: the first battle of a run opens its screen,
    // while those after a later choice don't pull the player back.
    SysRef.endlessPracField.open2Combat = this._firstEnter;
    this._firstEnter = false;
    this.sendRpcNotice(EndlessCmd.REQ_ENTER);
  }

  private fightBegins(fight: netData.stEndlessfightIngData): void {
    BuffPanel.getMe().closeMe();
    this.closeMe();
    BuffRwdPanel.getMe().info = fight;
    // A new floor has begun, so the numbers behind the closed screen are asked for again.
    this.askState();
  }

  private askState(): void {
    this.sendRpcNotice(EndlessCmd.MSG_FIGHTTEAM, {});
  }

  private readRanking(answer: netData.stQueryRank_Ret): void {
    // An answer for another ranking, or one that comes after the player has left the screen, opens
    // nothing.
    if (answer.retmsgValid && answer._type === RankType.ENDLESS && this.isOpen) RankPanel.getMe().showMe(answer);
  }

  // ---- opening

  openRwd(): void {
    RwdPanel.getMe().openMe();
  }

  /** The player's run goes on here, or has ended. */
  forgetLeftRun(): void {
    this._continueData = undefined;
  }

  /** A run that isn't over comes before the screen. */
  override beforeOpen(): boolean {
    // The order matters: a running battle is returned to first, then a left run goes on, then a
    // waiting choice is shown. In these cases false keeps the screen itself closed.
    const { endlessPracField, funEntranceManager, funcopenManager } = SysRef;
    if (endlessPracField.openByCombating()) return false;
    if (this._continueData) {
      this.goOn(this._continueData);
      return false;
    }
    const { buffInfo } = funEntranceManager;
    if (buffInfo) {
      BuffPanel.getMe().showPanel(buffInfo);
      funEntranceManager.tipEndless(false);
      return false;
    }
    return funcopenManager.panelCanOpen(FunID.ENDLESS_PRACTICE);
  }

  /** A broken line leads from the battle to this screen, where a new run would cost the player the one that waits. */
  private goOnFromHere(): void {
    if (this._continueData) this.goOn(this._continueData);
  }

  private goOn({ curchallengeindex, nextRandomBuffIndex }: netData.pbSyncEndlessFightOfflineInfo): void {
    // Forgotten before anything is sent, so that opening the screen again before the answer
    // doesn't ask for the same run twice.
    this.forgetLeftRun();
    SysRef.endlessPracField.open2Combat = true;
    const { REQ_ENTER, RET_BUFF_LIST } = EndlessCmd;
    // after a choice the next battle opens its screen; without one it does so now
    this._firstEnter = curchallengeindex === nextRandomBuffIndex;
    // With floor 4 and the next choice at 4, the blessings are asked for and the battle opens
    // after the choice. With floor 3 and the choice at 4, the battle is asked for directly, and
    // the later choice counts as one in the middle of a run.
    this.sendRpcNotice(this._firstEnter ? RET_BUFF_LIST : REQ_ENTER);
  }

  override initPanel(): void {
    const { imgTipFriend, imgTipFight, imgTipRwd } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.trainingManager);
    RDBinder.bindRD(imgTipFriend, RDType.ENDLESS_SUPPORT);
    RDBinder.bindRD(imgTipFight, RDType.ENDLESS_FIGHT);
    RDBinder.bindRD(imgTipRwd, RDType.ENDLESS_RWD);
  }

  override afterOpen(): void {
    // Has to come before goOnFromHere, which may set it to false for a run that goes on without a
    // choice.
    this._firstEnter = true;
    this.renderPanel();
    this.askState();
    this.goOnFromHere();
  }

  /** Whoever leaves before his line-up has come doesn't want it any more. */
  override afterClose(): void {
    this._openPanel = false;
  }

  // ---- the screen

  private renderPanel(): void {
    const { box0, box1, box2, listRank, imgBtn } = this._ui;
    const { topThree, todayTopFloor } = this.state;
    // topThree has three entries even if fewer players are ranked, so each box gets data and an
    // empty place can show as such.
    for (const [place, box] of [box0, box1, box2].entries()) box.dataSource = topThree[place];
    listRank.array = topThree;
    imgBtn.skin = getFullResUrl("uiAtlasClip", "fuben", todayTopFloor ? "tx_cxks.png" : "tx_jrzz.png");
    this.renderFloors();
    this.renderRewards();
  }

  private renderFloors(): void {
    const { labRank, labTodayTopFloor, labTopFloor, labTodayFloor, labStartFloor } = this._ui;
    const { rankIndex, todayTopFloor, topFloor, startFloor } = this.state;
    labRank.text = rankIndex || "暂未上榜";
    labTodayTopFloor.text = todayTopFloor;
    labTodayTopFloor.color = todayTopFloor ? "#209f32" : "#d81717";
    labTopFloor.text = topFloor;
    const hasGone = todayTopFloor && todayTopFloor !== startFloor;
    // Both ends count: from floor 6 to floor 8 gives 8 - 6 + 1 = 3 floors.
    labTodayFloor.text = hasGone ? `今日已通${todayTopFloor - startFloor + 1}关` : "";
    labStartFloor.text = startFloor === 1 ? "" : `（第${startFloor}关开始）`;
  }

  private renderRewards(): void {
    // The next milestone lies above the record: 11 gives 5 * (2 + 1) = 15, and so does 10. Past
    // the end of the table no row is found, and the first rewards have nothing to show.
    const { nextMilestone, todayTopFloor } = this.state;
    const first = QueryTools.findTpl(nextMilestone, "mydb_wujinshilian_tbl")?.firstRwd;
    // Before the first floor of the day, the rewards of floor 1 are shown in place of a floor 0.
    const daily = QueryTools.findTpl(todayTopFloor || 1, "mydb_wujinshilian_tbl")?.rwd;
    this._ui.listTodayRwd.array = [
      ...ItemTool.splitAsItems(first).map(item => ({ ...item, first: true, daily: false })),
      ...ItemTool.splitAsItems(daily).map(item => ({ ...item, first: false, daily: true })),
    ];
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCha, btnRank, labRankDetail, btnSupport, btnRwd } = this._ui;
    const showRanking = () => this.sendRpcNotice(RankCmd.REQ_RANK_INFO, { _type: RankType.ENDLESS });
    const ways = new Map<Container, () => unknown>([
      [btnCha, () => this.challenge()],
      [btnRank, showRanking],
      [labRankDetail, showRanking],
      [btnSupport, () => SupportPanel.getMe().openByIndex(SupportType.SUPPORT_ME)],
      [btnRwd, () => this.openRwd()],
    ]);
    // A click on something other than these five finds no entry and does nothing.
    ways.get(target)?.();
  }

  private challenge(): void {
    const begin = () => {
      // Set before sending, because the answer may arrive while the request is still being sent
      // and would then open nothing.
      this._openPanel = true;
      this.sendRpcNotice(EndlessCmd.REQ_CHALLENGE);
    };
    // A floor passed today means that there was already a run, so the player has to confirm. Until
    // then nothing is sent.
    if (this.state.todayTopFloor) MessageBox.showMsg(StringTpl.getTipStr(AGAIN), begin);
    else begin();
  }
}

provideManager("endlessPractice", EndlessPracticeManager);
