import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { plainId } from "#client/game/acg/netconnection/wire/payloads";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import type { Tap } from "#engine/Tap";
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
  readonly tap: Tap;
  readonly ids: readonly string[];
  readonly answer: Answer;
  /**
   * The panels that the player had before him as he asked, and a frame later: a menu, or a question to which he has agreed,
   * closes with the press, and prizes may come with it.
   */
  places: (Container | undefined)[];
  /** Whether the server has said something else since. */
  isLate?: boolean;
}

/** The oldest first. */
const open: Request[] = [];
/** When something was asked for that comes with these ids, and how long such things have taken lately. */
const awaited = new Map<string, number>();
let trip = 0;
/** The last one that was answered, the frame in which its answer was last told, and the notices that have told it. */
let last: (Request & { frame: number; readonly told: Set<string> }) | undefined;

/** Called with each request that goes out: the tap that has caused it waits for the answer. */
export function asked(id: string, body?: unknown): void {
  const others = answeredBy[id] ?? answeredBy[plainId(id)] ?? [id];
  const ids = [plainId(id), ...others];
  for (const one of ids) if (!awaited.has(one)) awaited.set(one, timer.now);
  // nobody waits for what time or the server has caused, nor for what is never answered
  const { tapped: tap } = pointer;
  if (!tap || !others.length) return;
  const places = [UIStage.getInstance().front];
  timer.frameOnce(1, places, () => places.push(UIStage.getInstance().front));
  open.push({ id, body, since: timer.now, tap, ids, places, answer: pointer.later(tell => tell()) });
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

/**
 * Whether the player has closed the panel in which he has asked for what is answered now. What he wanted to see doesn't
 * open then; what he has got is told all the same. Of requests `at will` nothing is known.
 */
export function hasLeft(): boolean {
  const places = last && last.tap === pointer.tapped ? last.places : [];
  const isClosed = (place?: Container) => place && !UIStage.getInstance().getStagePosConfig(place)?.isOpen;
  return places.length > 1 && places.every(isClosed);
}

/** Tells a notice to those who hear it. What they do because of an answer belongs to the tap that has asked. */
export function hear(name: string, body: unknown, tell: () => void): void {
  if (name === OFFLINE || name === SERVER_READY) forgetRequests();
  const id = name === RESULT ? (body as OperRet | undefined)?.szCmdID : name;
  if (id !== undefined) measure(id);
  // an answer may have several parts, which come together; where time is short, the next frame goes on with them
  if (last && timer.frame - last.frame > 1) last = undefined;
  const fits = ({ ids }: Request): boolean => id !== undefined && ids.includes(id);
  const next = open.findIndex(fits);
  // a result and what it announces answer one request, and what another tap has asked for goes on waiting
  if (last && fits(last) && !last.told.has(name) && open[next]?.tap !== last.tap) {
    last.told.add(name);
    // when the line has rested, it may as well be what he has asked for elsewhere, and he has to see it
    if (next >= 0) last.places = [];
  } else if (next >= 0) {
    // the server answers in turn: what was asked before has no answer any more
    for (const { answer } of open.splice(0, next)) answer(() => {});
    last = { ...open.shift()!, frame: timer.frame, told: new Set([name]) };
  } else if (COMMAND.test(name)) open.forEach(expectNoMore);
  if (!last) return tell();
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
