import { Btn, CountField, Dialog, Html, IconRoom, Mark, Small, Strong } from "#kit";

/** How many of a stack are used at once. */
export default (
  <Dialog title="使 用" width={600} height={500}>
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
    <CountField
      var="boxNum"
      least="btnReduce10"
      less="btnReduce1"
      field="inputCnt"
      more="btnAdd1"
      most="btnAdd10"
      slider="sliderNum"
    />
    <box width={384} height={68}>
      <Btn var="btnVault" label="存放" color="green" visible={false} />
      <Btn var="btnUse" label="使用" x={97} />
    </box>
  </Dialog>
);
