import { Btn, Dialog, Html } from "#kit";

/** Asks whether the event of the god of luck shall begin anew. */
export default (
  <Dialog title="重置活动" width={670} height={340} align="center" gap={26}>
    <Html
      var="htmlTip"
      width={590}
      height={32}
      align="center"
      sample={{ html: "活动期间充值满<span color='#bc3131'>100</span>元可获得1次重置机会" }}
    />
    <Html var="htmlCnt" width={590} height={32} align="center" sample={{ html: "当前累计充值250元，可重置1次" }} />
    <row width={560} justify="around">
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnReset" label="重置活动" width={230} />
    </row>
  </Dialog>
);
