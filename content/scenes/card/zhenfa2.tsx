import { Dialog, Frame, PlaceGains, Strong, Text } from "#kit";

/** What a formation array gives to each place. */
export default (
  <Dialog title="阵法加成" close={false} width={620} height={460}>
    <Strong var="labName" width={540} align="center" fontSize={26} sample={{ text: "【鱼鳞阵.3级】" }} />
    <Text var="labDesc" width={540} align="center" sample={{ text: "鱼鳞相护：前排加生命与减伤，后排加攻击。" }} />
    <Frame kind="tray" width={550} height={226}>
      <PlaceGains x={16} y={12} />
    </Frame>
  </Dialog>
);
