import { Btn, Dialog, Frame, Strong, Text } from "#kit";
import { MarkedCurio } from "./_curios";

/** Chooses the curios that another one's next level takes. */
export default (
  <Dialog title="选择古董" width={690} height={730}>
    <Frame kind="tray" width={618} height={460}>
      <list
        var="listBag"
        nothing="没有可以用作材料的古董"
        x={24}
        y={22}
        width={574}
        height={416}
        repeatX={5}
        spaceX={11}
        spaceY={10}
        scroll="vertical"
        cell={<MarkedCurio is="runtime.ChipIntenBagGrid" />}
      />
    </Frame>
    <row gap={8}>
      <Text text="已选择" />
      <Strong var="labCnt" sample={{ text: "0/1" }} />
    </row>
    <row gap={48}>
      <Btn var="btnCancel" label="自动选择" color="green" />
      <Btn var="btnSure" label="确 定" />
    </row>
  </Dialog>
);
