/*
 * Plays the guild boss through a simulated server and compares the messages sent, the boss's life
 * and the players' purses with exact values. Most tests start from two members of one guild: one
 * of them acts, and the other shows what the rest of the guild gets to hear. Requests go in by
 * their numbers, while some wounds are written straight into the chain to reach a state quickly.
 * Time moves only when a test passes it, which brings midnight, the end of a blessing or the first
 * fights.
 */
import { expect, test } from "vitest";
import { EmClanRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "../battles";
import { founding } from "../guild/founding";
import { Guild, GuildRank } from "../guild/Guild";
import { livingGuilds } from "../guild/living";
import { membership } from "../guild/membership";
import { ADVENTURE } from "../heroes/formations";
import { neighbours } from "../neighbours";
import { role } from "../role";
import { guildBoss } from "./boss";
import { lifeOf, wound, woundsOf } from "./chain";

startScreens();
const server = joinWorld(
  role,
  ...[...heroFeatures, neighbours, battles, founding, livingGuilds, membership, guildBoss],
);
const { world } = server;

/** The first boss and his whole life. */
const [BOSS, LIFE] = [1_018_001, 2_500_000];

/** Two members of a guild with the same heroes. */
function pair(): [Neighbour, Neighbour, Guild] {
  const [one, two] = [server.join("晚霞"), server.join("朝露")];
  const guild = world.change(() => {
    for (const { player } of [one, two]) {
      player.wallet.set(WealthType.LEVEL, 20);
      player.wallet.set(WealthType.YB, 10_000);
      setLineUp(player, ADVENTURE, [10305, 20405, 30505, 40605], { lev: 60, insqua: 2 });
    }
    const guild = Guild.found(one.player, { name: "长风阁" });
    guild.add(two.player, GuildRank.MEMBER);
    return guild;
  });
  // Drops what joining and founding have sent, since the exact lists of messages below would
  // otherwise contain it.
  for (const each of [one, two]) each.hear();
  return [one, two, guild];
}

const heard = (one: Neighbour) => one.hear().map(([id]) => id);
/**
 * Hearing empties what has arrived, so a second call without a new message gives undefined, and
 * messages of other kinds are lost too.
 */
const last = <Id extends keyof netData.Answers>(one: Neighbour, id: Id) =>
  one.hear().findLast(([name]) => name === id)?.[1] as netData.Answers[Id] | undefined;
const codeOf = (one: Neighbour) => last(one, "2.6")?.code;

test("all members wound one boss, who keeps what he has lost", () => {
  const [one, two, guild] = pair();
  one.ask("6.46", { battle: true });
  // The damage counts as soon as the fight starts, so the other member hears of it at once. The
  // fighter is left out until he asks for his result with 7.12.
  expect(heard(one)).toEqual(["7.11"]);
  expect(heard(two)).toEqual(["6.45"]);
  const [{ damage }] = woundsOf(guild);
  expect([damage > 10_000, lifeOf(guild)]).toEqual([true, LIFE - damage]);
  one.ask("7.12", { fighttype: 11 });
  const told = one.hear();
  expect(told.map(([id]) => id).slice(-2)).toEqual(["7.13", "6.45"]);
  // The ground is 18,000 plus the row's id, here 1. The fight counts as won although the boss
  // still lives.
  expect(told.at(-2)![1]).toMatchObject({ thecode: 0, win: true, insid: 18_001 });

  // Without a fight of his own there is no best damage to repeat. This is refused before an
  // attempt is used.
  two.ask("6.46", { battle: false });
  expect(codeOf(two)).toBe(codes.EC_CLANBOSS_BATTLE_FIRST);
  // Repeats his best without a battle, so the sum becomes twice the damage while the best stays
  // the same.
  one.ask("6.46", { battle: false });
  expect(last(one, "6.45")).toMatchObject({ index: 1, daily: 2, buy: 0 });
  two.ask("6.80", { bossId: BOSS });
  expect(last(two, "6.84")).toMatchObject({
    infos: [{ szname: "s1.晚霞", damage: 2 * damage, highestVal: damage }],
    bosshp: LIFE - 2 * damage,
  });
  one.ask("6.46", { battle: true });
  expect(codeOf(one)).toBe(codes.EC_CLANBOSS_BUY);
  one.ask("6.85");
  // The first attempt bought costs 50: 10,000 - 50 = 9,950.
  expect([last(one, "6.45")!.buy, one.player.wallet.get(WealthType.YB)]).toEqual([1, 9950]);
  pass(day);
  expect(last(one, "6.45")).toMatchObject({ daily: 0, buy: 0 });
});

test("whoever strikes last gets more, all are paid by their places, and the next boss comes", () => {
  const [one, two, guild] = pair();
  const gone = server.join("远山");
  world.change(() => {
    // Together 2,499,999 of 2,500,000, so a single point is left and the next blow that does any
    // damage kills.
    wound(guild, gone.player.id, 2_000_000);
    wound(guild, one.player.id, 499_999);
  });
  two.ask("6.46", { battle: true });
  two.ask("7.12", { fighttype: 11 });
  const { items } = last(two, "7.13")!;
  expect(items.map(({ itemid }) => itemid)).toContain(701_002);
  // The outsider holds the first place with his 2,000,000 but is no member, so he gets no letter.
  // The others keep places two and three.
  expect([one, two, gone].map(({ player }) => mailbox.of(player).letters.map(({ title }) => title))).toEqual([
    ["家族首领排名奖励"],
    ["家族首领排名奖励"],
    [],
  ]);
  expect(last(one, "6.45")!.index).toBe(2);
  one.ask("6.80", { bossId: BOSS });
  // The killer comes last because his damage was cut to the one point that was left.
  expect(last(one, "6.84")).toMatchObject({ bosshp: 0, Ing: false, infos: [{}, {}, { killer: true }] });
});

test("a boss who healed more than he lost has no more life for it, and nobody has done less than nothing", () => {
  const [one, , guild] = pair();
  // A negative damage is raised to 0, yet the member still gets an entry among the wounds.
  world.change(() => wound(guild, one.player.id, -2799));
  expect([lifeOf(guild), woundsOf(guild)[0].damage]).toEqual([LIFE, 0]);
});

test("a blessing makes all members stronger for an hour, and rises by the same price again", () => {
  const [one, two] = pair();
  for (let level = 1; level <= 5; level++) {
    one.ask("6.58");
    expect(last(two, "6.45")!.buffLev).toBe(level);
  }
  // The five levels cost 50 + 100 + 150 + 200 + 250 = 750.
  expect(one.player.wallet.get(WealthType.YB)).toBe(10_000 - 750);
  one.ask("6.58");
  expect(codeOf(one)).toBe(codes.EC_CLANBOSS_BUFF_LEV);
  // An hour and one second, in milliseconds: the blessing has run out, and the next one starts
  // from level 1 again.
  pass(3_601_000);
  one.ask("6.58");
  expect(last(two, "6.45")!.buffLev).toBe(1);
});

test("the first guilds have wounded their boss before anybody joins them", () => {
  server.join("晚霞");
  pass(90_000);
  // The fights are due 60 seconds after the founding, and 90 have passed. Each role has one entry
  // however often it strikes, so equal numbers mean that every member has fought.
  for (const { guild, members } of Guild.all(world)) expect(woundsOf(guild).length).toBe(members);
});
