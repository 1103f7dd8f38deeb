/*
 * Shows the outcome of a hero's rise in stars: the head before and after, the attributes old and
 * new, and the skills. Head is used once for each state, and Skill serves both a single skill that
 * grows and the cells of a list. For that reason Skill takes whole props for its icon and level:
 * the single ones need a var, while those in repeated cells need a name.
 */
import { heroSigns, marks } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Frame, OnDark, StarList } from "#kit";

/**
 * Runs both heads. The parts inside have the same names twice, which works because each is looked
 * up within its own control; the row under a head lies outside it and needs vars of its own.
 */
const headClass = "gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime.HeadBox";

/** The hero's head before and after, with the levels that his star opens. */
const Head = ({ name, sign, levels, x }: Record<"name" | "sign" | "levels", string> & { x: number }) => (
  <>
    <control is={headClass} var={name} x={x} y={0} width={160} height={160}>
      <picture
        name="imgQua"
        width={160}
        height={160}
        sizeGrid="22,22,26,22"
        sample={{ skin: heroSigns.frames[1].skin }}
      />
      <icon name="imgIcon" x={13} y={12} width={134} height={134} sample={{ resID: "20104.png" }} />
      <picture name="starBg" {...heroSigns.starGround} x={18} y={118} visible={false} />
      <picture name="imgCamp" x={4} y={-4} width={42} height={49} sample={{ skin: heroSigns.flags[0].skin }} />
      <StarList name="star" size={28} y={122} pin={{ centerX: 0 }} />
    </control>
    <row x={x - 30} y={172} width={220} gap={8} justify="center">
      <picture var={sign} width={27} height={32} sample={{ skin: heroSigns.flags[0].skin }} />
      <OnDark text="等级上限" fontSize={22} />
      <OnDark var={levels} fontSize={26} width={56} color={colors.gold} sample={{ text: "120" }} />
    </row>
  </>
);

/** A skill with its level. */
const Skill = ({ icon, level, ...props }: Common & Record<"icon" | "level", Common>) => (
  <box width={100} height={100} {...props}>
    <picture skin="ui/baseUI/icon.png" width={100} height={100} sizeGrid="20,20,24,20" />
    <icon {...icon} x={9} y={8} width={82} height={82} sample={{ resID: "1001012.png" }} />
    <OnDark {...level} y={68} width={88} align="right" stroke={4} sample={{ text: "2" }} />
  </box>
);

/**
 * Old value on the left, new one on the right. The upward mark is turned by 90 degrees to point
 * from one to the other; with its pivot in the top left corner it then reaches from x 314 to 338,
 * between the columns. Five rows of 38 with gaps of 2 fill the list's 198 exactly.
 */
const attribute = (
  <box width={520} height={38}>
    <OnDark name="labName" x={40} width={120} sample={{ text: "攻击:" }} />
    <OnDark name="labAttr" x={160} width={120} align="right" sample={{ text: "125800" }} />
    <picture {...marks.up} rotation={90} x={338} y={4} width={22} height={24} />
    <OnDark name="labNew" x={370} width={140} color={colors.goodBright} sample={{ text: "148200" }} />
  </box>
);

/**
 * The dark picture takes the mouse, so taps don't reach what lies behind. boxSkill and listSkill
 * share the place at y 850 and the list begins hidden, so showing it means hiding the box. The box
 * spans 100 for each skill and 120 between them, while the list holds four cells: 4 times 100 and
 * 3 gaps of 10 make 430. imgEff is a point of 1 by 1 at the middle of the width, a place to hang
 * something on.
 */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" alpha={0.92} width={750} height={1334} mouse />
    <box width={750} height={1000} pin={{ centerX: 0, centerY: 0 }}>
      <box var="imgEff" x={375} y={170} width={1} height={1} />
      {/* below the place where combat power is seen to grow */}
      <box x={0} y={350} width={750} height={210}>
        <Head name="boxOld" sign="imgType1" levels="labLev1" x={140} />
        <OnDark
          text="➜"
          x={325}
          y={50}
          width={100}
          align="center"
          fontSize={50}
          color={colors.gold}
          font={fonts.title}
        />
        <Head name="boxNew" sign="imgType2" levels="labLev2" x={450} />
      </box>
      <Frame kind="shade" x={95} y={590} width={560} padding={[16, 20]}>
        <list var="listAttr" width={520} height={198} repeatX={1} spaceY={2} cell={attribute} />
      </Frame>
      <box var="boxSkill" x={215} y={850} width={320} height={100}>
        <Skill icon={{ var: "imgSkill1" }} level={{ var: "labSkillLev1" }} x={0} />
        <OnDark text="➜" x={110} y={26} width={100} align="center" fontSize={40} color={colors.gold} />
        <Skill icon={{ var: "imgSkill2" }} level={{ var: "labSkillLev2" }} x={220} />
      </box>
      <list
        var="listSkill"
        y={850}
        width={430}
        height={100}
        repeatY={1}
        spaceX={10}
        cell={<Skill icon={{ name: "imgIcon" }} level={{ name: "labLev" }} />}
        pin={{ centerX: 0 }}
        visible={false}
      />
      <OnDark text="点击任意位置关闭" y={972} width={750} align="center" alpha={0.8} />
    </box>
  </scene>
);
