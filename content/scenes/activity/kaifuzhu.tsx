import { ActivityHub } from "#kit";

/** The hub of the activities with which a new server begins. */
export default <ActivityHub background="palace" />;
