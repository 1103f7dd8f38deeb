import { YBLotteGiftManager } from "../ybLottery/YBLotteGiftManager";

/** The packs of the wheel. */
export class FestDiscShop extends YBLotteGiftManager {}
