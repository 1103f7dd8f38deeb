import { Framework } from "#client/vudra/framework/Framework";
import type { ShownChip } from "./chip";

/** A curio's name with its level; developers see its number too. */
export function chipName({ baseInfo, chipInfo }: ShownChip & { chipInfo?: { onlyid?: number } }): string {
  const number = Framework.getInstance().isDebug && chipInfo ? ` ${chipInfo.onlyid ?? ""}` : "";
  return baseInfo.name + number + (chipInfo?.level ? `+${chipInfo.level}` : "");
}
