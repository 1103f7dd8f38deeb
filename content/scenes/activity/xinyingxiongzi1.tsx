/*
 * Builds a map of six stages on one of three roads, with a row of chapter chests and a progress
 * bar above it. The helpers below make the repeated parts, and the box called boxMid holds roads,
 * stages and the marker in that order, so that each lies over the one before. Only one road is
 * visible at first. The preview with its list of items starts hidden too.
 */
import { frames } from "#builder/art/names";
import { Frame, IconCell, Mark, OnDark, Progress, RedDot, TimeLeft } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.limit";
const folder = "ui/yingxiongzi";
/**
 * The box of the map and the three roads share this width and height, so a road covers the box
 * from edge to edge.
 */
const map = { y: 300, width: 750, height: 720 } as const;
const chest = { width: 77, count: 5, gap: 52 } as const;
/**
 * Width of the whole row without a gap after the last chest: 5 * (77 + 52) - 52 = 593. The
 * progress bar and the list both use it, so the bar runs exactly under the chests. Inside the
 * frame, which starts at 40, both subtract 40 from x.
 */
const chests = { x: 90, width: chest.count * (chest.width + chest.gap) - chest.gap } as const;

/**
 * Sets neither x nor y, so the six stages start at one point of the map and this layout alone does
 * not spread them. The light is wider than the cell and centred on it: (148 - 220) / 2 = -36.
 */
const stage = (name: string) => (
  <control var={name} is={`${screens}.CardPracStageCell`} width={148} height={148} mouse>
    <picture skin={`${folder}/img_dengdao.png`} width={148} height={148} />
    <box name="eff" x={74} y={84} width={1} height={1} />
    <picture name="bg" skin={`${folder}/img_dengliang.png`} x={-36} y={-60} width={220} height={220} />
    <OnDark name="name" x={-16} y={122} width={180} align="center" fontSize={24} sample={{ text: "灯市鬼影" }} />
  </control>
);

const chapterChest = (
  <control is={`${screens}.CardPracRwdCell`} width={chest.width} height={122}>
    <picture
      name="btnRwd"
      skin="ui/baseUI/img_box.png"
      x={(chest.width - 84) / 2}
      y={1}
      width={84}
      height={90}
      anchorX={0.5}
      anchorY={1}
      mouse
    />
    <RedDot name="imgTipRwd" x={56} y={4} />
    <OnDark name="labName" y={96} width={chest.width} align="center" fontSize={20} sample={{ text: "第1章" }} />
  </control>
);

/**
 * The number of stages picks the picture of the road and also decides which road is visible at
 * first: only the one for 6.
 */
const way = (name: string, stages: number) => (
  <picture
    var={name}
    skin={`${folder}/img_denglu${stages}.png`}
    x={0}
    width={map.width}
    height={map.height}
    anchorX={0.5}
    visible={stages === 6}
  />
);

/** A chapter of the trial: islands in the sea of lanterns, and above them the chests of all chapters. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <picture var="imgChapter" x={215} y={24} width={320} height={64} sample={{ skin: `${folder}/tx_absl3.png` }} />
    <Mark kind="left" var="btnPre" x={140} y={22} />
    <Mark kind="right" var="btnNext" x={558} y={22} />
    <Mark kind="help" var="btnIntro" x={686} y={32} />
    <Frame kind="shade" x={40} y={108} width={670} height={166}>
      <Progress var="proRwd" color="orange" x={chests.x - 40} y={132} width={chests.width} />
      <list
        var="listTask"
        x={chests.x - 40}
        y={6}
        width={chests.width}
        height={122}
        spaceX={chest.gap}
        cell={chapterChest}
      />
    </Frame>
    <box var="boxMid" y={map.y} width={map.width} height={map.height} mouseThrough pin={{ centerY: -7 }}>
      {way("box10", 6)}
      {way("box11", 5)}
      {way("box12", 4)}
      {stage("box0")}
      {stage("box1")}
      {stage("box2")}
      {stage("box3")}
      {stage("box4")}
      {stage("box5")}
      <picture
        var="imgSelectBox"
        skin={`${folder}/img_dengjian.png`}
        width={64}
        height={74}
        anchorX={0.5}
        anchorY={0.5}
      />
    </box>
    <TimeLeft x={240} y={1134} pin={{ bottom: 156 }} />
    <picture var="imgPreview" {...frames.tip} x={60} y={280} width={252} height={136} visible={false} mouse>
      <list var="listShowItem" x={15} y={15} width={440} height={106} spaceX={5} cell={<IconCell />} />
    </picture>
    <box var="ani1" width={1} height={1} visible={false} />
  </scene>
);
