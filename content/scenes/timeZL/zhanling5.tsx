import { cells } from "#builder/art/names";
import { Btn, Frame, IconRoom, OnDark, PaidCell, PassPage, PassRow } from "#kit";

/** The pass whose main reward the player chooses. */
export default (
  <PassPage
    reward={
      <PassRow
        is="timeZL.OpRewardRwdCell"
        paidCell={
          <PaidCell>
            <picture {...cells.add} name="imgBuy" mouse />
          </PaidCell>
        }
      />
    }
    task="timeZL.ZLTaskCell"
  >
    <Frame kind="tray" x={482} y={122} width={150} height={204} mouse>
      <picture {...cells.empty} x={22} y={16} />
      <IconRoom var="imgOpRwd" x={22} y={16} mouse />
      <OnDark var="imgTipSelectCus" text="点击选择" x={0} y={58} width={150} align="center" fontSize={20} mouse />
      <Btn var="btnLockCus" label="锁定" color="green" size="small" x={13} y={132} width={124} height={56} />
    </Frame>
  </PassPage>
);
