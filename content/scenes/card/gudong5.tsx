import { Btn, Dialog, Frame, Html, ItemCell, Strong } from "#kit";

/** Takes a curio back to its beginning. */
export default (
  <Dialog title="古董重置" height={500}>
    <Html var="htmltem" width={560} height={40} align="center" sample={{ html: "重置后古董回到0级，返还以下材料：" }} />
    <Frame kind="tray" width={580} height={176}>
      <list
        var="listItems"
        width={342}
        height={148}
        y={14}
        repeatY={1}
        spaceX={12}
        pin={{ centerX: 0 }}
        scroll="horizontal"
        cell={<ItemCell />}
      />
    </Frame>
    <row gap={10}>
      <icon var="imgItem" width={38} height={38} sample={{ resID: "701002.png" }} />
      <Strong var="labItem" sample={{ text: "100" }} />
    </row>
    <Btn var="btnResolve" label="重 置" />
  </Dialog>
);
