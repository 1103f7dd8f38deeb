/*
 * Lists the costumes that are on sale, by camp, and keeps the list right while time passes. The
 * table gives the packs, message 4.1 fills in their times and purchases, and each pack then tells
 * by the server's clock whether it is open. While the panel is open a timer compares the open
 * packs with those last listed: a difference redraws the list, otherwise just the prices are
 * refreshed.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { COSTUME } from "#client/gamePlay/rules/costumeShop";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import { page } from "#engine/host/page";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { shop1UI } from "#ui/shop1UI";
import { findSkin } from "../../card/feature/SkinStore";
import { hearing, ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import { FashionPack } from "./FashionPack";
import type { FashionShopCell } from "./FashionShopCell";
import { FashionShopTpl } from "./FashionShopTpl";

const STATE = "4.1";
/** Milliseconds after which costumes and discounts may have come or gone. */
const PAUSE = 500;
/** The names of the shop's parts, in the order of the tabs: all, then one for each camp. */
const titles = ["img_1sz", "img_sxsz", "img_hxsz", "img_fxsz", "img_lxsz", "img_taxsz", "img_yxsz", "img_hdsz"];

/** Sells costumes for heroes. */
export class FashionShopManager extends ManagerBase<shop1UI> {
  /**
   * Built at first use and then kept, because the packs hold what the server has told; building
   * them anew would lose it.
   */
  private _all?: readonly FashionPack[];
  /** The packs that were open when they were last listed. */
  private _listed: readonly FashionPack[] = [];

  constructor() {
    super(shop1UI);
  }

  protected override readonly keepsOthers = true;

  protected override readonly hears = hearing({
    [STATE]: ({ goodsInfos }) => this.sync(goodsInfos),
  });

  override initManager(): void {
    this.registerTplParser("mydb_shizhuangShop_tbl", FashionShopTpl);
  }

  override beforeOpen(): boolean {
    if (!SysRef.funcopenManager.panelCanOpen(FunID.FASHION_SHOP)) return false;
    // Packs of which the server hasn't told count as not open, so the shop also stays shut before
    // the first message.
    if (this.openPacks.length) return true;
    SendMsgTools.message("暂无可购买的时装");
    return false;
  }

  // ---- what there is

  private get packs(): readonly FashionPack[] {
    return (this._all ??= readPacks());
  }

  private sync(infos: readonly netData.stShizhuangshop[]): void {
    // The server's index is the id of the table's row. Entries without a pack are passed over.
    for (const info of infos) this.packs.find(({ tpl }) => tpl.id === info.index)?.sync(info);
    // A pack that is still untold after a message means that table and server differ, which is
    // reported in debug mode only.
    if (!this.packs.every(({ isTold }) => isTold) && Framework.getInstance().isDebug) page.alert("前后DB不一致");
    if (this.isOpen) this.showList();
  }

  private get openPacks(): FashionPack[] {
    return this.packs.filter(({ isOpen }) => isOpen);
  }

  // ---- the screen

  override initPanel(): void {
    const { tabCamp, listFashion, imgTipMore } = this._ui;
    UITools.bindListScrollTip(listFashion, imgTipMore);
    tabCamp.selectHandler = () => {
      this.showList();
      // A new page starts at the top; redraws by the timer or a message don't ask for that.
      listFashion.scrollTo(0);
    };
  }

  override afterOpen(): void {
    this.showList();
    timer.loop(PAUSE, this, this.check);
  }

  override afterClose(): void {
    // Needs the same owner and method as the loop in afterOpen, or the check would go on with the
    // panel closed.
    timer.clear(this, this.check);
  }

  private showList(): void {
    const { tabCamp, imgCampTitle, listFashion } = this._ui;
    const tab = tabCamp.selectedIndex;
    // Holds the open packs of all camps, not just of this tab. Were it filtered, check would find
    // a difference on the smaller pages and redraw them twice a second.
    this._listed = this.openPacks;
    imgCampTitle.skin = getFullResUrl("uiAtlasClip", "shop", `${titles[tab]}.png`);
    // Camps count from 1 and tabs from 0, so tab 0 shows the packs whose belong includes 1.
    listFashion.array = this._listed.filter(({ tpl }) => tpl.belong.includes(tab + 1));
  }

  private check(): void {
    const open = this.openPacks;
    // The length alone isn't enough: if A leaves as C comes, A and B turn into B and C, still two.
    const isSame = open.length === this._listed.length && open.every(pack => this._listed.includes(pack));
    if (!isSame) return this.showList();
    // Cells without a pack are skipped, since showPrice relies on one.
    for (const cell of this._ui.listFashion.cells as FashionShopCell[]) if (cell.dataSource) cell.showPrice();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnCollect) SysRef.cardFeatureTip.openCollection();
  }
}

const readPacks = (): FashionPack[] =>
  (QueryTools.getTplList("mydb_shizhuangShop_tbl") ?? []).flatMap(tpl => {
    // Rows of another type, or whose skin isn't found, drop out, as flatMap adds nothing for an
    // empty array.
    const skin = tpl.type === COSTUME ? findSkin(tpl.fashionID) : undefined;
    return skin ? new FashionPack(tpl, skin) : [];
  });

provideManager("fashionShopManager", FashionShopManager);
