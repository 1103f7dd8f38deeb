/*
 * Puts the rules and the chances into one scrolling panel, one below the other, under a heading of
 * their own. The panel keeps its size however long the texts are.
 */
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Frame, Html, Sign, Strong } from "#kit";

/**
 * Fills htmlDesc from y 0, while the heading of the chances stands at 130.
 */
const rules = "一、每天第一次开匣免费；之后每次消耗一张抽奖券，不足时可以使用元宝。";

/** The rules of a lottery, and how likely each prize is. */
export default (
  <Dialog title="规则说明" width={650} height={820}>
    <Frame kind="tray" width={590} height={660}>
      <panel var="pOppo" x={20} y={16} width={550} height={624} scroll="vertical">
        <Html var="htmlDesc" x={0} y={0} width={550} leading={8} sample={{ html: rules }} />
        <Strong var="labOppo" text="奖励概率" x={0} y={130} color={colors.bad} fontSize={sizes.heading} />
        <Html var="htmlOppo" x={0} y={170} width={550} leading={8} sample={{ html: "五星万能卡 1%" }} />
      </panel>
    </Frame>
    <Sign kind="more" var="imgArrow" x={303} y={766} />
  </Dialog>
);
