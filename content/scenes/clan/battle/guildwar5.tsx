/*
 * Fills a full screen with a scrolling column of stones, each naming a season, its winning guild
 * and the likes it has. `Backdrop` comes first so that everything else lies over it, and the back
 * button is pinned to the bottom.
 */
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Mark, OnDark, Ribbon, Sign } from "#kit";
import { Backdrop } from "../_places";
import { battle, picture } from "./_war";

/**
 * The picture is only 440 high; the 11 left over part one stone from the next, as the list has no
 * `spaceY`.
 */
const stone = { width: 690, height: 451 } as const;

/**
 * The season line and the guild's name share a box from 195 to 495, whose middle, 345, is that of
 * the stone. The star is a child of the like count, so it moves along if the count is moved.
 */
const champion = (
  <control is={`${battle}.CBTopClanCell`} {...stone}>
    <picture skin={picture("img_shibei")} width={690} height={440} />
    <box name="boxSeason" x={195} y={126} width={300} height={40}>
      <OnDark text="第" x={84} y={4} color={colors.gold} />
      <OnDark name="labSeason" x={112} y={0} width={56} align="center" fontSize={30} sample={{ text: "1" }} />
      <OnDark text="赛季" x={172} y={4} color={colors.gold} />
    </box>
    <OnDark
      name="labName"
      x={195}
      y={186}
      width={300}
      align="center"
      font={fonts.title}
      fontSize={40}
      color={colors.gold}
      sample={{ text: "s8.问鼎阁" }}
    />
    <OnDark name="labLikeCnt" x={274} y={268} width={70} fontSize={sizes.text} sample={{ text: "128" }}>
      <Sign kind="star" x={-38} y={-2} />
    </OnDark>
    <Btn name="btnLike" label="膜拜" color="red" size="small" x={346} y={258} />
  </control>
);

/** A stone for the champion of each season. */
export default (
  <scene width={750} height={1334}>
    <Backdrop skin="ui/guildWar/bg_guanjun.jpg" color={picture("di_yese")} />
    <Ribbon title="冠军殿堂" x={165} y={16} />
    <list var="listClan" x={30} y={112} width={stone.width} height={1130} scroll="vertical" cell={champion} />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
