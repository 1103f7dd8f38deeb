import { feature, record } from "#server/feature";

/** The bits of the sound switches. */
const sounds = 16 | 32;

/** What a player has chosen, his looks among it. */
export const chosen = record("settings", (): netData.Body<netData.stCretUserConfig> => ({ dwUserConfig: sounds }));

/** What the player has set; it comes back to the client as it was stored. */
export const settings = feature({
  order: 3,
  enter(player) {
    player.send("2.27", chosen.of(player));
  },
  "2.27"(player, request) {
    player.send("2.27", Object.assign(chosen.of(player), request));
  },
});
