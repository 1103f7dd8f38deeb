import { feature } from "#server/feature";

/** Questions that many features ask. */
export const common = feature({
  // whether somebody exists whom the player wants to give something
  "16.69"(player, { targetonlyid }) {
    const hasplayer = player.world.player(targetonlyid) !== undefined;
    player.send("16.70", { myonlyid: player.id, rargetonlyid: targetonlyid, hasplayer });
  },
});
