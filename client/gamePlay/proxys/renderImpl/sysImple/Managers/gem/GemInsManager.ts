/*
 * Runs the screen of a dungeon whose chapters lie on a map: server reports go into the progress
 * object, and the map, the details of the selected stage, the star bar and the red dots are drawn
 * from it. A report or a claimed prize ends in refresh, which also brings two neighbouring panels
 * up to date. The shown chapter and the selected stage are kept here, and drawing stops early
 * while the screen is closed, so reports may come at such times too. The boxes have to be filled
 * before a stage is selected, because the selection frame is hung on the box that holds that
 * stage.
 */
import { DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { STARS } from "#client/gamePlay/rules/gemDungeon";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { emPbGemInsOptRet as codes } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { guanfuxuanshangUI } from "#ui/guanfuxuanshangUI";
import { CardTool } from "../card/cardBase/CardTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { filledTo } from "../Others/prizeBar";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ShopType } from "../shop/ShopType";
import { GemChapterPanel } from "./GemChapterPanel";
import { GemChapterTpl } from "./GemChapterTpl";
import { GemCmd } from "./GemCmd";
import { starsFor } from "./GemConBox";
import { GemDailyRwdPanel } from "./GemDailyRwdPanel";
import { GemFormat } from "./GemFormat";
import { GemInfoType } from "./GemInfoType";
import { GemProgress, type GemStage, starRows } from "./GemProgress";
import { firstRewards } from "./GemRwdBox";
import type { GemStageBox } from "./GemStageBox";
import { GemStarTpl } from "./GemStarTpl";
import { GemTpl } from "./GemTpl";
import { GoldDragonPanel } from "./GoldDragonPanel";
import type { StarReward } from "./StarRwdBox";
import { StarRwdPanel } from "./StarRwdPanel";

const RULES = 1013;
/** The reminder that a stage can be played. */
const REMINDER = "gemins";
/** Frames after which the dots follow a new day or level. */
const PATIENCE = 50;
/** A chest on the bar, and how the map slides from chapter to chapter. */
const CHEST = 86;
const slide = { left: -662, middle: 65, right: 762, ms: 500 } as const;
/** Where the mark stands over a stage; the last one of a chapter is larger. */
const mark = { x: 74, lastX: 94, y: -20 } as const;

/**
 * Six boxes on each side, so a seventh stage in a chapter would have no box to show it.
 */
const parts = [0, 1, 2, 3, 4, 5] as const;
/**
 * The empty side is the set in the middle; the other two are spare sets that slide in from the
 * edges.
 */
type Side = "" | "Left" | "Right";

/** The gem dungeon: mines one below the other, with three stars at each stage. */
export class GemInsManager extends ManagerBase<guanfuxuanshangUI> {
  protected override readonly rules = RULES;
  readonly progress = new GemProgress();
  /** The chapter on the map, and whether the player has turned to it. */
  private _chapter = 1;
  private _isChosen = false;
  /**
   * Undefined until a stage is picked. After news from the server refreshInfo replaces it with the
   * stage as the progress now gives it.
   */
  private _selected?: GemStage;
  private _isSliding = false;
  private _needTip = true;

  constructor() {
    super(guanfuxuanshangUI, "guanfuxuanshang");
  }

  protected override readonly hears = hearing({
    [GemCmd.MSG_INFO]: info => this.update(info),
    [SERVER_READY]: () => this.readTip(),
    [DAY_CHANGED]: () => this.readTip(),
    [UINotice.PLAYER_LEVEL_CHANGE]: () => timer.frameOnce(PATIENCE, this, this.checkTip),
  });

  override initManager(): void {
    this.registerTplParser("mydb_gemFBchapter_tbl", GemChapterTpl);
    this.registerTplParser("mydb_gemFB_tbl", GemTpl);
    this.registerTplParser("mydb_gemFBstar_tbl", GemStarTpl);
    // A successful claim is booked from the two numbers in the answer, where a missing one counts
    // as 0. Other codes leave the progress and the screen as they are.
    SendMsgTools.addOperMsgHandler(GemCmd.RET_INS, (_id, code, { nParam1 = 0, nParam2 = 0 } = {}) => {
      if (code !== codes.GETPRIZESUCC) return;
      this.progress.claimed(nParam1, nParam2);
      this.refresh();
    });
  }

  // ---- what the server tells

  private update(info: netData.pbGemInsInfo): void {
    this.progress.update(info);
    // Read after the update, since the report may have opened a chapter. The map goes there even
    // if the player had turned to another one; the selected stage is kept.
    this._chapter = this.progress.chapter;
    this.refresh();
  }

  private refresh(): void {
    GemDailyRwdPanel.getMe().refresh();
    GemChapterPanel.getMe().render();
    this.renderPanel();
    this.checkTip();
  }

  // ---- red dots

  /** Whether the player wants to be reminded of the dungeon today. */
  set tip(value: boolean) {
    CardTool.saveLocalTip(REMINDER, value);
    // Reading the choice back renews the cached flag; the dots follow some frames later.
    this.readTip();
  }

  private readTip(): void {
    this._needTip = CardTool.getLocalTip(REMINDER);
    timer.frameOnce(PATIENCE, this, this.checkTip);
  }

  private checkTip(): void {
    const { progress } = this;
    const isOpen = SysRef.funcopenManager?.sysAvailable(FunID.GEM_INS) === true;
    const hasDaily = isOpen && progress.hasDaily;
    const hasChapter = isOpen && progress.hasChapterReward;
    // The index of a star row is the number of stars it asks for, so the last row holds the goal.
    // Without rows the goal is 0 and no fight is announced.
    const canFight = isOpen && this.victoriesLeft > 0 && progress.curStarCnt < (starRows().at(-1)?.index ?? 0);
    // The reminder choice silences the entry dots alone. The daily and tab dots below ignore it,
    // and a waiting star reward shows on the entry dots but not on those.
    const isOn = this._needTip && (hasDaily || hasChapter || canFight || (isOpen && progress.hasStarReward));
    for (const dot of [1000 * FunID.GEM_INS, RDType.RIFT]) RDBinder.sendTip(this, dot, isOn);
    RDBinder.sendTip(this, RDType.GEM_INS_DAILY, hasDaily || hasChapter);
    RDBinder.sendTip(this, RDType.GEM_INS_TAB1, hasDaily);
    RDBinder.sendTip(this, RDType.GEM_INS_TAB2, hasChapter);
  }

  /** How many stages can still be cleared for the first time today. */
  private get victoriesLeft(): number {
    // A count above the limit gives 0 and not a negative number, which would pass as true in the
    // test of challenge.
    return Math.max(0, QueryTools.getConstant(constants.GEM_FIRST_VICTORIES) - this.progress.firstCnt);
  }

  // ---- requests

  claim(opttype: number, param1?: number): void {
    this.sendRpcNotice(GemCmd.REQ_OPER, { opttype, param1 });
  }

  /** Fights for the selected stage, with the line-up that the player keeps for it. */
  challenge(): void {
    // A stage that has info can be fought with no first victories left; the count stops just those
    // without info. The request is sent from the callback handed to GemFormat, not from here.
    const stage = this._selected;
    if (!stage) return;
    // nobody chooses heroes for a fight that will be refused
    if (!stage.info && !this.victoriesLeft) SendMsgTools.message("今日首通次数已用完，明天再来");
    else GemFormat.getMe().openID(0, () => this.claim(GemInfoType.FIGHT, stage.tpl.index), undefined, true);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return !SysRef.gemInsField.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.GEM_INS);
  }

  override initPanel(): void {
    const { imgTipDaily, imgTipSummon } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.riftManager);
    RDBinder.bindRD(imgTipDaily, RDType.GEM_INS_DAILY);
    RDBinder.bindRD(imgTipSummon, RDType.GEM_INS_SUMMON);
  }

  override afterOpen(): void {
    // A report moves the map to the chapter of the progress. A player who had turned to another
    // chapter gets back the one of his selected stage.
    if (this._isChosen && this._selected) this._chapter = this._selected.tpl.chapter;
    // Filling comes first: find2Select ends in refreshInfo, which looks for the stage among the
    // filled boxes.
    this.renderPanel();
    this.find2Select();
  }

  private renderPanel(): void {
    if (!this.isOpen) return;
    const { labStage, labLeft, btnPrev, btnNext } = this._ui;
    this.fill("", this._chapter);
    labStage.text = `第${this._chapter}章`;
    labLeft.text = this.victoriesLeft;
    // Hiding the arrows keeps the chapter between 1 and the last open one; turn itself checks no
    // range.
    btnPrev.visible = this._chapter > 1;
    btnNext.visible = this._chapter < this.progress.chapter;
    this.renderStar();
    this.refreshInfo();
  }

  private boxes(side: Side): readonly GemStageBox[] {
    // For the side "Left" part 2 gives boxLeft2, for the empty side box2.
    const name = side ? (`box${side}` as const) : "box";
    return parts.map(part => this._ui[`${name}${part}`]);
  }

  private fill(side: Side, chapter: number): void {
    const stages = this.progress.stagesOf(chapter);
    for (const [index, box] of this.boxes(side).entries()) {
      // With four stages boxes 4 and 5 are hidden. They keep their old data, so whoever searches
      // the boxes must check visible as well.
      box.visible = stages[index] !== undefined;
      if (box.visible) box.dataSource = stages[index];
    }
  }

  // ---- the selected stage

  get data(): GemStage | undefined {
    return this._selected;
  }

  set curData(stage: GemStage) {
    this._selected = stage;
    // The map is not redrawn here, so the boxes should already show the chapter of this stage;
    // otherwise the frame finds no box.
    this._chapter = stage.tpl.chapter;
    this.refreshInfo();
  }

  /** The next stage to be played, else the first one that lacks a star, else the first. */
  private find2Select(): void {
    const stages = this.progress.stagesOf(this._chapter);
    const isLast = this._chapter === this.progress.chapter;
    // A negative count marks a stage still to be played, and it is looked for in the last open
    // chapter alone. With counts 3, 2, -1, -1 the third stage is taken.
    const next = isLast ? stages.find(({ cnt }) => cnt < 0) : undefined;
    // An earlier selection goes before a stage that lacks a star, but not before the next one to
    // be played.
    const incomplete = this._selected ?? stages.find(({ cnt }) => cnt > 0 && cnt < STARS);
    const stage = next ?? incomplete ?? stages[0];
    if (stage) this.curData = stage;
  }

  private refreshInfo(): void {
    if (!this.isOpen || !this._selected) return;
    const { index } = this._selected.tpl;
    // a victory may have changed it
    const stage = this.progress.stagesOf(this._selected.tpl.chapter).find(({ tpl }) => tpl.index === index)!;
    this._selected = stage;
    const { labStageName, labRecCp, listCon, listRwd, boxRwd, imgPerfect, imgSelectBox } = this._ui;
    labStageName.text = stage.tpl.passName;
    labRecCp.text = stage.tpl.recCP;
    listCon.array = starsFor(stage);
    listRwd.array = firstRewards(stage);
    // Either the rewards or the mark for a perfect stage is visible, depending on whether
    // firstRewards still lists something.
    boxRwd.visible = listRwd.array.length > 0;
    imgPerfect.visible = !boxRwd.visible;
    const boxes = this.boxes("");
    const box = boxes.find(({ visible, dataSource }) => visible && dataSource?.tpl.index === index);
    // Taken off first, so that no frame stays behind when the selected stage is not on the shown
    // map.
    imgSelectBox.removeSelf();
    box?.addChild(imgSelectBox.pos(box === boxes.at(-1) ? mark.lastX : mark.x, mark.y));
  }

  // ---- chapters

  /** Shows a chapter; with 0 the last one that is open. */
  set chapter(chapter: number) {
    this._isChosen = chapter !== this.progress.chapter;
    this._chapter = chapter || this.progress.chapter;
    // Cleared before drawing, so that refreshInfo skips the old stage and find2Select chooses
    // within the new chapter.
    this._selected = undefined;
    this.renderPanel();
    this.find2Select();
  }

  private turn(step: 1 | -1): void {
    if (this._isSliding) return;
    const { boxMid, boxLeft, boxRight } = this._ui;
    const [incoming, side, away] =
      step > 0 ? ([boxRight, "Right", slide.left] as const) : ([boxLeft, "Left", slide.right] as const);
    // Fixed before the slide, so a report that moves the map meanwhile does not change where the
    // turn ends.
    const chapter = this._chapter + step;
    this._isSliding = incoming.visible = true;
    this.fill(side, chapter);
    // Once the slide is over the middle set jumps back and is filled with the same chapter, so the
    // spare set can vanish unnoticed and wait at its edge again.
    const done = (): void => {
      this._isSliding = incoming.visible = false;
      boxMid.x = slide.middle;
      incoming.x = step > 0 ? slide.right : slide.left;
      this.chapter = chapter;
    };
    // Going forward, the middle moves from 65 to -662 while the right set comes from 762 to 65.
    // Both take the same time, so one done is enough.
    Tween.to<Container>(boxMid, { x: away }, slide.ms);
    Tween.to<Container>(incoming, { x: slide.middle }, slide.ms, { done });
  }

  // ---- the bar of stars

  private renderStar(): void {
    const { listStar, proStar, labStar } = this._ui;
    const { starGroup: group, curStarCnt: stars, starLog } = this.progress;
    const counts = group.map(({ index }) => index);
    listStar.array = counts.map((cnt): StarReward => ({ cnt, canGet: stars >= cnt, hasGet: starLog.includes(cnt) }));
    // The bar of a group starts at the last star count of the group before it, or at 0 for the
    // first group.
    const from = starRows().findLast(({ lev }) => lev < (group[0]?.lev ?? 0))?.index ?? 0;
    // Distance from the left end of the bar to the middle of the first chest, and from chest to
    // chest. With the list at 100, the bar at 60 and a gap of 14 these are 83 and 100.
    const [first, step] = [listStar.x - proStar.x + CHEST / 2, CHEST + listStar.spaceX];
    const isFull = counts.every(cnt => stars >= cnt);
    proStar.value = isFull ? 1 : filledTo(stars, { counts, first, step, from }) / proStar.width;
    // The goal is the first count not yet claimed, even if it is reached: with 25 stars, counts
    // 10, 20, 30 and 10 claimed it reads 25/20.
    labStar.text = `${stars}/${isFull ? counts.at(-1) : counts.find(cnt => !starLog.includes(cnt))}`;
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    if (target === ui.btnCha) this.challenge();
    if (target === ui.btnShop) SysRef.shopManager.openByType(ShopType.GEM);
    if (target === ui.imgStar) StarRwdPanel.getMe().openMe();
    if (target === ui.btnDailyRwd) GemDailyRwdPanel.getMe().openMe();
    if (target === ui.btnSummon) GoldDragonPanel.getMe().openMe();
    if (target === ui.btnPrev) this.turn(-1);
    if (target === ui.btnNext) this.turn(1);
    if (target === ui.labStage) GemChapterPanel.getMe().openMe();
  }
}

provideManager("gemInsManager", GemInsManager);
