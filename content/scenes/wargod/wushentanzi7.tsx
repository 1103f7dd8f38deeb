/*
 * Shows a match's recorded games in a scrolling list, under a panel with the two players and the
 * score between them. The widths of panel, tray and score are derived from the width of a recorded
 * fight, so they follow when that changes.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, Sign, Small, Strong } from "#kit";
import { RecordedFight, recordedFight } from "../crossServer/_teams";
import { cells, Occasion } from "./_matches";

/**
 * Leaves 14 on both sides of the list, which begins at x 14.
 */
const width = recordedFight.width + 28;

/**
 * The side becomes the ending of the vars, as in labName1 and labCP2.
 */
const Name = ({ side }: { side: 1 | 2 }) => {
  // Texts lean to the outer edges: side 2 begins at width - 270 and is 250 wide, so both sides
  // keep 20 from the border and leave the middle to the score.
  const align = side === 1 ? "left" : "right";
  return (
    <>
      <Strong
        var={`labName${side}`}
        x={side === 1 ? 20 : width - 270}
        y={14}
        width={250}
        align={align}
        sample={{ text: "s7.萧知秋" }}
      />
      <Small
        var={`labCP${side}`}
        x={side === 1 ? 20 : width - 270}
        y={50}
        width={250}
        align={align}
        color={colors.text}
        sample={{ text: "战力：158200" }}
      />
    </>
  );
};

/** The games of a match. */
export default (
  <Dialog title="比赛录像" width={744} height={1150} padding={[94, 32, 0]}>
    <Occasion />
    <Frame kind="panel" width={width} height={88}>
      <Name side={1} />
      <Strong
        var="labRes"
        x={width / 2 - 60}
        y={22}
        width={120}
        align="center"
        fontSize={36}
        color={colors.amber}
        sample={{ text: "2:1" }}
      />
      <Name side={2} />
    </Frame>
    <Frame kind="tray" {...{ width }} height={830}>
      <list
        var="listRecs"
        x={14}
        y={14}
        width={recordedFight.width}
        height={802}
        spaceY={8}
        scroll="vertical"
        cell={<RecordedFight is={`${cells}.WgRecBox`} arrays />}
      />
      <Sign kind="more" var="imgArrow" x={width / 2 - 16} y={798} visible={false} />
    </Frame>
  </Dialog>
);
