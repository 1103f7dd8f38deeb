import { battle, cells, frames, heroes, heroSigns, marks, pages, titles } from "../art/names";
import { colors, fonts, sizes, spacing, strokes } from "../art/palette";
import { PlayerBar } from "./cells";
import type { Common, Elements } from "./elements";
import type { Children } from "./jsx-runtime";
import { Mark, OnDark, RedDot, Ribbon, Sign } from "./parts";

// Parts of the screens around heroes: their cells, stars and skills, and the pages on which they stand.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
const runtime = `${screens}.card.runtime`;
const format = `${screens}.card.format.runtime`;

/** A hero's stars. `size` is the room that each takes; the row is as wide as it needs. */
export const StarList = ({ size = 43, ...props }: Common & { size?: number }) => (
  <control
    is={`${runtime}.CardStarList`}
    width={size * 5}
    height={size}
    cellWidth={size}
    repeatY={1}
    mouseEnabled={false}
    cell={
      <box width={size} height={size}>
        <picture {...marks.star} name="star" width={size} height={size} anchorX={0.5} anchorY={0.5} x={0} y={0} />
        <OnDark
          name="num"
          width={size}
          height={size}
          x={0}
          y={1}
          align="center"
          valign="middle"
          fontSize={Math.round(size * 0.66)}
        />
      </box>
    }
    {...props}
  />
);

/** How large the cell of a hero is. */
export const heroCell = { width: 127, height: 134 } as const;

type HeroCellProps = Common & {
  /** The class of the cell, where it does more than show a hero. */
  is?: string;
  /** What there is to be known of him: that he stands in the line-up, if nothing else. */
  signs?: Children;
  children?: Children;
};

/** Shown on a hero who stands in the line-up. */
const TeamSign = () => <picture {...heroSigns.team} name="team" x={heroCell.width - 59} y={38} visible={false} />;

/** The same, and that the player can do something for him. */
export const HeroNews = () => (
  <>
    <TeamSign />
    <RedDot name="tip" x={heroCell.width - 24} y={-6} />
  </>
);

/** A hero in a list: portrait, camp, level, stars, and what is to be known of him. Children stand on top. */
export const HeroCell = ({ is = `${runtime}.CardGrid`, signs = <TeamSign />, children, ...props }: HeroCellProps) => (
  <control is={is} {...heroCell} {...props}>
    <picture
      name="ctn"
      width={heroCell.width}
      height={heroCell.width}
      sizeGrid="22,22,26,22"
      sample={{ skin: heroSigns.frames[1].skin }}
    />
    <icon name="icon" x={11} y={10} width={105} height={104} mouse sample={{ resID: "20104.png" }} />
    <picture name="camp" x={1} y={-3} width={36} height={42} sample={{ skin: heroSigns.flags[0].skin }} />
    <label
      name="level"
      x={35}
      y={9}
      width={34}
      height={24}
      align="center"
      valign="middle"
      fontSize={18}
      color={colors.white}
      stroke={strokes.count}
      strokeColor={colors.strong}
      sample={{ text: "120" }}
    />
    <picture name="starBg" x={2} y={94} width={124} height={41} visible={false} />
    <StarList name="star" size={23} y={100} pin={{ centerX: 0 }} />
    <picture name="_sis" x={heroCell.width - 62} y={66} visible={false} />
    {signs}
    {children}
  </control>
);

/** Lies over the portrait of a hero who is chosen in a list. */
export const ChosenMark = (props: Common) => (
  <box width={heroCell.width} height={heroCell.width} visible={false} {...props}>
    <picture {...cells.selected} x={-2} y={-2} width={131} height={131} />
    <Sign kind="ticked" x={36} y={40} />
  </box>
);

/** A small ground at the right of a portrait. */
const sideTag = { skin: titles.purse.skin, sizeGrid: titles.purse.sizeGrid, x: 74, y: 66, width: 52, height: 28 };

/** A hero who could stand in a line-up: a tick while he does, and what life he has left where that counts. */
export const CandidateCell = (props: Common) => (
  <HeroCell is={`${format}.CardFormatBox`} height={158} mouse signs={null} {...props}>
    <picture
      name="imask"
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={6}
      y={5}
      width={115}
      height={116}
      alpha={0.7}
      visible={false}
    />
    <Sign kind="ticked" name="team" x={36} y={38} visible={false} />
    <picture name="imgHP" {...battle.barPlate} x={14} y={84} visible={false} />
    <bar name="progHP" {...battle.life} x={16} y={86} visible={false} />
    <OnDark name="imgDead" text="阵亡" y={48} width={heroCell.width} align="center" color="#ff8a7a" visible={false} />
    <picture name="imgHired" {...sideTag} visible={false}>
      <OnDark text="雇佣" width={52} height={28} align="center" valign="middle" fontSize={18} />
    </picture>
    <picture name="imgIsFree" {...sideTag} visible={false}>
      <OnDark text="周免" width={52} height={28} align="center" valign="middle" fontSize={18} />
    </picture>
    <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={2} y={130} width={123} height={27} />
    <label
      name="name"
      y={130}
      width={heroCell.width}
      height={27}
      align="center"
      valign="middle"
      fontSize={18}
      bold
      sample={{ text: "孟小糖", color: "#ffa26b" }}
    />
  </HeroCell>
);

/** A skill with its level; a tap opens its tip. */
export const SkillCell = ({ size = 96, ...props }: Common & { size?: number }) => (
  <control is={`${screens}.grid.SkillGrid`} width={size} height={size} {...props}>
    <picture skin="ui/baseUI/icon.png" width={size} height={size} sizeGrid="20,20,24,20" />
    <icon
      name="icon"
      x={size * 0.09}
      y={size * 0.08}
      width={size * 0.82}
      height={size * 0.82}
      mouse
      sample={{ resID: "1001012.png" }}
    />
    <OnDark
      name="level"
      y={size - 32}
      width={size - 12}
      align="right"
      fontSize={sizes.small}
      stroke={strokes.title}
      sample={{ text: "3" }}
    />
  </control>
);

/** A place of a line-up: its number while it is free, else the hero who stands there and can be dragged. */
export const PositionBox = ({ number, children, ...props }: Common & { number: number }) => (
  <control is={`${format}.FormatNumBox`} width={170} height={230} {...props}>
    <picture {...heroes.dais} x={5} y={164} width={160} height={57} />
    <OnDark
      name="labPos"
      y={176}
      width={170}
      align="center"
      font={fonts.title}
      fontSize={sizes.heading}
      text={String(number)}
    />
    <control is={`${format}.FormatModelBox`} name="model" x={0} y={0} width={170} height={230}>
      <Sign kind="down" name="imgOnTip" x={66} y={122} width={38} height={41} />
      <picture {...heroes.beam} name="imgMask" x={15} y={24} width={140} height={186} alpha={0.6} visible={false} />
      <box name="model" x={85} y={187} width={1} height={1} scale={0.64} />
      <picture
        name="imgInfoBg"
        skin={titles.purse.skin}
        sizeGrid={titles.purse.sizeGrid}
        x={27}
        y={188}
        width={116}
        height={29}
        visible={false}
      />
      <icon name="camp" baseUI x={29} y={189} width={27} height={27} />
      <OnDark name="level" x={56} y={188} width={58} height={29} align="center" valign="middle" />
      <icon name="imgJob" baseUI x={114} y={189} width={27} height={27} />
      <box name="boxDragProxy" x={15} y={40} width={140} height={186} mouse />
    </control>
    {children}
  </control>
);

/** All camps, then the seven as screens list them: water, fire, wind, thunder, sun, moon, chaos. */
const campSigns = [7, 1, 0, 2, 3, 4, 5, 9];

type CampTabsProps = Elements["radio"] & { all?: boolean; chaos?: boolean };

/** A tab with the sign of each camp and a red dot; the first one, for all camps, only with `all`. */
export const CampTabs = ({ all = true, chaos = true, ...props }: CampTabsProps) => {
  const signs = campSigns.slice(all ? 0 : 1, chaos ? undefined : -1);
  const step = 76;
  return (
    <radio width={signs.length * step} height={72} selectedIndex={0} {...props}>
      {signs.map((sign, index) => (
        <choice name={`item${index}`} {...heroes.camp} x={index * step} y={0} width={70} height={72}>
          <picture {...heroSigns.emblems[sign]} x={9} y={8} width={52} height={52} />
          <RedDot name="tip" x={48} y={-4} />
        </choice>
      ))}
    </radio>
  );
};

type HubTab = {
  /** Its sign: `heroes.tabs` of the art kit. */
  kind: keyof typeof heroes.tabs;
  dot?: string;
  /** The screen's field, when the game changes the tab itself. */
  var?: string;
};
type HubProps = {
  /** The bar's name, which no other bar of the program has. */
  tabs: string;
  items: readonly HubTab[];
  title?: string;
  background?: keyof typeof pages;
  children?: Children;
};

/** Where the tabs of such a page stand: above the bar of the home screen, which stays in reach. */
const hubTabs = { bottom: 138, step: 112 };

/** A page of the home screen whose functions have tabs at its bottom; their screens stand in `boxContent`. */
export const HubPage = ({ tabs, items, title, background = "evening", children }: HubProps) => (
  <scene width={750} height={1334} zOrder={-2}>
    <picture var="imgAdptBg" skin={pages[background].skin} width={750} height={1334} mouse />
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }} />
    <PlayerBar />
    {title && <Ribbon title={title} x={165} y={116} />}
    <Mark kind="close" var="btnClose" x={670} y={128} />
    <tabs
      var={tabs}
      y={1334 - hubTabs.bottom - 96}
      width={items.length * hubTabs.step}
      height={96}
      space={hubTabs.step - 105}
      pin={{ centerX: 0, bottom: hubTabs.bottom }}
    >
      {items.map(({ kind, dot, var: name }, index) => (
        <choice
          var={name}
          name={name ?? `item${index}`}
          {...heroes.tabs[kind]}
          height={96}
          x={index * hubTabs.step}
          y={0}
        >
          {dot && <RedDot var={dot} x={80} y={-4} />}
        </choice>
      ))}
    </tabs>
    {children}
  </scene>
);

/** The parchment below a hero's figure, as large as the page of a tab of his screen. */
export const HeroSheet = (props: Common) => (
  <picture {...frames.dialog} x={8} y={0} width={734} height={450} mouse {...props} />
);

/** A combat power on a dark ribbon. */
export const CPPlate = (props: Common) => (
  <control is={`${screens}.cp.CPBox`} {...heroes.power} {...props}>
    <picture {...heroes.power} />
    <hbox height={54} gap={spacing.tight} align="center" pin={{ centerX: 0 }}>
      <Sign kind="fight" />
      <label
        name="labCP"
        fontSize={34}
        bold
        color={colors.gold}
        stroke={strokes.title}
        strokeColor="#4a1d1a"
        sample={{ text: "1582000" }}
      />
    </hbox>
  </control>
);

/** A small round button beside a hero, with the red dot that `dot` names. */
export const SideButton = ({
  kind,
  dot,
  children,
  ...props
}: Elements["button"] & { kind: keyof typeof heroes.buttons; dot?: string }) => (
  <button {...heroes.buttons[kind]} stateNum={1} {...props}>
    {children}
    {dot && <RedDot var={dot} x={42} y={-4} width={24} height={24} />}
  </button>
);
