import { Bets, own } from "./_championship";

/** The player's bets in the championship. */
export default <Bets is={`${own}.QuizRecordBox`} />;
