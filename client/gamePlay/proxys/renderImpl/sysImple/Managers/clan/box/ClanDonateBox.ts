/*
 * Shows one way to donate to the guild and sends the donation. Filling the cell parses the entry's
 * text and keeps the result, which the click handler later uses for the price and the kind. The
 * button is disabled once the day's donations reach the number the player's privilege allows.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { type Donation, readDonation } from "#client/gamePlay/rules/guildTables";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { stClanGiveItem } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { endOf } from "../../attr/AttrEntry";
import { ListCell, partsOf } from "../../Others/ListCell";
import { PrivilegeType } from "../../Others/PrivilegeType";
import { CoinIcon, type CoinPicture } from "../../shop/CoinIcon";
import { ClanCmd } from "../ClanCmd";
import { MyClanData } from "../MyClanData";

interface Parts {
  bg: Picture;
  /** What a donation brings the member, and what the guild. */
  contri: Label;
  exp: Label;
  cost: Container;
  btnCon: Container;
}

const pictures: { readonly [kind: number]: string } = {
  [stClanGiveItem.CGT_GOLD]: "ui/guild/img_juanxian1.png",
  [stClanGiveItem.CGT_YB]: "ui/guild/img_juanxian2.png",
};

/** A kind of donation, as a level of guilds lists it: "1-20000|10|10". */
export class ClanDonateBox extends ListCell<string, Parts> {
  /**
   * Set by render and read by donate, so the cell must have been filled before a click can be
   * handled.
   */
  private _donation!: Donation;

  protected override prepare(): void {
    this.parts.btnCon.on("click", this, this.donate);
  }

  protected override render(entry: string): void {
    const { bg, contri, exp, cost, btnCon } = this.parts;
    this._donation = readDonation(entry);
    const { type, contribution, funds } = this._donation;
    const { imgIcon, val } = partsOf<{ imgIcon: CoinPicture; val: Label }>(cost);
    bg.skin = pictures[type];
    contri.text = contribution;
    exp.text = funds;
    val.text = this._donation.cost;
    CoinIcon.of(imgIcon).coinType = type;
    // Must follow the setting of the price, since the width is taken from where that text ends.
    cost.width = endOf(val);
    // Without a record of donations the count is 0. With a limit of 3, a count of 2 leaves the
    // button enabled and 3 disables it.
    const given = MyClanData.GiveTime?.nTimes ?? 0;
    btnCon.disabled = given >= SysRef.othersManager.getVIPTimeByType(PrivilegeType.DONATE);
  }

  donate(): void {
    const { type, cost } = this._donation;
    const { gold, yb } = world.data.wealth;
    const isGold = type === stClanGiveItem.CGT_GOLD;
    // Having exactly the price is enough: 20000 gold pays for 20000. Only the kind is sent, not
    // the price.
    if ((isGold ? gold : yb) < cost) SendMsgTools.message(isGold ? "金币不足" : "元宝不足");
    else SysRef.sendRpcNotice(ClanCmd.REQ_CLAN_GIVE_ITEM, { nType: type });
  }
}
