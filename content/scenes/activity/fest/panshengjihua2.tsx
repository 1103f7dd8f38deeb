/*
 * Builds a tabbed task page by handing TaskPage a map of names, the tabs, the chests and a cell
 * for the tasks. The cell stacks btnGoto, btnGet and a tick in the same spot at its right; btnGet
 * and the tick start hidden, so whoever fills the cell must switch them together or they overlap.
 */
import { Btn, Frame, Html, IconCell, Sign, Strong } from "#kit";
import { TaskPage, taskWidth } from "../_tasks";

/**
 * The item list ends at 52 + 106 = 158, which leaves 14 below it.
 */
const height = 172;
/**
 * Left edge of the column for progress and buttons: 162 wide, it ends 26 before the right edge.
 */
const side = taskWidth - 188;

/** A task of spending: one button leads to where that is done, the other one claims the reward. */
const task = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.fest.runtime.FestTombCell"
    width={taskWidth}
    height={height}
  >
    <Frame kind="row" width={taskWidth} height={height} />
    <Html
      name="labDesc"
      x={26}
      y={16}
      width={taskWidth - 214}
      sample={{ html: "消耗元宝<span color='#bc3131'>500</span>" }}
    />
    <list name="listItem" x={22} y={52} width={460} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
    <Strong name="labPro" x={side} y={34} width={162} align="center" sample={{ text: "120/500" }} />
    <Btn name="btnGoto" label="前往" color="blue" x={side} y={76} width={162} height={64} />
    <Btn name="btnGet" label="领取" color="red" x={side} y={76} width={162} height={64} visible={false} />
    <Sign kind="ticked" name="imgHasGet" x={side + 53} y={84} visible={false} />
  </control>
);

/**
 * The order matters: the index builds the dot's name, so the first label gets imgTipTab0 and the
 * last imgTipTab3.
 */
const labels = ["元 宝", "招 募", "培 养", "日 常"];

/** Tasks of spending during a festival. */
export default (
  <TaskPage
    names={{
      tabs: "tabType",
      tasks: "listTask",
      more: "imgTipDown",
      done: "labProRwd",
      preview: "imgPreview",
      things: "listPreRwd",
    }}
    tabs={labels.map((label, index) => ({ label, dot: `imgTipTab${index}` }))}
    chest="fest.runtime.FestTombRewardCell"
    chests={5}
    task={task}
  />
);
