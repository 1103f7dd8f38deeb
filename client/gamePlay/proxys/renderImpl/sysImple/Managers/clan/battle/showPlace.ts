import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { showMedal } from "../../Others/runtime/medals";

/** Shows a place in a ranking: a medal for the first three, then numbers. */
export function showPlace(imgRank: Picture, labRank: Label, rank: number | undefined): void {
  labRank.text = showMedal(imgRank, rank ?? 0) ? "" : (rank ?? "未上榜");
}
