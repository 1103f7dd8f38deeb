import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { plainId } from "#client/game/acg/netconnection/wire/payloads";
import { pointer } from "#engine/Pointer";
import { timer } from "#engine/Timer";
import { answeredBy } from "#messages/commands";
import type { OperRet } from "./Managers/Others/cmdCus/OperMsgCus";

const OFFLINE = "logicShowOffLine";
/** The result of requests that have no answer of their own; it names the request. */
const RESULT = "2.6";

/** What comes from the server and not from the program has a command id for a name. */
const COMMAND = /^\d+\.\d+$/;
/**
 * A server that has said something else and doesn't come back to the request so soon has answered it in its own way. On a
 * slow line, or one that rests for a moment, the answer may be on its way longer than usual.
 */
const LATE = 5000;
/** No answer takes longer. */
const LONGEST = 10_000;

/** Tells a notice because of the tap that it answers. */
type Answer = (tell: () => void) => void;

/** A tap's request that isn't answered yet, and the ids under which an answer comes. */
interface Request {
  readonly id: string;
  readonly body: unknown;
  readonly since: number;
  readonly ids: readonly string[];
  readonly answer: Answer;
  /** Whether the server has said something else since. */
  isLate?: boolean;
}

/** The oldest first. */
const open: Request[] = [];
/** When something was asked for that comes with these ids, and how long such things have taken lately. */
const awaited = new Map<string, number>();
let trip = 0;
/** The last one that was answered, the frame in which its answer was last told, and the notices that have told it. */
let last: (Pick<Request, "ids" | "answer"> & { frame: number; readonly told: Set<string> }) | undefined;

/** Called with each request that goes out: the tap that has caused it waits for the answer. */
export function asked(id: string, body?: unknown): void {
  const others = answeredBy[id] ?? answeredBy[plainId(id)] ?? [id];
  const ids = [plainId(id), ...others];
  for (const one of ids) if (!awaited.has(one)) awaited.set(one, timer.now);
  // nobody waits for what time or the server has caused, nor for what is never answered
  if (!pointer.tapped || !others.length) return;
  open.push({ id, body, since: timer.now, ids, answer: pointer.later(tell => tell()) });
}

/** What taps have asked for with this id and the server hasn't answered yet. */
export const underWay = <Id extends string>(id: Id): readonly netData.Request<Id>[] =>
  open
    .filter(other => other.id === id && timer.now - other.since < LONGEST)
    .map(({ body }) => body as netData.Request<Id>);

/**
 * Whether something of the kind is under way. The free try, the items or the low price that it takes
 * still seem to be there: whoever spent the same now would pay more than he reads.
 *
 * @param about what the request has to hold when others with this id are meant for something else: `{ querytype }`
 */
export const isUnderWay = <Id extends string>(id: Id, about: Partial<netData.Request<Id>> = {}): boolean =>
  underWay(id).some((body: object | undefined) =>
    Object.entries(about).every(([key, value]) => body && Reflect.get(body, key) === value),
  );

/** Tells a notice to those who hear it. What they do because of an answer belongs to the tap that has asked. */
export function hear(name: string, body: unknown, tell: () => void): void {
  if (name === OFFLINE || name === SERVER_READY) forgetRequests();
  const id = name === RESULT ? (body as OperRet | undefined)?.szCmdID : name;
  if (id !== undefined) measure(id);
  const fits = ({ ids }: Pick<Request, "ids">): boolean => id !== undefined && ids.includes(id);
  // a result and what it announces answer one request, and the next of its kind goes on waiting
  const isPart = last !== undefined && timer.frame - last.frame <= 1 && fits(last) && !last.told.has(name);
  if (isPart) last!.told.add(name);
  const index = isPart ? -1 : open.findIndex(fits);
  if (index < 0 && !isPart && COMMAND.test(name)) open.forEach(expectNoMore);
  // the server answers in turn: what was asked before has no answer any more
  for (const { answer } of open.splice(0, index)) answer(() => {});
  if (index >= 0) last = { ...open.shift()!, frame: timer.frame, told: new Set([name]) };
  // an answer may have several parts, which come together; where time is short, the next frame goes on with them
  if (!last || timer.frame - last.frame > 1) return tell();
  last.frame = timer.frame;
  last.answer(() => {
    tell();
    pointer.tapped?.answer();
    const end = pointer.later(() => {});
    timer.frameOnce(1, open, end, [], false);
  });
}

function measure(id: string): void {
  const since = awaited.get(id);
  awaited.delete(id);
  // what comes by itself may come sooner than an answer, or long after
  if (since !== undefined && timer.now - since < LONGEST) trip = Math.max(timer.now - since, 0.9 * trip);
}

function expectNoMore(request: Request): void {
  if (request.isLate) return;
  request.isLate = true;
  timer.once(LATE + 2 * trip, request, () => {
    const index = open.indexOf(request);
    if (index >= 0) open.splice(index, 1)[0].answer(() => {});
  });
}

/** No answer comes any more. */
export function forgetRequests(): void {
  for (const { answer } of open.splice(0)) answer(() => {});
  last = undefined;
  awaited.clear();
  trip = 0;
}
