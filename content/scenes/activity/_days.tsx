import { ActivityPage, activityRoom, Btn, Choice, DayCell, Frame, IconCell, RedDot } from "#kit";

const inside = activityRoom.width - 84;
const width = 4 * 120 + 3 * 30;

type Props = {
  /** The class of a day, within the activities' folder. */
  cell: string;
  /** The tabs of what is free and of what is bought. */
  labels: readonly [free: string, paid: string];
};

/** A week of days, each with a reward, and a second week of rewards that are bought. */
export const GiftDaysPage = ({ cell, labels }: Props) => (
  <ActivityPage centred banner="imgAD">
    <radio var="tabType" x={42} y={34} width={inside} height={58} space={14}>
      {labels.map((label, index) => (
        <Choice name={`item${index}`} label={label} width={200} height={58}>
          <RedDot var={`imgTip${index}`} x={182} y={-6} />
        </Choice>
      ))}
    </radio>
    <list
      var="listDays"
      x={(activityRoom.width - width) / 2}
      y={112}
      width={width}
      height={346}
      spaceX={30}
      spaceY={14}
      repeatX={4}
      repeatY={2}
      cell={<DayCell is={cell} />}
    />
    <Frame kind="panel" x={42} y={486} width={inside} height={152}>
      <list var="listItems" x={34} y={24} width={inside - 68} height={106} spaceX={20} cell={<IconCell />} />
    </Frame>
    <Btn var="btnDone" label="领取" size="wide" x={(activityRoom.width - 270) / 2} y={662} />
  </ActivityPage>
);
