import { cells, heroes } from "../art/names";
import { colors, fonts } from "../art/palette";
import { ItemCell } from "./cells";
import type { Common } from "./elements";
import { ChosenMark, HeroCell, heroCell } from "./heroes";
import type { Children } from "./jsx-runtime";
import { Frame, OnDark, Sign } from "./parts";

// Parts of the pages on which heroes are given up, turned back and exchanged.

const runtime = "gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime";

/** A page of the shrine's frame, as high as the stage. */
export const ShrinePage = ({ children }: { children: Children }) => (
  <scene width={750} height={1334} mouseThrough>
    <box var="imgAdptBg" x={0} y={0} width={750} height={1334} mouseThrough />
    {children}
  </scene>
);

/** Where a hero stands in his light; `figure` and `light` name the fields that get both. */
export const HeroStand = ({ figure, light, ...props }: Common & Record<"figure" | "light", string>) => (
  <box width={420} height={610} mouseThrough {...props}>
    <picture {...heroes.beam} x={0} y={0} mouseEnabled={false} />
    <picture {...heroes.dais} x={0} y={460} mouseEnabled={false} />
    <box var={light} x={210} y={528} width={1} height={1} />
    <box var={figure} x={210} y={540} width={1} height={1} scale={2.05} />
  </box>
);

/** A hero in a list from which one is chosen. By itself he is grey while he is busy. */
export const HeroChoice = ({ is = `${runtime}.ChoiceGrid`, ...props }: Common & { is?: string }) => (
  <HeroCell is={is} mouse {...props}>
    <Sign kind="lock" name="lock" x={6} y={40} width={26} height={30} visible={false} />
    <ChosenMark name="selectBox" />
  </HeroCell>
);

/** A list of them in a tray: four or five side by side. */
export const HeroChoices = ({
  var: name,
  columns = 4,
  height,
  more,
  cell = <HeroChoice />,
  nothing,
}: {
  var: string;
  columns?: number;
  height: number;
  more: string;
  cell?: Children;
  nothing?: string;
}) => (
  <Frame kind="tray" width={columns * (heroCell.width + 10) + 26} height={height}>
    <list
      var={name}
      x={18}
      y={18}
      width={columns * (heroCell.width + 10) - 10}
      height={height - 32}
      repeatX={columns}
      spaceX={10}
      spaceY={12}
      nothing={nothing}
      scroll="vertical"
      cell={cell}
    />
    <Sign kind="more" var={more} y={height - 28} pin={{ centerX: 0 }} visible={false} />
  </Frame>
);

/** Two rows of items, of which further ones are scrolled to. */
const returnTray = { width: 618, height: 336 } as const;

/** What the player gets back, in the middle of a tray. `back` and `more` name the marks that tell of what is out of sight. */
export const ReturnTray = ({
  list = "listItems",
  back,
  more,
  cell = <ItemCell />,
  children,
}: {
  list?: string;
  back?: string;
  more?: string;
  cell?: Children;
  children?: Children;
}) => (
  <Frame kind="tray" {...returnTray}>
    <list
      var={list}
      width={578}
      height={308}
      spaceX={12}
      spaceY={12}
      scroll="vertical"
      pin={{ centerX: 0, centerY: 0 }}
      cell={cell}
    />
    {back && <Sign kind="more" var={back} y={-6} scaleY={-1} anchorY={1} pin={{ centerX: 0 }} visible={false} />}
    {more && <Sign kind="more" var={more} y={310} pin={{ centerX: 0 }} visible={false} />}
    {children}
  </Frame>
);

/** An empty place for a hero; a press chooses one. */
export const EmptyPlace = ({ text, ...props }: Common & { text: string }) => (
  <box width={170} height={200} mouse {...props}>
    <picture {...cells.add} width={130} height={130} x={20} y={0} />
    <OnDark text={text} y={146} width={170} align="center" font={fonts.title} fontSize={24} color={colors.white} />
  </box>
);
