/*
 * Offers two kinds of growth packs in one window: packs the server has opened for heroes, and a
 * set of offers for one hero whom the player picks and locks. Server messages replace the stored
 * packs or feed the custom state, and each of these changes ends in refresh(). That brings the
 * entrance button and red dot up to date even while the window is closed, then rebuilds the tabs
 * and shows the fitting one. A tab with a pack leads to showPack(), one without to showCustom().
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import { UINotice } from "#client/game/acg/render/UINotice";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { countDown, stopCountDown } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { chengzhanglibaoUI } from "#ui/chengzhanglibaoUI";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCmd } from "../card/cmd/CardCmd";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { turnByArrows } from "../Others/stripHints";
import { CusGrowSelector } from "./CusGrowSelector";
import { CusGrowth } from "./CusGrowth";
import { GrowthGiftCmd } from "./GrowthGiftCmd";
import type { GrowthTab } from "./GrowthGiftOptCell";
import { GrowthGiftTpl } from "./GrowthGiftTpl";
import { GrowthPack } from "./GrowthPack";

const RULES = 1075;
/** How long the hero flashes when he is chosen, in milliseconds. */
const FLASH = 200;

/** The strip shows so many tabs, each so wide. */
const strip = { tabs: 5, width: 117 };

/** Packs that open when heroes grow, and offers for one hero whom the player chooses. */
export class GrowthGiftManager extends ManagerBase<chengzhanglibaoUI> {
  /**
   * Replaced as a whole by each message, so a GrowthPack must not be kept beyond the next one;
   * tabs are matched by serType instead.
   */
  private _packs: readonly GrowthPack[] = [];
  readonly custom = new CusGrowth();

  constructor() {
    super(chengzhanglibaoUI, "chengzhanglibao", "fuli.json");
  }

  protected override readonly hears = hearing({
    [GrowthGiftCmd.RET_HEROPACKS_INFOS]: ({ infos }) => {
      this._packs = infos.map(info => new GrowthPack(info));
      this.refresh();
    },
    [GrowthGiftCmd.CUS_UPDATE_INFO]: info => this.learnCustom(info),
    [GrowthGiftCmd.CUS_RET_LOCK_HERO]: ({ retCode }) =>
      SendMsgTools.msgByOper(GrowthGiftCmd.CUS_RET_LOCK_HERO, retCode),
    [DAY_CHANGED]: () => this.checkTips(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTips(),
    // The goods and hero are shown anew when the card bag changes, but only on an open window.
    [CardCmd.BAG_REFRESH]: () => this.isOpen && this.showCustom(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_ChengZhangLiBao_tbl", GrowthGiftTpl);
  }

  /**
   * The message has to be learned first, since the countdown and the tabs read the state that it
   * leaves. The flash comes last, when refresh() has already put the hero on the screen.
   */
  private learnCustom(info: netData.stSyncDzczData): void {
    const isChosen = this.custom.learn(info);
    // This countdown belongs to the manager and not to a label, so it also runs out while the
    // window is closed and takes the entrance away in time. Nothing is drawn on each tick, hence
    // the empty function.
    if (this.custom.isRunning)
      countDown(
        this,
        this.custom.endtime,
        () => {},
        () => this.refresh(),
      );
    else stopCountDown(this);
    this.refresh();
    if (isChosen && this.isOpen) this.flash();
  }

  // ---- entrance and dot

  private checkTips(): void {
    // Two separate questions: the entrance shows while anything is on offer, the dot only while a
    // free reward waits in some pack.
    const isOffered = this.custom.isRunning || this._packs.some(pack => pack.isOffered);
    SysRef.actEntranceManager?.setBtnState(BtnID.GROWTH_GIFT, isOffered, this);
    // what is only for sale calls nobody
    RDBinder.sendTip(
      this,
      RDType.GROWTH_GIFT,
      this._packs.some(pack => pack.hasDot),
    );
  }

  // ---- tabs

  private get tabs(): GrowthTab[] {
    // The tab of the chosen hero is left out when the offers don't run or have no row of their
    // own.
    const tpl = this.custom.isRunning ? CusGrowth.tab : undefined;
    // The chosen hero's tab comes first, which firstTab relies on. Reading steps[0] needs the
    // filter before it: a pack without rows counts as fully done, because every() is true for an
    // empty list, and so it is never offered.
    return [
      ...(tpl ? [{ tpl, dot: this.custom.isNew }] : []),
      ...this._packs
        .filter(({ isOffered }) => isOffered)
        .map(pack => ({ tpl: pack.steps[0].tpl, pack, dot: pack.hasDot })),
    ];
  }

  /**
   * Undefined while nothing is selected, as after afterOpen() sets the index to -1.
   */
  private get shown(): GrowthTab | undefined {
    return this._ui.listOpt.selectedItem as GrowthTab | undefined;
  }

  private refresh(): void {
    this.checkTips();
    if (!this.isOpen) return;
    // Must be read before showTabs() puts a new array into the list. The tab objects are built
    // anew each time, so the old one is found again by its serType and not by identity.
    const before = this.shown;
    const tabs = this.showTabs();
    const index = tabs.findIndex(({ tpl }) => tpl.serType === before?.tpl.serType);
    // With no tab left the window closes. A tab that has vanished, or none chosen yet, gives -1
    // and leads to the first tab.
    if (!tabs.length) this.closeMe();
    else if (index < 0) this.chooseTab(this.firstTab);
    else this.chooseTab(index);
  }

  private showTabs(): GrowthTab[] {
    const { tabs } = this;
    this._ui.listOpt.array = tabs;
    this.showArrows();
    return tabs;
  }

  /** The chosen hero's, else where something waits. */
  private get firstTab(): number {
    // findIndex() gives -1 when no tab has a dot, and Math.max turns that into the first tab.
    const { tabs } = this;
    return this.custom.isRunning
      ? 0
      : Math.max(
          0,
          tabs.findIndex(({ dot }) => dot),
        );
  }

  /**
   * The tab is shown outright as well, so that its content is drawn afresh even when the index
   * stays the same.
   */
  private chooseTab(index: number): void {
    this._ui.listOpt.selectedIndex = index;
    this.showTab();
  }

  private showArrows(): void {
    const { listOpt, btnPrev, btnNext, imgTipPrev, imgTipNext } = this._ui;
    const { value, max } = listOpt.scrollBar!;
    const tabs = listOpt.array as GrowthTab[];
    const isLong = tabs.length > strip.tabs;
    // A tab counts as out of sight once its middle is. At scroll value 0 the view ends at 5 × 117
    // = 585, and the sixth tab has its middle at 5.5 × 117 = 643.5, so its dot lights the
    // right-hand tip until the strip has moved by 58.5.
    const middle = (index: number): number => (index + 0.5) * strip.width;
    btnPrev.visible = isLong && value > 0;
    btnNext.visible = isLong && value < max;
    imgTipPrev.visible = tabs.some(({ dot }, index) => dot && middle(index) < value);
    imgTipNext.visible = tabs.some(({ dot }, index) => dot && middle(index) > value + strip.tabs * strip.width);
  }

  // ---- the screen

  override initPanel(): void {
    const { listOpt, btnPrev, btnNext, listCusGoods, imgTipMoreCus, listItem, imgTipMoreGift, imgTipSelectCus } =
      this._ui;
    listOpt.selectHandler = () => this.showTab();
    turnByArrows(listOpt, btnPrev, btnNext);
    // Arrows and edge tips depend on the scroll position, so they are worked out again at each
    // move.
    listOpt.scrollBar!.on("change", this, this.showArrows);
    UITools.bindListScrollTip(listCusGoods, imgTipMoreCus);
    UITools.bindListScrollTip(listItem, imgTipMoreGift);
    YYBling.register(imgTipSelectCus);
  }

  override afterOpen(): void {
    // Forgets the tab of the last visit; refresh() then finds nothing to return to and picks the
    // first tab.
    this._ui.listOpt.selectedIndex = -1;
    this.refresh();
  }

  override afterClose(): void {
    // Only the label's countdown ends here. The one on the manager goes on, as the entrance
    // depends on it.
    stopCountDown(this._ui.labTime);
  }

  private showTab(): void {
    const { shown } = this;
    if (!shown) return;
    const { boxCusGrow, boxGrowthGift } = this._ui;
    boxCusGrow.visible = !shown.pack;
    boxGrowthGift.visible = shown.pack !== undefined;
    if (shown.pack) return this.showPack(shown.pack);
    // Seeing the offers once takes their dot away. Tabs hold a copy of the flag, so the list has
    // to be built again after it is cleared.
    if (this.custom.isNew) {
      this.custom.isNew = false;
      this.showTabs();
      this.checkTips();
    }
    this.showCustom();
  }

  private showPack(pack: GrowthPack): void {
    const { imgBg, labTime, listItem } = this._ui;
    imgBg.skin = getFullResUrl("icon", `${pack.steps[0].tpl.img}.png`);
    listItem.array = pack.sorted;
    // When the pack runs out under the player's eyes, the entrance is brought up to date before
    // the window closes.
    countDown(labTime, pack.endtime, undefined, () => {
      this.checkTips();
      this.closeMe();
    });
  }

  // ---- the chosen hero

  /** The player looks at what there is for a hero. */
  select(hero: Card): void {
    // Nothing is sent to the server yet; the choice can still change until lock() is confirmed.
    this.custom.selected = hero;
    this.showCustom();
  }

  private showCustom(): void {
    const { listCusGoods, boxSelectedCus, btnLockCus, labCusCD, imgTipSelectCus } = this._ui;
    const { custom } = this;
    listCusGoods.array = custom.goods;
    boxSelectedCus.dataSource = custom.hero;
    boxSelectedCus.mouseEnabled = false;
    imgTipSelectCus.visible = !custom.hero;
    btnLockCus.label = custom.lockedSign ? "已锁定" : "锁定";
    // Grey is only a look here: a tap without a chosen hero still reaches lock(), which answers
    // with a hint.
    btnLockCus.gray = custom.lockedSign > 0 || !custom.selected;
    countDown(labCusCD, custom.endtime);
  }

  private flash(): void {
    const { boxSelectedCus } = this._ui;
    boxSelectedCus.filters = [MyFilters.whiteFilter];
    timer.once(FLASH, boxSelectedCus, () => (boxSelectedCus.filters = []));
  }

  private lock(): void {
    // A missing hero and a sign of 0 both end in the hint. The request goes out only from the
    // message box, since a lock can't be undone.
    const sign = this.custom.selected?.Sign;
    if (!sign) return SendMsgTools.message("请先选中需要定制的英雄");
    MessageBox.showMsg("锁定后无法再切换英雄，是否锁定？", () =>
      this.sendRpcNotice(GrowthGiftCmd.CUS_REQ_LOCK_HERO, { cardonlyid: sign }),
    );
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnCusIntro, btnLockCus, imgSelectedHero, btnOpenHero } = this._ui;
    if (target === btnCusIntro) IntroPanel.getMe().showIntro(RULES);
    if (target === btnOpenHero) this.showHero();
    // Everything below changes the choice and is closed once a hero is locked; the rules and the
    // preview above stay open to all.
    if (this.custom.lockedSign) return;
    if (target === btnLockCus) this.lock();
    if (target === imgSelectedHero) CusGrowSelector.getMe().openMe();
  }

  /** The hero at the last step. */
  private showHero(): void {
    // The tab of the chosen hero has no pack, so nothing opens there.
    const step = this.shown?.pack?.steps.at(-1);
    if (step) SysRef.cardFeatureTip.open({ card: CardTool.getNewCard(step.tpl.heroId) });
  }
}

provideManager("growthGiftManager", GrowthGiftManager);
