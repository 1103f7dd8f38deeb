import { Btn, Dialog, Field, Mark, Text } from "#kit";

/** How many heroes are made of fragments. */
export default (
  <Dialog title="合成英雄" width={600} height={430}>
    <Text text="选择要合成的数量" />
    <box width={512} height={68}>
      <Btn var="btnMin" label="最少" color="blue" size="small" x={0} y={9} />
      <Mark kind="minus" var="btnReduce" x={134} y={11} />
      <Field var="inputCnt" x={188} y={6} width={136} align="center" sample={{ text: "4" }} />
      <Mark kind="plus" var="btnAdd" x={332} y={11} />
      <Btn var="btnMax" label="最多" color="blue" size="small" x={388} y={9} />
    </box>
    <control var="sliderNum" is="gamePlay.proxys.renderImpl.sysImple.Managers.tips.MinSlider" width={400} height={26} />
    <Btn var="btnCom" label="合 成" />
  </Dialog>
);
