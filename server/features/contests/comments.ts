import { type Player, record, type World } from "#server/feature";
import { commentChannels } from "../social/comments";

const mostKept = 50;

interface Comment {
  role: number;
  words: string;
}

export interface Comments {
  /** What was said in this season, the latest last. */
  all(world: World): readonly Comment[];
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
    all: world => kept.seenOf(world).comments,
    clear(world) {
      kept.of(world).comments = [];
    },
  };
}
