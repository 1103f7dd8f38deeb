import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { EmClanRet } from "#messages/codes";
import { type Player, record, refuse, seconds, WealthType } from "#server/feature";
import type { Guild } from "../guild/Guild";

/** So long all members are stronger, from when somebody has paid for it last. */
const LASTING = inSeconds.hour;

const kept = record("guildBlessing", () => ({ level: 0, end: 0 }));

/** What makes a guild stronger against its boss, and until when; level 0 for nothing. */
export function blessingOf(guild: Guild): { level: number; end: number } {
  const { level, end } = kept.of(guild);
  return end > seconds() ? { level, end } : { level: 0, end: 0 };
}

/** The status that its members bring into the fight. */
export function statusesOf(guild: Guild): { id: number; level: number }[] {
  const { level } = blessingOf(guild);
  return level ? [{ id: guild.world.tables.constant(constants.GUILD_BLESSING), level }] : [];
}

/** A member pays for the next level, and it lasts anew. */
export function raiseBlessing(player: Player, guild: Guild): void {
  const { tables } = player.world;
  const { level } = blessingOf(guild);
  const levels = tables.get("mydb_status_tbl").findAll(tables.constant(constants.GUILD_BLESSING)).length;
  if (level >= levels) refuse(EmClanRet.EC_CLANBOSS_BUFF_LEV);
  const price =
    tables.constant(constants.GUILD_BLESSING_PRICE) + tables.constant(constants.GUILD_BLESSING_RAISE) * level;
  if (!player.wallet.spend(WealthType.YB, price)) refuse(EmClanRet.EC_CLANBOSS_YB);
  Object.assign(kept.of(guild), { level: level + 1, end: seconds() + LASTING });
}
