/*
 * Takes guild wars through unusual cases: a guild that dissolves during a match, a defender
 * without heroes, and two guilds that make the same attack. Each test founds small guilds, lets a
 * day pass before it looks at the match, then sends requests and moves the clock on. Most answers
 * are printed to be read, and only a few are compared, so the printed lines are a large part of
 * the result.
 */
import { expect, test } from "vitest";
import { emClanBattleRet as codes, stGamesvrQueryUIFromCrosssvr as kinds } from "#messages/codes";
import { type Player, WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { founding } from "../guild/founding";
import { applications } from "../guild/applications";
import { Guild, GuildRank } from "../guild/Guild";
import { livingGuilds } from "../guild/living";
import { membership } from "../guild/membership";
import { ADVENTURE, lineUpsOf } from "../heroes/formations";
import { neighbours } from "../neighbours";
import { role } from "../role";
import { frontOf } from "./match";
import { guildWar } from "./war";

const hour = 3_600_000;
startScreens();
const server = joinWorld(role, ...heroFeatures, neighbours, founding, applications, livingGuilds, membership, guildWar);
const { world } = server;
/**
 * Founds a guild with one member, who is armed first, and drops the messages this has caused.
 */
function leaderOf(name: string, guild: string): Neighbour {
  const one = server.join(name);
  world.change(() => {
    arm(one.player);
    Guild.found(one.player, { name: guild });
  });
  one.hear();
  return one;
}
function arm(player: Player): void {
  player.wallet.set(WealthType.LEVEL, 30);
  const heroes = [10313, 20413, 30513, 40613].map(id => player.heroes.add(id, { lev: 240, insqua: 6 }));
  // A line-up names heroes by the id of the single card, not by the kind that was added, so the
  // cards must exist first. Their places run from 0 to 3.
  lineUpsOf(player)[ADVENTURE].heroes = heroes.map(({ cardonlyid }, pos) => ({ id: cardonlyid, pos }));
}
/**
 * Takes everything heard so far and returns the newest of one kind, so each answer can be read
 * only once.
 */
const last = <Id extends keyof netData.Answers>(one: Neighbour, id: Id) =>
  one.hear().findLast(([name]) => name === id)?.[1] as netData.Answers[Id] | undefined;
/**
 * The same number goes out under both names; requests that need no position send 0.
 */
const ask = (one: Neighbour, eType: number, tarPosVal = 0) => one.ask("31.42", { eType, tarPosVal, nParm1: tarPosVal });
const codeOf = (one: Neighbour) => last(one, "2.6")?.code;

test("dissolved mid match", () => {
  const [one, two] = [leaderOf("晚霞", "长风阁"), leaderOf("朝露", "明月楼")];
  pass(day);
  // Read now, because the player has no guild to ask for it once that is dissolved.
  const id = Guild.of(two.player)!.id;
  one.ask("31.51", { tarPosVal: 1, battleType: 1 });
  expect(codeOf(one)).toBe(undefined);
  two.ask("6.53");
  two.hear();
  ask(one, kinds.CBQT_DATA);
  console.log(last(one, "31.46"));
  ask(one, kinds.CBQT_TAR, 1);
  console.log(last(one, "31.49")?.tarClanLev);
  // The same challenge as before, now that the other guild is gone. When a fight is settled, the
  // foe gets a report only if its guild can still be found.
  one.ask("31.51", { tarPosVal: 1, battleType: 1 });
  console.log("chlg", codeOf(one));
  ask(one, kinds.CBQT_CLANRANK);
  console.log(one.hear().map(([id]) => id));
  pass(12 * hour);
  ask(one, kinds.CBQT_CLANRANK);
  console.log(last(one, "31.44")?.ranks.length);
  pass(day);
  ask(one, kinds.CBQT_CLANRANK);
  console.log(last(one, "31.44")?.ranks.map(r => r.szName).slice(0, 4), id);
  // Any letter at all fails this, such as one for a box left unopened, and its title then shows in
  // the failure.
  expect(mailbox.of(one.player).letters.map(l => l.title)).toEqual([]);
});

test("host dissolved; a foe without heroes", () => {
  const [one, two] = [leaderOf("晚霞", "长风阁"), leaderOf("朝露", "明月楼")];
  const naked = server.join("远山");
  // Done before the day passes, so that he already belongs to the guild, with an empty line-up,
  // when the match is looked at.
  world.change(() => {
    Guild.of(two.player)!.add(naked.player, GuildRank.MEMBER);
    lineUpsOf(naked.player)[ADVENTURE].heroes = [];
  });
  pass(day);
  ask(one, kinds.CBQT_DATA);
  const f = last(one, "31.46");
  console.log(f?.tarInfos.map(i => [i.szName, i.scoreVal]));
  ask(one, kinds.CBQT_TAR, 2);
  console.log(last(one, "31.49")?.info?.simpleinfo?.myname);
  // Position 2 this time, and for three stars, where defenders fight with 1.25 of their strength.
  one.ask("31.51", { tarPosVal: 2, battleType: 3 });
  console.log(one.hear().map(([id, b]) => [id, (b as { code: number }).code]));
  one.ask("6.53");
  one.hear();
  ask(two, kinds.CBQT_DATA);
  console.log(last(two, "31.46")?.cantType);
  ask(two, kinds.CBQT_RECORD);
  console.log(two.hear());
  pass(2 * day);
  ask(two, kinds.CBQT_RECORD);
  // Asks for the records a second time with a recordType, which the helper cannot send.
  two.ask("31.42", { eType: kinds.CBQT_RECORD, recordType: 1 });
  console.log(two.hear().map(([id]) => id));
  // Two days after the other guild was dissolved, the remaining one must still have a front.
  expect(frontOf(Guild.of(two.player)!)).toBeDefined();
});

test("equal stars", () => {
  const [one, two] = [leaderOf("晚霞", "长风阁"), leaderOf("朝露", "明月楼")];
  pass(day);
  // Both leaders make the same attack on the first position, so that their guilds can end with
  // equal stars.
  for (const each of [one, two]) { each.ask("31.51", { tarPosVal: 1, battleType: 1 }); each.hear(); }
  const fronts = [one, two].map(({ player }) => frontOf(Guild.of(player)!));
  // Prints own stars before the foe's, so if the two guilds face each other, the second pair is
  // the first one reversed.
  console.log(fronts.map(f => [f!.own.posts[0].stars, f!.foe!.posts[0].stars]));
  pass(10 * hour);
  for (const each of [one, two]) { ask(each, kinds.CBQT_UI); const s = last(each, "31.43")!; console.log(s.nNum, s.nWin, s.dwVal); }
});
