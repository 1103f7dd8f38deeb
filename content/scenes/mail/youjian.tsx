import { Btn, Dialog, Frame, MailRow, Small, Strong } from "#kit";

/** The mailbox: all letters, and what can be done with them at once. */
export default (
  <Dialog title="邮 件" width={690} height={974} close="btnReturn">
    <Frame kind="tray" width={630} height={730}>
      <list
        var="listMail"
        nothing="没有新的邮件"
        x={20}
        y={18}
        width={590}
        height={694}
        spaceY={10}
        scroll="vertical"
        cell={<MailRow />}
      />
    </Frame>
    <row width={620} justify="between">
      <row gap={10}>
        <Small text="邮件" />
        <Strong var="labMailCnt" width={50} sample={{ text: "12" }} />
      </row>
      <Btn var="btnDel" label="删除已读" color="blue" />
      <Btn var="btnGet" label="一键领取" />
    </row>
  </Dialog>
);
