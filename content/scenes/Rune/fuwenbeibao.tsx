import { Btn, Dialog, Sign } from "#kit";
import { StoneRow } from "../_stones";

/** The stones that a hero can put on, below the one that he wears; or those that something else needs. */
export default (
  <Dialog title="神石背包" height={829}>
    <StoneRow var="boxEquip" worn x={30} y={112} />
    <list
      var="listBag"
      nothing="没有合适的神石，挂机和试炼塔都能找到"
      x={30}
      y={279}
      width={590}
      height={441}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={<StoneRow />}
    />
    <Sign kind="more" var="imgTipNext" x={303} y={736} visible={false} />
    <Btn var="btnSure" label="确 定" x={230} y={736} visible={false} />
  </Dialog>
);
