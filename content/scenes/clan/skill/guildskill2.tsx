import { Btn, Cost, Dialog, Frame, Html, ItemCell, Small, Strong } from "#kit";

/** Asks whether the player really gives up what he has learned for a job. */
export default (
  <Dialog title="重置技能" width={620} height={640} close={false}>
    <Strong var="labJob" width={520} align="center" sample={{ text: "战士职业" }} />
    <Html
      var="htmlDesc"
      width={500}
      height={96}
      align="center"
      sample={{ html: "重置后，该职业的家族技能将全部归零，并返还消耗的资源。是否继续？" }}
    />
    <Frame kind="tray" width={520} height={212}>
      <Small text="返还" x={20} y={14} />
      <list
        var="listBack"
        x={20}
        y={48}
        width={480}
        height={150}
        repeatY={1}
        spaceX={14}
        scroll="horizontal"
        cell={<ItemCell />}
      />
    </Frame>
    <Cost var="labCost" text="100" />
    <row gap={40}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnDone" label="重置" color="red" width={210} />
    </row>
  </Dialog>
);
