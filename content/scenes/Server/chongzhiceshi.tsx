/*
 * Asks for a yes or no before a purchase, with goods, price and balance above a notice. The values
 * are only samples, to be filled through the vars. `close` is off, so the dialog is answered with
 * its two buttons.
 */
import { Btn, Dialog, Frame, Html, Strong, Text } from "#kit";

/**
 * The outer span sets the size for both sentences, the inner one colours just the warning.
 */
const rules =
  "<span style='font-size:22px'>测试金只能在测试期间使用，<span color='#bc3131'>请勿当作真实充值</span>。<br/>每次购买将从余额中扣除对应金额。</span>";

/** One thing with its value. */
const Fact = ({ label, var: name, text }: { label: string; var: string; text: string }) => (
  <box width={460} height={34}>
    <Text text={label} x={0} y={4} />
    <Strong var={name} x={160} y={4} width={300} align="right" sample={{ text }} />
  </box>
);

/** Buy this with test money? */
export default (
  <Dialog title="测试充值" width={620} height={540} close={false}>
    <Frame kind="tray" width={540} height={170} padding={[22, 40]} gap={12}>
      <Fact label="商品" var="labGoodsName" text="6元" />
      <Fact label="价格" var="labRMB" text="6元" />
      <Fact label="测试金余额" var="labRestRMB" text="994元" />
    </Frame>
    <Html var="labDesc" width={540} height={104} sample={{ html: rules }} />
    <row gap={48}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnConfirm" label="确 定" />
    </row>
  </Dialog>
);
