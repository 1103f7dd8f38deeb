/*
 * Builds a window from two independent blocks: box1 for the holder and box2 for the defenders, the
 * rewards and the attack button. Positions inside a block count from its own corner, so box1 can
 * be hidden or box2 moved without touching the rest. Note that labCP and labCp are two different
 * labels that differ only in case: the first belongs to the holder in box1, the second to box2.
 * The latter stands at y -34, above the top of its block, and so moves and hides with box2.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Mark, Portrait, Ribbon, Sign, Small, Strong, Text } from "#kit";
import { Defenders, Earnings, Find } from "./_domain";

/**
 * Places whatever is centred on or tied to the right edge of the window: the ribbon starts at (690
 * - 420) / 2 = 135 and the close mark at 628. The background takes the same width but starts 50
 * above the scene, which is why the ribbon and the close mark have negative y values.
 */
const width = 690;
/**
 * The window's width less a margin of 40 on both sides, matching the x of box1 and box2; change
 * the three together. The list of rewards is centred in it, from 76 to 534, so the arrow at 560
 * stays clear of the cells.
 */
const inner = 610;

/** A cell before a fight: who defends it, and what a victory brings. Without a holder the upper part is missing. */
export default (
  <scene width={width} height={860} pin={{ centerX: 0 }}>
    <picture var="imgBg" {...frames.dialog} x={0} y={-50} width={width} height={964} mouse />
    <Ribbon title="掠 夺" var="labPanelTitle" x={(width - 420) / 2} y={-76} />
    <Mark kind="close" var="btnClose" x={width - 62} y={-62} />
    <Strong
      var="labName"
      y={34}
      width={width}
      align="center"
      fontSize={sizes.heading}
      sample={{ text: "s2.独孤长风" }}
    />
    <box var="box1" x={40} y={84} width={inner} height={270}>
      <Frame kind="panel" width={inner} height={206}>
        <Portrait fields icon="imgIcon" frame="imgPortBorder" size={116} x={24} y={22} />
        <Small text="等级" x={170} y={28} />
        <Text var="labLev" x={224} y={26} width={70} sample={{ text: "62" }} />
        <Strong var="labVIPLev" x={300} y={26} width={80} color={colors.amber} sample={{ text: "V3" }} />
        <Small text="家族" x={170} y={68} />
        <Text var="labClan" x={224} y={66} width={360} sample={{ text: "天涯明月楼" }} />
        <Sign kind="fight" x={166} y={102} width={34} height={34} />
        <Strong
          var="labCP"
          x={208}
          y={104}
          width={300}
          fontSize={28}
          color={colors.amber}
          sample={{ text: "158200" }}
        />
        <Small text="每分钟产出" x={28} y={160} />
        <Earnings var="listRwd" x={170} y={152} />
      </Frame>
      <Small
        var="labTipRefresh"
        text="此城池的情况已发生变化"
        y={220}
        width={inner}
        align="center"
        color="#bc3131"
        visible={false}
      />
    </box>
    <box var="box2" x={40} y={369} width={inner} height={494}>
      <Frame kind="tray" width={inner} height={226}>
        <picture var="imgZhenfa1" x={14} y={10} width={60} height={30} sample={{ skin: "" }} />
        <Defenders var="listCard" x={153} y={10} size={84} />
      </Frame>
      <Strong var="labCp" y={-34} width={inner} align="center" color={colors.amber} sample={{ text: "" }} />
      <Text var="labTitle" text="掠夺奖励" y={232} width={inner} align="center" />
      <box x={0} y={262} width={inner} height={106}>
        <list
          var="listItem"
          width={458}
          height={106}
          repeatY={1}
          spaceX={11}
          scroll="horizontal"
          pin={{ centerX: 0 }}
          cell={<Find />}
        />
        <Sign kind="right" var="imgTipNext" x={560} y={32} width={32} height={42} visible={false} />
      </box>
      <Btn var="btnCha" label="掠夺" color="red" x={(inner - 190) / 2} y={398} />
      <Small
        var="labTip"
        y={372}
        width={inner}
        align="center"
        sample={{ text: "注：战胜后将掠夺对方三分之一挂机收益并占领" }}
      />
    </box>
  </scene>
);
