/*
 * Builds a map screen in two layers. The strongholds are children of imgMap, so they travel with
 * the picture when it is moved inside boxMap, while the title, counters and buttons are siblings
 * of boxMap that stay in place and are drawn above it. The box around the counters on the left
 * lets the mouse through, so its empty parts do not block the map. In that box boxRecover and
 * boxCost both start at y 172, so only one of them can be shown without overlap.
 */
import { frames, titles } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Html, IconCell, Mark, OnDark, Portrait, RedDot, Ribbon, Sign } from "#kit";

/**
 * The size of a stronghold, on which the spacing of the spots depends. The columns start at 45 and
 * 385, so a width of 320 leaves 20 between them and ends at 705 of 750. Spots follow each other at
 * 165, less than the height of 258, but they alternate sides: within a column the step is 330,
 * which leaves 72 free. The last spot, index 9, lies at 385, 1757 and ends at 2015, inside the
 * map's 2300.
 */
const size = { width: 320, height: 258 } as const;

/** Where the road of the map has room for a stronghold. */
const spots = Array.from({ length: 10 }, (_, index) => ({ x: index % 2 ? 385 : 45, y: 272 + index * 165 }));

/**
 * The index gives both the spot and the var, box0 to box9, while the inner parts use names that
 * repeat in each stronghold. The conditions on noHost and info are exact opposites and their texts
 * share the line at y 232, so a change of holder has to switch both. At first indexes 0 to 2 show
 * info and the rest noHost. The box of rewards is drawn at half size and reaches to 236 + 120 =
 * 356, past the width of 320; it ignores the mouse so that it takes no press meant for a
 * neighbour.
 */
const Stronghold = ({ index }: { index: number }) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.domain.DomainCell"
    var={`box${index}`}
    {...spots[index]}
    {...size}
    mouse
  >
    <picture name="castle" x={45} y={40} width={230} height={170} sample={{ skin: "ui/common/img_chengchi2.png" }} />
    <picture {...titles.purse} x={85} y={196} width={150} height={34} />
    <OnDark
      name="domainName"
      x={85}
      y={200}
      width={150}
      align="center"
      color={colors.gold}
      sample={{ text: "听涛崖" }}
    />
    <OnDark
      name="noHost"
      text="守军驻守"
      y={232}
      width={size.width}
      align="center"
      fontSize={sizes.small}
      visible={index > 2}
    />
    <box name="info" {...size} mouseEnabled={false} visible={index <= 2}>
      <Portrait icon="imgIcon" frame="head" size={76} x={8} y={116} />
      <OnDark
        name="name"
        y={232}
        width={size.width}
        align="center"
        fontSize={sizes.small}
        sample={{ text: "s2.独孤长风" }}
      />
      <picture name="state" x={256} y={60} width={52} height={52} sample={{ skin: "ui/luedixunbao/img_baohu.png" }} />
      <OnDark
        name="time"
        y={16}
        width={size.width}
        align="center"
        fontSize={sizes.small}
        sample={{ text: "3:25:10" }}
      />
    </box>
    <box x={236} y={150} scale={0.5} width={240} height={106} mouseEnabled={false}>
      <list name="listRwd" width={226} height={106} repeatY={1} spaceX={4} cell={<IconCell />} />
    </box>
  </control>
);

/**
 * Takes just the skin and its grid from frames.tip, so that no other property of that frame comes
 * along when this is spread. Every use sets its own size, from 250 by 52 up to 284 by 116; the
 * grid keeps the borders from being distorted.
 */
const panel = { skin: frames.tip.skin, sizeGrid: frames.tip.sizeGrid } as const;

/** The map of an area, as high as the stage; a finger moves it. */
export default (
  <scene width={750} height={1334} pin={{ top: 0, bottom: 0 }}>
    <picture
      var="imgAdptBg"
      skin="ui/baseUI/img_heidi.png"
      width={750}
      height={1334}
      mouse
      pin={{ top: 0, bottom: 0 }}
    />
    <box var="boxMap" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
      <picture var="imgMap" width={750} height={2300} mouse sample={{ skin: "ui/common/lingyu_ditu2.jpg" }}>
        {spots.map((_, index) => (
          <Stronghold index={index} />
        ))}
      </picture>
    </box>
    <Ribbon title="青石滩" var="labName" x={165} y={16} />
    <Mark kind="help" var="btnIntrp" x={690} y={34} />

    <box x={14} width={290} height={440} mouseThrough>
      <picture var="boxFree" {...panel} y={112} width={250} height={52} mouse>
        <picture var="imgFree" skin="ui/baseUI/img_zhanli.png" x={10} y={8} width={36} height={36} />
        <OnDark text="掠地次数" x={54} y={13} />
        <OnDark var="labFree" x={160} y={13} width={40} color={colors.gold} sample={{ text: "5" }} />
        <Sign kind="drop" var="imgArrow" x={204} y={16} anchorX={0.5} anchorY={0.5} />
      </picture>
      <picture var="boxRecover" {...panel} y={172} width={290} height={50} mouseEnabled={false}>
        <Html var="htmlTime" x={14} y={12} width={270} color={colors.pale} sample={{ html: "掠地次数已满" }} />
      </picture>
      <box var="boxCost" y={172} width={290} height={110} mouseThrough>
        <picture var="boxClick" {...panel} width={250} height={52} mouse>
          <icon var="imgCostItem" x={6} y={4} width={44} height={44} mouse sample={{ resID: "702005.png" }} />
          <OnDark text="征讨令" x={54} y={13} />
          <OnDark var="labCostItem" x={136} y={13} width={70} color={colors.gold} sample={{ text: "12" }} />
          <Sign kind="drop" var="imgArrow1" x={204} y={16} anchorX={0.5} anchorY={0.5} />
        </picture>
        <picture var="boxTipItem" {...panel} y={60} width={290} height={70} mouseEnabled={false}>
          <OnDark text="次数用尽后，每次" x={14} y={8} fontSize={sizes.small} />
          <OnDark text="挑战消耗1枚征讨令" x={14} y={36} fontSize={sizes.small} />
        </picture>
      </box>
    </box>

    <picture var="boxTip" {...panel} x={452} y={112} width={284} height={116} mouse>
      <box x={12} y={16} scale={0.64} width={106} height={106} mouseEnabled={false}>
        <picture var="imgIcon" width={106} height={106} />
      </box>
      <OnDark var="labCnt" x={8} y={86} width={70} align="center" fontSize={sizes.small} sample={{ text: "x3" }} />
      <OnDark var="labState" x={88} y={20} width={186} color={colors.gold} sample={{ text: "点击使用" }} />
      <Html
        var="htmlProtect"
        x={88}
        y={62}
        width={194}
        fontSize={sizes.small}
        color={colors.pale}
        sample={{ html: "当前: 未保护" }}
      />
    </picture>

    <box y={1216} width={750} height={118} mouseThrough pin={{ bottom: 0 }}>
      <Mark kind="back" var="btnClose" x={16} y={24} />
      <Btn var="btnFloor" label="领域" color="green" x={136} y={28} width={180} />
      <Btn var="btnEarn" label="我的城池" x={336} y={28} width={190} />
      <Btn var="btnReport" label="战报" color="blue" x={546} y={28} width={180}>
        <RedDot var="imgTipRecord" x={158} y={-4} />
      </Btn>
    </box>
  </scene>
);
