import { Btn, Dialog, Text } from "#kit";
import { JoinRules } from "./_clan";

/** Where leaders say who may join. */
export default (
  <Dialog title="加入条件" width={620} height={500}>
    <JoinRules />
    <Text text="满足条件的玩家才能申请加入家族" margin={[6, 0, 0]} />
    <row gap={40}>
      <Btn var="btnRecruit" label="招募广告" color="blue" />
      <Btn var="btnConfirm" label="保 存" />
    </row>
  </Dialog>
);
