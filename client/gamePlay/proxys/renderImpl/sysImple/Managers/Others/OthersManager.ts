import { ScaleButton } from "#client/customUI/ScaleButton";
import { world } from "#client/game/acg/logic/world";
import { LoginCmd } from "#client/game/acg/login/LoginCmd";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { fullName } from "#client/game/acg/render/sysTools/utils/names";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { readPairs } from "#client/game/resource/format/lists";
import { dayAfter } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { nextRound } from "#client/gamePlay/rules/goldenTouch";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { page } from "#engine/host/page";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { provideManager, SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { found } from "../found";
import { IconGrid } from "../grid/IconGrid";
import { ItemCmd } from "../item/ItemCmd";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { ReChargeTpl } from "../recharge/ReChargeTpl";
import { CoinTpl } from "../shop/CoinTpl";
import { CoinType } from "../shop/CoinType";
import { AchTpl } from "../vip/AchTpl";
import { VIPTpl } from "../vip/VIPTpl";
import { OperMsgCus, type OperRet } from "./cmdCus/OperMsgCus";
import { DCTipPanel } from "./DCTipPanel";
import { itemRelay } from "./itemRelay";
import { OthersCmd } from "./OthersCmd";
import { PrizeEffect } from "./PrizeEffect";
import { ReconnectTip } from "./ReconnectTip";
import { RoleHeadBox } from "./runtime/RoleHeadBox";
import { ActHideTpl } from "./tpl/ActHideTpl";
import { FuncOpenTpl } from "./tpl/FuncOpenTpl";
import { GetItemTpl } from "./tpl/GetItemTpl";
import { LimitFuncTpl } from "./tpl/LimitFuncTpl";
import { LocalizationTpl } from "./tpl/LocalizationTpl";
import { SelectBoxTpl } from "./tpl/SelectBoxTpl";
import { SkipBattleTpl } from "./tpl/SkipBattleTpl";
import { StringTpl } from "./tpl/StringTpl";

/** A label that shows how much of a currency the player has. */
interface Binding {
  lab: Label;
  cb?: (amount: number) => void;
}

/** A message with a battle in it: one of these is there. */
interface FightInfo {
  fightrollback?: netData.pbFightResult | null;
  fightrecord?: netData.pbFightResult | null;
  fightresult?: netData.pbFightResult | null;
}
type Robot = RowIn<"mydb_racebot_tbl_utf8">;

/** The entrance of the customer service. */
const SERVICE = 64;
/** A short break of the line needs no notice. */
const PATIENCE = 2000;

/** What conditions ask of a player, by their kinds: his level, his stage, his floor of the trial tower. */
const progress: { readonly [kind: number]: () => number } = {
  1: MyLogicData.getLevel,
  2: () => (SysRef.autoHuntingManager?.stageID ?? 1) - 1,
  3: () => SysRef.practiceTower?.myInfo?.topfloor ?? 0,
};

/**
 * What belongs to no single feature: results of requests, what the player has got, labels that follow the wallet, the
 * connection's end, and small things that many screens ask for.
 */
export class OthersManager extends ManagerBase {
  /** The labels by the wallet's types. */
  private readonly _wealthBinder = new Map<number, Binding[]>();
  /** What leads to more of a currency, with the wallet's type of it. */
  private readonly _wealthBuyer = new WeakMap<Container, number>();
  /** The server has ended the game here, and only a new page leads back. */
  private _isOver = false;
  /** The player has been in the game: from then on a lost connection is his concern. */
  private _entered = false;

  protected override readonly hears = hearing({
    ...itemRelay,
    [OthersCmd.TIP_OPER_RET]: result => this.showResult(result as unknown as OperRet),
    [LoginCmd.INFO_LOGIN_ELSEWHERE]: () => this.handleLoginElsewhere(),
    // the login tells the player
    [LoginCmd.TIP_ACCOUNT_FREEZE]: () => this.endGame(),
    logicShowOffLine: () => this.handleDC(),
    [OthersCmd.TIP_GOT_ITEM]: gains => this.showGains(gains),
    [SERVER_READY]: () => this.serverReady(),
    [OthersCmd.I64_TEST]: (echo: netData.stClanAddItem) => this.sendRpcNotice(OthersCmd.I64_TEST, echo),
    addMasterOk: () => PfApi.getMe().checkGetPfGift(),
    [UINotice.UPDATE_WEALTH]: ({ type }: { type: number }) => this.wealthChanged(type),
    [UINotice.MASTER_BASE_ATTRI_CHANGE]: () => this.allWealthChanged(),
    [UINotice.VIP_LEV_CHANGE]: RoleHeadBox.refreshData,
    [UINotice.MASTER_LEVEL_CHANGE]: RoleHeadBox.refreshData,
    [UINotice.AVATAR_FEATURE_CHANGE]: () => this.looksChanged(),
    [UINotice.MASTER_EXP_CHANGE]: RoleHeadBox.refreshData,
    [UINotice.UPDATE_PALYER_NAME]: RoleHeadBox.refreshData,
    [UINotice.MASTER_ABILITY_CHANGE]: RoleHeadBox.refreshData,
  });

  override initManager(): void {
    this.registerTables();
    this.registerRpcDecoder(OthersCmd.TIP_OPER_RET, "netData.stNoticeCode", OperMsgCus);
    EventBridge.getMe().on("sceneChange", this, this.cameBack);
    // in a browser the page itself is put away; with the next frame the clock knows for how long
    stage.on("visibility", this, (isShown: boolean) => isShown && timer.callLater(this, this.cameBack));
  }

  private registerTables(): void {
    this.registerTplParser("mydb_huoqutujing_tbl", GetItemTpl);
    this.registerTplParser("mydb_jiemianguihua_tbl", ActHideTpl);
    this.registerTplParser("mydb_String_tbl", StringTpl);
    this.registerTplParser("mydb_tiaoguozhandou_tbl", SkipBattleTpl);
    this.registerTplParser("mydb_FunctionOpen_tbl", FuncOpenTpl);
    this.registerTplParser("mydb_localization_tbl", LocalizationTpl);
    this.registerTplParser("mydb_recharge_tbl", ReChargeTpl);
    this.registerTplParser("mydb_OptionsBox_tbl", SelectBoxTpl);
    this.registerTplParser("mydb_ziyuanmeiju_tbl", CoinTpl);
    this.registerTplParser("mydb_xianshiwanfa_tbl", LimitFuncTpl);
    this.registerTplParser("mydb_vipconfig_tbl", VIPTpl);
    this.registerTplParser("mydb_chengjiu_tbl", AchTpl);
  }

  private showResult(result: OperRet): void {
    SendMsgTools.msgByOper(result.szCmdID, result.dwRet, result);
  }

  /** What the player has got. A great hero appears in person before. */
  private showGains({ infos, inPassing }: netData.stGetNewItemsRet): void {
    if (inPassing) for (const item of ItemTool.querySrvItems(infos)) SendMsgTools.messageItem(item);
    else
      PrizeEffect.afterAll(() => {
        if (!found("CardAniPanel")?.getMe().showGift(infos)) ItemGetPanel.getMe().showGift(infos);
      });
  }

  private serverReady(): void {
    this._entered = true;
    SysRef.actEntranceManager?.setBtnState?.(SERVICE, PfApi.getMe().canService, this);
    RoleHeadBox.refreshData();
  }

  private looksChanged(): void {
    RoleHeadBox.refreshData();
    FeatureTool.updateMyUIModel();
  }

  // ---- the connection

  /** The line is dead. Each login hears of it once. */
  handleDC(): void {
    if (!ACGRender.loginOK) return;
    ACGRender.loginOK = false;
    const notice = ReconnectTip.getMe();
    if (!this._isOver && !notice.isOpen) timer.once(PATIENCE, notice, notice.reconnect);
  }

  /** The account is in use on another device, which ends the game here. */
  handleLoginElsewhere(): void {
    this.endGame();
    DCTipPanel.getMe().openMe();
  }

  private endGame(): void {
    ACGRender.loginOK = false;
    this._isOver = true;
  }

  /** The host shows the game again, whose line may have died meanwhile. */
  private cameBack(): void {
    if (this._entered && !this._isOver) ReconnectTip.getMe().checkReconnect();
  }

  // ---- the wallet

  /**
   * Keeps a label up to date with an amount of the wallet. A click on `buy` leads to more of it; the callback gets the
   * amount now and at each change.
   */
  bindWealth(type: number, lab: Label, buy?: Container, cb?: (amount: number) => void): void {
    const bindings = this._wealthBinder.get(type) ?? [];
    if (bindings.some(binding => binding.lab === lab)) return;
    this._wealthBinder.set(type, [...bindings, { lab, cb }]);
    showAmount({ lab, cb }, type);
    if (!buy) return;
    this._wealthBuyer.set(buy, type);
    buy.on("click", this, this.getMore);
  }

  /** Lets go of all labels of a currency. */
  releaseWealth(type: number): void {
    this._wealthBinder.delete(type);
  }

  private getMore({ currentTarget }: ClickEvent): void {
    CoinType.getCoinWay(CoinType.getTypeByWealthType(this._wealthBuyer.get(currentTarget)!));
  }

  private wealthChanged(type: number): void {
    this.refreshLabels(type);
    ACGRender.proxy?.commandHandler(ItemCmd.UPDATE_WEALTH, { type });
  }

  private allWealthChanged(): void {
    for (const type of this._wealthBinder.keys()) this.refreshLabels(type);
    ACGRender.proxy?.commandHandler(ItemCmd.UPDATE_WEALTH, { type: 0 });
  }

  private refreshLabels(type: number): void {
    const bindings = this._wealthBinder.get(type)?.filter(({ lab }) => !lab.destroyed);
    if (!bindings) return;
    this._wealthBinder.set(type, bindings);
    for (const binding of bindings) showAmount(binding, type);
  }

  // ---- other players

  /** Asks for a player's details, which open when they come. */
  reqTargetInfo(dwOnlyId: number): void {
    this.sendRpcNotice("2.16", { dwOnlyId });
  }

  /** The name as other servers see it. */
  getPlatformName(name: string): string {
    return fullName(name);
  }

  /** The portrait of a player whom the server makes up. */
  getBotIcon(botId: number): string | undefined {
    return findRobot(botId)?.head;
  }

  /** Dresses a picture as such a player's frame: that of his first hero. */
  setBotPortBorder(image: IconApe, botId: number, robot?: Pick<Robot, "card">): void {
    const [hero] = readPairs((robot ?? findRobot(botId))?.card);
    const row = hero && QueryTools.getTpl(hero.type, "mydb_monster_tbl");
    if (row) FeatureTool.setCosPortBorder(image, row.portBorder);
  }

  /** Shows the battle of a message once more. */
  replay({ fightrollback, fightrecord, fightresult }: FightInfo): void {
    const fight = fightrollback ?? fightrecord ?? fightresult;
    if (fight) SysRef.combatChlgManager?.handleChlgCombat(fight, true);
  }

  // ---- numbers that many features ask for

  /** What the player's VIP level, or another one, gives of a `PrivilegeType`. */
  getVIPTimeByType(type: number, row = world.data.vipTpl): number {
    return row?.privDic[type] ?? 0;
  }

  /** How much energy the player can have for his orders. */
  get MaxEnergy(): number {
    return QueryTools.findTpl(MyLogicData.VipLev, "mydb_vipconfig_tbl")?.maxEnergy ?? 0;
  }

  /** The next round number above an amount. */
  getInte(amount: number): number {
    return nextRound(amount);
  }

  /** How far the player has come: 1 for his level, 2 for his stage, 3 for his floor of the trial tower. */
  getValByType(kind: number): number {
    return progress[kind]?.() ?? 0;
  }

  /** Milliseconds until a day of the server ends; day 0 is that of its opening. */
  getLeftTime(day: number): number {
    const { openSrvSec, srvSysSec } = world.data;
    return 1000 * (dayAfter(openSrvSec, day + 1) - srvSysSec);
  }

  // ---- panels

  /** Lets a click anywhere on a panel close it, unless it hits a button or an item. */
  click2CloseMe(manager: Pick<ManagerBase, "closeMe">, view: Container): void {
    view.on("click", manager, ({ target }: ClickEvent) => {
      const pressed = target instanceof ScaleButton || target instanceof IconGrid;
      if (!pressed && UIStage.getInstance().closesByTap(view)) manager.closeMe();
    });
  }
}

function showAmount({ lab, cb }: Binding, type: number): void {
  const amount = world.data.wealth.getNumByType(type);
  lab.text = StrTools.getCurrencyStr(amount);
  cb?.(amount);
}

function findRobot(id: number): Robot | undefined {
  const row = QueryTools.findTpl(id, "mydb_racebot_tbl_utf8");
  if (!row) page.alert(`机器人id->${id}`);
  return row;
}

provideManager("othersManager", OthersManager);
