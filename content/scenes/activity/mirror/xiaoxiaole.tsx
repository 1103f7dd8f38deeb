/*
 * Lays out a match-3 board of nine by nine with a panel for moves, score and goals above it and a
 * log below. The sizes of a cell and its gap determine the side of the board, and the side
 * determines the left edge, to which the panel and the log are aligned as well. Board and goals
 * share the children in Tile and the class TileGrid, and differ in what is added to them. The
 * tiles array only fills the board's sample.
 */
import { colors, sizes } from "#builder/art/palette";
import { Frame, Mark, OnDark, Ribbon } from "#kit";

/**
 * Names the folder of both TileGrid and TileList.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.mirror.runtime";
/**
 * Only the sample icons and selections use this; the other pictures from the same folder spell out
 * their path and would not move with it.
 */
const pictures = "ui/xiaoxiaole";

/** A cell of the board, and the gap to the next. */
const cell = 78;
/**
 * Also given to the board as spaceX and spaceY, so a tile begins every 78 + 2 = 80.
 */
const gap = 2;
/**
 * Nine steps less the gap after the last tile: 9 * 80 - 2 = 718. The 9 has to agree with repeatX
 * and repeatY.
 */
const side = 9 * (cell + gap) - gap;
/**
 * Centres the board in the 750 wide scene: (750 - 718) / 2 = 16.
 */
const left = (750 - side) / 2;

/** What a board may look like. */
const tiles = Array.from({ length: 81 }, (_, index) => {
  // Spreads five kinds so that neighbours never match: one column on adds 7, which is 2 modulo 5,
  // and one row down adds 9 * 7 + 3 = 66, which is 1. Index 0 gives kind 0, index 1 gives 2 and
  // index 9 gives 1.
  const kind = (index * 7 + Math.floor(index / 9) * 3) % 5;
  // Index 40 is row 4, column 4 counted from 0, the middle of the board.
  const isChosen = index === 40;
  // The keys icon, ctn and select must equal the names of the children in the cell, as each entry
  // sets their skins.
  return {
    icon: { skin: `${pictures}/img_job${kind}.png` },
    ctn: {
      skin: index % 11 === 3 ? "ui/xiaoxiaole/img_lock2.png" : index % 13 === 5 ? "ui/xiaoxiaole/img_lock1.png" : "",
    },
    select: { skin: isChosen ? `${pictures}/img_select${kind % 4}.png` : "" },
  };
});

/** Children of a tile on a board, and among the goals. */
const Tile = () => (
  <>
    <picture name="bg" skin="ui/xiaoxiaole/img_gezi.png" width={cell} height={cell} />
    <picture name="icon" x={-11} y={-11} width={100} height={100} />
    <picture name="ctn" width={cell} height={cell} />
  </>
);

/**
 * The selection reaches 5 beyond the cell on every side, -5 + 88 = 83, and so overlaps the
 * neighbouring tiles.
 */
const tile = (
  <control is={`${screens}.TileGrid`} width={cell} height={cell} mouse>
    <Tile />
    <picture name="select" x={-5} y={-5} width={88} height={88} visible={false} />
  </control>
);

/**
 * Uses the same class as a board tile but has goalNum in place of select, so TileGrid meets cells
 * that lack one or the other. Two of them fill listGoal: 2 * 78 + 4 = 160 of 164.
 */
const goal = (
  <control is={`${screens}.TileGrid`} width={cell} height={cell + 30}>
    <Tile />
    <OnDark name="goalNum" y={cell + 2} width={cell} align="center" color={colors.gold} sample={{ text: "60" }} />
  </control>
);

/** Where the three stars stand on the bar. */
const bar = { x: 190, width: 330 };
/**
 * Gives the centres 299, 408 and 520; the last is the bar's right end. Stars and their labels
 * subtract half their width, 26 and 50.
 */
const stars = [0.33, 0.66, 1].map(share => Math.round(bar.x + bar.width * share));

/** The board of a stage: its moves, its score with three stars, its goals, and what every clear has brought. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_xxlqipan.png" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Ribbon title="第一章 第1关" var="labRoundNum" x={165} y={22} />
      <Frame kind="shade" x={left} y={128} width={side} height={174} />
      <OnDark text="步数" x={left + 20} y={146} width={120} align="center" />
      <label
        var="labStep"
        x={left + 20}
        y={176}
        width={120}
        height={100}
        align="center"
        valign="middle"
        fontSize={64}
        color={colors.gold}
        stroke={5}
        strokeColor={colors.strong}
        bold
        sample={{ text: "25" }}
      />
      <OnDark
        var="labPt"
        x={bar.x}
        y={142}
        width={bar.width}
        align="center"
        fontSize={sizes.heading}
        sample={{ text: "4280" }}
      />
      <bar
        var="barPt"
        skin="ui/baseUI/pro_orange.png"
        sizeGrid="0,14,0,14"
        x={bar.x}
        y={206}
        width={bar.width}
        height={28}
        value={0.4}
      />
      {stars.map((x, index) => (
        <>
          <picture
            var={`imgStar${index + 1}`}
            skin="ui/xiaoxiaole/img_xing.png"
            x={x - 26}
            y={194}
            width={52}
            height={52}
            gray={index > 0}
          />
          <OnDark
            var={`labGoal${index + 1}`}
            x={x - 50}
            y={250}
            width={100}
            align="center"
            fontSize={sizes.small}
            sample={{ text: `${3000 * (index + 1)}` }}
          />
        </>
      ))}
      <list
        var="listGoal"
        x={left + side - 2 * (cell + 4) - 8}
        y={160}
        width={2 * (cell + 4)}
        height={cell + 30}
        spaceX={4}
        repeatY={1}
        cell={goal}
      />
      <control
        is={`${screens}.TileList`}
        var="listMirror"
        x={left}
        y={324}
        width={side}
        height={side}
        spaceX={gap}
        spaceY={gap}
        repeatX={9}
        repeatY={9}
        cell={tile}
        sample={{ array: tiles }}
      />
      <Frame kind="shade" x={left + 130} y={1064} width={side - 130} height={150}>
        <list
          var="listLog"
          x={18}
          y={15}
          width={side - 166}
          height={120}
          scroll="vertical"
          sample={{ array: ["横消9个90,1联销 = 99", "基础分30,0联销 = 30", "交换类型2**0"] }}
          cell={<OnDark name="text" width={side - 166} height={30} fontSize={sizes.small} />}
        />
      </Frame>
      <box var="boxSkeff" x={0} y={480} width={750} height={400} visible={false} />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
