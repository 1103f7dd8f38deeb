import { Entrance, Fighter, RedDot } from "#kit";

/** The feet of the heroes by their positions, from above; the monsters mirror them. */
const places: [place: number, x: number, y: number][] = [
  [1, 268, 548],
  [0, 150, 632],
  [2, 276, 728],
  [5, 152, 814],
];

const whole = { x: 0, y: 0, width: 750, height: 1334 } as const;

/** The hunt: heroes on the left, monsters on the right. */
export default (
  <scene width={750} height={1334} mouseThrough>
    <picture var="imgAdptBg" skin="ui/baseUI/zhezhao1.png" sizeGrid="15,15,15,15" {...whole} mouse />
    <picture var="imgField" x={0} width={750} height={1625} pin={{ centerY: 0 }} />
    <box x={0} width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <box var="boxLowEffLayer" {...whole} mouseEnabled={false} />
      {places.map(([place, x, y]) => (
        <Fighter var={`boxSelfStage${place}`} x={x} y={y} />
      ))}
      {places.map(([place, x, y]) => (
        <Fighter var={`boxTarStage${place}`} right x={750 - x} y={y} />
      ))}
      <box var="boxHighEffLayer" {...whole} mouseEnabled={false} />
      <box var="boxWordLayer" {...whole} mouseEnabled={false} />
    </box>
    <Entrance kind="btnFree" var="btnFree" x={640} y={290} visible={false}>
      <RedDot var="imgTipFree" x={68} />
    </Entrance>
  </scene>
);
