import { frames, titles } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, EmptyPlace, HeroStand, OnDark, Sign, StarList } from "#kit";

/** From what he is to what he will be. */
const Arrow = (props: Common) => <Sign kind="right" width={26} height={34} {...props} />;

/** Who is turned back; his stars and levels before and after stand at his feet. */
export const RollBackHero = () => (
  <>
    <HeroStand figure="boxModel" light="boxEff" x={232} y={176} scale={0.68} />
    <EmptyPlace var="imgOpenCard" text="选择英雄" x={290} y={300} />
    <box var="btnClickCard" x={270} y={240} width={210} height={300} mouse />
    <picture var="imgZoneBg" {...titles.purse} x={18} y={216} width={250} height={50} />
    <icon var="imgZone" baseUI x={14} y={211} width={56} height={56} sample={{ resID: "img_job0.png" }} />
    <OnDark
      var="labCardName"
      x={72}
      y={218}
      width={146}
      height={44}
      align="center"
      valign="middle"
      font={fonts.title}
      fontSize={28}
      color={colors.white}
      sample={{ text: "孟小糖" }}
    />
    <icon var="imgJob" baseUI x={222} y={221} width={40} height={40} sample={{ resID: "img_zhan.png" }} />
    <Btn var="btnChange" label="更 换" size="small" color="green" x={598} y={216} />
    <picture
      var="imgLvlBg"
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={75}
      y={574}
      width={600}
      height={56}
    />
    <box x={75} y={574} width={600} height={56} mouseThrough>
      <box x={14} y={0} width={160} height={56}>
        <StarList var="listStar0" size={30} y={13} pin={{ centerX: 0 }} />
      </box>
      <Arrow var="imgStarArrow" x={178} y={11} />
      <box var="boxRec" x={208} y={0} width={160} height={56}>
        <StarList var="listStar1" size={30} y={13} pin={{ centerX: 0 }} />
      </box>
      <OnDark
        var="labCurrLvl"
        x={384}
        y={0}
        width={80}
        height={56}
        align="right"
        valign="middle"
        sample={{ text: "240级" }}
      />
      <Arrow var="imgLvlArrow" x={474} y={11} />
      <OnDark
        var="labRecLvl"
        x={510}
        y={0}
        width={80}
        height={56}
        valign="middle"
        color={colors.gold}
        sample={{ text: "1级" }}
      />
    </box>
  </>
);
