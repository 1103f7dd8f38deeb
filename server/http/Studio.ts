import { type ChildProcess, fork } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync } from "node:fs";
import { createRequire } from "node:module";
import { extname, join } from "node:path";
import { pathToFileURL } from "node:url";

/** Every picture and every model has a drawing. */
const drawable = /^(avatar|effect)\/|\.(png|jpg)$/;
/** Longer addresses name nothing that there is, and files can't have such names. */
const longestAddress = 200;
/** So many may wait; whoever asks for more is sent away, and may come again. */
const longestQueue = 60;
/** After so long without work, in milliseconds, the memory that drawing takes is given back. */
const patience = 60_000;
/** Reads TypeScript, also where this program itself was loaded in another way. */
const loader = pathToFileURL(createRequire(import.meta.url).resolve("tsx")).href;

/** Too many drawings are waited for. */
export class BusyError extends Error {}

/** What the drawing process says when it is done with an address. */
export interface Drawn {
  /** The folder for everything. */
  folder: string;
}

/** The file for what belongs to an address. Addresses come from outside, so that none becomes a path itself. */
export const drawnFile = (folder: string, address: string): string =>
  join(folder, createHash("sha1").update(address).digest("hex") + extname(address));

/**
 * Draws the figures, effects and pictures that nobody has built, so that none is ever missing. It works on one at a time, in
 * a process of its own, and keeps what it has drawn on disk.
 */
export class Studio {
  private readonly _orders = new Map<string, Promise<string | undefined>>();
  private _last: Promise<unknown> = Promise.resolve();
  private _worker?: ChildProcess;
  private _answer?: { resolve: (drawn: Drawn) => void; reject: (error: Error) => void };
  private _rest?: NodeJS.Timeout;
  private _folder?: string;

  /** The file with what belongs to this address; nothing when that is neither picture nor model. */
  async draw(address: string): Promise<string | undefined> {
    if (!drawable.test(address) || address.length > longestAddress) return undefined;
    const known = this.find(address);
    if (known) return known;
    const order = this._orders.get(address);
    if (order) return order;
    if (this._orders.size >= longestQueue) throw new BusyError();
    const file = this._last.then(() => this.work(address)).finally(() => this._orders.delete(address));
    this._orders.set(address, file);
    this._last = file.catch(() => undefined);
    return file;
  }

  close(): void {
    clearTimeout(this._rest);
    this._worker?.kill();
    this._worker = undefined;
  }

  private find(address: string): string | undefined {
    const file = this._folder && drawnFile(this._folder, address);
    return file && existsSync(file) ? file : undefined;
  }

  private async work(address: string): Promise<string | undefined> {
    clearTimeout(this._rest);
    this._worker ??= this.open();
    const drawn = new Promise<Drawn>((resolve, reject) => (this._answer = { resolve, reject }));
    this._worker.send(address);
    this._folder = (await drawn).folder;
    this._rest = setTimeout(() => this.close(), patience).unref();
    return this.find(address);
  }

  private open(): ChildProcess {
    const worker = fork(join(import.meta.dirname, "draw.ts"), { execArgv: ["--import", loader] });
    // the server's end doesn't wait for it, and it ends with the server
    worker.unref();
    worker.channel?.unref();
    worker.on("message", drawn => this._answer?.resolve(drawn as Drawn));
    const end = (): void => {
      if (worker !== this._worker) return;
      this._worker = undefined;
      this._answer?.reject(new Error("the drawing was broken off"));
    };
    worker.on("exit", end).on("error", end);
    return worker;
  }
}
