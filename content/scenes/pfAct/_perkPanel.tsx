import type { Children } from "#builder/scenes/jsx-runtime";
import { Frame, IconCell } from "#kit";

export const inner = { width: 570 };

/** What a perk brings, and the button that claims it or leads there. */
export const PerkRewards = ({ children }: { children: Children }) => (
  <Frame kind="tray" width={inner.width} height={250} padding={[20, 0]} gap={20}>
    <list var="listRwd" width={530} height={106} spaceX={14} repeatY={1} scroll="horizontal" cell={<IconCell />} />
    {children}
  </Frame>
);
