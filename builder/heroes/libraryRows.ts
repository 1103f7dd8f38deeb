import { type Family, formOf, isStrong } from "./families";
import type { Cells } from "./tableText";

/** Groups of the library, from those who are met first to the last realm, with the reward for each hero. */
const groups: readonly { star: number; name: string; reward: number }[] = [
  { star: 5, name: "名动一方", reward: 50 },
  { star: 6, name: "声震四海", reward: 80 },
  { star: 9, name: "威镇八荒", reward: 120 },
  { star: 10, name: "登峰造极", reward: 200 },
  { star: 13, name: "灵动境", reward: 300 },
  { star: 14, name: "神魄境", reward: 400 },
  { star: 15, name: "轮回境", reward: 500 },
  { star: 16, name: "至尊境", reward: 600 },
  { star: 17, name: "主宰境", reward: 800 },
];
const beginners = { name: "市井百态", reward: 20 };

/** Rows that only bring a hero's story: no camp's tab lists them. */
const unlisted = { camp: -1, group: 0, name: "", reward: 0 };

/** How the library shows a form. All forms have the story, so that every owned hero has one. */
export function libraryRow(family: Family, star: number): Cells {
  const index = isStrong(family) ? groups.findIndex(group => group.star === star) : -1;
  const first = !isStrong(family) && star === family.first;
  const shown = first
    ? { camp: family.camp, group: 1, ...beginners }
    : index < 0
      ? unlisted
      : { camp: family.camp, group: index + 2, ...groups[index] };
  return {
    英雄id: formOf(family, star),
    展示等级: 20 * star + 20,
    展示阶数: Math.min(star, 6),
    所属阵营: shown.camp,
    排列顺序: family.id % 100,
    人物志: family.story,
    奖励元宝: shown.reward,
    展示飞升: 0,
    分组: shown.group,
    分组名称: shown.name || 0,
    展示异宝: 0,
    展示仙器: 0,
  };
}
