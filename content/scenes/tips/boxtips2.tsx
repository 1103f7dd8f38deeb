/*
 * Lays out a dialog in which each reward has its own counter with minus and plus, above the number
 * of boxes left and the button to open them.
 */
import { Btn, Dialog, Frame, IconRoom, Mark, Sign, Strong, Text } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.tips";

/**
 * Three cells fill a line exactly: 3 * 176 + 2 * 16 = 560. The list is 608 high inside a panel of
 * 508, so it is the panel that scrolls.
 */
const choice = (
  <control is={`${screens}.SelectNumGrid`} width={176} height={188}>
    <control is={`${screens}.SelectTipCell`} name="item" x={35} y={0} width={106} height={140} mouse>
      <IconRoom x={0} y={0} />
      <Text name="name" fontSize={20} x={-20} y={114} width={146} align="center" sample={{ text: "玄铁重剑" }} />
    </control>
    <Mark kind="minus" name="red" x={14} y={142} />
    <Strong name="num" x={60} y={150} width={56} align="center" sample={{ text: "1" }} />
    <Mark kind="plus" name="add" x={116} y={142} />
  </control>
);

/** How many boxes of a stack go to which reward. */
export default (
  <Dialog title="选择奖励" width={670} height={820}>
    <Frame kind="tray" width={600} height={540}>
      <panel var="pList" x={20} y={16} width={560} height={508} scroll="vertical">
        <list var="listItems" x={0} y={0} width={560} height={608} spaceX={16} spaceY={20} cell={choice} />
      </panel>
      <Sign kind="more" var="imgArrow" x={278} y={500} />
    </Frame>
    <Text var="labLeft" sample={{ text: "剩余宝箱：3" }} />
    <Btn var="btnDone" label="打 开" />
  </Dialog>
);
