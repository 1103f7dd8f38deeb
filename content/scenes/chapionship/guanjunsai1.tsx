import { Betting } from "./_championship";

/** The match of the championship on which everybody can bet. */
export default <Betting />;
