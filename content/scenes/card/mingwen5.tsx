import { sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, ItemCell } from "#kit";

/** What comes back for things that are given up, before they are. */
export default (
  <Dialog title="分解预览" width={650} height={470} close={false}>
    <Html
      var="labTip"
      width={560}
      height={60}
      align="center"
      fontSize={sizes.text}
      sample={{ html: "所选铭文将化为松烟墨，无法恢复，是否继续？" }}
    />
    <Frame kind="tray" width={580} height={176}>
      <list
        var="listItems"
        width={106}
        height={148}
        y={14}
        repeatY={1}
        spaceX={12}
        pin={{ centerX: 0 }}
        scroll="horizontal"
        cell={<ItemCell />}
      />
    </Frame>
    <row gap={48}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnSell" label="确 定" />
    </row>
  </Dialog>
);
