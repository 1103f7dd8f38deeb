import { GiftDaysPage } from "../_days";

/** The gifts of a festival's days. */
export default <GiftDaysPage cell="fest.runtime.SevenGiftBox" labels={["节日好礼", "特惠礼包"]} />;
