/** Tells its listeners, in the order in which they came. */
export class Caster<E> {
  private _handlers = new Map<object, (event: E) => void>();

  /** A listener has one handler; adding it again moves it to the end. */
  addListener(listener: object, handler: (event: E) => void): void {
    this._handlers.delete(listener);
    this._handlers.set(listener, handler);
  }

  removeListener(listener: object): void {
    this._handlers.delete(listener);
  }

  dispatch(event: E): void {
    for (const [listener, handler] of this._handlers) handler.call(listener, event);
  }
}
