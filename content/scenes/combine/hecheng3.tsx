import { Btn, CountField, Dialog, Text } from "#kit";

/** How many heroes are made of fragments. */
export default (
  <Dialog title="合成英雄" width={600} height={386}>
    <Text text="选择要合成的数量" />
    <CountField least="btnMin" less="btnReduce" field="inputCnt" more="btnAdd" most="btnMax" slider="sliderNum" />
    <Btn var="btnCom" label="合 成" />
  </Dialog>
);
