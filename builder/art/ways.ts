import type { GlyphName } from "./items/items";

/** What stands for each way to grow stronger after a defeat: a thing and the number of its colours, by file. */
export const waySigns = {
  bq_yingxiong: ["helmet", 0],
  bq_zhaomu: ["ticket", 3],
  bq_baowu: ["orb", 1],
  bq_zhenfa: ["flag", 1],
  bq_zhuangbei: ["armour", 4],
  bq_buzhen: ["spear", 2],
  bq_guaji: ["chest", 4],
} satisfies Record<string, [GlyphName, number]>;
