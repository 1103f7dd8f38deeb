/*
 * Checks that rewards which were earned but not taken arrive by mail once an event is over. Each
 * test brings a player to a certain state, by spending or by writing into what his part of the
 * event has kept, then lets days pass and compares the titles and contents of his mailbox. The
 * tests share one world, but each gets a newly joined player.
 */
import { beforeEach, expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { role } from "../role";
import { activities, startActivity } from "./activities";
import { climbingPlan } from "./climbingPlan";
import { diceBoard } from "./diceBoard/diceBoard";
import { spendingTasks } from "./festival/spending";
import { luckGodChests } from "./luckGod";
import { Part } from "./Part";

/**
 * Passed to startActivity or compared with mainID. The plan is never started here, because the
 * test expects a new player to have it already.
 */
const [LUCK_GOD, BOARD, SPENDING, PLAN] = [19_045, 253, 217, 11];

startScreens();
const server = joinWorld(role, activities, luckGodChests, diceBoard, spendingTasks, climbingPlan);
const { world } = server;

let visitor: Neighbour;
beforeEach(() => {
  visitor = server.join("晚霞");
  world.change(() => visitor.player.wallet.set(WealthType.LEVEL, 30));
});

/**
 * Adds the ingots just before spending them, so the purse ends as it was and only the spending
 * counts for the events.
 */
function spend(ingots: number): void {
  world.change(() => {
    visitor.player.wallet.add(WealthType.YB, ingots);
    visitor.player.wallet.spend(WealthType.YB, ingots);
  });
}

/** What came by mail, by the titles. */
const letters = () =>
  mailbox
    .of(visitor.player)
    .letters.map(({ title, things }) => [title, things.map(({ type, value }) => `${type}_${value}`).join("|")]);

test("chests that ingots have opened, laps and tasks come by mail when the event is over", () => {
  for (const event of [LUCK_GOD, BOARD, SPENDING]) startActivity(world, event);
  spend(1600);
  visitor.ask("28.65", { opttype: 0, prizeindex: 1 });
  visitor.ask("28.80", { nindex: 1 });
  world.change(() => {
    const board = Part.all(visitor.player).find(({ run }) => run.row.mainID === BOARD)!;
    // Merges into what the part keeps, so fields not named here stay as they were.
    Object.assign(board.kept, { laps: 2, claimed: [1] });
  });
  pass(7 * day);
  // The order of the letters is compared as well, not just their contents.
  expect(letters()).toEqual([
    ["消费助力", "702231_3|702102_30|702020_1|701001_50000"],
    ["奇妙冒险", "400072_2|703013_1"],
    ["福神降临", "702020_1|701001_50000"],
  ]);
});

test("a goal of the climbing plan comes with the box that its points open", () => {
  world.change(() => {
    visitor.player.wallet.set(WealthType.LEVEL, 12);
    Object.assign(Part.all(visitor.player).find(({ run }) => run.row.mainID === PLAN)!.kept, { claimed: 9 });
  });
  pass(8 * day);
  expect(letters()).toEqual([["七日登高", "701013_10000|702020_2|701001_30000"]]);
});

test("who comes back when the event has come round again finds what he had left", () => {
  startActivity(world, LUCK_GOD);
  spend(600);
  const { connection } = visitor.player;
  // Without a connection the player is away while the first run ends and the next begins.
  world.change(() => void (visitor.player.connection = undefined));
  pass(9 * day);
  startActivity(world, LUCK_GOD);
  visitor.player.connection = connection;
  // These 100 ingots belong to the new run; the one letter expected is for the 600 of the run he
  // missed.
  spend(100);
  expect(letters()).toEqual([["福神降临", "701013_30000|703012_3"]]);
});
