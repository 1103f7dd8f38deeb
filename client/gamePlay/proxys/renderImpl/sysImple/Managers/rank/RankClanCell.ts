/*
 * Fills a row of the guild list with name, level, members, strength and place.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { showMedal } from "../Others/runtime/medals";

/**
 * The place is joined to the message's guild data before the row gets here; the cell doesn't work
 * it out.
 */
export type ClanRow = netData.stCrsClanSynopsis & { rank: number };

interface Parts {
  name: Label;
  val: Label;
  level: Label;
  member: Label;
  imgRank: Picture;
  labRank: Label;
}

/** A guild's place in the ranking of guilds. */
export class RankClanCell extends ListCell<ClanRow, Parts> {
  protected override render({ baseInfo, rank }: ClanRow): void {
    const { name, val, level, member, imgRank, labRank } = this.parts;
    // The message type lets baseInfo be absent, but a row without it would throw here, so such
    // rows must not enter the list.
    const { strClanName, clanLevel, clanMember, clanMemberMax, scoreVal } = baseInfo!;
    name.text = SysRef.othersManager.getPlatformName(strClanName);
    level.text = clanLevel;
    member.text = `${clanMember}/${clanMemberMax}`;
    val.text = StrTools.getCurrencyStr(scoreVal);
    labRank.text = showMedal(imgRank, rank) ? "" : rank;
  }
}
