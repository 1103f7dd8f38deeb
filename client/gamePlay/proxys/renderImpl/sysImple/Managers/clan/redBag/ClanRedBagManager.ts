/*
 * Keeps the guild's red packets, shows them on three tabs and starts the payment for new ones.
 * Messages from the server update the stored lists even while the screen doesn't exist; the
 * drawing methods then do nothing, and the packets are shown when it is built. A timer drops
 * packets that are over and sets the dots. Buying goes from the chosen tier to its product and on
 * to the payment, and the server later reports the packet.
 */
import { world } from "#client/game/acg/logic/world";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { MOST_PACKETS, PACKET_PAYMENT, type PacketTier } from "#client/gamePlay/rules/guildTables";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { pbClanRedPackInfo, pbDeliverClanRedPack } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { guildhongbaoUI } from "#ui/guildhongbaoUI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { EconomySrv } from "../../Server/EconomySrv";
import { CoinIcon } from "../../shop/CoinIcon";
import { CoinType } from "../../shop/CoinType";
import { ClanCmd } from "../ClanCmd";
import { mayEnterAsMember } from "../entry";
import { MyClanData } from "../MyClanData";
import { ClanRBCmd } from "./ClanRBCmd";
import { ClanRedBagTpl } from "./ClanRedBagTpl";
import { hasExpired, isOffered, type Packet, readPacket } from "./packet";

/** The tabs, and how often it looks which packets are over. */
const [SEND, GRAB, RANKING] = [0, 1, 2];
const CHECK = 300;

/** Red packets: a member pays for one, and everybody in the guild takes a share. */
export class ClanRedBagManager extends ManagerBase<guildhongbaoUI> {
  /**
   * Sorted by updateInfo: packets the player can still take from come first, then higher tiers
   * before lower ones.
   */
  private _info: readonly Packet[] = [];
  /** How many the server holds for the guild. */
  private _size = 0;
  /** By the tiers, how many packets the player has sent today. */
  private _myInfo: Map<number, number> = new Map();
  private _rankList: readonly (netData.pbClanRedPackChartSingle & { rank: number })[] = [];

  constructor() {
    super(guildhongbaoUI, undefined, "guild.json");
  }

  protected override readonly hears = hearing({
    [ClanRBCmd.RET_SEND]: sent => this.handleSent(sent),
    [ClanRBCmd.RET_GET]: ({ errcode }) => SendMsgTools.msgByOper(ClanRBCmd.RET_GET, errcode),
    [ClanRBCmd.MSG_INFO]: info => this.updateInfo(info),
    [ClanRBCmd.MSG_MY_INFO]: ({ infos }) => {
      this._myInfo = new Map(infos.map(({ redpackindex, delivertimes }) => [redpackindex, delivertimes]));
      this.renderPanel();
    },
    [ClanRBCmd.RET_RANK_LIST]: ({ infos }) => this.updateRank(infos),
    // The list is emptied here because checkTip drops nothing for somebody without a guild. With
    // no packets left, the next check also withdraws the dots.
    [ClanCmd.RET_EXITED]: () => {
      this._info = [];
      this._size = 0;
      this.showPackets();
      this.closeMe();
    },
    [UINotice.FUNC_CONDITION_INITED]: () => timer.loop(CHECK, this, this.checkTip),
  });

  override initManager(): void {
    this.registerTplParser("mydb_guildhongbao_tbl", ClanRedBagTpl);
    const ask = (): boolean => {
      this.sendRpcNotice(ClanRBCmd.REQ_RANK_LIST);
      return true;
    };
    TabNav.addCoInfo("tabRedBag", SEND, this, "boxSend");
    TabNav.addCoInfo("tabRedBag", GRAB, this, "boxGet");
    // The ranking isn't kept up to date by itself; it is asked for through this tab.
    TabNav.addCoInfo("tabRedBag", RANKING, this, "boxRank", ask);
  }

  // ---- what the server tells

  private handleSent({ redpackindex, delivertimes, errcode }: netData.pbDeliverClanRedPack): void {
    SendMsgTools.msgByOper(ClanRBCmd.RET_SEND, errcode);
    // Only a success changes the count; after an error the old one stays valid.
    if (errcode === pbDeliverClanRedPack.EC_SUCC) this._myInfo.set(redpackindex, delivertimes);
    this.renderPanel();
  }

  private updateInfo({ updatetype, infos, clanredpackcursize }: netData.pbClanRedPackInfo): void {
    const news = infos.map(readPacket);
    // The first message replaces the whole list. Later ones carry a change, of which the first
    // packet is used; an empty one changes only the size.
    if (updatetype === pbClanRedPackInfo.EUT_INIT) this._info = news;
    else if (news.length) {
      const [changed] = news;
      const place = this._info.findIndex(({ i64onlyid }) => i64onlyid === changed.i64onlyid);
      // A known packet is replaced where it stands and a new one is appended. As the sort below is
      // stable, equal packets don't swap places when somebody takes a share.
      this._info = place < 0 ? [...this._info, changed] : this._info.with(place, changed);
    }
    this._info = this._info.toSorted((a, b) => Number(b.canGet) - Number(a.canGet) || b.id - a.id);
    this._size = clanredpackcursize;
    this.showPackets();
  }

  private updateRank(senders: readonly netData.pbClanRedPackChartSingle[]): void {
    const sorted = senders.toSorted((a, b) => b.totalvalue - a.totalvalue);
    // Ranks follow the position, so equal totals still get different ranks: 300, 120, 120 become
    // 1, 2, 3.
    this._rankList = sorted.map((sender, index) => ({ ...sender, rank: index + 1 }));
    if (this._ui) this._ui.listRank.array = this._rankList;
  }

  /** Drops what is over, and tells by the dots whether something is left for the player. */
  private checkTip(): void {
    const isMember = MyClanData.ClanName !== "";
    const now = world.data.srvSysSec;
    const waits = isMember && this._info.some(packet => isOffered(packet) && !hasExpired(packet, now));
    // An empty packet stays if the player has had a share, so he can still look up who else got
    // one. With no shares left and canGet still true it is dropped, as there is nothing in it for
    // him.
    const left = this._info.filter(packet => !hasExpired(packet, now) && (packet.leftresnum > 0 || !packet.canGet));
    // The list on the screen is refilled only when something has been dropped, not at each check.
    if (isMember && left.length < this._info.length) {
      this._info = left;
      this.showPackets();
    }
    // A dot is sent only when its state changes. The guild's own dot follows the same condition as
    // the one for packets.
    for (const dot of [RDType.CLAN_RED_BAG, RDType.CLAN])
      if (RDBinder.hasSender(this, dot) !== waits) RDBinder.sendTip(this, dot, waits);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return mayEnterAsMember();
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.clanManager);
    const { imgTip, listItem } = this._ui;
    RDBinder.bindRD(imgTip, RDType.CLAN_RED_BAG);
    listItem.selectEnable = true;
    // Set before the first tier is selected below, so that this selection can already draw the
    // panel.
    listItem.selectHandler = () => this.renderPanel();
    listItem.array = QueryTools.getTplList("mydb_guildhongbao_tbl");
    listItem.selectedIndex = 0;
    // Packets may have arrived before the screen existed; this puts them into the list.
    this.showPackets();
  }

  override afterOpen(): void {
    // Opens on the packets to take if the last check found one waiting, otherwise on sending.
    this._ui.tabRedBag.selectedIndex = RDBinder.hasSender(this, RDType.CLAN_RED_BAG) ? GRAB : SEND;
  }

  private showPackets(): void {
    if (this._ui) this._ui.listGet.array = this._info;
  }

  private get tier(): PacketTier | undefined {
    return this._ui.listItem.selectedItem as PacketTier | undefined;
  }

  private renderPanel(): void {
    // Messages call this without a screen as well, so it must be tested before the tier is read
    // from it.
    const tier = this._ui && this.tier;
    if (!tier) return;
    const { listItem, labSum, imgIcon, labNum, listRwd, btnRedBag, labDesc } = this._ui;
    for (const [index, cell] of listItem.cells.entries()) cell.scale(index === listItem.selectedIndex ? 1.06 : 1);
    labSum.text = tier.res;
    CoinIcon.of(imgIcon).coinType = tier.resType;
    labNum.text = tier.num;
    const rewards = readPairs(tier.rwd).map(({ type, value }) =>
      QueryTools.readItemTemplate({ dwBaseId: CoinType.getCoinItem(type), dwCount: value }),
    );
    // As many columns as rewards, so the row fits its content.
    listRwd.repeatX = rewards.length;
    listRwd.array = rewards;
    btnRedBag.label = `${productOf(tier)?.needMoney}元发放`;
    labDesc.text = tier.desc;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnRedBag) this.send();
  }

  private send(): void {
    // Uses the server's count, not the length of the local list, from which checkTip may already
    // have dropped packets. A full guild is told first, and the box offers to go to the packets to
    // take.
    if (this._size >= MOST_PACKETS) {
      const grab = (): void => void (this._ui.tabRedBag.selectedIndex = GRAB);
      MessageBox.showMsg("当前家族红包列表已满，请先抢完当前红包", grab, undefined, "提示", "抢红包");
      return;
    }
    const { tier } = this;
    // The tier's gear counts from 1 among the recharge rows for packets: gear 2 is the second such
    // row. Without a product nothing is sent.
    const product = tier && productOf(tier);
    if (!product) return;
    // A tier not yet sent today counts as 0. With a limit of 3, two sent packets allow another
    // payment and three don't.
    if (tier.time > (this._myInfo.get(tier.id) ?? 0)) EconomySrv.gotoPrepay(product);
    else SendMsgTools.message("今日发放红包次数已满，请明天再来");
  }
}

/** What is paid for a packet of a tier. */
const productOf = ({ gear }: PacketTier): RowIn<"mydb_recharge_tbl"> | undefined =>
  QueryTools.getTplList("mydb_recharge_tbl")?.filter(({ chargeType }) => chargeType === PACKET_PAYMENT)[gear - 1];

// Runs when the module is loaded, so importing it is enough to have the manager on SysRef.
provideManager("clanRedBagManager", ClanRedBagManager);
