import type { Drawing } from "./Sketch";
import { hub } from "./training";

/** The ways to the groups of rankings. */
export const rankingDrawings: Readonly<Record<string, Drawing>> = {
  paihang_jindu: hub({ title: "进度排行", mood: "morning", thing: "flag" }),
  paihang_yangcheng: hub({ title: "养成排行", mood: "evening", thing: "helmet" }),
  paihang_kuafu: hub({ title: "跨服排行", mood: "night", thing: "cup" }),
};
