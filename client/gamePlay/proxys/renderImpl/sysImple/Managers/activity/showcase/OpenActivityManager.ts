/*
 * Shows the activities that the server promotes as a carousel and leads to the one in view. The
 * server's list is kept in `_entries`; `promoted` joins it with the tables whenever it is needed,
 * and `refresh` puts the result into the list of dots. The selected dot is the only record of what
 * is seen: arrows, swipes, taps and the timer just change the selection, and `show` follows with
 * the picture, the next timer and a request for dates. The answer arrives later in `showDates`.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { dayAfter, formatDate } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ActivityRow } from "#client/gamePlay/rules/activityTables";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import { page } from "#engine/host/page";
import { storage } from "#engine/host/storage";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { provideManager } from "#sys/SysRef";
import { zhujiemiantishi2UI } from "#ui/zhujiemiantishi2UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { offerAtHome } from "../../Others/atHome";
import { partsOf } from "../../Others/ListCell";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { findActivity } from "../details";
import { GameActivity } from "./GameActivity";
import { OpenActivityTpl } from "./OpenActivityTpl";

/** An activity of the carousel, and its dot. */
interface Promoted {
  /** Leads to it. */
  readonly jump: number;
  /**
   * Sorts the carousel, the smallest first.
   */
  readonly paixu: number;
  readonly img: string;
  /**
   * Gives the type and id for the request, the length of stay and the level to be exceeded.
   */
  readonly row: ActivityRow;
}

/** The constant with the seconds after which the carousel turns by itself. */
const PACE = 513;
/** Fingers that move less don't swipe. */
const STILL = 5;
/**
 * The width that one dot takes in the row.
 */
const DOT = 22;
/**
 * With this `varsiontype` the screen doesn't open by itself; opening it in other ways isn't
 * affected here.
 */
const REDUCED = "1";

/** The activities that the server promotes, one large picture at a time. It opens by itself once a day. */
export class OpenActivityManager extends ManagerBase<zhujiemiantishi2UI> {
  protected override readonly keepsOthers = true;

  /**
   * Kept while the screen is closed, since `checkOpen` and `beforeOpen` decide by it.
   */
  private _entries: readonly netData.stHuoDongZS[] = [];
  /** Where the finger went down. */
  private _pressX = 0;

  constructor() {
    super(zhujiemiantishi2UI);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.MSG_ACTIVITY_UPDATE]: entries => this.takeEntries(entries),
    [ActivityCmd.UPDATE_SUB_ACT]: dates => this.showDates(dates),
  });

  override initManager(): void {
    this.registerTplParser("mydb_huodongzhanshi_tbl", OpenActivityTpl);
  }

  /**
   * A notice without a body keeps the earlier list. The list is stored first because both steps
   * after it read it.
   */
  private takeEntries(body: netData.stHuoDongZhanShiSync | undefined): void {
    if (body) this._entries = body.data;
    if (this.isOpen) this.refresh();
    offerAtHome();
  }

  /** The player rests at home: it opens unless he has seen it today. */
  checkOpen(): boolean {
    const key = this.todayKey;
    if (Number(storage.get(key))) return false;
    // Marked before the conditions below are tested, so a call that opens nothing also counts for
    // the day.
    storage.set(key, "1");
    return LoginInfo.varsiontype !== REDUCED && this._entries.length > 0 && this.openMe();
  }

  private get todayKey(): string {
    // The moment comes from the server's clock, in seconds, but the date is read in the time zone
    // of the player's device.
    const date = new Date(world.data.srvSysSec * 1000);
    return [
      ...[LoginInfo.sid, ".OpenActivity", LoginInfo.qid],
      ...[date.getFullYear(), date.getMonth(), date.getDate()],
    ].join("");
  }

  /** What can be shown, in its order. */
  private get promoted(): Promoted[] {
    const rows = TplTable.getTbl("mydb_huodongzhanshi_tbl").getTplUnits();
    // An entry needs both a showcase row for its jump and a known activity; otherwise its empty
    // array vanishes in the flattening. Entries of equal rank keep the server's order.
    return this._entries
      .flatMap(({ mainid, tzid }) => {
        const look = rows.find(({ jumpId }) => jumpId === tzid);
        const row = findActivity(mainid);
        return look && row ? { jump: tzid, paixu: look.paixu, img: look.img, row } : [];
      })
      .sort((one, other) => one.paixu - other.paixu);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    if (this.promoted.length) return true;
    if (Framework.getInstance().isDebug) page.alert("没有活动可以展示");
    return false;
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    const panels = UIStage.getInstance();
    panels.setStagePosConfig(ui, { strict4Close: true });
    ui.listTab.renderHandler = (dot, index) => this.renderDot(dot, index);
    ui.listTab.selectHandler = index => this.show(index);
    ui.htmlTime.x = ui.imgInro.x;
    ui.htmlTime.align = "center";
    ui.on("mousedown", this, this.press);
  }

  override afterOpen(): void {
    this.refresh();
  }

  override afterClose(): void {
    // A planned turn would otherwise still come and change the selection of a closed screen.
    timer.clearAll(this);
    // The screen may close while a finger is down, before its release has used up the listener.
    stage.off("mouseup", this, this.release);
  }

  private refresh(): void {
    const { promoted } = this;
    // A new list may leave nothing to show while the screen is open.
    if (!promoted.length) return this.closeMe();
    const { listTab, btnLast, btnNext, htmlStr } = this._ui;
    // A single picture can't be turned, so dots, arrows and hint go.
    for (const part of [listTab, btnLast, btnNext, htmlStr]) part.visible = promoted.length > 1;
    listTab.array = promoted;
    // The gaps lie only between the dots: two dots take 2 × 22 plus one gap.
    listTab.width = DOT * promoted.length + listTab.spaceX * (promoted.length - 1);
    // Going through -1 makes the 0 a change even if the first was selected before, so `show` runs
    // for the new list. At -1 nothing is selected, and `show` returns at once.
    listTab.selectedIndex = -1;
    listTab.selectedIndex = 0;
  }

  private renderDot(dot: Container, index: number): void {
    partsOf<{ btn: Button }>(dot).btn.selected = index === this._ui.listTab.selectedIndex;
  }

  private get shown(): Promoted | undefined {
    // Dates can arrive before the screen has been built, hence the guard on `_ui`.
    return this._ui?.listTab.selectedItem as Promoted | undefined;
  }

  private show(index: number): void {
    const { shown } = this;
    if (!shown) return;
    const { imgInro, htmlTime, listTab } = this._ui;
    listTab.scrollTo(index);
    imgInro.resID = shown.img;
    // The dates of the picture before must not stand under this one while the answer is on its
    // way.
    htmlTime.html = "";
    // The constant is in seconds, the timer counts milliseconds. Each turn selects another
    // picture, which plans the next turn.
    timer.once(QueryTools.getConstant(PACE) * 1000, this, this.turn, [1]);
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: shown.row.type, subid: shown.row.mainID });
  }

  /** Other screens ask for details too. */
  private showDates({ thecode, mainid, subid, begintime }: netData.stQueryDetailOAInfo_RET): void {
    const row = this.shown?.row;
    // Drops failed answers and those for an activity that is no longer in view. With nothing
    // selected `row` is undefined, and the type can't match.
    if (thecode || mainid !== row?.type || subid !== row.mainID) return;
    // The first day belongs to the stay: with 7 days the dates are those of day 0 and day 6.
    const dates = [0, row.stayTime - 1].map(days => formatDate(dayAfter(begintime, days), "[yy]-[momo]-[dd]"));
    this._ui.htmlTime.html = `活动时间：${dates.join("至")}`;
  }

  // ---- turning

  /** Shows the next one or, with -1, the one before; after the last comes the first. */
  private turn(by: number): void {
    const { listTab } = this._ui;
    const { length } = listTab.array;
    // Adding the length keeps the sum from going below zero. Of two pictures, one back from 0
    // gives (0 - 1 + 2) % 2 = 1, and one on from 1 gives 4 % 2... that is (1 + 1 + 2) % 2 = 0.
    listTab.selectedIndex = (listTab.selectedIndex + by + length) % length;
  }

  private press({ target }: ClickEvent): void {
    // a finger that trembles on a button wants the button
    if (target instanceof Button) return;
    this._pressX = stage.mouseX;
    // Two presses without a release between them would otherwise leave two listeners and turn
    // twice.
    stage.off("mouseup", this, this.release);
    // Listens on the stage, as the finger may be lifted outside the panel.
    stage.once("mouseup", this, this.release);
  }

  private release(): void {
    const way = stage.mouseX - this._pressX;
    // A move to the left pulls in the next picture, one to the right the picture before.
    if (Math.abs(way) > STILL) this.turn(way < 0 ? 1 : -1);
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btngo, btnLast, btnNext } = this._ui;
    if (target === btnLast) this.turn(-1);
    else if (target === btnNext) this.turn(1);
    else if (target === btngo) this.go();
  }

  private go(): void {
    // Held in a variable, so the lead is still known after the screen has closed.
    const { shown } = this;
    if (!shown) return;
    // The level must be above `openLev`; an equal one is refused, and the showcase stays open.
    if (MyLogicData.getLevel() <= shown.row.openLev) return SendMsgTools.message("等级不足");
    this.closeMe();
    GameActivity.doActivity(shown.jump);
  }
}

provideManager("openActivityManager", OpenActivityManager);
