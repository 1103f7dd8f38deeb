import { Dialog, RewardRow, TimeLeft } from "#kit";
import { Tasks } from "../_tasks";

const [width, height] = [734, 1010];

/** Tasks for the stars, over the wheel. */
export default (
  <Dialog title="占星任务" width={width} height={height + 90} padding={0}>
    <box y={90} width={width} height={height} mouseThrough>
      <TimeLeft x={(width - 270) / 2} y={0} />
      <box y={44} width={width} height={height - 44} mouseThrough>
        <Tasks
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
          chest="Astrology.AstrologyTaskRwdCell"
          chests={5}
          height={height - 54}
          task={
            <RewardRow
              is="Astrology.AstrologyTaskCell"
              names={{ rewards: "rwd", button: "oper", dot: "tip", progress: "pro", goal: "desc" }}
            />
          }
        />
      </box>
    </box>
  </Dialog>
);
