import { Btn, Dialog, Frame, Html, RewardCell } from "#kit";

/** What comes back for gems, before they are given up. */
export default (
  <Dialog title="宝石重铸" titleVar="labPanelTitle" height={470} close={false}>
    <Html
      var="labDesc"
      width={535}
      height={60}
      align="center"
      sample={{ html: "分解后宝石会消失，并返还以下物品：" }}
    />
    <Frame kind="tray" width={580} height={176}>
      <list
        var="listRwd"
        width={106}
        height={148}
        y={14}
        repeatY={1}
        spaceX={12}
        pin={{ centerX: 0 }}
        scroll="horizontal"
        cell={<RewardCell />}
      />
    </Frame>
    <row gap={48}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnOper" label="重 铸" />
    </row>
  </Dialog>
);
