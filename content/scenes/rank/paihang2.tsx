/*
 * Builds the rankings across servers: three lists behind one row of tabs, of which only the guilds
 * are visible at first. Title, tabs, podium and tray are shared, while each Ranking brings its own
 * list, its caption and the player's line. The guild needs a line of its own, as it shows level
 * and members, and the other two reuse OwnPlace.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { ClanPlace, OnDark, OwnPlace, Page, Podium, RankPlace, Small, Strong, Text } from "#kit";
import { list, own, RankTabs, Tray, whole, width } from "./_ranking";

/**
 * Here var names the box, list names the field of the list inside it, and value is the caption
 * above the right column. The children are the player's own line and stand inside the box, so they
 * hide with it. Ranking renames list to places because the imported list with the shared geometry
 * is needed in the same body. The start is tied to the name ClanList, so renaming that box would
 * leave all three hidden.
 */
type RankingProps = { var: string; list: string; cell: Children; value: string; children: Children };

/** A list of places with what it ranks by, and the player's own line below. */
const Ranking = ({ var: name, list: places, cell, value, children }: RankingProps) => (
  <box var={name} {...whole} visible={name === "ClanList"}>
    <OnDark text={value} x={496} y={562} width={200} align="right" />
    <list var={places} {...list} cell={cell} />
    {children}
  </box>
);

/** The player's guild. */
const OwnClan = (props: Common) => (
  <picture skin={frames.rowSelected.skin} sizeGrid={frames.rowSelected.sizeGrid} width={width} height={100} {...props}>
    <Strong
      var="myClanRank"
      x={4}
      width={84}
      height={100}
      align="center"
      valign="middle"
      fontSize={sizes.small}
      sample={{ text: "未上榜" }}
    />
    <Strong var="myClanName" x={96} y={18} sample={{ text: "未加入公会" }} />
    <row x={96} y={56} gap={8}>
      <Small text="等级" />
      <Small var="myClanLevel" width={48} color={colors.text} sample={{ text: "8" }} />
      <Small text="成员" />
      <Small var="myClanMember" width={80} color={colors.text} sample={{ text: "28/30" }} />
    </row>
    <Text
      var="myClanScore"
      x={width - 224}
      width={200}
      height={100}
      align="right"
      valign="middle"
      sample={{ text: "3.2亿" }}
    />
  </picture>
);

/**
 * Two OwnPlace lines exist on this page at once, and the one for the scores keeps the default
 * names. The ladder needs different ones, or both lines would claim the same vars.
 */
const ladderFields = {
  rank: "selfRank",
  icon: "imgMyIcon2",
  frame: "imgMyBorder2",
  name: "selfName",
  value: "selfScore",
};

/** The rankings of all servers. */
export default (
  <Page title="跨服排行" background="honoursAtNight">
    <RankTabs var="tabRank2" tabs={[{ label: "公 会" }, { label: "战 力" }, { label: "天 梯" }]} />
    <Podium x={55} y={172} />
    <OnDark text="排名与名字" x={52} y={562} />
    <Tray />
    <Ranking var="ClanList" list="listRank" cell={<ClanPlace width={list.width} />} value="总战力">
      <OwnClan {...own} />
    </Ranking>
    <Ranking var="ScoreList" list="ListScore" cell={<RankPlace width={list.width} />} value="战力">
      <OwnPlace {...own} />
    </Ranking>
    <Ranking var="LadderList" list="ListLadder" cell={<RankPlace width={list.width} />} value="家族">
      <OwnPlace {...own} fields={ladderFields} />
    </Ranking>
  </Page>
);
