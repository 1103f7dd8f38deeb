/*
 * Builds a dialog with two tabs over two boxes of the same size in the same place: a chest with a
 * button to watch a video, and a list of stage rewards. The first tab is selected and boxRwd
 * starts hidden, so the selected tab and the visible box agree at the start.
 */
import { sizes } from "#builder/art/palette";
import { Btn, Choice, Dialog, IconRoom, RedDot, Sign, StageReward, Strong, stageReward, Tabs, Text } from "#kit";

const tab = 220;
/**
 * The order gives the controls their names, item0 and item1, and dot names the red dot at the
 * tab's corner.
 */
const tabs = [
  { label: "福运宝箱", dot: "imgTipAct" },
  { label: "通关加奖", dot: "imgTipRwd" },
];
/**
 * Taken from the stage reward's width so that the list's cells fit exactly. The chest's parts are
 * centred from it, as (room.width - 460) / 2 for the rays, and follow when it changes.
 */
const room = { width: stageReward.width, height: 760 } as const;

/** A treasure chest and more rewards for stages, for those who watch adverts. */
export default (
  <Dialog title="每日宝箱" width={690} height={1000}>
    <Tabs var="tabType" gap={10} width={2 * tab + 10} height={58} selectedIndex={0}>
      {tabs.map(({ label, dot }, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={tab}>
          <RedDot var={dot} x={tab - 24} y={-6} />
        </Choice>
      ))}
    </Tabs>
    <box {...room}>
      <box var="boxAct" {...room}>
        <Sign kind="rays" x={(room.width - 460) / 2} y={60} width={460} height={460} />
        <IconRoom name="ctn" var="ctn" x={(room.width - 212) / 2} y={180} scale={2} />
        <Strong text="每天都有几个宝箱可以带走" y={540} width={room.width} align="center" />
        <Text text="次数有限，次日重新开始" y={580} width={room.width} align="center" fontSize={sizes.small} />
        <Btn var="btnPlay" label="看视频" size="wide" x={(room.width - 270) / 2} y={640}>
          <RedDot var="imgTipAct1" x={244} y={-4} />
        </Btn>
      </box>
      <box var="boxRwd" {...room} visible={false}>
        <list
          var="listRwds"
          width={room.width}
          height={room.height - 30}
          spaceY={10}
          scroll="vertical"
          cell={<StageReward advert />}
        />
        <Sign kind="more" var="imgTipNext" x={(room.width - 44) / 2} y={room.height - 28} />
      </box>
    </box>
  </Dialog>
);
