import { inSeconds } from "#client/game/resource/format/times";
import { feature, type Player, record, seconds } from "#server/feature";

/** The ends of the frames that a player has, in seconds; 0 for those that last. */
const frames = record("frames", () => ({}) as Record<number, number>);

/** Whether a player can wear a frame now. Everybody has the plain one. */
export function hasFrame(player: Player, id: number): boolean {
  const end = frames.of(player)[id];
  return id === 0 || end === 0 || end > seconds();
}

/** Gives a player a frame for some more days or, with 0, for good; false when he has it for good already. */
export function giveFrame(player: Player, id: number, days = 0): boolean {
  const owned = frames.of(player);
  if (owned[id] === 0) return false;
  owned[id] = days && Math.max(owned[id] ?? 0, seconds()) + days * inSeconds.day;
  tellFrames(player);
  return true;
}

const tellFrames = (player: Player): void =>
  player.send("2.69", {
    infos: Object.entries(frames.of(player)).map(([id, end]) => ({ itemid: Number(id), itemcount: end })),
  });

/** The frames of portraits. They end by themselves: whoever shows one asks whether its time is over. */
export const portraitFrames = feature({ enter: tellFrames });
