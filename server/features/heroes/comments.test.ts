/*
 * Sends requests about hero comments through `answerComment` and checks the answers: who may
 * write, how votes count, and who may like. All tests share one joined world, so `fan` gives each
 * player a new numbered name and a hero of the family. The wrappers fill in the family's id, which
 * a request can override.
 */
import { expect, test } from "vitest";
import type { Player } from "#server/feature";
import type { Comment } from "#server/world/comments";
import { heroFeatures } from "#test/kit/heroes";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { answerComment, type CommentRequest } from "./comments";

const family = 204;
const [plain, great] = [20405, 20407];

startScreens();
const server = joinWorld(...heroFeatures);
let names = 0;

function fan(template = great): Player {
  const { player } = server.join(`旅人${names++}`);
  server.world.change(() => player.heroes.add(template));
  return player;
}

function ask(player: Player, name: string, request: CommentRequest = {}) {
  return answerComment(player, name, { heroid: family, ...request }) as {
    errCode: number;
    errMsg: string | Comment[];
    errHeroMsg?: object[];
  };
}
const write = (player: Player, comment: string): string => ask(player, "id_comment", { comment }).errMsg as string;
const read = (player: Player): Comment[] => ask(player, "get_comment").errMsg as Comment[];

test("whoever has had a great form of a hero may write, in his own name and at his pace", () => {
  const [writer, beginner] = [fan(), fan(plain)];
  expect(write(beginner, "好")).toBe("该英雄解锁7星才能评论");
  // One writer sends these in order. Blanks trim to nothing, 1 + 30 = 31 characters are one too
  // many, and 1 + 29 = 30 just fit. Only that third text starts the pause, so the fourth comes too
  // early.
  const words = ["  ", `好${"！".repeat(30)}`, `好${"！".repeat(29)}`, "再来"];
  expect(words.map(text => write(writer, text))).toEqual([
    "评论不能为空",
    "评论不能超过30字",
    "",
    "评论太频繁，请稍后再试",
  ]);
  expect(read(beginner)).toMatchObject([{ rolename: writer.role.name, comment: `好${"！".repeat(29)}` }]);
  expect(ask(writer, "get_comment", { heroid: 9999 })).toMatchObject({ errCode: 1, errMsg: "找不到该英雄" });
});

test("everybody has one vote, and the best comments stand first", () => {
  const [writer, ...readers] = Array.from({ length: 4 }, () => fan());
  // Eleven seconds go by before each comment, as the pause is ten.
  for (const text of ["一", "二", "三", "四", "五", "六", "七"]) {
    pass(11_000);
    write(writer, text);
  }
  const { commentid } = read(writer).find(({ comment }) => comment === "一")!;
  const votes = () => read(readers[0]).find(comment => comment.commentid === commentid);
  // The first reader votes twice, yet three thumbs are counted.
  for (const reader of [...readers, readers[0]]) ask(reader, "id_thumbsup", { commentid, state: 1 });
  expect([votes(), read(writer)[0].comment]).toMatchObject([{ thumbsup: 3, histhumbsup: 1, stamp: 0 }, "一"]);
  // A stamp replaces his thumb: 3 thumbs become 2.
  ask(readers[0], "id_stamp", { commentid, state: 1 });
  expect(votes()).toMatchObject({ thumbsup: 2, histhumbsup: 0, stamp: 1, hisstamp: 1 });
  // taking back a thumb that isn't given leaves the other one
  ask(readers[0], "id_thumbsup", { commentid, state: 0 });
  expect(votes()).toMatchObject({ stamp: 1 });
  expect(ask(writer, "id_stamp", { commentid: 999, state: 1 }).errMsg).toBe("该评论已被删除");
});

test("only who has a hero likes him", () => {
  const [owner, other] = [fan(plain), server.join("路人").player];
  // The refused like isn't counted, so the owner's makes the sum 1.
  expect([ask(other, "id_like", { state: 1 }).errMsg, ask(owner, "id_like", { state: 1 }).errMsg]).toEqual([
    "未持有该英雄",
    [{ sumlike: 1, hislike: 1 }],
  ]);
  // Reading needs no hero; the sum is common to all, `hislike` is the reader's own.
  expect(ask(other, "get_comment").errHeroMsg).toEqual([{ sumlike: 1, hislike: 0 }]);
  expect(ask(owner, "id_like", { state: 0 }).errMsg).toEqual([{ sumlike: 0, hislike: 0 }]);
});
