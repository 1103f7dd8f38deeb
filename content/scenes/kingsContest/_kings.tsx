import { kings } from "#builder/art/names";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";

// What the screens of the contest of kings have in common.

/** A plate of blue silk with a golden hem, for light text. */
export const Silk = ({ children, ...props }: Common & { children?: Children }) => (
  <picture skin={kings.plate.skin} sizeGrid={kings.plate.sizeGrid} {...props}>
    {children}
  </picture>
);

/** What tiers look like in pictures of scenes. */
export const sampleTier = { badge: "ui/zhengba/icon_zb6.png", name: "ui/zhengba/img_zbname6.png" };
