import { PassPage, PassRow } from "#kit";

/** The pass of the server's first weeks. */
export default (
  <PassPage
    reward={<PassRow is="reward.CardRewardRwdCell" />}
    task="reward.CardRewardTaskCell"
    marks={["imgActived", "imgActiveTip"]}
  />
);
