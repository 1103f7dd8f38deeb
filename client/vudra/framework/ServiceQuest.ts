/** Receives the value that a service answers, and the call it belongs to. */
export type Answer = (value: never, quest: ServiceQuest) => unknown;

/** One call of another bundle's service; the answer comes to a function of the caller. */
export class ServiceQuest {
  constructor(
    private readonly _service: string,
    private _method?: Answer,
    private _owner?: object,
    private _args: readonly unknown[] = [],
  ) {}

  getService(): string {
    return this._service;
  }

  getMethod(): Answer | undefined {
    return this._method;
  }

  getOwner(): object | undefined {
    return this._owner;
  }

  getArgs(): readonly unknown[] {
    return this._args;
  }

  compareMethodOwner(owner: object): boolean {
    return this._owner === owner;
  }

  /** True when both ask the same for the same function. */
  equals(other: ServiceQuest): boolean {
    return (
      this._service === other._service &&
      this._method === other._method &&
      this._owner === other._owner &&
      this._args.length === other._args.length &&
      this._args.every((value, i) => value === other._args[i])
    );
  }

  callback(value: unknown): void {
    this._method?.call(this._owner, value as never, this);
  }

  /** Lets go of what it held, once it is answered. */
  clear(): void {
    this._method = undefined;
    this._owner = undefined;
    this._args = [];
  }
}
