import { Bets } from "../chapionship/_championship";
import { cells } from "./_matches";

/** The player's bets of this season. */
export default <Bets is={`${cells}.BetInfoBox`} />;
