/*
 * Keeps the guild's stock and its log as the server tells them, and shows them by tabs. Full syncs
 * replace what is held, while the answer to a single put or take changes one entry. These updates
 * are kept even when the window is closed, and drawn only when it is open. ClanTreasuryTip reads
 * the stock from here through getTreasuryItem, and the log window receives the records when it is
 * opened.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { askUnlessTold } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { guild12UI } from "#ui/guild12UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { CoinIcon } from "../../shop/CoinIcon";
import { ClanCmd } from "../ClanCmd";
import {
  categories,
  lineOf,
  Mode,
  meritOfPlayer,
  newestFirst,
  onParchment,
  pick,
  type TreasuryEntry,
  tellPutsLeft,
} from "./treasury";

const RULES = 1182;
const MERIT = 44;
/** So many lines of the log stand on the screen itself. */
const SHORT_LOG = 4;

/** Things that all members of the guild share. */
export class ClanTreasuryManager extends ManagerBase<guild12UI> {
  protected override readonly keepsOthers = true;

  /** By the ids of the items. */
  private readonly _treasury = new Map<number, TreasuryEntry>();
  private _treasuryLogs: readonly netData.pbClanTreasuryLog[] = [];

  constructor() {
    super(guild12UI, undefined, "guild.json");
  }

  protected override readonly hears = hearing({
    [ClanCmd.RET_CLANTEASURY_GIVEITEM]: answer => this.moved(ClanCmd.RET_CLANTEASURY_GIVEITEM, answer),
    [ClanCmd.RET_CLANTEASURY_GETITEM]: answer => this.moved(ClanCmd.RET_CLANTEASURY_GETITEM, answer),
    [ClanCmd.MSG_CLANTEASURY_SYNCINFO]: ({ iteminfos }) => {
      // The message carries the whole stock, so kinds that are no longer in it must not linger.
      this._treasury.clear();
      for (const entry of iteminfos) this.keep(entry);
      if (this.isOpen) this.refreshItemList();
    },
    [ClanCmd.MSG_CLANTEASURY_SYNCLOG]: ({ loginfos }) => {
      this._treasuryLogs = loginfos;
      if (this.isOpen) this.renderLogList();
    },
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
    [UINotice.CLAN_TREASURY]: () => this.isOpen && this.showMerit(),
  });

  // ---- what lies there

  private keep({ itmeid, itemnum: num, endtick }: netData.pbClanTreasuryItem): void {
    // The stock goes into num, while dwCount stays 1, so the entry stands for a single thing
    // wherever an item is expected.
    const entry = { dwBaseId: itmeid, dwCount: 1, endtick, num, clanType: Mode.TAKE_OUT };
    // A stock of 0 means that the kind is gone: the entry is removed, and getTreasuryItem then
    // gives undefined.
    if (num) this._treasury.set(itmeid, QueryTools.readItemTemplate(entry));
    else this._treasury.delete(itmeid);
  }

  private moved(
    id: string,
    { errcode, iteminfo }: netData.pbClanTreasuryGiveItem | netData.pbClanTreasuryGetItem,
  ): void {
    SendMsgTools.msgByOper(id, errcode);
    // After an error, or without item data, the held stock stays as it was; the message above has
    // already told the player.
    if (errcode || !iteminfo) return;
    this.keep(iteminfo);
    if (!this.isOpen) return;
    this.refreshItemList();
    // The callback looks at isOpen for itself, so it sends nothing if the window has closed by the
    // time it runs.
    askUnlessTold(ClanCmd.MSG_CLANTEASURY_SYNCLOG, () => this.isOpen && this.askForLog());
  }

  private askForLog(): void {
    this.sendRpcNotice(ClanCmd.MSG_CLANTEASURY_SYNCLOG);
  }

  getTreasuryItem(itemId: number): TreasuryEntry | undefined {
    return this._treasury.get(itemId);
  }

  // ---- the screen

  override initPanel(): void {
    const { listGoods, imgArrow, imgIcon, tabBagType } = this._ui;
    UITools.bindListScrollTip(listGoods, imgArrow);
    CoinIcon.of(imgIcon).coinType = MERIT;
    tabBagType.selectHandler = () => this.refreshItemList();
  }

  override afterOpen(): void {
    // Both requests go out first, but the screen is drawn at once from what is held; the answers
    // draw it again.
    this.sendRpcNotice(ClanCmd.MSG_CLANTEASURY_SYNCINFO);
    this.askForLog();
    // The tab must be set before the list is drawn, because refreshItemList reads it to choose the
    // category.
    this._ui.tabBagType.selectedIndex = 0;
    this.refreshItemList();
    this.renderLogList();
    this.showMerit();
  }

  private refreshItemList(): void {
    const { tabBagType, listGoods, labCount } = this._ui;
    const tab = tabBagType.selectedIndex;
    // Expired entries can stay in the map until the next sync, so they are left out here by the
    // server's clock.
    const entries = [...this._treasury.values()].filter(({ endtick }) => endtick > world.data.srvSysSec);
    listGoods.array = pick(entries, tab);
    // Kinds are counted after the filter, so expired ones take up no room: three kinds in a tab
    // with room for 50 give 3/50, whatever their numbers.
    labCount.text = `${listGoods.array.length}/${QueryTools.getConstant(categories[tab].room)}`;
  }

  private showMerit(): void {
    this._ui.labTreasuryGive.text = tellPutsLeft();
    this._ui.labNum.text = StrTools.getCurrencyStr(meritOfPlayer());
  }

  private renderLogList(): void {
    const { plain, colorOf } = onParchment;
    // toSorted works on a copy, which leaves the held log in its order and full length for the log
    // window.
    const newest = this._treasuryLogs.toSorted(newestFirst).slice(0, SHORT_LOG);
    this._ui.listRec.array = newest.map(log => ({ desc: lineOf(log, plain, colorOf) }));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRecord, btnCancel, labRecord } = this._ui;
    if (target === btnRecord) IntroPanel.getMe().showIntro(RULES);
    else if (target === btnCancel) SysRef.clanTreasuryGive.openMe();
    else if (target === labRecord) SysRef.clanTreasuryLog.open(this._treasuryLogs);
  }
}

provideManager("clanTreasury", ClanTreasuryManager);
