import { money } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Small, Strong, Text } from "#kit";

/** An advert for new members in the world's chat. */
export default (
  <Dialog title="招募成员" width={600} height={430}>
    <Text text="在世界频道发布广告，玩家可以直接申请加入" />
    <row gap={8} height={44}>
      <picture {...money.ingot} width={38} height={38} />
      <Strong var="labCostDesc" sample={{ text: "20发布招募广告" }} />
    </row>
    <box width={500} height={40}>
      <row var="boxCost" x={0} y={0} width={500} height={40} justify="center" gap={8}>
        <Text text="拥有" />
        <Strong var="labCost" width={160} sample={{ text: "350/20" }} />
      </row>
      <Strong
        var="labFreeTip"
        text="本次免费"
        x={0}
        y={4}
        width={500}
        align="center"
        color={colors.good}
        visible={false}
      />
    </box>
    <Small var="labRestT" sample={{ text: "剩余次数:5" }} />
    <row gap={40}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnConfirm" label="发 布" />
    </row>
  </Dialog>
);
