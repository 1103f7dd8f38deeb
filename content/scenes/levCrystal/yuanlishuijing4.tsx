/*
 * Offers two ways to wake a slot, by item or by currency, and a button to wait.
 */
import { Btn, Dialog, Text } from "#kit";

const coin = "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon";
/**
 * Builds the scripts entry of a price picture. Given itemID 702121, it yields hasTip false and
 * that itemID under the class name; the spread comes last, so a caller may override hasTip.
 */
const price = (thing: object) => ({ [coin]: { hasTip: false, ...thing } });

/** Wakes a slot of the resonance crystal that rests. */
export default (
  <Dialog title="唤醒槽位" height={380}>
    <Text text="槽位正在休息，要现在唤醒它吗？" width={570} align="center" />
    <row gap={60}>
      <column gap={12} align="center">
        <picture width={72} height={72} scripts={price({ itemID: 702121 })} sample={{ skin: "icon/702121.png" }} />
        <Btn var="btnItemRefresh" label="5刷新" color="green" />
      </column>
      <column gap={12} align="center">
        <picture width={72} height={72} scripts={price({ coinType: 2 })} sample={{ skin: "icon/701002.png" }} />
        <Btn var="btnResRefresh" label="100刷新" />
      </column>
    </row>
    <Btn var="btnCancel" label="再等等" size="small" color="blue" />
  </Dialog>
);
