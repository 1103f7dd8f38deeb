/*
 * Splits the page into a circle of five heroes above and a panel with progress, packs and two
 * draws below. The upper part is pinned to the middle and the lower part to the bottom, so on a
 * screen 100 taller the first moves by 50 and the second by 100, and a gap of 50 opens between
 * them. The large single hero starts hidden over the circle, and the word for a free draw starts
 * hidden where the single draw's price stands. In both cases the game code must show one and hide
 * the other, or they overlap.
 */
import { buttons, frames, heroes } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, CostLine, Frame, HeroStand, IconRoom, Mark, OnDark, RedDot, Sign, Strong, Text, TimeLeft } from "#kit";

/**
 * The ground line on which the heroes stand. Their anchor is the middle of the lower edge, so
 * scaling shrinks a hero towards his feet and does not lift him off the ground. Taking the
 * figure's height away gives the upper edge: 606 - 520 = 86.
 */
const feet = 606;
/**
 * Size before scaling, the same for all five heroes. The x given to a hero is his middle, so half
 * the width is taken off: 375 becomes 193. Scale also decides depth, because the zOrder is the
 * scale times 100, rounded to a whole number: the hero at scale 1 gets 100 and stands before those
 * at 0.76 with 76 and the one at 0.6 with 60.
 */
const figure = { width: 364, height: 520 };

/** A hero's picture; his place in the circle is set by the game. */
const Hero = ({ index, x, scale }: { index: number; x: number; scale: number }) => (
  <icon
    var={`img${index}`}
    x={x - figure.width / 2}
    y={feet - figure.height}
    {...figure}
    anchorX={0.5}
    anchorY={1}
    scale={scale}
    zOrder={Math.round(scale * 100)}
    mouse
    sample={{ resID: `figure_20${index + 1}04.png` }}
  />
);

/** What a draw costs, above its button. */
const Price = (props: Common) => <CostLine width={170} {...props} />;

/** Draws in which some heroes come more often: they stand in a circle above what a draw costs and brings. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <box width={750} height={700} mouseThrough pin={{ centerY: -317 }}>
      <picture {...heroes.beam} x={165} y={20} mouseEnabled={false} />
      <picture {...heroes.dais} x={165} y={530} mouseEnabled={false} />
      <box width={750} height={700} mouseThrough>
        <Hero index={3} x={85} scale={0.6} />
        <Hero index={4} x={200} scale={0.76} />
        <Hero index={2} x={165} scale={0.76} />
        <Hero index={1} x={585} scale={0.76} />
        <Hero index={0} x={375} scale={1} />
      </box>
      <box var="boxmodel" x={165} y={70} width={420} height={610} mouse visible={false}>
        <HeroStand figure="boxFigure" light="imgEff" />
      </box>
      <picture var="imgUp" {...buttons.red.small} x={316} y={574} mouseEnabled={false}>
        <OnDark
          text="概率UP"
          width={buttons.red.small.width}
          height={(buttons.red.small.height ?? 50) - 4}
          align="center"
          valign="middle"
          font={fonts.title}
          fontSize={24}
          color={colors.white}
        />
      </picture>
      <Mark kind="help" var="btnIntro" x={22} y={22} />
      <TimeLeft x={468} y={24} />
      <Btn var="btnRec" label="推荐阵容" size="small" color="green" x={598} y={88} width={134} />
      <Sign kind="left" var="btnLast" x={16} y={330} width={44} height={58} mouse />
      <Sign kind="right" var="btnNext" x={690} y={330} width={44} height={58} mouse />
    </box>
    <box x={0} y={700} width={750} height={490} mouseThrough pin={{ bottom: 144 }}>
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={75} y={0} width={600} height={52} />
      <html
        var="htmlTip"
        x={75}
        y={10}
        width={600}
        align="center"
        fontSize={26}
        color={colors.pale}
        sample={{ html: "剩余<span color='#50bc83'>32</span>次点将必出<span color='#fa5050'>【燕归烬】</span>" }}
      />
      <Frame kind="dialog" x={8} y={66} width={734} height={424}>
        <box x={30} y={34} width={674} height={138} mouseThrough>
          <Frame kind="row" width={674} height={138} />
          <box var="imgItem" x={20} y={16} width={106} height={106} mouse>
            <IconRoom x={0} y={0} />
            <RedDot var="imgTip" x={84} y={-8} zOrder={1} />
          </box>
          <Strong text="累计点将" x={150} y={30} fontSize={sizes.heading} />
          <Strong var="labPro" x={150} y={78} color={colors.good} sample={{ text: "12/20" }} />
          <Btn var="btnCardTrain" label="培养礼包" size="small" color="green" x={386} y={42} width={134} />
          <Btn var="btnGift" label="点将礼包" size="small" color="blue" x={526} y={42} width={134} />
        </box>
        <Text var="labYbTime" y={184} width={734} align="center" sample={{ text: "今日元宝点将剩余次数:100" }} />
        <box x={84} y={222} width={250} height={150} mouseThrough>
          <Strong
            var="labTime"
            text="免费"
            width={250}
            height={36}
            align="center"
            valign="middle"
            color={colors.good}
            fontSize={sizes.heading}
            visible={false}
          />
          <Price var="boxCost" x={50} y={0} />
          <Btn var="btnOne" label="单次点将" color="green" x={20} y={50} width={210} height={78} />
          <RedDot var="imgTipFree" x={206} y={42} />
        </box>
        <box x={400} y={222} width={250} height={150} mouseThrough>
          <Price var="boxCost1" x={50} y={0} />
          <Btn var="btnTen" label="十连点将" x={20} y={50} width={210} height={78} />
        </box>
      </Frame>
    </box>
  </scene>
);
