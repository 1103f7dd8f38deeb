/*
 * Lays out an encounter with a choice: a speech bubble over a picture tells the situation, and
 * each row of the list below pairs an action at the left with its cost and a currency picture at
 * the right.
 */
import { money } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Frame, Strong, Text } from "#kit";
import { dreams, Meeting } from "./_dreamland";

/**
 * The list is 2 * 92 + 8 = 192 high, so two actions fit with one gap of 8.
 */
const row = { width: 606, height: 92 } as const;

/** Something that one can do, and what it costs. */
const action = (
  <control is={`${dreams}.FRiftMythEventCell`} {...row} mouse>
    <Frame kind="row" {...row} />
    <Strong name="labContent" x={32} width={330} height={row.height} valign="middle" sample={{ text: "买一炷香" }} />
    <Text
      name="labCost"
      x={350}
      width={190}
      height={row.height}
      align="right"
      valign="middle"
      color={colors.bad}
      sample={{ text: "需要消耗 4000" }}
    />
    <picture name="imgCost" x={546} y={27} width={38} height={38} sample={{ skin: money.coin.skin }} />
  </control>
);

/** Somebody on the way, who leaves a choice. */
export default (
  <Meeting
    picture="img_mengyu"
    height={530}
    bubble="imgContent"
    words="labQuest"
    saying="卖时间的货郎摇着小鼓：“一炷香、半柱香，买多买少，童叟无欺！”"
  >
    <list var="listAction" x={27} y={312} width={row.width} height={2 * row.height + 8} spaceY={8} cell={action} />
  </Meeting>
);
