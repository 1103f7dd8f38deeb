import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { type ResVersion, readVersions, versionKey } from "#client/game/resource/format/versions";
import type { ByteArray } from "#client/simAPI/ByteArray";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { device } from "#engine/host/device";
import type { AtlasData } from "#engine/load/atlas";
import { getPainter } from "#engine/Painter";
import { getPlatform } from "./platform";

/** Beside the pictures of a folder lie files that have no other form. */
const picture = /\.(png|jpg|webp)(\?|$)/;

/** Turns addresses of resources into those to fetch: with the variant that suits the device, and the current version. */
export class VersionedUrls {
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
    // an app looks for files that it has brought along, by their plain names
    const version = globalThis.appShell || url.includes("?v=") ? "" : this.versionOf(key);
    return version ? `${url}?v=${version}` : url;
  }

  private wantsKTX(url: string, key: string): boolean {
    if (!getPainter()?.compressed?.astc || !(GameArgs.args?.astc || device.iPhone) || !picture.test(url)) return false;
    return Boolean(this._versions.get(key)?.isKTX || this._versions.get(StrTools.toKTXPath(key))?.isKTX);
  }
}

/** The ending of the pages that an atlas has for this device. Older iPhones had a form of their own, which browsers lack. */
export function pageEnding({ astc, compressTextureAndroid }: AtlasData["meta"]): string {
  const shows = getPainter()?.compressed;
  if (!shows || getPlatform()?.wxApp) return ".png";
  const hasAstc = astc && shows.astc && !globalThis.appShell && (device.android || device.iOS);
  const hasEtc = compressTextureAndroid && shows.etc2 && device.android;
  return hasAstc || hasEtc ? ".ktx" : ".png";
}
