import { frames } from "#builder/art/names";
import type { Common, Elements } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Text } from "#kit";

// Parts of the screens that tell how a battle has ended.

const top = 200;
const width = 690;

/** A word in light, and below it a sheet that is as high as its children need. */
export const Outcome = ({ corner, children }: Common & { corner?: Children }) => (
  <scene width={750} height={1334} mouseThrough pin={{ centerX: 0, centerY: 0 }}>
    <box var="boxWindow" width={750} height={620} pin={{ centerY: -20 }}>
      <box var="imgEff" x={375} y={106} width={1} height={1} />
      <picture {...frames.dialog} x={30} width={width} height={420} pin={{ top, bottom: 0 }} mouse />
      <vbox var="boxBody" x={30} y={top + 42} width={width} gap={18} align="center">
        {children}
      </vbox>
      <Btn var="btnStatistics" label="统计" color="blue" size="small" x={54} y={top + 26} />
      {corner}
    </box>
  </scene>
);

/** How long the screen still stays. */
export const TimeLeft = (props: Elements["label"]) => (
  <Text width={400} height={28} align="center" sample={{ text: "08秒后关闭" }} {...props} />
);
