import { inSeconds } from "#client/game/resource/format/times";
import { stCheckActiveCodeReply as codes } from "#messages/codes";
import { deliver, feature, type Player, type Row, record, seconds, today } from "#server/feature";
import { readDay } from "./calendar";

/** After so many wrong codes in an hour no more are looked at, so that nobody finds one by guessing. */
const MOST_WRONG = 10;

const kept = record("giftCodes", () => ({ codes: [] as string[], kinds: [] as number[], wrong: 0, since: 0 }));
/** How often each code was used in all. */
const uses = record("giftCodeUses", (): Record<string, number> => ({}));

/** Codes that bring gifts: they are given away at feasts and on other occasions. */
export const giftCodes = feature({
  "23.1"(player, { m_ucCode, m_ucCodeType }) {
    player.send("23.2", { m_ucResult: redeem(player, m_ucCode, m_ucCodeType) });
  },
});

function redeem(player: Player, code: string, channel: string): number {
  const own = kept.of(player);
  if (seconds() - own.since >= inSeconds.hour) Object.assign(own, { wrong: 0, since: seconds() });
  if (own.wrong >= MOST_WRONG) return codes.CR_FAILED;
  const row = player.world.tables.get("mydb_server_giftCodes").find(code);
  if (!row) {
    own.wrong++;
    return codes.CR_INVALID;
  }
  const refusal = refusalOf(player, row, channel);
  if (refusal) return refusal;
  own.codes.push(code);
  own.kinds.push(row.number("类别"));
  const total = uses.of(player.world);
  total[code] = (total[code] ?? 0) + 1;
  deliver(player, { title: "兑换礼包", text: "背包已满，你兑换的礼包通过邮件送达。", things: row.pairs("奖励") });
  return codes.CR_SUCC;
}

/** Why he doesn't get what a code brings; 0 when he does. */
function refusalOf(player: Player, row: Row, channel: string): number {
  const code = row.text("兑换码");
  const own = kept.of(player);
  const [first, last, times] = [readDay(row.text("开始日")), readDay(row.text("截止日")), row.number("总次数")];
  if (!["", "0", channel].includes(row.text("渠道"))) return codes.CR_PLATFORM;
  if (first !== undefined && today() < first) return codes.CR_PERIOD;
  if (last !== undefined && today() > last) return codes.CR_EXPIRED;
  if (own.codes.includes(code) || (times && (uses.of(player.world)[code] ?? 0) >= times)) return codes.CR_USED;
  return own.kinds.includes(row.number("类别")) ? codes.CR_SAMEKIND : codes.CR_SUCC;
}
