/*
 * Plays days of the guild war by sending the messages a client sends and reading the answers or
 * refusals. Guilds are set up inside world.change, then the clock is moved so that the season
 * makes, fights and scores its matches. Order matters: only those who are in a guild before a
 * match day begins get a post and may fight in it, so founding and joining come before the pass
 * that leads to that day. Scores, feats and mail are read straight from the world where no message
 * shows them.
 */
import { expect, test, vi } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import {
  emClanBattleRet as codes,
  stReturnQueryEnterBattle as doors,
  stGamesvrQueryUIFromCrosssvr as kinds,
} from "#messages/codes";
import { type Player, WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { founding } from "../guild/founding";
import { Guild, GuildRank } from "../guild/Guild";
import { livingGuilds } from "../guild/living";
import { membership } from "../guild/membership";
import { ADVENTURE, lineUpsOf, tellScores } from "../heroes/formations";
import { neighbours } from "../neighbours";
import { role } from "../role";
import { addScore, feats, scoreOf } from "./league";
import { frontOf } from "./match";
import { guildWar } from "./war";

const { hour } = inMs;

startScreens();
const server = joinWorld(role, ...heroFeatures, neighbours, founding, livingGuilds, membership, guildWar);
const { world } = server;

/** A player with heroes who beat every robot, and the guild that he leads. */
function leaderOf(name: string, guild: string): Neighbour {
  const one = server.join(name);
  world.change(() => {
    arm(one.player);
    Guild.found(one.player, { name: guild });
  });
  one.hear();
  return one;
}

/**
 * Changes the player, so it is called inside world.change. The four heroes take positions 0 to 3
 * of the adventure line-up, by the ids they got when they were added.
 */
function arm(player: Player): void {
  player.wallet.set(WealthType.LEVEL, 30);
  const heroes = [10313, 20413, 30513, 40613].map(id => player.heroes.add(id, { lev: 240, insqua: 6 }));
  lineUpsOf(player)[ADVENTURE].heroes = heroes.map(({ cardonlyid }, pos) => ({ id: cardonlyid, pos }));
}

/**
 * Takes the newest message with this id out of what has arrived since the last hearing. Hearing
 * uses up everything, also messages with other ids, so two answers can't be read by two calls in a
 * row.
 */
const last = <Id extends keyof netData.Answers>(one: Neighbour, id: Id) =>
  one.hear().findLast(([name]) => name === id)?.[1] as netData.Answers[Id] | undefined;

/**
 * The position goes out in both fields; the views in war.ts read tarPosVal. Record queries that
 * need a recordType are sent without this helper.
 */
const ask = (one: Neighbour, eType: number, tarPosVal = 0) => one.ask("31.42", { eType, tarPosVal, nParm1: tarPosVal });

/** The code of the last refusal. */
const codeOf = (one: Neighbour) => last(one, "2.6")?.code;

/**
 * Positions count from 1. battleType is the number of stars the attacker wants, with 0 for
 * pursuing somebody who has lost all three.
 */
const challenge = (one: Neighbour, tarPosVal: number, battleType: number) =>
  one.ask("31.51", { tarPosVal, battleType });

test("guilds with players meet each other, and the one with more stars wins", () => {
  const [one, two] = [leaderOf("晚霞", "长风阁"), leaderOf("朝露", "明月楼")];
  world.change(() => {
    for (const hero of two.player.heroes.all) hero.lev = 1;
  });
  challenge(one, 1, 1);
  // findObstacle asks isOpen before it looks for a match, so the answer is ECBR_CONDITION and not
  // ECBR_NOTIN.
  expect(codeOf(one)).toBe(codes.ECBR_CONDITION);
  pass(day);
  const season = last(one, "31.43")!;
  expect([season.szDstClanName, season.bOpen, season.battleVal]).toEqual(["明月楼", true, 0]);
  ask(one, kinds.CBQT_TAR, 1);
  expect(last(one, "31.49")!.info!.simpleinfo!.myname).toBe("s1.朝露");

  // The rows build on each other. The foe has one post, so position 2 is no target. With no star
  // taken, 0 is too early and 4 is above 3. Two stars are won, two more would make 4, one more
  // makes 3. Then 0 is allowed, but both tries of the day are used up.
  const cases: [position: number, stars: number, code: number | undefined][] = [
    [2, 1, codes.ECBR_TARGET],
    [1, 0, codes.ECBR_STAR],
    [1, 4, codes.ECBR_STAR],
    [1, 2, undefined],
    [1, 2, codes.ECBR_STAR],
    [1, 1, undefined],
    [1, 0, codes.ECBR_TIMES],
  ];
  for (const [position, stars, code] of cases) {
    challenge(one, position, stars);
    // Position and stars are compared along with the code so that a failure shows which row it
    // belongs to.
    expect([position, stars, codeOf(one)]).toEqual([position, stars, code]);
  }
  expect(one.player.wallet.get(WealthType.CLAN_GONGXUN)).toBeGreaterThan(0);
  ask(two, kinds.CBQT_DATA);
  const field = last(two, "31.46")!;
  // Stars are kept at the post that lost them, so myClanstarVal counts what was taken from the
  // asker's own guild: 2 + 1 = 3.
  expect([field.myClanstarVal, field.tarClanstarVal, field.myInfos[0].starVal]).toEqual([3, 0, 3]);
  ask(two, kinds.CBQT_RECORD);
  // Reports come newest first, so the fight for one star stands before the one for two. Refused
  // challenges leave no report.
  expect(last(two, "31.89")!.infos.map(({ star }) => star)).toEqual([1, 2]);

  pass(10 * hour);
  // The fights are over and the match is scored: 10 points for the victory, 2 for the defeat.
  expect([one, two].map(({ player }) => scoreOf(world, Guild.of(player)!.id))).toEqual([10, 2]);
  challenge(one, 1, 0);
  // The match still belongs to today, so the refusal names the hours and not a missing match.
  expect(codeOf(one)).toBe(codes.ECBR_TIME);
});

test("a guild that has won meets stronger ones", () => {
  const one = leaderOf("晚霞", "长风阁");
  const guild = Guild.of(one.player)!;
  // With matches equal to won, 2 * won - matches is won itself, so the first round looks for a foe
  // at 1.0 times the guild's power. In the second, the match of the first day is scored before the
  // new pairing: a defeat leaves 2 * 5 - 6 = 4 and a factor of 1.4, a victory stays at the cap of
  // 5 and 1.5.
  const levels = [0, 5].map(won => {
    world.change(() => {
      for (const hero of one.player.heroes.all) hero.lev = 180;
      tellScores(one.player);
      Object.assign(feats.of(guild), { matches: won, won });
    });
    pass(day);
    return frontOf(guild)!.foe!.level;
  });
  expect(levels[1]).toBeGreaterThan(levels[0]);
});

test("each who has stood there picks one thing of the box, and who forgets it gets his by mail", () => {
  const one = leaderOf("晚霞", "长风阁");
  const [two, late] = [server.join("朝露"), server.join("远山")];
  const guild = Guild.of(one.player)!;
  world.change(() => guild.add(two.player, GuildRank.MEMBER));
  pass(day);
  // Joins after the armies were mustered, so he is not among the guild's fighters and has no claim
  // to the box.
  world.change(() => guild.add(late.player, GuildRank.MEMBER));
  challenge(one, 1, 3);
  for (const each of [one, two, late]) each.hear();
  pass(10 * hour);
  const box = last(one, "6.68")!;
  expect([box.bWin, box.dropIndex, box.infos]).toEqual([true, 1, []]);
  one.ask("6.69", { index: 2 });
  const { item } = last(one, "6.69")!;
  expect(item!.itemid).toBeGreaterThan(0);
  // One has already picked, so any further slot is refused. Two may pick, but slot 2 is gone and
  // 99 does not exist. Late may pick nothing, although slot 1 is free.
  for (const [each, index, code] of [
    [one, 3, codes.ECBR_PICKED],
    [two, 2, codes.ECBR_TAKEN],
    [two, 99, codes.ECBR_CANTPICK],
    [late, 1, codes.ECBR_CANTPICK],
  ] as const) {
    each.ask("6.69", { index });
    expect(codeOf(each)).toBe(code);
  }
  pass(3 * hour);
  // Only the one who had a claim and did not use it gets a letter.
  expect([one, two, late].map(({ player }) => mailbox.of(player).letters.at(-1)?.title)).toEqual([
    undefined,
    "战场宝箱",
    undefined,
  ]);
  ask(one, kinds.CBQT_BOX);
  expect(codeOf(one)).toBe(codes.ECBR_NOBOX);
});

test("whoever has joined today only watches, and a guild that has lost fights with more spirit", () => {
  const one = leaderOf("晚霞", "长风阁");
  const guild = Guild.of(one.player)!;
  pass(day);
  const late = server.join("远山");
  // isOpen is asked before hasJoinedToday, so the newcomer is armed to get past the first and be
  // told the second.
  world.change(() => {
    arm(late.player);
    guild.add(late.player, GuildRank.MEMBER);
  });
  ask(late, kinds.CBQT_DATA);
  expect(last(late, "31.46")!.cantType).toBe(doors.EET_JOINTODAY);
  ask(one, kinds.CBQT_DATA);
  expect(last(one, "31.46")!.buffLev).toBe(0);
  pass(day);
  for (const each of [one, late]) {
    ask(each, kinds.CBQT_DATA);
    // The first match counts as a defeat even if no star was taken on either side, since a victory
    // needs at least one. A field that is shown carries no cantType, which reads as 0.
    expect(last(each, "31.46")).toMatchObject({ cantType: 0, buffLev: 1 });
  }
});

test("members whom nobody plays fight too, and so do those of other servers", () => {
  const one = leaderOf("晚霞", "长风阁");
  const mates = ["云中鹤", "沈青衣", "铁匠老王"].map(name => world.playerNamed(`s1.${name}`)!);
  world.change(() => {
    for (const mate of mates) Guild.of(one.player)!.add(mate, GuildRank.MEMBER);
  });
  pass(day);
  const { own, foe } = frontOf(Guild.of(one.player)!)!;
  // Guilds of other servers have numbers below 0. They bring as many posts as the own army, but at
  // least 4, which is just what the leader and his three mates make.
  expect([foe!.guild < 0, foe!.posts.length]).toEqual([true, own.posts.length]);
  pass(9 * hour);
  one.ask("31.42", { eType: kinds.CBQT_RECORD, recordType: 1 });
  const attackers = last(one, "31.89")!.infos.map(({ info }) => info!.attacker!.onlyid);
  expect(attackers.some(id => mates.some(mate => mate.id === id))).toBe(true);
  // Robots are reported without an onlyid, which reads as 0, so a 0 here proves that the other
  // side has attacked too.
  expect(attackers).toContain(0);
  // the next day brings somebody else
  pass(day);
  // Rules out both having no foe and having the same one twice in a row.
  expect([undefined, foe!.guild]).not.toContain(frontOf(Guild.of(one.player)!)!.foe?.guild);
});

test("the first guild of a season is its champion, before whom others bow", () => {
  const one = leaderOf("晚霞", "长风阁");
  pass(day);
  world.change(() => addScore(world, Guild.of(one.player)!.id, 1000));
  ask(one, kinds.CBQT_WORSHIP, 1);
  expect(last(one, "31.56")!.infos.map(({ nVal }) => nVal)).toEqual([129]);
  ask(one, kinds.CBQT_WORSHIP, 1);
  expect(codeOf(one)).toBe(codes.ECBR_WORSHIP);
  pass(4 * day);
  ask(one, kinds.CBQT_RANKTOP);
  // Seasons are shown with seasonsBefore added: the one that has just ended is number 0 and
  // appears as 2, the running one as 3.
  expect(last(one, "31.56")!.infos.at(-1)).toMatchObject({ nSeason: 2, szClanName: "长风阁", nVal: 0 });
  expect(mailbox.of(one.player).letters.map(({ title }) => title)).toEqual(
    expect.arrayContaining(["家族战赛季奖励", "最强家族奖励"]),
  );
  ask(one, kinds.CBQT_UI);
  // Half of the score is kept, rounded down. Three defeats after the 1000 points would make 1006
  // and so 503; a precision of -1 accepts less than 5 to either side.
  expect(last(one, "31.43")).toMatchObject({ nSeason: 3, nNum: 0, dwVal: expect.closeTo(503, -1) });
});

test("a season is paid also when the server was off on its last match day", () => {
  const one = leaderOf("晚霞", "长风阁");
  pass(day);
  world.change(() => addScore(world, Guild.of(one.player)!.id, 1000));
  // The clock jumps in one step and the world ticks once, so the season has to catch up on its own
  // with the parts that went by.
  vi.setSystemTime(Date.now() + 6 * day);
  world.tick();
  expect(mailbox.of(one.player).letters.map(({ title }) => title)).toEqual(
    expect.arrayContaining(["家族战赛季奖励", "最强家族奖励"]),
  );
});
