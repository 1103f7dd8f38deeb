import { Queue } from "../tools/Queue";
import type { IQuestQueue } from "./IQuestQueue";
import type { TotemNotice } from "./TotemNotice";

const nobody: ReadonlySet<string> = new Set();

/** Who takes which notice, and the notices that wait. */
export class TotemNoticeController implements IQuestQueue {
  private _queue = new Queue<TotemNotice>();
  /** Totems by notice name, in order of registration, and the other way round. */
  private _totems = new Map<string, Set<string>>();
  private _names = new Map<string, Set<string>>();

  hasListener(name: string, totem: string): boolean {
    return this._totems.get(name)?.has(totem) ?? false;
  }

  addServiceListener(name: string, totem: string): void {
    addTo(this._totems, name, totem);
    addTo(this._names, totem, name);
  }

  removeServiceListener(name: string, totem: string): void {
    this._totems.get(name)?.delete(totem);
    this._names.get(totem)?.delete(name);
  }

  /** The totems that take a notice. */
  getNoticeListener(name: string): ReadonlySet<string> {
    return this._totems.get(name) ?? nobody;
  }

  /** The notices that a totem takes. */
  getTotemListens(totem: string): ReadonlySet<string> {
    return this._names.get(totem) ?? nobody;
  }

  pushNotice(notice: TotemNotice): void {
    this._queue.push(notice);
  }

  /** Forgets the waiting notices with this tag of their sender. */
  dropNotices(type: string): void {
    this._queue.drop(notice => notice.getType() === type);
  }

  /** The oldest notice, removed. */
  nextQueue(): TotemNotice | undefined {
    return this._queue.take();
  }

  get queueLen(): number {
    return this._queue.length;
  }
}

function addTo(lists: Map<string, Set<string>>, key: string, value: string): void {
  const list = lists.get(key);
  if (list) list.add(value);
  else lists.set(key, new Set([value]));
}
