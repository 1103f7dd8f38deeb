/*
 * Holds two pages in one dialog, the ranking and the season's rewards, each with a list above a
 * strip for the player himself. The pages lie exactly over each other and the rewards start
 * hidden, so switching the tab means showing one box and hiding the other. Cells use names that
 * repeat per entry, while the strips use fields of the dialog.
 */
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Frame, IconCell, LongList, Place, Portrait, Small, Strong, Tabs } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.ladder";

const width = 660;
/**
 * A row of the ranking; 32 narrower than the page, so 16 remain on each side when it is centred.
 */
const place = { width: 628, height: 100 } as const;
/**
 * Higher than a row of the ranking, because the rewards need 106: from 12 to 118 of 130.
 */
const band = { width: 628, height: 130 } as const;
/**
 * Both strips start 10 below their list, which is 756 high, and end at 766 + 124 = 890, within the
 * 900 of a page.
 */
const own = { y: 766, width, height: 124 } as const;
/**
 * Gives both pages the same place and size, so the dialog doesn't change when they are switched.
 */
const whole = { x: 0, y: 0, width, height: 900 } as const;

/**
 * A ready element and not a component: nothing in it varies here, and the list takes it as the
 * pattern for its entries.
 */
const ranked = (
  <control is={`${screens}.LadderRankBox`} {...place} mouse>
    <Frame kind="row" {...place} />
    <Place x={12} y={18} />
    <Portrait icon="imgHead" frame="border" x={86} y={10} size={80} />
    <Strong name="labName" x={186} y={34} width={240} sample={{ text: "s2.苏小小" }} />
    <Small text="战力" x={434} y={38} />
    <Strong name="labCP" x={482} y={34} width={136} color={colors.amber} sample={{ text: "318200" }} />
  </control>
);

/**
 * The medal and the written rank share the first 126 of the width, the medal centred by (126 - 64)
 * / 2 = 31, so an entry should show one of them. In the player's strip labNoRwd and listMyRwd
 * share their place in the same way, and there the text starts hidden.
 */
const rewards = (
  <control is={`${screens}.LadderRankRwdBox`} {...band}>
    <Frame kind="row" {...band} />
    <picture name="imgRank" x={31} y={33} width={64} height={64} sample={{ skin: "ui/baseUI/1st.png" }} />
    <Strong name="labRank" width={126} height={band.height} align="center" valign="middle" />
    <list name="listRwd" x={134} y={12} width={478} height={106} repeatY={1} spaceX={8} cell={<IconCell />} />
  </control>
);

/** The ranking of the ladder, and what its places bring. */
export default (
  <Dialog title="天梯排行" width={720} height={1146}>
    <Tabs var="tabType" width={440} height={58} gap={8} words={["天梯排行", "赛季奖励"]} choice={216} />
    <box width={width} height={whole.height} mouseThrough>
      <box var="boxRank" {...whole}>
        <LongList var="listRank" more="imgTipNext" width={width} height={756} cell={ranked} />
        <Frame kind="rowSelected" {...own}>
          <Portrait icon="imgMyHead" frame="imgBorder" fields size={80} x={122} y={22} />
          <Strong var="labMyName" x={222} y={46} width={220} sample={{ text: "s1.晚霞" }} />
          <Small text="战力" x={450} y={50} />
          <Strong var="labMyCP" x={498} y={46} width={136} color={colors.amber} sample={{ text: "158200" }} />
          <Strong
            var="labMyRank"
            x={8}
            width={112}
            height={own.height}
            align="center"
            valign="middle"
            sample={{ text: "暂未上榜" }}
          />
        </Frame>
      </box>
      <box var="boxRwd" {...whole} visible={false}>
        <Frame kind="tray" width={width} height={756}>
          <list
            var="listRwd"
            x={16}
            y={16}
            width={band.width}
            height={724}
            spaceY={6}
            scroll="vertical"
            cell={rewards}
          />
        </Frame>
        <Frame kind="rowSelected" {...own}>
          <Strong
            text="我的奖励"
            x={0}
            y={0}
            width={134}
            height={own.height}
            align="center"
            valign="middle"
            fontSize={sizes.small}
          />
          <Small
            var="labNoRwd"
            text="登上天梯后，赛季结束时可获得奖励"
            x={134}
            y={0}
            width={510}
            height={own.height}
            valign="middle"
            visible={false}
          />
          <list var="listMyRwd" x={134} y={9} width={510} height={106} repeatY={1} spaceX={8} cell={<IconCell />} />
        </Frame>
      </box>
    </box>
  </Dialog>
);
