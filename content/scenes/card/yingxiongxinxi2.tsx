/*
 * Draws the ascension page: ten marks in two arcs around the hero, and below them a sheet that
 * carries one of three pages. Step, Trial and Summit cover the same 750 by 450; Step is the one
 * that shows at first, and changing the page means hiding one and showing another. The scene is
 * only as high as the sheet, and the ring lies above it at a y of -596, so a holder that clips at
 * its top edge would cut the marks off.
 */
import { ascension, frames, heroSigns, marks, titles } from "#builder/art/names";
import { colors, fonts, sizes, strokes } from "#builder/art/palette";
import { Btn, CostCell, CostLine, CPPlate, Heading, HeroSheet, Html, OnDark, RewardCell, Text } from "#kit";

/**
 * Shared start of the class paths for the marks and the cost cells, both of which go on with
 * card.rise.runtime.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * The width is also what placeOf mirrors the right-hand arc in, so it has to stay that of the
 * scene.
 */
const ring = { width: 750, height: 500 } as const;
/**
 * Used for height as well as width, so the seat picture has to be square. The parts inside a mark
 * have fixed numbers that are centred for a seat of 84: the name plate takes 7 + 70 + 7 and the
 * skill icon 18 + 48 + 18.
 */
const seat = ascension.seat.width;
/**
 * The length is the index of the trial, so the ring has one mark more than there are names here.
 * placeOf has five places on each side, which nine names and the trial fill; with a tenth name the
 * last mark would land at step 5, a y of 508, below the ring's 500.
 */
const layers = ["一", "二", "三", "四", "五", "六", "七", "八", "九"];

/** The layers lie on both sides of the hero: up on the left and down on the right, where the trial comes last. */
function placeOf(index: number): { x: number; y: number } {
  // Counts places from the top down on either side. Indexes 0 to 4 give 4 to 0, so the first layer
  // is at the bottom left; 5 to 9 give 0 to 4, so the trial is at the bottom right.
  const step = index < 5 ? 4 - index : index - 5;
  // Bends the column into an arc whose middle reaches furthest out: steps 0 to 4 give 68, 35, 24,
  // 35 and 68.
  const x = 24 + 11 * (step - 2) ** 2;
  // The right side is the left one mirrored; the seat's width comes off as well because x is a
  // left edge. Index 0 lands at x 68, y 408, and index 9 at the same height across from it.
  return { x: index < 5 ? x : ring.width - seat - x, y: 8 + step * 100 };
}

/** The mark of a layer, or of the trial after the last one. */
const Layer = ({ index }: { index: number }) => {
  // At index 9 there is no entry in layers. The plate needs its own word for that reason, and the
  // large text on the seat stays without one.
  const isTrial = index === layers.length;
  // The skill icon goes to index 0 alone. It has a var, which would otherwise occur ten times in
  // the scene; the other parts have a name and can repeat, since each belongs to its own mark. The
  // halo comes first so that it lies beneath the seat.
  return (
    <control
      is={`${screens}.card.rise.runtime.RiseEffBox`}
      var={`box${index}`}
      {...placeOf(index)}
      width={seat}
      height={seat}
      mouse
    >
      <picture {...ascension.halo} name="select" x={(seat - 128) / 2} y={(seat - 128) / 2} visible={false} />
      <picture {...(isTrial ? ascension.trial : ascension.seat)} />
      <OnDark
        name="bg"
        text={layers[index]}
        y={-2}
        width={seat}
        height={seat}
        align="center"
        valign="middle"
        font={fonts.title}
        fontSize={30}
        color="#b9b2ea"
        strokeColor="#2a2260"
      />
      {!index && (
        <icon var="imgSkill" x={18} y={16} width={48} height={48} sample={{ resID: "skill_flame_0_109001.png" }} />
      )}
      <box name="eff" x={2} width={80} height={80} />
      <picture
        name="name"
        skin={titles.purse.skin}
        sizeGrid={titles.purse.sizeGrid}
        x={7}
        y={64}
        width={70}
        height={26}
      >
        <OnDark
          text={isTrial ? "渡劫" : `${layers[index]}重`}
          width={70}
          height={26}
          align="center"
          valign="middle"
          fontSize={18}
          color={colors.gold}
        />
      </picture>
    </control>
  );
};

/** Neighbours share their margins, so that five find room. */
const gain = { width: 152, space: -18 } as const;

/**
 * Five cells side by side would take 760, more than the screen. With the overlap of 18 they begin
 * 134 apart and take 5 * 134 + 18 = 688, which is the width the list works out. The two wide
 * spaces in the value leave a gap in its middle for the arrow, which is a picture of its own on
 * the same line.
 */
const Gain = () => (
  <box width={gain.width} height={72}>
    <picture name="line" skin={marks.more.skin} width={2} height={44} x={8} y={14} alpha={0.35} />
    <OnDark name="name" y={8} width={gain.width} align="center" fontSize={20} sample={{ text: "生命成长" }} />
    <OnDark
      name="value"
      y={38}
      width={gain.width}
      align="center"
      bold
      fontSize={22}
      color={colors.gold}
      sample={{ text: "260\u3000\u3000262" }}
    />
    <picture
      {...marks.up}
      name="arrow"
      x={88}
      y={38}
      rotation={90}
      width={22}
      height={24}
      sample={{ visible: false }}
    />
  </box>
);

/** What breaks through the next layer. */
const Step = () => (
  <box var="boxTask" width={750} height={450} mouseThrough>
    <picture {...ascension.sky} x={30} y={24} />
    <list
      var="listAttrs"
      y={36}
      width={5 * (gain.width + gain.space) - gain.space}
      height={72}
      repeatY={1}
      spaceX={gain.space}
      cell={<Gain />}
      pin={{ centerX: 0 }}
    />
    <box var="boxNil" x={0} y={164} width={750} height={90} visible={false}>
      <Heading title="心境已至" x={215} />
      <Text text="备好灵物，即可突破此重" y={52} width={750} align="center" />
    </box>
    <list
      var="listCardStar"
      y={132}
      width={532}
      height={158}
      repeatY={1}
      spaceX={8}
      cell={<CostCell is={`${screens}.card.rise.runtime.RiseTaskBox`} />}
      pin={{ centerX: 0 }}
    />
    <picture
      var="boxCost"
      skin={frames.tray.skin}
      sizeGrid={frames.tray.sizeGrid}
      y={294}
      width={392}
      height={42}
      pin={{ centerX: 0 }}
    >
      <hbox height={42} space={26} align="center" pin={{ centerX: 0 }}>
        <CostLine var="boxCost1" />
        <CostLine var="boxCost2" />
      </hbox>
    </picture>
    <Btn var="btnDone" label="突 破" size="wide" x={240} y={344} />
    <Btn var="btnAttr" label="详情" size="small" color="blue" x={560} y={360} />
  </box>
);

/** All layers are behind the hero. */
const Trial = () => (
  <box var="boxChlg" width={750} height={450} mouseThrough visible={false}>
    <Html
      var="htmlChlg"
      x={66}
      y={36}
      width={618}
      height={76}
      align="center"
      fontSize={26}
      sample={{ html: "恭喜你的境界达到了【灵动境·九重】，完成渡劫试炼后即可再次脱灵化神，踏入【神魄境】!" }}
    />
    <Heading title="渡劫奖励" x={215} y={122} />
    <list
      var="listRwds"
      y={176}
      width={354}
      height={148}
      repeatY={1}
      spaceX={18}
      cell={<RewardCell />}
      pin={{ centerX: 0 }}
    />
    <Btn var="btnChlg" label="渡 劫" size="wide" color="red" x={240} y={336} />
  </box>
);

/** There is no higher realm. */
const Summit = () => (
  <box var="boxFull" width={750} height={450} mouseThrough visible={false}>
    <picture {...ascension.summit} x={30} y={34} />
    <picture {...marks.rays} x={195} y={8} alpha={0.6} />
    <picture {...heroSigns.realms[4]} x={265} y={110} width={220} height={120} />
    <OnDark
      text="飞升圆满"
      y={252}
      width={750}
      align="center"
      font={fonts.title}
      fontSize={48}
      color={colors.gold}
      stroke={strokes.title}
    />
    <OnDark text="万法归一，登临绝顶" y={318} width={750} align="center" fontSize={sizes.text} />
  </box>
);

/** The ascension of a hero: the layers of his realm around him, and what comes next on the sheet below. */
export default (
  <scene width={750} height={450} mouseThrough>
    <box var="boxRing" x={0} y={-596} {...ring} mouseThrough>
      <picture {...ascension.way} x={16} y={0} mouseEnabled={false} />
      <picture {...ascension.way} x={734} y={0} scaleX={-1} mouseEnabled={false} />
      {[...layers, "渡劫"].map((_, index) => (
        <Layer index={index} />
      ))}
    </box>
    <HeroSheet />
    <CPPlate var="boxCP1" x={205} y={-46} />
    <Step />
    <Trial />
    <Summit />
  </scene>
);
