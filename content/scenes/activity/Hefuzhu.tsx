import { ActivityHub } from "#kit";

/** The hub of the celebration after servers were merged. */
export default <ActivityHub background="evening" />;
