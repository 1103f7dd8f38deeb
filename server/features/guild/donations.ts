import { type Donation, readDonation } from "#client/gamePlay/rules/guildTables";
import { EmClanRet, stClanGiveItem } from "#messages/codes";
import { answeredAs, dailyRecord, feature, happens, type Player, refuse, WealthType } from "#server/feature";
import { Privilege, privilegeOf } from "../vip";
import { checkNotice } from "./founding";
import { Guild, isOfficer } from "./Guild";
import { pastime } from "./living";

declare global {
  interface Deeds {
    /** A member has given something to his guild. */
    guildDonated: object;
  }
}

const { EC_FUNC, EC_NOT_CLAN_MEMBER, EC_DAILY_LIMIT, EC_CONTRI_GOLD, EC_CONTRI_YB } = EmClanRet;
const { EC_NOTICE_POWER, EC_NOTICE_SUCC } = EmClanRet;
const { CGT_GOLD } = stClanGiveItem;

/** What is paid with, and who has too little of it. */
const purses: { readonly [type: number]: { wealth: number; empty: number; name: string } } = {
  [CGT_GOLD]: { wealth: WealthType.GOLD, empty: EC_CONTRI_GOLD, name: "金币" },
  [stClanGiveItem.CGT_YB]: { wealth: WealthType.YB, empty: EC_CONTRI_YB, name: "元宝" },
};

/** How often a player has donated today, and how often gold: all kinds share one limit, whatever guild he gives to. */
const today = dailyRecord("donations", () => ({ times: 0, gold: 0 }));

const isLeft = (player: Player): boolean => today.of(player).times < privilegeOf(player, Privilege.DONATION);

function tell(player: Player): void {
  const { times: nTimes, gold: nTimesGold } = today.of(player);
  player.send("6.90", { nTimes, nTimesGold });
}

const findKind = (guild: Guild, type: number): Donation | undefined =>
  guild.row
    .text("捐献消耗和产出")
    .split(";")
    .map(readDonation)
    .find(kind => kind.type === type);

/** What a donation brings, once it is paid. */
function donate(player: Player, guild: Guild, { type, cost, contribution, funds }: Donation): void {
  const own = today.of(player);
  own.times++;
  if (type === CGT_GOLD) own.gold++;
  tell(player);
  player.wallet.add(WealthType.CONTRIBUTE, contribution);
  guild.report(`捐献了${cost}${purses[type].name}`, player);
  guild.addFunds(funds);
  player.did("guildDonated");
}

/** Roles that nobody plays earn no gold; theirs is taken as paid. */
pastime((member, guild) => {
  const kind = findKind(guild, CGT_GOLD);
  if (kind && isLeft(member) && happens(0.15)) donate(member, guild, kind);
});

/** Members give gold or ingots to their guild, and its leaders write the notice. */
export const donations = feature({
  // the hall reckons with it as soon as it knows the guild
  order: 4,
  enter: tell,
  midnight: tell,
  hears(player, { name }) {
    if (name === "guildJoined") tell(player);
  },

  "6.42": answeredAs("6.1", (player, { nType }) => {
    const guild = Guild.of(player) ?? refuse(EC_NOT_CLAN_MEMBER);
    const kind = findKind(guild, nType) ?? refuse(EC_FUNC);
    if (!isLeft(player)) refuse(EC_DAILY_LIMIT);
    const { wealth, empty } = purses[nType];
    if (!player.wallet.spend(wealth, kind.cost)) refuse(empty);
    donate(player, guild, kind);
  }),

  "6.13": answeredAs("6.1", (player, { szNotice }) => {
    const guild = Guild.of(player) ?? refuse(EC_NOT_CLAN_MEMBER);
    if (!isOfficer(player)) refuse(EC_NOTICE_POWER);
    checkNotice(szNotice);
    guild.change({ notice: szNotice });
    return EC_NOTICE_SUCC;
  }),
});
