import { HefuGiftCell } from "../../Hefu/HefuGiftCell";

/** A number of draws with its reward. */
export class FestSummonCell extends HefuGiftCell {}
