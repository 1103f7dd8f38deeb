import type { Player } from "#server/feature";

/** A channel of the chat whose lines cross the screens of those who watch something, and enter no list. */
export interface CommentChannel {
  /** Whether something is on that can be commented now. */
  isOpen(player: Player): boolean;
  /** Keeps a comment for those who come later. */
  keep?(player: Player, words: string): void;
}

/** Channels of comments by their numbers; whoever shows something to comment brings its own. */
export const commentChannels = new Map<number, CommentChannel>();
