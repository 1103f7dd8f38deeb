/*
 * Lays out a dialog whose two tabs show either the ranking or the rewards of the season. Both
 * pages fill the same area, and the second starts hidden, so a switch of tabs has to show one and
 * hide the other. Each page pairs a scrolling list with a highlighted line for the player at the
 * same height below it. The cells of the two lists are built beforehand as `ranked` and `rewards`.
 */
import { teamArena } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Frame, LongList, Place, Portrait, ShownItem, Small, Strong, Tabs, Text } from "#kit";

/**
 * Start of the class paths of both cells; the templates add a dot and the class.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.teamArena";

/**
 * Width of tabs, pages and lists. Two tabs of 327 with a gap of 6 fill it exactly: 327 + 6 + 327 =
 * 660, so a change here needs a new `choice` too.
 */
const width = 660;
/**
 * Size of a ranking cell, 32 narrower than the list that holds it. The points are its last part
 * and end at 512 + 104 = 616, within the 628.
 */
const place = { width: 628, height: 100 } as const;
/**
 * Size of a reward cell. The picture and the text for the rank share one spot: the picture's
 * middle is at 24 + 39 = 63 across and 26 + 39 = 65 down, the same as that of the centred text of
 * 126 by 130.
 */
const band = { width: 628, height: 130 } as const;
/** The player's own line, the same on both tabs. */
const own = { x: 0, y: 766, width, height: 124 } as const;
/**
 * Area of each page, given to both so that they cover each other. Its height is used up in order:
 * the list ends at 756, the player's line runs from 766 to 890, and the note about the mail begins
 * at 896. Making the list or the line higher means moving what follows.
 */
const whole = { x: 0, y: 0, width, height: 930 } as const;

/** A place of the ranking. */
const ranked = (
  <control is={`${screens}.TeamArenaRankBox`} {...place}>
    <Frame kind="row" {...place} />
    <Place x={12} y={18} />
    <Portrait icon="imgHead" frame="imgBorder" x={86} y={10} size={80} />
    <Strong name="labName" x={182} y={18} width={240} sample={{ text: "s1.慕容雪" }} />
    <Small name="labCP" x={182} y={58} width={240} color={colors.text} sample={{ text: "战力：158200" }} />
    <picture name="imgPointIcon" {...teamArena.tiers[4]} x={430} y={12} width={76} height={76} />
    <Strong name="labPoint" x={512} y={36} width={104} color={colors.amber} sample={{ text: "1680分" }} />
  </control>
);

/** What a part of all places brings. */
const rewards = (
  <control is={`${screens}.TeamArenaRankRwdBox`} {...band}>
    <Frame kind="row" {...band} />
    <picture name="imgRank" x={24} y={26} width={78} height={78} />
    <Strong name="labRank" width={126} height={band.height} align="center" valign="middle" sample={{ text: "前10%" }} />
    <list name="listRwd" x={134} y={12} width={480} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
  </control>
);

/** The ranking of the team arena, and what its places bring at the end of the season. */
export default (
  <Dialog title="段位排行" width={720} height={1176}>
    <Tabs var="tabType" width={width} height={58} gap={6} words={["排行榜", "赛季奖励"]} choice={327} />
    <box width={width} height={930} mouseThrough>
      <box var="boxRank" {...whole}>
        <LongList var="listRank" more="imgTipNext" width={width} height={756} cell={ranked} />
        <Frame kind="rowSelected" {...own}>
          <Strong
            var="labMyRank"
            x={8}
            width={88}
            height={own.height}
            align="center"
            valign="middle"
            sample={{ text: "12" }}
          />
          <Portrait icon="imgMyHead" frame="imgBorder" fields size={80} x={102} y={22} />
          <Strong var="labMyName" x={198} y={28} width={240} sample={{ text: "s1.晚霞" }} />
          <Small text="战力" x={198} y={70} />
          <Small var="labMyCP" x={244} y={70} width={180} color={colors.text} sample={{ text: "158200" }} />
          <Strong var="labMyPoint" x={514} y={46} width={130} color={colors.amber} sample={{ text: "680分" }} />
        </Frame>
      </box>
      <box var="boxRwd" {...whole} visible={false}>
        <LongList var="listRwd" more="imgNextRwd" width={width} height={756} cell={rewards} />
        <Frame kind="rowSelected" {...own}>
          <Strong
            var="labMyRankPer"
            x={8}
            width={122}
            height={own.height}
            align="center"
            valign="middle"
            sample={{ text: "前25%" }}
          />
          <list var="listMyRwd" x={142} y={12} width={480} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
        </Frame>
        <Text text="赛季结束时按排名通过邮件发放" y={896} width={width} align="center" fontSize={sizes.small} />
      </box>
    </box>
  </Dialog>
);
