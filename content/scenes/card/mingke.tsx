import { Btn, CostLine, Dialog, Frame, HeroCell, Mark, Text } from "#kit";
import { MarkRing } from "./_marks";

/** A piece of equipment gets the mark of another camp; below stand those who would like the one that it has. */
export default (
  <Dialog title="重铸印记" height={980}>
    <box var="boxMark" width={560} height={440}>
      <MarkRing />
      <box var="boxEff1" x={280} y={213} width={1} height={1} />
    </box>
    <box var="boxRedo" width={570} height={126}>
      <CostLine var="boxCost" y={0} pin={{ centerX: 0 }} />
      <Btn var="btnDone" label="重 铸" x={190} y={50} />
      <Mark kind="help" var="btnIntro" x={520} y={62} />
    </box>
    <Frame kind="tray" width={570} height={226}>
      <Text var="labCamp" y={18} width={570} align="center" sample={{ text: "以下英雄需要这件[火系]印记装备" }} />
      <list
        var="listCard"
        nothing="阵容中没有这一系的英雄"
        x={16}
        y={62}
        width={538}
        height={148}
        repeatY={1}
        spaceX={8}
        scroll="horizontal"
        cell={<HeroCell />}
      />
    </Frame>
  </Dialog>
);
