import { ActivityHub } from "#kit";

/** The hub for those who share the game with their friends. */
export default <ActivityHub background="morning" />;
