import { frames } from "#builder/art/names";
import { Heading, RareItemCard } from "#kit";

/** The rare items that the player has. */
export default (
  <scene width={750} height={1334} pin={{ centerX: 0, centerY: 0 }} mouse>
    <picture {...frames.dialog} x={20} y={330} width={710} height={740} mouse />
    <Heading title="我的锦囊" x={215} y={366} />
    <list
      var="listBuffs"
      nothing="还没有锦囊，击败对手后可以获得"
      x={55}
      y={426}
      width={640}
      height={612}
      spaceX={20}
      spaceY={-24}
      scroll="vertical"
      cell={<RareItemCard />}
    />
  </scene>
);
