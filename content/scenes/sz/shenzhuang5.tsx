/*
 * Builds the dialog for picking pieces to melt: a scrolling grid, a line with the number picked,
 * and buttons to pick at once or to melt. The grid shows twelve cells at a time, so a full choice
 * of fifteen is never in view as a whole.
 */
import { Btn, Dialog, Frame, IconRoom, OnDark, Small, Strong, Text } from "#kit";
import { gear } from "./_divineGear";

/**
 * The grid's sizes follow from this cell: 4 * 106 + 3 * 42 = 550 across and 3 * 150 + 2 * 12 = 474
 * down.
 */
const cell = (
  <control is={`${gear}.runtime.SZMeltGrid`} width={106} height={150}>
    <IconRoom mouse />
    <Small name="name" y={110} width={106} align="center" />
    <OnDark name="lev" x={60} y={4} width={40} align="right" fontSize={20} sample={{ text: "3" }} />
    <box name="select" width={10} height={10} visible={false} />
    <check name="checkBox" skin="ui/baseUI/check.png" x={33} y={110} width={40} height={40} mouse />
  </control>
);

/** Pieces of divine gear are melted, up to fifteen at once. */
export default (
  <Dialog title="神装熔炼" height={820} padding={0}>
    <Small var="labDesc2" text="熔炼神装可获得混沌玄铁与金币" x={40} y={104} width={570} align="center" />
    <Frame kind="tray" x={30} y={138} width={590} height={510} />
    <list
      var="listGrah"
      x={50}
      y={156}
      width={550}
      height={474}
      repeatX={4}
      spaceX={42}
      spaceY={12}
      scroll="vertical"
      cell={cell}
    />
    <row var="imgBottom" x={40} y={662} width={570} gap={4} justify="center">
      <Text text="已选择：" />
      <Strong var="labCnt" sample={{ text: "3/15" }} />
    </row>
    <Btn var="btnAuto" label="一键选择" color="green" x={96} y={710} />
    <Btn var="btnSure" label="熔 炼" x={364} y={710} />
  </Dialog>
);
