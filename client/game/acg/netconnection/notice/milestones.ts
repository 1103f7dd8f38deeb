// Notices at which many features begin, or begin anew.

/** All tables are there: features read them only from here on. */
export const BASE_LOADED = "baseLoadingOk";
/** The role is in the game and the server waits for the client; it comes again after a lost connection. */
export const SERVER_READY = "2.47";
/** The client has loaded everything and takes the server's state. */
export const CLIENT_READY = "2.5";
/** A new day has begun: what is counted by day begins anew. */
export const DAY_CHANGED = "28.29";
