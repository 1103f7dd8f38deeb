import { colors, sizes } from "#builder/art/palette";
import type { Elements } from "#builder/scenes/elements";
import { Small, Strong, Text } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
const coinIcon = `${screens}.shop.CoinIcon`;

/** A currency; the screen may show another one there. A tap tells what it is. */
export const Coin = ({ coin = 1, size = 36, ...props }: Elements["picture"] & { coin?: number; size?: number }) => (
  <picture
    width={size}
    height={size}
    mouse
    scripts={{ [coinIcon]: coin ? { coinType: coin } : {} }}
    sample={{ skin: `icon/${{ 1: 701001, 2: 701002, 6: 701005, 44: 702181 }[coin] ?? 701001}.png` }}
    {...props}
  />
);

/** A line of rich text in a list. */
export const HtmlLine = ({ width, height = 30, html }: { width: number; height?: number; html: string }) => (
  <control is={`${screens}.Others.runtime.HTMLBox`} width={width} height={height}>
    <html name="desc" width={width} height={height} fontSize={sizes.small} sample={{ html }} />
  </control>
);

/** An attribute with what the next step adds to it. */
export const AttributeLine = ({ width }: { width: number }) => (
  <control is={`${screens}.attr.AttrCellS`} width={width} height={32}>
    <Text name="labName" x={0} y={2} fontSize={sizes.small + 2} sample={{ text: "生命加成:" }} />
    <Strong name="labAttr" x={104} y={2} fontSize={sizes.small + 2} sample={{ text: "3.0%" }} />
    <Small name="add" x={176} y={3} color={colors.good} sample={{ text: "(+0.5%)" }} />
  </control>
);
