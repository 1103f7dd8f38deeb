/*
 * Stacks a title, a list of timed buffs and a closing hint on one background. The background takes
 * the mouse, while the boxes of title and hint have it switched off, so that a click on them is
 * not caught there. At the start there is room for one row: the list ends at 60 + 115 = 175, and
 * the hint follows at 180.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { OnDark, Small } from "#kit";

const row = { width: 500, height: 115 } as const;

/**
 * Time and description both end at 482, which keeps one right edge. A second row needs 116 more
 * height, 115 for itself and 1 for the gap.
 */
const buff = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Escort.EscortBuffCell" {...row}>
    <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={18} y={14} width={88} height={88} />
    <icon name="imgIcon" x={26} y={22} width={72} height={72} sample={{ resID: "buff_shield_1_840002.png" }} />
    <OnDark name="labName" x={122} y={18} color={colors.gold} sample={{ text: "护镖军令" }} />
    <OnDark name="labtime" x={360} y={18} width={122} align="right" sample={{ text: "00:24:10" }} />
    <OnDark
      name="labDesc"
      x={122}
      y={54}
      width={360}
      height={52}
      fontSize={sizes.small}
      wordWrap
      sample={{ text: "守护镖车的英雄受到的伤害减少15%" }}
    />
  </control>
);

/** What holds for all carts now. It is as high as its rows. */
export default (
  <scene width={row.width} height={220} pin={{ centerX: 0, centerY: 0 }}>
    <picture name="backGround" {...frames.tip} x={0} y={0} width={row.width} height={220} mouse />
    <box y={0} width={row.width} height={56} mouseEnabled={false}>
      <OnDark text="限时军令" y={16} width={row.width} align="center" color={colors.gold} />
    </box>
    <list var="listBuffs" y={60} width={row.width} height={115} repeatX={1} spaceY={1} cell={buff} />
    <box var="imgTips" y={180} width={row.width} height={30} mouseEnabled={false}>
      <Small text="点击空白处关闭" width={row.width} align="center" color={colors.pale} />
    </box>
  </scene>
);
