/*
 * Shows a player his letters, gives out what they hold and deletes them. Requests look letters up
 * through one function that first drops those whose time is over, so an expired letter can't be
 * opened or emptied. Taking and deleting work on the very objects in the mailbox, then send a
 * result followed by the fresh list.
 */
import type { Pair } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { emMailErrorCode } from "#messages/codes";
import { answeredAs, feature, type Player, refuse, seconds } from "#server/feature";
import { type Mail, mailbox } from "../world/letters";

const { MEC_ERRID, MEC_BAGFULL, MEC_TAKEN, MEC_NOREAD, MEC_NOTHING, MEC_HASITEM, MEC_DELETED } = emMailErrorCode;
/** All results of mail go out under this id. */
const RESULT = "8.24";

/** How many days after it was sent a letter goes; one that stays always has as many left. */
const daysOf = ({ sent, keepDay, isPaid, things }: Mail): number =>
  isPaid && things.length ? keepDay + Math.floor((seconds() - sent) / inSeconds.day) : keepDay;

/** His letters, without those whose time is over. */
function lettersOf(player: Player): Mail[] {
  const kept = mailbox.of(player);
  // A paid letter with things gains a day for each day that passes. Sent 10.5 days ago with
  // `keepDay` 7, it counts 17 days and stays; once emptied it counts 7 again and goes at the next
  // look.
  const isKept = (letter: Mail): boolean => letter.sent + daysOf(letter) * inSeconds.day >= seconds();
  // The record is written only if something has expired.
  if (!kept.letters.every(isKept)) kept.letters = kept.letters.filter(isKept);
  return kept.letters;
}

const findLetter = (player: Player, id: number): Mail =>
  lettersOf(player).find(letter => letter.id === id) ?? refuse(MEC_ERRID);

function showList(player: Player): void {
  const mails = lettersOf(player).map(letter => ({
    dwMailID: letter.id,
    szSenderName: letter.sender,
    szTitle: letter.title,
    boRead: letter.read,
    boAccessory: letter.things.length > 0,
    tSendTime: letter.sent,
    keepDay: daysOf(letter),
  }));
  player.send("8.2", { mails });
}

/** Gives what these letters hold, each whole or not at all. */
function take(player: Player, letters: readonly Mail[]): void {
  const taken: Pair[] = [];
  for (const letter of letters) {
    // Room is checked anew for each letter, after the earlier ones have been given. One that
    // doesn't fit is skipped and keeps its things, while later ones may still fit.
    if (!player.fits(letter.things)) continue;
    player.gain(letter.things);
    // This has to come before the letter is emptied, or there would be nothing to show.
    taken.push(...letter.things);
    Object.assign(letter, { things: [], read: true });
  }
  // Callers pass only letters that hold something, so an empty list here means that none of them
  // fitted.
  if (!taken.length) refuse(MEC_BAGFULL);
  player.show(taken);
  finish(player, MEC_TAKEN);
  // Some were given and some remain: of three letters with the second too big, the player hears of
  // success first and then of the full bag.
  if (letters.some(({ things }) => things.length)) player.sendResult(RESULT, MEC_BAGFULL);
}

function remove(player: Player, letters: readonly Mail[]): void {
  const kept = mailbox.of(player);
  // Letters are compared as objects, so they have to come from this mailbox and not be copies.
  kept.letters = kept.letters.filter(letter => !letters.includes(letter));
  finish(player, MEC_DELETED);
}

/** The client forgets its list with the result, so the new one follows. */
function finish(player: Player, code: number): void {
  player.sendResult(RESULT, code);
  showList(player);
}

export const mail = feature({
  enter: showList,
  "8.1": showList,
  "8.3": answeredAs(RESULT, (player, { dwMailID }) => {
    const letter = findLetter(player, dwMailID);
    // Reading alone doesn't send the list again; the detail below carries the new state.
    letter.read = true;
    const { sender, title, text, things, sent } = letter;
    const items = player.asItems(things);
    player.send("8.7", {
      MailDetail: {
        dwMailID,
        szSenderName: sender,
        szReceiverName: player.role.name,
        tSendTime: sent,
        keepDay: daysOf(letter),
        szTitle: title,
        szNotice: text,
        boRead: true,
        stItems: items.map(({ itemid, itemcount }) => ({ dwItemId: itemid, dwItemNum: itemcount })),
        onlyid: player.id,
      },
    });
  }),
  "8.5": answeredAs(RESULT, (player, { dwMailID }) => {
    const letter = findLetter(player, dwMailID);
    if (!letter.things.length) refuse(MEC_NOTHING);
    take(player, [letter]);
  }),
  "8.6": answeredAs(RESULT, (player, { dwMailID }) => {
    const letter = findLetter(player, dwMailID);
    // A letter that still holds things can't be deleted, so they aren't lost with it.
    if (letter.things.length) refuse(MEC_HASITEM);
    remove(player, [letter]);
  }),
  "8.10": answeredAs(RESULT, player => {
    const full = lettersOf(player).filter(({ things }) => things.length);
    if (!full.length) refuse(MEC_NOTHING);
    take(player, full);
  }),
  "8.22": answeredAs(RESULT, player => {
    // Taking marks letters as read, so emptied ones are among these even if they were never
    // opened.
    const done = lettersOf(player).filter(({ read, things }) => read && !things.length);
    if (!done.length) refuse(MEC_NOREAD);
    remove(player, done);
  }),
});
