/**
 * The types of the feature managers by their fields in `SysRef`. Each manager adds its own line, in its own file:
 * `declare module "#client/game/acg/render/managers" { interface Managers { mailManager: MailManager } }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface Managers {}

/** The managers as the ground floor sees them: none before the game-play classes are there. */
export const managers: Partial<Managers> = {};
