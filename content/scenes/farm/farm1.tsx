import { frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, CostLine, Dialog, Frame, OnDark, SeedCell, Small, Strong, Text } from "#kit";

/** A seed for a plot: its qualities, what it brings, and whether it is sown now or next. */
export default (
  <Dialog title="种 植" titleVar="labPanelTitle" width={650} height={660}>
    <Strong var="labName" x={40} y={104} width={570} align="center" fontSize={30} sample={{ text: "【金穗稻】" }} />
    <Text
      var="labDesc"
      x={50}
      y={150}
      width={550}
      height={60}
      align="center"
      wordWrap
      sample={{ text: "穗子沉得弯下腰，里面全是铜钱的声音。" }}
    />
    <Frame kind="tray" x={56} y={246} width={538} height={166} />
    <list
      var="listSeed"
      x={74}
      y={262}
      width={504}
      height={134}
      spaceX={6}
      scroll=""
      cell={<SeedCell size={96} is="SeedCell" named />}
    />
    <box var="boxTip" x={42} y={208} width={160} height={46} anchorX={0.5} visible={false}>
      <picture var="imgTipBg" {...frames.tip} x={0} y={0} width={160} height={46} />
      <OnDark var="labTipDesc" x={16} y={10} stroke={0} fontSize={20} sample={{ text: "每次收获 8000" }} />
    </box>
    <row x={56} y={430} width={538} justify="between">
      <row gap={8}>
        <Text text="收获" />
        <Strong var="labGetName" width={260} mouse color={colors.good} sample={{ text: "[金币*8000]" }} />
      </row>
      <row gap={8}>
        <Text text="今日可种" />
        <Strong var="labCount" width={40} sample={{ text: "8" }} />
      </row>
    </row>
    <Small
      var="labTip"
      x={40}
      y={490}
      width={570}
      align="center"
      fontSize={24}
      color={colors.bad}
      visible={false}
      sample={{ text: "需土地升级到黑土地" }}
    />
    <CostLine var="boxCost" x={150} y={486} />
    <Btn var="btnRefresh" label="提升品质" color="green" x={104} y={540} />
    <Btn var="btnSow" label="种植" x={356} y={540} />
  </Dialog>
);
