import { battle, frames } from "../art/names";
import { colors } from "../art/palette";
import type { Common } from "./elements";
import type { Children } from "./jsx-runtime";
import { Btn, Frame, Small, Strong } from "./parts";
import { Portrait } from "./social";

// How fights end, and lists of those that can be watched again.

const side = { width: 262, height: 106 } as const;

type SideProps = Common & {
  /** The class of a side. */
  is: string;
  /** What its class tells besides, below the name. */
  children?: Children;
};

/** One of the two who fought: who he is, and how it went for him. */
const Side = ({ children, ...props }: SideProps) => (
  <control {...side} {...props}>
    <Portrait icon="imgHead" frame="border" level="lev" x={0} y={10} size={86} />
    <Strong name="labName" x={98} y={12} fontSize={20} width={164} sample={{ text: "s1.慕容雪" }} />
    <picture name="imgState" x={200} y={42} width={62} height={62} sample={{ skin: "ui/baseUI/img_sheng.png" }} />
    <box x={98} y={52} width={100} height={40}>
      {children}
    </box>
  </control>
);

type FightProps = Common & {
  /** The classes of the row and of its sides: ones that derive from `LadderReportBox` and `FightSide`. */
  is: string;
  side: string;
  width?: number;
  /** What both sides tell besides. */
  children?: Children;
};

/** A fight with its two sides, its time, and the button that plays it again. */
export const FightRow = ({ is, side: sides, width = 640, children, ...props }: FightProps) => (
  <control is={is} width={width} height={172} {...props}>
    <Frame kind="row" width={width} height={172} />
    <Side is={sides} name="boxLeft" x={18} y={12}>
      {children}
    </Side>
    <picture {...battle.versus} x={width / 2 - 31} y={38} width={62} height={46} />
    <Side is={sides} name="boxRight" x={width - side.width - 18} y={12}>
      {children}
    </Side>
    <Small name="labTime" x={20} y={134} sample={{ text: "2026-1-5 12:30:08" }} />
    <Btn name="btnLook" label="回放" color="blue" size="small" x={width - 118} y={122} width={100} height={42} />
  </control>
);

type EndProps = {
  /** The field of the banner: victory or defeat. */
  banner: string;
  sheet: { width: number; height: number };
  /** The kind of fight, in a line of its own. */
  fight?: string;
  /** Where all of it stands, and how much room it takes. */
  y?: number;
  height?: number;
  children?: Children;
};

/** How a fight has ended: its banner, and below it a sheet with what it means for the player. */
export const FightEnd = ({ banner, sheet, fight, y = 190, height = 920, children }: EndProps) => (
  <scene width={750} height={1334} mouseThrough pin={{ centerX: 0, centerY: 0 }}>
    <box x={(750 - sheet.width) / 2} y={y} width={sheet.width} height={height} pin={{ centerY: -20 }} mouseThrough>
      <picture
        var={banner}
        x={(sheet.width - 180) / 2}
        y={68}
        width={180}
        height={75}
        sample={{ skin: "ui/common/bg_shengli.png" }}
      />
      <box var="imgEff" x={sheet.width / 2} y={106} width={1} height={1} />
      <picture {...frames.dialog} y={200} {...sheet} mouse>
        {fight && (
          <row y={30} width={sheet.width} height={28} gap={4} justify="center">
            <Small text="当前战斗：" />
            <Small var="labFuben" width={120} color={colors.text} sample={{ text: fight }} />
          </row>
        )}
        {children}
      </picture>
    </box>
  </scene>
);
