/*
 * Lays out a scrolling column of wide cards, each handled by its own TrainingCell. A card puts its
 * description and reward list over a picture. The lock box starts hidden. The level, day and star
 * texts and the red dot come after it in the card, so they are drawn above its shade and stay
 * readable on a locked card.
 */
import { colors, sizes } from "#builder/art/palette";
import { Frame, Html, IconCell, OnDark, Page, RedDot, Sign } from "#kit";

/**
 * The control, its picture and its lock box share this size. The list height depends on it too:
 * 262 plus a gap of 16 makes 278, taken four times for 1112.
 */
const room = { width: 702, height: 262 } as const;

const feature = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.training.TrainingCell" {...room} mouse>
    <picture name="imgBg" {...room} sample={{ skin: "ui/richangfuben/lilian_richang.png" }} />
    <Html
      name="htmlDesc"
      x={28}
      y={80}
      width={420}
      color={colors.pale}
      sample={{ html: "六处秘境，每天都能去搬一趟。<br/>打赢过的难度，扫荡就好。" }}
    />
    <list
      name="listRwd"
      x={26}
      y={158}
      width={432}
      height={82}
      spaceX={8}
      repeatY={1}
      scroll="horizontal"
      cell={<IconCell size={80} />}
    />
    <box name="boxLock" {...room} visible={false}>
      <Frame kind="shade" x={4} y={4} width={room.width - 8} height={room.height - 12} alpha={0.7} />
      <Sign kind="lock" x={530} y={66} />
    </box>
    <OnDark name="labLev" x={418} y={132} width={268} align="center" sample={{ text: "28级后开启" }} />
    <OnDark name="labDay" x={418} y={168} width={268} align="center" sample={{ text: "开服第3天开启" }} />
    <Html name="htmlStar" x={386} y={208} width={300} align="right" fontSize={sizes.small} />
    <RedDot name="imgTip" x={668} y={-4} />
  </control>
);

/** The hub of what can be done every day. */
export default (
  <Page title="历练" background="trainingYard" spread>
    <list var="listSys" width={702} height={4 * 278} spaceY={16} repeatY={4} scroll="vertical" cell={feature} />
  </Page>
);
