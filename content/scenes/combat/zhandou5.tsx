/*
 * Builds a header 300 high: a strip with the newcomers' gift on top, the name of the stage under
 * it, and a line of entrances and chests at the height set by row. The three larger pieces are
 * components used once each, which keeps the scene readable; their vars still belong to this one
 * scene and must not repeat. The line is packed closely: the box of three entrances ends at 132 +
 * 300 = 432, where the farm begins, and the online gift ends at 618, 6 before the chest. The ring
 * around the trade entrance comes before it in the tree and ignores the mouse, so taps reach the
 * entrance.
 */
import { bars, cells, frames, titles } from "#builder/art/names";
import { colors, sizes, strokes } from "#builder/art/palette";
import { Btn, Entrance, Html, IconRoom, Mark, OnDark, RedDot } from "#kit";

/** Where the buttons stand; heads and rounds of battles are above them. */
const row = 152;
/**
 * Spread into the gift's strip and the line with the world level. The grid keeps the borders of
 * the picture unstretched, which matters because one is 550 by 100 and the other 440 by 44. A prop
 * written after the spread wins, and that is how the world level gets an alpha of 0.9 in place of
 * 0.75; put before the spread, it would be lost.
 */
const shade = { skin: frames.shade.skin, sizeGrid: frames.shade.sizeGrid, alpha: 0.75 } as const;
/**
 * The right part of the strip, shared by the description and the claim button. The button is 156
 * wide and starts at 324 + 20 = 344, which leaves 20 on both sides of it within the 196. They lie
 * over each other and the button starts hidden, so whoever shows it should hide the text. The
 * right end, 324 + 196 = 520, stays inside the strip's 550.
 */
const gift = { x: 324, width: 196 } as const;

/** The next gift for newcomers, where battles show the heads of both sides. */
const Newcomer = () => (
  <box var="boxStageNoob" x={100} y={4} width={550} height={100}>
    <box var="boxStageNoobRwd" width={550} height={100}>
      <picture {...shade} width={550} height={100} mouse />
      <control
        is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.IconGridNameCellL"
        var="boxNoobItem"
        x={8}
        y={7}
        width={86}
        height={86}
      >
        <IconRoom x={0} y={0} scale={0.81} />
      </control>
      <icon var="imgNoobRwdTitle" x={108} y={10} width={190} height={50} resize2Text={false} />
      <box x={108} y={66} width={190} height={26}>
        <bar var="prgNoobRwd" skin={bars.orange.skin} sizeGrid={bars.orange.sizeGrid} width={190} height={24} />
        <OnDark
          var="labNoobRwdReq"
          width={190}
          height={24}
          align="center"
          valign="middle"
          fontSize={sizes.small}
          sample={{ text: "8/12" }}
        />
      </box>
      <Html
        var="labNoobRwdDesc"
        {...gift}
        y={20}
        height={60}
        align="center"
        fontSize={sizes.small}
        color={colors.pale}
        sample={{ html: "通关<span color='#ffd16d'>第12关</span><br/>鸢十九来入伙" }}
      />
      <Btn var="btnGetNoobRwd" label="领取" x={gift.x + 20} y={16} width={156} visible={false} />
    </box>
  </box>
);

/** The first of the chests that the player hasn't taken. */
const NextChest = () => (
  <box var="boxStageRwd" x={624} y={row} width={100} height={116} mouse>
    <picture var="imgStageRwdBg" skin={cells.item[0].skin} x={10} width={80} height={80} />
    <Html
      var="labStageRwdReq"
      x={-25}
      y={78}
      width={150}
      align="center"
      fontSize={20}
      color={colors.pale}
      stroke={strokes.count}
      strokeColor={colors.strong}
      sample={{ html: "<span style='color:#15d334;font-size:28px'>1</span>关后领取" }}
    />
    <RedDot var="imgTipStageRwd" x={76} y={-6} />
  </box>
);

/** What players get for being there. */
const Online = () => (
  <box var="boxOnline" x={522} y={row} width={96} height={116} mouse>
    <picture var="imgIcon" skin={cells.item[0].skin} x={8} width={80} height={80} mouse />
    <OnDark var="labState" x={-12} y={84} width={120} align="center" fontSize={18} sample={{ text: "04:59" }} />
    <RedDot var="imgTipRwd" x={72} y={-6} />
  </box>
);

/** The header over the hunt and over the battles for stages. */
export default (
  <scene width={750} height={300} mouseThrough>
    <Newcomer />
    <picture skin={titles.tag.skin} sizeGrid={titles.tag.sizeGrid} x={0} y={110} width={196} height={38}>
      <OnDark
        var="labStageName"
        x={14}
        width={160}
        height={38}
        valign="middle"
        color={colors.white}
        sample={{ text: "冻住的客栈" }}
      />
    </picture>
    <OnDark var="labStageIndex" x={14} y={110} visible={false} />
    <Mark kind="help" var="btnLevWorld" x={204} y={108} width={40} height={40} />

    <picture
      var="imgOrderTime"
      skin={cells.ring[3].skin}
      x={16}
      y={row - 6}
      width={96}
      height={96}
      mouseEnabled={false}
    />
    <Entrance kind="trade" var="btnOrder" x={14} y={row}>
      <RedDot var="imgTipOrder" x={68} />
      <OnDark var="labEnergy" x={0} y={98} width={100} align="center" fontSize={18} />
    </Entrance>
    <box var="boxBtn" x={132} y={row} width={300} height={100} mouseThrough>
      <Entrance kind="rank" var="btnStageRank" x={0} />
      <Entrance kind="dailyTask" var="btnDailyTask" x={100} dot="imgTipDailyTask" />
      <Entrance kind="chest" var="btnStageRwd" x={200} />
    </box>
    <Entrance kind="farm" var="btnFarm" x={432} y={row} dot="imgTipFarm" />
    <Online />
    <NextChest />
    <picture var="imgWorldLev" {...shade} alpha={0.9} x={250} y={108} width={440} height={44} visible={false}>
      <OnDark var="labWorldLev" x={14} width={200} height={44} valign="middle" sample={{ text: "世界等级：136级" }} />
      <OnDark
        text="等级榜前十名的平均"
        x={214}
        width={212}
        height={44}
        align="right"
        valign="middle"
        fontSize={sizes.small}
        color={colors.pale}
      />
    </picture>
  </scene>
);
