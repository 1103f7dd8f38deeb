import { feature, record } from "#server/feature";

/** The bits of the sound switches. */
const sounds = 16 | 32;

const kept = record("settings", (): netData.Body<netData.stCretUserConfig> => ({ dwUserConfig: sounds }));

/** What the player has set; it comes back to the client as it was stored. */
export const settings = feature({
  order: 3,
  enter(player) {
    player.send("2.27", kept.of(player));
  },
  "2.27"(player, request) {
    player.send("2.27", Object.assign(kept.of(player), request));
  },
});
