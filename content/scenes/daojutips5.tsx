/*
 * Shows the item, then the controls for the amount, then the buttons that act on it. The amount
 * can be set by single steps, by typing, by the slider, or by the outer buttons, which are
 * labelled least and most although their names end in 10. These controls share `boxNum`, so they
 * can be shown or hidden together. `btnVault` starts hidden.
 */
import { Btn, Dialog, Field, Html, IconRoom, Mark, Small, Strong } from "#kit";

/**
 * Serves the slider only; the item box above takes its class from another path.
 */
const tips = "gamePlay.proxys.renderImpl.sysImple.Managers.tips";

/** How many of a stack are used at once. */
export default (
  <Dialog title="使 用" width={600} height={560}>
    <control
      var="boxItem"
      is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemInfoBox"
      width={512}
      height={150}
    >
      <IconRoom x={0} y={4} />
      <Strong var="labName" name="name" x={126} y={4} fontSize={30} sample={{ text: "经验宝典" }} />
      <Small name="num" x={126} y={46} sample={{ text: "拥有30个" }} />
      <Html name="desc" x={126} y={76} width={386} sample={{ html: "一代宗师毕生的心得，使用后获得大量英雄经验。" }} />
      <Mark kind="help" var="btnItem" x={462} y={0} />
    </control>
    <box var="boxNum" width={512} height={150}>
      <Btn var="btnReduce10" label="最少" color="blue" size="small" x={0} y={9} />
      <Mark kind="minus" var="btnReduce1" x={134} y={11} />
      <Field var="inputCnt" x={188} y={6} width={136} align="center" sample={{ text: "10/30" }} />
      <Mark kind="plus" var="btnAdd1" x={332} y={11} />
      <Btn var="btnAdd10" label="最多" color="blue" size="small" x={388} y={9} />
      <control var="sliderNum" is={`${tips}.MinSlider`} x={56} y={100} width={400} height={26} />
    </box>
    <box width={384} height={68}>
      <Btn var="btnVault" label="存放" color="green" visible={false} />
      <Btn var="btnUse" label="使用" x={97} />
    </box>
  </Dialog>
);
