import { Btn, CountSlider, Dialog, Html, IconRoom, Small, Strong, Text } from "#kit";

/** How many of an item? For boxes that are opened with keys, exchanges, and everything that is stored or taken out. */
export default (
  <Dialog title="提示" titleVar="labPanelTitle" width={600} height={592}>
    <control
      var="boxItem"
      is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemInfoBox"
      width={512}
      height={196}
    >
      <IconRoom x={6} y={4} />
      <Strong name="name" x={130} y={6} fontSize={28} sample={{ text: "玄铁重剑" }} />
      <Small name="num" x={130} y={46} sample={{ text: "拥有12个" }} />
      <Html name="desc" x={130} y={76} width={376} sample={{ html: "以千年玄铁锻造，沉重无比，寻常人难以挥动。" }} />
    </control>
    <Strong var="labNum" width={512} align="center" sample={{ text: "放入数量：5/5" }} />
    <CountSlider less="btnRec" slider="sliderVal" more="btnAdd" />
    <box width={512} height={40}>
      <icon var="icon1" x={70} width={40} height={40} mouse />
      <Text var="labNumBox" x={118} y={6} />
      <Text var="labnumsStr" x={40} y={6} />
      <Text var="labnums" x={150} y={6} visible={false} />
      <Text var="labStr" x={250} y={6} />
      <icon var="icon2" x={310} width={40} height={40} mouse />
      <Text var="labNumKey" x={358} y={6} />
      <Text var="labNumKeys" x={400} y={6} visible={false} />
    </box>
    <Btn var="btnDone" label="打开" />
    <Btn var="btnRwd" label="奖励" size="small" color="blue" x={430} y={100} />
  </Dialog>
);
