/*
 * Runs the hub of passes: it keeps the state of three of them, lights their dots and draws the
 * chosen one. Server messages and changes of points, level or functions lead to refresh, which
 * sets the entrance and the dots even while the hub is closed and draws only when it is open. The
 * selected tab picks an entry of own; for a tab without one, render and the buttons do nothing.
 * Purchases are only asked for here, through RewardBuy and buyPoints, and their effect comes back
 * with later messages.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhanlingUI } from "#ui/zhanlingUI";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { findActivity } from "../activity/details";
import { followFunctions } from "../funcOpen/locks";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { countDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { GameAction } from "../Others/GameAction";
import { watchTabs } from "../Others/hubTabs";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CoinIcon } from "../shop/CoinIcon";
import { buyPoints, type PointSale } from "./buyPoints";
import { PASS_LEVEL, Pass } from "./Pass";
import { RewardBuy } from "./RewardBuy";
import { RewardCmd } from "./RewardCmd";
import { RewardTagType } from "./RewardTagType";
import { RewardTpl } from "./RewardTpl";
import { RewardType } from "./RewardType";

const { DAILY_REWARD, WAR_REWARD, KINGS_ROAD, LIMIT, LIMIT2, MIRROR } = RewardTagType;

/** A pass that is always there. */
interface OwnPass {
  readonly pass: Pass;
  /**
   * The red dot that refresh switches; initPanel binds it to the picture on the tab.
   */
  readonly dot: number;
  /** The function with which it opens. */
  readonly needs?: number;
  /**
   * Number of the explanation that btnIntro opens.
   */
  readonly rules: number;
  /** The action that leads to where its points are earned. */
  readonly way: number;
  /** How its points are sold. */
  readonly sale?: PointSale;
}

/**
 * Keyed by tab, which is not the type of the pass: type 1 stands on tab 0, type 2 on tab 1, type 3
 * on tab 3. An entry without a sale is drawn and treated as the kings' pass: it has its own box,
 * no stage, and warnings before its end.
 */
const own: { readonly [tab: number]: OwnPass } = {
  [DAILY_REWARD]: {
    pass: new Pass(RewardType.DAILY_REWARD, WealthType.DAILY_SCORE),
    dot: RDType.REWARD_TAB1,
    rules: 1029,
    way: 50,
    sale: { price: constants.DAILY_PASS_PRICE, item: constants.DAILY_PASS_ITEM },
  },
  [WAR_REWARD]: {
    pass: new Pass(RewardType.WAR_REWARD, WealthType.WAR_SROCE),
    dot: RDType.REWARD_TAB2,
    needs: FunID.HERO_EXPEDITION,
    rules: 1030,
    way: 47,
    sale: { price: constants.WAR_PASS_PRICE, item: constants.WAR_PASS_ITEM },
  },
  [KINGS_ROAD]: {
    pass: new Pass(RewardType.GOD_REWARD, WealthType.VCT_DWR),
    dot: RDType.REWARD_TAB3,
    needs: FunID.KINGS_ROAD,
    rules: 1090,
    way: 33,
  },
};

/** The tabs of activities, which have the pictures of these, by their families. */
const activityTabs: { readonly [family: number]: number } = { 8: LIMIT, 31: LIMIT2, 43: MIRROR };

/** So many days before its end players are warned of the end of the kings' pass. */
const WARNED = 5;

/** The hub of all passes. Three of them are its own; the others are pages of their managers. */
export class RewardManager extends ManagerBase<zhanlingUI> {
  protected override readonly keepsOthers = true;
  /** The tab with which it opens next. */
  private _tab = DAILY_REWARD;
  /**
   * Nothing sets it back, so the warning comes once in the life of this manager.
   */
  private _isWarned = false;

  constructor() {
    super(zhanlingUI, "zhanling", "zhanling.json");
  }

  protected override readonly hears = hearing({
    [RewardCmd.MSG_INFO]: state => {
      // All passes learn the state before refresh, which takes the dots and rows from them.
      for (const { pass } of Object.values(own)) pass.learn(state);
      this.refresh();
    },
    [RewardCmd.MSG_RES]: () => this.refresh(),
    [RewardCmd.REQ_BUY]: ({ nRet }) => SendMsgTools.msgByOper(RewardCmd.REQ_BUY, nRet),
    [ActivityCmd.UPDATE_SUB_ACT_STATE]: (state: netData.stLeftRedDot) => this.showActivity(state),
    [DAY_CHANGED]: () => this.closeMe(),
    [UINotice.MASTER_DAILYSCORE_CHANGE]: () => this.refresh(),
    [UINotice.MASTER_WARSCORE_CHANGE]: () => this.refresh(),
    [UINotice.VCT_DWR]: () => this.refresh(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.refresh(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.refresh(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_ZhanLing_tbl", RewardTpl);
    // Keys of an object are strings, so the tab is turned back into a number. The condition is
    // passed as a function, so it can be asked again after functions have opened.
    for (const [tab, pass] of Object.entries(own))
      TabNav.addCoInfo("tabReward", Number(tab), this, "boxReward", () => isOpen(pass));
  }

  private refresh(): void {
    // Messages can arrive before there is data of the player; his level is not asked for until
    // then.
    const canHave = world.hasData && MyLogicData.getLevel() >= PASS_LEVEL;
    SysRef.actEntranceManager?.setBtnState(BtnID.OFFER_TASK, canHave, this);
    const waiting = Object.values(own).filter(pass => canHave && isOpen(pass) && pass.pass.hasDot);
    // Passes that wait for nothing are sent as well, or their old dots would stay lit. If only the
    // kings' pass waits, REWARD_TAB3 and REWARD are on and the other two are off.
    for (const pass of Object.values(own)) RDBinder.sendTip(this, pass.dot, waiting.includes(pass));
    RDBinder.sendTip(this, RDType.REWARD, waiting.length > 0);
    if (this.isOpen) this.render();
  }

  // ---- opening

  /** Opens it with a tab, if that is there. */
  openMeByIdx(tab: number): void {
    // The mirror tab tells the player why it is closed; other tabs that are not offered are passed
    // over silently.
    if (tab === MIRROR && !SysRef.mirrorZLAct.canEnter) return SendMsgTools.message("25级开启");
    if (!TabNav.isOffered("tabReward", tab)) return;
    // Has to be set before openMe, because afterOpen selects this tab.
    this._tab = tab;
    this.openMe();
  }

  override initPanel(): void {
    const { tabReward, imgTipDaily, imgTipWar, imgTipCard, imgTipking } = this._ui;
    const { imgTipLimit, imgTipLimit2, imgTipOpRwd, imgTipMirror } = this._ui;
    RDBinder.bindRD(imgTipDaily, RDType.REWARD_TAB1);
    RDBinder.bindRD(imgTipWar, RDType.REWARD_TAB2);
    RDBinder.bindRD(imgTipCard, RDType.CARD_REWARD);
    RDBinder.bindRD(imgTipking, RDType.REWARD_TAB3);
    RDBinder.bindRD(imgTipLimit, RDType.TIME_ZL);
    RDBinder.bindRD(imgTipLimit2, RDType.TIME_ZL1);
    RDBinder.bindRD(imgTipOpRwd, RDType.OP_REWARD);
    RDBinder.bindRD(imgTipMirror, RDType.MIRROR_ZL);
    // Also runs for tabs of other managers, where render returns at once.
    tabReward.selectHandler = () => this.render();
    watchTabs(this._ui, tabReward);
  }

  override afterOpen(): void {
    const { tabReward } = this._ui;
    followFunctions(tabReward, () => tabReward.listPages());
    tabReward.selectedIndex = this._tab;
    // The wish is used up, so a plain openMe starts on the daily tab again.
    this._tab = DAILY_REWARD;
    this.render();
  }

  /** Gives the tab of an activity its picture. */
  private showActivity({ mainid, infos }: netData.stLeftRedDot): void {
    // Without infos there is no row, and the tab keeps the picture it has.
    const row = infos.length ? findActivity(infos[0].subid) : undefined;
    // Stays undefined while the window has not been made, and for a family that has no tab here.
    // Family 31, for example, leads to tab 5.
    const tab = this._ui?.tabReward.items[activityTabs[mainid]];
    if (tab && row?.btnRes) tab.skin = getFullResUrl("uiAtlasClip", "zhanling", row.btnRes);
  }

  // ---- a pass of its own

  private get shown(): OwnPass | undefined {
    // Undefined on the tabs that are not in own, so callers have to check it first.
    return own[this._ui.tabReward.selectedIndex];
  }

  private render(): void {
    if (!this.shown) return;
    const { pass, sale } = this.shown;
    const { rows, points, isBought } = pass;
    const { listTask, boxComm, boxKingRew, labScore, labKingRew, imgScore } = this._ui;
    listTask.array = rows;
    boxComm.visible = sale !== undefined;
    boxKingRew.visible = !sale;
    labScore.text = points;
    labKingRew.text = points;
    // The sale holds the key of a constant, and only the constant's value is the item.
    if (sale) CoinIcon.of(imgScore).itemID = QueryTools.getConstant(sale.item);
    const { labScoreName, labLev, labTime, imgBg, btnAct, imgState1, imgState2 } = this._ui;
    // otherwise what stands there belongs to another pass
    for (const part of [labScoreName, labLev, labTime, imgBg, btnAct, imgState1, imgState2])
      part.visible = rows.length > 0;
    // Everything below reads the first row, which a pass without rows doesn't have.
    if (!rows.length) return;
    // One row speaks for the whole pass: its name, stage and background are taken from here.
    const [{ tpl }] = rows;
    labScoreName.text = tpl.name;
    labLev.text = sale ? `${tpl.grade}级` : "";
    imgBg.skin = getFullResUrl("uiCommon", tpl.bg);
    btnAct.label = pass.offer;
    btnAct.disabled = isBought;
    // The loop above has just shown both state pictures, so this has to come after it and leaves
    // one of them visible.
    imgState1.visible = !isBought;
    imgState2.visible = isBought;
    this.showTime(this.shown);
    listTask.scrollTo(pass.firstRow);
    if (!sale) this.warn(pass);
  }

  private showTime({ pass, sale }: OwnPass): void {
    const { labTime, btnBuy } = this._ui;
    countDown(labTime, pass.end, left => {
      // Decided inside the countdown, so that the button can follow the time that is left. If
      // PASS_SALE stands for three days, it is hidden with four days left, shown with exactly
      // three, and hidden again at 0.
      btnBuy.visible = sale !== undefined && left > 0 && left <= QueryTools.getConstant(constants.PASS_SALE);
      return left ? formatDuration(left) : undefined;
    });
  }

  /** Tells once that the kings' pass ends soon. */
  private warn(pass: Pass): void {
    const left = endsSoon(pass);
    // The flag is set only when a warning is really shown, so an early visit doesn't use it up.
    if (this._isWarned || !left) return;
    this._isWarned = true;
    MessageBox.showMsg(`${left}结束，请注意及时完成任务和领取奖励！`);
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnAct, btnBuy, btnGo, btnIntro } = this._ui;
    if (!this.shown) return;
    if (target === btnAct) this.buyPass(this.shown);
    if (target === btnBuy) buyPoints(this.shown.pass, this.shown.sale!);
    if (target === btnGo) GameAction.doAction(this.shown.way);
    if (target === btnIntro) IntroPanel.getMe().showIntro(this.shown.rules);
  }

  private buyPass({ pass, sale }: OwnPass): void {
    // The recharge to order is read from a row, so without rows there is nothing to sell.
    const [row] = pass.rows;
    if (!row || pass.isBought) return;
    const buy = (): void => RewardBuy.getMe().showMe(row.tpl);
    // Passes whose points are sold go straight to the purchase window. The kings' pass asks first
    // when its end is near.
    const left = sale ? undefined : endsSoon(pass);
    if (!left) return buy();
    // The question comes before RewardBuy opens, which therefore gets no warning of its own to ask
    // again.
    MessageBox.showMsg(`${left}结束，是否进行充值？`, buy, undefined, "提示", "确 定", false, "取 消", "", false, 3);
  }
}

/**
 * A pass without needs is open from the start; for the others the function is asked at each call.
 */
const isOpen = ({ needs }: OwnPass): boolean => !needs || SysRef.funcopenManager.sysAvailable(needs);

/** How long the kings' pass still lasts, when that is not long. */
function endsSoon({ end }: Pass): string | undefined {
  // Days as a fraction, since both times are in seconds. 5.1 days give no text, while exactly 5
  // already do.
  const days = (end - world.data.srvSysSec) / inSeconds.day;
  if (days > WARNED) return undefined;
  // The day that is running is not counted: 4.2 days round up to 5 and give 4, and half a day
  // gives 0, which reads as today.
  const left = Math.ceil(days) - 1;
  return left > 0 ? `武神犒赏还剩${left}天` : "武神犒赏今天";
}

provideManager("rewardManager", RewardManager);
