import { maskBannedWords } from "#client/game/resource/format/bannedWords";
import { characters, escapeMarkup } from "#client/game/resource/format/markup";
import { pbSendChatCacheToPlayer } from "#messages/codes";
import { findFight } from "#server/battle/battles";
import { feature, type Player, record, seconds, WealthType, type World } from "#server/feature";
import type { Answer, AnswerId } from "#server/socket/messages";
import { bannedWords } from "#server/world/bannedWords";
import { Refusal } from "#server/world/refusal";
import { Guild } from "../guild/Guild";
import { looksOf } from "../settings";
import { hasBlocked } from "./blocks";
import { commentChannels } from "./comments";

declare global {
  interface Deeds {
    /** The player has said something to the whole world. */
    spokeToAll: object;
  }
}

type Line = netData.Body<netData.stCretChat>;

/** The channels in which players can speak. */
const Channel = { PRIVATE: 1, GUILD: 5, WORLD: 7, ALL_SERVERS: 19 } as const;
const forAll = new Set<number>([Channel.GUILD, Channel.WORLD, Channel.ALL_SERVERS]);

/** Why somebody can't speak, by the texts of "2.9". */
export const TOO_FAST = 1;
const LEVEL = 2;
const GOLD = 3;
const NO_GUILD = 4;
const NOBODY = 5;
const BLOCKED = 6;
const CLOSED = 7;
const OWN_BLOCK = 8;
const TOO_LONG = 9;
/** After a refusal this gives the player his words back. */
const RETURNED = 0;

/** What stands for a floor of the trial tower, whose record is shown. */
const TOWER = "1";

/** How many lines of a channel those find who come later. */
const remembered = 50;

/** What was said to all, by channel; a guild keeps its own lines. */
const said = record("chat", () => ({ lines: {} as Record<number, Line[]> }));
/** The last few lines wait here, so that not all have to be stored again with each. */
const latest = record("latestChat", () => ({ lines: {} as Record<number, Line[]> }));
const mostLatest = 10;
/** A player's private lines, and when he may speak again. */
const own = record("privateChat", () => ({ lines: [] as Line[], silentUntil: 0 }));

const keep = (lines: Line[], line: Line): void => {
  lines.push(line);
  lines.splice(0, lines.length - remembered);
};

function keepForAll(owner: Guild | World, channel: number, line: Line): void {
  const waiting = (latest.of(owner).lines[channel] ??= []);
  waiting.push(line);
  if (waiting.length < mostLatest) return;
  const lines = (said.of(owner).lines[channel] ??= []);
  for (const one of waiting.splice(0)) keep(lines, one);
}

const rulesOf = ({ world }: Player, channel: number) => world.tables.get("mydb_Config_Chat_tbl").find(channel);

function turnDown(code: number): never {
  throw new Refusal((player, request) => {
    player.sendResult(request, code);
    player.sendResult(request, RETURNED);
  });
}

/** Who says it, as the world knows him. */
function signed(player: Player): Line {
  const { headId, headframeid, bodyId } = looksOf(player);
  return {
    szName: player.role.name,
    dwSrcOnlyId: player.id,
    btVipLv: player.vipLevel,
    nLev: player.level,
    cretSex: player.role.sex,
    headId,
    headframeid,
    bodyId,
    dwSendTime: seconds(),
  };
}

/** What keeps a player from saying something to all in a channel now; nothing when he may. */
export const findGag = (player: Player, channel: number): number | undefined =>
  forAll.has(channel) || commentChannels.get(channel)?.isOpen(player) ? findGagIn(player, channel) : CLOSED;

/** Each channel has a level, a price and a pace. */
function findGagIn(player: Player, channel: number): number | undefined {
  const rules = rulesOf(player, channel);
  if (!rules) return CLOSED;
  if (own.of(player).silentUntil > seconds()) return TOO_FAST;
  if (player.level < rules.number("聊天需要等级")) return LEVEL;
  if (player.vipLevel < rules.number("vip限制")) return LEVEL;
  if (player.wallet.get(WealthType.GOLD) < rules.number("聊天需要金币")) return GOLD;
  return channel === Channel.GUILD && !Guild.of(player) ? NO_GUILD : undefined;
}

function pay(player: Player, channel: number): void {
  const rules = rulesOf(player, channel)!;
  player.wallet.spend(WealthType.GOLD, rules.number("聊天需要金币"));
  own.of(player).silentUntil = seconds() + rules.number("聊天间隔时间");
}

/** Says something in a channel for all. Whoever calls this has asked `findGag` before. */
export function speak(player: Player, channel: number, content: Line): void {
  pay(player, channel);
  const line = { ...signed(player), ...content, btChatType: channel };
  const guild = channel === Channel.GUILD ? Guild.of(player) : undefined;
  const comments = commentChannels.get(channel);
  if (comments) comments.keep?.(player, line.szChatMsg ?? "");
  else keepForAll(guild ?? player.world, channel, line);
  tellHearers(player, channel, "2.9", line);
  if (channel === Channel.WORLD) player.did("spokeToAll");
}

/** Players who come later find that somebody has said something to the whole world. */
export function recordRemark(player: Player, szChatMsg: string, dwSendTime = seconds()): Line {
  const line = { ...signed(player), szChatMsg, dwSendTime, btChatType: Channel.WORLD };
  keepForAll(player.world, Channel.WORLD, line);
  return line;
}

/** A role that nobody plays says something to the whole world. */
export const remark = (player: Player, words: string): void =>
  tellHearers(player, Channel.WORLD, "2.9", recordRemark(player, words));

/** Lets those who would hear a player in a channel have a message of another kind, at the price of a line. */
export function share<Id extends AnswerId>(player: Player, channel: number, id: Id, message: Answer<Id>): void {
  pay(player, channel);
  tellHearers(player, channel, id, message);
}

function tellHearers<Id extends AnswerId>(player: Player, channel: number, id: Id, message: Answer<Id>): void {
  const guild = channel === Channel.GUILD ? Guild.of(player) : undefined;
  const hearers = guild?.present() ?? player.world.online;
  const listening = hearers.filter(hearer => !hasBlocked(hearer, player.id));
  player.world.sendToAll(listening, id, message);
}

/** Tells what was said to all who belong to an owner of lines, except by those whom the player has blocked. */
const recall = (player: Player, owner: Guild | World): Line[] =>
  [said, latest]
    .flatMap(kind => Object.values(kind.seenOf(owner).lines).flat())
    .filter(({ dwSrcOnlyId = 0 }) => !hasBlocked(player, dwSrcOnlyId));

/** Tells a player who has joined a guild what was said there. */
export const tellGuildLines = (player: Player, guild: Guild): void =>
  player.send("2.76", { chatmsgs: recall(player, guild), updateType: pbSendChatCacheToPlayer.EUT_CLAN });

function whisper(player: Player, to: number, content: Line, onlySelf: boolean): void {
  const other = to === player.id ? undefined : player.world.player(to);
  if (!other) turnDown(NOBODY);
  if (hasBlocked(player, to)) turnDown(OWN_BLOCK);
  if (hasBlocked(other, player.id)) turnDown(BLOCKED);
  pay(player, Channel.PRIVATE);
  const receiver = { dwDestOnlyId: to, szTargetName: other.role.name };
  const line = { ...signed(player), ...receiver, ...content, btChatType: Channel.PRIVATE };
  for (const one of onlySelf ? [player] : [player, other]) {
    keep(own.of(one).lines, line);
    one.send("2.9", line);
  }
}

/** The record of a fight that a player wants to show; only his own. */
function findShared(player: Player, { i64parm1, i32parm1 }: Line): Line | undefined {
  const fight = i64parm1 ? findFight(player.world, i64parm1) : undefined;
  return fight?.attackername === player.role.name ? { szChatMsg: TOWER, i64parm1, i32parm1 } : undefined;
}

/** Players talk to all, or to one. What was said lately is there for those who come. */
export const chat = feature({
  enter(player) {
    const isHeard = ({ dwSrcOnlyId = 0, dwDestOnlyId = 0 }: Line): boolean =>
      !hasBlocked(player, dwSrcOnlyId) && !hasBlocked(player, dwDestOnlyId);
    const guild = Guild.of(player);
    const lines = [player.world, ...(guild ? [guild] : [])].flatMap(owner => recall(player, owner));
    player.send("2.76", { chatmsgs: [...lines, ...own.of(player).lines.filter(isHeard)] });
  },
  "2.9"(player, request) {
    const { btChatType: channel, szChatMsg, dwDestOnlyId, forceself } = request;
    const isPrivate = channel === Channel.PRIVATE;
    const gag = isPrivate ? findGagIn(player, channel) : findGag(player, channel);
    if (gag) turnDown(gag);
    const words = szChatMsg.trim();
    if (!words) return;
    if (characters(words).length > rulesOf(player, channel)!.number("字符限制")) turnDown(TOO_LONG);
    const masked = maskBannedWords(words, bannedWords());
    // comments are shown as they are
    const text = commentChannels.has(channel) ? masked.replace(/\s+/g, " ") : escapeMarkup(masked);
    const content = findShared(player, request) ?? { szChatMsg: text };
    if (isPrivate) whisper(player, dwDestOnlyId, content, forceself > 0);
    else if (forceself) player.send("2.9", { ...signed(player), ...content, btChatType: channel });
    else speak(player, channel, content);
  },
});
