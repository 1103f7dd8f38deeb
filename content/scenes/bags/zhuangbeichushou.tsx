import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Small, Text } from "#kit";

/** A box to tick with what it stands for. */
const Tick = ({ var: name, text, color }: { var: string; text: string; color?: string }) => (
  <row gap={8} width={130}>
    <check var={name} skin="ui/baseUI/check.png" stateNum={2} width={42} height={42} />
    <Text text={text} {...(color && { color })} />
  </row>
);

/** Which equipment is sold by itself: what has both one of the qualities and one of the numbers of stars. */
export default (
  <Dialog title="出售设置" width={650} height={590}>
    <row width={538} justify="start">
      <Tick var="cAll" text="全部" />
    </row>
    <Frame kind="tray" width={580} height={110} justify="center">
      <row gap={6}>
        <Tick var="cGreen" text="绿色" color={colors.good} />
        <Tick var="cBlue" text="蓝色" color={colors.blue} />
        <Tick var="cPurple" text="紫色" color="#7742ae" />
        <Tick var="cOrange" text="橙色" color={colors.amber} />
      </row>
    </Frame>
    <Frame kind="tray" width={580} height={110} justify="center">
      <row gap={6}>
        <Tick var="cStar1" text="一星" />
        <Tick var="cStar2" text="二星" />
        <Tick var="cStar3" text="三星" />
        <Tick var="cStar4" text="四星" />
      </row>
    </Frame>
    <Small text="同时符合品质和星级的装备，每五分钟自动出售一次" />
    <row gap={48}>
      <Btn var="btnSave" label="保 存" color="green" />
      <Btn var="btnSell" label="立即出售" />
    </row>
  </Dialog>
);
