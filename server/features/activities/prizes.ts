import type { Pair } from "#client/game/resource/format/lists";
import type { Letter } from "#server/world/letters";

/** What comes to a place in an event when that is over. */
export const prizeLetter = (event: string, place: number, things: readonly Pair[]): Letter => ({
  title: event,
  text: `活动已结束，恭喜你在{#bc3131 ${event}}中获得{#bc3131 第${place}名}。这是你的奖励，请查收！`,
  things,
});
