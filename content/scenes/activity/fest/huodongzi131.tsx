/*
 * Lays out a dialog in which tiers of prizes are stacked in vBox, with a hint and a confirm button
 * below them. A row count goes into tier, which sizes its block from it and hands prize to its
 * list as the cell.
 */
import { Btn, Dialog, Frame, Html, IconRoom, Sign, Strong } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.fest";
/**
 * Five tiles of 104 and four gaps of 20 fill the 600 of the list, which leaves 5 on both sides.
 */
const width = 610;
/**
 * A row takes size + 6. Two rows give a list of 2 * 110 - 6 = 214 in a block of 46 + 220 = 266.
 */
const size = 104;

/** A prize, with a tick while it is chosen. */
const prize = (
  <control is={`${screens}.FestDiscJLItemCell`} width={size} height={size} mouse>
    <IconRoom x={0} y={0} scale={size / 106} mouseEnabled={false} />
    <box name="checkMask" width={size} height={size} visible={false} mouseEnabled={false}>
      <Frame kind="shade" width={size} height={size} />
      <Sign kind="ticked" x={(size - 56) / 2} y={(size - 48) / 2} />
    </box>
  </control>
);

/** A tier of prizes. */
const tier = (rows: number) => (
  <control is={`${screens}.FestDiscJLCell`} width={width} height={46 + rows * (size + 6)}>
    <Html name="htmlName" x={4} y={4} width={width - 8} sample={{ html: "【终极大奖】0/1" }} />
    <list
      name="listItems"
      x={5}
      y={38}
      width={600}
      height={rows * (size + 6) - 6}
      repeatX={5}
      spaceX={20}
      spaceY={6}
      scroll=""
      cell={prize}
    />
  </control>
);

/** Chooses the prizes of the wheel. */
export default (
  <Dialog title="挑选心愿" width={690} height={1210}>
    <vbox var="vBox" width={width} space={6}>
      {[2, 2, 3].map(tier)}
    </vbox>
    <Strong var="labName" y={1060} width={690} align="center" sample={{ text: "点击奖励，把它放上风车" }} />
    <Btn var="btnGet" label="选好了" size="wide" x={210} y={1096} />
  </Dialog>
);
