import { LogLevel } from "./LogLevel";

/** The console's function for each kind of message. */
const outputs = {
  [LogLevel.DEBUG]: "log",
  [LogLevel.INFO]: "log",
  [LogLevel.WARN]: "warn",
  [LogLevel.ERROR]: "error",
  [LogLevel.FATAL]: "error",
} as const;

/** The program's one log, written to the console. Its level is no threshold: it lets one kind through, all or none. */
export class Logger {
  private static _me?: Logger;

  level: string = LogLevel.ALL;

  static getMe(): Logger {
    return (this._me ??= new Logger());
  }

  debug(message: unknown, _sender?: unknown): void {
    this.print(LogLevel.DEBUG, message);
  }

  info(message: unknown, _sender?: unknown): void {
    this.print(LogLevel.INFO, message);
  }

  warn(message: unknown, _sender?: unknown): void {
    this.print(LogLevel.WARN, message);
  }

  error(message: unknown, _sender?: unknown): void {
    this.print(LogLevel.ERROR, message);
  }

  fatal(message: unknown, _sender?: unknown): void {
    this.print(LogLevel.FATAL, message);
  }

  private print(kind: keyof typeof outputs, message: unknown): void {
    if (this.level !== LogLevel.ALL && this.level !== kind) return;
    console[outputs[kind]](`[ ${new Date().toLocaleTimeString()} ] ${kind} >> \n ${textOf(message)}`);
  }
}

/** Logging must never fail, and a few objects have no text form. */
function textOf(message: unknown): string {
  try {
    return String(message);
  } catch {
    return Object.prototype.toString.call(message);
  }
}
