/*
 * Connects the season of the battlefield with the players: it answers their requests, tells them
 * of each change and sends letters and prizes. The season itself runs elsewhere and calls the
 * witness registered here when it opens, when a group has fought a round, when champions are
 * crowned and when the phase changes. Those calls settle bets, invite, reward and announce; the
 * feature at the end handles what players send and when they enter. Strangers fight in the same
 * matches but have no player here, so every letter skips them.
 */
import { Period } from "#client/gamePlay/rules/warGodBattlefield";
import { countedStartOf, dayOf, feature, type Player, sendMail, type World } from "#server/feature";
import { isUnplayed } from "../social/unplayed";
import { bet, forget, settle, tellBets } from "./bets";
import { type Bout, standingsOf } from "./bouts";
import { isStranger } from "./entrants";
import { showBout } from "./messages";
import { advance, boutsOf, type Champion, groups, isAdmitted, periodOf, roundIn, seasonOf, witness } from "./season";

/** The announcement of a supreme champion. */
const CROWNED = 21_001;
/**
 * The index is the number of the list: 0 heaven, 1 earth.
 */
const lists = ["天榜", "地榜"];

/** How far the season has come. All groups are told each time: the client forgets none. */
function showSeason(world: World): netData.Body<netData.pbSyncWGFPeriodInfo> {
  // Asking for the season first also carries out all phases that are due, so the fields below
  // describe the same moment.
  const { season, start } = seasonOf(world);
  // Before the first season the start is 0 and stays 0 instead of being turned into a date.
  return {
    seasonstarttime: start && countedStartOf(dayOf(start)),
    seasonver: season,
    period: periodOf(world),
    singlefieldinfo: groups.map(group => roundIn(world, group)),
  };
}

function tellAll(player: Player): void {
  if (!isAdmitted(player)) return;
  tellBets(player);
  player.send("31.105", showSeason(player.world));
}

const visitors = (world: World): Player[] => world.online.filter(isAdmitted);

/** What the places in both lists of a group bring. */
function reward(world: World, group: number, supreme: readonly number[]): void {
  const { tables } = world;
  const rows = tables.get("mydb_wushentanjiangli_tbl_utf8").rows.filter(row => row.number("战场类型") === group);
  const name = tables.get("mydb_wushentanfenzu_tbl").rows[group].text("分组名称");
  const season = seasonOf(world).season;
  for (const { entrant, list, rank } of standingsOf(boutsOf(world).filter(bout => bout.group === group))) {
    const player = isStranger(entrant) ? undefined : world.player(entrant);
    // The place decides the prize through list and rank together; a place without such a row
    // brings neither letter nor message.
    const row = rows.find(row => row.number("分组类型") === list && row.number("排名") === rank);
    if (!player || !row || isUnplayed(player)) continue;
    // Only the wording differs for a supreme champion. His prize still comes from the row of his
    // place in his list.
    const place = supreme.includes(entrant)
      ? `您力压群雄，成为${name}的天下至尊`
      : `您的名次是${name}${lists[list]}${row.text("奖励描述")}`;
    sendMail(player, {
      title: "武神战场名次奖励",
      text: `第${season}赛季的武神战场已经落幕，${place}，这是您的奖励。`,
      things: row.pairs("奖励内容"),
    });
    player.send("31.113", {
      seasonver: season,
      prizeinfos: [{ playeronlyid: entrant, prizekey: row.number("主键") }],
    });
  }
}

/** Tells players who have come into a stage in which group and list they stand. */
function invite(world: World, { group, period, list, sides }: Bout): void {
  const { tables } = world;
  // Contests have odd stage numbers, and the rows count them without the pauses between: the
  // groups, 5, are row 2, and the elimination, 7, is row 3.
  const stage = tables.get("mydb_wushentansaicheng_tbl").find((period - 1) / 2)!;
  // In the groups there are no lists yet, and the supreme match brings both together, so only the
  // two stages between name one.
  const isListed = period === Period.ELIMINATION || period === Period.FINALS;
  const place = `${tables.get("mydb_wushentanfenzu_tbl").rows[group].text("分组名称")}${isListed ? lists[list] : ""}`;
  for (const { role } of sides) {
    const player = isStranger(role) ? undefined : world.player(role);
    if (!player || isUnplayed(player)) continue;
    sendMail(player, {
      title: `武神战场${stage.text("阶段名称")}`,
      text: `您已进入${place}${stage.text("阶段名称")}，对手已定，请到武神战场点击“我的对阵”查看。`,
      things: [],
    });
  }
}

/** Everybody hears who is the supreme champion of each group. */
function announce(world: World, champions: readonly Champion[]): void {
  const { season } = seasonOf(world);
  for (const { supreme, group, entry } of champions) {
    if (!supreme) continue;
    const notice = { noticeid: CROWNED, seasonver: season, belongtype: group, playername: entry.name };
    // This goes to everybody online, also to those who aren't admitted to the battlefield.
    world.sendToAll(world.online, "31.114", { noticeinfos: [notice] });
    world.sendToAll(world.online, "2.28", { nID: CROWNED, szSrcName: [entry.name], onlyids: [], nParam: [group] });
  }
}

witness({
  opened(world) {
    // The old bets have to go before the visitors are told, or they would be shown those of the
    // last season.
    forget(world);
    for (const player of visitors(world)) tellBets(player);
  },
  decided(world, bouts, next) {
    // with the first round of a stage
    for (const bout of next) if (bout.round <= 1) invite(world, bout);
    settle(world, bouts);
  },
  // Comes once, after the last group has fought its supreme match, so the standings of all groups
  // are final when they are rewarded.
  crowned(world, champions) {
    const supreme = champions.filter(one => one.supreme).map(({ entry }) => entry.role);
    for (const group of groups) reward(world, group, supreme);
    announce(world, champions);
  },
  changed: world => world.sendToAll(visitors(world), "31.105", showSeason(world)),
});

const matchesOf = ({ world, id }: Player): Bout[] =>
  boutsOf(world).filter(({ sides }) => sides.some(({ role }) => role === id));

/** The contest of the war gods between servers. Nobody has to be there: players set a line-up, bet and watch. */
export const warGodBattlefield = feature({
  newDay: advance,
  enter: tellAll,
  hears(player, { name }) {
    // A new level may be what admits him; `tellAll` checks this itself and sends nothing to those
    // who stay outside.
    if (name === "levelUp") player.atEnd(tellAll);
  },
  "31.108": bet,
  "31.111"(player) {
    player.send("31.111", { playerOnlyId: player.id, fightinfos: matchesOf(player).map(showBout) });
  },
  "31.112"(player, { belongtype, period }) {
    const bouts = boutsOf(player.world).filter(bout => bout.group === belongtype && bout.period === period);
    player.send("31.112", { belongtype, period, fightinfos: bouts.map(showBout) });
  },
});
