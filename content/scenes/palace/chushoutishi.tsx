import { Btn, Dialog, Html, ReturnTray } from "#kit";

/** Asks before a hero is turned back, and tells what the player gets. */
export default (
  <Dialog title="英雄回退" width={690} height={672} close={false}>
    <Html
      var="labTip"
      width={590}
      height={80}
      align="center"
      sample={{ html: "确定让这位英雄回到当初吗？<br>以下物品将返还到背包。" }}
    />
    <ReturnTray back="imgPrev" more="imgNext" />
    <row gap={60}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnSell" label="确 定" />
    </row>
  </Dialog>
);
