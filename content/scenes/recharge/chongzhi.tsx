/*
 * Sets up a hub page whose six tabs share two boxes, so a tab has no box of its own; each tab but
 * the last names the red dot it carries.
 */
import { hubTabs } from "#builder/art/names";
import { PageHub } from "#kit";

const { tab_yuanbao, tab_tequan, tab_jingxuan, tab_shangcheng, tab_libao, tab_haoli } = hubTabs.vip;

/** All that is bought for money, and what VIP levels bring. */
export default (
  <PageHub
    tabs="tabRecharge"
    boxes={["boxRecharge", "boxVip"]}
    background="evening"
    items={[
      { kind: tab_yuanbao, dot: "imgTipYb" },
      { kind: tab_tequan, dot: "imgTipVipPre" },
      { kind: tab_jingxuan, dot: "imgTipChoice" },
      { kind: tab_shangcheng, dot: "imgTipSP" },
      { kind: tab_libao, dot: "imgTipVip" },
      { kind: tab_haoli },
    ]}
  />
);
