/*
 * Plays the endless trial through its requests, as a client would, and checks the answers along
 * with the state kept on the server. All tests share one server, and each begins with a new player
 * who has one hero. `ask` turns an answer into a code or a list of message ids, and `send` and
 * `fight` are built on it. Where playing would take too long, a test sets the state directly
 * inside `world.change`.
 */
import { beforeEach, expect, test } from "vitest";
import { emEndlessfightRet as codes, emHeroDispatchAndHireRet as hiring } from "#messages/codes";
import { RankKind, rank, WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "../battles";
import { mail } from "../mail";
import { parties } from "../parties";
import { keepFriendship } from "../social/friendships";
import { support } from "../support";
import { endless } from "./endless";
import { kept, todayOf } from "./run";

startScreens();
const server = joinWorld(...heroFeatures, battles, parties, support, mail, endless);
let neighbour: Neighbour;
let count = 0;

beforeEach(() => {
  neighbour = enter();
});

function enter(lev = 280): Neighbour {
  const one = server.join(`路人${count++}`);
  // The count has already gone up for the name, so players who follow each other get different
  // heroes out of the three.
  server.world.change(() => {
    one.player.wallet.set(WealthType.LEVEL, 28);
    one.player.heroes.add([10413, 20613, 30313][count % 3], { lev, insqua: 6 });
  });
  return one;
}

/** The code of the answer; other messages by their ids. */
function ask<Id extends keyof netData.Requests & string>(id: Id, body?: netData.Request<Id>, who = neighbour): unknown {
  // What was said earlier is heard first, so that `said` holds just what this request brings.
  who.hear();
  who.ask(id, body);
  const said = who.hear();
  // A `2.6` carries a result code. Without one the ids of the messages are given in their order,
  // such as `13.7` and then `7.11` when a battle starts.
  const result = said.find(([answer]) => answer === "2.6")?.[1] as netData.stNoticeCode | undefined;
  return result ? result.code : said.map(([answer]) => answer);
}

const send = (who = neighbour): unknown => {
  const { id, heroes } = who.player;
  const setinfos = [{ playeronlyid: id, cardonlyid: heroes.all[0].cardonlyid, cardpos: 0 }];
  return ask("7.4", { formationtype: 0, setinfos }, who);
};

/** Fights for the floor that waits; gives the code of the result. */
function fight(Giveup = 0): unknown {
  expect(ask("13.10" as never)).toEqual(["13.7", "7.11"]);
  neighbour.ask("7.12", { fighttype: 9, Giveup });
  return (neighbour.hear().find(([id]) => id === "7.13")![1] as netData.pbQueryFightResultRet).thecode;
}

test("a run goes its way step by step", () => {
  expect(ask("13.8" as never)).toEqual(["2.33", "7.5"]);
  // The first floor offers a choice, so a fight is refused until a blessing is taken, and the
  // choice itself is refused until a hero is sent.
  expect([ask("13.10" as never), ask("13.5" as never)]).toEqual([codes.EC_BUFF, codes.EC_ERRO_FORMATION]);
  expect(send()).toBe(0);
  // The offer is still empty when the blessing is named, so any id would be refused; the `13.5`
  // after it draws the offer.
  expect([ask("13.6", { buffid: 830001 }), ask("13.5" as never)]).toEqual([codes.EC_ERROR_BUFF, ["13.5"]]);
  const [{ id }] = todayOf(neighbour.player).run!.offer;
  expect([ask("13.6", { buffid: id }), ask("13.5" as never)]).toEqual([codes.EC_USE_BUFF, codes.EC_BUFF_USED]);
  // Neither the second nor the third floor has a choice, so the first blessing stays and both
  // victories give the same code.
  expect([fight(), fight()]).toEqual([4, 4]);
  // nobody can be exchanged on the way, and whoever comes back finds his run
  expect([ask("13.5" as never), send()]).toEqual([codes.EC_BUFF_LIMIT, 5]);
  neighbour = server.join(neighbour.player.role.account);
  expect(neighbour.hear().find(([id]) => id === "13.49")![1]).toMatchObject({
    curchallengeindex: 3,
    nextRandomBuffIndex: 4,
  });
  const before = neighbour.player.wallet.get(WealthType.GOLD);
  // Giving up on the third floor ends the run, which pays for the two floors that were won.
  expect(fight(1)).toBe(0);
  expect(neighbour.player.wallet.get(WealthType.GOLD) - before).toBe(2400);
  // the same floors bring nothing a second time
  ask("13.8" as never);
  expect(todayOf(neighbour.player)).toMatchObject({ top: 2, paid: 2, run: { floor: 1 } });
});

test("rewards for new floors are taken once, those for places come with the day", () => {
  const { player } = neighbour;
  // The best floor and the rank are set by hand; in play `reach` sets both after a victory.
  server.world.change(() => {
    kept.of(player).top = 12;
    rank(player, RankKind.ENDLESS, 12);
  });
  const take = (index: number) => ask("13.9", { index });
  // Floor 15 lies beyond the best one, while floor 7 was reached but has no reward for a first
  // time. Both get the same code.
  expect([take(15), take(7)]).toEqual([codes.EC_TOP_INDEX, codes.EC_TOP_INDEX]);
  expect(take(10)).toContain("28.43");
  expect(take(10)).toBe(codes.EC_FIRST_GOT);
  pass(day);
  expect(mailbox.of(player).letters.map(({ title }) => title)).toEqual(["无尽试炼排名奖励"]);
});

test("a hero is lent to whoever can keep up with him, one a day", () => {
  const [strong, weak] = [enter(), enter(40)];
  const offer = ({ player }: Neighbour) => ({ onlyId: player.id, cardonlyId: player.heroes.all[0].cardonlyid });
  const hire = (from: Neighbour, by = neighbour) => ask("13.12", { ...offer(from), fromType: 0 }, by);
  expect(hire(strong)).toBe(hiring.EC_HIRE_NO_FRIEDN);
  // One call makes friends of both sides: `weak` is named second beside `strong`, yet gets past
  // the check for friendship below.
  for (const [one, other] of [
    [neighbour, strong],
    [neighbour, weak],
    [strong, weak],
  ])
    keepFriendship(one.player, other.player.id);
  expect(hire(strong)).toBe(hiring.EC_HIRE_NO_DISP);
  for (const one of [strong, weak]) expect(ask("13.11", { ...offer(one), fromType: 0 }, one)).toBe(0);
  expect(ask("13.11", { ...offer(weak), fromType: 0 }, weak)).toBe(hiring.EC_DISPATCH_MAX);
  // a mode that there isn't
  expect(ask("13.11", { ...offer(weak), fromType: 99 }, weak)).toBe(hiring.EC_HIRE_NO_DISP);
  expect(hire(strong, weak)).toBe(hiring.EC_HIRE_SCOREVAL);
  // The same hero again is a repeat, while another one runs into the limit for the day.
  expect([hire(weak), hire(weak), hire(strong)]).toEqual([0, hiring.EC_HIRE_REPEAT, hiring.EC_HIRE_MAX]);
  pass(day);
  // The friendship lasts, but the hero lent yesterday has to be offered again.
  expect(hire(weak)).toBe(hiring.EC_HIRE_NO_DISP);
});

test("a friend whom nobody plays lends somebody who isn't too strong", () => {
  const [weak, { player }] = [enter(40), enter()];
  let fit = 0;
  server.world.change(() => {
    Object.assign(player.role, { account: "" });
    // The friend's first hero, at level 280, would be too strong for somebody at 40, so a weaker
    // one is added. Nobody offers him with `13.11`, unlike in the test before.
    fit = player.heroes.add(10101, { lev: 2 }).cardonlyid;
  });
  keepFriendship(weak.player, player.id);
  ask("10.35", { fromType: 0, pageId: 0 }, weak);
  expect(ask("13.12", { onlyId: player.id, cardonlyId: fit, fromType: 0 }, weak)).toBe(0);
});

test("nobody is asked for a floor that isn't there", () => {
  const { tables } = server.world;
  // The achievements of this type count floors, so the highest count may equal the number of
  // floors but not exceed it.
  const achievements = tables.get("mydb_chengjiu_tbl").rows.filter(row => row.number("目标类型") === 4);
  const farthest = Math.max(...achievements.map(row => row.number("完成次数")));
  expect(farthest).toBeLessThanOrEqual(tables.get("mydb_wujinshilian_tbl").rows.length);
});
