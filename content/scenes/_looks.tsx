import { cells, heroSigns } from "#builder/art/names";
import type { Common, Elements } from "#builder/scenes/elements";
import { Frame, Sign } from "#kit";

/** The room that the hub of looks has for its pages. */
export const page = { width: 640, height: 920 } as const;

export const feature = "gamePlay.proxys.renderImpl.sysImple.Managers.feature";

const size = 106;

/** Somebody's portrait, or the head of a body. */
const LookCell = (props: Common) => (
  <control is={`${feature}.LookCell`} width={size} height={size} mouse {...props}>
    <picture {...heroSigns.frames[0]} name="ctn" width={size} height={size} />
    <icon name="icon" x={9} y={9} width={88} height={88} sample={{ resID: "20104.png" }} />
    <Sign kind="lock" name="imgLock" x={68} y={62} width={32} height={36} visible={false} />
    <picture {...cells.selected} name="selectBox" x={-4} y={-4} width={size + 8} height={size + 8} visible={false} />
  </control>
);

/** Looks to choose from, in a tray. */
export const Looks = ({ var: name, height, ...props }: Common & Pick<Elements["list"], "var"> & { height: number }) => (
  <Frame kind="tray" width={page.width} height={height} {...props}>
    <list
      var={name}
      x={20}
      y={16}
      width={600}
      height={height - 32}
      repeatX={5}
      spaceX={17}
      spaceY={14}
      scroll="vertical"
      cell={<LookCell />}
    />
  </Frame>
);
