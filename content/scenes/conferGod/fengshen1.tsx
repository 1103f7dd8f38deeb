/*
 * Shows a scrolling grid of heroes, four to a line, above the chosen one's name, some attributes
 * and the two buttons that decide. The grid and its tray take their widths from `heroCell`, so
 * they follow the cell's size.
 */
import { Btn, ChosenMark, Dialog, Frame, HeroCell, heroCell, Sign, Strong, Text } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * The list is four cells and three gaps wide, 4 × (width + 10) - 10, and the tray is 32 wider,
 * which leaves 16 on either side.
 */
const candidate = (
  <HeroCell is={`${screens}.conferGod.ConferBagGrid`} mouse>
    <ChosenMark name="selectBox" />
  </HeroCell>
);

/**
 * Three fill the list: 3 × 170 + 2 × 15 = 540.
 */
const attribute = (
  <control is={`${screens}.Others.AttrCell`} width={170} height={30}>
    <Text name="labName" fontSize={22} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={60} fontSize={22} sample={{ text: "40" }} />
  </control>
);

/** Chooses who stands on a place of the platform. */
export default (
  <Dialog title="登台封神" height={820}>
    <Frame kind="tray" width={4 * (heroCell.width + 10) + 22} height={470}>
      <list
        var="listCard"
        x={16}
        y={16}
        width={4 * (heroCell.width + 10) - 10}
        height={440}
        repeatX={4}
        spaceX={10}
        spaceY={12}
        scroll="vertical"
        cell={candidate}
      />
      <Sign kind="more" var="imgArrow" y={442} pin={{ centerX: 0 }} visible={false} />
    </Frame>
    <Strong var="labName" width={560} height={30} align="center" text="孟小糖" />
    <list var="listUplevAttr" width={540} height={34} repeatY={1} spaceX={15} cell={attribute} />
    <row gap={40}>
      <Btn var="btnOff" label="下 台" color="blue" />
      <Btn var="btnSure" label="登 台" />
    </row>
  </Dialog>
);
