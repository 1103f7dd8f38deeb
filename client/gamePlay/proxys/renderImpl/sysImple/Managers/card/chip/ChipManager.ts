import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { type CurioSlot, curioAttributes, isSlotOpen, RED, suitSkills } from "#client/gamePlay/rules/curios";
import type { ClickEvent } from "#engine/ClickEvent";
import { eOptType, eSyncType } from "#messages/codes";
import { underWay } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { gudongUI } from "#ui/gudongUI";
import { found } from "../../found";
import type { ItemInfo } from "../../item/ItemInfo";
import { hearing, ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import { CardPanel } from "../CardPanel";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import type { DisplayRecord, HeroRecord } from "../cardBase/HeroRecord";
import { forgetPowers } from "../cardBase/heroAttrs";
import { ChipCmd } from "./ChipCmd";
import { ChipPage } from "./ChipPage";
import { planCabinet, type Stored } from "./cabinet";
import { type Chip, isInCabinet, isOnGrid, readChip } from "./chip";
import { countKinds, hasMore, planPlaces } from "./placement";
import { ChipRollManager } from "./roll/ChipRollManager";
import { ChipIntenBagTip } from "./tip/ChipIntenBagTip";
import { ChipIntenTip } from "./tip/ChipIntenTip";
import { ChipAttrTpl } from "./tpl/ChipAttrTpl";
import { ChipCollectTpl } from "./tpl/ChipCollectTpl";
import { ChipLevTpl } from "./tpl/ChipLevTpl";
import { ChipRollTpl } from "./tpl/ChipRollTpl";
import { ChipSuitTpl } from "./tpl/ChipSuitTpl";

/** The row of the table of places that tells from when on a hero has a grid. */
const GRID_ROW = 15;

/** The player's curios, what heroes gain by them, and the room in the hero's screen where they are placed. */
export class ChipManager extends ManagerBase<gudongUI> {
  private readonly _bags = new Map<number, Chip>();
  /** The curio that an event holds to convert it, 0 for none. */
  ChipConvertId = 0;
  private _collectTpl: readonly CurioSlot[] = [];
  private _card?: Card;
  private _page?: ChipPage;

  constructor() {
    super(gudongUI, "gudong", "gudong.json");
  }

  protected override readonly hears = hearing({
    [ChipCmd.MSG_INFO]: change => this.updateInfo(change),
    [BASE_LOADED]: () => {
      this._collectTpl = QueryTools.getTplList("mydb_gudongshoucang_tbl") ?? [];
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_gudongshuxing_tbl", ChipAttrTpl);
    this.registerTplParser("mydb_gudongshengji_tbl", ChipLevTpl);
    this.registerTplParser("mydb_gudongtaozhuang_tbl", ChipSuitTpl);
    this.registerTplParser("mydb_gudongshoucang_tbl", ChipCollectTpl);
    this.registerTplParser("mydb_gudongxilian_tbl", ChipRollTpl);
    this.setMasterManager(CardPanel.getMe());
    CardTool.bindBounsAttrByID(this.getAttrByOnlyid, this);
    CardTool.bindBounsAttr(record => this.getAttrByObj(record));
    CardTool.bindBonusCP(this.getSkills, this);
    // what was dragged or put there in vain goes back
    for (const command of [ChipCmd.REQ_OPER, ChipCmd.REQ_TAKE_ALL])
      SendMsgTools.addOperMsgHandler(command, (_id, code) => code && this.renderPanel());
  }

  // ---- what the server tells

  private updateInfo({ synctype, iteminfos }: netData.pbSyncCollectionPackInfo): void {
    const before = new Map(this._bags);
    const wearers = iteminfos.flatMap(({ onlyid, cardonlyid }) => [
      before.get(onlyid)?.chipInfo.cardonlyid,
      cardonlyid,
    ]);
    if (synctype === eSyncType.EST_INIT) this._bags.clear();
    if (synctype === eSyncType.EST_DEL) for (const { onlyid } of iteminfos) this._bags.delete(onlyid);
    else
      for (const info of iteminfos)
        if (synctype !== eSyncType.EST_UPDATE || before.has(info.onlyid)) this.keep(info, before.get(info.onlyid));
    // who wore or wears one is worth more or less now
    forgetPowers(({ OnlyID }) => wearers.includes(OnlyID));
    if (synctype !== eSyncType.EST_DEL) this.refreshTips(iteminfos);
    this.renderBag();
    this.renderPanel();
    if (CardPanel.getMe().isOpen) CardPanel.getMe().refChipTip();
  }

  /** Keeps a curio. One that was there stays the same object for all who show it, and its own number tells it from others. */
  private keep(chipInfo: netData.pbCollectionItem, known?: Chip): void {
    const chip = readChip(Object.assign(known ?? {}, { chipInfo, dwBaseId: chipInfo.baseid }));
    if (chip) this._bags.set(chipInfo.onlyid, chip);
  }

  private refreshTips(infos: readonly netData.pbCollectionItem[]): void {
    const [inten, roll] = [ChipIntenTip.getMe(), ChipRollManager.getMe()];
    if (inten.isOpen) inten.refresh();
    if (!roll.isOpen) return;
    const shown = infos.findLast(({ onlyid }) => onlyid === roll.info.chipInfo.onlyid);
    const chip = shown && this._bags.get(shown.onlyid);
    if (chip) roll.open(chip);
  }

  // ---- what there is

  get bag(): ReadonlyMap<number, Chip> {
    return this._bags;
  }
  get bags(): Chip[] {
    return this.getChipByFilter();
  }

  /** The curios of a shape, camp, job and quality; -1 stands for any. */
  getChipByFilter(shape = -1, camp = -1, job = -1, quality = -1): Chip[] {
    const fits = (wanted: number, value: number): boolean => wanted === -1 || wanted === value;
    return [...this._bags.values()].filter(
      ({ chipTpl, chipTpl2, baseInfo }) =>
        fits(shape, chipTpl.gridType) &&
        fits(camp, chipTpl2.camp) &&
        fits(job, chipTpl2.job) &&
        fits(quality, baseInfo.quality),
    );
  }

  /** What a hero carries on his grid, or with `cabinet` what stands in his cabinet. */
  getItemByCard(heroId: number, cabinet = false): Chip[] {
    if (!heroId) return [];
    const isThere = cabinet ? isInCabinet : isOnGrid;
    return this.bags.filter(
      chip => chip.chipInfo.cardonlyid === heroId && isThere(chip) && chip.chipInfo.onlyid !== this.ChipConvertId,
    );
  }

  /** The curios of a hero's cabinet by their places. */
  getCollectByCard(heroId: number): Map<number, Chip> {
    return new Map(this.getItemByCard(heroId, true).map(chip => [chip.chipInfo.posx, chip]));
  }

  /** 1 for a curio on somebody's grid, or with `cabinet` in somebody's cabinet. */
  checkEquip({ chipInfo: { cardonlyid, posy } }: Chip, cabinet = false): number {
    return Number(cardonlyid > 0 && (posy === -1) === cabinet);
  }

  /** The curios that can be converted. */
  canConvertBag(): Chip[] {
    return this.bags.filter(
      ({ chipInfo: { onlyid, cardonlyid, level }, chipTpl }) =>
        onlyid && !cardonlyid && !level && chipTpl.quality === RED,
    );
  }

  /** How many of the curios belong to the same suit as a kind. */
  getSuitNum(baseId: number, chips: readonly ItemInfo[]): number {
    const suitOf = (id: number) => QueryTools.findTpl(id, "mydb_gudongshuxing_tbl")?.suitID;
    const suit = suitOf(baseId);
    return chips.filter(({ dwBaseId }) => suitOf(dwBaseId) === suit).length;
  }

  /** The same for what counts on a hero. */
  getSuitNum2(baseId: number, heroId: number): number {
    return this.getSuitNum(baseId, this.getCounted(heroId));
  }

  /** All that counts towards suits on a hero: what he carries, and what stands in open places of his cabinet. */
  getCounted(heroId: number): Chip[] {
    const hero = CardTool.getCard(heroId);
    const isOpen = ({ chipInfo }: Chip): boolean => this.checkLock(this._collectTpl[chipInfo.posx], hero);
    return [...this.getItemByCard(heroId), ...this.getItemByCard(heroId, true).filter(isOpen)];
  }

  // ---- what heroes gain

  /** Whether a place of the cabinet is open to a hero; to the one who is shown unless told. */
  checkLock(slot: CurioSlot | undefined, hero = this._card): boolean {
    if (!slot || !hero) return false;
    const carried = this.getItemByCard(hero.OnlyID).map(({ chipInfo, chipTpl2, baseInfo }) => ({
      level: chipInfo.level,
      type: chipTpl2.type,
      quality: baseInfo.quality,
    }));
    return isSlotOpen(slot, carried);
  }

  getAttrByOnlyid(heroId: number): Pair[] {
    const hero = CardTool.getCard(heroId);
    if (!hero || !this._bags.size) return [];
    const levels = this.getItemByCard(heroId).map(({ chipTpl2 }) => chipTpl2);
    const slots = this.getItemByCard(heroId, true)
      .map(({ chipInfo }) => this._collectTpl[chipInfo.posx])
      .filter(slot => this.checkLock(slot, hero));
    return sumAttributes(
      curioAttributes(levels, { camp: hero.Camp, job: hero.job }),
      ...slots.map(({ gains }) => gains),
    );
  }

  /** The same for a hero whom somebody shows. */
  getAttrByObj({ cardid = 0, collections = [], collectionstores = [] }: DisplayRecord): Pair[] {
    const row = collections.length ? QueryTools.findTpl(cardid, "mydb_cardobj_tbl") : undefined;
    const levels = collections.flatMap(
      ({ baseid, level }) => QueryTools.findTpl(baseid, "mydb_gudongshengji_tbl")?.[level] ?? [],
    );
    const slots = collectionstores.flatMap(({ storeid }) => this._collectTpl[storeid]?.gains ?? []);
    return sumAttributes(row ? curioAttributes(levels, row) : [], slots);
  }

  /** The skills of the suits that a hero carries. */
  getSkills(hero: HeroRecord | DisplayRecord): { dwBaseId: number; dwLevel: number }[] {
    const kinds =
      "collections" in hero && hero.collections
        ? hero.collections.flatMap(({ baseid }) => QueryTools.findTpl(baseid, "mydb_gudongshuxing_tbl") ?? [])
        : this.getItemByCard(hero.cardonlyid ?? 0).map(({ chipTpl }) => chipTpl);
    if (!kinds.length) return [];
    const skills = suitSkills(kinds, QueryTools.getTplList("mydb_gudongtaozhuang_tbl") ?? []);
    return skills.map(({ id: dwBaseId, level: dwLevel }) => ({ dwBaseId, dwLevel }));
  }

  // ---- requests

  reqOn(collectiononlyid: number, cardonlyid: number, posx: number, posy: number): void {
    this.request(eOptType.EOT_WEAR, { collectiononlyid, cardonlyid, posx, posy });
  }

  /** Takes a curio off its hero, or out of his cabinet while that shows. */
  reqOff(collectiononlyid: number): void {
    const chip = this._bags.get(collectiononlyid);
    if (!this.collectVis || !chip) return this.request(eOptType.EOT_TAKEOFF, { collectiononlyid });
    const { cardonlyid, posx } = chip.chipInfo;
    this.sendRpcNotice(ChipCmd.REQ_UNCOLLECT, { cardonlyid, storeids: [posx] });
  }

  reqMove(collectiononlyid: number, posx: number, posy: number): void {
    this.request(eOptType.EOT_MOVE, { collectiononlyid, posx, posy });
  }

  /** The next level, with the curios that are chosen for it. */
  reqIntens(collectiononlyid: number): void {
    const chosen = ChipIntenBagTip.getMe().select;
    const resolveids = chosen.flatMap(({ chipInfo }) => chipInfo?.onlyid ?? []);
    const material = chosen.length ? { resolveids, param1: chosen.length - resolveids.length } : {};
    this.request(eOptType.EOT_UPLEVEL, { collectiononlyid, ...material });
  }

  reqResolve(resolveids: number[]): void {
    this.request(eOptType.EOT_RESOLVE, { resolveids });
  }

  reqBack(collectiononlyid: number): void {
    this.request(eOptType.EOT_RESET, { collectiononlyid });
  }

  autoOff(cardonlyid: number): void {
    this.request(eOptType.EOT_TAKEOFFALL, { cardonlyid });
  }

  private request(opttype: number, more: netData.Request<"3.179">): void {
    this.sendRpcNotice(ChipCmd.REQ_OPER, { opttype, ...more });
  }

  // ---- placing

  /** Whether a hero has grown far enough for a grid. */
  hasGrid({ Level, Star }: Card): boolean {
    const row = QueryTools.findTpl(GRID_ROW, "mydb_opengrids_tbl");
    return row !== undefined && Level >= row.lev && Star >= row.star;
  }

  /** Whether a hero could carry more. */
  checkTip(hero: Card): boolean {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.CHIP);
    return isOpen && this.hasGrid(hero) && hasMore(hero, this.getItemByCard(hero.OnlyID), this.bags);
  }

  /** Puts a curio on the grid of the hero who is shown, or into his cabinet while that shows. */
  setGrid(chip: Chip): void {
    const hero = this._card;
    if (!hero || !this._page) return;
    if (this.collectVis) return this._page.offerSlots(chip);
    const count = countKinds(this.getItemByCard(hero.OnlyID)).get(chip.dwBaseId) ?? 0;
    if (count >= chip.chipTpl.equipMax) return SendMsgTools.message("已达最大穿戴数量");
    const place = this._page.findPlace(chip);
    if (place) this.reqOn(chip.chipInfo.onlyid, hero.OnlyID, place.x, place.y);
  }

  /** Leaves out those that another hero is getting: the server hasn't said yet that they are his. */
  private withoutTaken(chips: readonly Chip[]): Chip[] {
    const worn = underWay(ChipCmd.REQ_TAKE_ALL).flatMap(({ wearinfos = [] }) => wearinfos);
    const stored = underWay(ChipCmd.REQ_COLLECT).flatMap(({ storeinfos = [] }) => storeinfos);
    const taken = new Set([...worn, ...stored].map(({ collectiononlyid }) => collectiononlyid));
    return chips.filter(({ chipInfo }) => !taken.has(chipInfo.onlyid));
  }

  /** Fills the free cells of the hero who is shown. */
  autoSet(): void {
    const hero = this._card;
    if (!hero) return;
    const offered = this.bags.filter(({ chipInfo }) => chipInfo.onlyid !== this.ChipConvertId);
    const wearinfos = planPlaces(hero, this.getItemByCard(hero.OnlyID), this.withoutTaken(offered));
    this.sendRpcNotice(ChipCmd.REQ_TAKE_ALL, { cardonlyid: hero.OnlyID, wearinfos });
  }

  /** What could go into the free places of the cabinet. */
  checkCollectSuit(): Stored[] {
    const hero = this._card;
    if (!hero) return [];
    const offered = this.withoutTaken(this.getChipByFilter(-1, -1, -1, RED));
    return planCabinet(this.freeSlots(), this.getCounted(hero.OnlyID), offered);
  }

  /** The open places of the shown hero's cabinet in which nothing stands. */
  freeSlots(): number[] {
    const taken = this.getCollectByCard(this._card?.OnlyID ?? 0);
    return this._collectTpl.flatMap((slot, place) => (!taken.has(place) && this.checkLock(slot) ? place : []));
  }

  // ---- the screen

  get card(): Card | undefined {
    return this._card;
  }
  get slots(): readonly CurioSlot[] {
    return this._collectTpl;
  }

  /** True: the cabinet shows; false: the grid. */
  get collectVis(): boolean {
    return this._page?.collectVis === true;
  }
  set collectVis(value: boolean) {
    if (this._page) this._page.collectVis = value;
  }

  openCard(hero: Card): void {
    this._card = hero;
    this.openMe();
  }

  override initPanel(): void {
    this._page = new ChipPage(this._ui, this);
  }

  override afterOpen(): void {
    this._page!.begin();
  }

  override afterClose(): void {
    this._page!.end();
  }

  renderBag(): void {
    this._page?.renderBag();
  }
  renderPanel(): void {
    this._page?.renderPanel();
  }

  openAttr(): void {
    this._page?.openAttr();
  }

  override mouse_click(event: ClickEvent): void {
    this._page!.press(event);
  }

  /** Another hero comes into view, here and on the screen around. */
  turnTo(hero: Card): void {
    this.openCard(hero);
    found("CardPanel")?.getMe().openCard(hero);
  }
}

provideManager("chipManager", ChipManager);
