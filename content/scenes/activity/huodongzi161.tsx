/*
 * Lays out a preview with tabs for the classes of prizes above one list, in which a cell shows a
 * prize and its odds.
 */
import { Choice, Dialog, Frame, IconRoom, Sign, Strong, Tabs } from "#kit";

/**
 * Four cells and three gaps of 18 take 606 of the list's 610; its height of 176 shows one row, the
 * rest is scrolled.
 */
const cell = { width: 138, height: 168 } as const;
/**
 * Width of a tab; four and their gaps take 598.
 */
const tab = 142;

const prize = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.fest.qixi.QixiLootGiftBox" {...cell}>
    <Frame kind="row" {...cell} />
    <IconRoom name="imgQua" x={16} y={14} />
    <Strong name="labName" y={128} width={cell.width} align="center" sample={{ text: "2.50%" }} />
  </control>
);

/** The prizes of a pool by their classes, with the odds. */
export default (
  <Dialog title="奖励预览" width={690} height={390}>
    <Tabs var="tabType" gap={10} width={4 * tab + 30} height={48} selectedIndex={0}>
      {["一等奖", "二等奖", "三等奖", "普通奖"].map((label, index) => (
        <Choice name={`item${index}`} label={label} width={tab} />
      ))}
    </Tabs>
    <list var="listCard" width={610} height={176} spaceX={18} spaceY={12} scroll="vertical" cell={prize} />
    <Sign kind="more" var="imgArrow" x={323} y={338} />
  </Dialog>
);
