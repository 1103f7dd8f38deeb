import { frames, titles } from "#builder/art/names";
import { OnDark, RareItemCard, Ribbon } from "#kit";

/** Rare items that a foe has left: the player takes one. */
export default (
  <scene width={750} height={1334} pin={{ centerX: 0, centerY: 0 }} mouse>
    <picture {...frames.band} y={390} width={750} height={580} />
    <Ribbon title="选择锦囊" x={165} y={386} />
    <list
      var="listBuffs"
      x={35}
      y={500}
      width={680}
      height={340}
      spaceX={40}
      repeatY={1}
      selectEnable
      cell={<RareItemCard />}
    />
    <picture {...titles.line} x={175} y={868} width={400} />
    <OnDark text="选择一个锦囊，效果持续到本次远征结束" y={884} width={750} align="center" />
  </scene>
);
