import { Btn, Dialog, Html, ReturnTray, RewardCell } from "#kit";

/** Asks before a hero becomes another, and tells what comes back. */
export default (
  <Dialog title="英雄继承" width={690} height={672}>
    <Html
      var="htmlDesc"
      width={590}
      height={80}
      align="center"
      sample={{ html: "继承后，原英雄与材料英雄都会离开。<br>以下物品将返还到背包：" }}
    />
    <ReturnTray list="listItem" back="imgPre" more="imgNext" cell={<RewardCell />} />
    <row gap={60}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnDone" label="继 承" />
    </row>
  </Dialog>
);
