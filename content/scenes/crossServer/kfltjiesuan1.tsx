import { Result } from "./_results";

/** A challenge was won. */
export default <Result won />;
