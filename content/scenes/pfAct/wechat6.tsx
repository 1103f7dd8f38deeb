import { colors, sizes } from "#builder/art/palette";
import { Dialog, OnDark } from "#kit";
import { PerkHead, PerkRow, perkRow } from "./_perks";

/** Rewards for what is recharged in a round of some days. */
export default (
  <Dialog title="专属豪礼" width={720} height={1110}>
    <PerkHead icon={704002}>
      <OnDark text="本轮已充值" x={140} y={24} />
      <OnDark var="labRechargedRMB" x={276} y={24} width={340} bold color={colors.gold} sample={{ text: "128元" }} />
      <OnDark text="距本轮结束" x={140} y={68} />
      <control
        var="labRestT"
        is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.ColorfulLab"
        x={276}
        y={68}
        width={340}
        fontSize={sizes.text}
        bold
        color1={colors.goodBright}
        color2={colors.badBright}
        color={colors.goodBright}
        sample={{ text: "13天08小时" }}
      />
    </PerkHead>
    <list
      var="listRwd"
      width={perkRow.width}
      height={800}
      spaceY={10}
      scroll="vertical"
      cell={<PerkRow is="ZSHLCell" />}
    />
  </Dialog>
);
