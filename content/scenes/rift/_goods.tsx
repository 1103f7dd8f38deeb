/*
 * Draws a merchant's card in two heights from one component. With limit set, a row with the bought
 * count appears at y 158, the button moves from 166 to 186 and the card grows by 22. Without it,
 * limit is undefined, which adds 0 and draws no row. The panel and the control repeat the same
 * height sum and have to stay equal.
 */
import { buttons, cells, frames, money, titles } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { OnDark, Small, Strong } from "#kit";
import { dreams } from "./_dreamland";

/**
 * Size of the plain card. A list of limited cards has to reckon with 236 + 22 = 258 in height,
 * since goods.height leaves the extra row out.
 */
export const goods = { width: 163, height: 236 } as const;

/** Something from a merchant's bag; `limit` tells whether it was bought already. */
export const DreamGoods = ({ limit }: { limit?: boolean }) => (
  <control is={`${dreams}.FRiftShopCell`} width={goods.width} height={goods.height + (limit ? 22 : 0)}>
    <picture
      skin={frames.panel.skin}
      sizeGrid={frames.panel.sizeGrid}
      width={goods.width}
      height={goods.height + (limit ? 22 : 0)}
    />
    <picture name="imgBg" {...cells.item[0]} x={28} y={18} width={106} height={106} />
    <picture
      name="imgDiscount"
      skin={titles.tag.skin}
      sizeGrid={titles.tag.sizeGrid}
      x={-4}
      y={8}
      width={70}
      height={32}
    />
    <OnDark name="labDiscount" x={-2} y={13} width={56} align="center" fontSize={18} sample={{ text: "7折" }} />
    <Strong
      name="labName"
      y={130}
      width={goods.width}
      align="center"
      fontSize={sizes.small}
      sample={{ text: "高级招募令" }}
    />
    {limit && (
      <row y={158} width={goods.width} justify="center" gap={6}>
        <Small text="限购" fontSize={18} />
        <Small name="limit" fontSize={18} sample={{ text: "0/1" }} />
      </row>
    )}
    <button
      name="btnBuy"
      skin={buttons.orange.small.skin}
      sizeGrid={buttons.orange.small.sizeGrid}
      stateNum={1}
      x={12}
      y={limit ? 186 : 166}
      width={goods.width - 24}
      height={52}
    >
      <picture name="imgMoneyType" x={12} y={8} width={34} height={34} sample={{ skin: money.coin.skin }} />
      <OnDark name="labCost" x={46} y={10} width={84} align="center" sample={{ text: "12000" }} />
    </button>
  </control>
);
