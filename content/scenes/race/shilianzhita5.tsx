/*
 * Lays out the entrances to the towers: one wide box for the trial tower and, below it, a grid of
 * two columns and three rows for the factions. A box is named by its position but takes its
 * picture by the faction's number, so box0 shows zhongzuta_1 and box1 shows zhongzuta_0. Code that
 * handles a box must go through the same order.
 */
import { colors, sizes } from "#builder/art/palette";
import { Html, OnDark, Page, RedDot } from "#kit";

/**
 * Gives the box that takes the mouse and its picture the same size.
 */
const tower = { width: 690, height: 230 } as const;
/**
 * Columns are 360 apart and rows 238. Index 3 thus stands at x = 360 and y = 238, and the right
 * column ends at 690, the width of the page's content.
 */
const box = { width: 330, height: 220 } as const;
/** The factions by their numbers, in the order of their boxes: water, fire, wind, thunder, sun and moon. */
const factions = [1, 0, 2, 3, 5, 4];

/** The ways into the trial tower and the six faction towers. */
export default (
  <Page title="试炼之塔" background="aboveTheClouds" gap={18} spread>
    <box var="boxPractice" {...tower} mouse>
      <picture skin="ui/shilianzhita/ta_shilian.png" {...tower} />
      <box var="boxEff" x={582} y={120} width={1} height={1} />
      <OnDark text="已登上" x={30} y={110} />
      <OnDark name="floor" x={120} y={100} fontSize={sizes.title} sample={{ text: "12层" }} />
      <OnDark text="一层一层向上，赢取丰厚奖励" x={30} y={170} fontSize={sizes.small} />
      <RedDot var="imgTipPrac" x={656} y={-6} />
    </box>
    <box width={690} height={3 * (box.height + 18)}>
      {factions.map((faction, index) => (
        <box
          var={`box${index}`}
          x={(index % 2) * (box.width + 30)}
          y={Math.floor(index / 2) * (box.height + 18)}
          {...box}
          mouse
        >
          <picture name="bg" skin={`ui/shilianzhita/zhongzuta_${faction}.png`} {...box} />
          <picture
            name="imgMask"
            skin="ui/baseUI/zhezhao1.png"
            sizeGrid="15,15,15,15"
            x={4}
            y={4}
            width={box.width - 8}
            height={box.height - 12}
            alpha={0.4}
          />
          <Html name="desc" x={16} y={168} width={298} color={colors.pale} sample={{ html: "周一、周四开放" }} />
          <RedDot name="tip" x={298} y={-6} />
        </box>
      ))}
    </box>
    <OnDark text="每座塔每周开放两天，点击进入" fontSize={sizes.small} />
  </Page>
);
