import { cells } from "#builder/art/names";
import { Frame, GetWay, ItemCell, Mark, PieceRow, Ribbon, Sign, Small } from "#kit";

/** The treasures that a hero can wear, below the one that he has; without any, where his own one comes from. */
export default (
  <scene width={650} height={829} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" var="imgBg" y={24} width={650} height={805} mouse />
    <PieceRow var="boxEquip" worn x={30} y={112} />
    <list
      var="listEquip"
      x={30}
      y={279}
      width={590}
      height={441}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={<PieceRow />}
    />
    <box var="imgNil" x={0} y={96} width={650} height={400} visible={false}>
      <picture var="labNil" {...cells.item[0]} x={272} y={10}>
        <Small text="背包里还没有异宝" y={120} width={400} align="center" pin={{ centerX: 0 }} />
      </picture>
      <ItemCell var="boxItem" x={272} y={10} />
      <Small text="获取途径" y={166} width={650} align="center" />
      <box var="boxGetWay" x={45} y={192} width={560} height={200}>
        <list var="listGetWay" width={560} height={200} repeatX={1} spaceY={6} cell={<GetWay width={560} />} />
      </box>
    </box>
    <Sign kind="more" var="imgArrow" x={303} y={736} visible={false} />
    <Ribbon title="异宝替换" var="labPanelTitle" x={115} y={0} />
    <Mark kind="close" var="btnClose" x={588} y={12} />
  </scene>
);
