import { PackWindow } from "#kit";

/** The packs that an activity sells for money. */
export default <PackWindow is="ybLottery.runtime.LotteGiftBox" />;
