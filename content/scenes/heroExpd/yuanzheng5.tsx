import { Btn, Dialog, Frame, OnceGoods } from "#kit";

/** A shop on the way. */
export default (
  <Dialog title="行 商" width={690} height={730}>
    <Frame kind="tray" width={610} height={494}>
      <list
        var="listGoods"
        x={16}
        y={14}
        width={586}
        height={466}
        spaceX={10}
        spaceY={12}
        scroll="vertical"
        cell={<OnceGoods />}
      />
    </Frame>
    <Btn var="btnOper" label="前往" />
  </Dialog>
);
