import { world } from "#client/game/acg/logic/world";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ExchangedTreasure } from "#client/gamePlay/rules/exchanges";
import type { Scene } from "#engine/scene/Scene";
import type { xianshizi9UI } from "#ui/xianshizi9UI";
import { ItemType } from "../../item/ItemType";
import type { ScreenClass } from "../../ManagerBase";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ChoiceBag } from "../others/ChoiceBag";
import { float, settle } from "../others/floating";
import { isOnTab, ownerOf, titleOf } from "./treasureTexts";

type Screen = Scene & Omit<xianshizi9UI, keyof Scene | "htmlDesc" | "img2">;

const RING = "50032";

/** The base of the pages on which something is done with two treasures: the player chooses one of his own. */
export abstract class JewelPage<UI extends Screen> extends ActivityImpl<UI> {
  /** The treasures that can be exchanged, by their items. */
  protected _transTpls = new Map<number, ExchangedTreasure>();
  /** The one that the player has chosen, by its own id; 0 for none. */
  protected _select = 0;
  private _bag!: ChoiceBag;

  constructor(uiClass: ScreenClass<UI>, place: TabPlace) {
    // hubs that share a page would take it from each other
    super(uiClass, "", "longshenjitan.json", false, place);
  }

  protected override initTpl(): void {
    const rows = QueryTools.getTplList("mydb_yibaozhihuan_tbl") ?? [];
    this._transTpls = new Map(rows.map(row => [row.itemID, row]));
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    const { imgRing1, imgRing2, listBag, imgArrow, tabType } = this._ui;
    for (const ring of [imgRing1, imgRing2]) ResGetTools.playSkEffect(ring, RING, "texiao", true);
    this._bag = new ChoiceBag(this._ui, () => this.renderBag());
    UITools.bindListScrollTip(listBag, imgArrow);
    listBag.selectHandler = index => this.onJewelSelect(index);
    tabType.selectHandler = () => this.renderBag();
    tabType.selectedIndex = 0;
  }

  override afterOpen(): void {
    super.afterOpen();
    float([this._ui.img0, this._ui.img1]);
    this.renderTrans();
  }

  override afterClose(): void {
    super.afterClose();
    settle([this._ui.img0, this._ui.img1]);
    this.bagVis = false;
    this.forgetChoice();
  }

  protected forgetChoice(): void {
    this._ui.listBag.selectedIndex = -1;
    this._select = 0;
  }

  protected override renderPanel(): void {
    this.renderTrans();
  }

  protected abstract renderTrans(): void;

  /** The treasure that was chosen, as long as it is there. */
  protected get source(): Item | undefined {
    return this._select ? world.data.bag.items.get(this._select) : undefined;
  }

  /** Shows a treasure on one of the two sides; nothing where there is none. */
  protected showSide(side: 0 | 1, item = 0, level?: number): void {
    this._ui[`img${side}`].resID = this._transTpls.get(item)?.pic ?? "";
    this._ui[`labName${side}`].text = item ? titleOf(item, level) : "";
    this._ui[`labCard${side}`].text = item ? ownerOf(item) : "";
    this._ui[`labName${side}`].parent!.visible = item !== 0;
  }

  // ---- the treasures of the player

  set bagVis(value: boolean) {
    this._bag.isShown = value;
  }

  /** Whether the player can choose one of his treasures. */
  protected canGive(_treasure: Item): boolean {
    return true;
  }

  protected get treasures(): readonly Item[] {
    return this._ui.listBag.array as readonly Item[];
  }

  protected renderBag(): void {
    const { listBag, tabType } = this._ui;
    const treasures = (world.data.bag.getItemsByType(ItemType.EQUIP) ?? []).filter(
      item => this._transTpls.has(item.dwBaseId) && this.canGive(item) && isOnTab(item.dwBaseId, tabType.selectedIndex),
    );
    listBag.selectedIndex = -1;
    listBag.array = treasures.map(item => ({ ...item, jewIntens: item.param1, clan: true }));
    listBag.selectedIndex = treasures.findIndex(({ i64Id }) => i64Id === this._select);
  }

  protected onJewelSelect(index: number): void {
    const treasure = this.treasures[index];
    if (!treasure || treasure.i64Id === this._select) return;
    this._select = treasure.i64Id;
    this.renderTrans();
  }
}
