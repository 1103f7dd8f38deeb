import { Btn, Dialog, Frame, Html, IconRoom, Strong } from "#kit";

/** Asks whether to buy the pack of a day. */
export default (
  <Dialog title="购买礼包" width={600} height={440} align="center">
    <Frame kind="panel" direction="row" width={510} height={170} padding={[0, 24]} gap={22} align="center">
      <IconRoom var="ctn" />
      <column gap={8}>
        <Strong var="labName" fontSize={26} width={320} sample={{ text: "高级招募令" }} />
        <Html var="htmlStr" width={320} sample={{ html: "用于高级招募。" }} />
      </column>
    </Frame>
    <row width={510} justify="around">
      <Btn var="btnCancel" label="取消" color="green" />
      <Btn var="btnSure" label="12元购买" />
    </row>
  </Dialog>
);
