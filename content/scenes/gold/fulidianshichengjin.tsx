/*
 * Lays out a dialog with three boxes side by side, built from one template, above a reset timer
 * and two more buttons. The place number gives a box both its position and its var, box0 to box2.
 * With free set, the button has a caption and a red dot; without it, the caption is empty and an
 * ingot with labPrice takes its room. Parts of a box go by name, since the three copies repeat
 * them.
 */
import { money } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Mark, OnDark, RedDot, Sign, Small, Strong, Text } from "#kit";

/**
 * Start of the class path that an option's control is bound to through its is property.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * With the gap of 10, places 0, 1 and 2 start at 0, 194 and 388. The last ends at 572, which is
 * the 3 * width + 20 of the surrounding box, so another option needs both numbers there changed.
 */
const width = 184;
/**
 * Shared by the option, its frame and the surrounding box. The button ends at 292 + 68 = 360,
 * which leaves 20 below it.
 */
const height = 380;

/** An option: how much gold, of how many hours, how often, and for what. */
const Option = ({ place, picture, free }: { place: number; picture: string; free?: boolean }) => (
  <control
    var={`box${place}`}
    is={`${screens}.gold.GoldBox`}
    x={place * (width + 10)}
    y={0}
    width={width}
    height={height}
  >
    <Frame kind="row" width={width} height={height} />
    <Sign kind="rays" x={12} y={10} width={160} height={160} alpha={0.7} />
    <picture skin={picture} x={32} y={30} width={120} height={120} />
    <Frame kind="shade" x={12} y={154} width={width - 24} height={46}>
      <OnDark name="labCount" y={10} width={width - 24} align="center" color={colors.gold} sample={{ text: "13万" }} />
    </Frame>
    <Strong name="labTime" x={20} y={214} width={44} align="right" sample={{ text: "4" }} />
    <Text text="小时金币" x={70} y={214} />
    <Small text="剩余次数" x={34} y={252} />
    <Strong name="labLeftCnt" x={122} y={250} sample={{ text: "3" }} />
    <Btn
      name="btnGet"
      label={free ? "免费" : ""}
      color={free ? "green" : "orange"}
      x={12}
      y={292}
      width={160}
      height={68}
    >
      {free ? (
        <RedDot name="tip" x={138} y={-8} />
      ) : (
        <>
          <picture {...money.ingot} x={32} y={12} width={40} height={40} />
          <OnDark name="labPrice" x={76} y={20} sample={{ text: "30" }} />
        </>
      )}
    </Btn>
  </control>
);

/** Turns ingots into gold. */
export default (
  <Dialog title="点石成金" width={690} height={640}>
    <Text text="一点成金，立得数小时的冒险金币" width={590} height={30} align="center" />
    <box width={3 * width + 20} height={height}>
      <Option place={0} picture="icon/701001.png" free />
      <Option place={1} picture="icon/704002.png" />
      <Option place={2} picture="icon/704003.png" />
    </box>
    <box width={590} height={54}>
      <hbox space={10} height={54} align="center" pin={{ centerX: 0 }}>
        <Sign kind="clock" width={30} height={30} />
        <Text text="次数重置" width={90} />
        <Strong var="labTime" width={104} sample={{ text: "03:12:45" }} />
        <Mark kind="help" var="btnIntro" />
        <Btn var="btnAD" label="看视频" color="green" size="small">
          <RedDot x={98} y={-6} visible />
        </Btn>
        <Btn var="btnGo" label="前往活动" color="blue" size="small" />
      </hbox>
    </box>
  </Dialog>
);
