import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { PacketTier } from "#client/gamePlay/rules/guildTables";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../../Others/ListCell";
import { ClanRBCmd } from "./ClanRBCmd";
import type { Packet } from "./packet";
import { RedBagTip } from "./RedBagTip";

interface Parts {
  iconLight: Picture;
  name?: HtmlText;
  sex?: Container & { resID: string | undefined };
  labgetState?: Label;
  Imghbget?: Picture;
}

/** The pictures of the tiers: large ones to send, small ones to take, and what is in them. */
const large = ["ui/guild/hongbao.png", "ui/guild/hongbao1.png", "ui/guild/hongbao2.png"];
const small = ["ui/guild/s_hongbao1.png", "ui/guild/s_hongbao2.png", "ui/guild/s_hongbao2.png"];
const titles = ["ui/guild/tx_jbhb.png", "ui/guild/tx_ybhb.png", "ui/guild/tx_ybhb.png"];

/** A kind of packet to send, or one that lies in the guild. A click takes a share of that, or shows who has some. */
export class ClanRBBox extends ListCell<PacketTier | Packet, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.press);
  }

  protected override render(entry: PacketTier | Packet): void {
    const { iconLight, name, sex, labgetState, Imghbget } = this.parts;
    if (!("i64onlyid" in entry)) {
      iconLight.skin = large[entry.id - 1];
      return;
    }
    const { id, canGet, delivername, deliversex } = entry;
    iconLight.skin = small[id - 1];
    iconLight.gray = !canGet;
    if (name) name.html = RTTool.cStr(delivername, "#493333", 26);
    if (sex) sex.resID = FeatureTool.getIcon(deliversex);
    if (labgetState) labgetState.text = canGet ? "恭喜发财，大吉大利" : "已领取";
    if (Imghbget) Imghbget.skin = titles[id - 1];
  }

  private press(): void {
    const entry = this.dataSource!;
    if (!("i64onlyid" in entry)) return;
    if (entry.canGet) SysRef.sendRpcNotice(ClanRBCmd.REQ_GET, { i64onlyid: entry.i64onlyid });
    else RedBagTip.getMe().open(entry);
  }
}
