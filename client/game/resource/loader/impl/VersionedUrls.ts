import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { type ResVersion, readVersions, versionKey } from "#client/game/resource/format/versions";
import type { ByteArray } from "#client/simAPI/ByteArray";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { device } from "#engine/host/device";

/** Turns addresses of resources into those to fetch: with the variant that suits the device, and the current version. */
export class VersionedUrls {
  /** Whether the device shows textures in the ASTC form. */
  static astc = false;

  private _versions = new Map<string, ResVersion>();

  /** @param _ownVersion the version of the file that holds all others */
  constructor(private readonly _ownVersion = "") {}

  /** Takes in the versions file, inflated. */
  read(file: ByteArray): void {
    this._versions = readVersions(file);
  }

  /** The version of an address, as it stands in the query. */
  versionOf(key: string): string {
    const version = this._versions.get(key)?.version;
    return version ? String(version) : key === "resCfg/resCfg" ? this._ownVersion : "";
  }

  customFormat(address: string): string {
    let url = address;
    let key = versionKey(url);
    const change = (to: (path: string) => string): void => {
      url = to(url);
      key = to(key);
    };
    if (GameArgs.args?.hx && !url.includes("_hx") && this._versions.get(key)?.isHX)
      change(path => path.replace("/", "_hx/"));
    if (this.wantsKTX(url, key)) change(StrTools.toKTXPath);
    const version = url.includes("?v=") ? "" : this.versionOf(key);
    return version ? `${url}?v=${version}` : url;
  }

  private wantsKTX(url: string, key: string): boolean {
    if (!VersionedUrls.astc || !(GameArgs.args?.astc || device.iPhone) || StrTools.isKTXPath(url)) return false;
    return Boolean(this._versions.get(key)?.isKTX || this._versions.get(StrTools.toKTXPath(key))?.isKTX);
  }
}
