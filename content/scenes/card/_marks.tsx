import { frames, heroes, heroSigns, marks } from "#builder/art/names";
import { ItemCell } from "#kit";

/** The signs of the camps in the order of all tabs: water, fire, wind, thunder, sun, moon, chaos. */
const signs = [1, 0, 2, 3, 4, 5, 9];
const ring = { width: 560, height: 440, radius: 168, tab: 70 };

/** A piece of equipment in the middle of the seven camps, one of which leaves its mark. */
export const MarkRing = () => (
  <box width={ring.width} height={ring.height}>
    <picture {...marks.rays} x={100} y={40} alpha={0.5} />
    <radio var="tabCamp" width={ring.width} height={ring.height} selectedIndex={-1} mouseEnabled={false} x={0} y={0}>
      {signs.map((sign, index) => {
        const angle = (2 * Math.PI * index) / signs.length - Math.PI / 2;
        const x = ring.width / 2 + ring.radius * Math.cos(angle) - ring.tab / 2;
        const y = ring.height / 2 + ring.radius * Math.sin(angle) - ring.tab / 2;
        return (
          <choice name={`item${index}`} {...heroes.camp} x={Math.round(x)} y={Math.round(y)} width={70} height={72}>
            <picture {...heroSigns.emblems[sign]} x={9} y={8} width={52} height={52} />
            <picture
              name="zhezhao"
              skin={frames.shade.skin}
              sizeGrid={frames.shade.sizeGrid}
              width={70}
              height={70}
              alpha={0.75}
              visible={false}
            />
          </choice>
        );
      })}
    </radio>
    <ItemCell var="boxItem" x={227} y={160} />
  </box>
);
