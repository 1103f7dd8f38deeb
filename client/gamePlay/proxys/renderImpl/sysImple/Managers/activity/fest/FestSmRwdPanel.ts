/*
 * Adds only its own screen and the access through `getMe`; the behaviour comes from `HefuActGift`.
 */
import { create } from "#engine/create";
import { huodongzi4UI } from "#ui/huodongzi4UI";
import { single } from "../../Others/single";
import { HefuActGift } from "../Hefu/HefuActGift";

/** All rewards for having called many heroes. */
export class FestSmRwdPanel extends HefuActGift<huodongzi4UI> {
  static override readonly getMe = single(() => create(FestSmRwdPanel, huodongzi4UI));
}
