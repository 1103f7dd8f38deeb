/*
 * Builds a centred window that stacks a clock, a tray of earnings, a grid of finds and one button
 * to collect them. The grid scrolls, so the window keeps its height however many finds there are.
 */
import { frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Frame, Mark, Ribbon, Sign, Small, Strong } from "#kit";
import { Earnings, Find, heldTime } from "./_domain";

/**
 * Centres the ribbon and the button by arithmetic: (600 - 190) / 2 puts the button at 205. The
 * inner boxes have a fixed 520, which is 600 less 40 on both sides, and must be changed along with
 * it.
 */
const width = 600;
/**
 * Room for four columns and two rows of 106 with gaps of 10, plus one spare pixel: 455 by 223.
 */
const rewards = { width: 4 * 106 + 3 * 10 + 1, height: 2 * 106 + 10 + 1 };

/** What lies in the player's own territory. It is as high as that needs. */
export default (
  <scene width={width} height={650} pin={{ centerX: 0, centerY: 0 }}>
    <picture var="imgBg" {...frames.dialog} width={width} height={650} mouse />
    <Ribbon title="领地宝藏" x={(width - 420) / 2} y={-24} />
    <Mark kind="close" var="btnClose" x={width - 62} y={-12} />
    <box x={40} y={84} width={520} height={40}>
      <Sign kind="clock" x={154} y={2} />
      <Strong var="labTime" x={198} y={6} width={160} {...heldTime} />
    </box>
    <Frame kind="tray" x={40} y={136} width={520} height={62}>
      <box x={0} y={0} width={520} height={62}>
        <Earnings var="listItem" x={102} y={11} />
      </box>
    </Frame>
    <box width={width} y={212} height={36}>
      <Small text="已累计" width={width} align="center" color={colors.text} />
    </box>
    <list
      var="listRwd"
      y={250}
      {...rewards}
      repeatX={4}
      spaceX={10}
      spaceY={10}
      scroll="vertical"
      pin={{ centerX: 0 }}
      cell={<Find />}
    />
    <Sign kind="more" var="imgTip" x={278} y={470} visible={false} pin={{ bottom: 134 }} />
    <Btn var="btnGetRwd" label="领 取" x={(width - 190) / 2} y={530} pin={{ bottom: 48 }} />
    <box var="ani1" width={1} height={1} visible={false} />
  </scene>
);
