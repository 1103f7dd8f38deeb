/*
 * Supplies the building blocks of a hero's detail view: the head, captioned sections, one-row
 * lists of cells, and the ready sections for attributes and skills. Section draws the frame and
 * caption, and Cells puts its list just below that caption; both rely on the same width, cell and
 * top, so a change to one of these moves them together. The var names are fixed inside HeroHead,
 * Attributes and Skills, so each of them fits once into a scene.
 */
import { cells as cellArt, frames, heroSigns } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Frame, OnDark, Sign, SkillCell, StarList, Strong, Text } from "#kit";

// What there is to know about a hero whom the player only looks at.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Lists inside a section take 28 less, 14 at each side, which makes 568. Six cells of 90 with gaps
 * of 5 need 565 and just fit.
 */
export const width = 596;
/**
 * Measure for the head: the portrait's frame is 126 wide from x 12, so it ends at 138, clear of
 * the name and the other facts that begin at 156.
 */
const head = 132;
/** Cells of things stand below the caption. */
export const cell = 90;
/**
 * Where the content of a section begins. The details button in Attributes ends at 4 + 38 = 42 and
 * so stays above it.
 */
export const top = 44;

/**
 * Two of these and the gap of 4 make 540, within the 544 of listAttr, and two rows of 33 fill its
 * height of 66.
 */
const attribute = (
  <control is={`${screens}.arena.CardInfoAttrCell`} width={268} height={33}>
    <picture name="imgSign" x={8} y={7} width={18} height={18} sample={{ skin: "ui/baseUI/img_biaoji1.png" }} />
    <Text name="labName" x={34} y={3} fontSize={22} sample={{ text: "攻击:", color: "#ffffff" }} />
    <Text name="labAttr" x={100} y={3} fontSize={22} sample={{ text: "12580", color: "#ffffff" }} />
  </control>
);

/** Something that he wears. */
export const piece = (
  <control is={`${screens}.arena.PartnerEquipBox`} width={cell} height={cell} mouse>
    <picture {...cellArt.empty} width={cell} height={cell} />
    <box name="ctn" width={cell} height={cell} />
  </control>
);

/**
 * box becomes the var of the whole section, while the optional var from Common names the caption,
 * for titles that have to be reached as a field, as labJewel is. Without a height, a section gets
 * 44 + 90 + 14 = 148, which suits one row of bare cells.
 */
type SectionProps = Common & { box: string; title: string; height?: number; children?: Children };

/** A part of what there is to know, with its caption. */
export const Section = ({ box, title, var: name, height = top + cell + 14, children }: SectionProps) => (
  <box var={box} width={width} height={height}>
    <Frame kind="row" width={width} height={height} pin={{ top: 0, bottom: 0 }} />
    <Strong var={name} text={title} x={8} y={11} />
    {children}
  </box>
);

/**
 * Keeps to a single row through repeatY={1}. Cells with a name below them need a height of cell +
 * 26, and the section around them has to grow too, since neither measures the other.
 */
export const Cells = ({ var: name, of: content, height = cell }: Common & { of: Children; height?: number }) => (
  <list var={name} x={14} y={top} width={width - 28} height={height} spaceX={5} repeatY={1} cell={content} />
);

/** His portrait and name, how far he has come, and how strong he is. */
export const HeroHead = () => (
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
);

/**
 * The height of 138 is the plate's 44 + 84 plus 10 below it. The plate is pinned to both edges, so
 * it follows if the section changes height. The list keeps 9 from the plate above and below, and
 * the button ends at 478 + 104 = 582, in line with the plate's right edge.
 */
export const Attributes = () => (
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
);

/**
 * SkillCell gets cell as its size, so the default heights of Cells and Section fit without being
 * passed.
 */
export const Skills = () => (
  <Section box="boxSkill" title="【技能】">
    <Cells var="listSkill" of={<SkillCell size={cell} />} />
  </Section>
);
