import { frames } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, CampTabs, CostLine, Frame, Html, Mark, OnDark, Shield, Sign, TimeLeft } from "#kit";

// Places where one thing is given for another: what is given stands on the left, what comes of it on the right.

/** The middle of each side, and the height at which things stand there. */
export const sides = [188, 562] as const;
export const ground = 712;
const thing = 220;

type PlaceProps = {
  /** Its picture and its name. */
  place: string;
  name: string;
  /** What stands above the middle, and what can be done. */
  head?: Children;
  foot?: Children;
  /** What lies over everything else now and then. */
  over?: Children;
  children: Children;
};

export const ExchangePlace = ({ place, name, head, foot, over, children }: PlaceProps) => (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <picture skin={place} width={750} height={1625} mouseEnabled={false} pin={{ centerX: 0, centerY: 0 }} />
    <picture skin={name} x={125} y={14} width={500} height={120} mouseEnabled={false} />
    <Mark kind="help" var="btnTip" x={24} y={146} />
    <TimeLeft x={458} y={146} />
    {head}
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      {sides.map((x, index) => (
        <box var={`imgRing${index + 1}`} x={x} y={ground + 6} width={1} height={1} mouseEnabled={false} />
      ))}
      {children}
    </box>
    <box y={944} width={750} height={246} mouseThrough pin={{ bottom: 144 }}>
      {foot}
    </box>
    {over}
  </scene>
);

/** A name on a dark ground, and a few words below it. */
const Plate = ({ index }: { index: 0 | 1 }) => (
  <picture
    skin={frames.shade.skin}
    sizeGrid={frames.shade.sizeGrid}
    x={sides[index] - 172}
    y={ground + 92}
    width={344}
    height={78}
    mouseEnabled={false}
  >
    <OnDark
      var={`labName${index}`}
      y={7}
      width={344}
      align="center"
      font={fonts.title}
      fontSize={sizes.heading}
      color={colors.gold}
      sample={{ text: "火：余烬剑鞘+6" }}
    />
    <OnDark
      var={`labCard${index}`}
      y={45}
      width={344}
      align="center"
      fontSize={sizes.small}
      sample={{ text: "(燕归烬专属)" }}
    />
  </picture>
);

/** Stands where nothing is yet. */
export const EmptyPlace = ({ side, text, ...props }: Common & { side: 0 | 1; text: string }) => (
  <picture
    skin={frames.shade.skin}
    sizeGrid={frames.shade.sizeGrid}
    x={sides[side] - 75}
    y={ground - 190}
    width={150}
    height={150}
    mouse
    {...props}
  >
    <Sign kind="plus" x={47} y={28} width={56} height={56} />
    <OnDark text={text} y={100} width={150} align="center" color={colors.gold} />
  </picture>
);

/** Stands where nobody knows yet what comes. */
export const UnknownPlace = ({ side, ...props }: Common & { side: 0 | 1 }) => (
  <picture
    skin={frames.shade.skin}
    sizeGrid={frames.shade.sizeGrid}
    x={sides[side] - 75}
    y={ground - 190}
    width={150}
    height={150}
    {...props}
  >
    <OnDark
      text="?"
      width={150}
      height={150}
      align="center"
      valign="middle"
      font={fonts.title}
      fontSize={96}
      color={colors.gold}
    />
  </picture>
);

/** What the activity says about itself. */
export const ExchangeNote = ({ var: name }: { var: string }) => (
  <>
    <Frame kind="row" x={45} y={10} width={660} height={84} />
    <Html var={name} x={65} y={22} width={620} align="center" sample={{ html: "强化等级原样保留，两件异宝都还在。" }} />
  </>
);

type SideProps = { index: 0 | 1; empty: Children /** A picture for the scene alone. */; sample: string };

/** A side with what floats above it. */
export const ThingSide = ({ index, empty, sample }: SideProps) => (
  <>
    <icon
      var={`img${index}`}
      x={sides[index] - thing / 2}
      y={ground - thing - 20}
      width={thing}
      height={thing}
      mouse
      sample={{ resID: sample }}
    />
    {empty}
    <Plate index={index} />
  </>
);

type DoneProps = { label: string; keep?: string; goesInSteps?: boolean; children?: Children };

/** What it costs, and the button for it; or whether the player takes what has come. */
export const ExchangeButtons = ({ label, keep = "保 留", goesInSteps, children }: DoneProps) => (
  <>
    <box var="boxTrans" width={750} height={246} mouseThrough>
      <CostLine var="boxCost" x={300} y={108} color={colors.white} />
      <Btn var="btnTrans" goesInSteps={goesInSteps} label={label} size="wide" x={240} y={160} />
    </box>
    <box var="boxDone" width={750} height={246} mouseThrough visible={false}>
      <Btn var="btnCancel" label="取 消" color="green" x={150} y={165} />
      <Btn var="btnDone" label={keep} x={410} y={165} />
    </box>
    {children}
  </>
);

/** What the player can choose from, over everything else. */
export const ChoiceBag = ({ tabs, children }: { tabs?: Children; children: Children }) => (
  <box var="boxBag" width={750} height={1334} visible={false} mouse pin={{ top: 0, bottom: 0 }}>
    <Shield var="imgMask" pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
    <box var="boxBag1" width={734} height={640} mouseThrough pin={{ centerX: 0, centerY: 0 }}>
      <Frame kind="dialog" width={734} height={640} mouse />
      {tabs ?? <CampTabs var="tabType" x={63} y={34} />}
      {children}
      <Sign kind="more" var="imgArrow" x={345} y={596} />
      <Mark kind="close" var="btnVis" x={676} y={-14} />
    </box>
  </box>
);
