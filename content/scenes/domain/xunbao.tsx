/*
 * Lays out a full-height screen of 750 by 1334 in layers, since later elements are drawn over
 * earlier ones: the backgrounds, then the treasure with its clock, then the controls at the foot.
 * The two effect boxes inside boxTreasure are single points that ignore the mouse, so a press on
 * an effect still counts for boxTreasure. In the foot, labMaxLev starts hidden and lies across the
 * same strip as boxUp; code that shows it has to hide boxUp, or the text runs over the upgrade
 * button.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, Progress, RedDot, Ribbon, Sign } from "#kit";

/**
 * A blue button of the lower row. It is 150 wide, so neighbours need x values more than 150 apart:
 * 20, 200 and 400 here, with the red btnFloor written out at 580 and ending at 730. The dot is the
 * var of a red dot that starts 20 pixels before the right edge; without it none is made, as for
 * btnEarn and btnShop.
 */
const Way = ({ name, label, x, dot }: { name: string; label: string; x: number; dot?: string }) => (
  <Btn var={name} label={label} color="blue" x={x} y={96} width={150} height={62}>
    {dot && <RedDot var={dot} x={130} y={-6} />}
  </Btn>
);

/** The player's own territory: a cove in which a treasure grows by itself. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_lingdi.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box var="boxEff" x={375} y={520} width={1} height={1} mouseEnabled={false} pin={{ centerY: -147 }} />
    <Ribbon title="我的领地" x={165} y={16} />
    <Mark kind="help" var="btnIntro" x={690} y={34} />

    <Frame kind="shade" x={225} y={112} width={300} height={52} mouseEnabled={false}>
      <OnDark text="领地等级" x={56} y={12} color={colors.gold} />
      <OnDark var="labLev" x={176} y={8} width={70} fontSize={sizes.heading} sample={{ text: "12" }} />
    </Frame>

    <box var="boxTreasure" x={175} y={640} width={400} height={260} mouse pin={{ centerX: 0, centerY: 106 }}>
      <box var="imgEff" x={200} y={190} width={1} height={1} mouseEnabled={false} />
      <box var="imgEffTreasure" x={200} y={130} width={1} height={1} mouseEnabled={false} />
      <RedDot var="imgTipRwd" x={290} y={40} />
    </box>
    <box x={175} y={930} width={400} height={70} mouseEnabled={false} pin={{ centerX: 0, centerY: 300 }}>
      <Sign kind="clock" x={122} y={0} />
      <OnDark var="labTime" x={164} y={5} width={120} sample={{ text: "03:25:10" }} />
      <Progress var="proTime" color="orange" x={0} y={40} width={400} />
    </box>

    <box x={0} y={1024} width={750} height={310} mouseThrough pin={{ bottom: 0 }}>
      <box var="boxUp" x={165} width={420} height={82} mouseThrough>
        <Frame
          kind="shade"
          x={0}
          y={10}
          width={240}
          height={60}
          direction="row"
          gap={8}
          align="center"
          padding={[0, 14]}
        >
          <icon var="imgSrc" width={44} height={44} mouse sample={{ resID: "701017.png" }} />
          <OnDark var="labSrc" width={160} fontSize={sizes.small} sample={{ text: "1280/1200" }} />
        </Frame>
        <Btn var="btnUp" label="升 级" x={240} y={4} width={180}>
          <RedDot var="imgTipUp" x={158} y={-4} />
        </Btn>
      </box>
      <OnDark
        var="labMaxLev"
        text="领地已达最高等级"
        y={28}
        width={750}
        align="center"
        fontSize={sizes.heading}
        color={colors.gold}
        visible={false}
      />
      <Way name="btnEarn" label="我的城池" x={20} />
      <Way name="btnReport" label="战报" x={200} dot="imgTipRecord" />
      <Way name="btnShop" label="领地商店" x={400} />
      <Btn var="btnFloor" label="征战四方" color="red" x={580} y={96} width={150} height={62} />
      <Mark kind="back" var="btnClose" x={16} y={216} />
    </box>
  </scene>
);
