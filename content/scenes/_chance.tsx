import { heroSigns } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { OnDark, Small, StarList } from "#kit";

/** A prize with its odds. */
export const chance = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.summon.ChanceGrid" width={126} height={160} mouseThrough>
    <picture name="ctn" x={8} width={110} height={110} sample={{ skin: heroSigns.frames[2].skin }} />
    <icon name="icon" x={16} y={8} width={94} height={94} mouse sample={{ resID: "20104.png" }} />
    <picture name="camp" x={4} y={-4} width={36} height={42} sample={{ skin: heroSigns.flags[0].skin }} />
    <StarList name="star" size={22} y={90} pin={{ centerX: 0 }} />
    <box name="patch" x={78} y={66} width={1} height={1} />
    <OnDark name="num" x={16} y={66} width={94} align="right" />
    <Small name="oppo" y={122} width={126} align="center" color={colors.text} sample={{ text: "0.2%" }} />
  </control>
);
