/*
 * Leads from a search to a duel. A tap starts the search, the server is asked after a short pause,
 * and its INFO_CHLG_TARGET brings the target and starts a countdown. The end of the countdown or a
 * second tap sends the challenge, and RET_CHLG closes the panel and hands the fight to the combat
 * manager. Target, flags and countdown outlive the closing of the panel, and messages are heard
 * while it is closed, so renderTarget and the countdown check that there is a UI to draw on.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { emDuanweiRet } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { chaofanduanwei5UI } from "#ui/chaofanduanwei5UI";
import type { Card } from "../../card/cardBase/Card";
import { CardTool } from "../../card/cardBase/CardTool";
import { CardCmd } from "../../card/cmd/CardCmd";
import { CardFormatType } from "../../card/format/CardFormatType";
import { CardCamp } from "../../card/type/CardCamp";
import { hearing, ManagerBase } from "../../ManagerBase";
import { stopCountDown } from "../../Others/countDown";
import { countInFront } from "../../Others/countInFront";
import { DisTool } from "../../Others/DisTool";
import { single } from "../../Others/single";
import { DisInfoCus } from "../../obs/DisInfoCus";
import { KingsRoadCmd } from "./KingsRoadCmd";
import { KROperType } from "./KROperType";
import { findTier } from "./tiers";

type Target = netData.stReturnDuanweiDstPlayer;
type Result = netData.stReturnDuanweiBattleResult;
type Heroes = Readonly<Record<number, Card | undefined>>;

/** An opponent as he is shown. */
interface Foe {
  name: string;
  power: number;
  heroes: Heroes;
  array: number;
}

const LINE_UP = CardFormatType.KINGS_ROAD;
const { EC_MATCHING, EC_NOMORE_MATCH, EC_NO_DST, EC_DST_FOAMATION } = emDuanweiRet;
/** After these nobody is sought any more. */
const ends: readonly number[] = [EC_MATCHING, EC_NOMORE_MATCH, EC_NO_DST, EC_DST_FOAMATION];

/** What is seen when somebody was found, and while he is sought. */
const FOUND_EFFECT = "1074";
const SEARCH_EFFECT = "1075";
/** How long the search is seen before the server is asked, and how long its answer is waited for. */
const LOOKING = 1200;
/**
 * Counted from the request, so a search without an answer ends after 1200 + 1000 = 2200 ms and the
 * button can be tapped again.
 */
const PATIENCE = 1000;

/** Finds the player an opponent, and after a countdown lets them fight, wherever he is then. */
export class KRFindFoePanel extends ManagerBase<chaofanduanwei5UI> {
  protected override readonly keepsOthers = true;

  private _target?: Target;
  private _chlgInfo?: Result;
  private _isSearching = false;
  /** The countdown to the fight runs. */
  private _isWaiting = false;
  /** The challenge is on its way: the countdown may have sent it just before a tap. */
  private _isChallenging = false;
  /**
   * Stays 0 until the first summary. That one therefore drops no target, while a later change, as
   * from 5 to 6, does.
   */
  private _season = 0;
  private _search?: SkeletonEffect;

  static readonly getMe = single(() => create(KRFindFoePanel, chaofanduanwei5UI));

  protected override readonly hears = hearing({
    [KingsRoadCmd.INFO_CHLG_TARGET]: target => {
      if (target.dstInfo) new DisInfoCus().customizeBody(target.dstInfo);
      this._target = target;
      this._isChallenging = false;
      // Has to come before stopSearch, which resets _isSearching. A target that comes without a
      // running search, or to a closed panel, plays no effect.
      if (this._isSearching && this.isOpen) ResGetTools.playSkEffect(this._ui.boxFindEff, FOUND_EFFECT);
      this.stopSearch();
      // one who has waited since the last visit waits on until the player comes here
      if (target.IsQueryMatch || this.isOpen) this.waitForFight();
    },
    [KingsRoadCmd.RET_CHLG]: result => this.begin(result),
    [KingsRoadCmd.UPDATE_SUM_INFO]: ({ seasonIndex }) => {
      if (this._season && seasonIndex !== this._season) this.forget();
      this._season = seasonIndex;
    },
    [SERVER_READY]: () => {
      // what was sent on a lost line isn't answered any more
      this._isChallenging = false;
    },
    [CardCmd.FORMAT_REFRESH]: () => this.isOpen && this.renderOwn(),
  });

  override initManager(): void {
    // The answer to an operation frees the challenge whatever its code is. Only the codes in ends
    // also stop the search; after others it runs on until the target comes or the patience is
    // over.
    SendMsgTools.addOperMsgHandler(KingsRoadCmd.RET_OPER, (_id, code) => {
      this._isChallenging = false;
      if (!ends.includes(code)) return;
      // who was found may be gone, as when a new season has begun
      if (code === EC_NO_DST) this.forget();
      this.stopSearch();
    });
  }

  /** How the last duel has ended, until its battle is over. Writing anything forgets it. */
  get chlgInfo(): Result | undefined {
    return this._chlgInfo;
  }
  set chlgInfo(_value: undefined) {
    this._chlgInfo = undefined;
  }

  override beforeOpen(): boolean {
    return !SysRef.krField.openByCombating();
  }

  override afterOpen(): void {
    // Made at the first opening only and kept. From then on renderTarget shows and hides it.
    this._search ??= ResGetTools.playSkEffect(this._ui.boxFindEff, SEARCH_EFFECT, "texiao", true);
    this.renderOwn();
    this.renderTarget();
    // A target kept from an earlier visit gets its countdown here. If one still runs, waitForFight
    // leaves it as it is.
    if (this._target) this.waitForFight();
  }

  // ---- who meets

  private renderOwn(): void {
    const { _ui: ui } = this;
    const { cardFormatManager, krManager } = SysRef;
    ui.labMyName.text = LoginInfo.loginRole;
    ui.imgKRLev.resID = krManager.levTpl?.icon;
    ui.imgZhenfa.skin = CardCamp.getWordRes(cardFormatManager.getZhenfa(LINE_UP));
    ui.labCP.text = cardFormatManager.getCP(LINE_UP);
    this.renderHeroes("boxMyCard", cardFormatManager.getCardsDicOfType(LINE_UP));
  }

  private renderHeroes(cells: "boxMyCard" | "boxFoeCard", heroes: Heroes): void {
    // The cells are numbered from 1 and the heroes keyed from 0: the hero with key 2 stands in
    // cell 3. A place without a hero hides its cell and clears its data.
    for (const place of [1, 2, 3, 4, 5, 6] as const) {
      const cell = this._ui[`${cells}${place}`];
      const hero = heroes[place - 1];
      cell.visible = hero !== undefined;
      cell.dataSource = hero;
    }
  }

  private renderTarget(): void {
    const { _ui: ui, _target: target, _isSearching: isSearching } = this;
    // Messages and timers come here too, and they may arrive before the panel has ever been built.
    if (!ui) return;
    ui.boxTargetInfo.visible = ui.boxFightCD.visible = target !== undefined;
    ui.cQuickFight.visible = !target;
    if (this._search) this._search.visible = isSearching;
    ui.btnFindTarget.label = target ? "立刻挑战" : isSearching ? "匹配中..." : "匹配对手";
    if (!target) ui.labFoeName.text = "????";
    else this.renderFoe(target, describe(target));
  }

  private renderFoe({ dstDwId }: Target, foe?: Foe): void {
    const { labFoeName, labFoeCP, imgTarZhenfa, imgFoeKRLev } = this._ui;
    imgTarZhenfa.skin = CardCamp.getWordRes(foe?.array ?? 0);
    imgFoeKRLev.resID = findTier(dstDwId)?.icon;
    if (!foe) return;
    labFoeName.text = foe.name;
    labFoeCP.text = foe.power;
    this.renderHeroes("boxFoeCard", foe.heroes);
  }

  // ---- the search

  private search(): void {
    if (this._isSearching) return;
    const { krManager } = SysRef;
    // With no match left but some still for sale, the purchase is offered and no search begins.
    // With none for sale either, the search goes on and the server has to answer it.
    if (krManager.restChlgT <= 0 && krManager.restYBChlgT > 0) return krManager.checkBuyChlgT(false);
    this._isSearching = true;
    this.renderTarget();
    timer.once(LOOKING, this, this.ask);
  }

  private ask(): void {
    SysRef.krManager.sendOper(KROperType.FIND_TARGET);
    timer.once(PATIENCE, this, this.stopSearch);
  }

  private stopSearch(): void {
    // Both timers are cleared because a search can end in either stage: before the server was
    // asked, or while its answer is awaited. A timer left over would cut short or repeat the next
    // search.
    timer.clear(this, this.stopSearch);
    timer.clear(this, this.ask);
    this._isSearching = false;
    this.renderTarget();
  }

  /** Nobody waits for the player any more. */
  private forget(): void {
    this._target = undefined;
    this._isChallenging = false;
    // A countdown left running would challenge somebody who is no longer there.
    this.stopWaiting();
    this.renderTarget();
  }

  // ---- the fight

  /** Without a tap it begins by itself. */
  private waitForFight(): void {
    // A target message and an opening can both come here for the same target. The second call must
    // not start the count again.
    if (this._isWaiting) return;
    this._isWaiting = true;
    // Before the panel has been built there is no check box to read, and the long wait is taken.
    const isQuick = this._ui?.cQuickFight.selected;
    const seconds = QueryTools.getConstant(isQuick ? constants.KINGS_ROAD_SHORT_WAIT : constants.KINGS_ROAD_WAIT);
    const show = (left: number): void => {
      if (this._ui) this._ui.labCD4Fight.text = left;
    };
    // The count doesn't run out while the line-up panel is open, so a player can finish his
    // changes before he fights. It does run out when the panel is merely closed.
    countInFront(this, this, seconds, show, () => this.challenge());
  }

  private stopWaiting(): void {
    this._isWaiting = false;
    stopCountDown(this);
  }

  private challenge(): void {
    // Stopped even if a challenge is already on its way, so that a tap and the end of the
    // countdown can't both send one.
    this.stopWaiting();
    if (this._isChallenging) return;
    // Holds until a target, a result, an answer to an operation or a new connection resets it.
    // Until then further taps send nothing.
    this._isChallenging = true;
    SysRef.krManager.sendOper(KROperType.CHLG_TARGET);
  }

  private begin(result: Result): void {
    // The old target and its countdown go first, so that nothing can challenge during the fight.
    // The result has to be stored before the combat starts, because KRField looks for it when the
    // fight ends.
    this.forget();
    this._chlgInfo = result;
    this.stopSearch();
    this.closeMe();
    SysRef.combatChlgManager.handleChlgCombat(result.fightresult!);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnFindTarget, btnFmt } = this._ui;
    if (target === btnFmt) SysRef.cardFormatManager.openID(LINE_UP);
    else if (target !== btnFindTarget) return;
    else if (this._target) this.challenge();
    else this.search();
  }
}

/**
 * Brings robots and players into one form. A negative id is looked up in the robot table, any
 * other opponent is read from dstInfo. It gives undefined if the robot has no row or the player no
 * simpleinfo.
 */
function describe({ dstRobotId, dstInfo }: Target): Foe | undefined {
  if (dstRobotId < 0) {
    const robot = QueryTools.findTpl(dstRobotId, "mydb_duanweijiqiren_tbl_utf8");
    if (!robot) return undefined;
    const { name, cp: power, cards } = robot;
    // Each pair holds a hero's id as type and his position as value. The pair 10305 and 2 becomes
    // heroes[2], which renderHeroes puts into the third cell.
    const heroes = Object.fromEntries(cards.map(({ type, value }) => [value, CardTool.genCard(type)]));
    return { name: SysRef.othersManager.getPlatformName(name), power, heroes, array: 0 };
  }
  if (!dstInfo?.simpleinfo) return undefined;
  const { myname: name, fightscore } = dstInfo.simpleinfo;
  return {
    name,
    power: fightscore[LINE_UP],
    heroes: DisTool.getFormatInfo(dstInfo, LINE_UP),
    array: CardTool.getZhenfa(dstInfo, LINE_UP),
  };
}
