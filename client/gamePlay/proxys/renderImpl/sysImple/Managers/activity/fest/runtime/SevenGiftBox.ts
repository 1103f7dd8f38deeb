import { HefuSignInBox } from "../../Hefu/HefuSignInBox";

/** A day of a festival with its gift. */
export class SevenGiftBox extends HefuSignInBox {}
