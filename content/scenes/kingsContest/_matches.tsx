/** Where the classes of the contest's cells stand. */
export const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.kingsContest";
