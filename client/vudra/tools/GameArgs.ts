import type { Properties } from "../framework/FrameworkAbstract";

declare global {
  /** The page's settings for the game, set before the program starts. */
  var gameArgs: Properties | undefined;
}

/** Settings of the page, and the addresses that are put together from them; each is read anew. */
export class GameArgs {
  static get args(): Properties | undefined {
    return globalThis.gameArgs;
  }

  static get testAPIPath(): string | undefined {
    return join(this.text("testRechargeHost"), "/dqlAPI/tapPay");
  }

  static get dataHost(): string | undefined {
    return this.text("dataHost");
  }

  static get isWebPay(): string | undefined {
    return this.dataHost && this.text("iswebpay");
  }

  static get errorLogURL(): string | undefined {
    return join(this.dataHost, this.text("errorLogPath"));
  }

  static get statisticsURL(): string | undefined {
    return join(this.dataHost, this.text("sendPointPath"));
  }

  /** Whether a setting is switched on: it holds a text, or anything but 0 and false. */
  static has(key: string): boolean {
    return Boolean(this.args?.[key]);
  }

  /** A setting that is there and not empty. */
  static text(key: string): string | undefined {
    return this.has(key) ? String(this.args![key]) : undefined;
  }
}

const join = (host?: string, path?: string): string | undefined => (host && path ? host + path : undefined);
