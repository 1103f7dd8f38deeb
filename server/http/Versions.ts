import { readFileSync, statSync } from "node:fs";
import { type ResVersion, readVersions, versionKey } from "#client/game/resource/format/versions";
import { Bytes } from "#client/simAPI/Bytes";

/** The page's program: the names of these files change with what they hold. */
const named = /^\/assets\//;
/** What belongs to the program of the same build, and serves no other. */
const bound = /^\/(resCfg|uiCfg|template|protobuf)\//;

/**
 * The versions that clients are told of. What is asked for by its current version may be kept for good; a page that is still
 * open from before a build asks by old ones, and must not keep the new content under them.
 */
export class Versions {
  private _own = "";
  private _versions: ReadonlyMap<string, ResVersion> = new Map();

  /** @param _file the versions file; `_name` is its own address */
  constructor(
    private readonly _file: string,
    private readonly _name: string,
  ) {}

  /** The version of the versions file itself. */
  get own(): string {
    const found = statSync(this._file, { throwIfNoEntry: false });
    const now = found ? Math.round(found.mtimeMs).toString(36) : "";
    if (now !== this._own) {
      const data = new Bytes(now ? readFileSync(this._file) : undefined);
      if (now) data.uncompress();
      this._versions = now ? readVersions(data) : new Map();
      this._own = now;
    }
    return this._own;
  }

  /** The address of the versions file itself. */
  get url(): string {
    return `${this._name}?v=${this.own}`;
  }

  /** A resource's address as the client will ask for it. */
  urlOf(name: string): string {
    const version = this.own && this._versions.get(versionKey(name))?.version;
    return version ? `${name}?v=${version}` : name;
  }

  isLasting(url: string): boolean {
    return named.test(url) || this.isCurrent(url) === true;
  }

  /** Whether a page asks that was opened before the last build, and would get what doesn't fit its program. */
  isOutdated(url: string): boolean {
    return bound.test(url) && this.isCurrent(url) === false;
  }

  /** Whether an address names the present version; nothing when it names none. */
  private isCurrent(url: string): boolean | undefined {
    const [path, query] = url.split("?");
    const version = query && new URLSearchParams(query).get("v");
    if (!version) return undefined;
    const { own } = this;
    const name = decodeURIComponent(path.slice(1));
    return version === (name === this._name ? own : String(this._versions.get(versionKey(name))?.version));
  }
}
