import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { EquipRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { combine3UI } from "#ui/combine3UI";
import { EquipType } from "../../item/EquipType";
import { ItemCmd } from "../../item/ItemCmd";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { ItemInfo } from "../../item/ItemInfo";
import { hearing, ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { CombineCmd } from "../CombineCmd";

/** Awakened equipment, by the column `type`. */
const AWAKENED = 3;
/** A product's parameter is its mark and this. */
const MARK_BASE = 100;
/** Where the materials lie. */
const PLACES = [0, 1, 2];

/** Makes awakened equipment of three pieces and a price. Marked pieces raise the chance that the product has a mark. */
export class AwakeCombManager extends ManagerBase<combine3UI> {
  /** How many materials it takes. */
  static readonly NUM = 3;
  /** The currency that is paid. */
  static readonly COIN_TYPE = CoinType.CARD_EXP;

  /** The place that the next chosen material takes. */
  bagIndex = 0;
  private _products: EquipRow[] = [];
  /** The ids of the chosen materials by their places. */
  private _select: (number | undefined)[] = [];
  /** The materials of what is being made. */
  private _used: readonly number[] = [];
  /** The products that can be made now. */
  private _tips = new Set<EquipRow>();

  constructor() {
    super(combine3UI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => void (this._products = readProducts()),
    updateBagWealth: () => this.findReady(),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.findReady(),
  });

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(CombineCmd.REQ_AWAKE_COM, (_id, code, result) => {
      if (code === 0 && result) this.showMade(result);
    });
    this.setMasterManager(SysRef.combineManager);
    TabNav.addCoInfo("tabOper", 4, this, "boxStage", undefined, SysRef.combineManager);
  }

  protected override recount(): void {
    this.showReady();
    if (this.product) this.showSelect();
  }

  private findReady(): void {
    const { bag } = world.data;
    const canPay = CoinType.getCoinNum(AwakeCombManager.COIN_TYPE) > 0;
    const hasPieces = (row: EquipRow): boolean => bag.getItemCountByBaseId(materialOf(row)) >= AwakeCombManager.NUM;
    this._tips = new Set(canPay ? this._products.filter(hasPieces) : []);
    RDBinder.sendTip(this, RDType.AWAKE_COMB, this._tips.size > 0);
  }

  /** Shows dots on the tabs and in the list. */
  private showReady(): void {
    const { imgTip0, imgTip1, imgTip2, imgTip3, tabType } = this._ui;
    [imgTip0, imgTip1, imgTip2, imgTip3].forEach((dot, tab) => {
      dot.visible = this.ofTab(tab).some(row => this._tips.has(row));
    });
    this.listProducts(tabType.selectedIndex);
  }

  // ---- choosing a product

  override initPanel(): void {
    const { tabType, listEquip, listBag } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: SysRef.combineManager.ui!.boxStage });
    tabType.selectHandler = tab => this.showTab(tab);
    listEquip.selectHandler = () => this.chooseProduct();
    listBag.selectEnable = false;
  }

  override afterOpen(): void {
    const { tabType } = this._ui;
    this.BagVis = false;
    if (tabType.selectedIndex < 0) tabType.selectedIndex = 0;
    else this.recount();
  }

  override afterClose(): void {
    this.BagVis = false;
  }

  private ofTab(tab: number): EquipRow[] {
    return this._products.filter(({ index }) => index === EquipType.equipEnum[tab]);
  }

  private listProducts(tab: number): void {
    this._ui.listEquip.array = this.ofTab(tab).map(row =>
      QueryTools.readItemTemplate({ dwBaseId: row.id, comEquipStar: true, tip: this._tips.has(row) }),
    );
  }

  private showTab(tab: number): void {
    const { listEquip } = this._ui;
    this.findReady();
    this.showReady();
    listEquip.selectedIndex = -1;
    if (this.ofTab(tab).length) listEquip.selectedIndex = 0;
  }

  private get product(): EquipRow | undefined {
    const { listEquip, tabType } = this._ui;
    return this.ofTab(tabType.selectedIndex)[listEquip.selectedIndex];
  }

  private chooseProduct(): void {
    const { boxItem, listEquip, boxCost } = this._ui;
    const { product } = this;
    if (!product) return;
    this._ui.subject = product.id;
    boxItem.dataSource = listEquip.selectedItem as ItemInfo;
    boxCost.dataSource = { coinType: AwakeCombManager.COIN_TYPE, cost: Number(product.com[2] ?? 0) };
    this._select = [];
    this.fill();
  }

  // ---- choosing the materials

  /** The pieces in the bag that the product can be made of. */
  private get materials(): readonly Item[] {
    const { product } = this;
    return (product && world.data.bag.getItemsByBaseId(materialOf(product))) ?? [];
  }

  /** Puts the first pieces into the places that are free, but none of those that are used up. */
  private fill(used: readonly number[] = []): void {
    const ids = this.materials.map(({ i64Id }) => i64Id).filter(id => !used.includes(id) && !this.isSelect(id));
    this._select = PLACES.map(place => {
      const id = this._select[place];
      return id === undefined || used.includes(id) ? ids.shift() : id;
    });
    this.showSelect();
  }

  isSelect(id: number): boolean {
    return this._select.includes(id);
  }

  addSelect(id: number): void {
    this._select[this.bagIndex] = id;
    this.showSelect();
  }

  delSelect(id: number): void {
    this._select[this._select.indexOf(id)] = undefined;
    this.showSelect();
  }

  private showSelect(): void {
    const { box0, box1, box2, labSucRate, listBag, labNum, boxEff1, boxEff2 } = this._ui;
    const { items } = world.data.bag;
    // what has left the bag leaves its place
    const chosen = PLACES.map(place => items.get(this._select[place] ?? 0));
    this._select = chosen.map(item => item?.i64Id);
    [box0, box1, box2].forEach((box, index) => {
      box.dataSource = { index, item: chosen[index] };
    });
    const filled = chosen.filter(item => item !== undefined);
    labSucRate.text = `${this.chanceOfMark(filled)}%`;
    listBag.array = this.materials;
    labNum.text = `${filled.length}/${AwakeCombManager.NUM}`;
    boxEff1.visible = filled.length === AwakeCombManager.NUM;
    boxEff2.visible = !boxEff1.visible;
  }

  private chanceOfMark(materials: readonly Item[]): number {
    const marked = materials.filter(({ mark }) => mark >= 0).length;
    return Math.round(Number(this.product?.markOppo.split("|")[marked] ?? 0) / 100);
  }

  /** Shows or hides the bag's pieces. */
  set BagVis(visible: boolean) {
    if (this._ui) this._ui.imgMask1.visible = visible;
  }

  // ---- making it

  override mouse_click({ target }: ClickEvent): void {
    const { btnCom, btnCancel, btnVis, imgMask1 } = this._ui;
    if (target === btnCom) this.make();
    if (target === btnCancel) this.clear();
    if (target === btnCancel || target === btnVis || target === imgMask1) this.BagVis = false;
  }

  private clear(): void {
    this._select = [];
    this.showSelect();
  }

  private make(): void {
    const { product } = this;
    const costequiponlyids = this._select.filter(id => id !== undefined);
    if (!product) return;
    this._used = costequiponlyids;
    this.sendRpcNotice(CombineCmd.REQ_AWAKE_COM, { targetequipbaseid: product.id, costequiponlyids });
  }

  private showMade({ nParam1 = 0, nParam2 = 0 }: OperResult): void {
    ItemGetPanel.getMe().showPanel([{ dwBaseId: nParam1, dwCount: 1, mark: nParam2 - MARK_BASE }]);
    // they may leave the bag only later; what was chosen meanwhile stays
    if (this._ui) this.fill(this._used);
  }
}

/** The product's own row names its material. */
const materialOf = ({ com }: EquipRow): number => Number(com[0]);

const readProducts = (): EquipRow[] =>
  (QueryTools.getTplList("mydb_item_equip_tbl") ?? []).filter(({ type, com }) => type === AWAKENED && com.length >= 2);

provideManager("awakeCombMan", AwakeCombManager);
