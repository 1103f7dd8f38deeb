/*
 * Holds the player's beasts by camp and derives from them the heroes' bonuses, the red dots and
 * the page. Server answers change the map; since heroes' powers depend on it, they are forgotten
 * with each such change, and then dots and page are brought up to date. Taps go the other way: the
 * page gets them and sends the requests, and the answer comes back to grow. Bonuses and dots work
 * before the window was ever built, so the page is optional throughout.
 */
import { world } from "#client/game/acg/logic/world";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { emSaintMonsterRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { shengshouUI } from "#ui/shengshouUI";
import { ItemCmd } from "../../item/ItemCmd";
import { hearing, ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { CardTool } from "../cardBase/CardTool";
import type { DisplayRecord } from "../cardBase/HeroRecord";
import { forgetPowers } from "../cardBase/heroAttrs";
import { CardCmd } from "../cmd/CardCmd";
import type { IStarUp, Selection, SlotCounts } from "../IStarUp";
import { CardCamp } from "../type/CardCamp";
import { BeastPage } from "./BeastPage";
import { attributesOf, type Beast, beastOf, levelRow, nameOf, offerings, rankRow } from "./beasts";
import { SAGradeTpl } from "./SAGradeTpl";
import { SALevTpl } from "./SALevTpl";
import { SacredCmd } from "./SacredCmd";

const RULES = 1064;
/** The beast of chaos takes what any other likes, and begins with that of the first tab. */
const offeringAtFirst = 206050;

/** What there is to do for a beast. */
interface News {
  worship: boolean;
  rise: boolean;
}

/** Sacred beasts: there is one for each camp, and it makes all heroes of that camp stronger. */
export class SacredAniManager extends ManagerBase<shengshouUI> implements IStarUp {
  protected override readonly rules = RULES;
  /**
   * Keyed by camp. A camp that is missing here counts as a beast at its beginning.
   */
  private _beasts = new Map<number, Beast>();
  private _costItem = offeringAtFirst;
  /**
   * Made when the panel is built; until then calls to it do nothing.
   */
  private _page?: BeastPage;

  constructor() {
    super(shengshouUI, "shengshou", "shengshou.json");
  }

  protected override readonly hears = hearing({
    [SacredCmd.MSG_INFO]: ({ infos }) => {
      // This message replaces the whole map, so a beast that it leaves out falls back to its
      // beginning. Answers to single requests are merged in grow instead.
      this._beasts = new Map(infos.map(beast => [beast.camptype, beast]));
      forgetPowers();
      this.lookAgain();
    },
    // Bag and wealth decide here about the dots alone, so the page isn't drawn again.
    [ItemCmd.UPDATE_BAG_ITEM]: () => timer.callLater(this, this.checkTip),
    [UINotice.UPDATE_WEALTH]: () => timer.callLater(this, this.checkTip),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.lookAgain(),
    [CardCmd.BAG_REFRESH]: () => this.lookAgain(),
  });

  /** There may be something to do now. */
  private lookAgain(): void {
    timer.callLater(this, this.refresh);
  }

  override initManager(): void {
    this.registerTplParser("mydb_shengshou_tbl", SALevTpl);
    this.registerTplParser("mydb_shengshoushengjie_tbl", SAGradeTpl);
    SendMsgTools.addOperMsgHandler(SacredCmd.REQ_OPER, (_id, code, result) => this.grow(code, result));
    this.standOnTab(SysRef.cardFrame, "tabCardFunc", 2);
    // Two ways to the bonus: by id for the player's own heroes, and from a display record for
    // those whom others show.
    CardTool.bindBounsAttrByID(id => this.getMyDisAttr(id));
    CardTool.bindBounsAttr(SacredAniManager.getDisAttrByFmtInfo);
  }

  // ---- for others

  static getDisAttr(camptype: number, curlevel: number, curexp: number, currank: number): Pair[] {
    return attributesOf({ camptype, curlevel, curexp, currank });
  }

  /** What a hero of the player's has by the beast of his camp. */
  getMyDisAttr(heroId: number): Pair[] {
    const hero = CardTool.getCard(heroId);
    // An unknown hero gets no bonus rather than an error.
    return hero ? attributesOf(this._beasts.get(hero.Camp)) : [];
  }

  /** The same of a hero whom somebody shows. */
  static getDisAttrByFmtInfo({ cardid = 0, saDic }: DisplayRecord): Pair[] {
    const camp = saDic && QueryTools.getCretTpl(cardid)?.camp;
    // Compared with undefined because 0 can be a camp's id and mustn't pass for none. A record
    // without beasts gives an empty list.
    return camp === undefined ? [] : attributesOf(saDic![camp]);
  }

  static readonly getName = nameOf;

  /** The rank of the beast on the screen. */
  get curGrade(): number {
    // The list of ranks compares with this to mark the present one; without a page it is 0.
    return this._page?.beast.currank ?? 0;
  }

  /** What the beast of chaos gets. */
  get costItemId(): number {
    return this._costItem;
  }
  set costItemId(item: number) {
    this._costItem = item;
    // Draws the page at once, so the new offering and its cost are seen without waiting for the
    // server.
    this.refresh();
  }

  /** The picker tells which heroes are chosen. */
  refreshCardData(counts: SlotCounts, selection: Selection): void {
    this._page?.choose(counts, selection);
  }

  // ---- growth

  private grow(code: number, result?: OperResult): void {
    const isRank = code === emSaintMonsterRet.EC_RANK_SUCC;
    // Other codes, and answers without a result, change nothing.
    if (!result || (code !== emSaintMonsterRet.EC_LEV_SUCC && !isRank)) return;
    // A rank answer touches the rank alone. A level answer writes both level and progress: if the
    // progress is left out, the old value is overwritten with undefined, which the readers take as
    // 0. So after 9/10 a new level starts at 0/10.
    const { nParam2: camptype = 0, nParam3: curlevel, nParam4: curexp, nParam5: currank } = result;
    // only what has changed is told
    this._beasts.set(camptype, {
      ...beastOf(this._beasts, camptype),
      ...(isRank ? { currank } : { curlevel, curexp }),
    });
    // A beast strengthens its own camp, so the powers of other heroes can be kept.
    forgetPowers(({ Camp }) => Camp === camptype);
    // on a slow line the player may look at another one by now
    const isInView = this._page?.beast.camptype === camptype;
    // A rise uses up the chosen heroes, so the choice is emptied before the page is drawn. For a
    // beast out of view it must stay, as it was made for another camp.
    if (isRank && isInView) this._page?.begin();
    this.refresh();
    if (isInView) this._page?.celebrate(isRank);
  }

  // ---- red dots

  private canWorship({ camptype: camp = 0, curlevel = 0, curexp = 0 }: Beast): boolean {
    const row = levelRow(camp, curlevel);
    // No row means an unknown level, and a full bar means that there is nothing left to worship
    // for.
    if (!row || curexp >= row.reqTime) return false;
    const [[item, count], [coin, price]] = [row.reqTool, row.reqRes];
    const has = (one: number): boolean => world.data.bag.getItemCountByBaseId(one) >= count;
    // Item 0 stands for a free choice: the dot lights as soon as one of the offerings is there in
    // sufficient number.
    return CoinType.getCoinNum(coin) >= price && (item ? has(item) : offerings().some(has));
  }

  private canRise({ camptype: camp = 0, curlevel = 0, currank = 0 }: Beast): boolean {
    // Rank 0 looks for the row of rank 1. Without a next row the top is reached. Level, item and
    // number of matching heroes must all suffice.
    const next = rankRow(camp, currank + 1);
    if (!next || curlevel < next.reqLev) return false;
    const [[item, count], [wanted, star, heroes]] = [next.reqTool, next.reqCard];
    return world.data.bag.getItemCountByBaseId(item) >= count && CardTool.getCardsByCamp(wanted, star).length >= heroes;
  }

  private checkTip(): void {
    // While the feature is closed, false is still sent for each camp, which puts out dots that
    // were lit before.
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.SACRED_ANI);
    let hasNews = false;
    for (const camp of CardCamp.campArr) {
      const beast = beastOf(this._beasts, camp);
      const news: News = { worship: isOpen && this.canWorship(beast), rise: isOpen && this.canRise(beast) };
      RDBinder.sendTip(this, RDType.SACRED_ANI_LEV + camp, news.worship);
      RDBinder.sendTip(this, RDType.SACRED_ANI_GRADE + camp, news.rise);
      RDBinder.sendTip(this, RDType.SACRED_ANI_CAMP + camp, news.worship || news.rise);
      hasNews ||= news.worship || news.rise;
    }
    // The entrances above the camps light up if at least one beast has news.
    for (const dot of [RDType.SACRED_ANI, RDType.CARD]) RDBinder.sendTip(this, dot, hasNews);
  }

  // ---- the screen

  protected override recount(): void {
    this.refresh();
  }

  private refresh(): void {
    // The dots are reckoned even without a page, since they show outside this window too.
    this.checkTip();
    this._page?.render(this._beasts, this._costItem);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.SACRED_ANI);
  }

  override initPanel(): void {
    // The page has to exist before the refresh, which otherwise would reach the dots alone and
    // leave the new panel empty.
    this._page = new BeastPage(this._ui, this);
    this.refresh();
  }

  override afterOpen(): void {
    this._ui.height = SysRef.cardFrame.View.height;
    SysRef.cardFrame.adaptCampTab(this._ui.tabBelong);
  }

  override afterClose(): void {
    // Heroes chosen but not given are dropped on closing.
    this._page?.begin();
  }

  override mouse_click({ target }: ClickEvent): void {
    this._page?.press(target);
  }
}

// Makes the manager reachable as SysRef.sacredAniManager, which the cells of the two tips use.
provideManager("sacredAniManager", SacredAniManager);
