import { report } from "./report";

/** A function that listens; it is called with its owner as `this`. */
export type Listener = (...args: never[]) => unknown;

interface Subscription {
  owner: unknown;
  listener: Listener;
  once: boolean;
  /** Set when it was taken off while its event was running. */
  gone: boolean;
}

/** Listens and tells. Listeners run at once, in order of subscription, bound to their owner. */
export class EventDispatcher {
  private _listeners?: Map<string, Subscription[]>;

  /** Calls the listener on every such event; the same owner and function listen only once. */
  on(type: string, owner: unknown, listener: Listener): this {
    return this.listen(type, owner, listener, false);
  }

  /** Calls the listener on the next such event only. */
  once(type: string, owner: unknown, listener: Listener): this {
    return this.listen(type, owner, listener, true);
  }

  private listen(type: string, owner: unknown, listener: Listener, once: boolean): this {
    this._listeners ??= new Map();
    const list = this._listeners.get(type);
    const known = list?.find(entry => entry.owner === owner && entry.listener === listener);
    if (known) {
      known.once = once;
      return this;
    }
    const entry = { owner, listener, once, gone: false };
    // a running event keeps walking the list it began with
    this._listeners.set(type, list ? [...list, entry] : [entry]);
    this.listenersChanged(type);
    return this;
  }

  /** Takes off one listener, all of an owner, or all of a type. */
  off(type: string, owner?: unknown, listener?: Listener): this {
    const list = this._listeners?.get(type);
    if (!list) return this;
    const rest = list.filter(entry => {
      const stays = (owner !== undefined && entry.owner !== owner) || (listener && entry.listener !== listener);
      if (!stays) entry.gone = true;
      return stays;
    });
    if (rest.length) this._listeners!.set(type, rest);
    else this._listeners!.delete(type);
    this.listenersChanged(type);
    return this;
  }

  /** Takes off every listener, or every listener of an owner. */
  offAll(owner?: unknown): this {
    if (this._listeners) for (const type of [...this._listeners.keys()]) this.off(type, owner);
    return this;
  }

  hasListener(type: string): boolean {
    return this._listeners?.has(type) ?? false;
  }

  /** Tells all listeners of this type; true when there was one. */
  event(type: string, data?: unknown): boolean {
    const list = this._listeners?.get(type);
    if (!list) return false;
    for (const entry of list) {
      if (entry.gone) continue;
      if (entry.once) this.off(type, entry.owner, entry.listener);
      try {
        (entry.listener as (data: unknown) => unknown).call(entry.owner, data);
      } catch (error) {
        report(error);
      }
    }
    return true;
  }

  /** Called when a listener came or went. */
  protected listenersChanged(_type: string): void {}
}
