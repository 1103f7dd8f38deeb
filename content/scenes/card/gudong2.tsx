import { Btn, Dialog, Frame, Heading, Strong } from "#kit";
import { MarkedCurio } from "./_curios";

/** Curios can be taken apart, twenty at a time. */
export default (
  <Dialog title="古董分解" width={690} height={930}>
    <Frame kind="tray" width={618} height={640}>
      <list
        var="listBag"
        x={24}
        y={22}
        width={574}
        height={596}
        repeatX={5}
        spaceX={11}
        spaceY={10}
        scroll="vertical"
        cell={<MarkedCurio is="runtime.ChipRedoGrid" />}
      />
    </Frame>
    <row gap={8} height={40}>
      <Heading title="已选择" width={320} />
      <Strong var="labCount" sample={{ text: "3/20" }} />
    </row>
    <row gap={48}>
      <Btn var="btnAuto" label="自动选择" color="green" />
      <Btn var="btnOper" label="分 解" />
    </row>
  </Dialog>
);
