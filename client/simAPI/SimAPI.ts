import { addClock } from "#engine/frame";
import { page } from "#engine/host/page";
import { pointer } from "#engine/Pointer";
import { guard } from "#engine/report";
import { Timer, timer } from "#engine/Timer";
import { SortOpts } from "./SortOpts";

/** A pending call of `SimAPI.setTimeout` or `SimAPI.setInterval`. */
export type TimeHandle = ReturnType<typeof setTimeout>;

/** So long a service may take to answer, in milliseconds. */
const PATIENCE = 20_000;

/** What a request carries: parameters for the address, or the text of its body. */
export type RequestData = Record<string, string | number | boolean> | string;

/** Sorting, time and plain HTTP, as all of the program uses them. */
export class SimAPI {
  private static _combatTimer?: Timer;

  /** The clock of everything that follows the battle's speed. */
  static get combatTimer(): Timer {
    if (!this._combatTimer) {
      this._combatTimer = new Timer();
      this._combatTimer.scale = 1.2;
      addClock(this._combatTimer);
    }
    return this._combatTimer;
  }

  /** Sorts records by one field, in place. Descending is the ascending order turned round, also among equals. */
  static sortOn<T extends object>(list: T[], field: keyof T & string, flags = 0): void {
    const numeric = (flags & SortOpts.NUMERIC) !== 0;
    list.sort((a, b) => {
      const [first, second] = [a[field], b[field]];
      if (numeric) return Number(first) - Number(second);
      return first > second ? 1 : first === second ? 0 : -1;
    });
    if (flags & SortOpts.DESCENDING) list.reverse();
  }

  /** Real time: it passes without frames and is never scaled. */
  static setTimeout<A extends unknown[]>(run: (...args: A) => unknown, delay: number, ...args: A): TimeHandle {
    return setTimeout(run, delay, ...args);
  }

  static clearTimeout(handle: TimeHandle | undefined): void {
    clearTimeout(handle);
  }

  static setInterval<A extends unknown[]>(run: (...args: A) => unknown, period: number, ...args: A): TimeHandle {
    return setInterval(run, period, ...args);
  }

  static clearInterval(handle: TimeHandle | undefined): void {
    clearInterval(handle);
  }

  /**
   * Sends one request and hands the reply to `complete`, or a description of what went wrong to `failed`.
   * "get" puts the data into the address, any other method into the body. The type "json" parses the reply.
   * The promise is there to wait for; it settles after the callback and never fails.
   */
  static async sendURLRequest<T = unknown>(
    url: string,
    data?: RequestData,
    type = "json",
    complete?: (reply: T) => unknown,
    failed?: (message: string) => unknown,
    method = "get",
  ): Promise<void> {
    // a tap that has asked for something waits for it
    const tell = complete || failed ? pointer.later((hear: () => unknown) => guard(undefined, hear)) : undefined;
    const line = new AbortController();
    const end = setTimeout(() => line.abort(), PATIENCE);
    const options = { ...(method === "get" ? undefined : bodyOf(data, method)), signal: line.signal };
    let reply: T;
    try {
      const response = await fetch(method === "get" ? url + queryOf(data) : url, options);
      if (!response.ok) throw new Error(`${response.status} ${response.statusText}`);
      reply = await (type === "json" ? response.json() : response.text());
    } catch (error) {
      return tell?.(() => failed?.(error instanceof Error ? error.message : String(error)));
    } finally {
      clearTimeout(end);
    }
    tell?.(() => complete?.(reply));
  }

  /** Opens an address in a new page, or in place of the game. */
  static navigateToURL(url: string, newPage = true): void {
    if (newPage) page.open(url);
    else page.goTo(url);
  }

  /** Milliseconds on the engine's clock. */
  static getTimer(): number {
    return timer.now;
  }
}

/** "?" and "name=value&" for each parameter; the services know the "&" at the end. */
function queryOf(data: RequestData = {}): string {
  const pairs = Object.entries(data).map(([name, value]) => `${name}=${encodeURIComponent(String(value))}&`);
  return `?${pairs.join("")}`;
}

/** The services read forms and JSON alike under this type, and a browser sends it to another host without asking first. */
function bodyOf(data: RequestData | undefined, method: string): RequestInit {
  return {
    method,
    headers: { "Content-Type": "application/x-www-form-urlencoded" },
    body: typeof data === "object" ? JSON.stringify(data) : data,
  };
}
