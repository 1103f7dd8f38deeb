/*
 * Lays out a dialog with the chosen reward and its description on top, a selectable list of
 * rewards below and a button to confirm. In the tray, the plus sign and the icon share one
 * position.
 */
import { cells } from "#builder/art/names";
import { Btn, Dialog, Frame, Html, IconRoom } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * Cell of the list, with its selection frame hidden at first. Four fit side by side: 4 * 118 + 3 *
 * 32 = 568 of 570.
 */
const reward = (
  <control is={`${screens}.timeZL.OpRwdChooseCell`} width={118} height={118} mouse>
    <picture {...cells.selected} name="selectBox" width={118} height={118} visible={false} />
    <IconRoom name="ctn" x={6} y={6} />
  </control>
);

/** The main rewards of a pass; the player takes one of them. */
export default (
  <Dialog title="选择奖励" width={650} height={560}>
    <Frame kind="tray" width={570} height={170}>
      <IconRoom var="imgCtn" x={24} y={32} />
      <picture {...cells.add} var="imgAdd" x={24} y={32} />
      <Html var="htmlDesc" x={154} y={36} width={392} sample={{ html: "升星时可代替一名五星任意阵营英雄。" }} />
    </Frame>
    <list var="listItem2" width={570} height={118} spaceX={32} selectEnable cell={reward} />
    <Btn var="btnConfirm" label="确 定" size="wide" />
  </Dialog>
);
