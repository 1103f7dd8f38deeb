/*
 * Lays out a dialog in which one of several signs is picked from a grid and paid for. The grid
 * repeats the `sign` cell; below it stand the points, the cost and the button that confirms the
 * choice.
 */
import { Btn, Dialog, Frame, Strong, Text } from "#kit";

/**
 * One choice with its price. `selectBox` lies exactly over `icon` and starts hidden, so both must
 * keep the same place and size. The grid has no room to spare in width: 3 cells of 170 and 2 gaps
 * of 16 make 542, the list's width.
 */
const sign = (
  <box width={170} height={190} mouse>
    <picture name="icon" x={20} width={130} height={130} sample={{ skin: "ui/longshenjitan/img_job0.png" }} />
    <picture
      name="selectBox"
      x={20}
      width={130}
      height={130}
      visible={false}
      sample={{ skin: "ui/longshenjitan/img_job01.png" }}
    />
    <row x={32} y={140} width={120} gap={6}>
      <picture name="costImg" width={36} height={36} sample={{ skin: "icon/701025.png" }} />
      <Strong name="cost" width={80} sample={{ text: "2000" }} />
    </row>
  </box>
);

/** The stars name a great hero: the player chooses only his camp. */
export default (
  <Dialog title="占卜" height={760}>
    <Text text="选择一个星象，必得一名该阵营的五星英雄" width={570} align="center" />
    <Frame kind="tray" width={570} height={420} padding={[12, 14]}>
      <list
        var="listItems"
        width={542}
        height={396}
        repeatX={3}
        spaceX={16}
        spaceY={12}
        selectEnable
        cell={sign}
        sample={{ array: [1, 2, 3, 4, 5, 6] }}
      />
    </Frame>
    <box width={570} height={44} mouseThrough>
      <Text text="许愿积分" x={60} y={10} />
      <Strong var="labCoin" x={160} y={10} sample={{ text: "1200" }} />
      <box var="boxCost" x={310} width={220} height={44} mouseThrough>
        <picture var="imgIcon" x={0} y={2} width={40} height={40} mouse sample={{ skin: "icon/701025.png" }} />
        <Strong var="labHave" x={48} y={9} sample={{ text: "1200/2000" }} />
      </box>
    </box>
    <Btn var="btnDone" label="占 卜" />
  </Dialog>
);
