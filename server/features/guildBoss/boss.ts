import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { EmClanRet as codes } from "#messages/codes";
import { battleKind, settleNext, waitingKinds } from "#server/battle/battles";
import { monster } from "#server/battle/teams";
import {
  answeredAs,
  appointment,
  feature,
  happens,
  type Player,
  refuse,
  seconds,
  sendMail,
  tries,
  type World,
} from "#server/feature";
import { isOpen } from "../functions";
import { Guild } from "../guild/Guild";
import { pastime } from "../guild/living";
import { hasTeam } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { wornTitle } from "../looks/titles";
import { looksOf } from "../settings";
import { isUnplayed } from "../social/unplayed";
import { blessingOf, raiseBlessing, statusesOf } from "./blessing";
import { bestOf, chapterOf, goOn, lifeOf, rowAt, rowsOf, type Wound, wound, woundsOf } from "./chain";

/** As battles are numbered; that of each chapter is its number and this. */
const BATTLE = 11;
const FIRST_GROUND = 18_000;
/** The boss stands in the middle of the front. */
const PLACE = 0;

/** How likely a member whom nobody plays fights in an hour. */
const eagerness = 0.15;
/** The first members of a new guild fight a little later. */
const soon = 60;

const constant = ({ world: { tables } }: Player, id: number): number => tables.constant(id);

const attempts = tries("guildBoss", {
  free: player => constant(player, constants.GUILD_BOSS_TRIES),
  buys: player => constant(player, constants.GUILD_BOSS_BUYS),
  price: (player, bought) =>
    constant(player, constants.GUILD_BOSS_PRICE) + constant(player, constants.GUILD_BOSS_RAISE) * bought,
});

// ---- what players hear

/** Which boss they can fight, and what each of them can still do today. */
function tell(player: Player): void {
  const guild = Guild.of(player);
  if (!guild) return;
  const { used, bought } = attempts.today(player);
  const { level, end } = blessingOf(guild);
  player.send("6.45", { index: chapterOf(guild), daily: used, buy: bought, buffLev: level, buffSec: end });
}

/** Somebody is still in his fight, and hears it when that is over. */
const tellOthers = (guild: Guild, fighter?: Player): void => {
  for (const player of guild.present()) if (player !== fighter) tell(player);
};

function showWound(
  world: World,
  { role, damage, best, last, killed }: Wound,
): netData.Body<netData.stClanBossDamageDB_rank> {
  const player = world.player(role)!;
  const { headId, bodyId } = looksOf(player);
  return {
    szname: player.role.name,
    damage,
    dotime: last,
    sex: player.role.sex,
    lev: player.level,
    killer: killed,
    highestVal: best,
    headId,
    bodyId,
    ownerId: role,
    titleId: wornTitle(player),
  };
}

// ---- the fight

/** What an attempt brings, and the last blow besides. */
const spoilsOf = (guild: Guild, chapter: number, kills: boolean) => [
  ...rowAt(guild, chapter).pairs("挑战奖励"),
  ...(kills ? rowAt(guild, chapter).pairs("击杀奖励") : []),
];

/** All who have wounded it and still belong to the guild are paid by their places. */
function payAll(guild: Guild, chapter: number): void {
  const bands = guild.world.tables.get("mydb_guildbosspaihang_tbl").rows.filter(row => row.number("章节") === chapter);
  const [name] = rowAt(guild, chapter).text("BOSS名称").split("_");
  const members = new Set(guild.members.map(({ role }) => role));
  woundsOf(guild, chapter).forEach(({ role }, index) => {
    const things = bands.find(row => index < row.number("名次"))?.pairs("奖励内容");
    const player = guild.world.player(role)!;
    if (!things || !members.has(role) || isUnplayed(player)) return;
    sendMail(player, {
      title: "家族首领排名奖励",
      text: `家族首领{#3b9063 ${name}}已被击败，您的伤害排在第${index + 1}名，这是您的奖励。`,
      things,
    });
  });
}

/** A member has done so much damage; gives what that brings him. The boss has one life for all. */
function strike(player: Player, guild: Guild, damage: number) {
  const chapter = chapterOf(guild);
  const kills = wound(guild, player.id, damage);
  if (kills) {
    const [name] = rowAt(guild, chapter).text("BOSS名称").split("_");
    guild.report(`击败了家族首领【${name}】`, player);
    payAll(guild, chapter);
    goOn(guild);
  }
  tellOthers(guild, player);
  return spoilsOf(guild, chapter, kills);
}

const battle = battleKind<{ things: ReturnType<typeof spoilsOf> }>({
  type: BATTLE,
  alwaysWon: true,
  settle: (player, { data }) => ({ things: data.things, afterwards: () => tell(player) }),
});

function fight(player: Player, guild: Guild): void {
  const row = rowAt(guild, chapterOf(guild));
  const life = row.number("boss最大生命值");
  const before = lifeOf(guild) / life;
  const side = sideOf(player, BATTLE);
  const statuses = statusesOf(guild);
  const fought = battle.start(player, {
    insid: FIRST_GROUND + row.number("id"),
    left: { ...side, units: side.units.map(unit => ({ ...unit, statuses })) },
    right: { units: [{ ...monster(player.world.tables, row.number("BOSSid"), PLACE), life: before }] },
    data: { things: [] },
  });
  // others fight it too while he still looks at his battle
  fought.data.things = strike(player, guild, Math.round((before - fought.life.right[0]) * life));
}

/** Members whom nobody plays ask for no result. */
function fightUnseen(member: Player, guild: Guild): void {
  if (lifeOf(guild) <= 0 || !hasTeam(member)) return;
  fight(member, guild);
  settleNext(member, BATTLE);
}

pastime((member, guild) => {
  if (isOpen(member, functions.CLAN_BOSS) && happens(eagerness) && attempts.use(member)) fightUnseen(member, guild);
});

/** Whoever joins a guild that has been there for a while finds a boss who has felt its members. */
const firstFights = appointment("guildBossBegins", (world: World, { guild: id }: { guild: number }) => {
  const guild = Guild.find(world, id);
  if (guild) for (const member of guild.players.filter(isUnplayed)) fightUnseen(member, guild);
});

// ---- requests

function findGuild(player: Player): Guild {
  const guild = Guild.of(player) ?? refuse(codes.EC_NOT_CLAN_MEMBER);
  if (!isOpen(player, functions.CLAN_BOSS)) refuse(codes.EC_FUNC);
  return guild;
}

/** The members of a guild fight a chain of bosses together. */
export const guildBoss = feature({
  enter: tell,
  midnight: tell,
  hears(player, deed) {
    if (deed.name === "guildJoined") tell(player);
    if (deed.name === "guildFounded" && isUnplayed(player))
      firstFights.set(player.world, seconds() + soon, { guild: deed.guild.id });
  },

  "6.46": answeredAs("6.1", (player: Player, { battle: isReal }: netData.stQueryBattleClanBoss) => {
    const guild = findGuild(player);
    if (lifeOf(guild) <= 0) refuse(codes.EC_CLANBOSS_DEAD);
    if (!hasTeam(player)) refuse(codes.EC_CLANBOSS_FORMATION);
    if (waitingKinds(player).includes(BATTLE)) refuse(codes.EC_FIGHT_ING);
    const best = bestOf(guild, player.id);
    if (!isReal && !best) refuse(codes.EC_CLANBOSS_BATTLE_FIRST);
    if (!attempts.use(player)) refuse(codes.EC_CLANBOSS_BUY);
    if (isReal) return fight(player, guild);
    player.reward(strike(player, guild, best));
    player.did("fought", 1, { type: BATTLE });
    tell(player);
  }),

  "6.85": answeredAs("6.1", (player: Player) => {
    findGuild(player);
    attempts.buy(player, {
      soldOut: () => refuse(codes.EC_CLANBOSS_BUY),
      tooDear: () => refuse(codes.EC_CLANBOSS_YB),
    });
    tell(player);
  }),

  "6.58": answeredAs("6.1", (player: Player) => {
    const guild = findGuild(player);
    raiseBlessing(player, guild);
    tellOthers(guild);
  }),

  "6.80"(player, { bossId }) {
    const guild = Guild.of(player);
    const row = rowsOf(player.world).find(one => one.number("BOSSid") === bossId);
    if (!guild || !row) return player.send("6.84", { bossId });
    const chapter = row.number("id");
    player.send("6.84", {
      infos: woundsOf(guild, chapter).map(wound => showWound(player.world, wound)),
      bossId,
      bosshp: lifeOf(guild, chapter),
      Ing: chapter === chapterOf(guild),
    });
  },
});
