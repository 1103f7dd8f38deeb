import type { Elements } from "#builder/scenes/elements";
import { ActivityPage, activityRoom, ChestBar, Choice, Frame, IconCell, RedDot, RewardRow, Sign, Tabs } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity";
const inside = activityRoom.width - 40;

/** How wide a task is. */
export const taskWidth = inside;

type Props = {
  /** The fields of the tab bar, of the list and of the sign that there is more of it. */
  names: { tabs: string; tasks: string; more: string; done: string; preview: string; things: string };
  tabs: readonly { label: string; dot: string }[];
  /** The class of a chest, within the activities' folder, and how many there are. */
  chest: string;
  chests: number;
  task: Elements["list"]["cell"];
};

/** What pages with tasks for each day and for a longer time have in common. */
export const dailyAndWeekly = {
  names: {
    tabs: "tabContentType",
    tasks: "listTask",
    more: "imgTipNext",
    done: "labPro",
    preview: "imgPreviewBG",
    things: "listPrivew",
  },
  tabs: [
    { label: "每日任务", dot: "imgTipDaily" },
    { label: "每周任务", dot: "imgTipWeek" },
  ],
  chests: 5,
} as const;

/** A task of such a page. */
export const EventTask = ({ is }: { is: string }) => (
  <RewardRow is={is} names={{ rewards: "rwd", button: "oper", dot: "tip", progress: "pro", goal: "desc" }} />
);

/** Tasks on several tabs, and chests for many of them. They take the width of a page, and so much of its height. */
export const Tasks = ({
  names,
  tabs,
  chest,
  chests,
  task,
  height = activityRoom.height,
}: Props & { height?: number }) => {
  const width = (inside - 12 * (tabs.length - 1)) / tabs.length;
  return (
    <>
      <box var="boxPro" x={(activityRoom.width - 640) / 2} y={18} width={640} height={140} mouseThrough>
        <ChestBar
          is={`${screens}.${chest}`}
          bar="proRwd"
          points={names.done}
          chests="listRwd"
          count={chests}
          label="已完成"
        />
      </box>
      <Tabs var={names.tabs} gap={12} x={20} y={166} width={inside} height={54} selectedIndex={0}>
        {tabs.map(({ label, dot }, index) => (
          <Choice name={`item${index}`} label={label} width={width} height={54}>
            <RedDot var={dot} x={width - 24} y={-6} />
          </Choice>
        ))}
      </Tabs>
      <list
        var={names.tasks}
        x={20}
        y={232}
        width={inside}
        height={height - 262}
        spaceY={10}
        scroll="vertical"
        pin={{ top: 232, bottom: 30 }}
        cell={task}
      />
      <Sign kind="more" var={names.more} x={(activityRoom.width - 44) / 2} y={height - 36} pin={{ bottom: 4 }} />
      <Frame var={names.preview} kind="panel" x={200} y={150} width={252} height={136} visible={false}>
        <list var={names.things} x={15} y={15} width={600} height={106} repeatY={1} spaceX={5} cell={<IconCell />} />
      </Frame>
    </>
  );
};

/** The same as a page of an activity. Its manager is a `TaskPage`. */
export const TaskPage = (props: Props) => (
  <ActivityPage>
    <Tasks {...props} />
  </ActivityPage>
);
