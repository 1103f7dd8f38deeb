/*
 * Builds a ranking dialog from a podium, a scrolling list of places and a fixed row for the
 * player. `Worth` draws the floor and power columns for both kinds of row. It takes the whole
 * naming property from its caller, so that a list cell can pass `name` and the player's row can
 * pass `var`. The player's row repeats the cell's offsets, such as 90 for the portrait and 184 for
 * the name, and has to follow when the cell's columns move.
 */
import { frames } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Dialog, Frame, Podium, Portrait, Small, Strong, Text } from "#kit";

/**
 * One size for the cells and the player's row, which keeps their columns in line. The list shows
 * four rows whole, 4 * 100 + 3 * 8 = 424 of 474, and part of a fifth.
 */
const row = { width: 640, height: 100 } as const;

/** Floor and combat power at the right side of a row. */
const Worth = ({ floor, power }: Record<"floor" | "power", { name?: string; var?: string }>) => (
  <>
    <Text {...floor} x={430} y={18} width={190} align="right" sample={{ text: "36" }} />
    <Small {...power} x={430} y={56} width={190} align="right" sample={{ text: "158200" }} />
    <Small text="关卡" x={430} y={22} />
    <Small text="战力" x={430} y={56} />
  </>
);

/**
 * The rank's picture and its text share the same 64 wide column at x 14, so they would cover each
 * other if both were filled.
 */
const place = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.EndlessPractice.RankBox" {...row} mouse>
    <Frame kind="row" {...row} />
    <picture name="imgRank" x={14} y={18} width={64} height={64} sample={{ skin: "ui/baseUI/1st.png" }} />
    <Strong name="labRank" x={14} width={64} height={100} align="center" valign="middle" fontSize={sizes.heading} />
    <Portrait icon="imgHead" level="labLev" size={76} x={90} y={12} />
    <Strong name="labName" x={184} height={100} valign="middle" sample={{ text: "s1.慕容雪" }} />
    <Worth floor={{ name: "labFloor" }} power={{ name: "labCP" }} />
  </control>
);

/** Who has come furthest in the endless trial, and the player's own place. */
export default (
  <Dialog title="试炼排行" width={730} height={1180} gap={8}>
    <Podium />
    <Frame kind="tray" width={660} height={498}>
      <list
        var="listRank"
        nothing="虚位以待，还没有人上榜"
        x={10}
        y={12}
        width={row.width}
        height={474}
        spaceY={8}
        scroll="vertical"
        cell={place}
      />
    </Frame>
    <picture skin={frames.rowSelected.skin} sizeGrid={frames.rowSelected.sizeGrid} {...row}>
      <Strong
        var="labMyRank"
        x={20}
        width={52}
        wordWrap
        height={100}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "暂未上榜" }}
      />
      <Portrait icon="imgHead" frame="imgPort" fields size={76} x={90} y={12} />
      <Strong var="labMyName" x={184} y={18} sample={{ text: "s1.慕容雪" }} />
      <row x={184} y={56} gap={6}>
        <Small text="等级" />
        <Small var="labMyLev" width={60} sample={{ text: "36" }} />
      </row>
      <Worth floor={{ var: "labMyFloor" }} power={{ var: "labMyCP" }} />
    </picture>
  </Dialog>
);
