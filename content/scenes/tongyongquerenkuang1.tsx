import { Btn, Dialog, Html } from "#kit";

/** The box that asks and tells. Its height follows the message. */
export default (
  <Dialog title="提示" titleVar="labTitle" close={false} height={420} justify="between">
    <box var="boxContent" width={560} height={120}>
      <html
        var="labDesc"
        width={560}
        fontSize={28}
        color="#87655e"
        wordWrap
        sample={{ innerHTML: "是否花费<span color='#bc3131'>500元宝</span>购买一次挑战？" }}
      />
    </box>
    <row var="boxComp" width={560} justify="around">
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnConfirm" label="确 定" />
    </row>
    <Html var="htmlDesc" width={560} />
    <input var="inputTexs" visible={false} x={0} y={0} width={10} height={10} />
  </Dialog>
);
