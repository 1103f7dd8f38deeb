import { PlatForm } from "#client/game/acg/login/business/PlatForm";
import { Framework } from "#client/vudra/framework/Framework";

const channels: readonly string[] = [PlatForm.QMJ_QQ, PlatForm.QMJ_OPPO];

/** Whether this platform has packs of its own; developers see them everywhere. */
export const sellsHere = (): boolean => Framework.getInstance().isDebug || channels.includes(PlatForm.curPF);
