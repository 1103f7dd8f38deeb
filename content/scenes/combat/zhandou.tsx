/*
 * Builds the battlefield: two mirrored formations, a head for both sides, layers for effects and
 * words, and a loading screen over it. One table of places and one Head serve both sides; the
 * right one is got by reflecting x in the width of 750. The names given to the parts are put
 * together from the side and the place, so they change when a prop or the table does. What comes
 * later in the tree lies above what comes earlier, so the order of the layers matters as much as
 * their coordinates.
 */
import { battle, frames } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Camps, CastBanner, Fighter, OnDark, Progress, RelicPlace, Reserves, SkillDamage } from "#kit";

/**
 * The feet of the left side's fighters, the front column first; of each column the one in the middle comes before the upper
 * and the lower one. The right side mirrors them. Between the sides is room for those who come to strike.
 */
const places = [
  [228, 800],
  [250, 600],
  [206, 1000],
  [96, 800],
  [120, 600],
  [72, 1000],
];
/** Who stands lower stands before the others. */
const fromAbove = [1, 0, 2, 4, 3, 5];

/**
 * Goes through the places in drawing order, so that within a column the lower fighter is added
 * later and covers the one above. The name keeps the number of the place and not the turn in the
 * loop: the first one added on the left is boxSelfStage1, at 250, 600. Reordering fromAbove
 * therefore changes who covers whom, but not who stands where.
 */
const Side = ({ right, name }: { right?: boolean; name: string }) => (
  <>
    {fromAbove.map(place => {
      // The point is the middle of the feet, so mirroring needs no width: place 0 is at x 228 on
      // the left and at 750 - 228 = 522 on the right.
      const [x, y] = places[place];
      return <Fighter var={`${name}${place}`} right={right} x={right ? 750 - x : x} y={y} />;
    })}
  </>
);

/**
 * The area of the scene itself. The layers share it, so that a coordinate means the same spot in
 * whichever of them a thing is put.
 */
const whole = { x: 0, y: 0, width: 750, height: 1334 } as const;
/**
 * Ties the mask of the fight's start to the four sides of its parent, so that it still covers a
 * stage taller or wider than 750 by 1334.
 */
const filled = { left: 0, right: 0, top: 0, bottom: 0 };

/** One side's name, sign, formation, camps and stars. Anybody may stand here, so nobody's face does. */
const Head = ({ right }: { right?: boolean }) => {
  // Unlike the fighters, these boxes are placed by their left edge, so the width has to be taken
  // off too: the shade at 8 with a width of 276 goes to 750 - 8 - 276 = 466. The width passed here
  // must equal the width of the element, or the sides stop being symmetrical.
  const edge = (x: number, width: number) => (right ? 750 - x - width : x);
  // The mirrored name box runs from 448 to 648, next to the portrait on its right, so the text
  // must be aligned right to begin beside the portrait as it does on the left.
  const align = right ? "right" : "left";
  return (
    <>
      <picture
        skin={frames.shade.skin}
        sizeGrid={frames.shade.sizeGrid}
        x={edge(8, 276)}
        y={12}
        width={276}
        height={88}
        alpha={0.75}
      />
      <icon
        var={right ? "imgTargetPort" : "imgMyPort"}
        resID={right ? "claw_1.png" : "sword_3.png"}
        x={edge(14, 76)}
        y={18}
        width={76}
        height={76}
      />
      <OnDark
        var={right ? "labTargetName" : "labMyName"}
        x={edge(102, 200)}
        y={18}
        width={200}
        height={30}
        align={align}
        sample={{ text: "慕容雪" }}
      />
      <button var={right ? "btnFoeFmt" : "btnMyFmt"} x={edge(102, 60)} y={54} width={60} height={42} stateNum={1}>
        <Camps var={right ? "boxFoeFmt" : "boxMyFmt"} x={2} y={2} />
      </button>
      <picture var={right ? "imgTargetZhenfa" : "imgAtkZhenfa"} x={edge(164, 40)} y={54} width={40} height={40} mouse />
      <box var={right ? "boxRightDes" : "boxLeftDes"} x={edge(208, 72)} y={60} width={72} height={28} visible={false}>
        <picture skin="ui/baseUI/img_star.png" x={right ? 48 : 0} y={2} width={24} height={24} />
        <OnDark
          var={right ? "labRightDesLev" : "labLeftDesLev"}
          x={right ? 0 : 27}
          y={2}
          width={45}
          align={align}
          fontSize={sizes.small}
          color={colors.gold}
          sample={{ text: "Lv36" }}
        />
      </box>
    </>
  );
};

/**
 * Low effects lie under the fighters, the fury mask covers both formations, and high effects,
 * banners and words come after it and stay bright. The mask's dark picture reaches 600 above and
 * 200 below the 1334 of the scene, so no edge shows on tall screens. The arena tip, the round
 * number and the boss damage share the space near y 150 and start hidden; showing two together
 * would overlap them. The loading picture comes last and takes the mouse, so it covers the
 * controls while it is visible.
 */
export default (
  <scene width={750} height={1334}>
    <box var="imgAdptBg" {...whole} mouse />
    <picture var="imgField" x={0} width={750} height={1625} pin={{ centerY: 0 }} />
    <box var="boxAniRoot" {...whole} mouseThrough>
      <box x={0} y={0} width={750} height={1334} pin={{ bottom: 0 }} mouseThrough>
        <box var="boxLowEffLayer" {...whole} mouseEnabled={false} />
        <RelicPlace var="My" />
        <RelicPlace var="Foe" right />
        <box var="boxSelfStage" {...whole} mouseEnabled={false}>
          <Side name="boxSelfStage" />
        </box>
        <box var="boxTargetStage" {...whole} mouseEnabled={false}>
          <Side name="boxTarStage" right />
        </box>
        <box var="imgFuryMask" {...whole} mouseEnabled={false} visible={false}>
          <picture
            name="dark"
            skin="ui/baseUI/zhezhao1.png"
            sizeGrid="15,15,15,15"
            x={-10}
            y={-600}
            width={770}
            height={2134}
            alpha={0.75}
          />
        </box>
        <box var="boxHighEffLayer" {...whole} mouseEnabled={false} />
        <CastBanner var="My" />
        <CastBanner var="Foe" right />
        <SkillDamage var="My" />
        <SkillDamage var="Foe" right />
        <box var="boxWordLayer" {...whole} mouseEnabled={false} />
      </box>
    </box>
    <picture
      var="imgFightStartMask"
      skin="ui/baseUI/zhezhao1.png"
      sizeGrid="15,15,15,15"
      {...whole}
      pin={filled}
      visible={false}
    />
    <Reserves var="My" />
    <Reserves var="Foe" right />
    <box var="boxChlgInfo" x={0} y={0} width={750} height={104}>
      <Head />
      <Head right />
    </box>
    <picture var="imgVS" {...battle.versus} x={327} y={20} />
    <picture var="imgRound" {...battle.round} x={245} y={104} visible={false}>
      <hbox height={32} align="center" pin={{ centerX: 0, centerY: 0 }}>
        <OnDark var="labRound" font={fonts.title} fontSize={26} color={colors.gold} text="第1" />
        <OnDark var="labRoundBase" fontSize={22} text="/15回合" />
      </hbox>
    </picture>
    <OnDark
      var="imgTipArena"
      text="战斗胶着，双方伤害提升"
      x={175}
      y={150}
      width={400}
      align="center"
      color={colors.gold}
      visible={false}
    />
    <picture var="imgRoundNum" {...battle.round} x={245} y={148} visible={false}>
      <OnDark var="labRoundNum" width={260} height={40} align="center" valign="middle" text="第1场" />
    </picture>
    <box var="boxHead" x={0} y={104} width={750} height={30} mouseThrough>
      <OnDark var="labLeftTroop" x={14} width={200} text="第1队" visible={false} />
      <OnDark var="labRightTroop" x={536} width={200} align="right" text="第1队" visible={false} />
    </box>
    <box var="boxBossDmg" x={225} y={150} width={300} height={64} visible={false}>
      <OnDark text="总伤害" width={300} align="center" />
      <bmp var="labBossDmg" font="num_baoji" y={24} width={300} align="center" text="0" scale={0.8} />
    </box>
    <Btn var="btnSkip" label="跳过" color="blue" size="small" x={600} y={1150} pin={{ bottom: 134 }} visible={false} />
    <box var="boxFightStartEff" x={375} y={667} width={1} height={1} pin={{ centerY: -60 }} />
    <picture
      var="imgLoadingBg"
      skin="ui/common/bg_night.jpg"
      x={0}
      width={750}
      height={1625}
      pin={{ centerY: 0 }}
      visible={false}
      mouse
    >
      <picture var="imgLoadingFg" width={750} height={1625} />
      <picture var="boxPVP" {...battle.balance} x={300} y={330} visible={false} />
      <OnDark
        var="labGameTips"
        x={55}
        y={1240}
        width={640}
        align="center"
        sample={{ text: "阵容里同阵营的英雄越多，加成越高" }}
      />
      <Progress var="progLoading" color="orange" x={125} y={1310} width={500} value={0} />
      <Progress var="progSimLoading" color="blue" x={125} y={1310} width={500} value={0} />
    </picture>
  </scene>
);
