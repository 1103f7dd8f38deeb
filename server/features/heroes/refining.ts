import { constants } from "#client/gamePlay/rules/constants";
import { emCrystalRet } from "#messages/codes";
import { answeredAs, feature, type Player, record, refuse, seconds, WealthType } from "#server/feature";
import { checkOpen, hasBonus } from "./crystal";
import { bonusRow, kept as crystal } from "./crystal/resonance";

const RESULT = "3.121";

/** The pills that are being made; `since` is 0 when there are none. */
const kept = record("refining", () => ({ count: 0, level: 0, since: 0 }));

/** How many pills are ready. The crystal's bonus of today decides how long each takes, not that of the beginning. */
function readyOf(player: Player): number {
  const { count, since } = kept.of(player);
  const each = bonusRow(player)?.number("炼制时间") || 1;
  return Math.min(count, Math.floor((seconds() - since) / each));
}

function tell(player: Player): void {
  const { count: nNum, level: nLev, since: nBegintime } = kept.of(player);
  player.send("3.119", { nNum, nLev, nBegintime });
}

/** The crystal turns hero experience that nobody needs into pills, one after the other. */
export const refining = feature({
  order: 4,
  enter: tell,

  "3.118": answeredAs(RESULT, (player, { nNum }) => {
    checkOpen(player);
    if (!hasBonus(player)) refuse(emCrystalRet.EC_ATTR_OPEN);
    const batch = kept.of(player);
    if (batch.since) refuse(emCrystalRet.EC_TURN_DONE);
    if (nNum < 1 || nNum > (bonusRow(player)?.number("单次炼制上限") ?? 0)) refuse(emCrystalRet.EC_TURN_MAX);
    const price = nNum * player.world.tables.constant(constants.PILL_EXPERIENCE);
    if (!player.wallet.spend(WealthType.HERO_EXP, price)) refuse(emCrystalRet.EC_TURN_RES);
    Object.assign(batch, { count: nNum, level: crystal.of(player).bonus, since: seconds() });
    tell(player);
    return emCrystalRet.EC_TURN_SUCC;
  }),

  // whoever comes early gets the experience of the other pills back
  "3.120": answeredAs(RESULT, player => {
    const { tables } = player.world;
    const batch = kept.of(player);
    if (!batch.since) refuse(emCrystalRet.EC_TURN_NULL);
    const ready = readyOf(player);
    const pills = ready ? [{ type: tables.constant(constants.PILL_ITEM), value: ready }] : [];
    player.gain(pills, emCrystalRet.EC_BAG_FULL);
    player.wallet.add(WealthType.HERO_EXP, (batch.count - ready) * tables.constant(constants.PILL_EXPERIENCE));
    Object.assign(batch, { count: 0, level: 0, since: 0 });
    tell(player);
    if (ready) player.show(pills);
    return emCrystalRet.EC_NONE;
  }),
});
