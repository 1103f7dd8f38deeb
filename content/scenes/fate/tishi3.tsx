import { Btn, Dialog, Strong, Text } from "#kit";

/** Shall a diviner be called, for ingots? */
export default (
  <Dialog title="求 运" width={600} height={470}>
    <icon resID="zbs3.png" width={112} height={112} />
    <Text var="labDesc" text="花些元宝，直接请灵龟婆婆来占卜" />
    <row gap={8}>
      <picture skin="ui/baseUI/yuanbao.png" width={40} height={40} />
      <Strong var="labPrice" fontSize={32} sample={{ text: "200" }} />
    </row>
    <row gap={6}>
      <Text text="今日剩余次数" />
      <Strong var="labCnt" sample={{ text: "3", color: "#3b9063" }} />
    </row>
    <row gap={40}>
      <Btn var="btnCancle" label="取 消" color="blue" />
      <Btn var="btnConfirm" label="请 来" />
    </row>
  </Dialog>
);
