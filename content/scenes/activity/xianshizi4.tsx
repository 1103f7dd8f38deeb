/*
 * Lets the player pick one treasure from a scrolling strip and then open the chest once or ten
 * times. The strip and the line under it come first, then the spot where the chest is shown, then
 * what the player holds of the cost item, and at the bottom two boxes with the same pin, so that
 * they keep level when the page grows. In the left box the word for a free opening and the cost
 * line share the strip above the button, so only one of the two can be read at a time. The button
 * called btnRecovery is the one that opens ten.
 */
import { colors, sizes } from "#builder/art/palette";
import { ActivityPage, Btn, CostLine, Frame, Html, IconRoom, Mark, RedDot, Small, Strong } from "#kit";

/**
 * Both frames of a cell take this size, so the selected frame covers the plain one exactly; it
 * starts hidden. The list is cut to it as well: three cells and two gaps make 3 * 190 + 2 * 20 =
 * 610, the list's width. Change the two together.
 */
const treasure = { width: 190, height: 196 };

/** A treasure that can be chosen, with a few words about it. */
const TreasureCell = () => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.limit.IconGridNameCellTreasure"
    {...treasure}
    mouse
  >
    <Frame kind="row" {...treasure} />
    <Frame kind="rowSelected" name="selectBox" {...treasure} visible={false} />
    <IconRoom x={42} y={14} />
    <Strong name="name" y={124} width={190} align="center" sample={{ text: "紫金葫芦" }} />
    <Small name="heroName" y={158} width={190} align="center" color={colors.text} sample={{ text: "攻击大幅提升" }} />
  </control>
);

/** A chest in which the chosen treasure lies more often. */
export default (
  <ActivityPage buttons={<Mark kind="help" var="btnTip" />}>
    <list
      var="listItems"
      x={62}
      y={34}
      width={610}
      height={204}
      spaceX={20}
      repeatY={1}
      scroll="horizontal"
      selectEnable
      cell={<TreasureCell />}
    />
    <Frame kind="shade" x={112} y={252} width={510} height={50} />
    <Html
      var="descript"
      x={112}
      y={261}
      width={510}
      align="center"
      fontSize={26}
      color={colors.pale}
      sample={{ html: "剩余32次必出【紫金葫芦】" }}
    />
    <box var="treasureBox" x={367} y={440} width={1} height={1} />
    <row x={530} y={320} gap={6}>
      <icon var="imgIcon" width={44} height={44} sample={{ resID: "702021.png" }} />
      <Strong var="labCnt" width={62} height={44} valign="middle" sample={{ text: "12" }} />
      <Mark kind="plus" var="btnItemOutput">
        <RedDot var="imgAni" x={24} y={-10} width={24} height={24} />
      </Mark>
    </row>
    <box x={84} y={600} width={250} height={150} mouseThrough pin={{ bottom: 34 }}>
      <Strong
        var="textFree"
        text="免费"
        width={250}
        height={36}
        align="center"
        valign="middle"
        color={colors.good}
        fontSize={sizes.heading}
      />
      <CostLine var="onceBox" x={70} y={0} />
      <Btn var="btnOnce" label="开启一次" color="green" x={20} y={50} width={210} height={78} />
      <RedDot var="freedot" x={206} y={42} />
    </box>
    <box x={400} y={600} width={250} height={150} mouseThrough pin={{ bottom: 34 }}>
      <CostLine var="tenBox" x={70} y={0} />
      <Btn var="btnRecovery" label="开启十次" x={20} y={50} width={210} height={78} />
    </box>
  </ActivityPage>
);
