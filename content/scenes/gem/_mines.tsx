import { bars } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Frame, IconCell, IconRoom, OnDark, RedDot, Sign, Strong, Text } from "#kit";

export const gem = "gamePlay.proxys.renderImpl.sysImple.Managers.gem";

/** What a star of a stage is for. */
export const Condition = ({ width, onDark }: { width: number; onDark?: boolean }) => (
  <control is={`${gem}.GemConBox`} width={width} height={40}>
    <Sign kind="star" name="star" x={0} y={2} width={34} height={34} />
    <Text
      name="desc"
      x={44}
      width={width - 44}
      height={40}
      valign="middle"
      color={onDark ? colors.pale : colors.strong}
      sample={{ text: "至少上阵2名水系英雄" }}
    />
  </control>
);

/** What the first victory over a stage brings. */
export const firstReward = (
  <control is={`${gem}.GemRwdBox`} width={106} height={106}>
    <IconRoom name="icon" x={0} y={0} />
    <Sign kind="ticked" name="state" x={29} y={29} visible={false} />
  </control>
);

/** How wide the button of a reward is: beside it there is room for four things. */
const button = 132;

/** A reward with the button that claims it. */
export const Reward = ({ width = 620, ...props }: Common & { width?: number }) => (
  <control is={`${gem}.GemRwdRow`} width={width} height={176} {...props}>
    <Frame kind="row" width={width} height={176} />
    <Strong name="name" x={24} y={14} sample={{ text: "达成18个星级条件" }} />
    <list
      name="rwd"
      x={20}
      y={54}
      width={width - button - 40}
      height={106}
      spaceX={8}
      scroll="horizontal"
      cell={<IconCell />}
    />
    <bar {...bars.orange} name="prog" x={width - button - 16} y={34} width={button} value={0.5} />
    <OnDark
      name="labProg"
      x={width - button - 16}
      y={34}
      width={button}
      height={26}
      align="center"
      valign="middle"
      fontSize={sizes.small}
      sample={{ text: "12/18" }}
    />
    <Btn name="btn" label="领取" color="red" x={width - button - 16} y={84} width={button} height={64} />
    <RedDot name="tip" x={width - 38} y={78} />
  </control>
);
