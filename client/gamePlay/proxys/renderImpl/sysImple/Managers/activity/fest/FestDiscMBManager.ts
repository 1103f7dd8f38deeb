import { create } from "#engine/create";
import { huodongzi132UI } from "#ui/huodongzi132UI";
import { single } from "../../Others/single";
import { HefuActGift } from "../Hefu/HefuActGift";

/** All rewards for grand prizes, over the wheel that has brought them. */
export class FestDiscMBManager extends HefuActGift<huodongzi132UI> {
  static override readonly getMe = single(() => create(FestDiscMBManager, huodongzi132UI));
}
