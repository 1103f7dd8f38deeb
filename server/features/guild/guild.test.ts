/*
 * Plays guilds through their messages: players join a test world, ask by message id, and the tests
 * compare what they hear and which guild they end up in. Time passes only as far as a test lets
 * it, which is how delayed answers and hourly rounds are reached.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { type Player, WealthType } from "#server/feature";
import { chat } from "#server/features/social/chat";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { neighbours } from "../neighbours";
import { role } from "../role";
import { applications } from "./applications";
import { founding } from "./founding";
import { Guild, memberOf } from "./Guild";
import { livingGuilds, pastime } from "./living";
import { membership } from "./membership";

const { hour } = inMs;

startScreens();
const server = joinWorld(role, ...heroFeatures, neighbours, chat, applications, founding, livingGuilds, membership);

/** A player who is old enough for a guild and can pay for one. */
function grownUp(name: string): Neighbour {
  const one = server.join(name);
  server.world.change(() => {
    one.player.wallet.set(WealthType.LEVEL, 20);
    one.player.wallet.set(WealthType.YB, 1000);
  });
  // Empties what has been heard so far, so that a test sees only what its own steps bring.
  one.hear();
  return one;
}

/**
 * With bAuto left at 0 the guild takes players in at once; 1 makes them wait for an officer.
 */
const found = (one: Neighbour, szClanName: string, bAuto = 0) =>
  one.ask("6.2", { szClanName, szNotice: "来吧", clanLev: 1, levLimit: 1, scoreValLimit: 0, bAuto });

/** The code of the last result that somebody has heard. */
const codeOf = (one: Neighbour) =>
  (one.hear().findLast(([id]) => id === "2.6")?.[1] as { code: number } | undefined)?.code;

const nameOf = (player: Player) => Guild.of(player)?.state.name;

test("a guild is founded, and its leader hears of it before the result", () => {
  const one = grownUp("晚霞");
  found(one, "长风阁");
  // Rank (6.36) has to come before the guild itself (6.29), as tellAll sends them, and the result
  // 2.6 comes last.
  expect(one.hear().map(([id]) => id)).toEqual(["2.2", "2.15", "6.36", "6.29", "2.76", "2.6"]);
  expect(nameOf(one.player)).toBe("长风阁");
  const other = grownUp("朝露");
  // The first name is taken; the other two fail the rule for names, one for its Latin letter and
  // digit, the other for having no character at all.
  for (const [name, code] of [
    ["长风阁", 17],
    ["a1", 10],
    ["", 10],
  ] as const) {
    found(other, name);
    expect(codeOf(other)).toBe(code);
  }
});

test("living guilds take players in, one of them after its leader was asked", () => {
  const one = grownUp("晚霞");
  one.ask("6.3", { notFull: true });
  const [, { ClanMsg }] = one.hear()[0] as [string, netData.stCertSendClan2Player];
  expect(ClanMsg.map(({ ClanInfo }) => ClanInfo!.clanMember).sort()).toEqual([5, 6, 8]);
  // Only a guild that needs approval leaves the player waiting; the others would have him in
  // before the next check.
  const asking = Guild.all(server.world).find(({ guild }) => guild.state.needsApproval)!.guild;
  one.ask("6.6", { clanID: asking.id });
  expect(codeOf(one)).toBe(8);
  expect(memberOf(one.player)).toBeUndefined();
  // The leader answers after 40 to 80 seconds, so 90 are enough whatever is drawn.
  pass(90_000);
  expect(nameOf(one.player)).toBe(asking.state.name);
});

test("nobody goes on asking a guild that is gone, nor others when he has one", () => {
  const [one, two, asker] = ["晚霞", "朝露", "远山"].map(grownUp);
  found(one, "长风阁", 1);
  found(two, "明月楼", 1);
  const [first, second] = [one, two].map(({ player }) => Guild.of(player)!);
  for (const { id } of [first, second]) asker.ask("6.6", { clanID: id });
  // Dissolving turns the applicant down, which leaves him with one application, to the second
  // guild.
  one.ask("6.53");
  for (const each of [two, asker]) each.hear();
  found(asker, "青石巷");
  expect(codeOf(asker)).toBe(18);
  // Founding his own guild has withdrawn that application, and the officer is told of it exactly
  // once.
  expect(two.hear()).toEqual([["6.37", { onlyId: asker.player.id }]]);
  // This is refused because he is a member by now; that check comes before the guild is looked up.
  asker.ask("6.6", { clanID: first.id });
  expect(codeOf(asker)).toBe(2);
});

test("members whom nobody plays do something every hour, but don't make up for a month", () => {
  const busy: Player[] = [];
  pastime(member => void busy.push(member));
  pass(2.5 * hour);
  // Two full hours have passed in two and a half, and 19 is the sum of the 5, 6 and 8 members.
  expect(busy.length).toBe(2 * 19);
  // The month adds a single round, since each round sets the next one an hour from the moment it
  // runs.
  server.world.letPass(30 * day);
  pass(1000);
  expect(busy.length).toBe(3 * 19);
});
