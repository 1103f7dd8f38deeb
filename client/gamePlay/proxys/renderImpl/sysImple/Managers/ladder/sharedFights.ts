/*
 * Turns a shared fight of the ladder into a notice in the chat. The kind of sharing decides the
 * channel, the two fighters and the record's id become one coloured link, and the finished notice
 * goes to the chat as an ADD_NOTICE_CHAT command. Nothing is kept between calls.
 */
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { pbTiantiShareRec } from "#messages/codes";
import { ChatType } from "../chat/ChatType";
import { ChatCmd } from "../chat/cmd/ChatCmd";
import { MyClanData } from "../clan/MyClanData";
import { findLadderRobot } from "./LadderRotTpl";

const { ST_CLAN, ST_PLAYER, ST_WORLD, ST_CROSSSVR } = pbTiantiShareRec;

/** The jump that plays a fight of the ladder. */
const WATCH = 90;
const colors = { text: "#6d4226", name: "#3b9063", versus: "#516baa" };

const channels: { readonly [sharetype: number]: number | undefined } = {
  [ST_CLAN]: ChatType.GUILD,
  [ST_PLAYER]: ChatType.PRIVATE,
  [ST_WORLD]: ChatType.WORLD,
  [ST_CROSSSVR]: ChatType.CS,
};

/** "跨服天梯对战录像分享[慕容雪]vs[晚霞]点击观看", the sharer first. */
function textOf({ attacker, target, recordid }: netData.pbTiantiRecords, sharer: number): string {
  // Robots are named by their template; a side whose botid finds none keeps the name in the
  // record.
  const names = [attacker, target].map(side => findLadderRobot(side!.botid)?.name ?? side!.name);
  // The names stand as attacker, target. If the attacker has id 7 and the sharer is 9, they are
  // swapped, so the target comes first.
  const [own, other] = sharer === attacker!.onlyid ? names : names.toReversed();
  const name = (text: string): string => RTTool.cStr(`[${escapeMarkup(text)}]`, colors.name);
  const words = [
    RTTool.cStr("跨服天梯对战录像分享", colors.text),
    ...[name(own), RTTool.cStr("vs", colors.versus), name(other)],
    RTTool.cStr("点击观看", colors.text),
  ];
  return RTTool.linkStr(words.join(""), `${WATCH}?${recordid}`);
}

/** Writes into the chat that somebody shares a fight of the ladder. */
export function tellSharedFight(shared: netData.pbTiantiShareRecGot): void {
  const { sharetype, rec, srcplayeronlyid, srcname, headid, srclev, clanpower, srcheadframeid } = shared;
  const btChatType = channels[sharetype];
  // A share type without an entry in channels ends here silently, as does a message without a
  // record.
  if (!rec || !btChatType) return;
  if (sharetype === ST_CLAN && !MyClanData.ClanName) return SendMsgTools.message("当前未加入家族");
  const notice = {
    btChatType,
    szChatMsg: textOf(rec, srcplayeronlyid),
    szName: srcname,
    dwSrcOnlyId: srcplayeronlyid,
    headId: headid,
    headframeid: srcheadframeid,
    nLev: srclev,
  };
  // A private notice needs a receiver, which is the player himself; the other channels carry the
  // sharer's clanpower instead.
  const more =
    sharetype === ST_PLAYER
      ? { dwDestOnlyId: world.data.OnlyId, szTargetName: MyLogicData.name }
      : { clanPower: clanpower };
  ACGRender.proxy?.commandHandler(ChatCmd.ADD_NOTICE_CHAT, { notice: { ...notice, ...more } });
}
