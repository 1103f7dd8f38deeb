import { ActivityHub } from "#kit";

/** The hub of the activities that come round. */
export default <ActivityHub background="evening" time />;
