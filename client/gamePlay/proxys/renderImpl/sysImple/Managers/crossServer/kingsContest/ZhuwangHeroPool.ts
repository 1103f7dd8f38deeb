import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { atStar, type ContestTier } from "#client/gamePlay/rules/kingsContest";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhengba3UI } from "#ui/zhengba3UI";
import { by } from "../../bags/itemOrders";
import { Card } from "../../card/cardBase/Card";
import { CardCamp } from "../../card/type/CardCamp";
import { hearing, ManagerBase } from "../../ManagerBase";
import { ZhuwangCardInfo } from "./ZhuwangCardInfo";

/** The owner of a standard hero: his attributes come from his record, since no roster has him. */
const NOBODY = -1;
/** Guild skills are learned for each job. */
const jobs = 4;

/** The heroes of the contest of kings: whom the player can field in his tier, and all others. */
export class ZhuwangHeroPool extends ManagerBase<zhengba3UI> {
  protected override readonly keepsOthers = true;

  private _forms: readonly HeroRow[] = [];
  /** The templates of those whom he can field, his own before the free ones. */
  private _usable: readonly number[] = [];
  private _free: readonly number[] = [];
  // made when somebody wants to see them
  private _usableHeroes?: readonly Card[];
  private _others?: readonly Card[];

  constructor() {
    super(zhengba3UI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._forms = QueryTools.getTplList("mydb_cardobj_tbl") ?? [];
    },
  });

  // ---- who is there

  /** Gathers them anew for the player's tier. */
  initHeroPool(): void {
    const tier = SysRef.zhuwang.getTplByRankId(SysRef.zhuwang.Player.rankId);
    if (!tier) return;
    const own = SysRef.cardBagManager.Cards.filter(({ Tpl, Star }) => Tpl.putOut && Star >= tier.heroStar);
    this._free = SysRef.zhuwang.WeekFreeHeroPool;
    this._usable = [...new Set([...own.map(({ Tpl }) => atStar(Tpl, tier.heroStar)), ...this._free])];
    this._usableHeroes = this._others = undefined;
    if (SysRef.zhuwangFmtManager.isOpen) SysRef.zhuwangFmtManager.CardPool = this.getHeroPool();
    if (this.isOpen) this.showHeroes();
  }

  /** The heroes whom the player can field. */
  getHeroPool(): readonly Card[] {
    return (this._usableHeroes ??= this._usable.map(id => this.newCard(id)));
  }

  /** All others of the tier's star. */
  private findOthers(): Card[] {
    const star = SysRef.zhuwang.getTplByRankId(SysRef.zhuwang.Player.rankId)?.heroStar;
    const forms = this._forms.filter(form => form.putOut && form.star === star && !this.hasCard(form.id));
    return forms.map(({ id }) => this.newCard(id));
  }

  hasCard(template: number): boolean {
    return this._usable.includes(template);
  }
  isFree(template: number): boolean {
    return this._free.includes(template);
  }
  getCardTplById(template: number): HeroRow | undefined {
    return QueryTools.findTpl(template, "mydb_cardobj_tbl");
  }

  /** A hero as the player's tier makes him. */
  newCard(template: number): Card {
    return this.newCardByRankId(template, SysRef.zhuwang.Player.rankId);
  }
  newCardByRankId(template: number, rankId: number): Card {
    return makeHero(template, SysRef.zhuwang.getTplByRankId(rankId));
  }

  // ---- the screen

  override initPanel(): void {
    const { listCandiFellows, imgArrow, tabType } = this._ui;
    UITools.bindListScrollTip(listCandiFellows, imgArrow);
    tabType.selectHandler = index => {
      if (index >= 0) this.showHeroes();
    };
  }

  override afterOpen(): void {
    this._ui.tabType.selectedIndex = 0;
  }

  override afterClose(): void {
    this._ui.tabType.selectedIndex = -1;
  }

  private showHeroes(): void {
    const { tabType, listCandiFellows } = this._ui;
    const camp = CardCamp.allCampArr[Math.max(0, tabType.selectedIndex)];
    this._others ??= this.findOthers();
    const shown = [...this.getHeroPool(), ...this._others].filter(({ Camp }) => camp === CardCamp.ALL || Camp === camp);
    listCandiFellows.array = shown.sort(by(hero => [this.groupOf(hero), hero.CardID]));
  }

  /** The free ones come first, and those last whom he can't field. */
  private groupOf({ CardID }: Card): number {
    if (this.isFree(CardID)) return 0;
    return this.hasCard(CardID) ? 1 : 2;
  }
}

/** A hero as a tier makes everybody. His template is his id. */
function makeHero(template: number, tier?: ContestTier): Card {
  if (!template || !tier) return new Card();
  const { heroLev: lev, heroUpScale: insqua, guildCGSkillLev, rankId } = tier;
  const disInfo = {
    cardid: template,
    cardlev: lev,
    cardqualev: insqua,
    startask: 0,
    clanskill: Array<number>(jobs).fill(guildCGSkillLev),
    equips: [] as readonly object[],
  };
  const hero = new Card({ cardonlyid: template, cardid: template, lev, insqua, disInfo });
  hero.playerOnlyID = NOBODY;
  disInfo.equips = ZhuwangCardInfo.getMe().newEquip(rankId, hero);
  return hero;
}

provideManager("zhuwangHeroPool", ZhuwangHeroPool);
