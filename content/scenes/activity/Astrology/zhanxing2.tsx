/*
 * Fits the shared page of daily and weekly tasks into a window: the classes of chest and task and
 * the height are given here, while `dailyAndWeekly` brings the field names, tabs and chest count.
 */
import { Dialog, TimeLeft } from "#kit";
import { dailyAndWeekly, EventTask, Tasks } from "../_tasks";

/**
 * The window is 90 higher and the content starts 90 down, so both end at 1100.
 */
const [width, height] = [734, 1010];

/** Tasks for the stars, over the wheel. */
export default (
  <Dialog title="占星任务" width={width} height={height + 90} padding={0}>
    <box y={90} width={width} height={height} mouseThrough>
      <TimeLeft x={(width - 270) / 2} y={0} />
      <box y={44} width={width} height={height - 44} mouseThrough>
        <Tasks
          {...dailyAndWeekly}
          chest="Astrology.AstrologyTaskRwdCell"
          height={height - 54}
          task={<EventTask is="Astrology.AstrologyTaskCell" />}
        />
      </box>
    </box>
  </Dialog>
);
