/*
 * Shows the gems set in the gear that a hero wears, sums up their attributes and tells by red dots
 * where one could be added. showMe stores the hero first, because the drawing and the presses look
 * up gear through his id. A press on a socket picks its answer from the state of gear, gem and
 * bag. The check for red dots takes its hero as a parameter, so it also works for heroes other
 * than the one on the page.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { type Pair, readInts } from "#client/game/resource/format/lists";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { baoshixinxiUI } from "#ui/baoshixinxiUI";
import { AttrType } from "../attr/AttrType";
import { GemBagDerive } from "../gem/GemBagDerive";
import { GemTips } from "../gem/GemTips";
import { type Gear, gemItem, type SocketedGem } from "../gem/gem";
import { IconGrid } from "../grid/IconGrid";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { single } from "../Others/single";
import { CardTips } from "../tips/CardTips";
import { CardAttrPanel } from "./CardAttrPanel";
import { CardPanel } from "./CardPanel";
import type { Card } from "./cardBase/Card";
import { CardTool } from "./cardBase/CardTool";
import { GEAR_SLOTS, gemOf } from "./equip/pieces";
import { CardJob } from "./type/CardJob";

const GEM_SHOP = 4;
const ICON = 64;
/** The constants that list a gem for each slot, by the hero's class. */
const gemsFor = { fighters: 687, others: 688 };
const dots = [RDType.CARD_GEM_0, RDType.CARD_GEM_1, RDType.CARD_GEM_2, RDType.CARD_GEM_3];
/**
 * Indexed by the quality of the gear, so 0 gives bs_lv.png and 4 gives bs_hong.png.
 */
const frames = ["bs_lv.png", "bs_lan.png", "bs_zi.png", "bs_cheng.png", "bs_hong.png"];
const EMPTY = "bs_kong.png";
/** Life, attack and resistance to players have places of their own; the last one is for the first of the others. */
const listed = [1, 2, 33];
/**
 * In order of preference: the first type that the gems really give gets the fourth place.
 */
const others = [32, 17, 5];

/** The page of a hero's screen with the gems in his equipment. */
export class CardGem extends ManagerBase<baoshixinxiUI> {
  private _card!: Card;
  private _attrs: (Pair | undefined)[] = [];

  static readonly getMe = single(() => create(CardGem, baoshixinxiUI, "baoshixinxi", "yingxiong.json"));

  override initManager(): void {
    this.setMasterManager(CardPanel.getMe());
  }

  /**
   * An open page is redrawn at once for the new hero instead of being opened again.
   */
  showMe(card: Card): void {
    this._card = card;
    if (this.isOpen) this.afterOpen();
    else this.openMe();
  }

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: CardPanel.getMe().View.boxGem, fixUI: true });
    const { imgTip0, imgTip1, imgTip2, imgTip3 } = this._ui;
    for (const [slot, dot] of [imgTip0, imgTip1, imgTip2, imgTip3].entries()) RDBinder.bindRD(dot, dots[slot]);
    for (const [slot, { box }] of this.sockets.entries()) box.on("click", this, () => this.press(slot));
  }

  /**
   * The place in this array is the slot number that gearIn, gemIn and the dots use, so the order
   * must stay.
   */
  private get sockets() {
    const { _ui: ui } = this;
    return [
      { box: ui.boxGem0, cell: ui.boxEquip0, frame: ui.imgQua0, plate: ui.imgBg0, level: ui.labLev0 },
      { box: ui.boxGem1, cell: ui.boxEquip1, frame: ui.imgQua1, plate: ui.imgBg1, level: ui.labLev1 },
      { box: ui.boxGem2, cell: ui.boxEquip2, frame: ui.imgQua2, plate: ui.imgBg2, level: ui.labLev2 },
      { box: ui.boxGem3, cell: ui.boxEquip3, frame: ui.imgQua3, plate: ui.imgBg3, level: ui.labLev3 },
    ];
  }

  override afterOpen(): void {
    for (const slot of GEAR_SLOTS) this.showSocket(slot);
    this.showAttributes();
    this.checkTipGem(this._card);
  }

  // ---- what is there

  private gearIn(slot: number): Gear | undefined {
    return CardTool.getEquip(this._card.OnlyID, slot);
  }

  /**
   * Gives undefined if there is no gear, no gem in it or no template for the gem. As a side effect
   * it writes the template onto the piece as gemTpl.
   */
  private gemIn(slot: number): SocketedGem | undefined {
    const piece = this.gearIn(slot);
    const tpl = piece?.gemstoneID ? gemOf(piece) : undefined;
    if (!piece || !tpl) return undefined;
    piece.gemTpl = tpl;
    return { ...gemItem(tpl), tpl, piece };
  }

  private showSocket(slot: number): void {
    const { box, cell, frame, plate, level } = this.sockets[slot];
    const equip = this.gearIn(slot);
    const gem = this.gemIn(slot);
    cell.dataSource = { index: slot, equip, noGem: true, noBg: true };
    // An empty slot counts as quality -1, which has no frame in the array and so gets EMPTY; so
    // does a quality above 4.
    frame.skin = getFullResUrl("uiAtlasClip", "yingxiong", frames[equip?.baseInfo?.quality ?? -1] ?? EMPTY);
    plate.visible = gem !== undefined;
    level.text = gem?.tpl.lev;
    showGem(box, frame, gem);
  }

  private showAttributes(): void {
    const { labCP, listAttrs } = this._ui;
    const gems = GEAR_SLOTS.flatMap(slot => this.gemIn(slot)?.tpl ?? []);
    const sums = sumAttributes(...gems.flatMap(({ attr, specialAttr }) => [attr, specialAttr]));
    const sumOf = (type: number): Pair | undefined => sums.find(one => one.type === type);
    // Missing types stay as undefined, so the places don't shift. With sums of types 1, 5 and 17
    // the types here are [1, undefined, undefined, 17]: 17 stands before 5 in others, while 5 is
    // still among the sums for labCP.
    this._attrs = [...listed.map(sumOf), others.map(sumOf).find(Boolean)];
    labCP.text = Math.round(AttrType.getCPByAttrs(sums));
    listAttrs.array = this._attrs;
  }

  // ---- presses

  private press(slot: number): void {
    const piece = this.gearIn(slot);
    const gem = this.gemIn(slot);
    if (!piece) SendMsgTools.message("没有装备");
    else if (!piece.equipInfo?.inlayGem) SendMsgTools.message("此装备无法镶嵌宝石");
    else if (gem) GemTips.getMe().open(gem, undefined, false);
    else if (hasGemFor(slot)) GemBagDerive.getMe().showMe(piece);
    else this.tellWays(slot);
  }

  private tellWays(slot: number): void {
    const row = CardJob.isSorOrWar(this._card.job) ? gemsFor.fighters : gemsFor.others;
    // The constant lists gems by slot, so slot 2 reads the third number; a missing or zero entry
    // opens nothing.
    const gem = readInts(QueryTools.getTpl(row, "mydb_quanju_tbl")?.desc)[slot];
    if (gem) CardTips.getMe().openID(gem, "宝石背包");
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAttr, btnIns, btnShop } = this._ui;
    // The gaps that keep the places in listAttrs are dropped here.
    if (target === btnAttr) CardAttrPanel.getMe().open({ attr: this._attrs.filter(attr => attr !== undefined) });
    else if (target === btnIns) enter(SysRef.gemInsManager, dungeon => dungeon.openMe());
    else if (target === btnShop) enter(SysRef.shopManager, shop => shop.openByType(GEM_SHOP));
  }

  // ---- red dots

  /** Whether a piece has an empty socket, and the bag a gem for it. */
  checkEquipGem(piece?: ItemInfo): boolean {
    // Without a piece inlayGem is undefined, so the answer is false before the bag is searched.
    const { inlayGem, index = -1 } = piece?.equipInfo ?? {};
    return Boolean(inlayGem) && !piece?.gemstoneID && isAvailable() && hasGemFor(index);
  }

  /** Whether any piece of a hero can take a gem now. Only the one in view has dots for it. */
  checkTipGem(card?: Card): boolean {
    if (!card || !isAvailable()) return false;
    // The check goes on after a hit, because each dot needs an answer of its own.
    const tips = GEAR_SLOTS.map(slot => this.checkEquipGem(CardTool.getEquip(card.OnlyID, slot)));
    const canTake = tips.includes(true);
    if (card.OnlyID === CardPanel.getMe().currID) {
      for (const [slot, dot] of dots.entries()) RDBinder.sendTip(this, dot, tips[slot]);
      RDBinder.sendTip(this, RDType.CARD_GEM_TAB, canTake);
    }
    return canTake;
  }
}

/**
 * While the manager doesn't exist the function counts as closed.
 */
const isAvailable = (): boolean => SysRef.funcopenManager?.sysAvailable(FunID.GEM) === true;

const hasGemFor = (slot: number): boolean => SysRef.gemManager.getGemBag().some(({ tpl }) => tpl.pos === slot);

/** The gem lies on its frame, below the level and the dot. */
function showGem(box: Container, frame: Container, gem?: SocketedGem): void {
  // The old icon goes first, so redrawing doesn't pile icons up and a socket that has lost its gem
  // ends up bare.
  UITools.removeIcon(box)?.destroy();
  if (!gem) return;
  const look = { blockQBg: true, blockQEff: true, circleBg: true, noGem: true };
  const icon = create(IconGrid, gem, ICON, ICON, look);
  icon.canOperate = false;
  // Centres the icon on the frame: a frame 84 wide at x 10 puts it at 10 + (84 - 64) / 2 = 20.
  icon.pos(frame.x + (frame.width - ICON) / 2, frame.y + (frame.height - ICON) / 2);
  box.addChildAt(icon, box.getChildIndex(frame) + 1);
}
