/*
 * Shows the assistant's figure on the left and her words on the right. The current words and the
 * cells of the past ones use the same sheet and text settings, so they look alike.
 */
import { frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Html } from "#kit";

const width = 430;
/**
 * Leaves 22 free on both sides: 430 - 44 = 386.
 */
const line = { x: 22, y: 16, width: width - 44, color: colors.pale } as const;
const said = "少侠，英雄升级之后会更厉害，快去看看吧！";

/**
 * Takes a var for the single current sheet, or a name for the sheet that repeats in list cells.
 */
const Sheet = (props: { var?: string; name?: string }) => (
  <picture skin={frames.tip.skin} sizeGrid={frames.tip.sizeGrid} width={width} height={110} {...props} />
);

/**
 * Cell of listPastWords.
 */
const pastLine = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.guide.BeautySpeakCell" width={width} height={110}>
    <Sheet name="imgWords" />
    <Html name="labWords" {...line} sample={{ html: said }} />
  </control>
);

/** The assistant: what she says now, above what she has said before. */
export default (
  <scene width={750} height={900} pin={{ centerX: 0, centerY: 0 }}>
    <box var="boxModel" x={0} y={140} width={300} height={600}>
      <picture skin="ui/denglu/role_woman.png" x={-40} y={60} width={400} height={480} />
    </box>
    <box var="boxInfo" x={300} y={140} width={width} height={620}>
      <box var="boxPastWords" y={130} width={width} height={480} />
      <box var="boxCurWords" width={width} height={120}>
        <Sheet var="imgCurWords" />
        <Html var="labCurWords" {...line} sample={{ html: said }} />
      </box>
      <list var="listPastWords" width={width} height={480} cell={pastLine} />
    </box>
  </scene>
);
