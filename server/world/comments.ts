import { seconds } from "./clock";
import type { Player } from "./Player";
import type { World } from "./World";

/** A comment on a family of heroes, with the votes of all and of one player. */
export interface Comment {
  commentid: number;
  rolename: string;
  comment: string;
  thumbsup: number;
  histhumbsup: number;
  stamp: number;
  hisstamp: number;
}

export const votes = { UP: 1, DOWN: -1 } as const;
type Vote = (typeof votes)[keyof typeof votes];

/** So many of a board stand first, by their votes; the others follow, the newest first. */
const best = 5;

/** Comments as a player sees them; `order` and `limit` follow. */
const select = `
  SELECT c.id AS commentid, r.name AS rolename, c.text AS comment,
    count(CASE v.vote WHEN 1 THEN 1 END) AS thumbsup, count(CASE WHEN v.vote = 1 AND v.role = @me THEN 1 END) AS histhumbsup,
    count(CASE v.vote WHEN -1 THEN 1 END) AS stamp, count(CASE WHEN v.vote = -1 AND v.role = @me THEN 1 END) AS hisstamp
  FROM comments c JOIN roles r ON r.id = c.role LEFT JOIN commentVotes v ON v.comment = c.id`;

/** What the players of a world write about heroes, and whom they like. */
export class CommentBoards {
  constructor(private readonly _world: World) {}

  private get database() {
    return this._world.database;
  }

  /** The board of a family as a player sees it. */
  read({ id: me }: Player, family: number, most: number): Comment[] {
    const ask = (order: string, limit: number): Comment[] =>
      this.database
        .prepare<object, Comment>(
          `${select} WHERE c.family = @family GROUP BY c.id ORDER BY ${order}, c.id DESC LIMIT @limit`,
        )
        .all({ me, family, limit });
    const first = ask("thumbsup - stamp DESC", best);
    const known = new Set(first.map(({ commentid }) => commentid));
    return [...first, ...ask("c.time DESC", most).filter(({ commentid }) => !known.has(commentid))].slice(0, most);
  }

  find({ id: me }: Player, comment: number): Comment | undefined {
    return this.database.prepare<object, Comment>(`${select} WHERE c.id = @comment GROUP BY c.id`).get({ me, comment });
  }

  write({ id }: Player, family: number, text: string): void {
    this.database
      .prepare("INSERT INTO comments (family, role, text, time) VALUES (?, ?, ?, ?)")
      .run(family, id, text, seconds());
  }

  /** When a player has written for the last time; 0 for never. */
  lastTime({ id }: Player): number {
    const find = this.database.prepare<[number], number>("SELECT max(time) FROM comments WHERE role = ?").pluck();
    return find.get(id) ?? 0;
  }

  /** Each player has one vote on a comment. */
  vote({ id }: Player, comment: number, vote: Vote): void {
    this.database.prepare("REPLACE INTO commentVotes (comment, role, vote) VALUES (?, ?, ?)").run(comment, id, vote);
  }

  withdraw({ id }: Player, comment: number, vote: Vote): void {
    this.database
      .prepare("DELETE FROM commentVotes WHERE comment = ? AND role = ? AND vote = ?")
      .run(comment, id, vote);
  }

  like({ id }: Player, family: number, likes: boolean): void {
    const change = likes
      ? "INSERT OR IGNORE INTO heroLikes (family, role) VALUES (?, ?)"
      : "DELETE FROM heroLikes WHERE family = ? AND role = ?";
    this.database.prepare(change).run(family, id);
  }

  /** How many like a family, and whether a player does. */
  likesOf({ id }: Player, family: number): { sumlike: number; hislike: number } {
    return this.database
      .prepare<[number, number], { sumlike: number; hislike: number }>(
        "SELECT count(*) AS sumlike, count(CASE role WHEN ? THEN 1 END) AS hislike FROM heroLikes WHERE family = ?",
      )
      .get(id, family)!;
  }
}
