/*
 * Lays out a page with today's reward, the amount paid today and a button. The amount in labRmb
 * starts at 0, while the goal of 10 beside it is fixed text without a var.
 */
import { ActivityPage, activityRoom, Btn, Frame, Heading, ItemCell, Strong, Text } from "#kit";

/**
 * Width of the panel and of the row below it, so that both are centred on the same line.
 */
const inside = activityRoom.width - 84;

/** A reward for each day on which something was paid. */
export default (
  <ActivityPage centred>
    <Frame kind="panel" x={42} y={70} width={inside} height={300}>
      <Heading title="今日返利" x={(inside - 320) / 2} y={28} />
      <list var="Listitem" x={126} y={104} width={inside - 252} height={148} spaceX={40} cell={<ItemCell />} />
    </Frame>
    <row x={42} y={430} width={inside} justify="center" gap={8}>
      <Text text="今日已充值" />
      <Strong var="labRmb" text="0" width={44} align="center" fontSize={34} color="#bc3131" />
      <Text text="/ 10元" />
    </row>
    <Btn var="btnGet" label="前往充值" color="blue" x={(activityRoom.width - 230) / 2} y={520} width={230} />
    <Text text="每天 0 点重新计算，当天的返利请当天领取" x={0} y={640} width={activityRoom.width} align="center" />
  </ActivityPage>
);
