/** Why somebody is not let in, in words for the player. */
export class AccountError extends Error {}
