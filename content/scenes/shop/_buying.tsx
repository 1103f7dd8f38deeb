import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, CountSlider, Dialog, Frame, IconRoom, Small, Strong, Text } from "#kit";

/** How many of some goods does the player want? `children` is the tag at the corner of the goods. */
export const BuyDialog = ({ title, buy, children }: { title: string; buy: string; children: Children }) => (
  <Dialog title={title} width={690} height={540}>
    <box width={598} height={130}>
      <control
        var="boxItem"
        is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.IconGridNameCellL"
        x={16}
        y={8}
        width={106}
        height={106}
      >
        <IconRoom />
      </control>
      {children}
      <Strong var="labName" x={146} y={14} fontSize={28} sample={{ text: "高级招募令" }} />
      <Small var="labLimit" x={146} y={54} sample={{ text: "还可购买10次" }} />
      <Text text="单价" x={146} y={86} />
      <icon var="imgCost" x={196} y={80} width={36} height={36} sample={{ resID: "701034.png" }} />
      <Strong var="labCost" x={240} y={86} sample={{ text: "60" }} />
    </box>
    <row gap={14}>
      <CountSlider less="btnReduce" slider="sliderNum" more="btnAdd" />
      <Btn var="btnMax" label="最多" color="blue" size="small" />
    </row>
    <Frame kind="tray" direction="row" width={598} height={70} padding={[0, 40]} justify="between" align="center">
      <row gap={10}>
        <Text text="数量" />
        <Strong var="labNum" width={90} sample={{ text: "3" }} />
      </row>
      <row gap={10}>
        <Text text="总价" />
        <Strong var="labTotal" width={120} sample={{ text: "180" }} />
      </row>
    </Frame>
    <row width={500} justify="between">
      <Btn var="btnCancel" label="取消" color="blue" />
      <Btn var="btnBuy" label={buy} />
    </row>
  </Dialog>
);
