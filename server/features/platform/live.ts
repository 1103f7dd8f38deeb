import { inSeconds } from "#client/game/resource/format/times";
import { pbWechatZhibostate } from "#messages/codes";
import { appointment, deedGoal, feature, type Player, seconds } from "#server/feature";

declare global {
  interface Deeds {
    /** Minutes of a live stream have passed. */
    streamed: object;
  }
}

deedGoal(121, "streamed");

/** Players whose clients say that they stream; whoever comes back has to say it again. */
const streaming = new WeakSet<Player>();

export const isStreaming = (player: Player): boolean => streaming.has(player);

const nextMinute = appointment("streamedMinute", (player: Player) => {
  if (!isStreaming(player)) return;
  player.did("streamed");
  nextMinute.set(player, seconds() + inSeconds.minute, {});
});

/** Live streams of the game, which the platform shows. */
export const live = feature({
  "2.126"(player, { nstate }) {
    if (nstate !== pbWechatZhibostate.ES_BEGIN) {
      streaming.delete(player);
      nextMinute.cancel(player, {});
    } else if (player.world.hasPlatform && !isStreaming(player)) {
      streaming.add(player);
      nextMinute.set(player, seconds() + inSeconds.minute, {});
    }
  },
});
