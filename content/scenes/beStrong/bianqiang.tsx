/*
 * Offers advice by category: three tabs above a tray with one scrolling list, whose rows each
 * carry an icon, a text and a button to go there. There is a single list for all tabs, so the game
 * has to refill it when the choice changes.
 */
import { sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Strong, Tabs, Text } from "#kit";

/**
 * Three tabs and their two gaps of 8 give the width of 3 * 190 + 16 = 586.
 */
const tab = 190;
/**
 * Also spread on the list, where the height of 644 must come after it to replace the row's 118.
 */
const row = { width: 600, height: 118 } as const;

const advice = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.beStrong.LeftBox" {...row}>
    <Frame kind="row" {...row} />
    <icon name="imgIcon" x={20} y={15} width={84} height={84} resize2Text={false} sample={{ resID: "star_b2.png" }} />
    <Strong name="labName" x={122} y={18} width={300} sample={{ text: "英雄升星" }} />
    <Text
      name="labDesc"
      x={122}
      y={52}
      width={316}
      height={54}
      wordWrap
      fontSize={sizes.small}
      sample={{ text: "星级越高，属性越强，还能解锁新的绝学。" }}
    />
    <Btn name="btnGo" label="前往" color="green" size="small" x={row.width - 146} y={34} />
  </control>
);

/** Advice on how to grow stronger. */
export default (
  <Dialog title="我要变强" width={690} height={900} close="btnReturn">
    <Tabs
      var="tabType"
      gap={8}
      width={3 * tab + 16}
      height={58}
      selectedIndex={0}
      words={["英 雄", "装 备", "资 源"]}
      choice={tab}
    />
    <Frame var="boxInfo" kind="tray" width={632} height={676}>
      <list var="listRight" x={16} y={16} {...row} height={644} spaceY={10} scroll="vertical" cell={advice} />
    </Frame>
  </Dialog>
);
