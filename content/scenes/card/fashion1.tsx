/*
 * Builds a dialog with the collection's level on top and a scrolling list below, in which a row
 * pairs a condition with the attributes it brings.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, Html, Mark, Sign, Strong, Text } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * The size of a row, for its control, its frame and the width of the list. The list sets its
 * height of 610 after spreading this, and that order matters: the other way round it would be 112
 * high.
 */
const row = { width: 560, height: 112 } as const;

/**
 * Three attributes fit side by side: 3 * 166 + 2 * 10 = 518 of 520.
 */
const level = (
  <control is={`${screens}.card.feature.FeatureCollBox`} {...row}>
    <Frame kind="row" {...row} />
    <Html name="desc" x={24} y={16} width={512} sample={{ html: "收藏等级达到3" }} />
    <list
      name="attrs"
      x={24}
      y={62}
      width={520}
      height={30}
      repeatY={1}
      spaceX={10}
      cell={
        <control is={`${screens}.Others.AttrCell`} width={166} height={30}>
          <Text name="labName" fontSize={20} sample={{ text: "攻击加成:" }} />
          <Strong name="labAttr" x={96} fontSize={20} color={colors.good} sample={{ text: "0.5%" }} />
        </control>
      }
    />
  </control>
);

/** What the collection of skins gives to all heroes. */
export default (
  <Dialog title="皮肤收藏" height={880}>
    <box width={560} height={50}>
      <Text text="收藏等级" x={180} y={10} />
      <Strong var="labLev" x={290} y={6} fontSize={30} color={colors.amber} sample={{ text: "6" }} />
      <Mark kind="help" var="btnIntro" x={350} y={0} />
    </box>
    <list var="listRank" {...row} height={610} repeatX={1} spaceY={8} scroll="vertical" cell={level} />
    <Sign kind="more" var="imgDown" visible={false} />
  </Dialog>
);
