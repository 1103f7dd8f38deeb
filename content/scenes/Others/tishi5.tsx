/*
 * Asks for a yes or no with two lines of html, a price, a check for not being asked again, and two
 * buttons. The check is a child of its label, so it moves and hides with it. The price is centred
 * by a pin because its width changes with the number.
 */
import { Btn, Dialog, Html, Text } from "#kit";

/**
 * Colour and size are set inside the html itself.
 */
const question = "<span style='color:#87655e;font-size:28px'>是否花费元宝购买一次挑战？</span>";

/** Is something worth its price? */
export default (
  <Dialog title="提示" close={false} width={620} height={520}>
    <Html var="htmlDesc" x={70} y={142} width={480} align="center" sample={{ html: question }} />
    <Html var="htmlDesc1" x={70} y={226} width={480} align="center" sample={{ html: "剩余时间：12:30:05" }} />
    <hbox var="boxCost" y={268} height={44} gap={8} align="center" pin={{ centerX: 0 }}>
      <icon var="imgItem" width={44} height={44} sample={{ skin: "ui/baseUI/yuanbao.png" }} />
      <html var="labItem" wordWrap={false} sample={{ html: "<span style='color:#87655e;font-size:24px'>500</span>" }} />
    </hbox>
    <Text var="labTips" text="今日不再提示" x={263} y={340} width={300} height={30}>
      <check var="checkTips" skin="ui/baseUI/check.png" x={-50} y={-6} width={42} height={42} />
    </Text>
    <row x={30} y={400} width={560} justify="around">
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnConfirm" label="确 定" />
    </row>
  </Dialog>
);
