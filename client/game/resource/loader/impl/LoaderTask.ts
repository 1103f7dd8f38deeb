import { Logger } from "#client/vudra/tools/log/Logger";
import { Queue } from "#client/vudra/tools/Queue";
import { type Kind, loader } from "#engine/load/Loader";
import { guard } from "#engine/report";
import { type Callback, timer, wallClock } from "#engine/Timer";
import { ResType } from "../../utils/ResType";
import { resKinds } from "../../utils/resKinds";
import { getFullResUrl } from "../../utils/resUrls";
import { LoaderArgs } from "./LoaderArgs";

/** Milliseconds of a frame that go into starting loads. */
const QUEUE_TIME = 10;

/** Types whose resources stay, whoever uses them. */
const lasting = new Set<string>([ResType.UI_CFG, ResType.UI_AC_BASE]);

/** One request on its way to the loader. */
interface Request {
  url: string;
  args: LoaderArgs;
  /** Gets the resource, or nothing when it could not be had. */
  complete?: Callback;
  /** `this` of the callbacks, and who uses the resource from now on. */
  caller?: object;
  progress?: (share: number) => void;
  /** Whether the completion gets the arguments too. */
  withArgs: boolean;
  addRef: boolean;
}

/**
 * Loads the resources of one type and remembers who uses each of them; what nobody uses is given back after a minute.
 * Requests of all tasks wait in one queue, so that a screen full of pictures does not hold up a frame.
 */
export class LoaderTask {
  private static readonly _tasks = new Map<string, LoaderTask | undefined>();
  /** How often the loading of an address has failed. */
  private static readonly _failedUrl = new Map<string, number>();
  /** An address that has failed so often is not asked for again. */
  private static readonly _retryNum = 3;
  private static readonly _queue = new Queue<() => void>();
  /** The tasks that give resources back. */
  private static readonly _checkingRefTask: LoaderTask[] = [];

  /** Who uses each address. */
  private readonly _resRef = new Map<string, Set<object>>();
  /** When the last user of an address left. */
  private readonly _awaitClearT = new Map<string, number>();

  constructor(
    private readonly _resType: string,
    private readonly _loadType: Kind,
    private readonly _cache = true,
    private readonly _prio = 4,
    private readonly _refClearCD = 60_000,
  ) {
    if (_cache && !lasting.has(_resType)) LoaderTask._checkingRefTask.push(this);
  }

  /** The task of a type, shared by all or of the caller's own; a few types have none. */
  static getTask(type: ResType, shared?: boolean): LoaderTask;
  static getTask(type: string, shared?: boolean): LoaderTask | undefined;
  static getTask(type: string, shared = true): LoaderTask | undefined {
    const known = shared ? LoaderTask._tasks.get(type) : undefined;
    if (known) return known;
    const { load, cached = false, priority } = resKinds[type as ResType] ?? {};
    const task = load && new LoaderTask(type, load, cached, priority);
    if (shared) LoaderTask._tasks.set(type, task);
    return task;
  }

  /** Forgets the shared task of a type. */
  static clearTask(type: string): void {
    LoaderTask._tasks.delete(type);
  }

  // ---- loading

  static countFailure(url: string): void {
    LoaderTask._failedUrl.set(url, (LoaderTask._failedUrl.get(url) ?? 0) + 1);
  }

  /**
   * Asks for a resource; the caller uses it from now on. False when it is not asked for: an unknown type, or an address
   * that failed too often. Then nobody is called.
   */
  run(
    id: string | number,
    complete?: Callback,
    caller?: object,
    clip?: string,
    progress?: (share: number) => void,
    withArgs = false,
    addRef = true,
  ): boolean {
    const url = getFullResUrl(this._resType, id, clip);
    const args = new LoaderArgs(this._resType);
    args.resID = String(id);
    args.resClip = clip;
    return this.ask({ url: url ?? "", args, complete, caller, progress, withArgs, addRef });
  }

  /** The same by a ready address. */
  runByUrl(
    url: string,
    complete?: Callback,
    caller?: object,
    progress?: (share: number) => void,
    withArgs = false,
    addRef = true,
  ): boolean {
    const args = new LoaderArgs(this._resType);
    args.url = url;
    const asked = this.ask({ url, args, complete, caller, progress, withArgs, addRef });
    if (asked) this._awaitClearT.delete(url);
    return asked;
  }

  private ask(request: Request): boolean {
    const { url, caller, addRef } = request;
    if (!url || (LoaderTask._failedUrl.get(url) ?? 0) >= LoaderTask._retryNum) return false;
    if (addRef) this.checkAddRefer(caller, url);
    LoaderTask._queue.push(() => this.load(request));
    return true;
  }

  private load({ url, args, complete, caller, progress, withArgs, addRef }: Request): void {
    // it was scrolled past or closed before its turn came
    if (addRef && caller && this._cache && !this._resRef.get(url)?.has(caller)) return;
    const logger = Logger.getMe();
    progress?.call(caller, 0);
    loader.load(url, {
      caller,
      kind: this._loadType,
      priority: this._prio,
      cache: this._cache,
      // stages of the start have no caller; they tell the player
      patient: caller !== undefined,
      progress: progress?.bind(caller),
      done: resource => {
        logger.debug(`资源加载完成：${url}`);
        complete?.apply(caller, (withArgs ? [resource, args] : [resource]) as never[]);
      },
    });
    logger.debug(`加载资源：${url}`);
  }

  /** Starts as many of the waiting loads as the frame has time for, at least one. */
  static checkQueue(): void {
    const start = wallClock();
    for (let next = LoaderTask._queue.take(); next; next = LoaderTask._queue.take()) {
      guard(undefined, next);
      if (wallClock() - start > QUEUE_TIME) return;
    }
  }

  // ---- who uses what

  addRefOnce(referrer: object, id: string | number, clip?: string): void {
    this.checkAddRefer(referrer, getFullResUrl(this._resType, id, clip));
  }

  clearRefOnce(referrer: object, id: string | number, clip?: string): void {
    this.checkDelRefer(referrer, getFullResUrl(this._resType, id, clip));
  }

  addRefOnceByUrl(referrer: object, url: string): void {
    this.checkAddRefer(referrer, url);
  }

  /** With `now` the resource goes at once when this was its last user. */
  clearRefOnceByUrl(referrer: object, url: string, now = false): void {
    this.checkDelRefer(referrer, url, now);
  }

  checkAddRefer(referrer?: object, url?: string): void {
    if (!this._cache || !referrer || !url) return;
    const users = this._resRef.get(url);
    if (users) users.add(referrer);
    else this._resRef.set(url, new Set([referrer]));
    this._awaitClearT.delete(url);
  }

  checkDelRefer(referrer: object, url?: string, now = false): void {
    const users = this._resRef.get(url ?? "");
    if (!url || !users?.delete(referrer)) return;
    loader.cancel(url, referrer);
    if (users.size) return;
    this._resRef.delete(url);
    if (now) loader.clear(url);
    else this._awaitClearT.set(url, timer.now);
  }

  // ---- giving back

  /** Gives back what nobody has used for a while; by force, all that nobody uses. */
  static checkClearNonRefRes(force = false): void {
    for (const task of LoaderTask._checkingRefTask) task._checkClearRes(force);
  }

  _checkClearRes(force = false): void {
    for (const [url, since] of this._awaitClearT) {
      if (!force && timer.now - since < this._refClearCD) continue;
      // the atlases of the screens are needed again and again
      if (this._resType !== ResType.UI_ATLAS) loader.clear(url);
      this._awaitClearT.delete(url);
    }
  }
}

loader.on("error", LoaderTask, LoaderTask.countFailure);
