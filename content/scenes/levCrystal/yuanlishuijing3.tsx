import { Btn, CountSlider, Dialog, IconRoom, Strong, Text } from "#kit";

/** Asks how many pills the resonance crystal shall make. */
export default (
  <Dialog title="炼制数量" height={540}>
    <IconRoom name="imgStuffCtn" var="imgStuffCtn" />
    <Strong var="labName" text="精炼丹" />
    <Text var="labMaxNum" width={500} align="center" text="提炼数量：12/64" />
    <CountSlider less="btnReduce" slider="sldMakeCnt" more="btnAdd" />
    <row gap={10}>
      <Text text="消耗英雄经验" />
      <picture skin="icon/701013.png" width={34} height={34} />
      <Strong var="labCostExp" text="12000" />
    </row>
    <Btn var="btnMake" label="炼 制" size="wide" />
  </Dialog>
);
