import { MatchView } from "./_championship";

/** A match of a championship: the player's own, or one of the bracket. */
export default <MatchView />;
