/*
 * Lays out an activity page with a banner, a time label, a shop button and a list of reward rows.
 */
import { ActivityList, ActivityPage, Btn, RewardRow } from "#kit";

/**
 * Names for the parts of RewardRow; the progress text, for one, is called "num".
 */
const names = { rewards: "rwds", button: "done", dot: "tip", progress: "num" };

/** Gifts for levels, as long as there are any. */
export default (
  <ActivityPage
    banner="imgAD"
    time={{ label: "labTime", color: "#15d334" }}
    buttons={<Btn var="btnSP" label="特权商城" color="blue" />}
  >
    <ActivityList
      var="listRwds"
      more="imgMore"
      cell={<RewardRow folder="welfare.levGift" is="LevGiftCell" names={names} />}
    />
  </ActivityPage>
);
