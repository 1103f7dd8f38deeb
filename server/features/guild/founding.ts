/*
 * Lists guilds, founds them, changes who may join, advertises for members, and checks the notices
 * that guilds show. Both list messages read the same shared snapshot, and offer adds to it what
 * differs from player to player. The answered messages are chains of checks in which refuse ends
 * the request with a code at the first one that fails. A new guild then goes through settleIn,
 * which lets its founder arrive just as somebody who joins does.
 */
import { hasBannedWord } from "#client/game/resource/format/bannedWords";
import { unescapeMarkup } from "#client/game/resource/format/markup";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { EmClanRet } from "#messages/codes";
import { answeredAs, feature, type Player, refuse, snapshot, WealthType, type World } from "#server/feature";
import { bannedWords } from "#server/world/bannedWords";
import { isOpen } from "../functions";
import { findGag, speak } from "../social/chat";
import { guildsAskedBy } from "./applicants";
import { Guild, type GuildSums, isOfficer, memberOf } from "./Guild";
import { checkWait, settleIn } from "./membership";

const codes = EmClanRet;

/** What everybody calls the guild on his screen has only these. */
const nameRule = /^[一-龥]{1,7}$/;
/**
 * Counted in characters after unescaping, see checkNotice, so markup in its escaped form doesn't
 * use up room.
 */
const mostInNotice = 200;

/**
 * The gag is looked up for the same channel that the advert is spoken in, so both uses have to
 * stay together.
 */
const WORLD_CHANNEL = 7;

/** So many guilds are listed. */
const mostShown = 100;

/** A guild as all lists show it. */
export const synopsisOf = ({ guild, members, power }: GuildSums): netData.Body<netData.stClanSynopsis> => ({
  clanID: guild.id,
  strClanName: guild.state.name,
  strClanMasterName: guild.leader.role.name,
  clanLevel: guild.state.level,
  clanMember: members,
  clanMemberMax: guild.room,
  scoreVal: power,
});

/** All guilds, the strongest first. */
const listed = snapshot(world =>
  Guild.all(world).map(sums => {
    // Nothing in an entry depends on who is asking, which is what lets one list serve everybody.
    // Whether a player has applied must stay out of it and is added in offer.
    const { level4join, power4join } = sums.guild.state;
    return {
      guild: sums.guild,
      synopsis: synopsisOf(sums),
      isFull: sums.guild.isFull,
      levLimit: level4join,
      combatLimit: power4join,
    };
  }),
);

/**
 * Taken from what the snapshot yields, so a field added there reaches offer without a second
 * declaration.
 */
type Listed = ReturnType<typeof listed>[number];

/** Some of them for a player who may want to join. */
function offer(player: Player, list: readonly Listed[]): netData.Body<netData.stClanSynopsisForApply>[] {
  // Asked once for the whole list instead of once for each guild in it.
  const asked = guildsAskedBy(player);
  // Callers filter before they come here, so the cut counts matching guilds only: of 130 that
  // match, the first 100 are sent, in the order of the snapshot.
  return list.slice(0, mostShown).map(({ guild, synopsis: ClanInfo, levLimit, combatLimit }) => ({
    ClanInfo,
    levLimit,
    combatLimit,
    apply: asked.includes(guild.id),
  }));
}

/** One of the limits that a constant offers. */
function checkLimit({ tables }: World, constant: number, limit: number): void {
  // The choices stand in the constant's text with bars between them: "1|20|30" becomes 1, 20 and
  // 30, so a limit of 20 passes while 25 is refused, though it lies between two of them.
  const offered = tables.get("mydb_quanju_tbl").find(constant)!.text("说明|des").split("|").map(Number);
  if (!offered.includes(limit)) refuse(codes.EC_FUNC);
}

/** Finding guilds, founding one, and saying who may join it. */
export const founding = feature({
  "6.3"(player, { notFull }) {
    // A member gets bare synopses. Anybody else also gets the limits and his own applications, and
    // with notFull set the full guilds drop out before the cut, so that they take no places from
    // others.
    const all = listed(player);
    if (memberOf(player)) player.send("6.4", { infos: all.slice(0, mostShown).map(({ synopsis }) => synopsis) });
    else
      player.send("6.5", {
        ClanMsg: offer(
          player,
          all.filter(({ isFull }) => !(notFull && isFull)),
        ),
      });
  },
  "6.14"(player, { keystring }) {
    // Any part of a name matches, wherever it stands in it; a keystring without characters matches
    // all guilds.
    const found = listed(player).filter(({ guild }) => guild.state.name.includes(keystring));
    player.send("6.22", { infos: offer(player, found) });
  },

  "6.2": answeredAs("6.1", (player, { szClanName, szNotice, levLimit, scoreValLimit, bAuto }) => {
    const { world, wallet } = player;
    if (memberOf(player)) refuse(codes.EC_CREATE_FAIL);
    if (!isOpen(player, functions.CLAN)) refuse(codes.EC_LEVEL_LIMIT);
    // Founding is already barred after a single leaving, hence the true; applying passes false and
    // is more lenient.
    checkWait(player, true);
    if (!nameRule.test(szClanName)) refuse(codes.EC_NAME_SIZE);
    if (hasBannedWord(szClanName, bannedWords())) refuse(codes.EC_FILTER_NAME);
    if (Guild.all(world).some(({ guild }) => guild.state.name === szClanName)) refuse(codes.EC_CREATE_NAME);
    checkNotice(szNotice);
    checkLimit(world, constants.GUILD_LEVELS, levLimit);
    checkLimit(world, constants.GUILD_POWERS, scoreValLimit);
    // The price is taken only after name, notice and limits have passed, so a refusal for one of
    // those costs nothing.
    const price = world.tables.get("mydb_clan_tbl_utf8").find(1)!.number("NeedYB");
    if (!wallet.spend(WealthType.YB, price)) refuse(codes.EC_CREATE_YB);
    const guild = Guild.found(player, {
      name: szClanName,
      notice: szNotice,
      level4join: levLimit,
      power4join: scoreValLimit,
      needsApproval: bAuto > 0,
    });
    // Announced before settleIn, so listeners hear of the founding before they hear that the
    // founder has joined.
    player.did("guildFounded", 1, { guild });
    settleIn(player);
    return codes.EC_CREATE_SUCC;
  }),

  "6.51": answeredAs("6.1", (player, { _AutoType, combat, level }) => {
    if (!isOfficer(player)) refuse(codes.EC_CHANGE_ENTER_LIMIT);
    checkLimit(player.world, constants.GUILD_LEVELS, level);
    checkLimit(player.world, constants.GUILD_POWERS, combat);
    // The limits count for later applications; those already waiting are not measured again, since
    // accept looks only at membership, the application and room.
    Guild.of(player)!.change({ needsApproval: _AutoType > 0, level4join: level, power4join: combat });
    return codes.EC_SET_SUCC;
  }),

  "6.31": answeredAs("6.1", player => {
    if (!isOfficer(player)) refuse(codes.EC_ADD_MEMBER_POWER);
    const { tables } = player.world;
    const guild = Guild.of(player)!;
    const { adverts } = guild;
    if (adverts >= tables.constant(constants.GUILD_ADVERTS)) refuse(codes.EC_ENOUGH_VAL_R);
    // Each advert costs more than the one before: with a price of 50 and a raise of 10, the first
    // costs 50 and the third, with adverts at 2, costs 70.
    const price =
      tables.constant(constants.GUILD_ADVERT_PRICE) + tables.constant(constants.GUILD_ADVERT_RAISE) * adverts;
    if (!player.wallet.spend(WealthType.YB, price)) refuse(codes.EC_ENOUGH_YB_R);
    if (findGag(player, WORLD_CHANNEL)) refuse(codes.EC_FUNC);
    guild.adverts++;
    const { name, level } = guild.state;
    speak(player, WORLD_CHANNEL, {
      szChatMsg: `家族【${name}】（${level}级）招募成员，欢迎加入！{~申请加入|1|${guild.id}~}`,
    });
    // Guilds whose roles nobody plays listen for this, and may send one or two visitors some
    // minutes later.
    player.did("guildAdvertised", 1, { guild });
    return codes.EC_RECRUIT_SUCC;
  }),
});

/** Refuses what can't stand as a guild's notice. It may come escaped. */
export function checkNotice(notice: string): void {
  // All three checks look at the unescaped text, so a banned word can't hide behind escapes.
  // Spreading it counts code points: an emoji outside the basic plane is one, where length would
  // say two.
  const text = unescapeMarkup(notice);
  if (!text.trim()) refuse(codes.EC_NOTICE_EMPTY);
  if ([...text].length > mostInNotice) refuse(codes.EC_NOTICE_SIZE);
  if (hasBannedWord(text, bannedWords())) refuse(codes.EC_NOTICE_FILTER);
}
