import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { timer } from "#engine/Timer";
import { stQueryGetHeroTujianPrize } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { tujianUI } from "#ui/tujianUI";
import { found } from "../../found";
import { hearing, ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CardCmd } from "../cmd/CardCmd";
import { CardLibraCmd } from "./CardLibraCmd";
import { CardLibraTpl } from "./CardLibraTpl";
import { LibraryPage } from "./LibraryPage";
import { entriesOf, findEntry, showHero } from "./libraryHeroes";

const CLAIMED = 1;
/** The groups that everybody sees. */
const FIRST_GROUPS = 4;

/** All heroes of the game by camp. Whom the player has ever had is lit, and worth something once. */
export class CardLibraryManager extends ManagerBase<tujianUI> {
  /** All heroes whom the player has ever had, by template; `itemcount` tells whether the reward was claimed. */
  private _logs = new Map<number, netData.stBaseItemInfo>();
  private _groups = FIRST_GROUPS;
  private _page?: LibraryPage;

  constructor() {
    super(tujianUI, "tujian", "kapai.json");
  }

  protected override readonly hears = hearing({
    [CardLibraCmd.MSG_INFO]: info => this.load(info),
    [CardLibraCmd.RET_GET]: answer => this.showClaim(answer),
    [BASE_LOADED]: () => this.checkTip(),
    [CardCmd.BAG_REFRESH]: () => this.onBagRefresh(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_HeroMap_tbl", CardLibraTpl);
    this.setMasterManager(SysRef.cardFrame);
    TabNav.addCoInfo("tabCardFunc", 1, this, "boxContent", undefined, SysRef.cardFrame);
  }

  // ---- for others

  get Logs(): ReadonlyMap<number, netData.stBaseItemInfo> {
    return this._logs;
  }

  isLit(template: number): boolean {
    return this._logs.has(template);
  }

  hasGet(template: number): boolean {
    return this._logs.get(template)?.itemcount === CLAIMED;
  }

  /** Whether a hero's reward waits for the player. */
  isTip(template: number): boolean {
    return this.isLit(template) && !this.hasGet(template) && Boolean(findEntry(template)?.yb);
  }

  /** Shows a hero as the library does. */
  openCardPanel(template: number): void {
    const entry = findEntry(template);
    if (entry) found("LibraCardPanel")?.getMe().open(showHero(entry, false));
  }

  /** Heroes have come, or have a new form. */
  onBagRefresh(): void {
    const fresh = SysRef.cardBagManager.Cards.filter(({ CardID }) => !this.isLit(CardID));
    if (!fresh.length) return;
    for (const { CardID: itemid } of fresh) this._logs.set(itemid, { itemid, itemcount: 0 });
    this.changed();
  }

  // ---- the server's messages

  private load({ log }: netData.stSyncHeroTujianLog): void {
    this._logs = new Map(log.map(entry => [entry.itemid, entry]));
    this.changed();
  }

  private showClaim({ retcode, heroId }: netData.stQueryGetHeroTujianPrize): void {
    SendMsgTools.msgByOper(CardLibraCmd.RET_GET, retcode);
    if (retcode !== stQueryGetHeroTujianPrize.emRet_EC_SUCC) return;
    this._logs.set(heroId, { itemid: heroId, itemcount: CLAIMED });
    found("CardLegendTip")?.getMe().refresh();
    found("LibraCardPanel")?.getMe().refreshLegendTip();
    this.changed();
  }

  /** Each hero shows that there is a group behind his. */
  private changed(): void {
    const groups = [...this._logs.keys()].map(template => (findEntry(template)?.group ?? 0) + 1);
    this._groups = Math.max(this._groups, ...groups);
    this.checkTip();
    if (this.isOpen) timer.callLater(this, this.redraw);
  }

  private redraw(): void {
    this._page?.show(this._groups);
  }

  /** Raises the red dots where a reward waits. */
  private checkTip(): void {
    const camps = new Set(entriesOf().flatMap(({ id, camp }) => (this.isTip(id) ? camp : [])));
    this._page?.showDots(camps);
    for (const dot of [RDType.CARD, RDType.CARD_LIBRA]) RDBinder.sendTip(this, dot, camps.size > 0);
  }

  // ---- its page of the hero frame

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: SysRef.cardFrame.View.boxContent, noTween: true });
    this._page = new LibraryPage(this._ui, () => this.redraw());
  }

  override afterOpen(): void {
    this._page!.open(SysRef.cardFrame.View.height);
    SysRef.cardFrame.adaptCampTab(this._ui.tabBelong);
    this.checkTip();
  }

  override afterClose(): void {
    this._page!.close();
  }
}

provideManager("cardLibraManager", CardLibraryManager);
