import { Betting } from "../chapionship/_championship";

/** The match across servers on which everybody can bet. */
export default <Betting />;
