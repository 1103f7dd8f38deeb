import { maskBannedWords } from "#client/game/resource/format/bannedWords";
import { characters } from "#client/game/resource/format/markup";
import { constants } from "#client/gamePlay/rules/constants";
import { HeroBook, type Player, seconds } from "#server/feature";
import { bannedWords } from "#server/world/bannedWords";
import { CommentBoards, votes } from "#server/world/comments";
import { hasHad } from "./library";

/** Whoever has had a hero with so many stars may write about his family. */
const writerStar = 7;
const mostCharacters = 30;
/** Seconds between two comments of a player. */
const pause = 10;

/** What a player sends; any of it may be missing or wrong. */
export interface CommentRequest {
  heroid?: unknown;
  comment?: unknown;
  commentid?: unknown;
  state?: unknown;
}

interface Result {
  errMsg: unknown;
  errHeroMsg?: unknown;
}

/** Why something can't be done, as the player is told. */
class CommentError extends Error {}

const refuse = (text: string): never => {
  throw new CommentError(text);
};

/** The family that is meant. */
function familyOf({ world }: Player, { heroid }: CommentRequest): number {
  const family = Number(heroid);
  return HeroBook.of(world.tables).formOf(family) ? family : refuse("找不到该英雄");
}

function vote(player: Player, { commentid, state }: CommentRequest, mark: (typeof votes)[keyof typeof votes]): Result {
  const boards = new CommentBoards(player.world);
  const id = Number(commentid);
  if (!boards.find(player, id)) refuse("该评论已被删除");
  if (state) boards.vote(player, id, mark);
  else boards.withdraw(player, id, mark);
  const { thumbsup: sumthumbsup, histhumbsup, stamp: sumstamp, hisstamp } = boards.find(player, id)!;
  return { errMsg: [{ commentid: id, sumthumbsup, histhumbsup, sumstamp, hisstamp }] };
}

/** What players can do on the boards, by the names of the requests. */
const commands: { readonly [name: string]: (player: Player, request: CommentRequest) => Result } = {
  get_comment(player, request) {
    const family = familyOf(player, request);
    const boards = new CommentBoards(player.world);
    const most = player.world.tables.constant(constants.MOST_COMMENTS);
    return { errMsg: boards.read(player, family, most), errHeroMsg: [boards.likesOf(player, family)] };
  },

  id_comment(player, request) {
    const family = familyOf(player, request);
    const boards = new CommentBoards(player.world);
    if (!hasHad(player, family, writerStar)) refuse("该英雄解锁7星才能评论");
    const words = typeof request.comment === "string" ? request.comment.trim() : "";
    if (!words) refuse("评论不能为空");
    if (characters(words).length > mostCharacters) refuse(`评论不能超过${mostCharacters}字`);
    if (seconds() - boards.lastTime(player) < pause) refuse("评论太频繁，请稍后再试");
    boards.write(player, family, maskBannedWords(words, bannedWords()));
    return { errMsg: "" };
  },

  id_like(player, request) {
    const family = familyOf(player, request);
    const boards = new CommentBoards(player.world);
    const isOwned = player.heroes.all.some(hero => player.heroes.formOf(hero).sign === family);
    if (request.state && !isOwned) refuse("未持有该英雄");
    boards.like(player, family, Boolean(request.state));
    return { errMsg: [boards.likesOf(player, family)] };
  },

  id_thumbsup: (player, request) => vote(player, request, votes.UP),
  id_stamp: (player, request) => vote(player, request, votes.DOWN),
};

/** Does what a player asks of the boards with comments on heroes; nothing for a request that there isn't. */
export function answerComment(player: Player, name: string, request: CommentRequest): object | undefined {
  const command = Object.hasOwn(commands, name) ? commands[name] : undefined;
  if (!command) return undefined;
  try {
    return { cmd: name, errCode: 0, ...player.world.change(() => command(player, request)) };
  } catch (error) {
    if (!(error instanceof CommentError)) throw error;
    return { cmd: name, errCode: 1, errMsg: error.message };
  }
}
