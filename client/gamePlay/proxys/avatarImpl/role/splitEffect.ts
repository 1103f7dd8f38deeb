import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";

/** Reads "<effect>-<motion>"; without an effect both are empty. */
export function splitEffect(text?: string): [id: string, motion: string] {
  if (!text || !StrTools.validResID(text)) return ["", ""];
  const [id, motion = "start"] = text.split("-");
  return [id, motion];
}
