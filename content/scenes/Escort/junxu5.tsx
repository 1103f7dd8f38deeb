/*
 * Fills a tray with a scrolling list of carts, each row with its owner, helper, time of arrival
 * and a button to rob. The arrow comes after the list, so it is drawn over the list's lower edge,
 * and it is hidden at first. The list has the var listSupportMe, as in the guild dialog, though
 * its rows are carts here.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Portrait, Sign, Small, Strong } from "#kit";

const row = { width: 630, height: 148 } as const;

/**
 * The refusal stands below the button and is aligned right, ending at 610 of 630. Five rows fit
 * whole, 5 * 148 + 4 * 8 = 772, and 92 of the sixth show within 872.
 */
const cart = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Escort.EscortMenuCell" {...row}>
    <Frame kind="row" {...row} />
    <Portrait icon="imgHead" frame="border" level="levl" x={20} y={26} size={96} />
    <picture name="imgPz" x={126} y={14} width={46} height={48} sample={{ skin: "ui/junxu/img_qizi4.png" }} />
    <Strong name="labName" x={176} y={24} sample={{ text: "s2.慕容雪舞" }} />
    <Small name="labVIPLev" x={392} y={28} color={colors.amber} sample={{ text: "SV2" }} />
    <Small text="协助" x={134} y={66} />
    <Small name="labAssistName" x={184} y={66} color={colors.text} sample={{ text: "[晚霞]" }} />
    <Small text="抵达" x={134} y={98} />
    <Small name="labTime" x={184} y={98} color={colors.good} sample={{ text: "00:24:10" }} />
    <Btn name="btnChoose" label="掠 夺" color="red" size="small" x={482} y={42} />
    <Small name="labRefusal" x={310} y={104} width={300} align="right" sample={{ text: "无法掠夺同一家族的玩家" }} />
  </control>
);

/** The carts of others, those first that can be robbed. */
export default (
  <Dialog title="掠夺列表" width={710} height={1060}>
    <Frame kind="tray" width={662} height={900}>
      <list
        var="listSupportMe"
        nothing="路上没有别人的镖车"
        x={16}
        y={14}
        width={row.width}
        height={872}
        spaceY={8}
        scroll="vertical"
        cell={cart}
      />
      <Sign kind="more" var="imgArrow" x={309} y={866} visible={false} />
    </Frame>
    <box var="ani1" x={0} y={0} width={1} height={1} visible={false} />
  </Dialog>
);
