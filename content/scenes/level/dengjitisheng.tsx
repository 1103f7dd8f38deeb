/*
 * Shows the old and new level on either side of an arrow, then the rewards and the functions now
 * open. boxBody stacks these parts, so a change in the height of one moves those below it.
 * newFunction is the cell that listFunc repeats.
 */
import { frames } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Frame, Heading, OnDark, RewardCell, Sign, Small, Strong, Text } from "#kit";

/**
 * Where the frame begins inside boxWindow. The stack starts 34 lower, at 224, and the closing sign
 * 12 higher, at 178, so both follow this number.
 */
const top = 190;
const width = 690;
/**
 * Shared by the cell, its frame and listFunc. The list sets its height after the spread, since the
 * later attribute wins: 320 holds three rows, 3 * 100 + 2 * 8 = 316, and further ones need
 * scrolling.
 */
const row = { width: 600, height: 100 } as const;

/**
 * labCon starts at 600 - 222 = 378 and is 200 wide, so it ends 22 short of the right edge.
 */
const newFunction = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.level.NewFunctionCell" {...row}>
    <Frame kind="row" {...row} />
    <icon name="imgFun" x={18} y={10} width={76} height={76} resize2Text={false} sample={{ resID: "cup_f2.png" }} />
    <Strong name="labFun" x={112} y={18} width={240} sample={{ text: "排行榜" }} />
    <Text name="labDesc" x={112} y={54} width={470} fontSize={sizes.small} sample={{ text: "看看谁是最强的人" }} />
    <Text name="labCon" x={row.width - 222} y={18} width={200} align="right" bold sample={{ text: "(已开启)" }} />
  </control>
);

const Level = (props: { var: string }) => (
  <OnDark
    width={150}
    height={60}
    align="center"
    valign="middle"
    font={fonts.title}
    fontSize={44}
    color={colors.gold}
    sample={{ text: "36级" }}
    {...props}
  />
);

/** A new level: what it has brought, and what it opens. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ centerX: 0, centerY: 0 }}>
    <box var="boxWindow" width={750} height={900} pin={{ centerY: -20 }}>
      <picture {...frames.dialog} x={30} width={width} height={700} pin={{ top, bottom: 0 }} mouse />
      <box var="boxEff" x={375} y={106} width={1} height={1} />
      <vbox var="boxBody" x={30} y={top + 34} width={width} gap={14} align="center">
        <Frame kind="shade" direction="row" width={430} height={66} gap={10} align="center" justify="center">
          <Level var="labOldLev" />
          <OnDark text="➜" width={60} align="center" fontSize={40} color={colors.gold} font={fonts.title} />
          <Level var="labCurLev" />
        </Frame>
        <Heading title="升级奖励" />
        <box var="boxRwd" width={row.width} height={148}>
          <list
            var="listRwd"
            width={232}
            height={148}
            repeatY={1}
            spaceX={20}
            cell={<RewardCell />}
            pin={{ centerX: 0 }}
          />
        </box>
        <Heading title="新功能" />
        <list var="listFunc" {...row} height={320} spaceY={8} scroll="vertical" cell={newFunction} />
        <box width={row.width} height={32}>
          <Small text="点击任意位置关闭" width={row.width} height={32} align="center" valign="middle" />
          <Sign kind="more" var="imgMore" x={row.width - 60} />
        </box>
      </vbox>
      <Sign kind="close" var="imgClose" x={658} y={top - 12} mouse />
    </box>
  </scene>
);
