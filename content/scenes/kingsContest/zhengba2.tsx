import { Btn, Dialog, Frame, ShownItem, Strong, Text } from "#kit";

/** What a tier brings when it is reached for the first time. */
export default (
  <Dialog title="首达奖励" width={600} height={420}>
    <row gap={10} height={40} align="center" justify="center">
      <Text text="首次达到" />
      <Strong var="labRankName" fontSize={28} sample={{ text: "将军三阶" }} />
    </row>
    <Frame kind="tray" width={520} height={146}>
      <list
        var="listPrevRwd"
        y={18}
        width={328}
        height={110}
        repeatY={1}
        spaceX={5}
        pin={{ centerX: 0 }}
        cell={<ShownItem />}
      />
    </Frame>
    <Btn var="btnGet" label="领 取" self="center" />
  </Dialog>
);
