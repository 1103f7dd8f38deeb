/** What the server screen tells the login. */
export class LoginEvent {
  /** The player wants to play on the server that is the event's data. */
  static readonly LOGIN_CLICK = "login_click";

  constructor(
    readonly type: string,
    readonly data: unknown = "default data",
  ) {}
}
