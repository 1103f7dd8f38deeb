import { cells as cellArt, frames, heroSigns } from "#builder/art/names";
import { colors, sizes, strokes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Dialog, Frame, IconRoom, OnDark, Sign, SkillCell, Small, StarList, Strong, Text } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
const width = 596;
const head = 132;
/** Cells of things stand below the caption. */
const cell = 90;
const top = 44;

const attribute = (
  <control is={`${screens}.arena.CardInfoAttrCell`} width={268} height={33}>
    <picture name="imgSign" x={8} y={7} width={18} height={18} sample={{ skin: "ui/baseUI/img_biaoji1.png" }} />
    <Text name="labName" x={34} y={3} fontSize={22} sample={{ text: "攻击:", color: "#ffffff" }} />
    <Text name="labAttr" x={100} y={3} fontSize={22} sample={{ text: "12580", color: "#ffffff" }} />
  </control>
);

const piece = (
  <control is={`${screens}.arena.PartnerEquipBox`} width={cell} height={cell} mouse>
    <picture {...cellArt.empty} width={cell} height={cell} />
    <box name="ctn" width={cell} height={cell} />
  </control>
);

const learned = (
  <control is={`${screens}.arena.CardSkillBox`} width={cell} height={cell} mouse>
    <picture {...cellArt.empty} width={cell} height={cell} />
    <icon name="icon" x={7} y={7} width={cell - 14} height={cell - 14} sample={{ resID: "1001012.png" }} />
  </control>
);

/** Something with its picture, level and name, as the cells of fates and inscriptions want it. */
const named = (is: string, children?: Children, fontSize: number = sizes.small) => (
  <control is={`${screens}.${is}`} late width={cell} height={cell + 26}>
    <IconRoom x={0} y={0} scale={cell / 106} />
    <OnDark
      name="lev"
      y={cell - 28}
      width={cell - 6}
      align="right"
      fontSize={sizes.small}
      bold
      stroke={strokes.title}
    />
    <Small name="name" y={cell + 2} width={cell} align="center" fontSize={fontSize} />
    {children}
  </control>
);

type SectionProps = Common & { box: string; title: string; height?: number; children?: Children };

/** A part of what there is to know, with its caption. */
const Section = ({ box, title, var: name, height = top + cell + 14, children }: SectionProps) => (
  <box var={box} width={width} height={height}>
    <Frame kind="row" width={width} height={height} pin={{ top: 0, bottom: 0 }} />
    <Strong var={name} text={title} x={8} y={11} />
    {children}
  </box>
);

const Cells = ({ var: name, of: content, height = cell }: Common & { of: Children; height?: number }) => (
  <list var={name} x={14} y={top} width={width - 28} height={height} spaceX={5} repeatY={1} cell={content} />
);

/** Places that stay in sight while nothing lies in them. */
const Places = ({ count = 1 }: { count?: number }) => (
  <box x={14} y={top} width={count * (cell + 5)} height={cell}>
    {Array.from({ length: count }, (_, place) => (
      <picture {...cellArt.empty} x={place * (cell + 5)} width={cell} height={cell} />
    ))}
  </box>
);

/** A sign with its plate, first the one at the left corner and then the one at the right. */
const signOf = (name: string, index: number) => (
  <picture name={name} x={index < 2 ? 0 : cell - 30} width={30} height={30} />
);

/** A hero of somebody else, with all that makes him strong. */
export default (
  <Dialog title="英雄详情" width={700} height={1180}>
    <box width={width} height={head + 8}>
      <picture var="imgBG" {...frames.row} width={width} height={head + 8} />
      <picture
        var="imgQua"
        x={12}
        y={6}
        width={head - 6}
        height={head - 6}
        sizeGrid="22,22,26,22"
        sample={{ skin: heroSigns.frames[3].skin }}
      />
      <icon var="imgHead" x={22} y={15} width={head - 26} height={head - 28} sample={{ resID: "20104.png" }} />
      <OnDark var="labLev" x={30} y={13} width={head - 44} align="right" color="#ffffff" sample={{ text: "120" }} />
      <picture var="imgStarBg" x={13} y={92} width={head - 8} height={41} visible={false} />
      <box x={12} y={100} width={head - 6} height={26}>
        <StarList var="listStar" size={23} pin={{ centerX: 0 }} />
      </box>
      <hbox x={158} y={14} height={40} gap={10} align="center">
        <Strong var="labName" fontSize={30} sample={{ text: "慕容雪" }} />
        <Text var="labGrade" sample={{ text: "(3阶)" }} />
      </hbox>
      <row x={158} y={58} height={34} gap={8}>
        <picture var="imgType" width={34} height={34} sample={{ skin: heroSigns.emblems[0].skin }} />
        <Text var="labType" width={80} sample={{ text: "战士" }} />
      </row>
      <row x={156} y={94} height={36} gap={6}>
        <Sign kind="fight" width={36} height={36} />
        <Strong var="labCP" width={260} fontSize={30} color={colors.amber} sample={{ text: "158200" }} />
      </row>
    </box>
    <Frame kind="tray" width={width + 34} height={890}>
      <panel var="pContain" x={12} y={12} width={width + 14} height={866} scroll="vertical">
        <vbox var="boxContain" x={5} y={0} width={width} gap={10}>
          <Section box="boxAttr" title="【属性】" height={138}>
            <picture {...frames.tip} x={14} y={top} width={width - 28} height={84} pin={{ top, bottom: 10 }} />
            <list
              var="listAttr"
              x={30}
              y={top + 9}
              width={width - 52}
              height={66}
              repeatX={2}
              spaceX={4}
              cell={attribute}
              sample={{ array: [{ type: 1, value: 12_580 }, { type: 2, value: 1258 }, { type: 3, value: 0 }, { type: 8, value: 158 }] }} // biome-ignore format: one line
            />
            <Btn var="btnAttr" label="详 情" size="small" color="blue" x={width - 118} y={4} width={104} height={38} />
          </Section>
          <Section box="boxSkill" title="【技能】">
            <Cells var="listSkill" of={<SkillCell size={cell} />} />
          </Section>
          <Section box="boxEquip" title="【装备】">
            <Cells var="listEquip" of={piece} />
          </Section>
          <Section box="boxJewel" title="【异宝/仙器】" var="labJewel">
            <Cells var="listJewel" of={piece} />
          </Section>
          <Section box="boxSuperSkill" title="【绝技】">
            <Cells var="listSuperSkill" of={learned} />
          </Section>
          <Section box="boxFate" title="【运势】" height={top + cell + 36}>
            <Places count={4} />
            <Cells var="listFate" height={cell + 26} of={named("fate.runtime.PartnerFateGrid")} />
          </Section>
          <Section box="boxGraph" title="【铭文核心】" height={top + cell + 36}>
            <Places />
            <Cells var="listGraph" height={cell + 26} of={named("graph.runtime.GraphBagGrid")} />
          </Section>
          <Section box="boxChip" title="【古董】" height={top + cell + 36}>
            <Places />
            <list
              var="listChip"
              x={14}
              y={top}
              width={width - 28}
              height={cell + 26}
              repeatX={6}
              spaceX={5}
              spaceY={6}
              cell={named("card.chip.runtime.ChipItemGrid", ["campBg", "camp", "jobBg", "job"].map(signOf), 17)}
            />
          </Section>
          <Section box="boxSz" title="【神装】" height={top + cell + 36}>
            <Places count={4} />
            <Cells var="listSZ" height={cell + 26} of={named("sz.runtime.PartnerSZGrid")} />
          </Section>
        </vbox>
      </panel>
    </Frame>
  </Dialog>
);
