import { dailyAndWeekly, EventTask, TaskPage } from "../_tasks";

/** Tasks for each day of a festival, and for all of it. */
export default (
  <TaskPage {...dailyAndWeekly} chest="fest.runtime.HuntTaskCell" task={<EventTask is="fest.runtime.TaskCell" />} />
);
