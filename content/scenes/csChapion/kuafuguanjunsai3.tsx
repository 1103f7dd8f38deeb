import { Reports } from "../chapionship/_championship";

/** The player's matches across servers. */
export default <Reports is="gamePlay.proxys.renderImpl.sysImple.Managers.csChapion.CsChapionReportCell" />;
