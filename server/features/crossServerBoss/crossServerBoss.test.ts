/*
 * Runs the boss feature in one joined world, where players challenge by message and the state of
 * the first boss is read directly. The tests share that world and its clock, so what one leaves
 * behind, wounds or passed time, is there for the next. Those that need a boss with full life call
 * heal first, and the ranking, the limits and the return of the boss are checked against what the
 * challenge answers.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { pbCrossBossFightMsgRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { ADVENTURE } from "../heroes/formations";
import { role } from "../role";
import { idOf, lifeOf, poolOf, rowsOf, stateOf, wound, woundsOf } from "./bosses";
import { crossServerBoss } from "./crossServerBoss";

const [KILL, LOOK] = [1, 0];
const { hour } = inMs;

startScreens();
const server = joinWorld(role, ...heroFeatures, crossServerBoss);
const { world } = server;
const [boss] = rowsOf(world);
const bossid = idOf(boss);
pass(14 * day);

function strengthen(one: Neighbour, count: number): Neighbour {
  world.change(() => {
    one.player.wallet.set(WealthType.LEVEL, 45);
    const heroes = [10305, 20405, 30505, 40605, 50305, 60305].slice(0, count);
    setLineUp(one.player, ADVENTURE, heroes, { lev: 120, insqua: 3 });
  });
  one.hear();
  return one;
}
/** As if he had just come back. */
const heal = (): void => world.change(() => void stateOf(world, boss).wounds.splice(0));
/**
 * Takes the last 16.78 among what was heard, so an earlier answer can't be mistaken for this one.
 */
const challenge = (one: Neighbour) => {
  one.ask("16.76", { optype: KILL, bossid });
  return one.hear().findLast(([id]) => id === "16.78")![1] as netData.pbCrossBossFightMsgRet;
};

test("players of other servers wound the bosses, and leave the rest to those who come late", () => {
  // Shares of the whole life, so that bosses with pools of different size can be held to the same
  // bounds.
  const lives = () => rowsOf(world).map(row => lifeOf(world, row) / poolOf(row));
  pass(3 * day);
  // a strong one may leave nothing of a boss to the others
  expect(rowsOf(world).flatMap(row => woundsOf(world, row)).length).toBeGreaterThan(1);
  for (const life of lives()) expect(life).toBeGreaterThanOrEqual(0.1);
  // The other half of the bound: after three days at least one boss must be worn down almost to
  // the tenth that has to stay.
  expect(Math.min(...lives())).toBeLessThan(0.12);
});

test("a challenge takes life from the boss for all, and brings its reward", () => {
  const [one, two] = [strengthen(server.join("晚霞"), 6), strengthen(server.join("朝露"), 6)];
  // Life is the pool less all wounds, so emptying the list gives him full life again.
  heal();
  const before = lifeOf(world, boss);
  const { thecode, leftfighttime, simpleinfo, fightresult, fightprizes } = challenge(one);
  const left = lifeOf(world, boss);
  expect([thecode, leftfighttime, simpleinfo?.lefthp]).toEqual([0, 1, left]);
  expect(left).toBeLessThan(before - 10_000);
  expect([fightresult!.insid, fightprizes.length > 1]).toEqual([20_001, true]);

  two.ask("16.76", { optype: LOOK, bossid });
  const [, seen] = two.hear().find(([id]) => id === "16.77")! as [string, netData.pbCrossBossUI];
  const wounds = seen.bossrank!.players;
  // The damage in the ranking must be exactly what the boss lost between the two readings.
  expect(wounds.find(({ onlyid }) => onlyid === one.player.id)).toMatchObject({
    name: "s1.晚霞",
    damage: before - left,
  });
  // Compares the list with a sorted copy of itself, so it holds whoever else has wounded the boss.
  expect(wounds.map(({ damage }) => damage)).toEqual(wounds.map(({ damage }) => damage).toSorted((a, b) => b - a));
});

test("a boss who healed more than he lost has no more life for it", () => {
  const one = server.join("晚霞");
  heal();
  // A negative damage counts as 0, but the entry is still made; that is why the first wound below
  // exists and shows 0 rather than -500.
  world.change(() => wound(world, boss, one.player.id, -500));
  expect([lifeOf(world, boss), woundsOf(world, boss)[0].damage]).toEqual([poolOf(boss), 0]);
});

test("whoever may not fight is told why, and nothing has changed", () => {
  // Five heroes are one too few here; the same line-up with six is accepted below.
  const weak = strengthen(server.join("新手"), 5);
  const before = lifeOf(world, boss);
  expect(challenge(weak).thecode).toBe(codes.EC_NOCON);
  expect(lifeOf(world, boss)).toBe(before);
  const one = strengthen(server.join("晚霞"), 6);
  for (let count = 0; count < 5; count++) {
    // Healed before each fight, so that a refusal can only come from the number of fights and not
    // from a dead boss.
    heal();
    expect(challenge(one).thecode).toBe(0);
  }
  heal();
  expect(challenge(one).thecode).toBe(codes.EC_NOTIME);
  // A day later the same player is accepted again, without any other change.
  pass(day);
  expect(challenge(one).thecode).toBe(0);
});

test("the last blow is paid, all get mail by their places, and he comes back after twelve hours", () => {
  const [killer, helper] = [strengthen(server.join("晚霞"), 6), strengthen(server.join("朝露"), 6)];
  heal();
  // The helper needs some damage of his own, as whoever has done none gets no mail for his place.
  challenge(helper);
  // Leaves exactly one point of life: with 5000 left, 4999 are taken and wound returns false. The
  // kill itself must come from a challenge, because wound sends only the mail for places.
  world.change(() => wound(world, boss, killer.player.id, lifeOf(world, boss) - 1));
  expect(challenge(killer)).toMatchObject({ thecode: 0, sendkillprize: true, simpleinfo: { lefthp: 0 } });
  const mails = ({ player }: Neighbour) => mailbox.of(player).letters.map(({ title }) => title);
  expect(mails(killer)).toEqual(expect.arrayContaining(["跨服首领排名奖励", "跨服首领击杀奖励"]));
  expect(mails(helper)).toEqual(["跨服首领排名奖励"]);
  expect(challenge(helper).thecode).toBe(codes.EC_DIE);
  // The boss returns only when his state is next read: stateOf finds the time reached and puts an
  // empty state there, which is why revives reads 0.
  pass(13 * hour);
  // Asks only after the helper's wound, since others may have wounded the boss anew in the hour
  // since his return.
  expect([stateOf(world, boss).revives, woundsOf(world, boss).some(({ id }) => id === helper.player.id)]).toEqual([
    ...[0, false],
  ]);
  expect(challenge(helper).thecode).toBe(0);
});
