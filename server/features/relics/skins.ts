/*
 * Activates skins, puts them on relics and shows the player what he has. An activation goes by
 * item or by task, depending on the skin, while wearing asks for an active skin and an unlocked
 * relic. Both work on the skins kept for the player, where an until of 0 means without end and a
 * relic of 0 means worn by none. After a change, tell is put off to the end, and it uses the same
 * message as the results.
 */
import { functions } from "#client/gamePlay/rules/functions";
import { emGodWeaponFeatureRet } from "#messages/codes";
import { answeredAs, feature, type Player, refuse, seconds } from "#server/feature";
import { claim, isAchieved, isClaimed } from "../achievements";
import { isOpen } from "../functions";
import { claimedBits, findSkin, isSkinActive, isUnlocked, kept } from "./relicBook";

const RESULT = "3.126";

const { EC_NONE, EC_FUNC, EC_ITEM, EC_TASK, EC_ID, EC_ACTIVATE_SUCC } = emGodWeaponFeatureRet;
const { EC_CHANGE_SUCC, EC_NO_GW, EC_NO_FEATURE, EC_ACTIVATED } = emGodWeaponFeatureRet;

/** Skins of relics: an item activates them, some for a time, or tasks. Each is worn by one relic. */
export const relicSkins = feature({
  order: 11,
  enter: tell,

  "3.124": answeredAs(RESULT, (player, { nId, nTaskIndex }) => {
    if (!isOpen(player, functions.RELIC_FASHION)) refuse(EC_FUNC);
    const { actByItem } = findSkin(player.world, nId) ?? refuse(EC_ID);
    if (actByItem) activate(player, nId);
    else claimTask(player, nId, nTaskIndex);
    player.atEnd(tell);
    // A claimed task need not be the last one the skin asks for, so success is only reported once
    // the skin is active.
    return actByItem || isSkinActive(player, nId) ? { code: EC_ACTIVATE_SUCC, parm1: nId } : EC_NONE;
  }),

  "3.125": answeredAs(RESULT, (player, { nId, nGodWeaponId }) => {
    if (!isOpen(player, functions.RELIC_FASHION)) refuse(EC_FUNC);
    if (!findSkin(player.world, nId)) refuse(EC_ID);
    if (!isUnlocked(player, nGodWeaponId)) refuse(EC_NO_GW);
    if (!isSkinActive(player, nId)) refuse(EC_NO_FEATURE);
    const { skins } = kept.of(player);
    // Whatever this relic wore comes off first, so that it never wears two. Overwriting relic in
    // the next line also takes the skin from its former wearer.
    for (const skin of Object.values(skins)) if (skin.relic === nGodWeaponId) skin.relic = 0;
    skins[nId] = { ...skins[nId], relic: nGodWeaponId };
    player.atEnd(tell);
    return { code: EC_CHANGE_SUCC, parm1: nId };
  }),
});

/** By its item; what is left of a timed one stays. */
function activate(player: Player, id: number): void {
  const { reqItem, avT } = findSkin(player.world, id)!;
  const { skins } = kept.of(player);
  const now = seconds();
  const until = skins[id]?.until;
  // A skin without end can't be prolonged, and this is refused before the item is paid.
  if (until === 0) refuse(EC_ACTIVATED);
  const [type, value] = reqItem;
  player.pay([{ type, value }], EC_ITEM);
  const isOver = (until ?? 0) <= now;
  // With avT 100 at time 1000, a skin lasting until 1030 now lasts until 1130 and stays on its
  // relic; one that ended at 900 lasts until 1100 and is worn by none. An avT of 0 gives an until
  // of 0.
  skins[id] = { relic: isOver ? 0 : (skins[id]?.relic ?? 0), until: avT && (isOver ? now : until!) + avT };
}

function claimTask(player: Player, id: number, place: number): void {
  const task = findSkin(player.world, id)!.reqTask[place] ?? refuse(EC_TASK);
  if (isClaimed(player, task)) refuse(EC_ACTIVATED);
  if (!isAchieved(player, task)) refuse(EC_TASK);
  claim(player, task);
}

function tell(player: Player): void {
  const { skins } = kept.of(player);
  const infos = player.world.tables.get("mydb_shenqipifu_tbl").rows.flatMap(row => {
    const nId = row.number("皮肤ID");
    const { until, relic = 0 } = skins[nId] ?? {};
    const nTask = claimedBits(player, findSkin(player.world, nId)!.reqTask);
    // until is compared with undefined because 0 is a valid value here. Skins with neither an
    // entry nor a claimed task are left out.
    return until !== undefined || nTask ? [{ nId, nTask, dwTimesec: until ?? 0, dwGwId: relic }] : [];
  });
  player.send(RESULT, { infos });
}
