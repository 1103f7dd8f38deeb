import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Frame, Strong, Text } from "#kit";

const top = { width: 222, height: 178 };

/** One of the first three, on a plate with a medal. */
const topPlace = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.ybPayRank.YBPayRankTopBox" {...top}>
    <Frame kind="row" y={28} width={top.width} height={top.height - 28} />
    <picture name="imgRank" x={(top.width - 80) / 2} width={80} height={80} sample={{ skin: "ui/baseUI/1st.png" }} />
    <Strong name="labName" y={90} width={top.width} align="center" sample={{ text: "s1.慕容雪" }} />
    <Text
      name="labFloor"
      y={126}
      width={top.width}
      align="center"
      fontSize={sizes.small}
      color={colors.amber}
      sample={{ text: "[12万元宝]" }}
    />
  </control>
);

/** The first three of a race, and the ways to all places and to their prizes. */
export const RaceTop = ({ width = 700, ...props }: Common & { width?: number }) => (
  <column width={width} gap={14} {...props}>
    <list
      var="listRank"
      width={width}
      height={top.height}
      spaceX={(width - 3 * top.width) / 2}
      repeatY={1}
      cell={topPlace}
    />
    <row width={width} justify="center" gap={30} align="center">
      <Btn var="labRankDetail" label="完整排名" color="blue" />
      <Btn var="btnRwd" label="排名奖励" color="green" />
    </row>
  </column>
);
