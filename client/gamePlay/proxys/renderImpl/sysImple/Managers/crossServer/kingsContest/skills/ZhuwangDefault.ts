/*
 * Keeps the skill pages in two maps, one as the server last sent them and one that takes the
 * player's edits, and draws the selected tab from the edited one. A server message replaces the
 * first and is copied over the second. Edits stay local until saveCard sends all pages, and
 * switching tabs drops them. Page names go to device storage instead, under numbers from 1, while
 * pages count from 0.
 */
import { world } from "#client/game/acg/logic/world";
import type { ClickEvent } from "#engine/ClickEvent";
import { storage } from "#engine/host/storage";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhengba92UI } from "#ui/zhengba92UI";
import { hearing, ManagerBase } from "../../../ManagerBase";
import { ZhuwangCmd } from "../ZhuwangCmd";
import { ownGrades } from "./slots";
import type { PageSlot } from "./ZhuwangDefaultCell";
import { ZhuwangDefaultNameTip } from "./ZhuwangDefaultNameTip";

/** Slots and their skills. */
type Page = netData.stBaseItemInfo[];
type Pages = ReadonlyMap<number, Page>;

/** The names belong to the device. */
const NAMES = "zhuwangDefaultName";
/**
 * Taken when an entry comes without a skill or with 0: { itemid: 2 } is read as slot 2 with skill
 * 300100.
 */
const FIRST_SKILL = 300_100;

const readPages = (pages: readonly netData.dbsaveZhuwangzhengbaDskills[]): Pages =>
  new Map(
    pages.map(({ page = 0, infos }) => [
      page,
      infos.map(({ itemid, itemcount }) => ({ itemid: itemid || 0, itemcount: itemcount || FIRST_SKILL })),
    ]),
  );

/** Pages of skills, from which heroes of the contest of kings get theirs at one tap. */
export class ZhuwangDefault extends ManagerBase<zhengba92UI> {
  protected override readonly keepsOthers = true;

  /** As the server has them, and as the player changes them. */
  private _oldInfo: Pages = new Map();
  /**
   * Edits land here; refreshList, saveCard and confirm read this map, not _oldInfo.
   */
  private _newInfo: Pages = new Map();
  /** By the number that stands on the tab. */
  private _names: Record<number, string> = {};
  private _isForHero = false;

  constructor() {
    super(zhengba92UI, "zhengba92", "mingwen.json");
  }

  /**
   * The server's pages win over local edits: whatever was unsaved is dropped when they arrive.
   */
  protected override readonly hears = hearing({
    [ZhuwangCmd.RET_ZHUWANGDEFAULT_SKILL]: (message?: netData.pbZhuwangzhengbaModifyDefaultskill) => {
      if (!message) return;
      this._oldInfo = readPages(message.infos);
      this.discard();
      this.refreshList();
    },
  });

  /** @param mode 1 for a hero whose skills are being chosen, who gets those of the page */
  openByType(mode = 0): void {
    // Must be set before openMe, because preOpen chooses the button's label by it.
    this._isForHero = mode === 1;
    this.openMe();
  }

  // ---- pages

  private get page(): number {
    // Counts from 0, and is -1 while no tab is selected, as after closing.
    return this._ui.tabPage.selectedIndex;
  }

  /** Forgets what wasn't saved. */
  private discard(): void {
    // The copy has to be deep: setDefaultItemByPage writes into the entries themselves, so shared
    // entries would change _oldInfo too and nothing could be undone.
    this._newInfo = structuredClone(this._oldInfo);
  }

  /**
   * Changes the skill of a slot that the page already has; an unknown page or slot is ignored, and
   * no entry is added.
   */
  setDefaultItemByPage(item: netData.stBaseItemInfo, page: number): void {
    const entry = this._newInfo.get(page)?.find(({ itemid }) => itemid === item.itemid);
    if (entry) entry.itemcount = item.itemcount;
    this.refreshList();
  }

  saveCard(): void {
    // A Map keeps insertion order, so the pages are sorted by number before their positions are
    // sent as page numbers.
    const pages = [...this._newInfo].sort(([one], [other]) => one - other);
    const infos = pages.map(([, skills], page) => ({ page, infos: skills }));
    this.sendRpcNotice(ZhuwangCmd.REQ_ZHUWANGDEFAULT_SKILL, { onlyId: world.data.OnlyId, infos });
  }

  // ---- names

  setVal(page: number, name: string): void {
    this._names[page] = name;
    storage.setJson(NAMES, this._names);
    this.showName();
  }

  private showName(): void {
    this._ui.labName.text = this._names[this.page + 1] ?? "";
  }

  // ---- the screen

  override initPanel(): void {
    this._ui.tabPage.selectHandler = () => {
      this.discard();
      this.refreshList();
    };
  }

  override preOpen(): void {
    const { btnSave, tabPage } = this._ui;
    const named = Object.fromEntries(tabPage.items.map((_, index) => [index + 1, `技能页${index + 1}`]));
    // Stored names are spread last and override the defaults: with only { 2: "A" } stored, tab 1
    // shows 技能页1 and tab 2 shows A.
    this._names = { ...named, ...storage.getJson<Record<number, string>>(NAMES) };
    btnSave.label = this._isForHero ? "启用" : "保存";
  }

  override afterOpen(): void {
    // Moving to the first tab draws the list through selectHandler; if that tab is already
    // selected, the list is drawn directly.
    if (this.page) this._ui.tabPage.selectedIndex = 0;
    else this.refreshList();
  }

  refreshList(): void {
    // Server messages and the closing skill picker also call this, perhaps while the screen is
    // closed or has no tab selected.
    if (!this.isOpen || this.page < 0) return;
    const grades = ownGrades();
    this._ui.listCardSkill.array = (this._newInfo.get(this.page) ?? []).map(
      ({ itemid: slot, itemcount: skill }): PageSlot => ({ slot, skill, page: this.page, grade: grades[slot] }),
    );
    this.showName();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRename, btnSave, btnFanhui } = this._ui;
    if (target === btnRename) ZhuwangDefaultNameTip.getMe().open({ page: this.page + 1 });
    else if (target === btnSave) this.confirm();
    else if (target === btnFanhui) this.closeMe();
  }

  private confirm(): void {
    const { zhuwangCardSkill: heroes } = SysRef;
    this.saveCard();
    // The hero gets the page as edited, without waiting for the server's answer to saveCard.
    if (this._isForHero) heroes.setSkills(heroes.ListSelect, heroes.Team, this._newInfo.get(this.page) ?? []);
    this.closeMe();
  }

  override afterClose(): void {
    // With no tab selected, the next opening has to select the first one, which also discards
    // leftover edits.
    this._ui.tabPage.selectedIndex = -1;
    storage.setJson(NAMES, this._names);
  }
}

provideManager("zhuwangDefault", ZhuwangDefault);
