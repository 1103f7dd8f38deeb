import { Result } from "./_results";

/** A challenge was lost. */
export default <Result />;
