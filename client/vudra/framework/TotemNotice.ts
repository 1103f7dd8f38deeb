/** A message from one bundle to whoever registered its name. */
export class TotemNotice {
  constructor(
    private readonly _name: string,
    private readonly _body?: unknown,
    private readonly _type?: string,
    private readonly _totem?: string,
    private readonly _level = 2,
  ) {}

  /** A word such as "startLogin", or the id of a server message. */
  getName(): string {
    return this._name;
  }

  /** What the notice carries; whoever reads it knows its type by the name. */
  getBody<T>(): T {
    return this._body as T;
  }

  /** The sender's own tag. */
  getType(): string | undefined {
    return this._type;
  }

  /** The sender's totem. */
  getTotem(): string | undefined {
    return this._totem;
  }

  /** 0 is delivered at once, anything else in its turn. */
  getLevel(): number {
    return this._level;
  }
}
