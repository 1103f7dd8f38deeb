/*
 * Shows the products of a slot, works out how many the player can make, and asks the server for
 * one kind or for everything at once. The recipes are read when the base data has loaded and stay
 * in `_products`; the tabs, the list and the dots all work on these same objects. Choosing a tab
 * leads to `showGroup` and on to `showRecipe`, which gives the chooser its range, and the chooser
 * reports its number to `showCount`. Changes of the bag refresh the dots, and `recount` brings the
 * open recipe up to date. The panel sits inside the hub and needs the hub's screen to exist first.
 */
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { combine1UI } from "#ui/combine1UI";
import { found } from "../found";
import { EquipType } from "../item/EquipType";
import { ItemCmd } from "../item/ItemCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CoinType } from "../shop/CoinType";
import { CountChooser } from "../tips/CountChooser";
import { AllComPanel } from "./AllComPanel";
import { CombineCmd } from "./CombineCmd";
import { CombineTpl } from "./CombineTpl";
import { canMake, type Product, planAll, readProducts, usable } from "./recipes";

/** Frames after which the bag is there. */
const PATIENCE = 50;

/** Makes better equipment out of several pieces of the same kind. */
export class EquipComPanel extends ManagerBase<combine1UI> {
  private _products: Product[] = [];
  private _chooser!: CountChooser;

  constructor() {
    super(combine1UI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => void (this._products = readProducts()),
    [SERVER_READY]: () => timer.frameOnce(PATIENCE, this, this.showDots),
    // Success and failure both arrive here as a code, which becomes the message for the player.
    [CombineCmd.RET_EQUIP_COM]: ({ thecode }) => SendMsgTools.msgByOper(CombineCmd.RET_EQUIP_COM, thecode),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.showDots(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_hecheng_tbl", CombineTpl);
    this.setMasterManager(SysRef.combineManager);
    TabNav.addCoInfo("tabOper", 0, this, "boxStage", undefined, SysRef.combineManager);
    // they bring the tab of the gems
    found("GemOperPanel")?.getMe();
    found("GemComPanel")?.getMe();
  }

  /** What the player has read or chosen stays, once there was something to make. */
  protected override recount(): void {
    // Both are read before `showRecipe`, which gives the chooser a new range and with it a new
    // choice.
    const { count } = this._chooser;
    const { max } = this._ui.sliderCnt;
    this.showRecipe();
    // With an old maximum of 2 and 1 chosen, the 1 is put back. An old maximum of 0 means that the
    // player had no choice to keep, so the one from the new range stands.
    if (max) this._chooser.choose(count);
  }

  // ---- red dots

  private ofSlot(slot: number): Product[] {
    return this._products.filter(({ equipInfo }) => equipInfo.index === slot);
  }

  private showDots(): void {
    const ready = EquipType.equipEnum.filter(slot => this.ofSlot(slot).some(canMake));
    const anyReady = ready.length > 0;
    RDBinder.clearTip(RDType.COMBINE_TAB0);
    RDBinder.sendTip(this, RDType.COMBINE_TAB0, anyReady);
    // Slots that aren't ready are sent too, as false; otherwise their dots would stay lit after
    // the material is used up. `initPanel` binds the dots by the same sum of base and slot.
    for (const slot of EquipType.equipEnum) RDBinder.sendTip(this, RDType.EQUIP_COM_0 + slot, ready.includes(slot));
    // who has been in the hub knows the way
    if (!SysRef.combineManager.ui) RDBinder.sendTip(this, RDType.COMBINE, anyReady);
    // The marks in the list need the screen, while the dots above are also kept up when the panel
    // is closed.
    if (this.isOpen) this.markReady();
  }

  private markReady(): void {
    const { listEquip } = this._ui;
    // The mark is written on the shared product itself, so the list has to be redrawn afterwards.
    for (const product of listEquip.array as Product[]) product.tip = canMake(product);
    listEquip.refresh();
  }

  // ---- choosing a product

  override initPanel(): void {
    const { sliderCnt: slider, btnDecrease: less, btnAdd: more } = this._ui;
    const { tabType, listEquip, imgTip0, imgTip1, imgTip2, imgTip3 } = this._ui;
    // Places the panel on the hub's stage; the hub must have its `ui` by now.
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: SysRef.combineManager.ui!.boxStage });
    // Tab and dot go by the place in `equipEnum`, as `showGroup` does, so the dots must be listed
    // in the order of the tabs.
    [imgTip0, imgTip1, imgTip2, imgTip3].forEach((dot, tab) => {
      RDBinder.bindRD(dot, RDType.EQUIP_COM_0 + EquipType.equipEnum[tab]);
    });
    tabType.selectHandler = () => this.showGroup();
    listEquip.selectHandler = () => this.showRecipe();
    this._chooser = new CountChooser({ slider, less, more }, count => this.showCount(count));
  }

  override afterOpen(): void {
    const { tabType } = this._ui;
    // Puts out the entrance dot for all three senders. `showDots` below doesn't light it again,
    // because the hub has a `ui` by now.
    for (const sender of [SysRef.gemManager, SysRef.runeForge, this]) RDBinder.sendTip(sender, RDType.COMBINE, false);
    tabType.selectedIndex = 0;
    this.showGroup();
    this.showDots();
  }

  private showGroup(): void {
    const { tabType, listEquip } = this._ui;
    listEquip.array = this.ofSlot(EquipType.equipEnum[tabType.selectedIndex]);
    // The selection must be set before `showRecipe`, which reads the product from it.
    listEquip.selectedIndex = 0;
    this.markReady();
    this.showRecipe();
  }

  private get product(): Product | undefined {
    return this._ui.listEquip.selectedItem as Product | undefined;
  }

  private showRecipe(): void {
    const { imgItem, imgItem1, proCnt, labPro } = this._ui;
    const { product } = this;
    if (!product) return;
    const { reqId, reqCnt, dwBaseId } = product;
    this._ui.subject = dwBaseId;
    // Counts only pieces that may be used up, which can be fewer than the bag holds.
    const owned = usable(reqId).length;
    UITools.showItem(imgItem, { dwBaseId: reqId });
    UITools.showItem(imgItem1, { dwBaseId });
    // The bar is full as soon as one product can be made: 2 of 3 pieces give about 0.67, while 7
    // of 3 give 1.
    proCnt.value = Math.min(1, owned / reqCnt);
    labPro.text = `${owned}/${reqCnt}`;
    // Seven pieces at three each allow 0 to 2. Too few pieces give a range of 0 to 0, for which
    // `showCount` greys out the controls.
    this._chooser.offer(0, Math.floor(owned / reqCnt));
  }

  private showCount(count: number): void {
    const { sliderCnt, labCnt, labDesc, labSrc, btnAdd, btnDecrease } = this._ui;
    labSrc.text = StrTools.getCurrencyStr(count * (this.product?.reqGold ?? 0));
    labCnt.text = count;
    sliderCnt.gray = labDesc.disabled = labCnt.disabled = count === 0;
    btnAdd.disabled = count === sliderCnt.max;
    btnDecrease.disabled = count === 0;
  }

  // ---- making it

  override mouse_click({ target }: ClickEvent): void {
    const { btnCom, btnAll } = this._ui;
    if (target === btnCom) this.make(this._chooser.count);
    else if (target === btnAll) this.makeAll();
  }

  private make(targetnum: number): void {
    const { product } = this;
    // A count of 0 counts as missing material and sends nothing. Gold isn't looked at here; the
    // server's answer tells if it was too little.
    if (!product || !targetnum) return SendMsgTools.message("合成所需材料不足");
    const { reqId: srcequipid, equipInfo } = product;
    const request = { isbatch: false, srcequipid, targetnum, equippos: equipInfo.index };
    this.sendRpcNotice(CombineCmd.REQ_EQUIP_COM, request);
  }

  private makeAll(): void {
    const chain = this._ui.listEquip.array as Product[];
    // The chain holds the products of the chosen tab, so the plan can use what one step makes as
    // material for the next.
    const { batches, gold } = planAll(chain);
    if (CoinType.getCoinNum(CoinType.GOLD) < gold) SendMsgTools.message("金币不足");
    else if (!batches.length) SendMsgTools.message("当前没有可合成的装备");
    else {
      // Plans again when the player confirms and compares the total cost. Three pieces cost 200
      // and nine cost 1100, for example, so six that come in meanwhile make the old plan void.
      const isCurrent = (): boolean => planAll(chain).gold === gold;
      // All products of the chain belong to one slot, so the first batch can speak for the rest.
      AllComPanel.getMe().showPanel(batches, batches[0].product.equipInfo.index, gold, isCurrent);
    }
  }
}

provideManager("equipComPanel", EquipComPanel);
