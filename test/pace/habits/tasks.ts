import { achievement, questTask, target, targetChest } from "#client/gamePlay/rules/taskTables";
import { isClaimed } from "#server/features/achievements";
import type { Gamer } from "../Gamer";

/** Hands in what is done: the quest, the targets of the day and the week, and achievements. */
export function tasks(me: Gamer): void {
  while (handInQuest(me));
  takeTargets(me);
  takeAchievements(me);
}

function handInQuest(me: Gamer): boolean {
  // the newer one of the two messages that tell of it
  const quest = me.heard("9.1", "9.2").at(-1)?.infos?.[0];
  const row = me.world.tables
    .get("mydb_task_tbl")
    .find(quest?.taskid ?? 0)
    ?.as(questTask);
  return row !== undefined && (quest?.insnum ?? 0) >= row.condition && me.ask("9.3", { taskid: row.id });
}

function takeTargets(me: Gamer): void {
  const { tables } = me.world;
  const pages = me.heard("9.12").at(-1)?.infos ?? [];
  for (const { tasktype, infos = [], log = [], point = 0, prize = 0 } of pages) {
    for (const { index, type, cnt4Cpl, panelType } of tables
      .get("mydb_meirimubiao_tbl")
      .rows.map(row => row.as(target))) {
      const done = infos.find(({ nIndex }) => nIndex === type)?.nVal ?? 0;
      if (panelType === tasktype && done >= cnt4Cpl && !log.includes(index)) me.ask("9.11", { theindex: index });
    }
    const chests = tables.get("mydb_meirijiangli_tbl").rows.map(row => row.as(targetChest));
    if (chests.some(({ type, liveless, index }) => type === tasktype && liveless <= point && !(prize & (1 << index))))
      me.ask("9.13", { tasktype });
  }
}

/** The player is only told what is new, so all that he has heard counts. */
function takeAchievements(me: Gamer): void {
  const rows = me.world.tables.get("mydb_chengjiu_tbl");
  const values = new Map(me.heard("9.45").flatMap(({ infos = [] }) => infos.map(one => [one.nIndex!, one.nVal ?? 0])));
  for (const [nIndex, value] of values)
    if (value >= rows.find(nIndex)!.as(achievement).cnt4Cpl && !isClaimed(me.player, nIndex))
      me.ask("9.44", { nIndex });
  me.ask("9.46");
}
