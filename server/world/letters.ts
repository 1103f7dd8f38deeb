import type { Pair } from "#client/game/resource/format/lists";
import { seconds } from "./clock";
import type { Player } from "./Player";
import { record } from "./records";

/** A mail to be sent. */
export interface Letter {
  title: string;
  /** With the markup of table texts. */
  text: string;
  things: readonly Pair[];
  sender?: string;
  /** How many days it stays. */
  keepDay?: number;
  /** The player has paid for what the letter holds, so it stays until that is taken. */
  isPaid?: boolean;
}

/** A mail that has come. */
export interface Mail extends Required<Letter> {
  id: number;
  sent: number;
  read: boolean;
}

export const mailbox = record("mail", () => ({ lastId: 0, letters: [] as Mail[] }));

/** Writes to a player, who may be away. What the letter holds is his as soon as he takes it. */
export function sendMail(player: Player, letter: Letter): void {
  const kept = mailbox.of(player);
  kept.letters.push({
    sender: "系统",
    keepDay: 30,
    isPaid: false,
    ...letter,
    id: ++kept.lastId,
    sent: seconds(),
    read: false,
  });
  player.send("8.4", { newmails: 1 });
}

/** Gives at once what a letter would hold; the letter comes only when there is no room for that. */
export function deliver(player: Player, letter: Letter): void {
  if (!player.fits(letter.things)) return sendMail(player, letter);
  player.gain(letter.things);
  player.show(letter.things);
}

const spare = {
  title: "背包已满",
  text: "道具、铭文、神石等各有背包，装不下的奖励通过邮件送达，腾出位置后请及时领取。",
};

/** Sends what found no room. What comes at once comes in one letter. */
export function sendSpare(player: Player, things: readonly Pair[]): void {
  const last = mailbox.of(player).letters.at(-1);
  if (last?.title === spare.title && last.sent === seconds() && !last.read) last.things = [...last.things, ...things];
  else sendMail(player, { ...spare, things });
}
