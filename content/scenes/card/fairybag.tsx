import { frames } from "#builder/art/names";
import { GetWay, ItemCell, Mark, Ribbon, Sign, Text } from "#kit";
import { ArtifactRow } from "./_artifacts";

/** The artifacts that a hero can wear, below the one that he wears; without any, where to get the best for him. */
export default (
  <scene width={650} height={800} pin={{ centerX: 0, centerY: 0 }}>
    <picture {...frames.dialog} var="imgBg" x={0} y={24} width={650} height={800} mouse />
    <Ribbon title="仙 器" name="imgTitle" x={115} y={0} />
    <Mark kind="close" var="btnClose" x={588} y={12} />
    <ArtifactRow var="boxEquip" worn x={30} y={121} />
    <list
      var="listBag"
      x={30}
      y={257}
      width={590}
      height={476}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={<ArtifactRow />}
    />
    <Sign kind="more" var="imgTipDown" x={303} y={746} visible={false} />
    <box var="boxNil" x={30} y={108} width={590} height={250} visible={false}>
      <Text text="还没有仙器，可以从这里获得" y={4} width={590} align="center" />
      <ItemCell var="boxItem" x={20} y={56} />
      <Text var="labNil" text="尚无推荐" x={20} y={100} width={106} align="center" />
      <box var="boxGetWay" x={146} y={44} width={440} height={200}>
        <list var="listGetWay" width={440} height={198} repeatX={1} spaceY={8} cell={<GetWay width={440} />} />
      </box>
    </box>
  </scene>
);
