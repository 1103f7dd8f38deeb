/*
 * Lays out a dialog in which an amount is set by field or slider, with a row below it for the
 * yield and a button to go ahead.
 */
import { Btn, CountSlider, Dialog, Field, Frame, ItemCell, Strong, Text } from "#kit";

/**
 * Prefix of the class paths for both the cell's control and the script on its icon.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * Three cells fit in `listRes`: 3 * 120 + 2 * 8 = 376 of 380.
 */
const gain = (
  <control is={`${screens}.tips.ResNumIcon`} width={120} height={44}>
    <picture
      name="icon"
      width={40}
      height={40}
      mouse
      scripts={{ [`${screens}.shop.CoinIcon`]: {} }}
      sample={{ skin: "ui/baseUI/jinbi.png" }}
    />
    <Strong name="num" x={46} y={6} sample={{ text: "5000" }} />
  </control>
);

/** How many of a stack are melted, and what comes of them. */
export default (
  <Dialog title="分 解" height={640}>
    <ItemCell var="boxItem" />
    <row gap={10}>
      <Text text="数量：" />
      <Field var="inputCnt" width={180} align="center" sample={{ text: "30/60" }} />
    </row>
    <CountSlider less="btnReduce" slider="sliderNum" more="btnAdd" />
    <Frame kind="row" width={540} height={70}>
      <Text text="可获得：" x={30} y={20} />
      <box var="boxRes" x={130} y={14} width={380} height={44}>
        <list var="listRes" width={380} height={44} repeatY={1} spaceX={8} cell={gain} />
      </box>
    </Frame>
    <Btn var="btnResolve" label="分 解" />
  </Dialog>
);
