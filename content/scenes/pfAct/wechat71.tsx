/*
 * Shows the fixed rules for live streams as starred lines in a tray, with no fields to fill.
 */
import { Dialog, Frame, Sign, Small, Text } from "#kit";

/**
 * Each string becomes one row, in this order. The tray keeps its height of 246 however many there
 * are, so check the fit when adding one.
 */
const rules = [
  "点“前往”开始直播，再点就去完成任务",
  "直播时长每天累计，次日0点重新计算",
  "时长以外的任务，在直播时完成才算数",
  "完成任务获得直播币，可在积分商店兑换奖励",
];

/** How live streams of the game are rewarded. */
export default (
  <Dialog title="直播说明" width={660} height={454} close={false}>
    <Frame kind="tray" width={580} height={246} padding={[26, 28]} gap={22} align="start">
      {rules.map(rule => (
        <row gap={12}>
          <Sign kind="star" />
          <Text text={rule} />
        </row>
      ))}
    </Frame>
    <Small text="点击空白处关闭" />
  </Dialog>
);
