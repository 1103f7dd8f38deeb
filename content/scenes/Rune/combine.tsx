/*
 * Frames a page with a row of tabs and, below them, rooms that share one place inside the frame.
 * Since the rooms cover each other, the one in use has to be told apart by visibility. They are
 * pinned at top and bottom like the frame, 24 and 16 further in, and so stretch with it.
 */
import { Choice, Frame, Page, RedDot } from "#kit";

/**
 * The dot is written out because it cannot be built from the button's name: btnJewel goes with
 * imgTipJew. Tabs stand 138 apart, 128 for the tab and 10 for the gap.
 */
const tabs = [
  { name: "btnEquip", label: "装备", dot: "imgTipEquip" },
  { name: "btnRune", label: "神石", dot: "imgTipRune" },
  { name: "btnGem", label: "宝石", dot: "imgTipGem" },
  { name: "btnJewel", label: "异宝", dot: "imgTipJew" },
  { name: "btnAwake", label: "觉醒", dot: "imgTipAwake" },
];

/** Where the panel of the selected tab opens. */
const room = (name: string) => (
  <box var={name} x={24} y={200} width={702} height={1010} mouseThrough pin={{ top: 200, bottom: 124 }} />
);

/** The frame of all kinds of synthesis. */
export default (
  <Page title="合 成" background="smithy">
    <tabs var="tabOper" x={30} y={120} width={690} height={64} space={10}>
      {tabs.map(({ name, label, dot }, index) => (
        <Choice var={name} kind="tab" label={label} x={index * 138} y={0} width={128}>
          <RedDot var={dot} x={102} y={-6} />
        </Choice>
      ))}
    </tabs>
    <Frame kind="dialog" x={14} y={176} width={722} height={1050} pin={{ top: 176, bottom: 108 }} />
    {room("boxStage")}
    {room("boxRune")}
    {room("boxGem")}
    {room("boxJewel")}
  </Page>
);
