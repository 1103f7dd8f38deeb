import { Btn, Dialog, Text } from "#kit";

/** A question with three answers. */
export default (
  <Dialog title="提示" close={false} width={680} height={360}>
    <box var="boxContent" width={600} height={96}>
      <Text
        var="labDesc"
        x={0}
        y={0}
        width={600}
        height={96}
        fontSize={28}
        align="center"
        valign="middle"
        wordWrap
        sample={{ text: "是否退出游戏" }}
      />
    </box>
    <row var="boxComp" width={600} justify="between">
      <Btn var="btn1" color="red" sample={{ label: "退出" }} />
      <Btn var="btn2" color="green" sample={{ label: "继续" }} />
      <Btn var="btn3" sample={{ label: "重玩本关" }} />
    </row>
  </Dialog>
);
