import { bars, frames, heroSigns, titles } from "../art/names";
import { colors, sizes, spacing } from "../art/palette";
import { IconCell, IconRoom } from "./cells";
import type { Common, Elements } from "./elements";
import { HeroCell, heroCell, StarList } from "./heroes";
import type { Children } from "./jsx-runtime";
import { Btn, Frame, Html, OnDark, RedDot, Sign, Small, Strong, Text } from "./parts";

// Parts of the screens on which players meet: portraits, rows of players, rankings, goals, the chat and the mail.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

type PortraitProps = Common & {
  size?: number;
  /** The names of its parts, after those that the cell's class knows. */
  icon?: string;
  frame?: string;
  level?: string;
  /** Whether the portrait takes clicks of its own. */
  tap?: boolean;
  /** The names are those of the screen's fields. */
  fields?: boolean;
};

/** A player's portrait in its frame, with his level at the foot. */
export const Portrait = ({
  size = 88,
  icon = "imgPort",
  frame = "imgBorder",
  level,
  tap,
  fields,
  ...props
}: PortraitProps) => {
  const named = (name: string) => (fields ? { var: name } : { name });
  const inset = Math.round(size * 0.07);
  const tag = { width: Math.round(size * 0.46), height: 24 };
  return (
    <box width={size} height={size} {...props}>
      <picture skin="ui/baseUI/icon.png" width={size} height={size} />
      <icon
        {...named(icon)}
        x={inset}
        y={inset}
        width={size - 2 * inset}
        height={size - 2 * inset}
        mouse={tap}
        sample={{ resID: "head_nzj.png" }}
      />
      <icon {...named(frame)} x={-3} y={-3} width={size + 6} height={size + 6} sample={{ resID: "txk_1.png" }} />
      {level && (
        <picture {...heroSigns.level} {...tag} x={size - tag.width} y={size - tag.height} sizeGrid="0,12,0,12">
          <OnDark
            name={level}
            {...tag}
            align="center"
            valign="middle"
            fontSize={18}
            color={colors.white}
            sample={{ text: "36" }}
          />
        </picture>
      )}
    </box>
  );
};

type RowProps = Common & {
  /** The class of the cell. */
  is: string;
  width?: number;
  height?: number;
  children?: Children;
};

/** A player in a list: portrait, level, name and combat power. What can be done with him stands at the right side. */
export const PlayerRow = ({ is, width = 640, height = 112, children, ...props }: RowProps) => (
  <control is={is} width={width} height={height} {...props}>
    <Frame kind="row" width={width} height={height} />
    <Portrait x={16} y={(height - 88) / 2} level="labLev" tap />
    <Strong name="labName" x={120} y={height / 2 - 34} sample={{ text: "慕容雪" }} />
    <Small name="labCP" x={120} y={height / 2 + 8} color={colors.text} sample={{ text: "战力：158200" }} />
    {children}
  </control>
);

/** A hero of somebody else's line-up; with `life` over a bar of what he has left of it. */
export const LineUpCell = ({ life, size = 106, ...props }: Common & { life?: boolean; size?: number }) => (
  <control is={`${screens}.arena.PartnerItem`} width={size} height={size + 8} mouse {...props}>
    <picture
      name="imgQua"
      width={size}
      height={size}
      sizeGrid="22,22,26,22"
      sample={{ skin: heroSigns.frames[1].skin }}
    />
    <icon name="imgHead" x={8} y={8} width={size - 16} height={size - 18} sample={{ resID: "20104.png" }} />
    <picture name="imgCamp" x={0} y={-4} width={32} height={37} sample={{ skin: heroSigns.flags[0].skin }} />
    <OnDark name="labLev" x={34} y={7} width={size - 44} align="right" fontSize={18} sample={{ text: "120" }} />
    <StarList name="listStar" size={20} y={size - 22} pin={{ centerX: 0 }} />
    {life && <bar {...bars.red} name="progHP" x={4} y={size + 2} width={size - 8} height={14} value={1} />}
  </control>
);

/** An item whose amount stands on a plate of its own, with a tick once the player has it. */
export const ShownItem = (props: Common) => (
  <control is={`${screens}.arena.ItemCell`} width={106} height={106} {...props}>
    <IconRoom name="imgIcon" x={0} y={0} />
    <picture {...heroSigns.level} name="imgBG" y={74} width={54} height={26} sizeGrid="0,12,0,12" pin={{ right: 5 }} />
    <OnDark
      name="labCnt"
      x={6}
      y={74}
      width={90}
      height={26}
      align="right"
      valign="middle"
      fontSize={sizes.count}
      sample={{ text: "25万" }}
    />
    <Sign kind="ticked" name="imgGot" x={25} y={29} visible={false} />
  </control>
);

// ---- rankings

const rank = `${screens}.rank`;

/** The medal of a place, or its number. */
export const Place = (props: Common) => (
  <box width={64} height={64} {...props}>
    <picture name="imgRank" width={64} height={64} sample={{ skin: "ui/baseUI/1st.png" }} />
    <Strong name="labRank" width={64} height={64} align="center" valign="middle" fontSize={sizes.heading} />
  </box>
);

type RankRowProps = Common & { width?: number; height?: number; is?: string; children?: Children };

/** A player's place in a ranking; his value stands at the right side unless `value` says where. */
export const RankPlace = ({
  is = `${rank}.RankCell`,
  width = 640,
  height = 100,
  value = width - 224,
  children,
  ...props
}: RankRowProps & { value?: number }) => (
  <control is={is} width={width} height={height} mouse {...props}>
    <Frame kind="row" width={width} height={height} />
    <Place x={14} y={(height - 64) / 2} />
    <Portrait icon="icon" size={76} x={90} y={(height - 76) / 2} />
    <Strong name="name" x={184} height={height} valign="middle" sample={{ text: "s1.慕容雪" }} />
    <Text name="val" x={value} width={200} height={height} align="right" valign="middle" sample={{ text: "1582万" }} />
    {children}
  </control>
);

const ownFields = { rank: "labRank", icon: "imgMyIcon", frame: "imgMyBorder", name: "labMyName", value: "labVal" };

/** The player's own place, below a ranking; its parts are fields of the screen. */
export const OwnPlace = ({
  width = 640,
  fields = ownFields,
  ...props
}: Common & { width?: number; fields?: typeof ownFields }) => (
  <picture skin={frames.rowSelected.skin} sizeGrid={frames.rowSelected.sizeGrid} width={width} height={100} {...props}>
    <Strong
      var={fields.rank}
      x={4}
      width={84}
      height={100}
      align="center"
      valign="middle"
      fontSize={sizes.small}
      sample={{ text: "未上榜" }}
    />
    <Portrait icon={fields.icon} frame={fields.frame} fields size={76} x={90} y={12} />
    <Strong var={fields.name} x={184} height={100} valign="middle" sample={{ text: "s1.慕容雪" }} />
    <Text
      var={fields.value}
      x={width - 224}
      width={200}
      height={100}
      align="right"
      valign="middle"
      sample={{ text: "12" }}
    />
  </picture>
);

/** A place in a ranking of heroes, with the player's best one. */
export const HeroRankPlace = ({ width = 640, height = 150, ...props }: RankRowProps) => (
  <RankPlace is={`${rank}.RankCardCell`} width={width} height={height} value={width - 360} {...props}>
    <HeroCell is={`${rank}.CardRankGrid`} name="card" x={width - heroCell.width - 14} y={10} />
  </RankPlace>
);

/** A guild's place: its name over its level and members, and its combat power. */
export const ClanPlace = ({ width = 640, height = 100, ...props }: RankRowProps) => (
  <control is={`${rank}.RankClanCell`} width={width} height={height} {...props}>
    <Frame kind="row" width={width} height={height} />
    <Place x={14} y={(height - 64) / 2} />
    <Strong name="name" x={96} y={height / 2 - 32} sample={{ text: "s1.青云阁" }} />
    <row x={96} y={height / 2 + 6} gap={spacing.tight}>
      <Small text="等级" />
      <Small name="level" width={48} color={colors.text} sample={{ text: "8" }} />
      <Small text="成员" />
      <Small name="member" width={80} color={colors.text} sample={{ text: "28/30" }} />
    </row>
    <Text
      name="val"
      x={width - 224}
      width={200}
      height={height}
      align="right"
      valign="middle"
      sample={{ text: "3.2亿" }}
    />
  </control>
);

/** Where the first three stand, the first in the middle, from the ground's upper left corner. */
const steps = [
  { x: 225, y: 0, step: 160 },
  { x: 20, y: 30, step: 130 },
  { x: 430, y: 46, step: 114 },
];
const figure = { width: 190, height: 236 };
/** So much smaller than elsewhere figures stand there, with room for the titles over their heads. */
const room = 0.8;

type PodiumProps = Common & {
  /** The class of a place, and whether it tells a value too. */
  is?: string;
  value?: boolean;
  /** The name of the label with his name. */
  label?: string;
  /** What stands over each figure. */
  over?: Children;
  /** What stands beside each medal besides. */
  children?: Children;
};

/** The first three of a ranking on their steps; the fields are `box0` to `box2`. */
export const Podium = ({
  is = `${rank}.RankRoleBox`,
  value,
  label = "name",
  over,
  children,
  ...props
}: PodiumProps) => (
  <box width={640} height={figure.height + steps[0].step - 16} {...props}>
    {[2, 1, 0].map(place => {
      const { x, y, step } = steps[place];
      return (
        <control is={is} var={`box${place}`} x={x} y={y} width={figure.width} mouse>
          <picture
            skin={frames.row.skin}
            sizeGrid={frames.row.sizeGrid}
            y={figure.height - 16}
            width={figure.width}
            height={step}
          />
          <box name="model" x={figure.width / 2} y={figure.height + 6} width={1} height={1} scale={room} />
          <picture
            name="imgRank"
            skin={`ui/baseUI/${["1st", "2nd", "3rd"][place]}.png`}
            x={value || children ? 28 : 67}
            y={figure.height + 36}
            width={56}
            height={56}
          />
          <picture
            skin={titles.purse.skin}
            sizeGrid={titles.purse.sizeGrid}
            x={-4}
            y={figure.height + 4}
            width={figure.width + 8}
            height={36}
          >
            <OnDark
              name={label}
              width={figure.width + 8}
              height={36}
              align="center"
              valign="middle"
              fontSize={sizes.small}
              sample={{ text: "s1.慕容雪" }}
            />
          </picture>
          {value && (
            <Strong name="value" x={88} y={figure.height + 48} width={90} align="center" sample={{ text: "36关" }} />
          )}
          {over}
          {children}
        </control>
      );
    })}
  </box>
);

// ---- goals

type GoalProps = RowProps & {
  /** What stands for one reward. */
  reward?: Elements["list"]["cell"];
  /** How many rewards there is room for. */
  rewards?: number;
  /** The name of its button. */
  button?: string;
};

/**
 * Something to reach: its rewards at the left, its text over a bar, and at the right side the button that claims it or
 * leads to where it is done.
 */
export const GoalRow = ({
  is,
  width = 640,
  height = 134,
  reward = <IconCell />,
  rewards = 2,
  button = "btnGet",
  children,
  ...props
}: GoalProps) => {
  const text = 16 + rewards * 112 + 8;
  const bar = width - text - 160;
  return (
    <control is={is} width={width} height={height} {...props}>
      <Frame kind="row" width={width} height={height} />
      <list
        name="listRwd"
        x={16}
        y={(height - 106) / 2}
        width={rewards * 112 - 6}
        height={106}
        repeatY={1}
        spaceX={6}
        scroll="horizontal"
        cell={reward}
      />
      <Text
        name="labDesc"
        x={text}
        y={height / 2 - 50}
        width={bar}
        height={60}
        wordWrap
        valign="middle"
        sample={{ text: "参加5次竞技场" }}
      />
      <bar {...bars.green} name="proTask" x={text} y={height / 2 + 18} width={bar} value={0.6} />
      <OnDark
        name="labProgress"
        x={text}
        y={height / 2 + 18}
        width={bar}
        height={26}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "3/5" }}
      />
      <Btn name={button} label="领 取" size="small" x={width - 142} y={(height - 50) / 2} />
      <RedDot name="imgTip" x={width - 34} y={(height - 50) / 2 - 10} />
      <Sign kind="ticked" name="imgGet" x={width - 108} y={(height - 48) / 2} visible={false} />
      {children}
    </control>
  );
};

type ChestsProps = Common & {
  /** The class of a chest, and the fields of the bar, of the points on it and of the chests. */
  is: string;
  bar: string;
  points: string;
  chests: string;
  count?: number;
  /** What the points are called. */
  label?: string;
};

/** A bar with chests along it that open one after the other as it fills. */
export const ChestBar = ({ is, bar, points, chests, count = 4, label = "活跃度", ...props }: ChestsProps) => {
  const length = 460;
  const step = length / count;
  return (
    <box width={640} height={140} {...props}>
      <picture {...frames.panel} width={108} height={88} y={46} />
      <Strong var={points} y={54} width={108} align="center" fontSize={sizes.heading} sample={{ text: "60" }} />
      <Small text={label} y={96} width={108} align="center" />
      <bar {...bars.orange} var={bar} x={116} y={78} width={length} value={0.5} />
      <list
        var={chests}
        x={116 + step - 45}
        y={0}
        width={length}
        height={140}
        repeatX={count}
        repeatY={1}
        spaceX={step - 90}
        cell={
          <control is={is} width={90} height={140} mouse>
            <button name="btnBox" skin="ui/baseUI/img_box.png" stateNum={1} width={90} height={90} x={0} y={0} />
            <RedDot name="imgTipRwd" x={64} y={4} />
            <Strong name="labCnt" y={108} width={90} align="center" sample={{ text: "20" }} />
          </control>
        }
      />
    </box>
  );
};

// ---- chat

const head = 88;
/** Between a bubble's edge and its text; the tip takes more room. */
const bubble = { x: head + 10, tip: 26, edge: 18, top: 36 };

/**
 * What a player says, beside his portrait. The bubble takes the size of its text. Those of the player himself stand at the
 * right side of the page and grow to the left.
 */
export const SpeechBubble = ({ right, ...props }: Common & { is: string; right?: boolean }) => {
  const { skin, sizeGrid } = right ? frames.bubbleRight : frames.bubble;
  const width = 424;
  const side = right ? -1 : 1;
  return (
    <control width={1} height={120} {...props}>
      <Portrait icon="head" level="lev" x={right ? -head : 0} y={0} tap={!right} />
      <Small
        name="name"
        x={right ? -bubble.x - width : bubble.x + 8}
        y={2}
        width={right ? width - 8 : undefined}
        align={right ? "right" : "left"}
        color={colors.text}
        sample={{ text: "s1.慕容雪" }}
      />
      <picture
        name="bg"
        skin={skin}
        sizeGrid={sizeGrid}
        anchorX={right ? 1 : 0}
        x={right ? -bubble.x - width : bubble.x}
        y={bubble.top - 8}
        width={width}
        height={66}
      />
      <Html
        name="msg"
        x={side * bubble.x + (right ? bubble.edge - width : bubble.tip)}
        y={bubble.top + 4}
        width={380}
        sample={{ html: "有人一起打试炼塔吗？" }}
      />
    </control>
  );
};

// ---- mail

/** A letter in the list: whether it was read, its title, and its times. */
export const MailRow = ({ width = 590, ...props }: Common & { width?: number }) => (
  <control is={`${screens}.mail.MailItem`} width={width} height={108} mouse {...props}>
    <Frame kind="row" width={width} height={108} />
    <picture name="imgMail" x={16} y={12} width={84} height={84} sample={{ skin: "ui/youjian/weidu.png" }} />
    <Strong name="labTitle" x={116} y={20} width={width - 260} sample={{ text: "排行榜奖励" }} />
    <Small name="labExpire" x={116} y={62} sample={{ text: "7天后过期" }} />
    <Small name="labTime" x={width - 156} y={42} width={132} align="right" sample={{ text: "5分钟前" }} />
    <RedDot name="imgTip" x={78} y={10} />
  </control>
);
