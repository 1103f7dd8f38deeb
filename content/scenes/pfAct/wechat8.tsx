import { perks } from "#builder/art/names";
import { Btn, Dialog, Text } from "#kit";

/** The way to the customer service of the host. */
export default (
  <Dialog title="联系客服" height={580}>
    <picture {...perks.service} />
    <Text text="充值、账号或游戏中的问题，客服都会为你解答" />
    <Btn var="btnService" label="联系客服" size="wide" />
  </Dialog>
);
