import { battle } from "../art/names";
import { colors, strokes } from "../art/palette";
import type { Common, Elements } from "./elements";
import { OnDark } from "./parts";

// Parts of the battle screen.

const combat = "gamePlay.proxys.renderImpl.sysImple.Managers.combat";

/** How large fighters are, and how high their heads. */
const size = 0.82;
const head = 176;

const Bar = ({ look, ...props }: Elements["bar"] & { look: keyof typeof battle }) => (
  <control is={`${combat}.TweenProgBar`} {...battle[look]} {...props} />
);

/** A status as an icon with its count. */
export const StatusIcon = ({ size = 24, ...props }: Common & { size?: number }) => (
  <control is={`${combat}.BuffIconCell`} width={size} height={size} {...props}>
    <icon name="imgIcon" width={size} height={size} sample={{ resID: "buff900002.png" }} />
    <OnDark
      name="labNum"
      x={size * 0.4}
      y={size * 0.42}
      width={size * 0.66}
      align="right"
      fontSize={Math.round(size * 0.58)}
      sample={{ text: "2" }}
    />
  </control>
);

/**
 * A place on the field, by the feet of whoever stands there. Those of the right side are seen in a mirror, so that forward is
 * towards the others for both; what is read is mirrored back.
 */
export const Fighter = ({ right, ...props }: Common & { right?: boolean }) => (
  <control is={`${combat}.CombatStage`} width={1} height={1} scaleX={right ? -1 : 1} {...props}>
    <box name="boxRoot" width={1} height={1}>
      <box name="boxModel" width={1} height={1} scale={size} />
      <box name="boxHud" width={1} height={1} scaleX={right ? -1 : 1}>
        <picture name="imgHPBg" {...battle.barPlate} x={-40} y={-head - 16}>
          <Bar name="progHP" look="lifeLost" x={2} y={2} />
          <bar name="progHP1" {...battle.life} x={2} y={2} />
          <Bar name="progShield" look="shield" x={2} y={2} />
          <Bar name="progEShield" look="spellShield" x={2} y={2} />
          <Bar name="progEnergy" look="energy" x={2} y={13} />
        </picture>
        <label name="labHP" x={-40} y={-head - 16} visible={false} />
        <icon name="imgCamp" baseUI x={-62} y={-head - 22} width={26} height={26} />
        <OnDark name="labLev" x={-62} y={-head - 6} width={26} align="center" fontSize={15} color={colors.white} />
        <list
          name="listBuffs"
          x={-40}
          y={-head - 44}
          width={100}
          height={24}
          repeatX={4}
          repeatY={1}
          spaceX={1}
          cell={<StatusIcon />}
        />
      </box>
    </box>
  </control>
);

/** The name of a skill with its caster; it slides in from its own edge of the screen. */
export const CastBanner = ({ right, var: name }: { right?: boolean; var: "My" | "Foe" }) => (
  <box var={`box${name}Cast`} x={right ? 750 : 0} y={300} width={315} height={110} visible={false}>
    <picture {...(right ? battle.bannerRight : battle.banner)} x={right ? -315 : 0} />
    <icon var={`img${name}CastPort`} x={right ? -112 : 2} y={4} width={102} height={102} />
    <icon var={`img${name}CastName`} x={right ? -300 : 112} y={26} width={180} height={58} />
  </box>
);

/** What the present skill of a side has done, beside its banner: above that stands the header of the adventure. */
export const SkillDamage = ({ right, var: name }: { right?: boolean; var: "My" | "Foe" }) => (
  <box var={`box${name}SkillDmg`} x={right ? 170 : 320} y={328} width={260} height={54} visible={false}>
    <bmp var={`lab${name}SkillDmg`} font="num_baoji" width={260} align={right ? "right" : "left"} text="0" />
  </box>
);

/** The relic of a side on its pedestal, with the energy that it has gathered. */
export const RelicPlace = ({ right, var: name }: { right?: boolean; var: "My" | "Foe" }) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.relic.RelicGrid"
    var={`box${name}Relic`}
    x={right ? 630 : 10}
    y={984}
    width={110}
    height={150}
    visible={false}
  >
    <picture {...battle.relic} y={96} />
    <box name="eff" x={55} y={112} width={1} height={1} scaleX={right ? -0.75 : 0.75} scaleY={0.75} />
    <picture name="imgVice" x={55} y={112} width={1} height={1} />
    <list
      var={`list${name}Energy`}
      x={0}
      y={132}
      width={110}
      height={20}
      repeatX={10}
      repeatY={1}
      spaceX={-3}
      cell={
        <box width={14} height={14}>
          <picture {...battle.pip} width={14} height={14} />
        </box>
      }
    />
  </control>
);

const reserveSign = { width: 106, align: "center", fontSize: 28, stroke: strokes.title } as const;

/** The fighters of a side who wait to come in. */
export const Reserves = ({ right, var: name }: { right?: boolean; var: "My" | "Foe" }) => (
  <picture
    var={`img${name}Alters`}
    skin="ui/baseUI/kuang_shade.png"
    sizeGrid="20,20,20,20"
    x={right ? 377 : 123}
    y={1030}
    width={250}
    height={94}
    visible={false}
  >
    <list
      var={`list${name}Alters`}
      x={8}
      y={10}
      scale={0.7}
      width={334}
      height={106}
      repeatX={3}
      repeatY={1}
      spaceX={8}
      cell={
        <control is={`${combat}.AlterCell`} width={106} height={106}>
          <OnDark name="imgDeadTip" text="阵亡" y={36} {...reserveSign} />
          <OnDark name="imgCombat" text="出战" y={68} {...reserveSign} />
        </control>
      }
    />
  </picture>
);

/** The camps of a line-up in its two columns. */
export const Camps = (props: Common) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.card.format.runtime.FmtIcon"
    width={56}
    height={38}
    {...props}
  >
    {[0, 1, 2, 3, 4, 5].map(place => (
      <picture
        name={`img${place}`}
        x={(place % 3) * 19}
        y={place < 3 ? 0 : 19}
        width={18}
        height={18}
        visible={false}
      />
    ))}
  </control>
);
