import { Frame, Mark, PackRow, Ribbon, Sign, Text } from "#kit";

/** The packs of a lottery. */
export default (
  <scene width={690} height={788} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" x={0} y={24} width={690} height={764} mouse />
    <Ribbon title="天机礼包" var="labPanelTitle" x={135} y={0} />
    <Mark kind="close" var="btnClose" x={628} y={12} />
    <Text var="labDesc" text="礼包每日重置" y={118} width={690} align="center" />
    <list
      var="listGift"
      x={50}
      y={171}
      width={590}
      height={537}
      spaceY={10}
      scroll="vertical"
      cell={<PackRow is="ybLottery.runtime.LotteGiftBox" />}
    />
    <Sign kind="more" var="imgTipDown" x={323} y={722} />
  </scene>
);
