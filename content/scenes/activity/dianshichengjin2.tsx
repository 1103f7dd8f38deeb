import { RankPrizes } from "./_rankPrizes";

/** The prizes for the best of an event. */
export default <RankPrizes width={690} height={970} />;
