import { SysRef } from "#sys/SysRef";

/** Leads players who want to recharge to the packs of the day; to the ingot shop as long as there are none. */
export const openPicks = (): unknown => (SysRef.choiceNessManager ?? SysRef.rechargeManager).openMe();
