import { world } from "#client/game/acg/logic/world";
import { inSeconds } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { TrialStage } from "#client/gamePlay/rules/heroTrial";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { xinyingxiongzi1UI } from "#ui/xinyingxiongzi1UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { hasBit, timeLeft } from "../details";
import { CardPracCmd } from "./CardPracCmd";
import "./CardPracField";
import { CardPracTpl } from "./CardPracTpl";
import type { ChapterChest, ShownStage } from "./trialStage";

const RULES = 1135;
/** The mark of the next stage, within that. */
const MARK = { x: 81.5, y: 4 } as const;
/** The preview of a chest: the room of each thing, its frame, and where it stands below the first chest. */
const preview = { thing: 106, frame: 30, middle: 38.5 } as const;
/** The picture of the first chapter's name is the third one. */
const FIRST_NAME = 2;

/** The trial of a new hero: chapters of stages that are fought with lent heroes. */
export class CardPractice extends ActivityImpl<xinyingxiongzi1UI> {
  protected override readonly rules = RULES;
  /** The stages of a chapter, and the width of a chest. */
  readonly MAX = 6;
  readonly BOX_RWD_WIDTH = 77;

  /** The last stage that the player has cleared. */
  private _maxIndex = 0;
  private _stages: readonly TrialStage[] = [];
  private _curChapter = 0;

  constructor(...place: TabPlace) {
    super(xinyingxiongzi1UI, "xinyingxiongzi1", "yingxiongzi.json", false, place);
  }

  protected override readonly hears = hearing({
    [CardPracCmd.MSG_INFO]: ({ nIndex }) => this.learn(nIndex),
  });

  override initManager(): void {
    super.initManager();
    this.registerTplParser("mydb_shilianfuben_tbl", CardPracTpl);
  }

  protected override initTpl(): void {
    this._stages = QueryTools.getTplList("mydb_shilianfuben_tbl") ?? [];
  }

  private learn(cleared: number): void {
    this._maxIndex = cleared;
    if (this._ui) this.chapter = this.maxChapter;
  }

  /** The chapter of the next stage, or the last one. */
  private get maxChapter(): number {
    const next = this._stages.find(({ index }) => index === this._maxIndex + 1) ?? this._stages.at(-1);
    return next?.chapter ?? 0;
  }

  /** Whether the first victory over a stage has been paid for. */
  gotRwd(stage: number): boolean {
    return stage <= this._maxIndex;
  }

  // ---- opening

  /** Nobody fights twice at a time. */
  override beforeOpen(): boolean {
    return super.beforeOpen() && !SysRef.cardPracField.openByCombating();
  }

  override initPanel(): void {
    super.initPanel();
    this.chapter = this.maxChapter;
  }

  override afterOpen(): void {
    super.afterOpen();
    this._ui.imgPreview.visible = false;
  }

  // ---- the map

  get chapter(): number {
    return this._curChapter;
  }

  set chapter(chapter: number) {
    this._curChapter = chapter;
    const { btnPre, btnNext, imgChapter } = this._ui;
    const stages = this._stages.filter(stage => stage.chapter === chapter);
    this.showStages(stages);
    this.showWay(stages);
    btnPre.visible = chapter > 1;
    btnNext.visible = chapter < this.maxChapter;
    imgChapter.skin = getFullResUrl("uiAtlasClip", "yingxiongzi", `tx_absl${chapter + FIRST_NAME}.png`);
  }

  private showStages(stages: readonly TrialStage[]): void {
    const { imgSelectBox } = this._ui;
    imgSelectBox.removeSelf();
    for (const [place, box] of this.boxes.entries()) {
      const tpl = stages.at(place);
      box.visible = tpl !== undefined;
      if (!tpl) continue;
      box.dataSource = this.show(tpl);
      box.pos(tpl.x, tpl.y);
      if (tpl.index === this._maxIndex + 1) box.addChild(imgSelectBox).pos(MARK.x, MARK.y);
    }
  }

  private get boxes() {
    const { box0, box1, box2, box3, box4, box5 } = this._ui;
    return [box0, box1, box2, box3, box4, box5];
  }

  private show(tpl: TrialStage): ShownStage {
    const { begintime = 0 } = this._info;
    return {
      tpl,
      clear: tpl.index <= this._maxIndex,
      canCha: tpl.index <= this._maxIndex + 1,
      begintime,
      day: Math.floor((world.data.srvSysSec - begintime) / inSeconds.day),
    };
  }

  /** Chapters of six, five and four stages have a way each. */
  private showWay(stages: readonly TrialStage[]): void {
    const { box10, box11, box12 } = this._ui;
    const ways: readonly Container[] = [box10, box11, box12];
    for (const way of ways) way.visible = false;
    const way = ways.at(this.MAX - stages.length);
    if (!way || !stages.length) return;
    way.visible = true;
    way.scaleX = stages[0].overturn ? -1 : 1;
  }

  // ---- chests

  protected override renderPanel(): void {
    this.Master.Time = timeLeft(this._info);
    const { listTask, proRwd } = this._ui;
    listTask.array = this._subTpls.map(
      (tpl): ChapterChest => ({
        tpl,
        items: ItemTool.splitAsItems(tpl.rwd0, "|", ":"),
        canGet: hasBit(this._info.canAwardBit, tpl),
        hasGet: hasBit(this._info.awardedBit, tpl),
      }),
    );
    proRwd.value = Math.min(1, this._maxIndex / (this._stages.at(-1)?.index ?? 1));
    this.chapter = this._curChapter;
  }

  override checkTip(): void {
    const { canAwardBit, awardedBit } = this._info;
    this.showTip((canAwardBit & ~awardedBit) !== 0);
  }

  /** Shows below a chest what it holds. */
  renderRwd({ items, tpl }: ChapterChest): void {
    const { imgPreview, listShowItem, listTask } = this._ui;
    listShowItem.array = items;
    listShowItem.width = (preview.thing + listShowItem.spaceX) * items.length;
    imgPreview.width = listShowItem.width + preview.frame;
    imgPreview.x = listTask.x + (this.BOX_RWD_WIDTH + listTask.spaceX) * (tpl.subID - 1) + preview.middle;
    imgPreview.visible = true;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnNext, btnPre, imgPreview } = this._ui;
    if (target === btnNext) this.chapter++;
    else if (target === btnPre) this.chapter--;
    else if (target.name !== "btnRwd" && !imgPreview.contains(target)) imgPreview.visible = false;
  }
}
