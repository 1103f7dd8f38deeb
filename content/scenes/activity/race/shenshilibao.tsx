import { Frame, Mark, PackRow, Ribbon, Sign, Text } from "#kit";

/** The packs that go with a race. The window is as high as these need. */
export default (
  <scene width={690} height={938} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" var="imgBg" x={0} y={24} width={690} height={914} mouse pin={{ top: 24, bottom: 0 }} />
    <Ribbon title="礼包" var="labPanelTitle" x={135} y={0} />
    <Mark kind="close" var="btnClose" x={628} y={12} />
    <Text var="labDesc" text="礼包每日重置" y={102} width={690} align="center" />
    <list
      var="listGift"
      x={40}
      y={142}
      width={610}
      height={740}
      spaceY={10}
      scroll="vertical"
      pin={{ top: 142, bottom: 56 }}
      cell={<PackRow is="cardTable.CardTableGiftBox" width={610} />}
    />
    <Sign kind="more" var="imgTipDown" x={323} y={890} pin={{ bottom: 12 }} />
  </scene>
);
