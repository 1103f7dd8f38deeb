import { Btn, Dialog, Html } from "#kit";

/** Offers draws for ingots. */
export default (
  <Dialog title="提 示" height={440} close={false}>
    <box var="boxCost" width={560} height={150}>
      <Html
        var="labPrice"
        y={20}
        width={560}
        align="center"
        fontSize={26}
        sample={{ html: "是否花费2700元宝兑换2000英雄经验，同时附赠10次高级招募" }}
      />
    </box>
    <row gap={40}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnSure" label="确 定" />
    </row>
  </Dialog>
);
