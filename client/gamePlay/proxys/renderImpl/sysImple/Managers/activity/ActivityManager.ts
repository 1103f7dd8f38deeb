/*
 * Binds the activity tables to the classes that parse their rows, and handles the messages and
 * lookups that belong to no single activity. Claim results, coin amounts and block lists come in
 * from the server; the block lists are kept here and announced to the hubs when a message changes
 * them. Features register openers by subtype, and a hub hands over a row when its tab should be
 * opened that way. Registration has to come before the first such press, since an unknown subtype
 * is passed over silently.
 */
import { world } from "#client/game/acg/logic/world";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { ActivityRow } from "#client/gamePlay/rules/activityTables";
import { create } from "#engine/create";
import { askUnlessTold } from "#sys/exchange";
import { provideManager } from "#sys/SysRef";
import { RenderProxy } from "../../RenderProxy";
import { hearing, ManagerBase } from "../ManagerBase";
import { CoinType } from "../shop/CoinType";
import type { ActFrameManager } from "./ActFrameManager";
import { ActivityCmd } from "./cmd/ActivityCmd";
import { LoopBagMainTpl } from "./daily/loopBag/LoopBagMainTpl";
import { LoopBagSubTpl } from "./daily/loopBag/LoopBagSubTpl";
import { findActivity } from "./details";
import { FestDiscTpl } from "./fest/FestDiscTpl";
import { QixiLootTpl } from "./fest/qixi/QixiLootTpl";
import { FestTombTpl } from "./fest/tpl/FestTombTpl";
import { HuntTaskTpl } from "./fest/tpl/HuntTaskTpl";
import { JewelTransTpl } from "./jewelTrans/JewelTransTpl";
import { MoreActTpl } from "./moreAct/MoreActTpl";
import { RMBGiftPanel } from "./others/RMBGiftPanel";
import { ActivityMainTpl } from "./tpl/ActivityMainTpl";
import { ActivitySubTpl } from "./tpl/ActivitySubTpl";
import { CrossActRwdTpl } from "./tpl/CrossActRwdTpl";
import { CrossActTpl } from "./tpl/CrossActTpl";
import { LoopMainTpl } from "./tpl/LoopMainTpl";
import { LoopSubTpl } from "./tpl/LoopSubTpl";
import { RmbTpl } from "./tpl/RmbTpl";
import { WeekCardTpl } from "./tpl/WeekCardTpl";
import { YBLotteryTpl } from "./tpl/YBLotteryTpl";
import { YYTransTpl } from "./yyTrans/YYTransTpl";

/** Opens activities whose tab has no panel. */
interface ActOpener {
  open(row: ActivityRow, hub: ActFrameManager): void;
}

/** What all activities share: their tables, what is blocked, the results of claims, and the packs for money. */
export class ActivityManager extends ManagerBase {
  /**
   * One panel serves all callers of openRMBPanel.
   */
  private readonly _rmbGift = create(RMBGiftPanel);
  private _blockOA: readonly number[] = [];
  private _blockOAType: readonly number[] = [];
  private readonly _acts = new Map<number, ActOpener>();

  protected override readonly hears = hearing({
    [ActivityCmd.RET_GET_SUB_ACT_RWD]: ({ mainid, code }) => {
      SendMsgTools.msgByOper(ActivityCmd.RET_GET_SUB_ACT_RWD, code);
      // What the answer names mainid is used as a subid from here on: it is matched against the
      // subid of the update, and askDetails looks up the family above it.
      askUnlessTold(ActivityCmd.UPDATE_SUB_ACT, () => this.askDetails(mainid), { subid: mainid });
    },
    [ActivityCmd.MSG_COIN]: coins => this.updateCoins(coins),
    [ActivityCmd.MSG_BLOCK]: block => this.updateBlock(block),
  });

  override initManager(): void {
    this.registerTplParser("mydb_huodongzhu_tbl_utf8", ActivityMainTpl);
    this.registerTplParser("mydb_huodongzi_tbl", ActivitySubTpl);
    this.registerTplParser("mydb_rmblibao_tbl", RmbTpl);
    this.registerTplParser("mydb_xunhuanhuodongA_tbl", LoopMainTpl);
    this.registerTplParser("mydb_xunhuanhuodongB_tbl", LoopSubTpl);
    this.registerTplParser("mydb_xiangouzhu_tbl", LoopBagMainTpl);
    this.registerTplParser("mydb_xiangouzi_tbl", LoopBagSubTpl);
    this.registerTplParser("mydb_zhouka_tbl", WeekCardTpl);
    this.registerTplParser("mydb_yuanbaochoujiang_tbl", YBLotteryTpl);
    this.registerTplParser("mydb_kuafuhuodong_tbl", CrossActTpl);
    this.registerTplParser("mydb_kuafuhuodongjiangli_tbl", CrossActRwdTpl);
    this.registerTplParser("mydb_jieriduobao_tbl", QixiLootTpl);
    this.registerTplParser("mydb_yibaozhihuan_tbl", JewelTransTpl);
    this.registerTplParser("mydb_yinyangzhuanhuan_tbl", YYTransTpl);
    this.registerTplParser("mydb_duoduoyishanshop_tbl", MoreActTpl);
    this.registerTplParser("mydb_xiaofeizhuli_tbl", FestTombTpl);
    this.registerTplParser("mydb_maoxianrenwu_tbl", HuntTaskTpl);
    this.registerTplParser("mydb_zixuanchoujiang_tbl", FestDiscTpl);
  }

  private askDetails(subid: number): void {
    // The request needs both ids, but the caller passes only the activity, so its family is found
    // through findActivity. Without a row, or with type 0, nothing is sent.
    const mainid = findActivity(subid)?.type;
    if (mainid) this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid, subid });
  }

  private updateCoins({ infos }: netData.pbNormalResources): void {
    // The resource ids of the message aren't the wallet's keys, so each is translated before its
    // value is stored.
    for (const { resid, value } of infos) world.data.wealth.sv(CoinType.getWealthTypeByType(resid), value);
  }

  // ---- what nobody may open

  updateBlock({ blockids, blocktypes }: netData.pbSyncBlockMainIds): void {
    // Both lists are replaced, not merged, so an id that is missing from the new message is no
    // longer blocked. They are set before the notice below, for whoever reacts to it may call
    // isBlock at once.
    this._blockOA = blockids;
    this._blockOAType = blocktypes;
    UIStage.getInstance().closeALLFloatUI();
    // hubs look at once whether they may still be seen
    RenderProxy._this?.commandHandler(UINotice.FUNC_CONDITION_INITED);
  }

  isBlock(activity: number): boolean {
    // Compares single activities only. A blocked family isn't noticed here; blockOAType has to be
    // asked for that.
    return this._blockOA.includes(activity);
  }

  /** The blocked activities. */
  get blockOA(): readonly number[] {
    return this._blockOA;
  }
  set blockOA(activities: readonly number[]) {
    // Sets the list without closing floating windows or telling the hubs, unlike updateBlock.
    this._blockOA = activities;
  }

  /** The blocked families. */
  get blockOAType(): readonly number[] {
    return this._blockOAType;
  }
  set blockOAType(families: readonly number[]) {
    this._blockOAType = families;
  }

  // ---- for features

  /** Opens all tabs of a kind that have no panel of their own. */
  registerAct(subType: number, opener: ActOpener): void {
    // One opener stands for each subtype: registering a second one for the same subtype replaces
    // the first.
    this._acts.set(subType, opener);
  }

  openAct(row: ActivityRow, hub: ActFrameManager): void {
    this._acts.get(row.subType)?.open(row, hub);
  }

  /** Offers packs for money, by their ids. */
  openRMBPanel(packs: readonly number[], title: string): void {
    this._rmbGift.open(packs, title);
  }
}

// The name given here is the property by which others reach the manager on SysRef.
provideManager("activityMan", ActivityManager);
