/*
 * Composes a full page for one boss at a time: a strip of heads at the top to choose from, the
 * damage ranking at the left, a point of 1 by 1 for the model, and below it a block with name,
 * health, time, prizes and the button to fight. That block is 482 high from y 836 and so ends at
 * 1318, which agrees with its pin of 16 from the bottom. The picture behind is 1625 high and
 * centred, so it reaches 145.5 past the scene at top and bottom and can cover higher screens.
 */
import { cells, frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, IconRoom, Mark, OnDark, Progress, Ribbon, Sign, Small } from "#kit";
import { DamagePlace } from "../clan/_damage";

/**
 * Four heads fill the strip exactly, 4 × 122 + 3 × 10 = 518, and further ones are reached by
 * scrolling sideways. In both pictures the size stands after the spread and therefore wins over a
 * size the shared art might bring, and in the first so does the position. The selection picture is
 * hidden at first.
 */
const head = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.boss.BossCell" width={122} height={122} mouse>
    <picture name="ctn" {...frames.panel} x={0} y={0} width={122} height={122} />
    <picture {...cells.selected} name="selectBox" width={122} height={122} visible={false} />
  </control>
);

/** Tells what an item is had for. */
const Reason = ({ name, text, color }: { name: string; text: string; color: string }) => (
  <OnDark name={name} text={text} x={4} y={4} fontSize={17} color={color} visible={name === "chlg"} />
);

/**
 * The three reasons lie on the same spot, x 4 and y 4, so no more than one should be visible at a
 * time. `Reason` compares its name with "chlg", which means that one shows from the start and the
 * other two are hidden; code that shows `kill` or `oppo` has to hide `chlg` as well. Four prizes
 * in the list's single line take 4 × 106 + 3 × 16 = 472 of its 518; a fifth would need 594.
 */
const prize = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.IconGridNameCellL" width={106} height={140}>
    <IconRoom x={0} y={0} />
    <OnDark name="name" y={112} width={106} align="center" fontSize={17} sample={{ text: "高级招募令" }} />
    <Reason name="chlg" text="挑战" color={colors.white} />
    <Reason name="kill" text="击杀" color="#ff9a8a" />
    <Reason name="oppo" text="概率" color="#ffd16d" />
  </control>
);

/** The bosses whom all servers fight, over the clouds between them. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/crossServer/bg_rishi.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <Ribbon title="跨服首领" x={165} y={16} />
    <Mark kind="help" var="btnTip" x={690} y={34} />
    <list
      var="listBoss"
      x={116}
      y={112}
      width={518}
      height={124}
      repeatY={1}
      spaceX={10}
      scroll="horizontal"
      selectEnable
      cell={head}
    />
    <Sign kind="left" var="imgPrev" x={74} y={154} width={30} height={40} visible={false} />
    <Sign kind="right" var="imgNext" x={646} y={154} width={30} height={40} visible={false} />

    <box var="boxModel" x={375} y={770} width={1} height={1} scale={1.3} pin={{ centerY: 104 }} />
    <Frame kind="shade" x={16} y={252} width={240} height={200}>
      <OnDark text="伤害排行" x={14} y={10} fontSize={sizes.small} color={colors.gold} />
      <list var="listDmg" x={12} y={42} width={220} height={150} repeatX={1} cell={<DamagePlace />} />
      <Mark kind="search" var="btnDetail" x={188} y={4} width={40} height={40} />
    </Frame>

    <box x={0} y={836} width={750} height={482} pin={{ bottom: 16 }}>
      <OnDark var="labName" y={0} width={750} align="center" fontSize={34} sample={{ text: "吞江鳌将" }} />
      <Progress var="barHP" color="red" x={125} y={50} width={500} />
      <OnDark
        var="labHP"
        x={125}
        y={50}
        width={500}
        height={26}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "64%" }}
      />
      <OnDark var="labTime" x={245} y={84} width={150} align="right" color={colors.gold} sample={{ text: "11:42:10" }}>
        <OnDark text="后复活" x={158} color={colors.gold} />
      </OnDark>
      <Frame kind="shade" x={16} y={124} width={718} height={158}>
        <box x={0} y={12} width={718} height={144}>
          <list var="listChlg" width={518} height={144} repeatY={1} spaceX={16} cell={prize} pin={{ centerX: 0 }} />
        </box>
      </Frame>
      <Small
        var="labChapter"
        y={294}
        width={750}
        align="center"
        color="#ff9a8a"
        sample={{ text: "注：拥有3个7星英雄方可挑战" }}
      />
      <Btn var="btnChlg" label="挑 战" color="red" x={280} y={330} />
      <row x={175} y={412} width={400} height={34} gap={8} justify="center">
        <OnDark text="今日剩余挑战次数" fontSize={sizes.small} />
        <OnDark var="labChlgTime" width={60} fontSize={sizes.small} color={colors.gold} sample={{ text: "5/5" }} />
      </row>
      <Mark kind="back" var="btnClose" x={16} y={404} />
    </box>
  </scene>
);
