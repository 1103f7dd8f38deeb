import { ActivityHub } from "#kit";

/** Welcomes players who come back after a while. */
export default <ActivityHub background="morning" />;
