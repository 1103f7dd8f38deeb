/*
 * Shows one packet with its giver, its remaining shares and the list of those who took some.
 * Opening it also asks for the guild's members, and their answer redraws the list alone. News
 * about packets replaces the shown packet when the ids match and then draws everything again. It
 * closes when its time runs out or the player's guild is left.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { guildhongbao1UI } from "#ui/guildhongbao1UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { hearing } from "../../ManagerBase";
import { countDown } from "../../Others/countDown";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { ClanCmd } from "../ClanCmd";
import { ClanRBCmd } from "./ClanRBCmd";
import { type Packet, readPacket } from "./packet";

const titles = ["ui/guild/tx_hongbao1.png", "ui/guild/tx_hongbao2.png", "ui/guild/tx_hongbao3.png"];

/** Who has taken how much of a packet. */
export class RedBagTip extends TipsBase<guildhongbao1UI, Packet> {
  static readonly getMe = single(() => create(RedBagTip, guildhongbao1UI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanRBCmd.MSG_INFO]: ({ infos }) => this.refresh(infos),
    // their ranks stand beside their names
    [ClanCmd.RET_CLAN_ALL_MASS]: () => this.isOpen && this.showGrabs(),
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
  });

  /** Others take their shares while somebody looks. */
  private refresh(packets: readonly netData.pbClanRedPackSingle[]): void {
    // The news may list several packets or come while the tip is closed; without a match for the
    // shown id nothing is drawn.
    const changed = this.isOpen && packets.find(({ i64onlyid }) => i64onlyid === this._info.i64onlyid);
    if (!changed) return;
    this._info = readPacket(changed);
    this.renderInfo();
  }

  override afterOpen(): void {
    super.afterOpen();
    this.sendRpcNotice(ClanCmd.REQ_CLAN_ALL_MASS);
  }

  override renderInfo(): void {
    const { id, delivername, deliversex, endtime, grabList } = this._info;
    const { imgTitle, labDesc, labName, imgIcon, labNum, labTime } = this._ui;
    const tier = QueryTools.findTpl(id, "mydb_guildhongbao_tbl");
    // Tiers count from 1 and titles from 0, so tier 3 takes titles[2].
    imgTitle.skin = titles[id - 1];
    labDesc.text = tier?.desc;
    labName.text = delivername;
    imgIcon.resID = FeatureTool.getIcon(deliversex);
    const num = tier?.num ?? 0;
    // With 10 shares and 3 of them taken this reads "7/10".
    labNum.text = `${num - grabList.length}/${num}`;
    this.showGrabs();
    countDown(labTime, endtime, "[hourhour]小时[mm]分", () => {
      labTime.text = "";
      this.closeMe();
    });
  }

  /** The largest shares first; once nothing is left, it is clear who had most luck. */
  private showGrabs(): void {
    const { id: tier, grabList, leftresnum } = this._info;
    // Amounts are strings and have to be compared as numbers, or "9" would come before "10". The
    // sort makes a new array, so the packet's own list keeps its order.
    const sorted = grabList.toSorted(([, one], [, other]) => Number(other) - Number(one));
    this._ui.listGrab.array = sorted.map((grab, index) => ({ tier, grab, isTop: leftresnum === 0 && index === 0 }));
  }
}
