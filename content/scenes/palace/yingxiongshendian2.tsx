import { Btn, Dialog, Html, ReturnTray } from "#kit";

/** Asks before heroes are sacrificed, and tells what they leave. */
export default (
  <Dialog title="英雄献祭" width={690} height={662}>
    <Html
      var="labDesc"
      width={590}
      height={70}
      align="center"
      sample={{ html: "将献祭列表中所有多余的低星英雄，每个阵营会保留一部分3星英雄。确定献祭吗？" }}
    />
    <ReturnTray />
    <row gap={60}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnDone" label="献 祭" />
    </row>
  </Dialog>
);
