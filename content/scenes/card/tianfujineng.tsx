/*
 * Builds the dialog that sets a learned skill at two levels, one panel above the other, with the
 * upgrade cost and two buttons below. Level draws both panels and puts its index into the var
 * names, so the two sets (imgIcon1, imgIcon2 and so on) stay apart. The hidden labMax block spans
 * y 190 to 520, across the second panel and the costs, so showing it calls for hiding box2 and the
 * cost parts.
 */
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Heading, Html, Sign, Strong } from "#kit";
import { SkillCosts, SkillPicture } from "./_skills";

/**
 * Both panels and the blocks around them take their width from here. box2 is 186 high because its
 * panel starts at 38, under the arrow, and ends at 184.
 */
const plate = { width: 570, height: 146 } as const;

/** A level of the skill. */
const Level = ({ index, ...props }: { index: 1 | 2; y: number }) => (
  <Frame kind="panel" x={0} {...plate} {...props}>
    <SkillPicture var={`imgIcon${index}`} x={20} y={20} />
    <Strong var={`labName${index}`} x={146} y={24} fontSize={28} sample={{ text: "流火心法 3级" }} />
    <Html
      var={`htmlDesc${index}`}
      x={146}
      y={66}
      width={400}
      height={62}
      sample={{
        html: "永久生效：攻击提高<span color='#bc3131'>8%</span>，伤害加深提高<span color='#bc3131'>6%</span>。",
      }}
    />
  </Frame>
);

/** A skill that a hero has learned, and its next level. */
export default (
  <Dialog title="绝学升级" height={820}>
    <box width={plate.width} height={586}>
      <Level index={1} y={0} />
      <box var="box2" x={0} y={148} width={plate.width} height={186}>
        <Sign kind="more" x={263} y={2} />
        <Level index={2} y={38} />
      </box>
      <box var="labCost" x={125} y={352} width={320} height={40}>
        <Heading title="升级消耗" />
      </box>
      <SkillCosts x={149} y={404} />
      <box var="labMax" x={0} y={190} width={plate.width} height={330} visible={false}>
        <picture skin="ui/baseUI/img_rays.png" x={145} y={20} width={280} height={280} alpha={0.5} />
        <Strong
          text="已达最高等级"
          y={140}
          width={plate.width}
          align="center"
          font={fonts.title}
          fontSize={sizes.title}
          color={colors.amber}
        />
      </box>
    </box>
    <row gap={40}>
      <Btn var="btnReset" label="重 置" color="blue" />
      <Btn var="btnUp" goesInSteps label="升 级" />
    </row>
  </Dialog>
);
