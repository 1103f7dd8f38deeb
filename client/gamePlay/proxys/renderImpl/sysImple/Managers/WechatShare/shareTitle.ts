import { GameArgs } from "#client/vudra/tools/GameArgs";

/** The game's name on links that players share; a build may set another one. */
export const shareTitle = (): string => GameArgs.text("shareTitle") ?? "英雄卡牌";
