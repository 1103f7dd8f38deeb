import { Btn, Dialog, Strong, Text } from "#kit";

/** With what does the player pay? */
export default (
  <Dialog title="选择支付方式" width={600} height={370} close="colsebnt">
    <Text var="yuanbao" width={500} align="center" fontSize={28} sample={{ text: "购买60元宝" }} />
    <Strong var="mony" width={500} align="center" fontSize={40} color="#bc3131" sample={{ text: "￥6元" }} />
    <row gap={40} margin={[22, 0, 0, 0]}>
      <Btn var="bntwx" label="微信支付" color="green" />
      <Btn var="btnzfb" label="支付宝" color="blue" />
    </row>
  </Dialog>
);
