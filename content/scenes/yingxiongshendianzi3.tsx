import { frames, titles } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import {
  Btn,
  CostLine,
  EmptyPlace,
  Frame,
  Heading,
  HeroStand,
  ItemCell,
  Mark,
  OnDark,
  ShrinePage,
  Sign,
  StarList,
  Strong,
} from "#kit";

/** From what he is to what he will be. */
const Arrow = (props: Common) => <Sign kind="right" width={26} height={34} {...props} />;

/** Who is turned back; his stars and levels before and after stand at his feet. */
const Hero = () => (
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

/** The rollback: a hero becomes what he was, and gives back what he has cost. */
export default (
  <ShrinePage>
    <Mark kind="help" var="btnTip" x={30} y={136} />
    <Hero />
    <Frame kind="dialog" x={4} y={640} width={742} height={444} pin={{ top: 640, bottom: 250 }} />
    <Heading title="返还预览" x={215} y={662} />
    <list
      var="listItems"
      x={96}
      y={712}
      width={558}
      height={262}
      spaceX={7}
      spaceY={10}
      scroll="vertical"
      pin={{ top: 712, bottom: 360 }}
      cell={<ItemCell />}
    />
    <box x={30} y={986} width={690} height={80} mouseThrough pin={{ bottom: 268 }}>
      <row x={16} y={12} gap={6}>
        <box var="boxCost" width={130} height={44} mouse>
          <icon var="imgIcon" width={44} height={44} sample={{ resID: "702104.png" }} />
          <Strong var="labCnt" x={52} width={78} height={44} valign="middle" sample={{ text: "12" }} />
        </box>
        <Mark kind="plus" var="btnItemOutput" />
      </row>
      <picture
        var="imgPrice"
        skin={titles.purse.skin}
        sizeGrid={titles.purse.sizeGrid}
        x={262}
        y={12}
        width={170}
        height={44}
        alpha={0.85}
      >
        <CostLine var="boxCost2" y={4} pin={{ centerX: 0 }} />
      </picture>
      <Btn var="btnRecovery" label="回 退" x={480} y={0} />
    </box>
  </ShrinePage>
);
