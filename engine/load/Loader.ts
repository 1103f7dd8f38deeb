import { EventDispatcher } from "../EventDispatcher";
import { guard } from "../report";
import { type Page, Texture } from "../Texture";
import { timer } from "../Timer";
import { type AtlasData, atlasPages, cutAtlas, folderOf } from "./atlas";
import { LineError, networkSource, OutdatedError, type Source } from "./fetching";

/** What is made of the loaded data. */
export type Kind =
  | "atlas"
  | "image"
  | "htmlimage"
  | "nativeimage"
  | "arraybuffer"
  | "json"
  | "text"
  | "xml"
  | "font"
  | "ttf"
  | "sound"
  | "prefab";

const kindByEnding: Record<string, Kind> = {
  png: "image",
  jpg: "image",
  jpeg: "image",
  webp: "image",
  json: "json",
  fnt: "font",
  ttf: "ttf",
  woff2: "ttf",
  mp3: "sound",
  ogg: "sound",
  wav: "sound",
  prefab: "prefab",
  txt: "text",
  proto: "text",
  xml: "xml",
};

export interface LoadOptions {
  kind?: Kind;
  /** Who asks, and may cancel. */
  caller?: object;
  /** 0 to 5, lower first. */
  priority?: number;
  /** False: the result is not kept. */
  cache?: boolean;
  /** True: what a broken line keeps away is asked for again until it comes or the caller cancels. */
  patient?: boolean;
  /** Share of the way, 0 to 1. */
  progress?: (share: number) => void;
  /** Called once, with the resource, or with nothing when it could not be had. */
  done?: (resource: unknown) => void;
}

/** Makes a resource of a kind from an address; registered for kinds that the engine itself doesn't know. */
export type Parser = (url: string, name: string, source: Source, progress: (share: number) => void) => Promise<unknown>;

interface Request {
  name: string;
  kind: Kind;
  priority: number;
  cache: boolean;
  waiting: LoadOptions[];
  running: boolean;
}

/** How many requests run side by side. */
const lanes = 8;
const lastPriority = 5;
/** How many requests may be of the last priority, so that there is room for what a screen asks for next. */
const calmLanes = 3;
/** Milliseconds until the line is tried again. */
const lineRest = 3000;
/** A screen asks for its pictures in several goes. Only when none has come for so long, in milliseconds, is it quiet. */
const pause = 500;

/**
 * Fetches resources, each address once however many ask for it, and keeps them under their address without its query.
 * Tries again only when the line was broken, for those who are patient. Events: "error" with the address that can't be had,
 * "outdated" when there is a newer file than the one that was asked for.
 */
export class Loader extends EventDispatcher {
  /** Where the data comes from. */
  source: Source = networkSource;
  /** Put before every relative address. */
  basePath = "";
  /** Turns an address into the one to fetch; the game appends versions and picks variants here. Not asked for "data:" ones. */
  formatUrl = (url: string): string => url;
  /** The ending of an atlas's pages in the form that suits the device. */
  pageEnding = (_meta: AtlasData["meta"]): string => ".png";
  readonly parsers = new Map<string, Parser>();
  /** Contents given in advance, by address; they are used in place of a request. */
  readonly given = new Map<string, unknown>();

  private _kept = new Map<string, unknown>();
  private _atlases = new Map<string, string[]>();
  /** The atlases in which pictures lie that are needed later. */
  private _behind = new Map<string, string>();
  private _requests = new Map<string, Request>();
  /** What a broken line has kept away, and who is patient. */
  private _stranded: { url: string; options: LoadOptions }[] = [];
  private _running = 0;
  /** What waits until nothing else is loading. */
  private _later: (() => void)[] = [];
  private _isQuiet = true;

  load(url: string, options: LoadOptions = {}): void {
    const name = nameOf(url);
    const kept = this._kept.get(name);
    if (!url || kept !== undefined) {
      if (url) options.progress?.(1);
      // always later, so that callers see one order of things
      queueMicrotask(() => this.tell(options, this._kept.get(name) ?? kept));
      return;
    }
    const atlas = this._behind.get(name);
    if (atlas) {
      const done = (): void => this.tell(options, this._kept.get(name));
      return this.load(atlas, { ...options, kind: "atlas", cache: true, done });
    }
    const request = this._requests.get(url);
    if (request) {
      request.waiting.push(options);
      request.priority = Math.min(request.priority, options.priority ?? 1);
      request.cache ||= options.cache !== false;
      return;
    }
    this._requests.set(url, {
      name,
      kind: options.kind ?? kindOf(name),
      priority: options.priority ?? 1,
      cache: options.cache !== false,
      waiting: [options],
      running: false,
    });
    this._isQuiet = false;
    timer.clear(this, this.restNow);
    this.startNext();
  }

  /** The same as a promise; nothing when it could not be had. */
  get<T>(url: string, options: LoadOptions = {}): Promise<T | undefined> {
    return new Promise(resolve => {
      this.load(url, { ...options, done: resource => resolve(resource as T | undefined) });
    });
  }

  /** What was loaded from this address and is still kept. */
  find<T = unknown>(url: string): T | undefined {
    return this._kept.get(nameOf(url)) as T | undefined;
  }

  findTexture(url: string): Texture | undefined {
    const found = this.find(url);
    return found instanceof Texture ? found : undefined;
  }

  /** Keeps something made by the game under an address. */
  keep(url: string, resource: unknown): void {
    this._kept.set(nameOf(url), resource);
  }

  /** The addresses of an atlas's pictures, in order. */
  atlasFrames(url: string): readonly string[] | undefined {
    return this._atlases.get(nameOf(url));
  }

  /**
   * Forgets what was loaded from this address. A picture that somebody still shows stays until it is gone, and a part of an
   * atlas goes only with all of it.
   */
  clear(url: string): void {
    const name = nameOf(url);
    const texture = this.findTexture(name);
    if (texture && texture.page.url !== name) return;
    const frames = this._atlases.get(name) ?? [];
    this._atlases.delete(name);
    for (const address of [name, ...frames]) {
      const resource = this._kept.get(address);
      this._kept.delete(address);
      if (resource instanceof Texture) resource.drop();
    }
  }

  /** Takes back what the caller has asked for. A request that nobody waits for any more is dropped unless it has begun. */
  cancel(url: string, caller: object): void {
    this._stranded = this._stranded.filter(entry => entry.url !== url || entry.options.caller !== caller);
    const request = this._requests.get(url);
    if (!request || request.running) return;
    request.waiting = request.waiting.filter(options => options.caller !== caller);
    if (!request.waiting.length) this._requests.delete(url);
  }

  /** Runs something that loads by itself and is in no hurry, such as music, when it holds up nothing else. */
  whenQuiet(run: () => void): void {
    if (this._isQuiet) run();
    else this._later.push(run);
  }

  private restNow(): void {
    this._isQuiet = true;
    for (const run of this._later.splice(0)) guard(undefined, run);
  }

  private startNext(): void {
    for (let next = this.findNext(); next; next = this.findNext()) void this.run(...next);
  }

  private findNext(): [string, Request] | undefined {
    if (this._running >= lanes) return undefined;
    let next: [string, Request] | undefined;
    let calm = 0;
    for (const entry of this._requests) {
      const { running, priority } = entry[1];
      if (running) calm += Number(priority === lastPriority);
      else if (!next || priority < next[1].priority) next = entry;
    }
    return next?.[1].priority === lastPriority && calm >= calmLanes ? undefined : next;
  }

  private async run(url: string, request: Request): Promise<void> {
    request.running = true;
    this._running += 1;
    let resource: unknown;
    try {
      resource = await this.make(url, request);
      if (request.cache && resource !== undefined) this._kept.set(request.name, resource);
    } catch (error) {
      if (error instanceof LineError) this.strand(url, request);
      else if (error instanceof OutdatedError) this.event("outdated", url);
      else this.event("error", url);
    }
    this._requests.delete(url);
    this._running -= 1;
    for (const options of request.waiting) this.tell(options, resource);
    this.startNext();
    if (!this._requests.size) timer.once(pause, this, this.restNow);
  }

  /** Patient requests wait for the line; the others hear of the failure. */
  private strand(url: string, request: Request): void {
    const patient = request.waiting.filter(options => options.patient);
    request.waiting = request.waiting.filter(options => !options.patient);
    this._stranded.push(...patient.map(options => ({ url, options })));
    if (patient.length) timer.once(lineRest, this, this.tryAgain);
  }

  private tryAgain(): void {
    for (const { url, options } of this._stranded.splice(0)) this.load(url, options);
  }

  private async make(url: string, request: Request): Promise<unknown> {
    const { name, kind } = request;
    const progress = (share: number): void => {
      for (const options of request.waiting) if (options.progress) guard(options, options.progress, share);
    };
    const address = this.addressOf(url);
    const parser = this.parsers.get(kind);
    if (parser) return parser(address, name, this.source, progress);
    if (this.given.has(address)) return this.given.get(address);
    switch (kind) {
      case "atlas":
        return this.makeAtlas(url, address, progress);
      case "image":
        return new Texture(name, await this.source.picture(address, name));
      case "json":
      case "prefab":
        return JSON.parse(await this.source.text(address, progress));
      case "text":
      case "xml":
        return this.source.text(address, progress);
      case "ttf": {
        const family = name.replace(/^.*\/|\.\w+$/g, "");
        await this.source.fontFace(address, family);
        return family;
      }
      default:
        return this.source.bytes(address, progress);
    }
  }

  /** The address to fetch. */
  addressOf(url: string): string {
    if (url.startsWith("data:")) return url;
    const formatted = this.formatUrl(url);
    return /^(\w+:)?\/\//.test(formatted) || formatted.startsWith("/") ? formatted : this.basePath + formatted;
  }

  private async makeAtlas(url: string, address: string, progress: (share: number) => void): Promise<AtlasData> {
    const data = (this.given.get(address) ?? JSON.parse(await this.source.text(address))) as AtlasData;
    const names = atlasPages(nameOf(url), data, this.pageEnding(data.meta));
    let loaded = 0;
    progress(0.3);
    const pages: Page[] = await Promise.all(
      names.map(async name => {
        const page = await this.source.picture(this.addressOf(name), name);
        loaded += 1;
        progress(0.3 + (0.6 * loaded) / names.length);
        return page;
      }),
    );
    const textures = cutAtlas(nameOf(url), data, pages);
    for (const texture of textures) this._kept.set(nameOf(texture.url), texture);
    this._atlases.set(
      nameOf(url),
      textures.map(texture => nameOf(texture.url)),
    );
    if (data.meta.more) this.expect(folderOf(nameOf(url)) + data.meta.more.atlas, data.meta);
    return data;
  }

  /** Fetches an atlas as soon as nothing else is loading, or when somebody asks for one of its pictures. */
  private expect(atlas: string, { more, prefix = "" }: AtlasData["meta"]): void {
    for (const frame of more?.frames ?? []) this._behind.set(prefix + frame, atlas);
    this.whenQuiet(() => this.load(atlas, { kind: "atlas" }));
  }

  private tell(options: LoadOptions, resource: unknown): void {
    if (options.done) guard(options, options.done, resource);
  }
}

/** The address under which a resource is kept: versions are appended as a query and don't count. */
const nameOf = (url: string): string => {
  const end = url.startsWith("data:") ? -1 : url.indexOf("?");
  return end < 0 ? url : url.slice(0, end);
};

const kindOf = (name: string): Kind =>
  kindByEnding[name.slice(name.lastIndexOf(".") + 1).toLowerCase()] ?? "arraybuffer";

export const loader = new Loader();
