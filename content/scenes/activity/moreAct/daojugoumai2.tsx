import { Btn, CostLine, CountSlider, Dialog, Frame, ItemCell, Strong, Text } from "#kit";

/** Asks how many of some goods the player wants. */
export default (
  <Dialog title="兑换" height={560}>
    <Frame kind="tray" width={560} height={176}>
      <list
        var="listItems"
        y={14}
        width={106}
        height={148}
        spaceX={12}
        repeatY={1}
        pin={{ centerX: 0 }}
        scroll="horizontal"
        cell={<ItemCell />}
      />
    </Frame>
    <row gap={8}>
      <Text text="数量" />
      <Strong var="labNum" sample={{ text: "3" }} />
    </row>
    <CountSlider less="btnReduce" slider="sliderNum" more="btnAdd" />
    <CostLine var="boxCost" width={120} />
    <Btn var="btnBuy" label="兑 换" />
  </Dialog>
);
