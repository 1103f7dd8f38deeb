import { bannerSize } from "../art/activities";
import { sizes } from "../art/palette";
import { activityRoom } from "./activities";
import { IconRoom } from "./cells";
import type { Common } from "./elements";
import type { Children } from "./jsx-runtime";
import { Btn, Choice, Frame, Mark, OnDark, RedDot, Sign, Strong, Tabs, Text } from "./parts";

// Passes: the ladder of rewards, for nothing and for who has bought the pass.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
const row = { width: 694, height: 158 };
const half = row.height / 2;

/** A half of the bar that leads from row to row; it fills downwards. */
const Half = ({ name, y }: { name: "Up" | "Down"; y: number }) => (
  <>
    <picture name={`img${name}Bg`} skin="ui/zhanling/img_tiao.png" x={43} y={y} width={12} height={half} />
    <picture name={`img${name}Prog`} skin="ui/zhanling/img_tiao1.png" x={43} y={y} width={12} height={half} />
  </>
);

type RowProps = Common & {
  /** The class that fills it. */
  is: string;
  /** What that class calls the goal, the free reward and its tick, the paid ones, the button and its dot. */
  names?: Record<"goal" | "free" | "freeGot" | "paid" | "button" | "dot", string>;
  /** The cell of a paid reward. */
  paidCell?: Children;
};

/** A row of a pass: how many points reach it, both rewards, and the button that claims them. */
export const PassRow = ({
  is,
  names = {
    goal: "labPoints",
    free: "imgFreeRwd",
    freeGot: "imgFreeGot",
    paid: "listPayRwd",
    button: "btnOper",
    dot: "imgTip",
  },
  paidCell = <PaidCell />,
  children,
  ...props
}: RowProps) => (
  <control is={`${screens}.${is}`} {...row} {...props}>
    <Frame kind="row" x={98} y={4} width={row.width - 98} height={row.height - 8} />
    <Half name="Up" y={0} />
    <Half name="Down" y={half} />
    <picture skin="ui/zhanling/img_jiedian.png" x={9} y={half - 40} width={80} height={80} />
    <picture name="imgAv" skin="ui/zhanling/img_jiedian1.png" x={9} y={half - 40} width={80} height={80} />
    <OnDark name={names.goal} x={9} y={half - 14} width={80} align="center" sample={{ text: "1200" }} />
    <IconRoom name={names.free} x={114} y={26} />
    <Sign kind="ticked" name={names.freeGot} x={139} y={55} visible={false} />
    <list name={names.paid} x={238} y={26} width={274} height={106} spaceX={8} scroll="horizontal" cell={paidCell} />
    <Btn name={names.button} label="领取" color="red" x={524} y={half - 34} width={154} height={64} />
    <RedDot name={names.dot} x={660} y={half - 42} />
    {children}
  </control>
);

/** A paid reward, with a lock until the pass is bought. */
export const PaidCell = ({ children }: { children?: Children }) => (
  <control is={`${screens}.mail.RwdItem`} width={106} height={106}>
    <IconRoom name="imgIcon" />
    {children}
    <Sign kind="lock" name="lock" x={74} y={-2} width={32} height={36} />
    <Sign kind="ticked" name="act" x={25} y={29} visible={false} />
  </control>
);

// ---- the page of a pass with tasks

/** On the foot of the banner: the player's points, and the way to more. */
const Points = () => (
  <Frame kind="shade" x={20} y={344} width={236} height={52}>
    <picture
      var="imgPoint"
      x={10}
      y={6}
      width={40}
      height={40}
      mouse
      scripts={{ [`${screens}.shop.CoinIcon`]: {} }}
      sample={{ skin: "icon/701038.png" }}
    />
    <OnDark var="labPoints" x={58} y={12} color="#ffd75e" sample={{ text: "1200" }} />
    <Mark kind="plus" var="btnBuyPoints" x={188} y={4} />
  </Frame>
);

/** Something to do, the points that it brings, and the button that claims them or leads there. */
const TaskRow = ({ is }: { is: string }) => (
  <control is={`${screens}.${is}`} width={row.width} height={132}>
    <Frame kind="row" width={row.width} height={132} />
    <IconRoom name="imgIcon" x={18} y={13} />
    <Sign kind="ticked" name="imgGot" x={43} y={42} visible={false} />
    <Strong name="labName" x={144} y={26} fontSize={sizes.heading} sample={{ text: "挂机有成" }} />
    <Text name="labDesc" x={144} y={72} width={360} sample={{ text: "领取挂机收益(1/2)" }} />
    <Btn name="btnOper" label="领取" color="red" x={524} y={34} width={154} height={64} />
    <RedDot name="imgTip" x={660} y={26} />
  </control>
);

/** The tabs of a page; all bars have different names. */
const contents = [
  ["奖 励", "imgTipRwd"],
  ["每日任务", "imgTipDaily"],
  ["每周任务", "imgTipWeekly"],
] as const;

type PageProps = {
  /** The row of a reward. */
  reward: Children;
  /** The class of a task. */
  task: string;
  /** The marks of a pass that isn't bought, and of one that is. */
  marks?: readonly [closed: string, open: string];
  /** Stands on the banner. */
  children?: Children;
};

/** The page of a pass: its rewards, and what is to be done today and this week. Its manager has a `PassPage`. */
export const PassPage = ({
  reward,
  task,
  marks: [closed, open] = ["imgActiveTip", "imgActived"],
  children,
}: PageProps) => (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <picture var="imgBg" {...bannerSize} x={0} y={0} sample={{ skin: "ui/common/bg_8028.png" }} />
    <Mark kind="help" var="btnIntro" x={690} y={126} />
    {children}
    <Points />
    <Frame
      kind="shade"
      direction="row"
      x={476}
      y={344}
      width={254}
      height={52}
      padding={[0, 14]}
      gap={8}
      align="center"
    >
      <Sign kind="clock" width={28} height={28} />
      <OnDark var="labTime" sample={{ text: "12天08小时" }} />
    </Frame>
    <Frame
      kind="dialog"
      {...activityRoom}
      pin={{ top: activityRoom.y, bottom: 1334 - activityRoom.y - activityRoom.height }}
    >
      <Tabs var="tabContentType" gap={8} x={20} y={24} width={row.width} height={58}>
        {contents.map(([label], index) => (
          <Choice kind="tab" name={`item${index}`} label={label} width={226} />
        ))}
      </Tabs>
      {contents.map(([, dot], index) => (
        <RedDot var={dot} x={220 + index * 234} y={16} />
      ))}
      <Frame kind="tray" x={20} y={90} width={row.width} height={86}>
        <Strong text="免费" x={114} y={30} width={106} align="center" />
        <Strong text="进阶" x={238} y={30} width={106} align="center" />
        <picture var={closed} skin="ui/zhanling/img_wjh.png" x={346} y={25} />
        <picture var={open} skin="ui/zhanling/img_yjh.png" x={346} y={25} />
        <Btn var="btnActive" label="30元购买" x={row.width - 212} y={9} width={200} height={68} />
      </Frame>
      <list
        var="listRwd"
        x={20}
        y={182}
        width={row.width}
        height={activityRoom.height - 204}
        scroll="vertical"
        pin={{ top: 182, bottom: 22 }}
        cell={reward}
      />
      <list
        var="listTask"
        x={20}
        y={182}
        width={row.width}
        height={activityRoom.height - 204}
        spaceY={8}
        scroll="vertical"
        visible={false}
        pin={{ top: 182, bottom: 22 }}
        cell={<TaskRow is={task} />}
      />
    </Frame>
  </scene>
);
