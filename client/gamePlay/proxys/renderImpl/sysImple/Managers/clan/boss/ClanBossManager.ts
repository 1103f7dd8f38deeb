/*
 * Runs the page of the guild's bosses: which chapter is open, how much life the boss has left, and
 * what fighting, sweeping, buying attempts or raising the blessing costs. The server's info
 * message gives the chapter, the day's counts and the blessing, and redraws the page; choosing a
 * chapter asks for its ranking, whose answer redraws only the list and the panel. Nothing is
 * counted ahead here: a tap sends a request, and the numbers change when the server tells them.
 * The red dots are worked out from the same state, also while the page is closed.
 */
import { world } from "#client/game/acg/logic/world";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { isUnderWay } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { guildbossUI } from "#ui/guildbossUI";
import { FeatureTool } from "../../feature/FeatureTool";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { countDown, stopCountDown } from "../../Others/countDown";
import { FunID } from "../../Others/FunID";
import { MessageBoxCostA } from "../../Others/MessageBoxCostA";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { ClanCmd } from "../ClanCmd";
import { MyClanData } from "../MyClanData";
import { ClanBossRwdTpl } from "../tpl/ClanBossRwdTpl";
import { ClanBossTpl } from "../tpl/ClanBossTpl";
import type { BossChapter } from "./ClanBossBox";
import { ClanBossCmd } from "./ClanBossCmd";
import { ClanBossDmgTip } from "./ClanBossDmgTip";
import "./ClanBossField";
import { ClanBossRwdTip } from "./ClanBossRwdTip";

type Boss = RowIn<"mydb_guildboss_tbl">;
type Info = netData.stSyncClanBossInfo;
/**
 * The rank isn't sent; updateRank adds it from the order of the entries.
 */
type Wound = netData.stClanBossDamageDB_rank & { rank: number };

/** Who has wounded a boss, and what is left of him. */
export interface Wounds extends Omit<netData.stReturnClanBossDamageRank, "infos"> {
  infos: readonly Wound[];
}

const RULES = 15;
const INGOTS = 2;
/** The first places stand on the page itself. */
const FIRST = [1, 2, 3];
/** A fight that follows a purchase waits until that has arrived. */
const PAUSE = 300;
/** Where the challenge stands: alone, and beside the sweep. */
const challengeX = { alone: 375, beside: 520 };
/** So many chapters are seen before the present one. */
const BEHIND = 2;

const plain = (text: string | number): string => RTTool.cStr(text, "#87655e", 28);
const number = (value: number): string => RTTool.cStr(StrTools.getCurrencyStr(value), "#3b9063", 28);

/** What the guild's members do to one boss after the other. */
export class ClanBossManager extends ManagerBase<guildbossUI> {
  protected override readonly rules = RULES;
  /** What the server has told last; nothing before that, and without a guild. */
  private _info?: Info;
  /** Who has wounded each boss, by his monster. */
  private readonly _bossRank = new Map<number, Wounds>();
  /** The chapter that is shown, from 0. */
  private _prevIndex = -1;
  /** What was seen last of a boss's life. */
  private _precent = 0;
  /**
   * Kept so that it can be disposed of when another chapter is shown.
   */
  private _model?: PlayerUIRole;

  constructor() {
    super(guildbossUI, undefined, "guild.json");
  }

  protected override readonly hears = hearing({
    [ClanBossCmd.MSG_INFO]: info => {
      // Stored before anything is drawn, since attempts, prices and the chapter are all read from
      // it.
      this._info = info;
      if (this.isOpen) this.render();
      this.checkTip();
    },
    [ClanBossCmd.RET_DMG_RANK]: wounds => this.updateRank(wounds),
    [ClanCmd.CLAN_UPDATED]: () => this.checkTip(),
    [ClanCmd.RET_EXITED]: () => this.leave(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_guildboss_tbl", ClanBossTpl);
    this.registerTplParser("mydb_guildbosspaihang_tbl", ClanBossRwdTpl);
  }

  // ---- what is known

  /** The share of a boss's life that was seen last, in percent. */
  get Precent(): number {
    // ClanBossField passes this on when a fight starts.
    return this._precent;
  }

  private get bosses(): readonly Boss[] {
    return TplTable.getTbl("mydb_guildboss_tbl").getTplUnits();
  }

  /** The chapter that can be fought, from 1; there may be none after the last. */
  private get chapter(): number {
    // Without info, or with an index of 0, the first chapter counts as open.
    return this._info?.index || 1;
  }

  private get boss(): Boss {
    // Undefined while no chapter is shown, whatever the type says, hence the careful access in
    // wounds.
    return this.bosses[this._prevIndex];
  }

  private get wounds(): Wounds | undefined {
    return this._bossRank.get(this.boss?.bossID);
  }

  private isKilled({ id, bossID }: Boss): boolean {
    // A ranking with no life left may arrive before the info that moves the chapter on; either is
    // enough. The ids are compared with chapters, so they have to run from 1 in the table's order.
    return id < this.chapter || this._bossRank.get(bossID)?.bosshp === 0;
  }

  /** Attempts and purchases that are left today, and what the next one costs. */
  private get attempts(): number {
    const { daily = 0, buy = 0 } = this._info ?? {};
    // Each purchase adds one attempt: with two free ones, daily 2 and buy 1 leave 2 - 2 + 1 = 1.
    // The result is held at 0 or above.
    return Math.max(0, QueryTools.getConstant(constants.GUILD_BOSS_TRIES) - daily + buy);
  }
  private get purchases(): number {
    return Math.max(0, QueryTools.getConstant(constants.GUILD_BOSS_BUYS) - (this._info?.buy ?? 0));
  }
  private get price(): number {
    const { GUILD_BOSS_PRICE, GUILD_BOSS_RAISE } = constants;
    // Rises by the same step with each purchase of the day: from 50 by 50, the third costs 50 + 50
    // * 2 = 150.
    return QueryTools.getConstant(GUILD_BOSS_PRICE) + QueryTools.getConstant(GUILD_BOSS_RAISE) * (this._info?.buy ?? 0);
  }

  /** The most that the player has done to the shown boss at once. */
  private get best(): number {
    // 0 when the ranking hasn't arrived or the player isn't in it; renderPanel hides the sweep on
    // that.
    return this.wounds?.infos.find(({ szname }) => MyLogicData.isMe(szname))?.highestVal ?? 0;
  }

  private updateRank(wounds: netData.stReturnClanBossDamageRank): void {
    // The order in which the server sends the entries is taken as the ranking, so it must not be
    // changed here.
    const infos = wounds.infos.map((entry, index) => ({ ...entry, rank: index + 1 }));
    this._bossRank.set(wounds.bossId, { ...wounds, infos });
    if (this.isOpen) {
      // Not render: that would choose the chapter anew and ask for its ranking, and each answer
      // would lead to the next request.
      this.renderList();
      this.renderPanel();
    }
    this.checkTip();
  }

  private leave(): void {
    // Forgotten before checkTip runs, so that the dots go out, and before the panels close.
    this._info = undefined;
    this._bossRank.clear();
    this.checkTip();
    for (const panel of [ClanBossDmgTip.getMe(), ClanBossRwdTip.getMe(), this]) if (panel.isOpen) panel.closeMe();
  }

  private checkTip(): void {
    const isMember = SysRef.funcopenManager.sysAvailable(FunID.CLAN_BOSS) && MyClanData.ClanName !== "";
    // Undefined before the first info and after the last chapter; both mean that no dot is shown.
    const boss = this._info && this.bosses[this.chapter - 1];
    const waits = isMember && boss !== undefined && !this.isKilled(boss) && this.attempts > 0;
    // The guild's own entry and that of the boss get the same answer.
    for (const dot of [RDType.CLAN, RDType.CLAN_BOSS]) RDBinder.sendTip(this, dot, waits);
  }

  // ---- the page

  override beforeOpen(): boolean {
    if (!MyClanData.ClanName) SendMsgTools.message("未加入家族");
    else if (!SysRef.clanBossField.openByCombating()) return SysRef.funcopenManager.panelCanOpen(FunID.CLAN_BOSS);
    return false;
  }

  override initPanel(): void {
    const { listBoss } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.clanManager);
    listBoss.selectEnable = true;
    listBoss.selectHandler = index => this.onListSelect(index);
  }

  override afterOpen(): void {
    this.render();
  }

  /** Shows everything anew, with the boss who can be fought. */
  private render(): void {
    const { listBoss, labChlgTime, labBuyTime } = this._ui;
    labChlgTime.text = this.attempts;
    labBuyTime.text = `${this.purchases}）`;
    this.renderList();
    this.renderBuff();
    // Forgets the shown chapter, or onListSelect would stop at an unchanged index and neither
    // redraw the boss nor ask for his ranking.
    this._prevIndex = -1;
    // The chapter can lie past the last boss; the last one is then shown.
    const latest = Math.min(this.chapter, this.bosses.length) - 1;
    listBoss.selectedIndex = latest;
    // If setting the index has already called the handler, this call ends at its first check.
    this.onListSelect(latest);
    // Chapter 6 has index 5, so the list starts at index 3; for the first chapters it stays at 0.
    listBoss.scrollTo(Math.max(0, latest - BEHIND));
  }

  private renderList(): void {
    // Built anew each time, because both locks and kills change with the server's messages.
    this._ui.listBoss.array = this.bosses.map(
      (tpl): BossChapter => ({
        tpl,
        fellowTpl: QueryTools.getCretTpl(tpl.bossID),
        lock: tpl.id > this.chapter,
        kill: this.isKilled(tpl),
      }),
    );
  }

  private onListSelect(index: number): void {
    const { listBoss, boxModel, labName, labChapter, listChlg, listKill } = this._ui;
    if (index < 0 || index === this._prevIndex) return;
    // The index runs from 0 and the chapter from 1, so with chapter 1 only index 0 passes.
    if (index >= this.chapter) {
      SendMsgTools.message("请先击败前置BOSS");
      // Puts the mark back on the chapter that is still shown; a call of the handler for it does
      // nothing.
      listBoss.selectedIndex = this._prevIndex;
      return;
    }
    // Has to be set before this.boss is read below, which looks the row up by it.
    this._prevIndex = index;
    const { bossID, bossName, desc, modelScale, chlgRwds, killRwds } = this.boss;
    this._model?.dispose();
    this._model = FeatureTool.getUIModel(QueryTools.getCretTpl(bossID)!.uiModel);
    // The table gives the scale in ten-thousandths: 15000 becomes 1.5.
    if (this._model) boxModel.addChild(this._model).scale(modelScale / 10_000);
    labName.text = bossName;
    labChapter.text = desc;
    listChlg.array = ItemTool.splitAsItems(chlgRwds);
    listKill.array = ItemTool.splitAsItems(killRwds);
    // Draws what is already known of this boss at once; the answer to the request below brings it
    // up to date through updateRank.
    this.renderPanel();
    this.sendRpcNotice(ClanBossCmd.REQ_DMG_RANK, { bossId: bossID });
  }

  /** The boss's life, who has wounded him most, and what can be done. */
  private renderPanel(): void {
    const { barHP, labHP, labDetail, listDmg, btnChlg, btnAuto, imgTip } = this._ui;
    const { wounds, boss, best } = this;
    const isKilled = this.isKilled(boss);
    // A share from 0 to 1. It is also 0 while the ranking hasn't arrived, when labDetail is
    // hidden.
    const life = wounds && !isKilled ? wounds.bosshp / boss.maxhp : 0;
    // Rounded up, so that 1 point of 2,500,000 still reads 1% and not 0%.
    this._precent = Math.ceil(100 * life);
    barHP.value = life;
    labHP.text = `${this._precent}%`;
    labDetail.visible = wounds !== undefined;
    // A place that nobody has taken gets its rank alone, which the cell shows as free.
    listDmg.array = FIRST.map(rank => wounds?.infos[rank - 1] ?? { rank });
    // A beaten boss shows both buttons, but disabled; otherwise a sweep needs damage that it can
    // repeat.
    btnAuto.visible = isKilled || best > 0;
    btnChlg.x = btnAuto.visible ? challengeX.beside : challengeX.alone;
    btnChlg.disabled = btnAuto.disabled = isKilled;
    imgTip.visible = !isKilled && this.attempts > 0;
  }

  // ---- the guild's blessing

  /** Its level, 0 when it is over. */
  private get buffLevel(): number {
    const { buffLev = 0, buffSec = 0 } = this._info ?? {};
    // The info may still carry the old level after its end, so the server's clock decides.
    return buffSec > world.data.srvSysSec ? buffLev : 0;
  }

  private statusAt(level: number) {
    // There is no row past the highest level; renderBuff then hides the button and raiseBuff
    // stops.
    return QueryTools.getLevelTpl(QueryTools.getConstant(constants.GUILD_BLESSING), level, "mydb_status_tbl");
  }

  private renderBuff(): void {
    const { htmlBuff, imgBuff, btnBuff, labTime } = this._ui;
    const { buffLevel: level } = this;
    // Without a blessing the text of the first level is shown, as what could be had.
    const status = this.statusAt(level || 1);
    // The colours written in the table are all replaced by one.
    htmlBuff.html = StrTools.formatHTML(status?.desc ?? "").replace(/#[0-9a-f]{6}/g, "#493333");
    imgBuff.resID = this.statusAt(1)?.icon;
    btnBuff.skin = getFullResUrl("uiAtlasClip", "guild", level ? "sbtn_sj.png" : "sbtn_jh.png");
    btnBuff.visible = this.statusAt(level + 1) !== undefined;
    // Each info draws this anew, so the former countdown has to end before another starts on the
    // same label.
    stopCountDown(labTime);
    labTime.text = "";
    // When it runs out this is drawn once more, now with level 0, which starts no further
    // countdown.
    if (level) countDown(labTime, this._info!.buffSec, "([hh]:[mm]:[ss]后失效)", () => this.renderBuff());
  }

  private raiseBuff(): void {
    // The level at the time of asking; the price is worked out from it, and confirming compares it
    // with the level then.
    const { buffLevel: level } = this;
    const next = this.statusAt(level + 1);
    if (!next) return;
    // With a price of 50 and a raise of 50, level 1 costs 50 and level 2 costs 50 + 50 * 1 = 100.
    const { GUILD_BLESSING_PRICE, GUILD_BLESSING_RAISE } = constants;
    MessageBoxCostA.getMe().open({
      desc:
        plain(`${level ? "升级" : "激活"}后指定时间内家族所有成员`) +
        StrTools.formatHTML(next.desc).replaceAll("22px", "28px"),
      costType: INGOTS,
      costNum: QueryTools.getConstant(GUILD_BLESSING_PRICE) + QueryTools.getConstant(GUILD_BLESSING_RAISE) * level,
      confirm: "激活",
      // every member can raise it, and the next level costs more
      fun: () =>
        this.buffLevel === level
          ? this.sendRpcNotice(ClanBossCmd.REQ_ADD_BUFF)
          : SendMsgTools.message("家族祝福的等级已变化，请重新确认"),
    });
  }

  // ---- what the player does

  /** Fights the boss, or repeats the best attempt. */
  private reqChlg(battle: boolean): void {
    const word = battle ? "挑战" : "扫荡";
    const ask = (): void => this.sendRpcNotice(ClanBossCmd.REQ_CHLG, { battle });
    // Attempts that are left go before purchases. A fight then starts without a question, while a
    // sweep asks first, because it repeats a known damage.
    if (this.attempts && battle) ask();
    else if (this.attempts)
      MessageBox.showMsg(
        RTTool.cStr("确定按照上次挑战的伤害量", "#87655e") +
          RTTool.cStr(StrTools.getCurrencyStr(this.best), "#3b9063") +
          RTTool.cStr("扫荡一次吗？", "#87655e"),
        ask,
      );
    else if (this.purchases)
      this.buy(
        `${plain(`是否购买一次${word}？`)}<br/>${battle ? "" : plain("(扫荡根据上次的伤害量") + number(this.best) + plain("进行结算)")}`,
        () => timer.once(PAUSE, {}, ask),
      );
    else SendMsgTools.message(`您当日已无${word}次数,且购买次数已用完`);
  }

  /** Each attempt costs more than the one before: until that one is there, nobody is asked for the next. */
  private buy(desc: string, done?: () => void): void {
    if (isUnderWay(ClanBossCmd.REQ_BUY_TIME)) return;
    // The boss at the time of asking, to be compared with the one shown when the player confirms.
    const { boss } = this;
    const fun = (): void => {
      // the next boss can't be swept yet
      if (done && boss !== this.boss) return SendMsgTools.message("该首领已被击败");
      // Stops before both requests, so an attempt isn't sent after a purchase that can't be paid.
      if (CoinType.getCoinNum(CoinType.YB) < this.price) return SendMsgTools.message("元宝不足");
      this.sendRpcNotice(ClanBossCmd.REQ_BUY_TIME);
      // Only a purchase made for a fight or a sweep goes on to it; btnAdd just adds the attempt.
      done?.();
    };
    MessageBoxCostA.getMe().open({ desc, costType: INGOTS, costNum: this.price, confirm: "确定", fun });
  }

  private showRewards(): void {
    // The bossID of the reward table is matched with the id of the chapter, not with the monster's
    // bossID, by which rankings are kept.
    const bands = TplTable.getTbl("mydb_guildbosspaihang_tbl").getTplUnits({ bossID: this.boss.id });
    // An index of -1, for no ranking or no entry, becomes place 0 below, which the panel takes as
    // unranked.
    const place = this.wounds?.infos.findIndex(({ ownerId }) => ownerId === world.data.OnlyId) ?? -1;
    ClanBossRwdTip.getMe().showInfo(bands, place + 1);
  }

  private showDamage(): void {
    if (this.wounds) ClanBossDmgTip.getMe().showInfo(this.wounds);
    else SendMsgTools.message("暂无排行数据");
  }

  /**
   * The keys must equal the names of the parts on the page, for mouse_click finds the action by
   * the name of what was tapped.
   */
  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnChlg: () => this.reqChlg(true),
    btnAuto: () => this.reqChlg(false),
    btnAdd: () => this.buy(plain("是否购买一次挑战次数")),
    btnBuff: () => this.raiseBuff(),
    btnRwd: () => this.showRewards(),
    btnDetail: () => this.showDamage(),
    labDetail: () => this.showDamage(),
  };

  override mouse_click({ target }: ClickEvent): void {
    // Taps on parts without an entry do nothing.
    this._buttons[target.name]?.();
  }
}

provideManager("clanBossManager", ClanBossManager);
