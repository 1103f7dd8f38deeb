/*
 * Lists recorded boss fights under two tabs, reusing the size and the two sides of the shared
 * fight cell but with a cell class and buttons of its own.
 */
import { battle } from "#builder/art/names";
import { Btn, Dialog, Frame, LongList, Small, Tabs } from "#kit";
import { FightSide, row } from "../video/_fights";
import { screens } from "./_altar";

/**
 * Height of the list alone; the tabs above it have to fit in what the dialog's 1120 leaves.
 */
const height = 900;

/**
 * The 304 is the side's width of 288 plus a margin of 16, written out because that width is not
 * exported. If it changes there, this number must follow, or the right side leaves its place at
 * 348.
 */
const fight = (
  <control is={`${screens}.wargod.boss.BossVideoCell`} {...row}>
    <Frame kind="row" {...row} />
    <Small name="time" x={20} y={14} width={220} sample={{ text: "26-01-05 12:30" }} />
    <Small name="round" x={row.width - 190} y={14} width={174} align="right" sample={{ text: "8/15回合" }} />
    <FightSide name="boxLeft" x={16} y={50} />
    <FightSide name="boxRight" x={row.width - 304} y={50} right />
    <picture {...battle.versus} x={row.width / 2 - 24} y={118} width={48} height={36} />
    <Small name="cha" text="【挑战方】" x={16} y={276} />
    <Small name="def" text="【防守方】" x={row.width - 116} y={276} />
    <Btn name="btnData" label="战斗数据" color="blue" size="small" x={186} y={262} width={136} height={46} />
    <Btn name="btnLook" label="回 放" size="small" x={340} y={262} width={110} height={46} />
  </control>
);

/** Fights against Chiyou that can be watched again. */
export default (
  <Dialog title="蚩尤战报" width={744} height={1120} padding={[94, 32, 0]}>
    <box var="ani1" width={1} height={1} />
    <Tabs var="tabType" labels="试炼,挑战" />
    <LongList
      var="listVideo"
      nothing="这里还没有战斗"
      more="imgNext"
      width={row.width + 28}
      height={height}
      padding={[14, 14]}
      gap={8}
      cell={fight}
    ></LongList>
  </Dialog>
);
