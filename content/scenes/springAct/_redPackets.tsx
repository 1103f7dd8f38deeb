import { colors } from "#builder/art/palette";
import type { Elements } from "#builder/scenes/elements";
import { OnDark } from "#kit";

/** A word on red ground that leads somewhere. */
export const Link = (props: Elements["label"]) => (
  <OnDark color={colors.gold} align="center" underline mouse {...props} />
);

/** The size of a packet that is shown by itself. */
export const packet = { width: 560, height: 760 };
