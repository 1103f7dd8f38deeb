import { Dialog, Frame, Small } from "#kit";
import { DreamGoods, goods } from "./_goods";

/** All that merchants have offered today. */
export default (
  <Dialog title="冒险商店" width={650} height={960}>
    <Small text="遇到过的行商都把货物寄在这里，今天有效" />
    <Frame kind="tray" width={570} height={740}>
      <list
        var="listGoods"
        nothing="今天还没有遇到行商，去幻境里找找吧"
        x={24}
        y={16}
        width={3 * goods.width + 2 * 16}
        height={708}
        spaceX={16}
        spaceY={14}
        scroll="vertical"
        cell={<DreamGoods limit />}
      />
    </Frame>
  </Dialog>
);
