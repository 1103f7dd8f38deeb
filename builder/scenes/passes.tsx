import { IconRoom } from "./cells";
import type { Common } from "./elements";
import { Btn, Frame, OnDark, RedDot, Sign } from "./kit";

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
    <list
      name={names.paid}
      x={238}
      y={26}
      width={274}
      height={106}
      spaceX={8}
      scroll="horizontal"
      cell={<PaidCell />}
    />
    <Btn name={names.button} label="领取" color="red" x={524} y={half - 34} width={154} height={64} />
    <RedDot name={names.dot} x={660} y={half - 42} />
    {children}
  </control>
);

/** A paid reward, with a lock until the pass is bought. */
const PaidCell = () => (
  <control is={`${screens}.mail.RwdItem`} width={106} height={106}>
    <IconRoom name="imgIcon" />
    <Sign kind="lock" name="lock" x={74} y={-2} width={32} height={36} />
    <Sign kind="ticked" name="act" x={25} y={29} visible={false} />
  </control>
);
