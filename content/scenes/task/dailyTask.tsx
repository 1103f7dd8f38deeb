/*
 * Builds the task dialog, where one list and one progress box serve all three tabs. The preview
 * frame comes last, so it lies over the list, and starts hidden.
 */
import { Btn, ChestBar, Choice, Dialog, Frame, GoalRow, IconCell, RedDot, Sign, Small, Tabs } from "#kit";

const task = "gamePlay.proxys.renderImpl.sysImple.Managers.task";
/**
 * The order gives the names item0 to item2. The dots are written out because their names follow no
 * index.
 */
const tabs = [
  { label: "每 日", dot: "imgTipTab1" },
  { label: "每 周", dot: "imgTipWeek" },
  { label: "成 就", dot: "imgTipTab2" },
];
/**
 * Width of one tab. The strip is 3 * 190 + 16 = 586, two gaps of 8 included, so a fourth tab needs
 * that sum changed as well.
 */
const tab = 190;
/**
 * Leaves 35 on both sides of the dialog's 710.
 */
const width = 640;

const goal = (
  <GoalRow is={`${task}.TaskBox`} width={width} rewards={3}>
    <Btn name="btnAD" label="看视频" color="red" size="small" x={width - 142} y={42} visible={false} />
  </GoalRow>
);

/** What the player can do today, this week and in the course of the game. */
export default (
  <Dialog title="任 务" width={710} height={1016}>
    <Tabs var="tabTask" gap={8} width={3 * tab + 16} height={58} selectedIndex={0}>
      {tabs.map(({ label, dot }, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={tab}>
          <RedDot var={dot} x={tab - 24} y={-6} />
        </Choice>
      ))}
    </Tabs>
    <box var="boxPro" x={35} y={164} width={width} height={140}>
      <ChestBar is={`${task}.TaskRwdBox`} bar="proRwd" points="labProRwd" chests="listRwd" />
      <picture var="imgRes" x={0} y={4} sample={{ skin: "ui/baseUI/img_daily.png" }} />
    </box>
    <list var="listTask" x={35} y={310} width={width} height={595} spaceY={8} scroll="vertical" cell={goal} />
    <Small var="labTip" y={914} width={710} align="center" sample={{ text: "注: 日常任务将在每日0点刷新。" }} />
    <Sign kind="more" var="imgArrow" x={333} y={942} visible={false} />
    <Frame var="imgPreview" kind="panel" x={200} y={300} width={246} height={136} visible={false}>
      <list var="listShowItem" x={15} y={15} width={216} height={106} repeatY={1} spaceX={5} cell={<IconCell />} />
    </Frame>
  </Dialog>
);
