import { tabSize } from "../art/activities";
import { type KitPicture, marks, pages, titles } from "../art/names";
import { PlayerBar } from "./cells";
import type { Common } from "./elements";
import type { Children } from "./jsx-runtime";
import { Mark, RedDot, Sign } from "./parts";

// Hubs: one screen with a strip of tabs at its bottom, and the pages of many managers.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** The strip: as many tabs as are in sight. */
export const strip = { height: 132, left: 130, gap: 5, width: 5 * (tabSize + 5) - 5 };

type BarProps = {
  /** The signs at the ends of the strip: that it goes on there, and that something waits there. */
  signs: readonly [left: string, right: string, tipLeft: string, tipRight: string];
  /** Moves the way back up, to make room below it. */
  raised?: boolean;
  children: Children;
};

/** A sign as high as the strip, so that a thumb finds it. */
const Arrow = ({ kind, ...props }: { kind: "left" | "right"; var: string; x: number }) => (
  <box width={36} height={strip.height} mouse {...props}>
    <Sign kind={kind} x={4} y={46} width={30} height={40} />
  </box>
);

/** The wooden bar at the bottom of a hub, with the way back and its tabs. */
export const HubBar = ({ signs: [left, right, tipLeft, tipRight], raised, children }: BarProps) => (
  <box y={1334 - strip.height} width={750} height={strip.height} pin={{ bottom: 0 }}>
    <picture
      skin={titles.bottomBar.skin}
      sizeGrid={titles.bottomBar.sizeGrid}
      width={750}
      height={strip.height}
      mouse
    />
    <Mark kind="back" var="btnClose" x={10} y={raised ? 18 : 30} />
    <Arrow kind="left" var={left} x={94} />
    {children}
    <Arrow kind="right" var={right} x={strip.left + strip.width - 1} />
    <picture var={tipLeft} {...marks.redDot} x={94} y={28} visible={false} />
    <picture var={tipRight} {...marks.redDot} x={strip.left + strip.width + 6} y={28} visible={false} />
  </box>
);

type PageHubProps = {
  /** The name of the tab bar, which no other bar of the program has. */
  tabs: string;
  /** The tabs with the fields of their dots, and of themselves where the game changes them. They go by tag or by place. */
  items: readonly { kind: KitPicture; tag?: string; dot?: string; var?: string }[];
  /** Where the pages stand. */
  boxes?: readonly string[];
  background?: keyof typeof pages;
  /** Tabs behind the fixed ones. */
  more?: Children;
  /** What belongs to the hub itself, below its tabs. */
  children?: Children;
};

/** A hub whose tabs open the screens of other managers; they say `standOnTab`. */
export const PageHub = ({
  tabs,
  items,
  boxes = ["boxContent"],
  background = "palace",
  more,
  children,
}: PageHubProps) => (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin={pages[background].skin} width={750} height={1334} mouse />
    {children}
    {boxes.map(name => (
      <box var={name} width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }} />
    ))}
    <PlayerBar />
    <HubBar signs={["imgLeft", "imgRight", "imgTipLeft", "imgTipRight"]}>
      <panel var="pTab" x={strip.left} y={10} width={strip.width} height={tabSize} scroll="horizontal">
        <tabs var={tabs} x={0} y={0} height={tabSize} space={strip.gap}>
          {items.map(({ kind, tag, dot, var: name }, index) => (
            <choice
              var={name}
              name={name ?? `item${index}`}
              tag={tag}
              {...kind}
              x={index * (tabSize + strip.gap)}
              y={0}
              height={tabSize}
            >
              <RedDot var={dot} name="tip" x={tabSize - 32} y={0} />
              <box name="selectBox" x={4} y={4} width={tabSize - 8} height={tabSize - 16} visible={false} {...glow} />
            </choice>
          ))}
        </tabs>
        {more}
      </panel>
    </HubBar>
  </scene>
);

/** The light around the selected tab. */
const glow: Common = { scripts: { [`${screens}.Others.runtime.EffBox`]: { effId: "1030" } } };
