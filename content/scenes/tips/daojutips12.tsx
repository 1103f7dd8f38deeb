import { colors } from "#builder/art/palette";
import { Frame, GetWay, Html, IconRoom, Ribbon, Sign, Small, Strong } from "#kit";

/** Where an item comes from. The box is as high as there are ways. */
export default (
  <scene width={600} height={760} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" var="imgBg" x={0} y={0} width={600} height={760} mouse />
    <Ribbon title="获取途径" x={90} y={-30} />
    <control
      var="boxItem"
      is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemInfoBox"
      x={0}
      y={72}
      width={600}
      height={110}
    >
      <IconRoom x={46} y={2} />
      <Strong var="labName" name="name" x={172} y={14} fontSize={30} sample={{ text: "玄铁重剑" }} />
      <Small name="num" x={172} y={64} color={colors.text} sample={{ text: "拥有12个" }} />
    </control>
    <panel var="pDesc" x={46} y={192} width={508} height={62} scroll="vertical">
      <Html var="htmlDesc" x={0} y={0} width={508} sample={{ html: "以千年玄铁锻造，沉重无比，寻常人难以挥动。" }} />
    </panel>
    <box var="boxGetWay" x={0} y={260} width={600} height={500}>
      <list var="listGetWay" x={40} y={8} width={520} height={404} spaceY={8} scroll="vertical" cell={<GetWay />} />
      <Sign kind="more" var="imgArrow" x={278} y={432} />
    </box>
  </scene>
);
