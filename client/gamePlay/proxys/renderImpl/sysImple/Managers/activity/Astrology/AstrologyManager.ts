/*
 * Turns two rings of prizes, draws from them and shows when something waits on the wheel. What the
 * server last told is kept in _player; each sync message replaces it, and rings, records and red
 * dots are worked out from it and from the tables. A draw is asked for with operate, and its
 * answer goes to grant with the prizes. While play runs, _reveal holds the last step of the draw,
 * which the end of the animation or the closing of the page calls. Getters that read _player
 * without a check rely on their callers to have made it.
 */
import { world } from "#client/game/acg/logic/world";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { isDayClaimed, ringFor, rings, starConstants } from "#client/gamePlay/rules/astrology";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { stZhanXingDestinyOperate as codes } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { zhanxingzhuUI } from "#ui/zhanxingzhuUI";
import { hearing } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { PrizeEffect } from "../../Others/PrizeEffect";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import type { ColorfulLab } from "../../Others/runtime/ColorfulLab";
import { CoinIcon } from "../../shop/CoinIcon";
import type { TabPlace } from "../ActivityImpl";
import { showCountdown } from "../details";
import { LotteRecTip } from "../ybLottery/LotteRecTip";
import { type LotteryControls, LotteryPage } from "../ybLottery/LotteryPage";
import { recordLine } from "../ybLottery/recordLine";
import type { AstrologyAct } from "./AstrologyAct";
import { AstrologyCmd } from "./AstrologyCmd";
import { AstrologyTaskTpl } from "./AstrologyTaskTpl";
import { AstrologyTpl } from "./AstrologyTpl";
import { AstrologyWeekCardTpl } from "./AstrologyWeekCardTpl";
import { StarRing } from "./StarRing";

const RULES = 1183;
const [ASTROLABE, BURST] = ["1188", "1189"];
/** So many points call for the shop. */
const SAVINGS = 100;
const RECORDS = 2;
const TASKS = 106;
/** How far the rings turn in a frame, in degrees, and how much faster they get in each frame of a draw. */
const turns = { inner: 0.55, outer: 0.2, faster: 0.08 } as const;
/** How much faster the astrolabe plays with each of these frames. */
const HASTE = 0.05;
/** How long the prizes fly into the middle. */
const FLIGHT = 1700;
const [WHITE, GREEN, SIZE] = ["#ffffff", "#50bc83", 24] as const;

/** Two rings of prizes that turn around an astrolabe, and from which the stars choose. */
export class AstrologyManager extends LotteryPage<zhanxingzhuUI> {
  protected override readonly price = { item: starConstants.token };
  protected override readonly label = "占星";

  private _player?: netData.stZhanXingDestinySync;
  private _inner!: StarRing;
  private _outer!: StarRing;
  private _ani?: SkeletonEffect;
  /** Frames since the last draw has begun. */
  private _rush = 0;
  /** Shows the prizes, once the stars have chosen. */
  private _reveal?: () => void;

  constructor(...place: TabPlace) {
    super(zhanxingzhuUI, "zhanxingzhu", "dianjiang.json", false, place);
  }

  protected override readonly hears = hearing({
    [AstrologyCmd.RET_ZHANXING_OPERATE]: ({ errcode, optype, prize }) => {
      SendMsgTools.msgByOper(AstrologyCmd.RET_ZHANXING_OPERATE, errcode);
      // A refused draw is handed on as well, without prizes, so that the base page learns how it
      // ended. Other operations need no more than the message.
      if (optype === codes.OP_CHOUKAONE || optype === codes.OP_CHOUKATEN)
        this.grant(optype === codes.OP_CHOUKATEN, errcode ? undefined : prize);
    },
    [AstrologyCmd.MSG_ZHANXING_SYNC]: told => {
      this._player = told;
      this.render();
      this.checkTip();
      const { selflogs: self, svrlogs: srv } = told;
      // The record window was opened with the logs known then; newer ones are put in while it
      // stays open.
      if (this.isOpen && LotteRecTip.getMe().isOpen) LotteRecTip.getMe().refreshPanel({ self, srv });
    },
  });

  override initManager(): void {
    super.initManager();
    this.registerTplParser("mydb_zhanxingchoujiang_tbl", AstrologyTpl);
    this.registerTplParser("mydb_zhanxingrenwu_tbl", AstrologyTaskTpl);
    this.registerTplParser("mydb_zhanxingzhouka_tbl", AstrologyWeekCardTpl);
  }

  protected override get controls(): LotteryControls {
    const { boxCost1, boxCost10, labFree, imgTipFree } = this._ui;
    return { cost1: boxCost1, cost10: boxCost10, free: [labFree, imgTipFree] };
  }

  /** Draws bring nothing besides. */
  protected override readonly drawn = 0;

  protected override get isFree(): boolean {
    // freetimes counts free draws already used: 0 means one is left, and before the first sync
    // message none is offered.
    return this._player?.freetimes === 0;
  }

  // ---- the screen

  /** The page stands by itself, not in a hub. */
  override initPanel(): void {
    const { boxNQ, boxNormal, boxEff, boxBoomEff, imgTaskTip, imgWeekTip } = this._ui;
    this._inner = new StarRing(boxNQ);
    this._outer = new StarRing(boxNormal);
    this._ani = ResGetTools.playSkEffect(boxEff, ASTROLABE, "texiao", true);
    this._effect = new PrizeEffect(boxBoomEff, BURST);
    RDBinder.bindRD(imgTaskTip, RDType.ASTROLOGYTASK);
    RDBinder.bindRD(imgWeekTip, RDType.ASTROLOGYWEEK);
  }

  override afterOpen(): void {
    super.afterOpen();
    this.render();
    timer.frameLoop(1, this, this.ani);
  }

  override askDetails(): void {
    super.askDetails();
    // Without a poollevel there are no rings to choose, so OP_LEVEL is sent in place of the plain
    // query.
    this.operate(this._player?.poollevel ? codes.OP_QUERY : codes.OP_LEVEL);
  }

  override afterClose(): void {
    // whoever doesn't wait for the stars has his prizes at once
    this._reveal?.();
    super.afterClose();
    // A pending burst has been cancelled by _reveal above; the frame loop has to be stopped here,
    // or it would go on turning the rings of a closed page.
    timer.clear(this, this.ani);
    this._inner.reset();
    this._outer.reset();
  }

  private operate(optype: number): void {
    this.sendRpcNotice(AstrologyCmd.REQ_ZHANXING_OPERATE, { optype });
  }

  protected override renderPanel(): void {
    this.render();
  }

  private render(): void {
    // A sync message may come before the screen exists, and the screen before the first sync
    // message.
    if (!this._ui || !this._player) return;
    const { cheattimes, poollevel } = this._player;
    this.showCosts();
    if (this._subTpls.length && poollevel) this.fillRings(poollevel);
    // who has won, and what, is told when the stars have chosen
    if (this._isWaiting) return;
    // With a promise of 50 and one draw counted in cheattimes, 49 are left.
    this.showPromise(QueryTools.getConstant(starConstants.promise) - cheattimes);
    this.showRecords();
  }

  private showPromise(left: number): void {
    this._ui.htmlMIG.html = [
      RTTool.cStr("剩余", WHITE, SIZE),
      RTTool.cStr(left, GREEN, SIZE),
      RTTool.cStr("次抽奖必出内圈奖励", WHITE, SIZE),
    ].join("");
  }

  private fillRings(level: number): void {
    const rows = QueryTools.getTplList("mydb_zhanxingchoujiang_tbl") ?? [];
    this._inner.fill(ringFor(rows, rings.INNER, level)?.showRwd ?? []);
    this._outer.fill(ringFor(rows, rings.OUTER, level)?.showRwd ?? []);
  }

  private showRecords(): void {
    // toReversed makes a copy, so the server's list keeps its order for the record window. Sorting
    // is stable: for times 5, 7, 7 the last entry comes first, then the middle one, and these two
    // are shown.
    const newest = this._player!.svrlogs.toReversed().sort((a, b) => b.thetime - a.thetime);
    this._ui.imgRecord.visible = newest.length > 0;
    this._ui.listRec.array = newest
      .slice(0, RECORDS)
      .map(record => ({ html: recordLine(record, Boolean(record.num), SIZE) }));
  }

  protected override showLeft(label: ColorfulLab, left: number): void {
    showCountdown(label, left);
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  protected override showEnd(label: ColorfulLab): void {
    label.text = "";
  }

  // ---- points, and what waits

  private get pointItem(): number {
    // 0 stands for no point item, as long as the tab's rows aren't there; points is then 0 too.
    return this._subTpls[0]?.param4 ?? 0;
  }

  private get points(): number {
    return this.pointItem && world.data.bag.getItemCountByBaseId(this.pointItem);
  }

  protected override showCosts(): void {
    super.showCosts();
    if (!this._ui || !this.pointItem) return;
    const { imgPoint, labPoints, imgShopTip } = this._ui;
    CoinIcon.of(imgPoint).itemID = this.pointItem;
    labPoints.text = StrTools.getCurrencyStr(this.points);
    imgShopTip.visible = this.points >= SAVINGS;
  }

  private get hasDay(): boolean {
    const { weekcard, day, weeklog } = this._player!;
    const rows = QueryTools.getTplList("mydb_zhanxingzhouka_tbl") ?? [];
    // Past days count as well: on day 3, with days 1 and 3 claimed, day 2 still waits.
    return weekcard && rows.some(row => row.days <= day && !isDayClaimed(weeklog, row));
  }

  private get hasTask(): boolean {
    // -1 is the answer for a tab where nothing waits.
    return this.Master.getSubTip(this.MAIN_TYPE, TASKS) !== -1;
  }

  /** Whether there is a reason to come. */
  get isCalling(): boolean {
    // The check for _player comes first, because hasDay reads it unguarded.
    return Boolean(this._player) && (this.points >= SAVINGS || this.isFree || this.hasDay || this.hasTask);
  }

  override checkTip(): void {
    if (!this._player) return;
    // The two buttons get their own dots first; the hub is then asked to look at its own, for
    // which it reads isCalling.
    RDBinder.sendTip(this.Master, RDType.ASTROLOGYTASK, this.hasTask);
    RDBinder.sendTip(this.Master, RDType.ASTROLOGYWEEK, this.hasDay);
    this.Master.checkTip();
  }

  // ---- a draw

  protected override ask(isTen: boolean): void {
    this.operate(isTen ? codes.OP_CHOUKATEN : codes.OP_CHOUKAONE);
  }

  private ani(): void {
    // The rings turn against each other. While _rush is 0 they keep a steady pace; at 10 the
    // speed-up is 0.8 degrees, so the inner ring turns 1.35 and the outer 1.0 in that frame. _rush
    // grows only after this, and only while a draw is shown.
    const faster = this._rush * turns.faster;
    this._inner.turn(-turns.inner - faster);
    this._outer.turn(turns.outer + faster);
    if (this._reveal) this._ani?.playbackRate(1 + ++this._rush * HASTE);
  }

  /** The rings turn faster and faster, the prizes fly into the middle, and the stars have chosen. */
  protected override play(done: () => void): void {
    this._reveal = () => {
      // Cleared first, so that it runs once, whoever calls it: the end of the burst or a closing
      // page. It may come before the flight is over, hence the timer is cancelled too; done is
      // called when speed and rings are back at rest.
      this._reveal = undefined;
      timer.clear(this, this.burst);
      this._rush = 0;
      this._ani?.playbackRate(1);
      this._inner.rest();
      this._outer.rest();
      done();
    };
    this._inner.gather(FLIGHT);
    this._outer.gather(FLIGHT);
    timer.once(FLIGHT, this, this.burst);
  }

  private burst(): void {
    // _reveal is looked up when the effect ends, for the page may have been closed and the prizes
    // shown by then.
    this._effect!.open("texiao", () => this._reveal?.());
  }

  // ---- presses

  private openRecords(): void {
    const { selflogs: self = [], svrlogs: srv = [] } = this._player ?? {};
    // Asks for newer logs, but the window opens at once with those at hand; the sync message
    // brings the rest.
    this.operate(codes.OP_QUERY);
    LotteRecTip.getMe().open({ self, srv });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btn1, btn10, labRecord, btnRecord, btnPreview, btnTask, btnWeekCard, btnShop, btnGift } = this._ui;
    const hub = this.Master as AstrologyAct;
    if (target === btn1 || target === btn10) this.draw(target === btn10);
    if (target === labRecord) this.openRecords();
    if (target === btnRecord) IntroPanel.getMe().showIntro(RULES);
    if (target === btnPreview) SysRef.astrologyPreview.openMe();
    if (target === btnTask) hub._astrologyTask.openMe();
    if (target === btnWeekCard) hub._astrologyWeekCard.openMe();
    if (target === btnShop) hub._astrologyShop.openMe();
    if (target === btnGift) hub._astrologyGift.openMe();
  }
}
