/*
 * Lays out a form that is filled from top to bottom: the receiver, the roses in stock, the number
 * to give, and the button that sends them. The receiver can be typed as an ID of up to 15 digits
 * or picked through the button beside the field.
 */
import { Btn, CountSlider, Dialog, Field, Frame, Small, Strong, Text } from "#kit";

/**
 * Maps a script's path to its properties, here none; it is attached to the picture icon2.
 */
const coin = { "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon": {} };
/**
 * The field ends at 66 + 336 = 402 and the button starts at 560 - 146 = 414, which leaves 12
 * between them.
 */
const width = 560;

/** Who gets roses, and how many. */
export default (
  <Dialog title="赠送玫瑰" width={650} height={620}>
    <box var="boxOper" width={width} height={466} mouseThrough>
      <Text text="送给" x={0} y={14} />
      <Field
        var="inputWords"
        align="center"
        prompt="请输入玩家ID"
        restrict="0-9"
        maxChars={15}
        x={66}
        y={0}
        width={336}
      />
      <Btn var="btn" label="选择好友" color="blue" size="small" x={width - 146} y={3} width={146} />
      <Frame kind="tray" x={0} y={84} width={width} height={112}>
        <picture var="icon2" x={150} y={14} width={84} height={84} mouse scripts={coin} />
        <Small text="拥有玫瑰" x={256} y={24} />
        <Strong var="labNumKey" x={256} y={54} width={200} fontSize={30} sample={{ text: "99" }} />
      </Frame>
      <Strong var="labNum" x={0} y={226} width={width} align="center" sample={{ text: "赠送数量：99/12" }} />
      <CountSlider less="btnRec" slider="sliderVal" more="btnAdd" x={40} y={274} />
      <Small text="每朵玫瑰，自己鲜花值+1，对方魅力值+1" x={0} y={346} width={width} align="center" />
      <Btn var="btnDone" label="赠 送" x={(width - 190) / 2} y={386} />
    </box>
  </Dialog>
);
