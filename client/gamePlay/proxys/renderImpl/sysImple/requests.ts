import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { isSameSpot, pointer, type Tap } from "#engine/Pointer";
import { wallClock } from "#engine/Timer";

const OFFLINE = "logicShowOffLine";
/** What others say comes at any time, so it answers nothing. */
const CHAT = "2.76";
/** Nobody waits longer for an answer. */
const PATIENCE = 10_000;
/** Taps that follow each other so quickly are one wish, but no wish lasts longer than `LONGEST`. */
const QUICK = 250;
const LONGEST = 600;
/** So long after an answer a tap may still be meant for what lay there before it. */
const REACTION = 400;

interface Sent {
  readonly tap: Tap;
  readonly body: string;
  /** When the finger last came down for it. */
  lastTap: number;
  /** When the server next said something: it handles one request after the other. */
  answered?: number;
}

/** The last request of each command id that a tap has sent. */
const sent = new Map<string, Sent>();

/** Whether a tap means what an earlier one has asked for already. */
function repeats({ tap: first, body: before, lastTap, answered }: Sent, tap: Tap, body: string): boolean {
  const isThere = isSameSpot(first, tap);
  // a row that has moved up with the answer
  if (body !== before) return isThere && answered !== undefined && tap.time - answered < REACTION;
  if (answered === undefined) return tap.time - first.time < PATIENCE;
  return isThere && tap.time - lastTap < QUICK && tap.time - first.time < LONGEST;
}

/**
 * Whether a request may go out. An impatient finger taps several times, but wants one thing: the same request isn't sent
 * again before its answer, nor one about the row that has just moved under the finger. What no tap has caused always goes
 * out.
 */
export function mayAsk(id: string, request: object = {}): boolean {
  const tap = pointer.tapped;
  if (!tap) return true;
  const body = JSON.stringify(request);
  const last = sent.get(id);
  if (last && last.tap !== tap && repeats(last, tap, body)) {
    last.lastTap = tap.time;
    return false;
  }
  sent.set(id, { tap, body, lastTap: tap.time });
  return true;
}

/** Whether the present tap may be meant for what lay there before such a request was answered. */
export function echoes(id: string): boolean {
  const [tap, last] = [pointer.tapped, sent.get(id)];
  return !!tap && !!last && isSameSpot(last.tap, tap) && tap.time - (last.answered ?? tap.time) < REACTION;
}

/** Hears what the server says. */
export function hearAnswer(name: string): void {
  if (name === OFFLINE || name === SERVER_READY) sent.clear();
  else if (isMessage(name) && name !== CHAT) for (const one of sent.values()) one.answered ??= wallClock();
}

const isMessage = (name: string): boolean => /^\d+\.\d+$/.test(name);
