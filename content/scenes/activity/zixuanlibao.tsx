import { ActivityList, ActivityPage, activityRoom } from "#kit";
import { ChoicePack } from "./_choice";

/** Packs of which the player chooses a part. */
export default (
  <ActivityPage time={{ label: "labTime" }}>
    <ActivityList more="imgMore" var="listItem" cell={<ChoicePack width={activityRoom.width - 40} />} />
    <box var="ani1" width={1} height={1} visible={false} />
  </ActivityPage>
);
