import * as names from "../art/names";
import { type ButtonColor, buttonColors, colors, fonts, sizes, spacing, strokes } from "../art/palette";
import type { Common, Elements, Flow } from "./elements";
import type { Children } from "./jsx-runtime";

type Text = Elements["label"];

/** Text that is read: descriptions and small facts. */
export const Text = (props: Text) => <label fontSize={sizes.text} color={colors.text} {...props} />;
/** What the eye should find first: names and values. */
export const Strong = (props: Text) => <label fontSize={sizes.text} color={colors.strong} bold {...props} />;
/** Side remarks. */
export const Small = (props: Text) => <label fontSize={sizes.small} color={colors.faint} {...props} />;
/** Text with colours and links inside. */
export const Html = (props: Elements["html"]) => (
  <html fontSize={sizes.text} color={colors.text} wordWrap leading={spacing.tight} {...props} />
);
/** Light text with a dark outline, for pictures and dark ground. */
export const OnDark = (props: Text) => (
  <label fontSize={sizes.text} color={colors.pale} stroke={strokes.count} strokeColor={colors.strong} {...props} />
);

type ButtonProps = Elements["button"] & { color?: ButtonColor; size?: "wide" | "normal" | "small" };

/** A button with a text: orange for what the screen is about, green for its other answer, blue for side roads, red for danger. */
export function Btn({ color = "orange", size = "normal", ...props }: ButtonProps) {
  return (
    <button
      {...names.buttons[color][size]}
      stateNum={1}
      labelFont={fonts.title}
      labelSize={size === "small" ? sizes.buttonSmall : sizes.button}
      labelColors={buttonColors[color].text}
      labelStroke={strokes.button}
      labelStrokeColor={buttonColors[color].outline}
      {...props}
    />
  );
}

/** A button that is only a picture: `<Mark kind="close" var="btnClose" />`. */
export const Mark = ({ kind, ...props }: Elements["button"] & { kind: keyof typeof names.marks }) => (
  <button {...names.marks[kind]} stateNum={1} {...props} />
);

/** A picture of the kit that is no button. */
export const Sign = ({ kind, ...props }: Elements["picture"] & { kind: keyof typeof names.marks }) => (
  <picture {...names.marks[kind]} {...props} />
);

/** The red dot at the upper right corner of what it belongs to. */
export const RedDot = (props: Elements["picture"]) => <picture {...names.marks.redDot} visible={false} {...props} />;

/** The red ribbon with a title. */
export const Ribbon = ({ title, var: name, ...props }: Common & { title: string }) => (
  <box width={names.titles.ribbon.width} height={names.titles.ribbon.height} {...props}>
    <picture {...names.titles.ribbon} />
    <label
      var={name}
      text={title}
      x={60}
      y={16}
      width={300}
      height={48}
      align="center"
      valign="middle"
      font={fonts.title}
      fontSize={sizes.title}
      color={colors.pale}
      stroke={strokes.title}
      strokeColor="#6f2609"
    />
  </box>
);

/**
 * Caption of a part of a page; the flourishes leave as much room as it needs. One that counts is in the body font: alone, the 0 of
 * the title font reads as 口.
 */
export const Heading = ({ title, var: name, counts, ...props }: Common & { title: string; counts?: boolean }) => {
  const { width, height, skin, sizeGrid } = names.titles.heading;
  return (
    <box width={width} height={height} {...props}>
      <picture skin={skin} sizeGrid={sizeGrid} height={height} direction="row" padding={[0, 128]} pin={{ centerX: 0 }}>
        <label
          var={name}
          text={title}
          align="center"
          font={counts ? fonts.body : fonts.title}
          bold={counts}
          fontSize={sizes.heading}
          color={colors.strong}
        />
      </picture>
    </box>
  );
};

type FrameProps = Common &
  Flow & { kind?: keyof typeof names.frames; direction?: "row" | "column"; children?: Children };

/** Children on a plate: `panel` for a part of a page, `tray` for cells, `row` for one entry. */
export function Frame({ kind = "panel", direction = "column", ...props }: FrameProps) {
  const { skin, sizeGrid } = names.frames[kind];
  return <picture skin={skin} sizeGrid={sizeGrid} direction={direction} {...props} />;
}

type LongListProps = Common & {
  var: string;
  /** The field of the arrow. */
  more: string;
  width: number;
  height: number;
  /** Above and below the list, and beside it. */
  padding?: readonly [number, number];
  gap?: number;
  nothing?: string;
  cell: Elements["list"]["cell"];
  children?: Children;
};

/** A list in a tray, with an arrow that the manager shows while there is more below. */
export const LongList = ({
  var: name,
  more,
  width,
  height,
  padding: [top, side] = [16, 16],
  gap = 6,
  nothing,
  cell,
  children,
  ...props
}: LongListProps) => (
  <Frame kind="tray" {...props} width={width} height={height}>
    <list
      var={name}
      x={side}
      y={top}
      width={width - 2 * side}
      height={height - 2 * top}
      spaceY={gap}
      nothing={nothing}
      scroll="vertical"
      cell={cell}
    />
    <Sign kind="more" var={more} x={(width - 44) / 2} y={height - 32} visible={false} />
    {children}
  </Frame>
);

type WindowProps = Common &
  Flow & {
    title?: string;
    /** The field of the title, when the game changes it. */
    titleVar?: string;
    /** False: the window has no close button; it closes by a click beside it or by its own buttons. */
    close?: boolean | string;
    /** The field of the plate, when the game changes its height. */
    plate?: string;
    width?: number;
    height: number;
    children?: Children;
  };

/** The close button hangs over the window's edge, but not over that of the page. */
const closeAt = (width: number): number => Math.min(width - 62, (width + 750) / 2 - names.marks.close.width);

/** A window's plate with its children one below the other, its title and its close button. */
function Window({ title, titleVar, plate, close = true, width = 650, height, children, ...props }: WindowProps) {
  const top = title ? names.titles.ribbon.height : 40;
  return (
    <>
      <picture var={plate} {...names.frames.dialog} x={0} y={24} width={width} height={height - 24} mouse />
      <column
        x={0}
        y={0}
        width={width}
        height={height}
        padding={[top + spacing.small, 40, 44]}
        gap={spacing.normal}
        {...props}
      >
        {children}
      </column>
      {title && <Ribbon title={title} var={titleVar} x={(width - names.titles.ribbon.width) / 2} y={0} />}
      {close && <Mark kind="close" var={close === true ? "btnClose" : close} x={closeAt(width)} y={12} />}
    </>
  );
}

/** Darkens what lies behind a window, and takes the clicks there. */
export const Shield = (props: Common) => (
  <picture skin="ui/baseUI/zhezhao1.png" sizeGrid="15,15,15,15" width={750} height={1334} mouse {...props} />
);

/** A window over the game, with its title on a ribbon and a close button named `btnClose`. Children stand one below the other. */
export const Dialog = ({ width = 650, height, ...props }: WindowProps) => (
  <scene width={width} height={height} pin={{ centerX: 0, centerY: 0 }}>
    <Window width={width} height={height} {...props} />
  </scene>
);

/** A window that belongs to a page and is shown there when it is needed, over a shield with a name of its own. */
export const Popup = ({ var: name, shield, width = 650, height, ...props }: WindowProps & { shield: string }) => (
  <box var={name} width={750} height={1334} visible={false} pin={{ left: 0, right: 0, top: 0, bottom: 0 }}>
    <Shield var={shield} pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
    <box width={width} height={height} pin={{ centerX: 0, centerY: 0 }}>
      <Window width={width} height={height} {...props} />
    </box>
  </box>
);

type PageProps = Omit<WindowProps, "height"> & {
  background?: keyof typeof names.pages;
  height?: number;
  /** Its children take the whole height of a tall phone; a list among them says in `repeatY` how many rows it has. */
  spread?: boolean;
};

/** Spreads its children over the height that a phone gives it. */
export const spreadBox = "gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.SpreadBox";

/** A full page with a painted background that covers every phone, a title, and the way back at the lower left. */
export function Page({ title, titleVar, close = true, background = "evening", spread, children, ...props }: PageProps) {
  const body: Common & Flow = {
    x: 0,
    y: 0,
    width: 750,
    height: 1334,
    padding: [110, 24, 120],
    gap: spacing.normal,
    pin: { top: 0, bottom: 0 },
    ...props,
  };
  return (
    <scene width={750} height={1334}>
      <picture var="imgAdptBg" skin={names.pages[background].skin} width={750} height={1334} x={0} y={0} mouse />
      {spread ? (
        <control is={spreadBox} room={1334} direction="column" mouseThrough {...body}>
          {children}
        </control>
      ) : (
        <column {...body}>{children}</column>
      )}
      {title && <Ribbon title={title} var={titleVar} x={165} y={16} />}
      {close && <Mark kind="back" var={close === true ? "btnClose" : close} x={16} y={1240} pin={{ bottom: 18 }} />}
    </scene>
  );
}

type TabsProps = Elements["tabs"] & {
  kind?: keyof typeof names.tabs;
  /** What stands on its choices, where `choice` says how wide each is. */
  words?: readonly string[];
  choice?: number;
};

/** Tabs over a page's content; `labels` by commas. The name is the bar's own in the whole program. */
export const Tabs = ({ kind = "tab", words = [], choice, children, ...props }: TabsProps) => (
  <tabs
    skin={names.tabs[kind].skin}
    sizeGrid={names.tabs[kind].sizeGrid}
    stateNum={2}
    space={spacing.tight}
    labelFont={fonts.title}
    labelSize={sizes.tab}
    labelColors={colors.brown}
    selectedIndex={0}
    {...props}
  >
    {words.map((label, index) => (
      <Choice name={`item${index}`} label={label} kind={kind} width={choice} />
    ))}
    {children}
  </tabs>
);

/** One of several things to choose from: it stays pressed while it is chosen. */
export const Choice = ({ kind = "pill", ...props }: Elements["choice"] & { kind?: keyof typeof names.tabs }) => (
  <choice
    {...names.tabs[kind]}
    height={names.tabs[kind].height / 2}
    labelFont={fonts.title}
    labelSize={sizes.tab}
    labelColors={colors.brown}
    {...props}
  />
);

/** A bar that fills up; the text on it is named after the bar with "Txt". */
export function Progress({
  color = "green",
  var: name,
  text = "",
  ...props
}: Elements["bar"] & { color?: Exclude<keyof typeof names.bars, "slider" | "scroll">; text?: string }) {
  const { skin, sizeGrid, height } = names.bars[color];
  const width = typeof props.width === "number" ? props.width : 300;
  return (
    <box {...props} width={width} height={height}>
      <bar var={name} skin={skin} sizeGrid={sizeGrid} width={width} height={height} value={props.value ?? 0.5} />
      <OnDark
        var={name && `${name}Txt`}
        text={text}
        width={width}
        height={height}
        align="center"
        valign="middle"
        fontSize={sizes.small}
      />
    </box>
  );
}

/** A line to write in. */
export const Field = (props: Elements["input"]) => (
  <input
    skin={names.frames.input.skin}
    sizeGrid={names.frames.input.sizeGrid}
    height={56}
    fontSize={sizes.text}
    color={colors.strong}
    promptColor={colors.faint}
    valign="middle"
    {...props}
  />
);

/** What something costs: the currency's picture and the amount. */
export const Cost = ({
  kind = "ingot",
  var: name,
  text = "100",
  ...props
}: Common & { kind?: keyof typeof names.money; text?: string }) => (
  <row gap={spacing.tight} {...props}>
    <picture {...names.money[kind]} width={34} height={34} name={name && "imgCoin"} />
    <Strong var={name} text={text} />
  </row>
);

/** A thin line between two parts. */
export const Line = (props: Common) => <picture {...names.titles.line} width="100%" {...props} />;
