import { Dialog, Frame, Mark, OnDark } from "#kit";
import { Draw, DrawGoal } from "../_lottery";

/** The hoard of the golden dragon, below the gem dungeon. */
export default (
  <Dialog title="金龙宝藏" width={690} height={744} close={false} gap={14}>
    <picture skin="ui/mojin/bg_jinlong.jpg" width={646} height={470}>
      <box var="boxEff" x={323} y={400} width={1} height={1} mouseEnabled={false} />
      <Mark kind="help" var="btnIntro" x={574} y={16} />
      <Frame kind="shade" x={12} y={12} width={258} height={120} />
      <DrawGoal label="累计寻宝" progress="labPro" dot="imgTip" x={20} y={19} />
      <Frame kind="shade" x={143} y={416} width={360} height={40}>
        <OnDark
          var="labYbTime"
          width={360}
          height={40}
          align="center"
          valign="middle"
          sample={{ text: "今日元宝寻宝剩余次数:100" }}
        />
      </Frame>
    </picture>
    <row gap={30}>
      <Draw
        cost="boxItem1"
        button="btn1"
        label="寻宝一次"
        color="green"
        free={{ label: "labTipFree", dot: "imgTipFree", text: "免费1次" }}
      />
      <Draw cost="boxItem10" button="btn10" label="寻宝十次" />
    </row>
  </Dialog>
);
