import { ActivityList, ActivityPage, activityRoom, PackRow } from "#kit";

const names = { things: "rwds", left: "time", button: "done" };

/** Packs for money on the page of an activity. */
export default (
  <ActivityPage banner="imgAD">
    <ActivityList
      var="listRwds"
      more="imgArrow"
      cell={<PackRow is="fest.runtime.RMBGiftCell" names={names} width={activityRoom.width - 40} />}
    />
  </ActivityPage>
);
