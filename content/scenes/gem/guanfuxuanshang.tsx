/*
 * Draws the stage map of the gem dungeon with the details of a chosen stage under it. The same six
 * positions are laid out three times, as a middle chapter and one to either side, and the side
 * ones start hidden. Stage data shows in the panel below the map, where the first-victory rewards
 * and the three-star words occupy the same corner, the words being hidden at first. Star progress
 * with its chests stands above the map, and the ways to other screens stand at the bottom.
 */
import { bars, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Frame, Mark, OnDark, PlayerBar, RedDot, Sign, Strong, Text } from "#kit";
import { Condition, firstReward, gem } from "./_mines";

/** The stages along the rails, from the first to the one where the mine's owner waits. */
const stages = [
  [0, 262],
  [210, 290],
  [420, 262],
  [420, 44],
  [210, 16],
  [-20, 20],
] as const;
/**
 * Shared by the three chapters so that they line up. The middle one at x 65 is centred, since 65 +
 * 620 + 65 = 750. The map starts just below the star frame, which ends at 192 + 126 = 318.
 */
const map = { y: 322, width: 620, height: 490 } as const;

/**
 * Position and variable name arrive through the spread props. They come after the fixed width and
 * height, so a caller could override those as well.
 */
const Stage = ({ last, ...props }: Common & { last: boolean }) => {
  // The last stage is wider, and its left of -20 makes up for that: -20 + 120 gives the same
  // centre, 100, as the first stage's 0 + 100. Picture height, stars and name follow from this
  // width; at 200 the picture is 176 high, the stars start at y 146 and the name at y 114. The 51
  // is half of three stars of 34.
  const width = last ? 240 : 200;
  return (
    <control is={`${gem}.GemStageBox`} width={width} height={212} mouse {...props}>
      <picture name="bg" skin="ui/guanfuxuanshang/img_kuangkou.png" width={width} height={width * 0.88} />
      <list
        name="star"
        x={width / 2 - 51}
        y={width * 0.88 - 30}
        width={102}
        height={34}
        spaceX={0}
        cell={
          <box width={34} height={34}>
            <Sign kind="star" width={34} height={34} />
          </box>
        }
      />
      <OnDark name="name" y={width * 0.88 - 62} width={width} align="center" sample={{ text: "第1关" }} />
    </control>
  );
};

/**
 * The middle chapter's stages drop the side from their names: they are box0 to box5, while the
 * left ones are boxLeft0 to boxLeft5. The box around them does keep it, as boxMid. The test for
 * index 5 marks the sixth position as the last, so adding or removing a stage means changing it
 * too.
 */
const Chapter = ({ side, x }: { side: "Mid" | "Left" | "Right"; x: number }) => (
  <box var={`box${side}`} x={x} y={map.y} width={map.width} height={map.height} mouseThrough visible={side === "Mid"}>
    {stages.map(([left, top], index) => (
      <Stage var={`box${side === "Mid" ? "" : side}${index}`} x={left} y={top} last={index === 5} />
    ))}
  </box>
);

/** A chest for so many stars. */
const chest = (
  <control is={`${gem}.StarRwdBox`} width={86} height={116} mouse>
    <picture name="rwd" skin="ui/baseUI/img_box.png" x={5} y={0} width={76} height={76} />
    <RedDot name="tip" x={60} y={-2} />
    <OnDark name="cnt" y={88} width={86} align="center" sample={{ text: "18" }} />
  </control>
);

/**
 * Without a dot name no red dot is made, as for btnShop. Buttons are 150 wide and placed 176
 * apart, which leaves 26 between them, enough for a dot that hangs over the right corner.
 */
const Way = ({ button, label, dot, x }: { button: string; label: string; dot?: string; x: number }) => (
  <Btn var={button} label={label} size="small" color="blue" x={x} y={0} width={150}>
    {dot && <RedDot var={dot} x={128} y={-8} />}
  </Btn>
);

/** Mines below each other, full of gems. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/guanfuxuanshang/bg_kuangdong.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Chapter side="Left" x={-662} />
      <Chapter side="Mid" x={65} />
      <Chapter side="Right" x={762} />
      <picture
        var="imgSelectBox"
        skin="ui/guanfuxuanshang/img_kuanggao.png"
        x={140}
        y={560}
        width={52}
        height={52}
        mouseEnabled={false}
      />
      <Frame kind="panel" x={20} y={826} width={710} height={340}>
        <Strong var="labStageName" x={28} y={20} fontSize={28} font={fonts.title} sample={{ text: "晶簇厅" }} />
        <row x={28} y={64} gap={8}>
          <Text text="推荐战力" />
          <Strong var="labRecCp" sample={{ text: "158200" }} />
        </row>
        <list var="listCon" x={28} y={104} width={340} height={136} spaceY={6} cell={<Condition width={340} />} />
        <box var="boxRwd" x={372} y={20} width={318} height={170}>
          <Text text="首通奖励" width={318} align="center" />
          <list var="listRwd" x={0} y={40} width={318} height={106} spaceX={0} scroll="" cell={firstReward} />
        </box>
        <OnDark
          var="imgPerfect"
          text="三星通关"
          x={392}
          y={70}
          width={300}
          align="center"
          font={fonts.title}
          fontSize={46}
          color={colors.gold}
          visible={false}
        />
        <Btn var="btnCha" label="挑 战" x={430} y={226} width={224} height={78} />
        <row x={28} y={268} gap={8}>
          <Text text="今日剩余首通次数" />
          <Strong var="labLeft" color={colors.good} sample={{ text: "3" }} />
        </row>
      </Frame>
    </box>
    <PlayerBar y={0} />
    <Mark kind="help" var="btnIntro" x={24} y={128} />
    <Mark kind="left" var="btnPrev" x={222} y={122} />
    <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={282} y={130} width={186} height={50} />
    <OnDark
      var="labStage"
      x={282}
      y={130}
      width={186}
      height={50}
      align="center"
      valign="middle"
      font={fonts.title}
      fontSize={30}
      color={colors.gold}
      mouse
      sample={{ text: "第3章" }}
    />
    <Mark kind="right" var="btnNext" x={476} y={122} />
    <Frame kind="shade" x={12} y={192} width={726} height={126}>
      <box var="imgStar" x={14} y={10} width={104} height={106} mouse>
        <Sign kind="star" x={22} y={0} width={60} height={60} />
        <OnDark var="labStar" y={70} width={104} align="center" fontSize={sizes.small} sample={{ text: "12/18" }} />
      </box>
      <bar {...bars.orange} var="proStar" x={126} y={68} width={576} value={0} sample={{ value: 0.4 }} />
      <list var="listStar" x={140} y={4} width={560} height={116} spaceX={30} scroll="" cell={chest} />
    </Frame>
    <box x={216} y={1254} width={510} height={50} mouseThrough pin={{ bottom: 30 }}>
      <Way button="btnDailyRwd" label="每日奖励" dot="imgTipDaily" x={0} />
      <Way button="btnSummon" label="金龙宝藏" dot="imgTipSummon" x={176} />
      <Way button="btnShop" label="宝石坊" x={352} />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
