import { feature } from "#server/feature";
import { takesRoses } from "./roses/roses";

/** Questions that many features ask. */
export const common = feature({
  // whether there is somebody to whom the player can give roses
  "16.69"(player, { targetonlyid }) {
    const hasplayer = takesRoses(player.world, targetonlyid);
    player.send("16.70", { myonlyid: player.id, rargetonlyid: targetonlyid, hasplayer });
  },
});
