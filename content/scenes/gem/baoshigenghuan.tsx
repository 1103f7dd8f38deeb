import { Btn, Dialog, Sign, Small } from "#kit";
import { GemRow } from "./_gems";

/** The gems that a piece of equipment can hold, below the one that it has. */
export default (
  <Dialog title="宝石更换" titleVar="labPanelTitle" height={829}>
    <GemRow var="boxEquip" worn x={30} y={112}>
      <Small text="已镶嵌" x={446} y={28} width={124} align="center" />
      <Btn name="btnOper" label="卸 下" size="small" color="blue" x={446} y={62} />
    </GemRow>
    <list
      var="listBag"
      nothing="没有适合这件装备的宝石，挂机就能找到"
      x={30}
      y={279}
      width={590}
      height={473}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={
        <GemRow>
          <Btn name="btnOper" label="镶 嵌" size="small" color="green" x={446} y={50} />
        </GemRow>
      }
    />
    <Sign kind="more" var="imgTipDown" x={303} y={760} visible={false} />
  </Dialog>
);
