/*
 * Offers one wide box for the trial tower and a grid of six smaller ones for the factions. The
 * grid is generated from the faction table, where the position in the table gives both the box's
 * variable name and its place.
 */
import { heroSigns } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Frame, Html, OnDark, Page, RedDot, Strong } from "#kit";

/**
 * Two columns fill the width exactly: 2 * 330 + 30 = 690. Three rows need 3 * 196 + 2 * 22 = 632
 * of the 640 available. Index 3 lands at x = 360, y = 218. The mask dims flag and name, while the
 * opening days and the red dot come after it and stay bright.
 */
const box = { width: 330, height: 196 } as const;
/** The factions in the order of their boxes, with the number of their flag. */
const factions = [
  ["水", 1],
  ["火", 0],
  ["风", 2],
  ["雷", 3],
  ["阳", 4],
  ["阴", 5],
] as const;

/** The ways into the trial tower and the six faction towers. */
export default (
  <Page title="试炼之塔" background="night" gap={14}>
    <box var="boxPractice" width={690} height={230} mouse>
      <Frame kind="rowSelected" width={690} height={230} />
      <picture skin="ui/shilianzhita/img_ta.png" x={20} y={14} width={200} height={202} />
      <Strong text="试炼塔" x={250} y={50} fontSize={sizes.title} />
      <Strong name="floor" x={250} y={120} fontSize={sizes.heading} color={colors.brown} sample={{ text: "12层" }} />
      <RedDot var="imgTipPrac" x={650} y={4} />
    </box>
    <box width={690} height={640}>
      {factions.map(([name, flag], index) => (
        <box
          var={`box${index}`}
          x={(index % 2) * (box.width + 30)}
          y={Math.floor(index / 2) * (box.height + 22)}
          {...box}
          mouse
        >
          <Frame kind="row" {...box} />
          <picture skin={heroSigns.flags[flag].skin} x={24} y={36} width={70} height={82} />
          <Strong text={`${name}之塔`} x={112} y={50} fontSize={sizes.heading} />
          <picture name="imgMask" skin="ui/baseUI/zhezhao1.png" sizeGrid="15,15,15,15" {...box} alpha={0.35} />
          <Html name="desc" x={12} y={138} width={306} align="center" sample={{ html: "周一、周四开放" }} />
          <RedDot name="tip" x={298} y={-4} />
        </box>
      ))}
    </box>
    <OnDark text="每座塔每周开放两天，点击进入" fontSize={sizes.small} />
  </Page>
);
