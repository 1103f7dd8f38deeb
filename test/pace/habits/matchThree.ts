import { matchStage, placeInEdition } from "#client/gamePlay/rules/matchThree";
import type { Gamer } from "../Gamer";

/** So many boards he plays on a day, each as long as this, in seconds. */
const boards = 4;
const board = 75;

/** The next boards of the match-3 event. He plays with some care: each brings two stars. */
export function matchThree(me: Gamer): void {
  const reached = () => me.heard("28.135").at(-1)?.maxindex;
  if (reached() === undefined || !me.isFirstToday("matchThree")) return;
  const stages = me.world.tables.get("mydb_yuansudazhansanxiao_tbl").as(matchStage);
  // before the first one he doesn't know which edition runs
  const next = () => stages.filter(({ id }) => (reached() ? id === reached()! + 1 : placeInEdition(id) === 1));
  for (let left = boards; left > 0; left--)
    if (!next().some(({ id: index, goal2: score }) => me.ask("28.135", { index, score }, board))) return;
}
