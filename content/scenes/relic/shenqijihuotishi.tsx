import { vault } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Html, OnDark, Sign } from "#kit";
import { attrCell, Engraved, Plate, plainAttr, Relic } from "./_relics";

/** A relic or a skin is the player's from now on. */
export default (
  <scene width={750} height={1334} mouse pin={{ centerX: 0, centerY: 0 }}>
    <picture var="imgAdptBg" skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" width={750} height={1334} mouse />
    <picture {...vault.hall} x={0} y={-291} pin={{ bottom: 0 }} mouse />
    <Sign kind="rays" var="imgPic" x={195} y={330} />
    <box var="boxEff" x={275} y={190} width={200} height={200} mouseEnabled={false} />
    <Relic var="boxRelic" x={255} y={390} width={240} height={300} mouseEnabled={false}>
      <box name="eff" x={20} y={10} width={200} height={200} />
      <Engraved name="name" y={240} width={240} fontSize={38} sample={{ text: "昆仑镜" }} />
    </Relic>
    <Engraved var="labTitle" y={270} width={750} fontSize={48} sample={{ text: "已激活皮肤" }} />
    <Plate x={115} y={720} width={520} height={150} />
    <list
      var="listAttr"
      x={165}
      y={742}
      width={440}
      height={112}
      repeatX={1}
      spaceY={4}
      scroll=""
      cell={attrCell(plainAttr, 420, true)}
    />
    <Html var="labDesc" x={145} y={774} width={460} color={colors.pale} align="center" />
    <OnDark text="点击任意位置关闭" y={900} width={750} align="center" fontSize={20} />
    <Sign kind="close" var="imgClose" x={640} y={240} mouse />
  </scene>
);
