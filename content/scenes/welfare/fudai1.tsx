/*
 * Lays out a preview dialog: one tab for each character of a string of eight, above a single list
 * whose cells are all built from the same prize template.
 */
import { Choice, Dialog, Frame, IconRoom, Strong, Tabs } from "#kit";

/**
 * Eight tabs and seven gaps of 4 take 8 * 72 + 28 = 604, so the 28 must follow any change of the
 * gap.
 */
const tab = 72;
/**
 * Four cells with three gaps of 16 take 600 of the list's 610.
 */
const cell = { width: 138, height: 168 } as const;

const prize = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.welfare.lucky.LuckyWelfareBagRwdBox" {...cell}>
    <Frame kind="row" {...cell} />
    <IconRoom name="imgIcon" x={16} y={14} />
    <Strong name="labRate" y={128} width={cell.width} align="center" sample={{ text: "25.00%" }} />
  </control>
);

/** What the bags of each floor may hold, with the odds. */
export default (
  <Dialog title="奖励预览" width={690} height={460}>
    <Tabs var="tabWishType" gap={4} width={8 * tab + 28} height={48}>
      {[..."一二三四五六七八"].map((floor, index) => (
        <Choice name={`item${index}`} label={`${floor}层`} labelSize={20} width={tab} />
      ))}
    </Tabs>
    <list var="listRwd" width={610} height={190} spaceX={16} cell={prize} />
  </Dialog>
);
