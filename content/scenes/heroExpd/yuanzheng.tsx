/*
 * Lays out the expedition map with its floor title, reset countdown and a column of side buttons.
 * The stages fill the height between top and bottom, while the buttons and the back mark are
 * pinned to the bottom.
 */
import { expedition, frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Levels, Mark, Ribbon, SideButton } from "#kit";

/**
 * Var and kind, from top to bottom. Position and bottom pin both move by 86: the second button has
 * y 1060 and pin 200. A fifth would get a pin of -58, below the edge.
 */
const buttons = [
  ["btnHeroList", "sbtn_yingxiong"],
  ["btnRevive", "sbtn_fuhuo"],
  ["btnShop", "sbtn_shangdian"],
  ["btnSkills", "sbtn_jinnang"],
] as const;

/** The map of the hero expedition: islands above the clouds, which the player climbs. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" {...expedition.sky} height={1334} mouse />
    <box var="boxStages" width={750} height={1334} pin={{ top: 0, bottom: 0 }} mouse>
      <Levels var="listStages" x={10} y={0} />
    </box>
    <Ribbon var="labFloor" title="远征第1层" x={165} y={16} />
    <picture {...frames.shade} x={235} y={106} width={280} height={42}>
      <html
        var="labResetCD"
        y={6}
        width={280}
        align="center"
        color={colors.pale}
        fontSize={sizes.text}
        sample={{ html: "<span color='#50bc83'>1天6小时</span>后重置" }}
      />
    </picture>
    {buttons.map(([name, kind], index) => (
      <SideButton
        var={name}
        kind={kind}
        x={674}
        y={1334 - 360 + index * 86}
        anchorX={0.5}
        anchorY={0.5}
        pin={{ bottom: 286 - index * 86 }}
      />
    ))}
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
