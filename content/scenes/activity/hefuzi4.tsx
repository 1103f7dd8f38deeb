/*
 * Lays out a page with a greeting, a panel of gift items and one button to claim them. The label
 * for the time is passed to ActivityPage as labTiemr, a name that has to be matched letter by
 * letter.
 */
import { ActivityPage, activityRoom, Btn, Frame, Heading, Html, ItemCell } from "#kit";

/**
 * Leaves 42 on both sides, the x of the panel.
 */
const inside = activityRoom.width - 84;

/** A gift for everybody whose server was merged. */
export default (
  <ActivityPage centred time={{ label: "labTiemr" }}>
    <Html
      var="htmlLab"
      x={62}
      y={60}
      width={inside - 40}
      leading={12}
      align="center"
      sample={{ html: "两江汇流，群雄聚首！" }}
    />
    <Frame kind="panel" x={42} y={230} width={inside} height={300}>
      <Heading title="合服大礼" x={(inside - 320) / 2} y={28} />
      <list var="Listitem" x={26} y={104} width={inside - 52} height={148} spaceX={16} cell={<ItemCell />} />
    </Frame>
    <Btn var="btnGet" label="领取" size="wide" x={(activityRoom.width - 270) / 2} y={610} />
  </ActivityPage>
);
