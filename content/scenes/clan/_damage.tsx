import type { Common } from "#builder/scenes/elements";
import { OnDark } from "#kit";

/** One of the first who have wounded a boss, on dark ground. */
export const DamagePlace = (props: Common) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.clan.boss.ClanBossDmgCell"
    width={220}
    height={50}
    {...props}
  >
    <picture name="rank" x={0} y={4} width={42} height={42} sample={{ skin: "ui/baseUI/1st.png" }} />
    <OnDark name="name" x={50} y={2} width={170} fontSize={18} sample={{ text: "s1.顾长风" }} />
    <OnDark name="dmg" x={50} y={26} width={170} fontSize={17} color="#ffd16d" sample={{ text: "[32万]" }} />
  </control>
);
