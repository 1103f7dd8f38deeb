import { Btn, Frame, Html, ItemCell, Ribbon } from "#kit";

/** Shows what comes of something before it is broken up. */
export default (
  <scene width={650} height={560} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={650} height={560} mouse />
    <Ribbon title="分 解" name="backGroundTitle" x={115} y={-24} />
    <box var="boxItem" x={0} y={0} width={650} height={500}>
      <Html
        var="htmltem"
        x={60}
        y={90}
        width={530}
        align="center"
        sample={{ html: "分解可获得：仙灵砂*120、重铸石*2" }}
      />
      <Frame kind="tray" x={40} y={190} width={570} height={180} />
      <list
        var="listItems"
        y={206}
        width={342}
        height={150}
        repeatY={1}
        spaceX={12}
        pin={{ centerX: 0 }}
        cell={<ItemCell />}
      />
      <Btn var="btnCancel" label="取 消" color="green" x={110} y={404} />
      <Btn var="btnResolve" label="分 解" x={350} y={404} />
    </box>
  </scene>
);
