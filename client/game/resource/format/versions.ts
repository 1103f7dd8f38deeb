import { Bytes } from "#client/simAPI/Bytes";

/** The current version of a resource, and which other forms of it exist. */
export interface ResVersion {
  version: number;
  /** As a compressed texture. */
  isKTX: boolean;
  /** With alternative art. */
  isHX: boolean;
}

/** Resources below these folders have one version for each id. */
const foldersByID = ["avatar/", "effect/", "skill/", "map/"];

/** What the version of an address is filed under: the address itself, or the folder of its id. */
export function versionKey(url: string): string {
  if (!foldersByID.some(folder => url.includes(folder))) return url;
  return url.split("/").slice(0, 2).join("/");
}

/** An element that holds no others, or the end of one that does. */
const piece = /<([^\s/>]+)(?:\s[^>]*?)?(?:\/>|>([^<]*)<\/\1\s*>)|<\//g;
const signs: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&apos;" };
const toXML = (text: string): string => text.replace(/[&<>"']/g, sign => signs[sign]);
const fromXML = (text: string): string =>
  text.replace(/&(#x?)?(\w+);/g, (word, number, name) =>
    number
      ? String.fromCodePoint(Number.parseInt(name, number === "#" ? 10 : 16))
      : (Object.keys(signs).find(sign => signs[sign] === word) ?? word),
  );

/** Reads the versions file, inflated. */
export function readVersions(data: Bytes): Map<string, ResVersion> {
  data.readUTF();
  const document = data
    .readUTFBytes(data.readInt())
    .replace(/<!--.*?-->/gs, "")
    .replace(/<!\[CDATA\[(.*?)\]\]>/gs, (_, text) => toXML(text));
  const versions = new Map<string, ResVersion>();
  let fields = new Map<string, string>();
  for (const [, name, text = ""] of document.matchAll(piece)) {
    if (name) fields.set(name, fromXML(text).trim());
    else if (fields.size) {
      addVersion(versions, fields);
      fields = new Map();
    }
  }
  return versions;
}

function addVersion(versions: Map<string, ResVersion>, fields: ReadonlyMap<string, string>): void {
  const version = Number.parseInt(fields.get("resVer") ?? "", 10);
  const path = fields.get("resPath");
  if (!path || Number.isNaN(version)) throw new Error(`the versions file has a wrong entry: ${[...fields].join("; ")}`);
  versions.set(path, { version, isKTX: fields.get("isKTX") === "1", isHX: fields.get("isHX") === "1" });
}

/** The versions file, not yet compressed. */
export function writeVersions(versions: ReadonlyMap<string, Partial<ResVersion>>): Bytes {
  const flag = (name: string, set?: boolean): string => (set ? `<${name}>1</${name}>` : "");
  const entries = Array.from(versions, ([path, { version, isKTX, isHX }]) => {
    const variants = flag("isKTX", isKTX) + flag("isHX", isHX);
    return `<res><resPath>${toXML(path)}</resPath><resVer>${version}</resVer>${variants}</res>`;
  });
  const document = new TextEncoder().encode(`<resCfg>${entries.join("")}</resCfg>`);
  const data = new Bytes();
  data.writeUTF("resCfg");
  data.writeInt(document.length);
  data.writeArrayBuffer(document);
  return data;
}
