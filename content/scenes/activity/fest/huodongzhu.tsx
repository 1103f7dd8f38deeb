import { ActivityHub } from "#kit";

/** The hub of festivals. */
export default <ActivityHub time />;
