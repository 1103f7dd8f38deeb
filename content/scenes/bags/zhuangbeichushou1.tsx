import { Btn, Dialog, IconRoom, Small, Text } from "#kit";

/** Sell these pieces of equipment? */
export default (
  <Dialog title="出售装备" width={600} height={440} close={false}>
    <Text var="labDesc" width={520} align="center" sample={{ text: "本次出售3件装备，可获得如下奖励" }} />
    <IconRoom var="imgIcon" />
    <Small var="labTip" text="其中有珍贵的装备，出售后无法找回" width={520} align="center" color="#bc3131" />
    <row gap={48}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnSell" label="出售" />
    </row>
  </Dialog>
);
