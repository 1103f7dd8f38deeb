/*
 * Compares the usual price of a divination with the lowered one, lists what it can bring, and
 * offers two ways on: a pack, or the divination itself. The dialog stacks its children and centres
 * them, so most carry no position and their order here is their order on the screen.
 */
import { Btn, Dialog, Frame, Heading, Html, IconCell, OnDark, Sign, Strong, Text } from "#kit";

/**
 * Shared by the rows that span the dialog, so their edges line up. The price panel needs 140 + 26
 * + 40 + 26 + 160 = 392 of it and centres the rest.
 */
const inside = 570;

/** For some days divinations cost less. */
export default (
  <Dialog title="占卜特惠" width={650} height={690} align="center" close="closeBtn">
    <Html
      var="info"
      width={inside}
      height={64}
      align="center"
      leading={8}
      sample={{ html: "星象大吉，占卜限时特惠！" }}
    />
    <Frame kind="panel" direction="row" width={inside} height={150} align="center" justify="center" gap={26}>
      <column align="center" gap={10}>
        <Text text="原价" />
        <Strong var="labCost" fontSize={34} width={140} align="center" sample={{ text: "150" }} />
      </column>
      <Sign kind="right" width={40} height={52} />
      <column align="center" gap={10}>
        <Text text="特惠价" />
        <Strong var="afterCoin" fontSize={44} width={160} align="center" color="#bc3131" sample={{ text: "120" }} />
      </column>
    </Frame>
    <Heading title="占卜可得" />
    <list var="listRwd" width={inside} height={106} spaceX={10} cell={<IconCell />} />
    <row width={inside} justify="around" align="center">
      <Btn var="btnGift" label="钜惠礼包" color="green" />
      <Btn var="gotoFate" label="前往占卜" />
    </row>
    <Frame kind="shade" direction="row" width={260} height={44} padding={[0, 14]} gap={8} align="center">
      <Sign kind="clock" width={28} height={28} />
      <OnDark var="labTime" width={190} fontSize={20} sample={{ text: "5天03小时" }} />
    </Frame>
    <picture var="knockEgg" width={1} height={1} visible={false} />
  </Dialog>
);
