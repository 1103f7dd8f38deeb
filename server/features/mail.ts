import type { Pair } from "#client/game/resource/format/lists";
import { feature, type Player, record } from "#server/feature";

export interface Letter {
  title: string;
  text: string;
  things: readonly Pair[];
}

const waiting = record("mail", () => ({ letters: [] as Letter[] }));

/** Sends things to a player, who may be away: he gets them as soon as he is there and has room for them. */
export function sendMail(player: Player, letter: Letter): void {
  waiting.of(player).letters.push(letter);
  if (player.connection) deliver(player);
}

function deliver(player: Player): void {
  const kept = waiting.of(player);
  kept.letters = kept.letters.filter(({ things }) => {
    if (!player.bag.fits(things)) return true;
    player.gain(things);
    player.show(things);
    return false;
  });
}

export const mail = feature({ enter: deliver });
