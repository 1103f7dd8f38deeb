import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { storage } from "#engine/host/storage";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { guoguanzhanjiangUI } from "#ui/guoguanzhanjiangUI";
import { CardTool } from "../card/cardBase/CardTool";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { BookRound, isHidden } from "./BookRound";
import { ChlgBookCmd } from "./ChlgBookCmd";
import { ChlgBookField } from "./ChlgBookField";
import { ChlgBookFmtTip } from "./ChlgBookFmtTip";
import { ChlgBookRecsTip } from "./ChlgBookRecsTip";
import { type ChlgBookRow, ChlgBookTpl } from "./ChlgBookTpl";

const RULES = 1035;
const ENTRANCE = 13;
/** From so many stages on there are arrows beside the list. */
const ARROWS_FROM = 4;
/** The time that is left: on the page, and on the town's sky. In the last minute it has the second colour. */
const timeColors = { page: ["#3b9063", "#bc3131"], town: ["#fff5c2", "#ff8a80"] } as const;
const PAUSE = 300;
const reveal = { effect: "1190", motion: "texiao", fade: 500, stay: 2500 };

/** The challenge book: bosses one after the other, as long as the round lasts. */
export class ChlgBookManager extends ManagerBase<guoguanzhanjiangUI> {
  protected override readonly rules = RULES;
  private readonly _field = create(ChlgBookField);
  private _round?: BookRound;
  private _figure?: Container;
  /** The list stays as it is until the screen opens again. */
  private _renderAsync = false;
  private _showIcon = false;
  /** The second at which the round is over. */
  private _end = 0;

  constructor() {
    super(guoguanzhanjiangUI, "guoguanzhanjiang", "guoguanzhanjiang.json");
  }

  protected override readonly hears = hearing({
    [ChlgBookCmd.MSG_INFO]: info => this.update(info),
    [ChlgBookCmd.RET_CHLG_REC]: records => this.isOpen && ChlgBookRecsTip.getMe().open(records),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkEntrance(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkEntrance(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_GuoGuanZhanJiang_tbl", ChlgBookTpl);
    this._field.endOpenPanel = this;
  }

  private update(info: netData.stSyncGuoguanzhanjiangData): void {
    this._round = new BookRound(info);
    this._end = fromNow(info.secVal);
    countDown(
      this,
      this._end,
      () => this.showTime(),
      () => this.endRound(),
    );
    if (this._ui) {
      if (!this._renderAsync) this.renderList();
      this.renderDetails();
    }
    this.checkEntrance();
  }

  // ---- the entrance, and the time that is left

  private get secondsLeft(): number {
    return Math.max(0, Math.ceil(this._end - fromNow(0)));
  }

  private checkEntrance(): void {
    if (this._showIcon || !this._round || !this.secondsLeft) return;
    this._showIcon = SysRef.funcopenManager.sysAvailable(FunID.CHLG_BOOK) && !this._round.isLast;
    SysRef.actEntranceManager.setBtnState(ENTRANCE, this._showIcon, this);
    this.showTime();
  }

  private showTime(): void {
    const { secondsLeft: left } = this;
    const labels = [
      [this._ui?.labTime, timeColors.page],
      [SysRef.actEntranceManager.view?.labTimeChlgBook, timeColors.town],
    ] as const;
    for (const [label, colors] of labels) {
      if (!label) continue;
      label.text = left ? formatDuration(left, "[hour]:[mm]:[ss]") : "已结束";
      label.color = colors[Number(left < inSeconds.minute)];
    }
  }

  private endRound(): void {
    this._showIcon = false;
    SysRef.actEntranceManager.setBtnState(ENTRANCE, false, this);
    this.closeMe();
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return !this._field.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.CHLG_BOOK);
  }

  override initPanel(): void {
    const { listItems, imgNext, imgPrev } = this._ui;
    listItems.selectHandler = () => this.renderDetails();
    UITools.bindListScrollTip(listItems, imgNext, imgPrev);
  }

  override afterOpen(): void {
    const { listItems } = this._ui;
    this._renderAsync = false;
    this.showTime();
    if (!this._round) return;
    this.checkReveal(this._round);
    this.renderList();
    listItems.selectedIndex = Math.min(this._round.chapter, listItems.array.length - 1);
    listItems.scrollTo(listItems.selectedIndex);
    this.renderDetails();
  }

  /** Shows once that there is a hidden boss. */
  private checkReveal({ isRevealed, round }: BookRound): void {
    const key = `Chlg${round}${LoginInfo.loginOnlyID}`;
    if (!isRevealed || storage.get(key)) return;
    const { imgMask, boxEff } = this._ui;
    imgMask.visible = true;
    imgMask.alpha = 0;
    Tween.to<Container>(imgMask, { alpha: 1 }, reveal.fade);
    ResGetTools.playSkEffect(boxEff, reveal.effect, reveal.motion);
    storage.set(key, 1);
    timer.once(reveal.stay, this, () => void (imgMask.visible = false));
  }

  private renderList(): void {
    const { listItems, boxArrow, labRound } = this._ui;
    const { rows, chapter } = this._round!;
    listItems.array = rows.map(({ bossID }) => CardTool.getNewCard(bossID, true));
    listItems.renderHandler = (cell, index) => {
      cell.gray = rows[index].chapter <= chapter;
    };
    boxArrow.visible = rows.length >= ARROWS_FROM;
    labRound.text = rows[0]?.roundName;
  }

  private get selected(): ChlgBookRow | undefined {
    return this._round?.rows[this._ui.listItems.selectedIndex];
  }

  private renderDetails(): void {
    const { listRwds, labName, labCP, imgHidden, btnChlg, boxModel } = this._ui;
    const { selected } = this;
    if (!selected) return;
    const { chapter } = this._round!;
    listRwds.array = ItemTool.splitAsItems(selected.rwds);
    labName.text = selected.nameBoss;
    labCP.text = selected.cp;
    imgHidden.visible = isHidden(selected);
    btnChlg.disabled = selected.chapter !== chapter + 1;
    btnChlg.label = selected.chapter <= chapter ? "已通关" : "挑战";
    this._figure?.destroy();
    this._figure = ModelType.getUIModelOfSceneID(selected.bossID, true);
    if (this._figure) boxModel.addChild(this._figure);
  }

  // ---- what the player does

  override mouse_click({ target }: ClickEvent): void {
    const { selected } = this;
    const { btnChlg, btnRec, btnFmt } = this._ui;
    if (target === btnChlg) this.challenge();
    if (target === btnRec && selected)
      this.sendRpcNotice(ChlgBookCmd.REQ_CHLG_REC, { roundVal: selected.round, indexVal: selected.chapter });
    if (target === btnFmt && selected) ChlgBookFmtTip.getMe().open(selected);
  }

  private challenge(): void {
    const { btnChlg } = this._ui;
    this._renderAsync = true;
    btnChlg.mouseEnabled = false;
    timer.once(PAUSE, this, () => void (btnChlg.mouseEnabled = true));
    this.sendRpcNotice(ChlgBookCmd.REQ_CHLG);
  }
}

provideManager("chlgBookManager", ChlgBookManager);
