/*
 * Builds the row class from the shared columns of `channelGift` and adds none.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { channelGift } from "#client/gamePlay/rules/channelGifts";

export class QQGiftTpl extends rowsOf(channelGift) {}
