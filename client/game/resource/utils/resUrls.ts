import type { ResType } from "./ResType";
import { resKinds } from "./resKinds";

/** The address of each type; the framework's properties may change them. */
export const resBaseUrls = new Map<string, string>(Object.entries(resKinds).map(([type, { url }]) => [type, url]));

/** The address of a resource, relative to the resource root; nothing for an unknown type. */
export function getFullResUrl(type: ResType, id: string | number, clip?: string): string;
export function getFullResUrl(type: string, id: string | number, clip?: string): string | undefined;
export function getFullResUrl(type: string, id: string | number, clip?: string): string | undefined {
  const url = resBaseUrls.get(type)?.replace("{0}", () => String(id));
  return clip ? url?.replace("{1}", () => clip) : url?.replace("/{1}", "");
}
