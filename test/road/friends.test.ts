/*
 * Lets two pages play against one server and checks that what one player does arrives at the
 * other. The tests build on each other and must run in this order: the friendship made first is
 * needed for the look at the hero and for the duel, and the block at the end dissolves it. Windows
 * that one test leaves open are where the next one goes on tapping.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const [first, second] = await Promise.all([road.visit(), road.visit()]);
/**
 * Of the two names that come back, the second player's is kept. What stands before its first dot
 * is cut off below: "s1.abc" becomes "abc", while a name without a dot stays whole, as indexOf
 * gives -1 and the slice starts at 0.
 */
const [, other] = await Promise.all([first.begin(), second.begin()]);
const { world } = await road.game;
world.change(() => {
  for (const player of world.online) player.wallet.set(WealthType.LEVEL, 20);
});
/** The second player's name, as others read it. */
const name = other.slice(other.indexOf(".") + 1);

/** A hero with whom everybody begins; he stands last in the line-up. */
const HERO = 10203;

test("two players become friends, and send gifts", async () => {
  await first.tap("btnFriend");
  await first.tap("btnAddFriend");
  await first.tap({ in: name, name: "btnAdd" });
  await first.tap({ in: "换一批", name: "btnClose" });
  await second.tap("btnFriend");
  await second.tap({ in: "申 请", name: "item1" });
  await second.tap({ in: "申请者 1", name: "btnAgree" });
  await first.tap({ in: name, name: "btnSendGift" });
  await second.tap({ in: "申 请", name: "item2" });
  await second.tap({ in: "礼物数 1", name: "btnGet" });
  await expect.poll(async () => (await second.see("labFriendPoint1")).text).toBe("10");
  await second.tap("btnClose");
});

test("one looks at a hero of the other, who sees the same numbers", async () => {
  await first.tap({ in: name, name: "imgPort" });
  await first.tap({ in: "剧情阵容", name: "listStar" });
  // The number isn't fixed here; it is read on one page and compared with what the owner sees on
  // his, so the test survives a change of the heroes' values.
  const { text: power } = await first.see({ in: "英雄详情", name: "labCP" });
  await second.tap("btnAibo");
  await second.tap(HERO);
  expect((await second.see("labCP")).text).toBe(power);
  await second.tap("btnClose");
  await second.tap({ in: "英 雄", name: "btnClose" });
  await first.tap({ in: "英雄详情", name: "btnClose" });
});

test("they fight a duel, and both are told how it went", async () => {
  await first.tap("btnCha");
  await first.tap("btnSkip");
  await first.see("imgRivalResult");
  expect((await first.see("labRivalName")).text).toBe(name);
  await first.tap({ in: name, name: "btnClose" });
  await second.tap("btnChat");
  await second.tap({ in: "世界", name: "item0" });
  await second.see({ in: "发起切磋", name: "pMsg" });
  await second.tap("btnClose");
});

test("one blocks the other, and hears no more of him", async () => {
  await first.tap("btnFriend");
  await first.tap({ in: name, name: "imgPort" });
  await first.tap("btnBlock");
  // The text of the empty list shows that the block has also ended the friendship.
  await first.see({ in: "还没有好友，点击“添加好友”去认识几位吧", name: "btnAddFriend" });
  await first.tap("btnClose");
  await first.tap("btnChat");
  await first.see({ in: "世界", name: "btnSend" });
  await second.tap("btnChat");
  await second.type("inputWords", "还在吗");
  // The order gives the last check its meaning: the blocked player's words are out before the
  // other one writes, and once his own line is on his screen, the earlier one would have been
  // there too. Hence a short wait of 500 is enough to see that it is missing.
  await second.see({ in: "还在吗", name: "head" });
  await first.type("inputWords", "清静了");
  await first.see({ in: "清静了", name: "head" });
  await expect(first.see({ in: "还在吗", name: "head" }, 500)).rejects.toThrow();
  expect([first.errors, second.errors]).toEqual([[], []]);
});
