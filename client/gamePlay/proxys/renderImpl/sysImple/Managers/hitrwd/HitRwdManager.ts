/*
 * Holds the packs on offer for a limited time, and opens a window by itself for those whose ids
 * aren't marked as opened yet. A HitRwdCmd.MSG_INFO message goes to learn, which joins it with the
 * template rows and replaces the list; then the window may open, and refresh brings the entrance
 * button, the home countdown and the open tabs into line. The end of a countdown leads back to
 * refresh, so ended packs drop out without a new message. The opened marks are stored, whereas the
 * seen tabs last only as long as the manager.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { formatDuration } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { MomentPack } from "#client/gamePlay/rules/momentPacks";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { storage } from "#engine/host/storage";
import { countDown, stopCountDown } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { qiangzhebaozangUI } from "#ui/qiangzhebaozangUI";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { HitRwdCmd } from "./HitRwdCmd";
import { HitRwdTpl } from "./HitRwdTpl";

const CLOCK = "[hh]:[mm]:[ss]";
/** The place of its countdown on the home screen. */
const COUNTDOWN = 9;
const GLOW = "1167";

/** A pack that can be bought for some hours. */
interface Offer {
  readonly tpl: MomentPack;
  readonly info: netData.stQiyuGift;
}

/** Packs that open by themselves when the player has reached something, each once. */
export class HitRwdManager extends ManagerBase<qiangzhebaozangUI> {
  protected override readonly keepsOthers = true;

  private _offers: readonly Offer[] = [];
  /** Packs that have opened by themselves, or that he has seen here. */
  private _opened?: Record<number, boolean>;
  /** Packs whose tabs he has selected. */
  private readonly _seen = new Set<number>();
  /** The pack to begin with, 0 for the first. */
  private _wanted = 0;

  constructor() {
    super(qiangzhebaozangUI);
  }

  protected override readonly hears = hearing({ [HitRwdCmd.MSG_INFO]: ({ infos }) => this.learn(infos) });

  override initManager(): void {
    this.registerTplParser("mydb_qiyulibao_tbl", HitRwdTpl);
  }

  // ---- what opened by itself already

  private get storageKey(): string {
    // Each OnlyId has a record of its own in the storage.
    return `hitRwd${world.data.OnlyId}`;
  }

  /**
   * Read from storage at the first use and kept in memory from then on, with an empty record when
   * nothing is stored. OnlyId must be known by then.
   */
  private get opened(): Record<number, boolean> {
    return (this._opened ??= storage.getJson<Record<number, boolean>>(this.storageKey) ?? {});
  }

  /**
   * Writes the whole record, so the marks set earlier are written again and not lost.
   */
  private keepOpened(packs: readonly Offer[]): void {
    for (const { tpl } of packs) this.opened[tpl.id] = true;
    storage.setJson(this.storageKey, this.opened);
  }

  // ---- the packs

  /** Offers that can still be bought, the first to end first. */
  private get offers(): Offer[] {
    // Filtered at each call, because packs end while the list itself stays the same. A pack whose
    // end equals the current second is out already.
    return this._offers.filter(({ info }) => info.uEndtime > world.data.srvSysSec);
  }

  private learn(infos: readonly netData.stQiyuGift[]): void {
    const rows = TplTable.getTbl("mydb_qiyulibao_tbl").getTplUnits();
    // An info without a matching row is dropped, and of several rows with the same rechargeID the
    // first counts. Packs with the lowest bit of bGot clear come before the others, and within
    // each group the earlier end comes first: (bit 1, end 100), (0, 300), (0, 200) end up as 200,
    // 300, 100.
    this._offers = infos
      .flatMap(info =>
        rows
          .filter(({ rechargeID }) => rechargeID === info.nIndex)
          .slice(0, 1)
          .map(tpl => ({ tpl, info })),
      )
      .sort((a, b) => (a.info.bGot & 1) - (b.info.bGot & 1) || a.info.uEndtime - b.info.uEndtime);
    // Comes before refresh, so that the pack to begin with is chosen when refresh draws the tabs
    // of an open window.
    this.open(this._offers.filter(({ tpl }) => tpl.open === 0));
    this.refresh();
  }

  private refresh(): void {
    const [first] = this.offers;
    SysRef.actEntranceManager?.setBtnState(BtnID.HIT_RWD, first !== undefined, this);
    // Runs to the end of the first offer; refresh then takes the next one, or stops the countdown
    // when none is left.
    if (first)
      countDown(
        this,
        first.info.uEndtime,
        left => this.showOnHome(left),
        () => this.refresh(),
      );
    else stopCountDown(this);
    if (this.isOpen) this.showTabs();
  }

  private showOnHome(left: number): void {
    SysRef.actEntranceManager?.setEndTime(COUNTDOWN, formatDuration(left, CLOCK));
  }

  // ---- opening

  override beforeOpen(): boolean {
    return PfApi.getMe().canPay();
  }

  /** Opens with a pack, or with the first one. */
  openByType(_type: number, id = 0): boolean {
    if (LoginInfo.isReduced) return false;
    this._wanted = id;
    return this.openMe();
  }

  /** The player rests at home: what he hasn't seen opens. */
  autoCheck(): boolean {
    return this.open(this.offers);
  }

  private open(offers: readonly Offer[]): boolean {
    const fresh = offers.filter(({ tpl }) => !this.opened[tpl.id]);
    // otherwise they are kept when he sees them: something else may close the window before that
    if (LoginInfo.isReduced) this.keepOpened(fresh);
    // The last in the order of the list: of the fresh packs 7, 8 and 9 the window begins with 9.
    // The others need no mark here, as showTabs marks all offers once the window is up.
    const pack = fresh.at(-1)?.tpl;
    return pack !== undefined && this.openByType(pack.type, pack.id);
  }

  override initPanel(): void {
    const { listTab, boxEff } = this._ui;
    listTab.renderHandler = (cell, index) => this.showTab(cell, index);
    listTab.selectHandler = () => this.showPack();
    ResGetTools.playSkEffect(boxEff, GLOW, "texiao", true);
  }

  override afterOpen(): void {
    // Without a selection, shown is undefined, so showTabs begins with the wanted pack or the
    // first one, not with the tab of the last visit.
    this._ui.listTab.selectedIndex = -1;
    this.showTabs();
  }

  override afterClose(): void {
    this._wanted = 0;
  }

  // ---- tabs

  private get shown(): Offer | undefined {
    return this._ui.listTab.selectedItem as Offer | undefined;
  }

  /** Shows the packs, and keeps the one on display if it is still there. */
  private showTabs(): void {
    const { listTab } = this._ui;
    const { offers } = this;
    if (!offers.length) return this.closeMe();
    // Must be read before the array changes, since shown looks into the list. Clearing _wanted
    // afterwards lets later refreshes stay with the tab that the player has chosen.
    const wanted = this._wanted || this.shown?.tpl.id;
    this._wanted = 0;
    this.keepOpened(offers);
    listTab.array = offers;
    // A pack that isn't on offer any more gives -1, which becomes the first tab.
    listTab.selectedIndex = Math.max(
      0,
      offers.findIndex(({ tpl }) => tpl.id === wanted),
    );
    // Called here as well, because the index may be the same as before while the data behind it is
    // new.
    this.showPack();
  }

  private showTab(cell: Container, index: number): void {
    const button = cell.getChildByName("btn") as Button;
    button.selected = index === this._ui.listTab.selectedIndex;
    button.label = String(index + 1);
  }

  private showPack(): void {
    const { shown } = this;
    if (!shown) return;
    const { tpl, info } = shown;
    const { labDesc, labPercent, boxPay, labTime, listTab } = this._ui;
    this._seen.add(tpl.id);
    labDesc.text = tpl.desc;
    labPercent.text = `+${tpl.percent}%`;
    // Bought is bit 2, apart from bit 1 that learn sorts by: a bGot of 2 is bought, yet stays in
    // the front group.
    boxPay.dataSource = { pack: tpl, isBought: (info.bGot & 2) !== 0 };
    countDown(labTime, info.uEndtime, CLOCK, () => this.refresh());
    // showTab compares with the selected index, so the cells are drawn again to move the
    // highlight.
    listTab.refresh();
    listTab.scrollTo(listTab.selectedIndex);
    this.showArrows();
  }

  private showArrows(): void {
    const { btnLast, btnNext, imgTipLast, imgTipNext, listTab, labHint } = this._ui;
    const offers = listTab.array as Offer[];
    const at = listTab.selectedIndex;
    const isNew = ({ tpl }: Offer): boolean => !this._seen.has(tpl.id);
    listTab.visible = btnLast.visible = btnNext.visible = offers.length > 1;
    labHint.visible = !listTab.visible;
    btnLast.disabled = at <= 0;
    btnNext.disabled = at >= offers.length - 1;
    // With four packs and the second on display, at is 1: the left hint looks at the first pack,
    // the right one at the third and fourth. The pack on display never counts, as showPack has put
    // it into _seen before.
    imgTipLast.visible = offers.slice(0, at).some(isNew);
    imgTipNext.visible = offers.slice(at + 1).some(isNew);
  }

  /**
   * Only moves the selection; selectHandler then shows the pack.
   */
  override mouse_click({ target }: ClickEvent): void {
    const { btnLast, btnNext, listTab } = this._ui;
    if (target === btnLast) listTab.selectedIndex--;
    if (target === btnNext) listTab.selectedIndex++;
  }
}

provideManager("hitRwdManager", HitRwdManager);
