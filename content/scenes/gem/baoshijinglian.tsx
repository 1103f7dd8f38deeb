/*
 * Shows a gem before and after refining, side by side, then two rows comparing an attribute's old
 * and new value, and last the material and the button. The rows come from one helper that is told
 * which variable names to bind.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Sign, Small, Strong, Text } from "#kit";

/**
 * The order of names matters: the attribute's label, the value before, the value after. The type
 * doesn't fix the length, so pass three. Value numbers run on across the rows: box1 takes labVal1
 * and labVal2, box2 takes labVal3 and labVal4.
 */
const Gain = ({ box, names, y }: { box: string; names: readonly string[]; y: number }) => (
  <box var={box} x={40} y={y} width={570} height={44}>
    <Frame kind="row" width={570} height={44} />
    <Text var={names[0]} x={24} y={8} sample={{ text: "攻击: " }} />
    <Strong var={names[1]} x={90} y={8} mouse sample={{ text: "460" }} />
    <Sign kind="right" x={304} y={6} width={32} height={32} />
    <Strong var={names[2]} x={360} y={8} color={colors.good} mouse sample={{ text: "575" }} />
  </box>
);

/** The last gem of a line becomes a still better one. */
export default (
  <Dialog title="宝石神炼" height={600} padding={0}>
    <Frame kind="panel" x={40} y={112} width={570} height={170} />
    <box var="imgRefineBefore" x={120} y={130} width={106} height={106} mouse />
    <Sign kind="right" x={298} y={158} />
    <box var="imgRefineAfter" x={424} y={130} width={106} height={106} mouse />
    <Small text="神炼前" x={113} y={246} width={120} align="center" />
    <Small text="神炼后" x={417} y={246} width={120} align="center" />
    <Gain box="box1" names={["labName1", "labVal1", "labVal2"]} y={298} />
    <Gain box="box2" names={["labName2", "labVal3", "labVal4"]} y={350} />
    <row var="boxSrc" x={40} y={420} width={570} gap={8} justify="center">
      <icon var="imgCntIcon" width={44} height={44} mouse sample={{ resID: "gem_essence_4.png" }} />
      <Strong var="labCnt" sample={{ text: "2500/2000" }} />
    </row>
    <Btn var="btnRefine" label="神 炼" x={230} y={490} />
  </Dialog>
);
