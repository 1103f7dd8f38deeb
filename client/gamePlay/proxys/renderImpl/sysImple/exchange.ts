import { timer } from "#engine/Timer";

/** So long a server has to tell by itself what has changed. */
const PATIENCE = 1000;

/** All that is sent and heard gets the next number. */
let count = 0;
/** The number of the last request, and what was sent last with each id. */
let sent = 0;
const bodies = new Map<string, unknown>();
/** What was heard lately, the oldest first. */
const heard: { name: string; body: unknown; number: number; time: number }[] = [];
/** The messages that the last request was to bring, and didn't yet. */
const wanted = new Set<string>();
/** States that weren't told yet, and needn't be, with what else tells of them. */
const leftOut = new Map<string, () => object>();

/** Called with each request that goes out. */
export function noteSent(id: string, body: unknown): void {
  bodies.set(id, body);
  sent = ++count;
  wanted.clear();
}

/** Called with each notice, before anybody hears it. */
export function noteHeard(name: string, body: unknown): void {
  while (heard.length && heard[0].time < timer.now - 2 * PATIENCE) heard.shift();
  heard.push({ name, body, number: ++count, time: timer.now });
  wanted.delete(name);
  leftOut.delete(name);
}

/**
 * A server needn't tell this state while everything in it is 0 or empty. Soon after the player has come into the game it
 * counts as told then. `known` gives the fields that other messages tell too.
 */
export const mayBeLeftOut = (id: string, known: () => object = () => ({})): void => void leftOut.set(id, known);

/** Calls back for each state that the server has left out, once it has had time to tell all. */
export const awaitLeftOut = (bring: (id: string, known: object) => void): void =>
  timer.once(PATIENCE, leftOut, () => leftOut.forEach((known, id) => void bring(id, known())));

/** What was last asked for with this id: an answer need not repeat it. */
export const lastRequest = <Id extends string>(id: Id): netData.Request<Id> | undefined =>
  bodies.get(id) as netData.Request<Id> | undefined;

/**
 * Asks how something stands that the last request or a payment has changed, unless the server tells it by itself, shortly
 * before this or soon after:
 *
 *     [RaceTowerCmd.RET_WIPE]: answer => {
 *       this.swept(answer);
 *       askUnlessTold(RaceTowerCmd.MSG_TOWER, () => this.ask(RaceOperType.REQ_UI));
 *     },
 *
 * @param id the message that tells it
 * @param about what the message has to hold when it may also tell of something else: `{ subid }`
 */
export function askUnlessTold(id: string, ask: () => void, about: Readonly<Record<string, unknown>> = {}): void {
  // the question itself may be answered with a result, after which it would be asked again and again
  if (wanted.has(id)) return;
  const since = { number: sent, time: timer.now - PATIENCE };
  const fits = (body: unknown): boolean =>
    Object.entries(about).every(([key, value]) => (body as typeof about | undefined)?.[key] === value);
  const isTold = (): boolean =>
    heard.some(
      ({ name, body, number, time }) => name === id && number > since.number && time >= since.time && fits(body),
    );
  if (!isTold()) timer.once(PATIENCE, id + JSON.stringify(about), askAtLast, [id, isTold, ask]);
}

function askAtLast(id: string, isTold: () => boolean, ask: () => void): void {
  if (isTold()) return;
  ask();
  wanted.add(id);
}
