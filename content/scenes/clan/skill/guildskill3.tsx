/*
 * Lays out a dialog for one battle skill: its icon and level, the effect now and at the next
 * level, the price and the button to raise it. The level has two forms on the same spot: boxLev
 * with an arrow between two levels, and labMaxLev as a single one. Both are visible from the start
 * and overlap at x 0, so the code behind the dialog has to hide one of them.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, Sign, Strong } from "#kit";

/**
 * Common width of the head, both trays and the price row. The effect texts are 500 wide at x 20,
 * which leaves 20 on the right as well.
 */
const width = 540;

/**
 * The name given here becomes a var, not a name. The width of 110 sets the spacing of the pair:
 * the arrow starts 8 after the first level, at 118, and ends at 142, 8 before the second at 150.
 */
const Level = ({ name, x }: { name: string; x: number }) => (
  <Strong var={name} x={x} width={110} align="center" color={colors.amber} sample={{ text: "Lv.2" }} />
);

/** What one part of the price is, and what the player has of it. */
const Price = ({ icon, label }: { icon: string; label: string }) => (
  <row gap={8}>
    <icon var={icon} width={40} height={40} mouse sample={{ resID: "701005.png" }} />
    <Strong var={label} width={150} sample={{ text: "1200/400" }} />
  </row>
);

/** A battle skill: what it does, and what its next level takes. */
export default (
  <Dialog title="战 技" width={640} height={710}>
    <row width={width} gap={24}>
      <icon var="icon" width={92} height={92} sample={{ resID: "skill900012.png" }} />
      <column gap={12} align="start">
        <Strong var="labName" fontSize={30} width={300} sample={{ text: "铜墙铁壁.2级" }} />
        <box width={300} height={34}>
          <box var="boxLev" x={0} y={0} width={300} height={34}>
            <Level name="labLev1" x={0} />
            <Sign kind="right" x={118} y={2} width={24} height={30} />
            <Level name="labLev2" x={150} />
          </box>
          <Level name="labMaxLev" x={0} />
        </box>
      </column>
    </row>
    <Frame kind="tray" width={width} height={128}>
      <Strong text="当前效果" x={20} y={14} />
      <Html var="html1" x={20} y={52} width={500} sample={{ html: "永久生效：战士减伤提高6%。" }} />
    </Frame>
    <Frame kind="tray" width={width} height={128}>
      <Strong text="下级效果" x={20} y={14} />
      <Html var="html2" x={20} y={52} width={500} sample={{ html: "永久生效：战士减伤提高6.5%。" }} />
    </Frame>
    <row var="boxCost" width={width} height={48} justify="center" gap={30}>
      <Price icon="imgIconCoin" label="labCost1" />
      <Price icon="imgIconItem" label="labCost2" />
    </row>
    <Btn var="btnUp" goesInSteps label="升 级" />
  </Dialog>
);
