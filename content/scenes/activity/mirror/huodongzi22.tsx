/*
 * Draws a chapter as a map with stages, and under it a bar with chests. Every entry of samples
 * becomes a Stage, whose index gives the position, the sample name and the var, from box0 to box5;
 * an added entry therefore adds a var too. Order in boxContent is drawing order: imgSelectBox
 * follows the stages and lies over them, and the hidden imgPreview comes last, because it opens
 * above the chests, where stages may stand.
 */
import { colors, sizes } from "#builder/art/palette";
import { Frame, IconCell, Mark, OnDark, RedDot, TimeLeft } from "#kit";

/**
 * Used for the class of the stages and that of the chests, so both have to stay under the same
 * path.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.mirror.runtime";

/** The stages of the first chapter, for the picture. */
const samples = [
  [88, 858],
  [338, 828],
  [538, 708],
  [318, 608],
  [78, 508],
  [338, 398],
];

/** A stage on the map: a lamp on the road with its name and its stars. */
const Stage = ({ index }: { index: number }) => (
  <control
    is={`${screens}.MirrorStageBox`}
    var={`box${index}`}
    width={164}
    height={172}
    mouse
    x={samples[index][0]}
    y={samples[index][1]}
  >
    <picture name="lamp" skin="ui/common/img_xxldeng.png" x={22} y={0} width={120} height={120} />
    <Frame kind="shade" x={26} y={112} width={112} height={32} />
    <OnDark
      name="name"
      x={0}
      y={116}
      width={164}
      align="center"
      fontSize={sizes.small}
      sample={{ text: `第${index + 1}关` }}
    />
    <box name="stars" x={26} y={138} width={112} height={36}>
      {[0, 1, 2].map(star => (
        <picture name={`star${star}`} skin="ui/xiaoxiaole/img_xing.png" x={star * 38} width={36} height={36} />
      ))}
    </box>
  </control>
);

/**
 * The width serves the bar and the list alike, and count is both the divisor for the spacing and
 * the number of columns.
 */
const chests = { width: 560, count: 5 };
/**
 * Distance between the centres of two chests: 560 / 5 = 112. The list starts at 112 + 112 - 45 =
 * 179, which puts the first centre at 224, a fifth along the bar, and the last at 672, exactly its
 * end. The gap of step - 90 = 22 keeps that rhythm.
 */
const step = chests.width / chests.count;

/**
 * Its width of 90 is repeated as plain numbers in the list, as 45 in x and 90 in spaceX, so a
 * wider chest needs those changed or it drifts off its mark on the bar. With stateNum 1 the skin
 * counts as one whole picture and not as a strip of button states.
 */
const chest = (
  <control is={`${screens}.MirrorRwdBox`} width={90} height={172} mouse>
    <button name="btnRwd" skin="ui/baseUI/img_box.png" stateNum={1} width={90} height={90} x={0} y={46} />
    <RedDot name="imgTipRwd" x={64} y={44} />
    <OnDark name="labName" y={140} width={90} align="center" fontSize={sizes.small} sample={{ text: "第1章" }} />
  </control>
);

/** The match-3 event: the road of a chapter with its stages, and the chests of all chapters. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture var="imgBg" skin="ui/common/bg_xxl1.png" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <picture
        var="imgChapter"
        x={215}
        y={28}
        width={320}
        height={64}
        sample={{ skin: "ui/yingxiongzi/tx_absl3.png" }}
      />
      <Mark kind="help" var="btnIntro" x={560} y={36} />
      <TimeLeft x={18} y={104} />
      <Frame kind="shade" x={540} y={104} width={192} height={44} mouse>
        <OnDark
          var="labZL"
          width={192}
          height={44}
          align="center"
          valign="middle"
          color={colors.gold}
          text="激活犒赏"
          underline
          mouse
        />
      </Frame>
      <Mark kind="left" var="btnPre" x={8} y={640} />
      <Mark kind="right" var="btnNext" x={690} y={640} />
      {samples.map((_, index) => (
        <Stage index={index} />
      ))}
      <picture var="imgSelectBox" skin="ui/common/img_xxljian.png" x={140} y={840} width={60} height={60} />
      <Frame kind="shade" x={95} y={1060} width={640} height={160} />
      <bar
        var="proRwd"
        skin="ui/baseUI/pro_orange.png"
        sizeGrid="0,14,0,14"
        x={112}
        y={1138}
        width={chests.width}
        height={24}
        value={0.4}
      />
      <list
        var="listTask"
        x={112 + step - 45}
        y={1050}
        width={chests.width}
        height={172}
        repeatX={chests.count}
        repeatY={1}
        spaceX={step - 90}
        cell={chest}
      />
      <Frame kind="tray" var="imgPreview" x={112} y={900} width={240} height={132} visible={false}>
        <list var="listShowItem" x={10} y={13} width={220} height={106} spaceX={6} repeatY={1} cell={<IconCell />} />
      </Frame>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
