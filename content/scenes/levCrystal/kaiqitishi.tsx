import { Btn, Dialog, Frame, Strong, Text } from "#kit";

const coin = { "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon": {} };

/** One of two prices, and the button that pays it. */
const Price = ({ icon, label, button, text }: Record<"icon" | "label" | "button" | "text", string>) => (
  <Frame kind="tray" width={240} height={220}>
    <box width={240} height={220}>
      <picture
        var={icon}
        x={78}
        y={22}
        width={84}
        height={84}
        mouse
        scripts={coin}
        sample={{ skin: "icon/702121.png" }}
      />
      <Strong var={label} y={114} width={240} align="center" text="11" />
      <Btn var={button} label={text} size="small" x={57} y={152} />
    </box>
  </Frame>
);

/** The next slot of the resonance crystal, for items or for a currency. */
export default (
  <Dialog title="开启槽位" height={420}>
    <Text text="选择一种方式，开启新的共鸣槽位" width={570} align="center" />
    <row gap={30}>
      <Price icon="imgItem" label="labItemNum" button="btnByItem" text="使 用" />
      <Price icon="imgRes" label="labResNum" button="btnByRes" text="购 买" />
    </row>
  </Dialog>
);
