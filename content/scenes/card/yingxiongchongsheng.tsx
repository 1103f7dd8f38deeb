import { Btn, Cost, Dialog, Html, ReturnTray, Text } from "#kit";

/** What a hero gives back who begins anew, or who is split. */
export default (
  <Dialog title="英雄重生" titleVar="bflTitle" width={690} height={682}>
    <Text var="labDesc" text="英雄回到1级，100%返还升级、进阶材料！" width={610} align="center" />
    <ReturnTray />
    <box width={610} height={40}>
      <box var="boxCost" x={20} width={160} height={40} mouse>
        <Cost var="labCost" text="50" y={2} />
      </box>
      <Html var="htmlDesc" x={200} y={4} width={400} align="right" sample={{ html: "今日剩余重生次数：3/3" }} />
    </box>
    <row gap={60}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnDone" label="重 生" />
    </row>
  </Dialog>
);
