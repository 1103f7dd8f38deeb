import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { type Pair, readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { CretRow, HeroRow, SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { Framework } from "#client/vudra/framework/Framework";
import { SysRef } from "#sys/SysRef";
import { type Attr, AttrType } from "../../attr/AttrType";
import { CardCmd } from "../cmd/CardCmd";
import type { DisplayRecord, HeroRecord } from "./HeroRecord";
import { getBonusCP, getInsAttr, getInsAttrByID } from "./heroAttrs";
import type { Condition } from "./hiredHeroes";
import { findObstacle } from "./obstacles";
import { genEquips, genFates, standardKit } from "./standardKit";

/** A skill that a hero shows; `act` tells whether his rank has brought it to him. */
export interface ShownSkill {
  dwBaseId: number;
  dwLevel: number;
  act: boolean;
  templateInfo?: SkillRow;
  baseInfo?: SkillRow;
}

/** A divine stone after `RuneManager` has prepared it. */
type PreparedStone = netData.pbAmulet & { data: { onlyid: number } };

/** One hero as every screen sees him: his record and the row of his template, which changes with his star. */
export class Card {
  locked = false;
  /** His place, in a line-up that shows him. */
  pos = 0;
  /** The hero's state in a mode that goes on with the life that he has left. */
  ext?: Condition;
  /** The heroes before and after him where the player pages through a list. */
  Prev?: Card;
  Next?: Card;

  private _playerOnlyID = 0;
  private _disposed = false;
  private _backItem?: readonly netData.stTaskItem[];
  private _backItems: netData.stBaseItemInfo[] = [];
  private _tpl?: CretRow;
  private _power?: number;

  /** Finds the row by the record unless it is given. */
  constructor(
    private _data?: HeroRecord,
    tpl?: CretRow,
  ) {
    this._tpl = tpl ?? findRow(_data);
    SysRef.runeManager?.refreshRune(_data, undefined, true);
  }

  // ---- the record

  get Data(): HeroRecord {
    return this._data ?? {};
  }
  /** The row stays as it is. */
  set Data(record: HeroRecord) {
    this._data = record;
  }

  get CardID(): number {
    return this._data?.cardid ?? 0;
  }
  /** His own id; 0 for a hero whom the player only looks at. */
  get OnlyID(): number {
    return this._data?.cardonlyid ?? 0;
  }
  get Level(): number {
    return this._data?.lev || this._data?.cardlev || (this._tpl && "level" in this._tpl ? this._tpl.level : 0);
  }
  /** His rank. */
  get Insqua(): number {
    return this._data?.insqua ?? 0;
  }
  /** The star tasks that he has done, a bit each. */
  get Task(): number {
    return this._data?.task ?? 0;
  }
  get Fates(): readonly netData.stItemForFate[] {
    return this._data?.fates ?? [];
  }
  /** Divine stones. */
  get rune(): readonly netData.pbAmulet[] {
    return this._data?.amulets ?? [];
  }
  /** The skills that he has learned. */
  get tskill(): readonly netData.stJueXueInfo[] {
    return this._data?.juexue ?? [];
  }
  /** Elixirs: kinds and how many he has taken. */
  get Pellet(): readonly netData.stBaseItemInfo[] {
    return this._data?.danyao ?? [];
  }
  /** His inscription. */
  get graph(): number {
    return this._data?.mingwen ?? 0;
  }
  /** His deputies and the cells in which they are. */
  get sisCards(): readonly netData.stBaseItemInfo[] {
    return this._data?.siscards ?? [];
  }

  // ---- the row

  /** Of a monster it has only what both kinds of rows have. */
  get Tpl(): HeroRow {
    return this._tpl as HeroRow;
  }
  get Star(): number {
    return this._tpl?.star ?? 0;
  }
  get Camp(): number {
    return this._tpl?.camp ?? 0;
  }
  get job(): number {
    return this._tpl?.job ?? 0;
  }
  get Quality(): number {
    return this._tpl?.quality ?? 0;
  }
  /** His family. */
  get Sign(): number {
    return this.Tpl?.sign ?? 0;
  }
  get Name(): string {
    const name = this._tpl?.name ?? "";
    return Framework.getInstance().isDebug ? `${name} / ${this.OnlyID}` : name;
  }

  /** The figure on screens: an owned hero wears his skin. */
  get ModelUI(): string {
    const worn = this.OnlyID ? SysRef.cardFeatureTip?.getModelU(this.Tpl) : undefined;
    return worn ?? this._tpl?.uiModel ?? "";
  }
  /** The figure in battles. */
  get ModelScene(): string {
    const worn = this.OnlyID ? SysRef.cardFeatureTip?.getModelS(this.Tpl) : undefined;
    return worn ?? this._tpl?.sceneModel ?? "";
  }

  get showSkills(): ShownSkill[] {
    const text = this._tpl?.showSkills;
    if (!text || text === "0") return [];
    return text.split("|").map(entry => {
      const [dwBaseId, dwLevel, rank] = readInts(entry);
      const skill: ShownSkill = { dwBaseId, dwLevel, act: this.hasSkillOf(rank) };
      skill.templateInfo = skill.baseInfo = QueryTools.getLevelTpl(dwBaseId, dwLevel, "mydb_skillinfo_tbl");
      return skill;
    });
  }

  protected hasSkillOf(rank: number): boolean {
    return !this.OnlyID || this.Insqua >= rank;
  }

  // ---- the player

  /** The role that he belongs to. */
  get playerOnlyID(): number {
    return this._playerOnlyID || world.data.OnlyId;
  }
  set playerOnlyID(id: number) {
    this._playerOnlyID = id;
  }

  /** True once he has left the roster. */
  get disposed(): boolean {
    return this._disposed;
  }

  /** What was spent on his star tasks and not returned yet, task by task. */
  get backItem(): readonly netData.stTaskItem[] | undefined {
    return this._backItem;
  }
  set backItem(logs: readonly netData.stTaskItem[] | undefined) {
    if (!logs) return;
    this._backItem = logs;
    const items = logs.flatMap(log => log.items.map(({ itemid, itemcount }) => ({ type: itemid, value: itemcount })));
    this._backItems = sumAttributes(items).map(({ type, value }) => ({ itemid: type, itemcount: value }));
  }

  /** The same, one entry an item. */
  get backItems(): readonly netData.stBaseItemInfo[] {
    if (!this._backItems.length) this.backItem = SysRef.cardBagManager?.getLogItem(this.OnlyID);
    return this._backItems;
  }

  // ---- attributes

  /** All that counts for a hero of his camp, with the percentages worked in. */
  get Attrs(): Attr[] {
    const attrs = this.collectAttrs(AttrType.getCurrAttr);
    this._power = AttrType.getCPByAttrs(attrs);
    return attrs;
  }

  /** The combat power of his attributes alone, as they were when last asked for: long lists are sorted by it. */
  get CP2(): number {
    if (this._power === undefined) void this.Attrs;
    return this._power ?? 0;
  }

  /** Lets `CP2` be reckoned anew when somebody needs it. */
  forgetPower(): void {
    this._power = undefined;
  }

  /** The same with the percentages left in the list. */
  get AttrFull(): Attr[] {
    return this.collectAttrs(AttrType.getCurrAttr2);
  }

  private collectAttrs(fold: (attrs: readonly Attr[]) => Attr[]): Attr[] {
    return AttrType.filterAttr(this.readAttrs(fold), this);
  }

  private readAttrs(fold: (attrs: readonly Attr[]) => Attr[]): Attr[] {
    const { OnlyID, CardID } = this;
    if (OnlyID && this.playerOnlyID === world.data.OnlyId) return fold(getInsAttrByID(OnlyID));
    if (OnlyID) return getInsAttr(this.Data.disInfo);
    if (CretType.isMonster(CardID)) return fold(AttrType.splitAsPair(this._tpl?.attrs));
    const { Level: cardlev, Insqua: cardqualev, Task: startask } = this;
    return getInsAttr({ cardid: CardID, cardlev, cardqualev, startask });
  }

  /** Everything that an owned hero has, as it is added up. */
  get UnAddAttrs(): Pair[] {
    if (!this.OnlyID) return [];
    if (this.playerOnlyID === LoginInfo.loginOnlyID) return getInsAttrByID(this.OnlyID);
    return getInsAttr(this.Data.disInfo);
  }

  /** His combat power. */
  get Cp(): number {
    return Math.round(AttrType.getCPByAttrs(this.Attrs) + getBonusCP(this.Data));
  }

  // ---- changes

  /** Takes over a newer record of the same hero, whose star may be higher now. */
  take(record: HeroRecord): void {
    if (record.cardid !== this.CardID) this._tpl = findRow(record);
    this._data = record;
    this.forgetPower();
    SysRef.runeManager?.refreshRune(record, undefined, true);
  }

  /** The same, and tells all who show him. */
  refreshCardData(record: HeroRecord): void {
    this.take(record);
    if (this.OnlyID) ACGRender.proxy?.commandHandler(CardCmd.CARD_REFRESH, { onlyid: this.OnlyID });
  }

  /** One of his divine stones has changed. */
  refreshRune(stone: PreparedStone): void {
    const stones = this._data?.amulets;
    const place = stones?.findIndex(({ onlyid }) => onlyid === stone.data.onlyid) ?? -1;
    if (stones && place >= 0) stones[place] = stone;
    SysRef.runeManager?.refreshRune(this._data, undefined, true);
  }

  /** Leaves the list through which the player pages. */
  dispose(): void {
    if (this.Prev) this.Prev.Next = this.Next;
    if (this.Next) this.Next.Prev = this.Prev;
    this._disposed = true;
  }

  /**
   * Why he can't be used up or given away now, as a code; 0 when he can. With `show` the player is told, and may clear the
   * way. `skip` is the code that the caller's own operation doesn't mind; 7 has the player asked before a hero with finished
   * star tasks is used up, and calls back when he agrees.
   */
  disOper(show = false, skip = 0, confirmed?: () => void): number {
    if (!this.OnlyID) return 0;
    const obstacle = findObstacle(this, show, skip);
    if (show) obstacle?.tell?.(this, confirmed);
    return obstacle?.code ?? 0;
  }

  // ---- heroes for hire

  static readonly genFates = genFates;
  static readonly genEquips = genEquips;
  /** They have no divine stones. */
  static readonly genRunes = (): netData.pbAmulet[] => [];

  /** What is known of a hero for hire: he wears the standard kit of his job and star. */
  static getDisFmtInfo(
    template: number,
    level: number,
    star: number,
    job: number,
    onlyId: number,
    task = 0,
  ): DisplayRecord {
    const hero = { cardid: template, cardlev: level, cardqualev: star, cardonlyid: onlyId, startask: task };
    return { ...hero, ...standardKit(template, job, star) };
  }
}

const findRow = (record?: HeroRecord): CretRow | undefined =>
  record?.cardid ? QueryTools.getCretTpl(record.cardid) : undefined;
