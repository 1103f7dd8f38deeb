/*
 * Plays the card game as a client would, by sending "28.120" requests and comparing the answers,
 * the board sent before them and the tickets left. Before each test the activity is started and a
 * newcomer gets level 30 and 9000 tickets. The draw is steered through setChance, since a turn
 * picks among the prizes not yet drawn, in ascending order with the big one last. The final test
 * sends nothing and checks the prize table for what the board relies on.
 */
import { beforeEach, expect, test } from "vitest";
import { CARDS, cardRound } from "#client/gamePlay/rules/prizeCards";
import { stZixuanFanpai as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { activities, endActivity, startActivity } from "../activities";
import { prizeCards } from "./prizeCards";

const [EVENT, TICKET] = [37089, 702232];

startScreens();
const server = joinWorld(activities, prizeCards);
const rounds = server.world.tables.get("mydb_zixuanfanpai_tbl").as(cardRound);
const big = (round: number, place = 0) => {
  const { type: itemid, value: itemcount } = rounds[round - 1].bigRwds[place];
  return { itemid, itemcount };
};

function prepare({ player }: Neighbour): void {
  player.wallet.set(WealthType.LEVEL, 30);
  player.bag.add(TICKET, 9000);
}

let visitor: Neighbour;
beforeEach(() => {
  startActivity(server.world, EVENT);
  visitor = server.join("问签人");
  server.world.change(() => prepare(visitor));
});

/** What a request brings: its answer, and the board that was told before. */
function ask(body: netData.Request<"28.120">) {
  // Drops what was heard earlier, so that the messages collected below belong to this request
  // alone.
  visitor.hear();
  visitor.ask("28.120", body);
  const heard = visitor.hear().filter(([id]) => id === "28.120" || id === "28.121");
  // A refusal sends no board, so heard holds one message then and board is the answer itself; read
  // board only after a success.
  return {
    ...(heard.at(-1)![1] as netData.stZixuanFanpai),
    ids: heard.map(([id]) => id),
    board: heard[0][1] as netData.stSyncZixuanFanpai,
  };
}
const choose = (bigprize = big(1)) => ask({ optype: codes.OP_CONFIRM, bigprize });
const turn = (index: number) => ask({ optype: codes.OP_LOTTERY, index });
const goOn = () => ask({ optype: codes.OP_CONTINUE });
const tickets = () => visitor.player.bag.count(TICKET);

test("what can't be done costs nothing and changes nothing", () => {
  const { player } = visitor;
  // Turning needs a chosen big prize, and going on needs that prize to have been drawn.
  expect([turn(0).errcode, goOn().errcode]).toEqual([codes.ER_EXIST, codes.ER_ROUND]);
  // Round 2's prize isn't on offer in round 1, and a wish must match in both item and count.
  for (const wish of [big(2), { ...big(1), itemcount: 5000 }, { itemid: 0, itemcount: 0 }])
    expect(choose(wish).errcode).toBe(codes.ER_EXIST);
  expect(ask({ optype: codes.OP_CONFIRM }).errcode).toBe(codes.ER_EXIST);
  // A choice may be replaced until the big prize is drawn.
  expect([choose().errcode, choose(big(1, 1)).board.bigprize]).toEqual([codes.ER_SUCC, big(1, 1)]);
  expect([CARDS, -1].map(place => turn(place).errcode)).toEqual([codes.ER_READY, codes.ER_READY]);
  // The second turn of card 3 is refused before the price is taken, so one ticket is gone: 9000 -
  // 1 = 8999.
  expect([turn(3).errcode, turn(3).errcode, tickets()]).toEqual([codes.ER_SUCC, codes.ER_READY, 8999]);
  server.world.change(() => player.bag.take(TICKET, 8999));
  expect(turn(4).errcode).toBe(codes.ER_ITEM);
  endActivity(server.world, EVENT);
  expect(choose().errcode).toBe(codes.ER_OPEN);
});

test("each prize lies on one card, and the big one opens the next round", () => {
  choose();
  // the big prize is the last one of those that are left
  setChance(() => 0.9999);
  const found = turn(20);
  expect([found.lotteryret, found.ids, found.board.prizepool]).toEqual([
    big(1),
    ["28.121", "28.120"],
    [expect.objectContaining({ index: 20, prize: big(1) })],
  ]);
  expect(choose(big(1, 1)).errcode).toBe(codes.ER_GET);
  // The other cards can still be turned after the big prize is found, each for one more ticket.
  const others = Array.from({ length: CARDS }, (_, place) => place).filter(place => place !== 20);
  const won = others.map(place => turn(place).lotteryret!);
  const names = (things: readonly { type: number; value: number }[]) =>
    things.map(({ type, value }) => `${type}_${value}`).sort();
  expect(names(won.map(({ itemid: type, itemcount: value }) => ({ type, value })))).toEqual(
    names(rounds[0].normalRwds.slice(0, CARDS - 1)),
  );
  expect(tickets()).toBe(9000 - CARDS);

  const next = goOn();
  expect([next.errcode, next.board]).toMatchObject([codes.ER_SUCC, { round: 2, prizepool: [] }]);
  // Here index is how many are left: the limit of 2 less the one drawn in round 1.
  expect(next.board.existprize.find(({ prize }) => prize!.itemid === big(1).itemid)!.index).toBe(1);
  // what is left of earlier rounds can still be chosen, until there is none
  choose();
  turn(0);
  expect([goOn().board.round, choose().errcode]).toEqual([3, codes.ER_EXHAUSTED]);
  for (let round = 3; round <= rounds.length; round++) {
    choose(big(round));
    expect(turn(0).lotteryret).toEqual(big(round));
    // The last round has no successor, so going on is refused there even with its big prize drawn.
    expect(goOn().errcode).toBe(round < rounds.length ? codes.ER_SUCC : codes.ER_ROUND);
  }
});

test("all prizes are as likely, and a full bag loses none", () => {
  const first = Array.from({ length: CARDS }, (_, share) => {
    visitor = server.join(`问签${share}`);
    server.world.change(() => prepare(visitor));
    choose();
    // Aims at the middle of each of CARDS equal shares, so every prize should come up exactly once
    // as a first draw.
    setChance(() => (share + 0.5) / CARDS);
    const { lotteryret } = turn(0);
    setChance();
    return lotteryret!.itemid;
  });
  expect(first.filter(item => item === big(1).itemid)).toHaveLength(1);
  expect(new Set(first).size).toBe(new Set(rounds[0].normalRwds.map(({ type }) => type)).size + 1);

  // The last visitor drew the big prize with card 0, so his next draw is a normal one, from card
  // 1.
  const { player } = visitor;
  server.world.change(() => {
    while (player.bag.fits([{ type: 702102, value: 9999 }])) player.bag.add(702102, 9999);
  });
  // the last of those that are left is no currency
  setChance(() => 0.9999);
  const { itemid: type, itemcount: value } = turn(1).lotteryret!;
  expect(mailbox.of(player).letters.at(-1)?.things).toEqual([{ type, value }]);
});

test("no prize can be mistaken for another", () => {
  const offered = rounds.flatMap(({ bigRwds }) => bigRwds);
  // Draws are counted by item alone, so two big prizes of the same item would use up each other's
  // limit.
  expect(new Set(offered.map(({ type }) => type)).size).toBe(offered.length);
  for (const { bigRwds, normalRwds } of rounds) {
    // Every prize number below the big one is looked up in this list, so a shorter one would leave
    // a card without a prize.
    expect(normalRwds.length).toBeGreaterThanOrEqual(CARDS - 1);
    expect(
      bigRwds.filter(one => normalRwds.some(({ type, value }) => type === one.type && value === one.value)),
    ).toEqual([]);
  }
});
