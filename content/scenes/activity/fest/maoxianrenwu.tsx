import { RewardRow } from "#kit";
import { TaskPage } from "../_tasks";

/** Tasks for each day of a festival, and for all of it. */
export default (
  <TaskPage
    names={{
      tabs: "tabContentType",
      tasks: "listTask",
      more: "imgTipNext",
      done: "labPro",
      preview: "imgPreviewBG",
      things: "listPrivew",
    }}
    tabs={[
      { label: "每日任务", dot: "imgTipDaily" },
      { label: "每周任务", dot: "imgTipWeek" },
    ]}
    chest="fest.runtime.HuntTaskCell"
    chests={5}
    task={
      <RewardRow
        is="fest.runtime.TaskCell"
        names={{ rewards: "rwd", button: "oper", dot: "tip", progress: "pro", goal: "desc" }}
      />
    }
  />
);
