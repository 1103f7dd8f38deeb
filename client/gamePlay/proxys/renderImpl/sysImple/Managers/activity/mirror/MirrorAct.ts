import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { CHAPTER, placeInEdition, STAGES } from "#client/gamePlay/rules/matchThree";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { provideManager, SysRef } from "#sys/SysRef";
import { huodongzi22UI } from "#ui/huodongzi22UI";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { RewardTagType } from "../../reward/RewardTagType";
import { ActivityType } from "../ActivityType";
import { hasBit } from "../details";
import { SingleActBase } from "../SingleActBase";
import { MirrorCmd } from "./MirrorCmd";
import { MirrorInfoTip } from "./MirrorInfoTip";
import { PassTip } from "./PassTip";
import { type ChapterChest, MirrorRwdBox } from "./runtime/MirrorRwdBox";
import type { MirrorStageBox, StageRow } from "./runtime/MirrorStageBox";
import { MirrorTpl } from "./tpl/MirrorTpl";

const RULES = 1179;
const LAST_CHAPTER = STAGES / CHAPTER;
/** The chapters have the names of those of the hero trial, from this number on. */
const FIRST_NAME = 2;
/** Where the marker stands on a stage, and the preview on a chest. */
const MARKER = { x: 82, y: -19 };
const PREVIEW = { x: -41, y: -44 };
/** What stands around the things of a preview. */
const FRAME = 20;
const THING = 112;

/** The match-3 event: a map for each chapter, and a chest for each that is cleared. */
export class MirrorAct extends SingleActBase<huodongzi22UI> {
  protected override readonly rules = RULES;
  private _mirrorInfo?: netData.stXiaoXiaoleSync;
  private _stageInfo = new Map<number, netData.stXiaoXiaoleGameLevel>();
  private _chapter = 0;
  private _stages: readonly StageRow[] = [];
  /** A game that the server hasn't counted yet. */
  private _played?: netData.Request<"28.135">;

  constructor() {
    super(huodongzi22UI, "huodongzi22", "yingxiongzi.json");
  }

  override get MainID(): readonly number[] {
    return [ActivityType.MIRROR];
  }
  override get ButtonID(): number {
    return BtnID.MIRROR;
  }
  override get RdType(): number {
    return RDType.MIRROR;
  }

  protected override readonly hears = hearing({
    [MirrorCmd.MSG_INFO]: info => {
      this._mirrorInfo = info;
      this._stageInfo = new Map(info.star.map(stage => [stage.index, stage]));
      this.autoselect();
      this.renderChapter();
      SysRef.mirrorZLAct?.starsChanged();
    },
    [MirrorCmd.RET_GET_RWD]: result => {
      this._played = undefined;
      PassTip.getMe().open(result);
    },
    [SERVER_READY]: () => this.submit(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_yuansudazhansanxiao_tbl", MirrorTpl);
  }

  // ---- stages

  /** The player's stars; -1 before the server has told them. */
  get star(): number {
    return this._mirrorInfo?.allstar ?? -1;
  }

  private starsOf(stage: number): number {
    return this._stageInfo.get(stage)?.star ?? 0;
  }

  /** The first stage of an edition is always open, each other with a star in the one before. */
  canEnter({ id, ver }: StageRow): boolean {
    const before = findStage(id - 1);
    return before?.ver !== ver || this.starsOf(before.id) > 0;
  }

  /** The stage behind this one, if the edition has one. */
  nextOf(stage: number): StageRow | undefined {
    const next = findStage(stage + 1);
    return next?.ver === findStage(stage)?.ver ? next : undefined;
  }

  openInfoTip(tpl: StageRow): void {
    MirrorInfoTip.getMe().open({ tpl, data: this._stageInfo.get(tpl.id) });
  }

  /** A game is over. It is told again when the line was broken meanwhile. */
  submitRes({ id: index }: StageRow, score: number): void {
    this._played = { index, score };
    this.submit();
  }

  private submit(): void {
    if (this._played) this.sendRpcNotice(MirrorCmd.REQ_SUBMIT, this._played);
  }

  // ---- the map

  /** Goes to the chapter of the stage behind the last one that was won. */
  private autoselect(): void {
    if (!this._ui) return;
    const won = [...this._stageInfo.values()].filter(({ firstprize }) => firstprize);
    const next = Math.max(1, ...won.map(({ index }) => placeInEdition(index) + 1));
    this.chapter = Math.min(Math.ceil(next / CHAPTER), LAST_CHAPTER);
  }

  get chapter(): number {
    return this._chapter;
  }
  set chapter(chapter: number) {
    const ver = this._subTpls[0]?.param3;
    const rows = (QueryTools.getTplList("mydb_yuansudazhansanxiao_tbl") ?? []).filter(
      row => row.chapter === chapter && row.ver === ver,
    );
    if (!rows.length) return;
    this._stages = rows;
    this._chapter = chapter;
    this.renderChapter();
  }

  private get boxes(): MirrorStageBox[] {
    const { box0, box1, box2, box3, box4, box5 } = this._ui;
    return [box0, box1, box2, box3, box4, box5];
  }

  private renderChapter(): void {
    if (!this._ui || !this._stages.length) return;
    const { imgChapter, imgBg, btnPre, btnNext, labZL } = this._ui;
    const { chapter, boxes } = this;
    imgChapter.skin = getFullResUrl("uiAtlasClip", "yingxiongzi", `tx_absl${chapter + FIRST_NAME}.png`);
    imgBg.skin = getFullResUrl("uiCommon", `bg_xxl${chapter}.png`);
    btnPre.visible = chapter > 1;
    btnNext.visible = chapter < LAST_CHAPTER;
    for (const [index, tpl] of this._stages.entries())
      boxes[index].dataSource = { tpl, data: this._stageInfo.get(tpl.id), canEnter: this.canEnter(tpl) };
    this.markNext();
    labZL.text = SysRef.mirrorZLAct?.acted ? "已激活犒赏" : "激活犒赏";
  }

  /** Marks the last open stage, unless it was won. */
  private markNext(): void {
    const { imgSelectBox } = this._ui;
    const last = Math.max(
      0,
      this._stages.findLastIndex(tpl => this.canEnter(tpl)),
    );
    if (this.starsOf(this._stages[last].id)) imgSelectBox.removeSelf();
    else this.boxes[last].addChild(imgSelectBox).pos(MARKER.x, MARKER.y);
  }

  // ---- the chests

  protected override renderPanel(): void {
    this.autoselect();
    this.renderRwd();
  }

  private renderRwd(): void {
    const { canAwardBit, awardedBit } = this._info;
    const { listTask, proRwd } = this._ui;
    const chests = this._subTpls.map(
      (tpl): ChapterChest => ({ tpl, hasGet: hasBit(awardedBit, tpl), canGet: hasBit(canAwardBit, tpl) }),
    );
    const reached = chests.filter(({ hasGet, canGet }) => hasGet || canGet).map(({ tpl }) => tpl.subID);
    listTask.array = chests;
    proRwd.value = Math.max(0, ...reached) / chests.length;
  }

  /** Shows what is in a chest; without one it hides that. */
  renderPreviewRwd(box?: MirrorRwdBox): void {
    const { imgPreview, listShowItem, boxContent } = this._ui;
    imgPreview.visible = box !== undefined;
    if (!box) return;
    const things = ItemTool.splitAsItems(box.dataSource!.tpl.rwd0, "|", ":");
    listShowItem.array = things;
    listShowItem.width = things.length * THING;
    imgPreview.width = listShowItem.width + FRAME;
    const { x, y } = boxContent.globalToLocal(box.localToGlobal(PREVIEW));
    imgPreview.pos(Math.min(x, boxContent.width - imgPreview.width), y - imgPreview.height / 2);
  }

  // ---- buttons

  override initPanel(): void {
    this._ui.labZL.on("click", this, (event: ClickEvent) => {
      event.stopPropagation();
      SysRef.rewardManager.openMeByIdx(RewardTagType.MIRROR);
    });
  }

  override afterOpen(): void {
    super.afterOpen();
    this.renderPreviewRwd();
    this.renderChapter();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnPre, btnNext } = this._ui;
    if (!isInChest(target)) this.renderPreviewRwd();
    if (target === btnPre) this.chapter--;
    if (target === btnNext) this.chapter++;
  }
}

const findStage = (id: number): StageRow | undefined => QueryTools.findTpl(id, "mydb_yuansudazhansanxiao_tbl");

const isInChest = (target: Container): boolean => target instanceof MirrorRwdBox;

provideManager("mirrorAct", MirrorAct);
