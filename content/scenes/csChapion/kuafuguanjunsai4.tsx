import { Bets } from "../chapionship/_championship";

/** The player's bets across servers. */
export default <Bets is="gamePlay.proxys.renderImpl.sysImple.Managers.csChapion.CsChapionRecordCell" />;
