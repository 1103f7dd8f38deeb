import { Btn, Frame, Html, ItemCell, Mark, Ribbon, Strong, Text } from "#kit";

/** An artifact becomes what it was at first, and gives back what it has taken. */
export default (
  <scene width={650} height={620} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={650} height={620} mouse />
    <Ribbon title="仙器重铸" name="backGroundTitle" x={115} y={-24} />
    <box var="boxTop" x={0} y={0} width={650} height={150}>
      <Mark kind="close" var="btnClose" x={588} y={-12} />
      <Html
        var="htmlDesc"
        x={55}
        y={84}
        width={540}
        align="center"
        sample={{ html: "重铸会让仙器回到未强化时的样子，并返还全部材料。" }}
      />
    </box>
    <box var="boxRwd" x={0} y={160} width={650} height={200}>
      <Frame kind="tray" x={40} y={8} width={570} height={180} />
      <list
        var="listRwd"
        y={24}
        width={224}
        height={150}
        repeatY={1}
        spaceX={12}
        pin={{ centerX: 0 }}
        cell={<ItemCell />}
      />
    </box>
    <box var="boxCost" x={0} y={370} width={650} height={150}>
      <row x={225} y={12} width={200} gap={8} justify="center">
        <Text text="消耗" />
        <icon var="imgItem" width={44} height={44} mouse sample={{ resID: "706001.png" }} />
        <Strong var="labCost" width={50} sample={{ text: "2" }} />
      </row>
      <Btn var="btnConfirm" label="重 铸" x={230} y={72} />
    </box>
  </scene>
);
