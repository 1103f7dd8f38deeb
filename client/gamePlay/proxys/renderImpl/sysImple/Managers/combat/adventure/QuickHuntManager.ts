/*
 * Keeps count of today's quick hunts and runs the screen on which they are started. The server's
 * hunt info sets the used numbers and the stage; the chances left are worked out from them on
 * demand, because constants, VIP level and the privilege mall can change the limits meanwhile.
 * Label, price, button and badge are derived from these chances. A click passes the hunt to the
 * income object of combatInfoManager, which asks about energy and sends the request, or opens the
 * mall when no chance is left.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { roughDuration } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { countDown } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhandou6UI } from "#ui/zhandou6UI";
import { setLock } from "../../funcOpen/locks";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { enter } from "../../Others/enter";
import { PrivilegeType } from "../../Others/PrivilegeType";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { StringTpl } from "../../Others/tpl/StringTpl";
import { fromMall } from "../../spMall/SPType";
import { CombatCmd } from "../CombatCmd";
import { CombatType } from "../CombatType";
import { QuickHuntCostTpl } from "./QuickHuntCostTpl";

/** Later purchases of a day cost what this one does. */
const LAST_PRICE = 6;
const DESCRIPTION = 2;
/** What the privilege mall gives: more free quick hunts, and more that can be bought. */
const mall = { free: 0, paid: 5 };
/**
 * Milliseconds between two looks at whether the badge is still right.
 */
const CHECK = 500;
/**
 * Milliseconds after an accepted click in which further clicks are ignored.
 */
const PAUSE = 500;

/** Two hours of the hunt at once, some times a day: first for nothing, then for ingots. */
export class QuickHuntManager extends ManagerBase<zhandou6UI> {
  static readonly OPEN_LEV = 15;

  /** Today's hunts. */
  private _used = { free: 0, paid: 0 };
  private _stage = 0;
  /**
   * The stage whose prizes are in the list; -1 until one has been drawn.
   */
  private _shownStage = -1;
  /**
   * Minus infinity lets the very first click through, whatever the clock says.
   */
  private _lastHunt = Number.NEGATIVE_INFINITY;

  constructor() {
    super(zhandou6UI);
  }

  protected override readonly hears = hearing({
    [CombatCmd.UPDATE_HUNT_INFO]: body => this.update(body),
    [UINotice.VIP_LEV_CHANGE]: () => this.renderHuntInfo(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.levelChanged(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_shuzhibianhua_tbl", QuickHuntCostTpl);
  }

  private update({ quickdaytimes, quickdaytimesbuy, curroundindex }: netData.pbAdventureInfo): void {
    this._used = { free: quickdaytimes, paid: quickdaytimesbuy };
    this._stage = curroundindex;
    this.renderStageInfo();
    this.renderHuntInfo();
    // what the privilege mall gives may end at any time
    timer.loop(CHECK, this, this.checkTipOper);
  }

  // ---- how many are left

  get maxFreeChance(): number {
    return QueryTools.getConstant(constants.FREE_QUICK_HUNTS) + fromMall(mall.free);
  }
  get maxPayChance(): number {
    const { limitLoopQuick, othersManager } = SysRef;
    return (
      QueryTools.getConstant(constants.PAID_QUICK_HUNTS) +
      (limitLoopQuick?.getExtraPayCountByQuick() ?? 0) +
      othersManager.getVIPTimeByType(PrivilegeType.QUICK_BATTLE) +
      fromMall(mall.paid)
    );
  }
  /**
   * Stops at 0, because the limit can fall below what was used: 3 hunts used with the privilege
   * and a limit of 1 after its end would give -2.
   */
  get restFreeChance(): number {
    return Math.max(0, this.maxFreeChance - this._used.free);
  }
  /**
   * Free and paid chances together. With limits of 2 and 5, and 2 free and 1 paid hunt used, 7 - 3
   * = 4 are left.
   */
  get restChance(): number {
    return Math.max(0, this.maxFreeChance + this.maxPayChance - this._used.free - this._used.paid);
  }

  private get isUnlocked(): boolean {
    return MyLogicData.getLevel() >= QuickHuntManager.OPEN_LEV;
  }

  private levelChanged(): void {
    this.checkTipOper();
    this.showLock();
  }

  /** Shows on its entrance from which level on it opens. */
  showLock(): void {
    // The view may not exist yet; then nothing is drawn, and this has to be called again once it
    // does.
    const { view } = SysRef.combatInfoManager;
    if (view) setLock(view.btnQuickHunt, !this.isUnlocked, `${QuickHuntManager.OPEN_LEV}级开启`);
  }

  checkTipOper(): void {
    // Below the opening level the badges are left as they are.
    if (!this.isUnlocked) return;
    for (const id of [RDType.QUICK_HUNT, RDType.STAGE]) RDBinder.sendTip(this, id, this.restFreeChance > 0);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    // Returning false keeps the screen shut; the message then tells the player from which level on
    // it opens.
    const { isUnlocked } = this;
    if (!isUnlocked) SendMsgTools.message(`快速作战${QuickHuntManager.OPEN_LEV}级开启`);
    return isUnlocked;
  }

  override initPanel(): void {
    this._ui.labDesc.html = StringTpl.getTipStr(DESCRIPTION);
    // The hunt info may have come before the controls existed, and renderStageInfo then did
    // nothing, so the list is filled here.
    this.renderStageInfo();
  }

  override afterOpen(): void {
    const { labExpEff, labGoldEff, labCardExpEff, labEngrgyEff, labPrest } = this._ui;
    // The rates are read at each opening, since stage and VIP row may have changed in between.
    const { income } = SysRef.combatInfoManager;
    labExpEff.text = `${income.ExpEff}/m`;
    labGoldEff.text = `${income.GoldEff}/m`;
    labCardExpEff.text = `${income.CardExpEff}/m`;
    labEngrgyEff.text = `${income.EnergyEff}/m`;
    labPrest.text = `${income.PrestEff}/m`;
    this.renderHuntInfo();
  }

  /** Shows what falls on the player's stage. */
  renderStageInfo(): void {
    // Leaves _shownStage alone while there are no controls, so that the stage still counts as not
    // drawn when the panel is set up.
    if (!this._ui || this._stage === this._shownStage) return;
    this._shownStage = this._stage;
    const row = QueryTools.findTpl(this._stage, "mydb_maoxianfuben_tbl");
    // The stage row names a prize row, whose text is split into items. A missing stage row leads
    // to a search for id 0.
    const things = QueryTools.findTpl(row?.prevPrize ?? 0, "mydb_eleprize_tbl")?.prevPrize;
    this._ui.listItems.array = ItemTool.splitAsItems(things);
  }

  renderHuntInfo(): void {
    if (!this._ui) return;
    this.showPrivilege();
    const { restFreeChance, restChance, maxFreeChance, maxPayChance } = this;
    const { labRestT, boxCost, labCost, btnFreeCombat } = this._ui;
    const isFree = restFreeChance > 0;
    // Once the free hunts are used up, restChance holds just paid ones, so it is set against the
    // paid limit: 4 left of 5 reads 4/5.
    const left = isFree ? `${restFreeChance}/${maxFreeChance}` : `${restChance}/${maxPayChance}`;
    const color = restChance ? "#3b9063" : "#bc3131";
    labRestT.html = `${isFree ? "今日免费" : "今日可购买"}${RTTool.cStr(left, color)}次`;
    boxCost.visible = !isFree && restChance > 0;
    if (boxCost.visible) labCost.text = this.price;
    // With paid hunts left the label is empty and boxCost shows the price instead. With none left,
    // the button offers the mall to players without the privilege and is disabled for those who
    // have it.
    btnFreeCombat.label = isFree ? "本次免费" : restChance ? "" : this.hasPrivilege ? "已无购买次数" : "获取更多次数";
    btnFreeCombat.disabled = !restChance && this.hasPrivilege;
  }

  private get price(): number {
    // The price belongs to the next purchase: after 2 bought hunts row 3 is read. If there is no
    // such row, that of LAST_PRICE counts, and without that one the price is 0.
    const next = QueryTools.findTpl(this._used.paid + 1, "mydb_shuzhibianhua_tbl");
    return (next ?? QueryTools.findTpl(LAST_PRICE, "mydb_shuzhibianhua_tbl"))?.reqYB ?? 0;
  }

  /**
   * Extra free hunts from the mall serve as the sign that the privilege is active.
   */
  private get hasPrivilege(): boolean {
    return fromMall(mall.free) !== 0;
  }

  private showPrivilege(): void {
    const { btnAct, imgAct, labAct } = this._ui;
    const { hasPrivilege } = this;
    btnAct.visible = !hasPrivilege;
    imgAct.visible = hasPrivilege;
    const end = hasPrivilege ? (SysRef.spMallManager?.getTimeByType(mall.free) ?? 0) : 0;
    countDown(labAct, end, left => (left ? `特权已激活，剩余${roughDuration(left)}` : ""));
    // A negative end stands for a privilege without a time to count down. This comes after
    // countDown, which has been given the same label.
    if (end < 0) labAct.text = "特权已激活";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnFreeCombat, btnAct } = this._ui;
    if (target === btnFreeCombat) this.hunt();
    if (target === btnAct) this.openMall();
  }

  private hunt(): void {
    const now = Date.now();
    // An ignored click doesn't move _lastHunt, so steady tapping still gets through after half a
    // second. The pause covers the way to the mall too.
    if (now - this._lastHunt < PAUSE) return;
    this._lastHunt = now;
    if (this.restChance) SysRef.combatInfoManager.income.checkEnergy2Battle(CombatType.QUICK);
    else this.openMall();
  }

  private openMall(): void {
    enter(SysRef.spMallManager, feature => feature.openMe());
  }
}

// Runs when the module is imported, so an import for its effect alone is enough to provide the
// manager.
provideManager("quickHuntManager", QuickHuntManager);
