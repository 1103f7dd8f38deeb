import { Dialog, PackRow, Sign } from "#kit";

/** The packs that an activity sells for money. */
export default (
  <Dialog title="礼包" titleVar="labPanelTitle" width={690} height={860}>
    <list
      var="listGift"
      width={590}
      height={684}
      spaceY={10}
      scroll="vertical"
      cell={<PackRow is="ybLottery.runtime.LotteGiftBox" />}
    />
    <Sign kind="more" var="imgTipDown" x={323} y={806} />
  </Dialog>
);
