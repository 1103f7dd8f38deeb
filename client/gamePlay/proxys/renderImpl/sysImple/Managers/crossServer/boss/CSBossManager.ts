/*
 * Shows the bosses shared by all servers, and sends and receives all that concerns them. Selecting
 * a boss sets _bossID, draws what is already known and asks the server; the answer replaces the
 * known state and draws the page again. A challenge first notes the boss's life, and its answer
 * updates tries, ranking and life before the record goes to the CSBossField. The ranking belongs
 * to _rankedBoss, which can differ from _bossID while an answer is on its way. The red dots are
 * worked out anew whenever the tries or the opening of the function may have changed.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { pbCrossBossFightMsgRet as codes } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { kuafubossUI } from "#ui/kuafubossUI";
import { CardTool } from "../../card/cardBase/CardTool";
import type { DamagePlace } from "../../clan/boss/ClanBossDmgCell";
import { FeatureTool } from "../../feature/FeatureTool";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { countDown, stopCountDown } from "../../Others/countDown";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import type { ListedBoss } from "./BossCell";
import type { Wound } from "./BossRankCell";
import { CSBossCmd } from "./CSBossCmd";
import { CSBossField } from "./CSBossField";
import { CSBossRankTip } from "./CSBossRankTip";
import { type CSBoss, CSBossTpl } from "./CSBossTpl";

type BossInfo = netData.pbSingleCrossBossInfo;

const RULES = 1157;
/** The first places stand on the page itself. */
const FIRST = [1, 2, 3];
/**
 * What one reward takes up in its row; renderRewards works out the width of the list from it.
 */
const ITEM_WIDTH = 106;
/** By then the server's clock has also reached the moment at which a boss comes back, in milliseconds. */
const SETTLED = 1500;

/** Everybody who has done any damage, with his place. */
const placesOf = (rank: netData.pbDetailCrossBossRank | null): Wound[] =>
  (rank?.players ?? []).filter(({ damage }) => damage > 0).map((entry, index) => ({ ...entry, rank: index + 1 }));

/** The bosses whom the players of all servers wound together. */
export class CSBossManager extends ManagerBase<kuafubossUI> {
  protected override readonly rules = RULES;
  /**
   * By bossid. Empty until the first answer; a page answer replaces the whole map, a challenge
   * just the entry of its boss.
   */
  private _bossInfo = new Map<number, BossInfo>();
  /**
   * Stays 0 until a boss is selected or the answer to a challenge names one.
   */
  private _bossID = 0;
  private _bossRank: readonly Wound[] = [];
  /** The boss whom the ranking is about. */
  private _rankedBoss = 0;
  /** How many challenges were made today. */
  private _leftTime = 0;
  /**
   * Tries per day, read once the base data are loaded. Until then it is 0, which also keeps the
   * red dot off.
   */
  private _maxChlg = 0;
  /** What was left of the boss when the last challenge was asked for. */
  private _enterHP = 0;
  /**
   * True until the first answer that finds a page to draw. Later answers then leave the player's
   * own choice alone.
   */
  private _first = true;
  private _field!: CSBossField;
  private _model?: PlayerUIRole;

  constructor() {
    super(kuafubossUI);
  }

  protected override readonly hears = hearing({
    [CSBossCmd.RET_OPER]: ({ infos, selbossid, leftfighttime, bossrank }) => {
      this._bossInfo = new Map(infos.map(info => [info.bossid, info]));
      this._leftTime = leftfighttime;
      this._bossRank = placesOf(bossrank);
      // An answer that names no boss is taken to be about the one selected now.
      this._rankedBoss = selbossid || this._bossID;
      // Without a page the data are still kept, and the dot still follows them.
      if (this._ui) this.renderAll();
      this.checkTip();
    },
    [CSBossCmd.RET_CHLG]: result => this.handleChlg(result),
    [CSBossCmd.MSG_TIME]: ({ lefttime }) => {
      this._leftTime = lefttime;
      this.renderTimes();
      this.checkTip();
    },
    [BASE_LOADED]: () => {
      this._maxChlg = QueryTools.getConstant(constants.CROSS_BOSS_TRIES);
      SysRef.funcopenManager.registerFunOpenListener(FunID.CS_BOSS, () => this.checkTip());
    },
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_kuafuboss_tbl", CSBossTpl);
    this._field = create(CSBossField);
    // The page that returns when a fight is over.
    this._field.endOpenPanel = this;
  }

  // ---- what is known

  private get bosses(): readonly CSBoss[] {
    return TplTable.getTbl("mydb_kuafuboss_tbl").getTplUnits();
  }

  private get boss(): CSBoss {
    // Finds nothing while _bossID is 0, so callers make sure first that a boss is known.
    return this.bosses.find(({ bossid }) => bossid === this._bossID)!;
  }

  /** Who has wounded the selected boss, as soon as that is known. */
  private get wounds(): readonly Wound[] {
    // After paging from one boss to another this is empty until the new ranking arrives, so nobody
    // is shown under the wrong boss.
    return this._rankedBoss === this._bossID ? this._bossRank : [];
  }

  /** The share of the boss's life that was left before the last challenge, in percent. Old fights may come before any. */
  get Precent(): number {
    // Rounded up, so a boss with any life left never counts as 0: 2,500,001 of 10,000,000 gives
    // 26.
    return this._bossID === 0 ? 100 : Math.ceil((100 * this._enterHP) / this.boss.bossHP[0]);
  }

  /** Whether the player has the heroes whom a boss asks for. */
  private meets({ condi: [star, count] }: CSBoss): boolean {
    // More stars count as well. With a condi of 8 and 3, three heroes of eight stars or more are
    // enough, and two are not.
    return SysRef.cardBagManager.Cards.filter(({ Star }) => Star >= star).length >= count;
  }

  private checkTip(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.CS_BOSS);
    // Only the first boss is looked at, so the rows must run from the easiest to the hardest. With
    // five tries a day the dot can still light after four challenges, but not after five.
    const waits = isOpen && this._leftTime < this._maxChlg && this.meets(this.bosses[0]);
    for (const dot of [RDType.CS_BOSS, RDType.CS_ENTER]) RDBinder.sendTip(this, dot, waits);
  }

  // ---- the page

  override beforeOpen(): boolean {
    // When the field takes the opening over, the page stays shut and the function isn't checked at
    // all.
    return !this._field.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.CS_BOSS);
  }

  override initPanel(): void {
    const { listBoss, imgPrev, imgNext } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.csManager);
    listBoss.selectEnable = true;
    this.renderList();
    // Set before the handler is attached, so this default doesn't reach select; afterOpen selects
    // once the page is open.
    listBoss.selectedIndex = this.bosses.length - 1;
    listBoss.selectHandler = index => this.select(index);
    UITools.bindListScrollTip(listBoss, imgNext, imgPrev);
  }

  override afterOpen(): void {
    // Runs on each opening, so the server is asked again even if the same boss is still selected.
    this.select(this._ui.listBoss.selectedIndex);
  }

  override afterClose(): void {
    MyFilters.stopBright(this._ui.barHP);
  }

  private select(index: number): void {
    const boss = this.bosses[index];
    // An index without a boss, such as -1, leaves the page as it is.
    if (!boss) return;
    // Must come before renderBoss and look, which both work with the selected boss.
    this._bossID = boss.bossid;
    const { boxModel, labName, labChapter } = this._ui;
    const monster = QueryTools.getCretTpl(boss.bossid)!;
    // The former model goes first; otherwise models would pile up in the box with each selection.
    this._model?.dispose();
    this._model = FeatureTool.getUIModel(monster.uiModel);
    if (this._model) boxModel.addChild(this._model);
    labName.text = monster.name;
    const [star, count] = boss.condi;
    labChapter.text = `注：拥有${count}个${CardTool.getStarStr(star)}英雄方可挑战`;
    this.renderRewards(boss);
    // what is known of him does until the answer comes
    this.renderBoss();
    this.look();
  }

  private look(): void {
    this.sendRpcNotice(CSBossCmd.REQ_OPER, { optype: CSBossCmd.OPER_UI, bossid: this._bossID });
  }

  /** What a challenge, the last blow and good luck bring, each with its mark. */
  private renderRewards({ chlgRwd, killRwd, oppoRwd }: CSBoss): void {
    const { listChlg } = this._ui;
    // Each item gets all three marks, and the computed key comes last to override its false. A
    // reward for the last blow thus ends with kill true, chlg and oppo false.
    const marked = (things: string, mark: "chlg" | "kill" | "oppo") =>
      ItemTool.splitAsItems(things).map(item =>
        Object.assign(item, { chlg: false, kill: false, oppo: false, [mark]: true }),
      );
    const items = [...marked(chlgRwd, "chlg"), ...marked(killRwd, "kill"), ...marked(oppoRwd, "oppo")];
    // There is one gap less than there are items: four items with a gap of 10 take 4 * 106 + 3 *
    // 10 = 454.
    listChlg.width = ITEM_WIDTH * items.length + listChlg.spaceX * (items.length - 1);
    listChlg.array = items;
  }

  private renderAll(): void {
    // The list is filled before chooseBoss selects and scrolls in it, and the boss is drawn last
    // because that choice may change him.
    this.renderList();
    if (this._first) this.chooseBoss();
    this.renderBoss();
    this.renderTimes();
  }

  private renderList(): void {
    // A boss of whom nothing is known yet is listed as not living.
    this._ui.listBoss.array = this.bosses.map(
      (boss): ListedBoss => ({ boss, lives: (this._bossInfo.get(boss.bossid)?.lefthp ?? 0) > 0 }),
    );
  }

  /** The first time the hardest boss is shown whom the player can fight. */
  private chooseBoss(): void {
    // Cleared before the selection changes, since selecting asks the server again and its answer
    // leads back here through renderAll.
    this._first = false;
    const { listBoss } = this._ui;
    // Searches from the hardest end. If the heroes suffice for the first two of four bosses and
    // both live, the index is 1. A boss without information isn't ruled out, and if none fits, the
    // last one is shown.
    const index = this.bosses.findLastIndex(boss => this._bossInfo.get(boss.bossid)?.lefthp !== 0 && this.meets(boss));
    listBoss.selectedIndex = index < 0 ? this.bosses.length - 1 : index;
    listBoss.scrollTo(listBoss.selectedIndex);
  }

  /** The boss's life, who has wounded him most, and whether he can be fought. */
  private renderBoss(): void {
    const info = this._bossInfo.get(this._bossID);
    // Before the first answer there is nothing to draw, so the page keeps what it has.
    if (!info) return;
    const { barHP, labHP, listDmg, labTime, btnChlg, labChapter } = this._ui;
    const [pool, threshold] = this.boss.bossHP;
    const left = Math.max(0, info.lefthp);
    barHP.value = left / pool;
    labHP.text = `${Math.ceil((100 * left) / pool)}%`;
    // The effect may still run from the boss shown before, so it is stopped first and started only
    // if this one is at or below his threshold.
    MyFilters.stopBright(barHP);
    if (left <= threshold) MyFilters.yyBright(barHP);
    // Always gives three entries. With two players in the ranking the third is just { rank: 3 },
    // which the cell shows as a vacant place.
    listDmg.array = FIRST.map((rank): DamagePlace => this.wounds[rank - 1] ?? { rank });
    // A countdown for the boss shown before would otherwise go on writing into the same label.
    stopCountDown(labTime);
    labTime.text = "";
    // Both are in seconds of the server's clock; a moment that has passed hides the label.
    labTime.visible = info.relivetime > world.data.srvSysSec;
    if (labTime.visible)
      countDown(labTime, info.relivetime, "[hour]:[mm]:[ss]", () => {
        labTime.visible = false;
        // The page may have been closed during the wait, in which case nothing is asked.
        timer.once(SETTLED, this, () => this.isOpen && this.look());
      });
    const isWorthy = this.meets(this.boss);
    // Grey is only the look: a tap still sends the challenge, and the server's answer tells what
    // is wrong.
    btnChlg.gray = !isWorthy || left === 0;
    labChapter.visible = !isWorthy;
  }

  private renderTimes(): void {
    // Shows the tries that are left: with one of five used it reads 4/5.
    if (this._ui) this._ui.labChlgTime.text = `${this._maxChlg - this._leftTime}/${this._maxChlg}`;
  }

  // ---- the fight

  private challenge(): void {
    const info = this._bossInfo.get(this._bossID);
    if (!info) return;
    // Noted now because the answer overwrites lefthp with what the fight has left, while the
    // combat display needs the life at its start.
    this._enterHP = info.lefthp;
    this.sendRpcNotice(CSBossCmd.REQ_OPER, { optype: CSBossCmd.OPER_KILL, bossid: this._bossID });
  }

  private handleChlg(result: netData.pbCrossBossFightMsgRet): void {
    const { thecode, selboss, leftfighttime, bossrank, simpleinfo, fightresult, fightprizes } = result;
    SendMsgTools.msgByOper(CSBossCmd.RET_CHLG, thecode);
    // somebody else has killed him before
    if (thecode === codes.EC_DIE) this.look();
    // Any code but 0 is a refusal, after which tries, ranking and life stay as they were.
    if (thecode) return;
    this._leftTime = leftfighttime;
    this.renderTimes();
    this._bossRank = placesOf(bossrank);
    // the player may have looked at another one meanwhile
    this._bossID = this._rankedBoss = selboss || this._bossID;
    if (simpleinfo) this._bossInfo.set(simpleinfo.bossid, simpleinfo);
    // Comes after all state is set, since the field reads Precent when the fight starts, and that
    // looks up the boss by _bossID.
    this._field.playCombat(fightresult!, fightprizes);
    this.checkTip();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnChlg, btnDetail } = this._ui;
    // Sent even if the boss seems dead or too hard; challenge itself stops only when nothing is
    // known of him.
    if (target === btnChlg) this.challenge();
    else if (target === btnDetail) CSBossRankTip.getMe().open({ infos: this.wounds });
  }
}

provideManager("csBossManager", CSBossManager);
