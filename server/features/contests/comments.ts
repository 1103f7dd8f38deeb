import { type Player, pick, RankKind, ranking, record, type World } from "#server/feature";
import { hasBlocked } from "../social/blocks";
import { findGag, speak } from "../social/chat";
import { commentChannels } from "../social/comments";
import { isUnplayed } from "../social/unplayed";

const mostKept = 50;

interface Comment {
  role: number;
  words: string;
}

export interface Comments {
  /** Somebody whom nobody plays says something about one of these. */
  remark(world: World, names: readonly string[]): void;
  /** What was said in this season by those whom the player hasn't blocked, the latest last. */
  heardBy(player: Player): readonly Comment[];
  /** Another season begins. */
  clear(world: World): void;
}

/** Declares what players say about a contest while it is open: it crosses the screen of all who watch. */
export function comments(name: string, channel: number, isOpen: (player: Player) => boolean): Comments {
  const kept = record(name, () => ({ comments: [] as Comment[] }));
  commentChannels.set(channel, {
    isOpen,
    keep({ world, id }, words) {
      const own = kept.of(world);
      own.comments = [...own.comments, { role: id, words }].slice(-mostKept);
    },
  });
  return {
    remark(world, names) {
      const people = ranking(world, RankKind.POWER, -1)
        .map(({ role }) => world.player(role)!)
        .filter(player => isUnplayed(player) && findGag(player, channel) === undefined);
      const words = pick(world.tables.get("mydb_server_remarks").rows).text("内容");
      // others read names without the server
      const name = pick(names).replace(/^.*\./, "");
      if (people.length) speak(pick(people), channel, { szChatMsg: words.replace("{name}", name) });
    },
    heardBy: player => kept.seenOf(player.world).comments.filter(({ role }) => !hasBlocked(player, role)),
    clear(world) {
      kept.of(world).comments = [];
    },
  };
}
