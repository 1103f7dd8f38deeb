import { UINotice } from "#client/game/acg/render/UINotice";
import { askUnlessTold } from "#sys/exchange";
import { SysRef } from "#sys/SysRef";
import { QuickListener } from "../Others/QuickListener";

/**
 * Asks how a feature stands as soon as its function is open, unless the server has told it: some tell it only when they are
 * asked, and other screens need it before the feature's own was ever seen.
 *
 *     learnOnceOpen(FunID.LEV_CRYSTAL, LevCrystalCmd.UPDATE_CRYSTAL_INFO, () => this.askState());
 */
export function learnOnceOpen(functionId: number, id: string, ask: () => void): void {
  let isKnown = false;
  const learn = (): void => {
    if (!isKnown && SysRef.funcopenManager.sysAvailable(functionId)) askUnlessTold(id, () => isKnown || ask());
  };
  QuickListener.getMe().registerNotice(id, false, learn, () => void (isKnown = true));
  QuickListener.getMe().registerNotice(UINotice.FUNC_CONDITION_INITED, true, learn, learn);
  SysRef.funcopenManager?.registerFunOpenListener(functionId, learn);
}
