/*
 * Plays battles through a running world and checks when their outcome takes effect. A fight is
 * decided and sent as 7.11 as soon as it starts, but its kind settles it only when the player asks
 * with 7.12 or comes back after leaving. The small battle kind defined here moves a counter kept
 * for each player, so a test can read from that counter whether a settlement has counted. Every
 * test joins a player under a new name and drops his first messages, so later comparisons hold
 * only what the test itself caused. The last test follows how long finished fights can still be
 * found.
 */
import { beforeEach, expect, test } from "vitest";
import { battleKind, findFight, holdFights, keepFight } from "#server/battle/battles";
import { monstersOf } from "#server/battle/teams";
import { type Player, record } from "#server/feature";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles, training } from "./battles";
import { replays } from "./replays/replays";

/**
 * The second number has to equal the type of the training kind in battles.ts, because a 7.12
 * request names a kind by its number.
 */
const [stageKind, trainingKind] = [1, 99];
const [firstStage, dummy] = [10_001, 90_001];
const gold = 701_001;

const progress = record("testProgress", () => ({ stage: 1 }));
const stage = battleKind<{ stage: number }>({
  type: stageKind,
  // A victory counts only for the stage at which the player still stands. Of two battles begun at
  // stage 1, the first raises the counter to 2; the second then compares 2 with its own 1 and
  // returns nothing, so it is won without items.
  settle(player, { win, data }) {
    const kept = progress.of(player);
    if (!win || kept.stage !== data.stage) return;
    kept.stage++;
    player.send("2.48", {});
    // The handler of 7.12 calls this function after it has sent 7.13, whereas 2.48 goes out while
    // the battle is still being settled.
    return { things: [{ type: gold, value: 100 }], afterwards: () => player.send("28.29", {}) };
  },
});

startScreens();
const server = joinWorld(battles, replays);
let count = 0;
let neighbour: Neighbour;
let player: Player;

beforeEach(() => {
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
  neighbour.hear();
});

/** Monsters of the last chapter go through the first stage as if nobody was there. */
const startStage = (number = 1, left = monstersOf(server.world.tables, 10_060)) =>
  server.world.change(() => stage.start(player, { insid: firstStage, left, data: { stage: number } }));

/**
 * Hearing also empties the list, so a second call gives only what has come since.
 */
const ids = () => neighbour.hear().map(([id]) => id);

test("a battle changes something only when its result is asked for, the oldest first", () => {
  startStage();
  startStage();
  expect(ids()).toEqual(["7.11", "7.11"]);
  expect(progress.of(player).stage).toBe(1);

  neighbour.ask("7.12", { fighttype: stageKind });
  const heard = neighbour.hear();
  // progress comes before the result, and the feature's own word after it
  expect(heard.map(([id]) => id).filter(id => id !== "2.2")).toEqual(["2.48", "7.13", "28.29"]);
  expect(heard.find(([id]) => id === "7.13")![1]).toMatchObject({
    thecode: 0,
    win: true,
    insid: firstStage,
    items: [{ itemid: gold, itemcount: 100 }],
  });
  // the second battle was for the same stage
  neighbour.ask("7.12", { fighttype: stageKind });
  expect(neighbour.hear()).toMatchObject([["7.13", { win: true, items: [] }]]);
  expect(progress.of(player).stage).toBe(2);
  // Both battles are used up, and nothing was settled when this player came in, so neither source
  // of the handler has a result.
  neighbour.ask("7.12", { fighttype: stageKind });
  expect(neighbour.hear()).toMatchObject([["7.13", { thecode: 1 }]]);
});

test("nothing is kept of battles that nobody has fought", () => {
  // Read straight from the database, since an empty entry left behind by the mere question would
  // show in no answer.
  const read = () => server.world.database.prepare("SELECT * FROM records WHERE owner = ?").all(player.id);
  const before = read();
  for (const fighttype of [stageKind, 1000, -1]) neighbour.ask("7.12", { fighttype });
  expect(read()).toEqual(before);
});

test("a battle that is given up is lost, and each kind waits for itself", () => {
  startStage();
  const left = monstersOf(server.world.tables, 10_060);
  server.world.change(() => training.start(player, { insid: dummy, left, data: {} }));
  neighbour.hear();
  // The same fight is won in the first test. Giving it up makes settle see a defeat and return
  // early, which is why the counter is still 1 at the end.
  neighbour.ask("7.12", { fighttype: stageKind, Giveup: 1 });
  expect(neighbour.hear()).toMatchObject([["7.13", { win: false, insid: firstStage }]]);
  neighbour.ask("7.12", { fighttype: trainingKind });
  expect(neighbour.hear()).toMatchObject([["7.13", { win: true, insid: dummy }]]);
  expect(progress.of(player).stage).toBe(1);
});

test("a battle that counts what the fight has done is won however it ends", () => {
  const hunt = battleKind({ type: 2, alwaysWon: true, settle: () => ({ things: [{ type: gold, value: 5 }] }) });
  const left = monstersOf(server.world.tables, firstStage);
  const [strongBoss, fighttype] = [20_610, 2];
  for (const Giveup of [0, 1]) {
    const battle = server.world.change(() => hunt.start(player, { insid: strongBoss, left, data: {} }));
    // Nobody on the left survives, so the fight itself was lost and the victory told below comes
    // from alwaysWon alone.
    expect(battle.life.left).toEqual(left.units.map(() => 0));
    neighbour.ask("7.12", { fighttype, Giveup });
    const told = neighbour.hear().filter(([id]) => id.startsWith("7."));
    expect(told).toMatchObject([
      ["7.11", { win: true }],
      ["7.13", { win: true, items: [{ itemid: gold, itemcount: 5 }] }],
    ]);
  }
});

test("what a player didn't wait for is his when he comes back", () => {
  startStage();
  server.world.leave(player);
  neighbour = server.join(player.role.account);
  expect(progress.of(neighbour.player).stage).toBe(2);
  expect(ids()).toContain("28.43");
  // his client may have kept the battle through a lost line; it hears the result once more, and nothing changes by that
  const wealth = () => neighbour.player.wallet.get(server.world.wealthOf(gold)!);
  const before = wealth();
  const ask = () => {
    neighbour.ask("7.12", { fighttype: stageKind });
    return neighbour.hear();
  };
  // This answer comes from the map filled on entry. The gold was paid then, so it is only listed
  // here, but 28.29 had to wait for the question. The answer also removes the entry, so the next
  // question finds nothing.
  expect(ask()).toMatchObject([
    ["7.13", { thecode: 0, win: true, items: [{ itemid: gold }] }],
    ["28.29", {}],
  ]);
  expect(ask()).toMatchObject([["7.13", { thecode: 1 }]]);
  expect(wealth()).toBe(before);
});

test("fights can be seen again, as long as they are kept", () => {
  const { fight } = startStage();
  const [[, record]] = neighbour.hear();
  const replay = { opttype: 1, fightresulttype: 20 };
  neighbour.ask("2.70", { ...replay, recordindex: fight });
  neighbour.ask("16.22", { index: fight });
  expect(neighbour.hear()).toMatchObject([
    ["2.72", { errcode: 0, recordindex: fight, fightrecord: record }],
    ["16.23", { thecode: 0, fightrecord: record }],
  ]);
  // others take nothing away, nor does the player from what is held
  const held = server.world.change(() => keepFight(player, {}));
  holdFights(server.world, [held]);
  // Keeps 21 empty fights for one player, which is enough to push out his older ones. The checks
  // below show that another player's fights don't count against his, and that a held fight stays.
  const fightOften = (fighter: Player) =>
    server.world.change(() => {
      for (let times = 0; times < 21; times++) keepFight(fighter, {});
    });
  fightOften(server.player);
  expect(findFight(server.world, fight)).toBeTruthy();
  fightOften(player);
  expect(findFight(server.world, held)).toEqual({});
  // The third argument lets go of fights; after that this one is pushed out like the others.
  holdFights(server.world, [], [held]);
  fightOften(player);
  expect(findFight(server.world, held)).toBeUndefined();
  neighbour.ask("2.70", { ...replay, recordindex: fight });
  neighbour.ask("16.22", { index: fight });
  expect(neighbour.hear()).toMatchObject([
    ["2.73", { opttype: 1, errcode: 1, recordindex: fight }],
    ["16.23", { thecode: 1 }],
  ]);
});
