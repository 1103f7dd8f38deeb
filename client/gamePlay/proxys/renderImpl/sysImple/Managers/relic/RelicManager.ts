/*
 * Keeps the player's relics in step with the server and drives the panel that shows one of them at
 * a time. Answers heard in `hears` are written into the one `Relics` store; `refresh` then works
 * out the red dots and redraws the open page from that store, and `tellPages` passes the change on
 * to other screens. Clicks go the other way: they change the shown index, open another panel or
 * send a request, and the records stay as they are until the answer comes. `CurrRelic` and
 * `currTpl` follow `_currIndex`, so an answer has to be matched to the shown relic by its own
 * index.
 */
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { ALL_TASKS, RELICS, type RelicRow } from "#client/gamePlay/rules/relics";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { provideManager, SysRef } from "#sys/SysRef";
import { shenqiUI } from "#ui/shenqiUI";
import { CardCmd } from "../card/cmd/CardCmd";
import { showWhenOpen } from "../funcOpen/locks";
import { ItemCmd } from "../item/ItemCmd";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { DailyTaskCmd } from "../task/DailyTaskCmd";
import { RelicActedTip } from "./RelicActedTip";
import { RelicCmd } from "./RelicCmd";
import { RelicEmblemManager } from "./RelicEmblemManager";
import { RelicListManager } from "./RelicListManager";
import { RelicPage } from "./RelicPage";
import { type ActingRelic, countTasks, newRelic, type OpenWays, type RelicRecord, Relics } from "./Relics";
import { isReady, tasksOf } from "./RelicTaskBox";
import { RelicUpTip } from "./RelicUpTip";
import { findRelic, relicRows } from "./relicRows";
import { SubRelicOperPanel } from "./SubRelicOperPanel";
import { skillText } from "./skillText";
import { RelicSys } from "./subsys/RelicSys";
import { RelicEmblemTpl } from "./tpl/RelicEmblemTpl";
import { RelicRefineTpl } from "./tpl/RelicRefineTpl";
import { RelicSkillTpl } from "./tpl/RelicSkillTpl";
import { RelicTpl } from "./tpl/RelicTpl";
import { RelicUpTpl } from "./tpl/RelicUpTpl";

const RULES = 1011;
/** Seconds before a reset can be confirmed. */
const RESET_PAUSE = 5;
const RESET = "重铸后神器将回到初始状态,<br/>同时返还除金币外所有资源,是否重铸？";

/** The relics that fight beside the heroes: how far each has come, and the vault where they grow. */
export class RelicManager extends ManagerBase<shenqiUI> {
  protected override readonly rules = RULES;
  static readonly RELIC_NUM = RELICS;
  /** What the skill of a relic does, as rich text. */
  static readonly getSkillVal = skillText;

  /**
   * The page gets this same object, so what an answer stores here is what the next `render` reads.
   */
  private readonly _relics = new Relics();
  /**
   * Made in `initPanel`; use it behind `isOpen` or with `?.`, since answers also arrive while the
   * panel has not been built.
   */
  private _page?: RelicPage;
  /** The relic that is shown, 0 before the first. */
  private _currIndex = 0;
  /** The one to show at the next opening, -1 for none. */
  private _reOpen = -1;
  /**
   * Stays 0 until `BASE_LOADED`, when the constant is read.
   */
  private _subOpenLev = 0;

  constructor() {
    super(shenqiUI, "shenqi", "shenqi.json");
  }

  protected override readonly hears = hearing({
    // an answer that was lost with the line never comes
    [SERVER_READY]: () => {
      SysRef.relicLevManager.autoUp = false;
    },
    [RelicCmd.MSG_INFO]: ({ infos }) => this.updateInfo(infos),
    [RelicCmd.RET_ACT_TASK]: ({ thecode, index, task }) =>
      this.take(RelicCmd.RET_ACT_TASK, thecode, () => this.claimed(index, task)),
    // Does not go through `take`, because a refused level-up has work to do as well: it must stop
    // the automatic levelling.
    [RelicCmd.RET_LEVEL_UP]: answer => this.levelled(answer),
    [RelicCmd.RET_SKILL_UP]: ({ thecode, index, skilllev }) =>
      this.take(RelicCmd.RET_SKILL_UP, thecode, () => this.grown(index, RelicSys.SKILL, { skilllev })),
    [RelicCmd.RET_REFINE_UP]: ({ thecode, index, jllev }) =>
      this.take(RelicCmd.RET_REFINE_UP, thecode, () => this.grown(index, RelicSys.REFINE, { jllev })),
    [RelicCmd.RET_EMBLEM_UP]: ({ thecode, index, sylev }) =>
      this.take(RelicCmd.RET_EMBLEM_UP, thecode, () => {
        this.grown(index, RelicSys.EMBLEM, { sylev });
        // Comes after `grown`, so that `CurrRelic` already holds the new emblem level.
        RelicEmblemManager.getMe().refresh({ info: this.CurrRelic, tpl: this.currTpl! });
      }),
    [RelicCmd.RET_REDO]: ({ thecode, index, gotitems }) =>
      this.take(RelicCmd.RET_REDO, thecode, () => {
        // A reset relic starts as a new record but keeps all its tasks, so it stays unlocked.
        // `task` must follow the spread, or the new record's own value would win. The type -1
        // makes the pages redraw everything.
        this.grown(index, -1, { ...newRelic(index), task: ALL_TASKS });
        if (gotitems.length) ItemGetPanel.getMe().showPanel(gotitems);
      }),
    [RelicCmd.RET_FUSION]: ({ thecode, index, fusionindex }) =>
      this.take(RelicCmd.RET_FUSION, thecode, () => {
        this._relics.store(index, { fusionindex });
        this.refresh();
        tellPages(RelicSys.FUSION);
      }),
    [BASE_LOADED]: () => {
      this._subOpenLev = QueryTools.getConstant(constants.RELIC_FUSION_LEVEL);
    },
    // Achievements, the bag and the line-up feed the red dots and the page, so a change in one of
    // them needs a refresh even though no relic has changed.
    [DailyTaskCmd.UPDATE_ACH_INFO]: () => this.refresh(),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.refresh(),
    [CardCmd.FORMAT_REFRESH]: () => this.refresh(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_shenqi_tbl", RelicTpl);
    this.registerTplParser("mydb_shenqishengji_tbl", RelicUpTpl);
    this.registerTplParser("mydb_shenqijineng_tbl", RelicSkillTpl);
    this.registerTplParser("mydb_shenqijinglian_tbl", RelicRefineTpl);
    this.registerTplParser("mydb_shenqishengyin_tbl", RelicEmblemTpl);
  }

  // ---- questions

  /** The relic that is being unlocked; nothing once all are. */
  get Acting(): ActingRelic | undefined {
    return this._relics.acting;
  }

  /** Which ways to grow are open, by relic and `RelicSys`. */
  get funcAct(): Readonly<Record<number, OpenWays>> {
    return this._relics.ways;
  }

  getData(index: number): RelicRecord {
    return this._relics.getData(index);
  }

  checkSysActed(index: number): OpenWays {
    return this._relics.waysOf(index);
  }

  /** The relic that is shown. */
  get CurrRelic(): RelicRecord {
    // Before a relic has been shown the index is 0, and relic 1 stands in, so callers get a record
    // in either case. `currTpl` falls back in the same way and the two stay a pair.
    return this.getData(this._currIndex || 1);
  }

  get currTpl(): RelicRow | undefined {
    return findRelic(this._currIndex || 1);
  }

  /** From this level on a relic takes another one. */
  get subOpenLev(): number {
    return this._subOpenLev;
  }

  // ---- what the server says

  private updateInfo(records: readonly RelicRecord[]): void {
    // Has to be read before the store takes the new records, or there would be nothing to compare
    // with.
    const { lev } = this.CurrRelic;
    this._relics.read(records);
    // the next level is reached, whichever message says so
    if (this.CurrRelic.lev !== lev) SysRef.relicLevManager.autoUp = false;
    tellPages(-1);
    this.refresh();
  }

  /** Shows how a request has ended, and goes on when it went well. */
  private take(request: string, code: number, done: () => void): void {
    // The message is shown for a failure and a success alike; `done` runs for code 0 alone, so a
    // refused request leaves the store untouched.
    SendMsgTools.msgByOper(request, code);
    if (!code) done();
  }

  /**
   * Stores the claimed tasks of a relic. While some are missing it stays the one being unlocked,
   * with the new count; with the last one the next relic takes its place. After relic 2 is
   * completed, relic 3 is being unlocked with 0 tasks done and becomes the shown one; after relic
   * `RELICS` nothing is left to unlock.
   */
  private claimed(index: number, task: number): void {
    this._relics.store(index, { task });
    if (task < ALL_TASKS) this._relics.acting = { index, val: countTasks(task) };
    else {
      RelicActedTip.getMe().open({ index });
      this._relics.acting = index < RELICS ? { index: index + 1, val: 0 } : undefined;
      // `acting` is set by now, which matters because this setter refreshes at once and the red
      // dots read it.
      if (this._relics.acting) this.CurrIndex = index + 1;
    }
    this.refresh();
  }

  /**
   * Handles one step of levelling, which may add experience without reaching a level. With level 4
   * before, an answer of level 4 lets automatic levelling run on; level 5, or an error code, ends
   * it, provided that the answer is about the shown relic.
   */
  private levelled({ thecode, index, lev, exp }: netData.pbQueryGradeGodWeaponLevRet): void {
    SendMsgTools.msgByOper(RelicCmd.RET_LEVEL_UP, thecode);
    // Taken before `grown` overwrites it; the tip shows it as the previous level.
    const { lev: before } = this.getData(index);
    if (index === this.CurrRelic.index && (thecode || lev > before)) SysRef.relicLevManager.autoUp = false;
    if (thecode) return;
    if (lev > before) RelicUpTip.getMe().open({ index, prev: before, next: lev });
    this.grown(index, RelicSys.LEVEL, { lev, exp });
  }

  /**
   * The common end of each successful growth: store the change, play the success effect if the
   * panel is open, redraw, then tell the pages. The store comes first because all that follows
   * reads from it.
   */
  private grown(index: number, type: number, change: Partial<RelicRecord>): void {
    this._relics.store(index, change);
    if (this.isOpen) this._page!.celebrate();
    this.refresh();
    // on a slow line the player looks at another one by now
    tellPages(index === this.CurrRelic.index ? type : -1);
  }

  // ---- the vault

  openByIndex(index: number): void {
    RelicListManager.getMe().closeMe();
    // Must be set before `openMe`, because `afterOpen` takes the wish from here.
    this._reOpen = index;
    this.openMe();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.RELIC);
  }

  override initPanel(): void {
    const { imgTipLev, imgTipSkill, imgTipRefine } = this._ui;
    RDBinder.bindRD(imgTipLev, RDType.RELIC_LEV);
    RDBinder.bindRD(imgTipSkill, RDType.RELIC_SKILL);
    RDBinder.bindRD(imgTipRefine, RDType.RELIC_REFINE);
    // The page reports clicks on its tokens through `choose`, so they meet the same lock check as
    // the arrows.
    this._page = new RelicPage(this._ui, this._relics, index => this.choose(index));
    showWhenOpen(this._ui.btnFashion, FunID.RELIC_FASHION);
  }

  /**
   * Shows the relic asked for by `openByIndex`, else the one from `firstShown`.
   */
  override afterOpen(): void {
    const index = this._reOpen > 0 ? this._reOpen : this.firstShown;
    // The wish counts for one opening; left in place, it would override `firstShown` at the next.
    this._reOpen = -1;
    // The setter ignores an unchanged index, so the page would keep its old contents without this
    // direct refresh.
    if (index === this._currIndex) this.refresh();
    else this.CurrIndex = index;
  }

  /** The relic that is being unlocked, else that of the main line-up, else the highest. */
  private get firstShown(): number {
    const carried = SysRef.cardFormatManager.getRelic(0);
    if (this.Acting) return this.Acting.index;
    if (carried) return carried;
    // Relic ids are taken to run from 1 in row order. Levels 3, 7, 7 have their maximum first at
    // place 1, which gives relic 2; among equals the lowest id wins.
    const levels = relicRows().map(({ id }) => this.getData(id).lev);
    return levels.indexOf(Math.max(...levels)) + 1;
  }

  override afterClose(): void {
    // Folds the skill list, so that the panel does not open with it unfolded next time.
    this._page?.showLevels(false);
  }

  get CurrIndex(): number {
    return this._currIndex;
  }
  /**
   * Does nothing for the index already shown. An index without a relic falls back to 1, and other
   * screens are told after the redraw.
   */
  set CurrIndex(index: number) {
    if (index === this._currIndex) return;
    this._currIndex = findRelic(index) ? index : 1;
    this.refresh();
    ACGRender.proxy?.commandHandler(RelicCmd.UPDATE_INDEX, { index });
  }

  /**
   * The lock check for the arrows and the tokens. Assigning `CurrIndex` directly skips it, so code
   * that does so must know that the relic may be shown.
   */
  private choose(index: number): void {
    if (index > this._relics.reach) SendMsgTools.message("需解锁上一个神器");
    else this.CurrIndex = index;
  }

  /** Shows what has changed, and what there is to do. */
  private refresh(): void {
    // Runs even while the panel is closed, because red dots appear elsewhere too. It also has to
    // precede `render`, which reads the ways that `checkTip` recalculates.
    this.checkTip();
    if (this.isOpen && this.currTpl) this._page!.render(this.currTpl, this.CurrRelic);
  }

  override mouse_click({ target }: ClickEvent): void {
    this.ways.get(target)?.();
  }

  /**
   * Ties each button to its action by the object itself; a click on anything that is not a key is
   * ignored by `mouse_click`. The map is built anew at each click.
   */
  private get ways(): ReadonlyMap<Container, () => void> {
    const { _ui: ui } = this;
    return new Map<Container, () => void>([
      [ui.btnList, () => RelicListManager.getMe().openMe()],
      [ui.btnPrev, () => this.choose(this._currIndex - 1)],
      [ui.btnNext, () => this.choose(this._currIndex + 1)],
      [ui.btnChlg, () => SysRef.cardFormatManager.openMe()],
      [ui.btnRedo, () => this.askReset()],
      [ui.btnEmblem, () => RelicEmblemManager.getMe().open({ info: this.CurrRelic, tpl: this.currTpl! })],
      [ui.btnSkill, () => this._page!.showLevels()],
      [ui.boxBtnSkill, () => this._page!.showLevels()],
      [ui.btnFashion, () => SysRef.relicFashionManager.open4Use(this.currTpl!)],
      [ui.boxSubRelic, () => this.openFusion()],
    ]);
  }

  private openFusion(): void {
    if (this.CurrRelic.lev < this._subOpenLev) SendMsgTools.message(`神器${this._subOpenLev}级后开启神器融合`);
    else SubRelicOperPanel.getMe().open(this.CurrRelic);
  }

  private askReset(): void {
    // Fixed before the question is asked, so the confirmed reset hits this relic even if another
    // one is shown by then.
    const { index } = this.CurrRelic;
    const reset = (): void => this.sendRpcNotice(RelicCmd.REQ_UP_OPER, { index, gradetype: RelicSys.REDO });
    MessageBox.showMsg(RESET, reset, undefined, "", "", false, "", "", false, RESET_PAUSE);
  }

  // ---- red dots

  /** There is a task to claim, a relic that could take another one, or a stone for an emblem. */
  checkTip(): void {
    // Stands before the early return, so the ways are up to date even when no dots can be sent
    // yet.
    this._relics.refreshWays();
    if (!SysRef.funcopenManager) return;
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.RELIC);
    const hasTask = this.Acting !== undefined && tasksOf(this.getData(this.Acting.index)).some(isReady);
    // Without a line-up manager or a carried relic this asks for relic 0; the test `carried.index
    // > 0` below keeps that from lighting a dot.
    const carried = this.getData(SysRef.cardFormatManager?.getRelic(0) || 0);
    // The carried relic must have reached the fusion level, hold no other relic yet, and `reach`
    // must be at least 3.
    const canFuse = carried.lev >= this._subOpenLev && !carried.fusionindex && this._relics.reach > 2;
    // Looks at the shown relic alone, so this dot can change when the player turns to another one.
    const hasStone =
      this._relics.isUnlocked(this.CurrRelic.index) && RelicEmblemManager.getMe().checkTip(this.CurrRelic);
    // Every token gets its state, also the dark ones, so a dot goes out when its task is claimed
    // or the next relic takes over. With relic 3 being unlocked and a task ready, token 3 lights
    // up and the others are cleared.
    for (const { id } of relicRows())
      RDBinder.sendTip(this, RDType.RELIC_TOKEN + id, isOpen && hasTask && id === this.Acting?.index);
    RDBinder.sendTip(this, RDType.RELIC, isOpen && (hasTask || (carried.index > 0 && canFuse) || hasStone));
  }
}

/** Lets the pages of the vault and the line-up screens know what has changed: one of `RelicSys`, -1 for everything. */
export function tellPages(type: number): void {
  ACGRender.proxy?.commandHandler(RelicCmd.UPDATE_SUB_SYS, { type });
}

provideManager("relicManager", RelicManager);
