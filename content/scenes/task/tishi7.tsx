import { Btn, Dialog, Html } from "#kit";

/** Offers an advert for more of a reward. */
export default (
  <Dialog title="双倍奖励" close={false} width={710} height={350}>
    <Html
      var="htmlDesc"
      width={650}
      height={90}
      align="center"
      valign="middle"
      sample={{ html: "视频双倍 (最高2小时额外收益) 0/3" }}
    />
    <row gap={60}>
      <Btn var="btnFree" label="直接领取" color="green" />
      <Btn var="btnAD" label="看视频" />
    </row>
  </Dialog>
);
