/*
 * Tries the hall of replays as a client would, by sending 2.70 and reading the answers. All tests
 * share one world, and a viewer joins before each of them. operate returns the answers by message
 * number, and codeOf takes just the result code. Since fights of earlier tests may still be there,
 * the tests pick theirs from the list they are shown.
 */
import { beforeEach, expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { fightsOf, listFight } from "../contests/briefings";
import { keepMeeting, meet } from "../contests/fights";
import { neighbours } from "../neighbours";
import { chat } from "../social/chat";
import { commentChannels } from "../social/comments";
import { duels, GROUND } from "../social/duels";
import { replays } from "./replays";

const [INFO, REPLAY, LIKE, SHARE, COLLECT, CANCEL] = [0, 1, 2, 3, 4, 5];
/**
 * The negative numbers stand where a kind of fights is expected, and ask for a selection instead.
 */
const [POPULAR, COLLECTION, DUELS] = [-1, -2, 18];
const WORLD = 7;

startScreens();
const server = joinWorld(...heroFeatures, neighbours, chat, duels, replays);
const { world } = server;

let viewer: Neighbour;
beforeEach(() => {
  viewer = server.join("晚霞");
  world.tick();
});

type Answers = { [Id in keyof netData.Answers]: netData.Answers[Id] };
/**
 * Hearing first throws away older messages, so the answers belong to this request. Of several
 * messages with the same number only the last remains, and more can replace the usual kind.
 */
const operate = (opttype: number, recordindex = 0, more: netData.Request<"2.70"> = {}) => {
  viewer.hear();
  viewer.ask("2.70", { opttype, fightresulttype: DUELS, recordindex, ...more });
  return Object.fromEntries(viewer.hear()) as Answers;
};
/**
 * Only for requests answered by 2.73; a replay that is found answers with 2.72 instead.
 */
const codeOf = (...request: Parameters<typeof operate>) => operate(...request)["2.73"].errcode;

/** Lets the two strongest neighbours fight so many duels. */
const fightDuels = (count: number) =>
  world.change(() => {
    const [left, right] = fightsOf(world, DUELS).map(({ leftPlayer }) => leftPlayer!.onlyid!);
    const sides = [left, right] as const;
    for (let duel = 0; duel < count; duel++)
      listFight(world, { fight: keepMeeting(world, meet({ world, insid: GROUND, sides })), kind: DUELS, sides });
  });

test("the first player finds duels of his neighbours, and each can be watched", () => {
  const { infos } = operate(INFO)["2.71"];
  expect(infos.length).toBeGreaterThan(3);
  const [{ fightindex, winside, rounds, leftPlayer, replaycount }] = infos;
  const { fightrecord } = operate(REPLAY, fightindex)["2.72"];
  // A winside of 0 is the left player, who is the attacker in the record, so win must be true
  // exactly then.
  expect([fightrecord!.win, fightrecord!.newroundsize, fightrecord!.attackername]).toEqual([
    winside === 0,
    rounds,
    leftPlayer!.name,
  ]);
  // Watching it once must have raised the count by one.
  expect(operate(INFO)["2.71"].infos[0].replaycount).toBe(replaycount + 1);
  expect(codeOf(REPLAY, 99_999)).toBe(1);
});

test("each fight can be liked once a day, and only some of them", () => {
  // Ten more duels make sure that there are at least eleven fights: ten to like and one too many.
  fightDuels(10);
  const fights = operate(INFO)["2.71"].infos.map(({ fightindex }) => fightindex);
  const { "2.73": result, "2.74": likes } = operate(LIKE, fights[0]);
  expect([result.errcode, result.briefinginfo!.thumbupcount, likes.recordindexs]).toEqual([0, 1, [fights[0]]]);
  expect(codeOf(LIKE, fights[0])).toBe(8);
  expect(operate(INFO, 0, { fightresulttype: POPULAR })["2.71"].infos).toContainEqual(result.briefinginfo);
  // Nine more likes, which with the first make the ten of a day.
  for (const fight of fights.slice(1, 10)) expect(codeOf(LIKE, fight)).toBe(0);
  expect([codeOf(LIKE, fights[10]), viewer.player.wallet.get(WealthType.VIDEO_LIKE)]).toEqual([3, 10]);
  // The new day empties the list and the counter, so the fight refused before can now be liked.
  pass(day);
  expect(viewer.player.wallet.get(WealthType.VIDEO_LIKE)).toBe(0);
  expect(codeOf(LIKE, fights[10])).toBe(0);
});

test("a collected fight stays when newer ones have taken its place in the hall", () => {
  const [{ fightindex }] = operate(INFO)["2.71"].infos;
  const { errcode, briefinginfo } = operate(COLLECT, fightindex)["2.73"];
  expect([errcode, briefinginfo!.fightindex, codeOf(COLLECT, fightindex)]).toEqual([0, fightindex, 6]);
  fightDuels(51);
  expect(operate(INFO)["2.71"].infos.some(fight => fight.fightindex === fightindex)).toBe(false);
  // The collection is told on entering, so the viewer has to leave and come back to hear it.
  world.leave(viewer.player);
  viewer = server.join("晚霞");
  // Kept as a list of pairs, because 2.71 may come more than once and the kind tells which is
  // meant.
  const told = viewer.hear() as [keyof Answers, Answers["2.71"]][];
  const collection = told.find(([id, { fightresulttype }]) => id === "2.71" && fightresulttype === COLLECTION);
  expect(collection![1].infos.map(fight => fight.fightindex)).toEqual([fightindex]);
  expect(operate(REPLAY, fightindex)["2.72"].fightrecord).toBeTruthy();
  expect([codeOf(CANCEL, fightindex), codeOf(CANCEL, fightindex)]).toEqual([0, 7]);
  // No longer collected, the fight isn't held any more, and thirty newer ones are enough to make
  // it vanish.
  fightDuels(30);
  expect(codeOf(REPLAY, fightindex)).toBe(1);
});

test("a shared fight stands in the chat with both names, at the pace of the chat", () => {
  const [{ fightindex, leftPlayer, rightPlayer }] = operate(INFO)["2.71"].infos;
  viewer.player.wallet.set(WealthType.LEVEL, 10);
  // The strvsinfo sent along must not show up: the line expected below is made of the two names
  // alone.
  const { "2.9": line, "2.73": result } = operate(SHARE, fightindex, { chattype: WORLD, strvsinfo: "<b>" });
  expect(line).toMatchObject({
    btChatType: WORLD,
    szChatMsg: `录像馆${leftPlayer!.name}vs${rightPlayer!.name}`,
    chatspecialtype: 1,
    i64parm1: fightindex,
    i32parm1: DUELS,
  });
  expect([result.errcode, result.briefinginfo!.sharecount]).toEqual([0, 1]);
  // Sharing again at once is too fast for the chat, which has a code of its own.
  expect(codeOf(SHARE, fightindex, { chattype: WORLD })).toBe(4);
  expect(codeOf(SHARE, fightindex, { chattype: 21 })).toBe(2);
  // nor while comments are open there
  commentChannels.set(21, { isOpen: () => true });
  // After a minute the pace of the chat can't be the reason, so the 2 must come from the channel.
  pass(60_000);
  expect(codeOf(SHARE, fightindex, { chattype: 21 })).toBe(2);
  // The map belongs to the module and outlives this test, so the entry is taken out again.
  commentChannels.delete(21);
});
