/*
 * Ranks the guilds in a scrolling list and sets the player's own guild below it, outside the
 * scrolling part. One component draws both, so they show the same facts.
 */
import { frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Dialog, Frame, Html, Place, Text } from "#kit";
import { boxes } from "./_clan";

const width = 640;

/**
 * Without own it is a list cell and gets no var, since it is repeated; with own it appears once
 * and can be addressed as boxMyInfo.
 */
const Guild = ({ own }: { own?: boolean }) => {
  // The own row spans the full 640, others the list's 616. The combat power is placed from this
  // width, so it ends 24 from the right in both.
  const row = { width: own ? width : 616, height: 112 };
  // Just the look is taken from the frame; the size comes from row.
  const { skin, sizeGrid } = own ? frames.rowSelected : frames.row;
  return (
    <control is={`${boxes}.ClanBox2`} var={own ? "boxMyInfo" : undefined} {...row}>
      <picture skin={skin} sizeGrid={sizeGrid} {...row} />
      <Place x={14} y={24} />
      <Html name="htmlName" x={96} y={18} width={190} color="#493333" bold sample={{ html: "听雨楼" }} />
      <Html name="htmlMaster" x={96} y={62} width={240} fontSize={20} sample={{ html: "族长:s1.顾长风" }} />
      <Text text="等级" x={320} y={20} fontSize={20} color={colors.faint} />
      <Html name="htmlLev" x={368} y={18} width={50} sample={{ html: "3" }} />
      <Text text="成员" x={448} y={64} fontSize={20} color={colors.faint} />
      <Html name="htmlNum" x={496} y={62} width={90} sample={{ html: "8/16" }} />
      <Text text="战力" x={448} y={20} fontSize={20} color={colors.faint} />
      <Text name="labCP" x={row.width - 144} y={18} width={120} align="right" sample={{ text: "32万" }} />
    </control>
  );
};

/** All guilds by their combat power, and below them the player's own. */
export default (
  <Dialog title="家族排行" width={710} height={1060}>
    <box width={width} height={780}>
      <Frame kind="tray" x={0} y={0} width={width} height={780} />
      <list var="listClan" x={12} y={12} width={616} height={756} spaceY={8} scroll="vertical" cell={<Guild />} />
    </box>
    <Guild own />
  </Dialog>
);
