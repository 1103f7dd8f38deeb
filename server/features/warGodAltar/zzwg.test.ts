/*
 * Sends unusual requests and prints the answers instead of comparing them, so the results have to
 * be read in the console; a thrown error still fails a test. Each test starts at noon of the
 * season's first day with a player of level 45 and six strong heroes in formation 10.
 */
import { expect, test, beforeEach } from "vitest";
import { pbCYFightRet, pbGodFightQuery } from "#messages/codes";
import { seconds, WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "../battles";
import { inWeek } from "../contests/timetable";
import { lineUpsOf } from "../heroes/formations";
import { warGodBattlefield } from "../warGodBattlefield";
import { mailbox } from "#server/world/letters";
import { chiyou } from "./chiyou";
import { warGodOfferings } from "./offerings";
startScreens();
const server = joinWorld(...heroFeatures, battles, warGodBattlefield, warGodOfferings, chiyou);
const { world } = server;
let player: Neighbour;
const goTo = (day: number, hour = 12) => pass((inWeek(world, 1, day, hour) - seconds()) * 1000);
const hear = () => Object.fromEntries(player.hear()) as any;
const ask = (id: any, body: any) => { player.hear(); player.ask(id, body); return hear(); };
beforeEach(() => {
  player = server.join("晚霞");
  goTo(1);
  world.change(() => {
    const { heroes, wallet } = player.player;
    wallet.set(WealthType.LEVEL, 45); wallet.set(WealthType.GOLD, 200_000); wallet.set(WealthType.YB, 1000);
    const strong = [10316, 10416, 10516, 10616, 20316, 20416].map(id => heroes.add(id, { lev: 300, insqua: 6 }));
    // The order of the ids gives the positions, 0 to 5.
    lineUpsOf(player.player)[10].heroes = strong.map(({ cardonlyid }, pos) => ({ id: cardonlyid, pos }));
  });
});
test("reload in a fight", () => {
  console.log(ask("2.107", { optype: 1 })["2.108"].thecode);
  // The player leaves without ending his fight and joins again under the same name; the next
  // request of type 1 shows what became of it.
  world.leave(player.player);
  player = server.join("晚霞");
  console.log("after reload", Object.keys(hear()));
  const again = ask("2.107", { optype: 1 });
  console.log("again", again["2.108"].thecode, Object.keys(again));
});
test("odd requests", () => {
  // Job -1 is turned down before the operation is looked up.
  for (const body of [{ querytype: 0, job: -1, parm1: 0 }, { querytype: 0, job: 1, parm1: -1 }, { querytype: 2, job: 1 }, { querytype: 3, job: 1 }])
    console.log(body, ask("2.101", body)["2.102"]?.thecode);
  // A stake of -5 can't pass the first check of bet, which wants more than 0.
  for (const body of [{ fightid: 1, betnum: -5, winside: 0 }, { fightid: -1, betnum: 5, winside: 1 }]) console.log(ask("31.108", body)["31.108"]);
  console.log(ask("31.112", { belongtype: 9, period: 5 })["31.112"], ask("2.107", { optype: 99 })["2.108"]?.thecode);
});
test("no hero left in mid-season", () => {
  goTo(9);
  console.log("in", ask("31.111", {})["31.111"].fightinfos.length);
  // All formations are emptied between day 9 and day 10, so the last entry printed below comes
  // from a time without heroes.
  world.change(() => { for (const all of lineUpsOf(player.player)) all.heroes = []; });
  goTo(10);
  const last = ask("31.111", {})["31.111"].fightinfos.at(-1);
  console.log(last.period, JSON.stringify(last.sectioninfos), JSON.stringify(last.playerinfos).slice(0, 900));
});
