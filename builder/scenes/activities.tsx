import { bannerSize, tabSize } from "../art/activities";
import { cells, pages } from "../art/names";
import { colors, sizes } from "../art/palette";
import { IconCell } from "./cells";
import type { Common, Elements } from "./elements";
import { HubBar, strip } from "./hubs";
import type { Children } from "./jsx-runtime";
import { Btn, Frame, Html, Mark, OnDark, RedDot, Ribbon, Sign, Strong, spreadBox, Text } from "./parts";

// Activities: the hub with its strip of tabs, the pages that open in it, and the rows that these consist of. The pictures of
// tabs and banners are drawn from the activities' rows.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

// ---- the hub

const TabCell = () => (
  <control is={`${screens}.activity.ActTabCell`} width={tabSize} height={tabSize}>
    <icon name="icon" width={tabSize} height={tabSize} sample={{ resID: "tab_4018.png" }} />
    <box name="selectBox" x={4} y={4} width={tabSize - 8} height={tabSize - 16} visible={false} />
    <RedDot name="dot" x={tabSize - 32} y={0} />
  </control>
);

/** A tab for each activity that runs. */
export const ActivityTabs = (props: Omit<Elements["list"], "cell">) => (
  <list var="listTab" height={tabSize} spaceX={strip.gap} {...props} cell={<TabCell />} />
);

type HubProps = {
  background?: keyof typeof pages;
  /** The page counts down itself, where its tabs don't. */
  time?: boolean;
  children?: Children;
};

/** A hub of activities: the page of the selected tab, and the strip of tabs below it. Its manager is a `TabHub`. */
export const ActivityHub = ({ background = "palace", time, children }: HubProps) => (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin={pages[background].skin} width={750} height={1334} mouse />
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }} />
    {children}
    <HubBar signs={["imgArrowL", "imgArrowR", "imgTipPrev", "imgTipNext"]} raised={time}>
      {time && <OnDark var="labTime" y={100} width={104} align="center" fontSize={17} visible={false} />}
      <ActivityTabs x={strip.left} y={10} width={strip.width} scroll="horizontal" />
    </HubBar>
  </scene>
);

type TimeProps = Common & {
  /** The field of the label. */
  label?: string;
  /** Its colour while there is time. */
  color?: string;
};

/** The countdown of a page. */
export const TimeLeft = ({ label = "labTickAct", color = colors.gold, ...props }: TimeProps) => (
  <Frame kind="shade" direction="row" width={270} height={44} padding={[0, 14]} gap={8} align="center" {...props}>
    <Sign kind="clock" width={28} height={28} />
    <OnDark var="labTimeLeft" text="剩余" fontSize={sizes.small} />
    <control
      var={label}
      is={`${screens}.Others.runtime.ColorfulLab`}
      width={150}
      height={44}
      valign="middle"
      fontSize={sizes.text}
      color1={color}
      color2={colors.badBright}
      color={color}
      bold
      sample={{ text: "13天08小时" }}
    />
  </Frame>
);

// ---- a tab's page

type PageProps = {
  /** The field of the banner. */
  banner?: "imgBG" | "imgAD" | "imgBg" | "imgTop";
  /** Its picture, on pages that belong to no activity. */
  skin?: string;
  /** False for activities that don't count down; or the countdown's field and colour, where these are others. */
  time?: boolean | Pick<TimeProps, "label" | "color">;
  /** What stands on the foot of the banner, beside the countdown. */
  buttons?: Children;
  /** Spreads the children over the parchment, which is longer on tall phones. Lists say in `repeatY` how many rows they have. */
  centred?: boolean;
  children?: Children;
};

/** The parchment of a page; its children find this much room. */
export const activityRoom = { x: 8, y: 404, width: 734, height: 1334 - 404 - strip.height - 14 };

/** The page of an activity: its banner, the time that is left, and a parchment with the children. */
export const ActivityPage = ({ banner = "imgBG", skin, time = true, buttons, centred, children }: PageProps) => (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <picture var={banner} skin={skin} {...bannerSize} x={0} y={0} sample={{ skin: skin ?? "ui/common/bg_4018.png" }} />
    {time && <TimeLeft x={468} y={350} {...(time === true ? {} : time)} />}
    {buttons && (
      <row x={22} y={345} gap={12}>
        {buttons}
      </row>
    )}
    <Frame
      kind="dialog"
      {...activityRoom}
      pin={{ top: activityRoom.y, bottom: 1334 - activityRoom.y - activityRoom.height }}
    >
      {centred ? (
        <control
          is={spreadBox}
          room={activityRoom.height}
          width={activityRoom.width}
          height={activityRoom.height}
          mouseThrough
          pin={{ top: 0, bottom: 0 }}
        >
          {children}
        </control>
      ) : (
        children
      )}
    </Frame>
  </scene>
);

/** A list that fills the parchment, with a hint that there is more below. */
export const ActivityList = ({ more, ...props }: Omit<Elements["list"], "scroll"> & { more: string }) => (
  <>
    <list
      x={20}
      y={28}
      width={activityRoom.width - 40}
      height={activityRoom.height - 58}
      spaceY={10}
      scroll="vertical"
      pin={{ top: 28, bottom: 30 }}
      {...props}
    />
    <Sign kind="more" var={more} x={(activityRoom.width - 44) / 2} y={activityRoom.height - 36} pin={{ bottom: 4 }} />
  </>
);

// ---- rows

const rowWidth = activityRoom.width - 40;

const Rewards = ({ name, width = 460, ...props }: Omit<Elements["list"], "cell">) => (
  <list name={name} width={width} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} {...props} />
);

type RewardProps = Common & {
  /** The class that fills it, and the folder in which it stands. */
  is: string;
  folder?: string;
  /** What that class calls the list of rewards, the button, its red dot, the progress, and the goal. */
  names?: { rewards: string; button: string; dot: string; progress?: string; goal?: string };
  width?: number;
};

/** A goal: what is to be done, how far the player has come, the rewards, and the button that claims them. */
export const RewardRow = ({
  is,
  folder = "activity",
  names = { rewards: "rwd", button: "go", dot: "tip" },
  width = rowWidth,
  children,
  ...props
}: RewardProps) => (
  <control is={`${screens}.${folder}.${is}`} width={width} height={172} {...props}>
    <Frame kind="row" width={width} height={172} />
    <Html
      name={names.goal ?? "desc"}
      x={26}
      y={16}
      width={width - 214}
      sample={{ html: "将任意英雄升到<span color='#bc3131'>六星</span>" }}
    />
    <Rewards name={names.rewards} x={22} y={52} width={width - 234} />
    <Strong
      name={names.progress ?? "labPro"}
      x={width - 188}
      y={34}
      width={162}
      align="center"
      sample={{ text: "0/1" }}
    />
    <Btn name={names.button} label="领取" color="red" x={width - 188} y={76} width={162} height={64} />
    <RedDot name={names.dot} x={width - 46} y={70} />
    {children}
  </control>
);

/** What a range of ranks gets. */
export const RankRow = ({ is, width = rowWidth, ...props }: Common & { is: string; width?: number }) => (
  <control is={`${screens}.activity.${is}`} width={width} height={134} {...props}>
    <Frame kind="row" width={width} height={134} />
    <picture name="imgRank" x={42} y={35} width={64} height={64} />
    <Strong
      name="labRank"
      x={16}
      y={50}
      width={116}
      align="center"
      fontSize={sizes.heading}
      sample={{ text: "4-10" }}
    />
    <Rewards name="listItem" x={146} y={14} width={width - 166} spaceX={6} />
  </control>
);

type PackProps = Common & {
  /** The class that fills it, and the folder in which it stands. */
  is: string;
  folder?: string;
  /** What the class calls the list of things, the remaining count, the button, and the dot of a pack that is free. */
  names?: { things: string; left: string; button: string; dot?: string };
};

/** A pack that is bought for money: its things, how many are left, and the price on the button. */
export const PackRow = ({
  is,
  folder = "activity",
  names = { things: "item", left: "html", button: "buy" },
  width = 590,
  ...props
}: PackProps & { width?: number }) => (
  <control is={`${screens}.${folder}.${is}`} width={width} height={140} {...props}>
    <Frame kind="row" width={width} height={140} />
    <Rewards name={names.things} x={18} y={17} width={width - 210} />
    <Html
      name={names.left}
      x={width - 182}
      y={24}
      width={160}
      align="center"
      sample={{ html: "剩余<span color='#3b9063'>3</span>次" }}
    />
    <Btn name={names.button} label="6元" x={width - 182} y={60} width={160} height={60} />
    {names.dot && <RedDot name={names.dot} x={width - 44} y={52} />}
  </control>
);

/** Packs over the page to which they belong. The window is as high as they need. */
export const PackWindow = ({ is }: { is: string }) => (
  <scene width={690} height={938} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" var="imgBg" x={0} y={24} width={690} height={914} mouse pin={{ top: 24, bottom: 0 }} />
    <Ribbon title="礼包" var="labPanelTitle" x={135} y={0} />
    <Mark kind="close" var="btnClose" x={628} y={12} />
    <Text var="labDesc" text="礼包每日重置" y={102} width={690} align="center" />
    <list
      var="listGift"
      x={40}
      y={142}
      width={610}
      height={740}
      spaceY={10}
      scroll="vertical"
      pin={{ top: 142, bottom: 56 }}
      cell={<PackRow is={is} width={610} />}
    />
    <Sign kind="more" var="imgTipDown" x={323} y={890} pin={{ bottom: 12 }} />
  </scene>
);

/** A day of a sign-in: its reward, and whether it was claimed. */
export const DayCell = ({ is, ...props }: Common & { is: string }) => (
  <control is={`${screens}.activity.${is}`} width={120} height={164} mouse {...props}>
    <Frame kind="row" width={120} height={164} />
    <picture {...cells.selected} name="selectBox" x={-4} y={-4} width={128} height={172} visible={false} />
    <picture name="day" x={15} y={8} width={90} height={32} sample={{ skin: "ui/huodong/img_day1_1.png" }} />
    <picture name="ctn" skin={cells.item[4].skin} x={10} y={46} width={100} height={100} />
    <icon name="icon" x={16} y={52} width={88} height={88} sample={{ resID: "702020.png" }} />
    <Sign kind="ticked" name="gotted" x={32} y={72} visible={false} />
    <RedDot name="tip" x={98} y={-4} />
  </control>
);
