import { colors, sizes } from "#builder/art/palette";
import type { Common, Elements } from "#builder/scenes/elements";
import { IconRoom, LineUpCell, OnDark, Text } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** What a territory earns of something in a minute. */
const Earning = ({ dark, ...props }: Common & { dark?: boolean }) => (
  <control is={`${screens}.domain.DomainEarnCell`} width={140} height={40} {...props}>
    <icon name="icon" width={38} height={38} sample={{ resID: "701017.png" }} />
    {dark ? (
      <OnDark name="desc" x={44} y={8} width={96} sample={{ text: "120/分" }} />
    ) : (
      <Text name="desc" x={44} y={8} width={96} color={colors.strong} sample={{ text: "120/分" }} />
    )}
  </control>
);

/** What a territory earns, side by side. */
export const Earnings = ({ dark, ...props }: Omit<Elements["list"], "cell"> & { dark?: boolean }) => (
  <list width={316} height={40} repeatY={1} spaceX={8} {...props} cell={<Earning dark={dark} />} />
);

/** Something that lies in a territory. */
export const Find = () => (
  <control is={`${screens}.mail.RwdItem`} width={106} height={106}>
    <IconRoom name="imgIcon" x={0} y={0} />
  </control>
);

/** Those who defend a cell, the front row above. */
export const Defenders = ({ size = 92, ...props }: Omit<Elements["list"], "cell"> & { size?: number }) => (
  <list
    width={3 * size + 2 * 26}
    height={2 * (size + 24)}
    repeatX={3}
    spaceX={26}
    spaceY={14}
    {...props}
    cell={<LineUpCell life size={size} />}
  />
);

/** For how long a territory has earned. */
export const heldTime = { fontSize: sizes.text, sample: { text: "03:25:10" } } as const;
