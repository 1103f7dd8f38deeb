/*
 * Puts a line with both names and the score above a scrolling list, whose cell is `RecordedFight`
 * without the formation pictures.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, LongList, Strong } from "#kit";
import { RecordedFight, recordedFight } from "./_teams";

/**
 * A fight of 640 and the list's padding of 16 on either side make 672, which is also what the
 * dialog leaves inside: 740 - 2 × 34.
 */
const width = recordedFight.width + 32;

/** The fights of one challenge, and how many each side has won. */
export default (
  <Dialog title="战斗详情" width={740} height={1130} padding={[94, 34, 0]}>
    <Frame kind="panel" width={width} height={70}>
      <Strong var="labName1" y={20} x={20} width={240} align="center" sample={{ text: "s1.晚霞" }} />
      <Strong
        var="labRes"
        y={12}
        width={width}
        align="center"
        fontSize={38}
        color={colors.amber}
        sample={{ text: "2:1" }}
      />
      <Strong var="labName2" y={20} x={width - 260} width={240} align="center" sample={{ text: "s4.白发渔樵" }} />
    </Frame>
    <LongList
      var="listRecs"
      more="imgArrow"
      width={width}
      height={896}
      padding={[14, 16]}
      gap={8}
      cell={<RecordedFight />}
    />
  </Dialog>
);
