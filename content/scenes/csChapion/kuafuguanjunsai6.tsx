import { Btn, Dialog, Field, Small } from "#kit";

/** Where a comment is written that crosses the screen. */
export default (
  <Dialog title="发送弹幕" width={620} height={340}>
    <Field var="inputMsg" width={520} prompt="说点什么吧" />
    <Small var="labTip" width={520} align="center" sample={{ text: "限制20字以内" }} />
    <Btn var="btnEnter" label="发 送" />
  </Dialog>
);
